using System.IO.Compression;
using System.Security.Cryptography;

namespace Game.Net;

/// <summary>
/// Unpacks the static tables that were packaged with the game, so that the first login fetches only what has changed since.
/// </summary>
static class StaticDataBaselineInstaller
{
    public const string PackageRelativePath = "staticdata/static_data_baseline.bytes";

    const string PackageMagic = "NYREL_STATIC_DATA_BASELINE";
    const int PackageFormatVersion = 1;
    const int LargestTable = 64 << 20;

    /// <summary>Whatever fails is only logged: the tables then come from the server.</summary>
    /// <param name="package">Null when the game brings none.</param>
    public static void Install(string? package, string folder)
    {
        if (package is null)
        {
            Log.Info("APK未携带静态数据基线，保持原网络下载流程");
            return;
        }
        try
        {
            using var reader = new BinaryReader(new GZipStream(File.OpenRead(package), CompressionMode.Decompress));
            Log.Info("APK静态数据基线安装完成：count=" + Unpack(reader, folder));
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException or FormatException or ArgumentException)
        {
            Log.Warning("APK静态数据基线安装失败，继续使用网络流程：" + error);
        }
    }

    /// <summary>The versions are written last, as the mark that all tables are there.</summary>
    static int Unpack(BinaryReader reader, string folder)
    {
        var count = ReadHeader(reader);
        var (written, sums) = (0, new TableSums(folder));
        (string Path, byte[] Data)? versions = null;
        for (var i = 0; i < count; i++)
        {
            var (name, data) = ReadEntry(reader);
            var path = Path.Combine(folder, name);
            sums.Add(path, data);
            if (name.StartsWith(typeof(DataListVersion).FullName!, StringComparison.Ordinal))
                versions = (path, data);
            else
            {
                SafeFile.Replace(path, data);
                written++;
            }
        }
        var last = versions ?? throw new InvalidDataException("静态数据基线缺少DataListVersion版本表");
        sums.Settle();
        SafeFile.Replace(last.Path, last.Data);
        return written + 1;
    }

    static int ReadHeader(BinaryReader reader)
    {
        var (magic, format, dataVer, count) = (reader.ReadString(), reader.ReadInt32(), reader.ReadString(), reader.ReadInt32());
        return magic == PackageMagic && format == PackageFormatVersion && dataVer == TableFiles.DataVer && count is >= 1 and <= 1000
            ? count
            : throw new InvalidDataException($"静态数据基线头无效：magic={magic}, format={format}, dataVer={dataVer}, count={count}");
    }

    static (string Name, byte[] Data) ReadEntry(BinaryReader reader)
    {
        var name = reader.ReadString();
        if (!name.EndsWith(TableFiles.Ending, StringComparison.Ordinal) || name.AsSpan().ContainsAny('/', '\\', ':'))
            throw new InvalidDataException("静态数据基线文件名无效：" + name);
        var length = reader.ReadInt32();
        var sum = reader.ReadBytes(SHA256.HashSizeInBytes);
        var data = length is >= 0 and <= LargestTable ? reader.ReadBytes(length) : [];
        if (data.Length != length || sum.Length != SHA256.HashSizeInBytes)
            throw new InvalidDataException("静态数据基线文件长度无效：" + name);
        return SHA256.HashData(data).AsSpan().SequenceEqual(sum)
            ? (name, data)
            : throw new InvalidDataException("静态数据基线校验失败：" + name);
    }
}
