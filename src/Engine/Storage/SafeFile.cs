namespace Engine;

/// <summary>Writes files so that nobody ever reads half of one, whatever happens meanwhile.</summary>
public static class SafeFile
{
    const int SharingViolation = 32;

    /// <summary>Writes a temporary file beside the old one and puts it in its place.</summary>
    /// <param name="toDevice">Waits until the device holds it, so that even a loss of power keeps one of the two.</param>
    public static void Replace(string path, ReadOnlySpan<byte> content, bool toDevice = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var temporary = $"{path}.{Guid.NewGuid():N}.tmp";
        try
        {
            Write(temporary, content, toDevice);
            MoveOver(temporary, path);
        }
        catch
        {
            File.Delete(temporary);
            throw;
        }
    }

    /// <summary>Removes the temporary files of killed programs from a folder in which nobody writes just now.</summary>
    public static void RemoveLeftovers(string folder, SearchOption where = SearchOption.TopDirectoryOnly)
    {
        try
        {
            // The player may keep others there.
            foreach (var file in Directory.GetFiles(folder, "*.tmp", where))
                if (Guid.TryParseExact(Path.GetExtension(Path.GetFileNameWithoutExtension(file)).TrimStart('.'), "N", out _))
                    File.Delete(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Old files can't be removed: {error.Message}");
        }
    }

    /// <summary>Windows refuses while another program, such as a virus scanner, looks at the old file, in one of two ways.</summary>
    static void MoveOver(string temporary, string path)
    {
        for (var tries = 1; ; tries++)
            try
            {
                File.Move(temporary, path, overwrite: true);
                return;
            }
            catch (Exception error) when (tries < 3 && (error is IOException && (error.HResult & 0xFFFF) == SharingViolation || error is UnauthorizedAccessException && OperatingSystem.IsWindows()))
            {
                Log.Warning($"File locked, retrying... ({tries}/3)");
                Thread.Sleep(100);
            }
    }

    static void Write(string path, ReadOnlySpan<byte> content, bool toDevice)
    {
        using var file = new FileStream(path, FileMode.CreateNew, FileAccess.Write, FileShare.None);
        file.Write(content);
        file.Flush(toDevice);
    }
}
