using System.IO.Compression;
using Protocol.Gateway;

namespace Game.Assets;

/// <summary>A bundle to take out of a package.</summary>
sealed record AssetPackage(string RefId, string Path, AssetPrefab Asset);

/// <summary>A file on the server that has several bundles.</summary>
abstract class MergePackage(string address)
{
    /// <summary>Below the root of its kind.</summary>
    public string Address => address;

    public List<AssetPackage> Assets { get; } = [];

    public uint Size => (uint)Assets.Sum(asset => asset.Asset.size);

    /// <summary>Puts assets into the packages that have them, in the order in which these are met.</summary>
    public static List<MergePackage> Group(IEnumerable<AssetPackage> assets, Func<AssetPackage, MergePackage> packageOf)
    {
        var packages = new Dictionary<string, MergePackage>();
        foreach (var asset in assets)
        {
            var package = packageOf(asset);
            if (!packages.TryAdd(package.Address, package))
                package = packages[package.Address];
            package.Assets.Add(asset);
        }
        return [.. packages.Values];
    }

    /// <summary>Opens the downloaded file; what it returns gives the bytes of a bundle, or null where there are none.</summary>
    /// <exception cref="InvalidDataException">It is no such file.</exception>
    public abstract Func<AssetPackage, byte[]?> Open(byte[] file);
}

/// <summary>The usual kind: one of the numbered packages of a folder.</summary>
sealed class NumberedPackage(AssetPrefab asset) : MergePackage(asset.PackageKey + ".ondrix")
{
    public override Func<AssetPackage, byte[]?> Open(byte[] file)
    {
        var entries = new MergeAssetParser(file);
        return entries.isCorrect ? asset => entries.GetAssetBuffs(asset.Asset.packagePos)
            : throw new InvalidDataException($"Error : package - {asset.PackageKey} is wrong file format");
    }
}

/// <summary>All bundles of one folder in a zip file.</summary>
/// <param name="folderId">The folder's number, which is the first part of the ref ids.</param>
/// <param name="folder">Its path.</param>
/// <param name="version">Goes into the address, so that no cache answers with an old file.</param>
sealed class ExperiencePack(string folderId, string folder, long version) : MergePackage($"minipackage/{folderId}.zOndrix?ver={version}")
{
    public override Func<AssetPackage, byte[]?> Open(byte[] file)
    {
        var bundles = new Dictionary<string, ZipArchiveEntry>();
        foreach (var entry in new ZipArchive(new MemoryStream(file)).Entries)
            if (!bundles.TryAdd(BundlePath.KeyOf(Path.Combine(folder, entry.FullName)), entry))
                Log.Error($"体验包ZIP存在规范化后重复的资源路径，跳过该条目：{entry.FullName}");
        return asset =>
        {
            if (!bundles.TryGetValue(BundlePath.KeyOf(asset.Path), out var entry))
                return null;
            using var content = entry.Open();
            return Zlib.ReadAll(content);
        };
    }
}
