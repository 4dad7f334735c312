namespace Engine;

/// <summary>TrueType fonts; of a collection the face for simplified Chinese.</summary>
sealed class FontLoader : IAssetLoader
{
    public IReadOnlyList<string> Extensions => [".ttf", ".ttc", ".otf"];

    public object Load(AssetFile file) => Font.Read(file.Bytes, file.Name);
}
