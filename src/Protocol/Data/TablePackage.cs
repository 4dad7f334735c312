using System.IO.Compression;
using System.Security.Cryptography;

namespace Protocol.Data;

/// <summary>
/// The static tables as one file that comes with the game. Whoever has the rows writes it; the client unpacks it before its first
/// login, and then fetches only what has changed since.
/// </summary>
public static class TablePackage
{
    /// <summary>Among the packaged files.</summary>
    public const string PackageRelativePath = "staticdata/static_data_baseline.bytes";

    /// <summary>A later client with other records sets another one and so begins with new files.</summary>
    public const string DataVer = "V2.12.3";

    public const string Ending = ".dataInfo.bytes";

    const string PackageMagic = "NYREL_STATIC_DATA_BASELINE";
    const int PackageFormatVersion = 1, MostTables = 1000, LargestTable = 64 << 20;

    /// <summary>The file of a table, in the package and in the player's data.</summary>
    /// <param name="table">The full name of its class.</param>
    public static string FileOf(string table) => table + DataVer + Ending;

    /// <param name="tables">The blocks of all tables by the full names of their classes, that of the versions among them.</param>
    public static void Write(Stream package, IReadOnlyCollection<(string Table, byte[] Block)> tables)
    {
        using var writer = new BinaryWriter(new GZipStream(package, CompressionLevel.SmallestSize, leaveOpen: true));
        writer.Write(PackageMagic);
        writer.Write(PackageFormatVersion);
        writer.Write(DataVer);
        writer.Write(tables.Count);
        foreach (var (table, block) in tables)
        {
            writer.Write(FileOf(table));
            writer.Write(block.Length);
            writer.Write(SHA256.HashData(block));
            writer.Write(block);
        }
    }

    /// <returns>The files one after the other, as they are read.</returns>
    /// <exception cref="InvalidDataException">It is no such package, or a file in it is not whole.</exception>
    public static IEnumerable<(string Name, byte[] Data)> Read(Stream package)
    {
        using var reader = new BinaryReader(new GZipStream(package, CompressionMode.Decompress));
        var (magic, format, dataVer, count) = (reader.ReadString(), reader.ReadInt32(), reader.ReadString(), reader.ReadInt32());
        if (magic != PackageMagic || format != PackageFormatVersion || dataVer != DataVer || count is < 1 or > MostTables)
            throw new InvalidDataException($"静态数据基线头无效：magic={magic}, format={format}, dataVer={dataVer}, count={count}");
        for (var i = 0; i < count; i++)
            yield return ReadEntry(reader);
    }

    static (string Name, byte[] Data) ReadEntry(BinaryReader reader)
    {
        var name = reader.ReadString();
        if (!name.EndsWith(Ending, StringComparison.Ordinal) || name.AsSpan().ContainsAny('/', '\\', ':'))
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
