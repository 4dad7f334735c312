namespace Engine;

/// <summary>Materials that code puts on models by path.</summary>
sealed class MaterialLoader : IAssetLoader
{
    public static readonly MaterialReader Reader = new(static path => Resources.Load<Texture>(path));

    public IReadOnlyList<string> Extensions => [".material"];

    public object Load(AssetFile file) => Reader.Read(file.Name, file.Bytes);
}
