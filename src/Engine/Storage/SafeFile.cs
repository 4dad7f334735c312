namespace Engine;

/// <summary>Writes files so that nobody ever reads half of one, whatever happens meanwhile.</summary>
public static class SafeFile
{
    /// <summary>Writes a temporary file beside the old one and puts it in its place.</summary>
    /// <param name="toDevice">Waits until the device holds it, so that even a loss of power keeps one of the two.</param>
    public static void Replace(string path, ReadOnlySpan<byte> content, bool toDevice = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var temporary = $"{path}.{Guid.NewGuid():N}.tmp";
        try
        {
            Write(temporary, content, toDevice);
            File.Move(temporary, path, overwrite: true);
        }
        catch
        {
            File.Delete(temporary);
            throw;
        }
    }

    /// <summary>Writes a new file; false when there is one already, which stays as it is.</summary>
    public static bool Create(string path, ReadOnlySpan<byte> content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        try
        {
            Write(path, content, toDevice: false);
            return true;
        }
        catch (IOException) when (File.Exists(path))
        {
            return false;
        }
    }

    static void Write(string path, ReadOnlySpan<byte> content, bool toDevice)
    {
        using var file = new FileStream(path, FileMode.CreateNew, FileAccess.Write, FileShare.None);
        file.Write(content);
        file.Flush(toDevice);
    }
}
