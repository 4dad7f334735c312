using System.Buffers.Binary;
using System.Text;

namespace Game.Assets;

/// <summary>
/// A merged package: the magic with its length before it, a mark, the number of entries, where each one begins and how
/// long it is, and their bytes.
/// </summary>
public sealed class MergeAssetParser
{
    /// <summary>The magic with its length.</summary>
    public static ReadOnlySpan<byte> Magic => "\u0006ONDRIX"u8;

    public const uint Mark = 9132;

    const int EntrySize = 8;

    readonly byte[] _file;
    readonly int _entries;

    public MergeAssetParser(byte[] file)
    {
        _file = file;
        if (!file.AsSpan().StartsWith(Magic))
        {
            // The first byte says how long it is, the file how much of it is there.
            Log.Info(" 文件头错误 : " + Encoding.UTF8.GetString([.. file.Skip(1).Take(file.FirstOrDefault())]));
            return;
        }
        if (Number(Magic.Length) is not Mark and var mark)
        {
            Log.Info($" 文件头标记错误 : {mark}");
            return;
        }
        isCorrect = true;
        // The table says how long it is, the file how much of it is there.
        _entries = (int)Math.Min(Number(Magic.Length + 4), (uint)Math.Max(0, file.Length - TableStart) / EntrySize);
    }

    /// <summary>False when the file is no merged package; it has no entries then.</summary>
    public bool isCorrect { get; }

    static int TableStart => Magic.Length + 8;

    /// <summary>The bytes of an entry; null, and an error in the log, when the file does not hold them.</summary>
    public byte[]? GetAssetBuffs(int pos)
    {
        if (pos < 0 || pos >= _entries)
            return null;
        var (begin, length) = Entry(pos);
        if (length is 0 or > int.MaxValue)
        {
            Log.Error($"无效条目: pos={pos}, begin={begin}, length={length}");
            for (var near = Math.Max(0, pos - 3); near <= Math.Min(pos + 3, _entries - 1); near++)
                Log.Info($"条目[{near}]: begin={Entry(near).Begin}, length={Entry(near).Length}");
        }
        else if ((ulong)begin + length > (ulong)_file.Length)
            Log.Error($"GetAssetBuffs: 无效的起始位置 begin={begin}, length={length}, stream长度={_file.Length}");
        else
            return _file.AsSpan((int)begin, (int)length).ToArray();
        return null;
    }

    (uint Begin, uint Length) Entry(int pos) => (Number(TableStart + pos * EntrySize), Number(TableStart + pos * EntrySize + 4));

    /// <summary>0 where the file has ended.</summary>
    uint Number(int position) =>
        position <= _file.Length - 4 ? BinaryPrimitives.ReadUInt32LittleEndian(_file.AsSpan(position)) : 0;
}
