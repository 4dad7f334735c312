namespace Engine;

/// <summary>Models and clips of the package; their textures are found there too.</summary>
sealed class ModelLoader : IAssetLoader
{
    readonly ModelReader _reader = new(MaterialLoader.Reader);

    public IReadOnlyList<string> Extensions => [".glb"];

    public object Load(AssetFile file) => _reader.Read(file.Name, file.Bytes);
}
