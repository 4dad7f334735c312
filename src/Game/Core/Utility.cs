namespace Game.Core;

/// <summary>Small helpers that many areas call.</summary>
public static partial class Utility
{
    /// <summary>A whole file; null, and a line in the log, when it can't be read.</summary>
    public static byte[]? GetFileBytes(string path)
    {
        try
        {
            return File.ReadAllBytes(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Log.Warning($"{path} can't be read: {error.Message}");
            return null;
        }
    }

    /// <summary>Writes a file, always below the data folder; a failure is logged and leaves the old file as it was.</summary>
    public static void SaveFile(string savePath, byte[] buff) => SaveInPlace(SanitizePath(savePath), buff);

    /// <returns>False when the file holds just these bytes already.</returns>
    public static bool SaveFileIfChanged(string savePath, byte[]? buff)
    {
        var path = SanitizePath(savePath);
        if (buff is null || Holds(path, buff))
            return false;
        SaveInPlace(path, buff);
        return true;
    }

    /// <summary>Packs switches into a number, the first into its lowest bit. Nothing in this client sends any so.</summary>
    public static int convertToInt(List<bool> flags)
    {
        var number = 0;
        for (var i = 0; i < flags.Count; i++)
            if (flags[i])
                number |= 1 << i;
        return number;
    }

    static void SaveInPlace(string path, byte[] buff)
    {
        try
        {
            SafeFile.Replace(path, buff, toDevice: true);
            if (buff.Length == 0)
                Log.Error($"Save failed: {path} is empty");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Save failed: {path}", error);
        }
    }

    static bool Holds(string path, byte[] content)
    {
        try
        {
            return new FileInfo(path) is { Exists: true } file && file.Length == content.Length
                && File.ReadAllBytes(path).AsSpan().SequenceEqual(content);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>The place below the data folder that a path means.</summary>
    static string SanitizePath(string path)
    {
        var root = Folders.Persistent;
        var file = Folders.Inside(root, Path.GetRelativePath(root, path));
        if (file is null)
        {
            Log.Warning($"{path} lies outside the data folder and is saved in it");
            file = Folders.Inside(root, path.TrimStart('/')) ?? Path.Combine(root, Path.GetFileName(path));
        }
        var name = string.Join('_', Path.GetFileName(file).Split(Path.GetInvalidFileNameChars())).Replace("..", "_");
        return Path.Combine(Path.GetDirectoryName(file)!, name);
    }
}
