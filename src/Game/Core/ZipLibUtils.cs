using System.IO.Compression;
using Protocol.Gateway;

namespace Game.Core;

/// <summary>Packs and unpacks files and folders. Nothing in this client does so; blocks in memory are <see cref="Zlib"/>'s business.</summary>
public static class ZipLibUtils
{
    /// <summary>Writes a file's content as one zlib stream into another file.</summary>
    /// <returns>False, and an error in the log, when it could not be done.</returns>
    public static bool CompressFile(string source, string desc) =>
        Rewrite(source, desc, static bytes => Zlib.Compress(bytes, CompressionLevel.SmallestSize));

    /// <inheritdoc cref="CompressFile"/>
    /// <summary>Takes back what <see cref="CompressFile"/> has done.</summary>
    public static bool UnCompressFile(string source, string desc) => Rewrite(source, desc, static bytes => Zlib.Inflate(bytes));

    /// <summary>Makes an archive of one file.</summary>
    public static void ZipFile(string fileToZip, string zipedFile, CompressionLevel compressionLevel = CompressionLevel.Optimal)
    {
        if (!File.Exists(fileToZip))
            throw new FileNotFoundException($"指定要压缩的文件: {fileToZip} 不存在!");
        using var archive = new ZipArchive(File.Create(zipedFile), ZipArchiveMode.Create);
        archive.CreateEntryFromFile(fileToZip, Path.GetFileName(fileToZip), compressionLevel);
    }

    /// <summary>Makes an archive of all that is in a folder.</summary>
    public static void ZipFileDirectory(string strDirectory, string zipedFile)
    {
        using var file = File.Create(zipedFile);
        System.IO.Compression.ZipFile.CreateFromDirectory(strDirectory, file);
    }

    /// <summary>Unpacks an archive into a folder. An entry that leads out of it is left out.</summary>
    /// <param name="overWrite">Replaces files that are there already.</param>
    public static void UnZip(string zipedFile, string strDirectory, bool overWrite)
    {
        if (strDirectory.Length == 0)
            return;
        using var archive = System.IO.Compression.ZipFile.OpenRead(zipedFile);
        foreach (var entry in archive.Entries)
        {
            var name = entry.FullName.Replace('\\', '/');
            if (name.EndsWith('/') || Folders.Inside(strDirectory, name) is not { } place || File.Exists(place) && !overWrite)
                continue;
            Directory.CreateDirectory(Path.GetDirectoryName(place)!);
            entry.ExtractToFile(place, overWrite);
        }
    }

    static bool Rewrite(string source, string desc, Func<byte[], byte[]> change)
    {
        try
        {
            File.WriteAllBytes(desc, change(File.ReadAllBytes(source)));
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Error(source, error);
            return false;
        }
    }
}
