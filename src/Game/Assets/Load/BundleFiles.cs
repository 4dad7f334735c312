namespace Game.Assets;

/// <summary>The bundle files: those in the download folder, and those that lie beside the program.</summary>
static class BundleFiles
{
    /// <summary>Whether the index has the bundle or, in a full package, there is a file of it.</summary>
    public static bool IsHeld(string name) => !GameSetting.IsLoadLocalAssets
        && (AssetsConfig.Current.Index.localAssetDic.ContainsKey(BundlePath.KeyOf(name))
            || GameSetting.IsLoadLocalBundleAssets && PlacesOf(name).Any());

    /// <summary>The files of a bundle, the one to try first in front.</summary>
    public static IEnumerable<string> PlacesOf(string name)
    {
        if (Downloaded(name) is { } downloaded && File.Exists(downloaded))
            yield return downloaded;
        if (Packaged(name) is { } packaged)
            yield return packaged;
    }

    /// <summary>The file beside the program, if there is one.</summary>
    public static string? Packaged(string name) => Folders.FindPackaged(BundlePath.FileOf(name));

    /// <summary>Whether the download folder has a file that begins like a bundle.</summary>
    /// <param name="isTrusted">Any file will do, which spares thousands of looks into them.</param>
    public static bool IsDownloaded(string name, bool isTrusted = false)
    {
        if (Downloaded(name) is not { } path || !File.Exists(path))
            return false;
        if (isTrusted)
            return true;
        try
        {
            using var file = File.OpenRead(path);
            Span<byte> start = stackalloc byte[8];
            return Bundle.IsSigned(start[..file.ReadAtLeast(start, start.Length, throwOnEndOfStream: false)]);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>Takes a bundle out of the download folder, if it is there.</summary>
    public static void Delete(string name)
    {
        if (Downloaded(name) is { } file && File.Exists(file))
            File.Delete(file);
    }

    /// <summary>Writes a bundle into the download folder.</summary>
    /// <exception cref="IOException">The disk is full, or the name leads out of the folder.</exception>
    public static void Save(string name, byte[] content) =>
        SafeFile.Replace(Downloaded(name) ?? throw new IOException($"{name} leads out of the download folder"), content);

    static string? Downloaded(string name) => Folders.Inside(Folders.Persistent, BundlePath.FileOf(name));
}
