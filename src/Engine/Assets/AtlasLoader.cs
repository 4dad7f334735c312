namespace Engine;

/// <summary>An atlas: its sprites' places, beside the picture that holds them.</summary>
sealed class AtlasLoader : IAssetLoader
{
    public IReadOnlyList<string> Extensions => [".atlas"];

    public string Companion => ".png";

    public object Load(AssetFile file)
    {
        var picture = file.Companion ?? throw new InvalidDataException("the atlas has no picture");
        var texture = Texture.FromPicture(picture, file.Name);
        // Icons are often shown much smaller than they were drawn.
        texture.HasSmaller = true;
        return Atlas.Read(file.Name, texture, file.Bytes);
    }
}
