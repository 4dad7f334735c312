namespace Game.Assets;

/// <summary>Bundles that lie beside the program, to be copied into the download folder like those of any package.</summary>
sealed class PackagedFiles : MergePackage
{
    public PackagedFiles(IEnumerable<AssetPackage> assets) : base("packaged") => Assets.AddRange(assets);

    public override Func<AssetPackage, byte[]?> Open(byte[] file) => static asset =>
        BundleFiles.Packaged(asset.Path) is { } place ? File.ReadAllBytes(place) : null;
}
