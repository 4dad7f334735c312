using Game.Net;
using Protocol.Gateway;

namespace Game.Assets;

/// <summary>Which bundles of a package are in place now, and the first thing that went wrong with the others.</summary>
sealed record PackageResult(IReadOnlyList<AssetPackage> Installed, AssetError? Error);

/// <summary>Takes the bundles out of downloaded packages and writes them into the download folder; any thread may do it.</summary>
static class PackageInstaller
{
    const int DiskFull = 28, DiskFullOnWindows = unchecked((int)0x80070070);

    /// <summary>A bundle that fails keeps its old file and leaves the others alone.</summary>
    public static PackageResult Install(MergePackage package, byte[] file)
    {
        var installed = new List<AssetPackage>();
        AssetError? first = null;
        try
        {
            var contentOf = package.Open(file);
            foreach (var asset in package.Assets)
                if (Install(asset, contentOf) is { } error)
                {
                    Log.Error($"普通资源处理失败：package={package.Address}, asset={asset.Path}, pos={asset.Asset.packagePos}, error={error.Text}");
                    first ??= error;
                }
                else
                {
                    installed.Add(asset);
                }
        }
        catch (Exception error)
        {
            // Whatever it was: someone waits for the result.
            Log.Error(package.Address, error);
            first = new AssetError(ErrorType.AssetsDecompressError, error.Message);
        }
        return new PackageResult(installed, first);
    }

    static AssetError? Install(AssetPackage asset, Func<AssetPackage, byte[]?> contentOf)
    {
        try
        {
            if (contentOf(asset) is not { } content)
                return new AssetError(ErrorType.AssetsDecompressError, "the package lacks it");
            if (!asset.Asset.needDecompress && !Bundle.IsSigned(content))
                content = Zlib.Inflate(content);
            BundleFiles.Save(asset.Path, content);
            return null;
        }
        catch (InvalidDataException error)
        {
            return new AssetError(ErrorType.AssetsDecompressError, error.Message);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            var isFull = error.HResult is DiskFull or DiskFullOnWindows;
            return new AssetError(isFull ? ErrorType.AssetsFullDiskError : ErrorType.AssetIOError, error.Message);
        }
    }
}
