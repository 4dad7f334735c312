/*
 * Hands package pictures to Texture.FromPicture, which goes by their bytes, not their extension.
 */
namespace Engine;

/// <summary>Pictures of the package.</summary>
sealed class TextureLoader : IAssetLoader
{
    public IReadOnlyList<string> Extensions => [".png", ".jpg", ".jpeg", ".dds"];

    public object Load(AssetFile file) => Texture.FromPicture(file.Bytes, file.Name);
}
