/*
 * Reads a compiled gettext catalogue in place, without copying the file. The constructor settles
 * the byte order and checks that both descriptor tables lie inside the file; an index from 0 to
 * Count - 1 then leads through an 8-byte descriptor (length, then offset) to a string. Each call
 * decodes its string anew. Reads go through Slice, so a range outside the file ends in
 * InvalidDataException.
 */
using System.Buffers.Binary;
using System.Text;

namespace Game.I18n;

/// <summary>Reads the pairs of a file in the GNU gettext MO format.</summary>
readonly ref struct MoFile
{
    const uint LittleEndian = 0x950412DE;
    const uint BigEndian = 0xDE120495;
    const int HeaderSize = 28;
    const int DescriptorSize = 8;
    /// <summary>
    /// Keeps Count * DescriptorSize at 8,000,000 at most, far from overflowing an int.
    /// </summary>
    const int MaximumEntryCount = 1_000_000;

    /// <summary>
    /// Malformed bytes throw a DecoderFallbackException, which is an ArgumentException, so
    /// LanguageState.Read catches it too.
    /// </summary>
    static readonly UTF8Encoding Utf8 = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    readonly ReadOnlySpan<byte> _file;
    readonly bool _isBigEndian;
    readonly int _sources;
    readonly int _translations;

    public MoFile(ReadOnlySpan<byte> file)
    {
        if (file.Length < HeaderSize)
            throw new InvalidDataException("MO file is shorter than its header.");
        _file = file;
        // Has to come before the first ReadInteger, which depends on the byte order.
        _isBigEndian = BinaryPrimitives.ReadUInt32LittleEndian(file) switch
        {
            LittleEndian => false,
            BigEndian => true,
            _ => throw new InvalidDataException("MO file has an invalid magic value."),
        };
        var revision = ReadInteger(4);
        if (revision > 0xFFFF)
            throw new InvalidDataException($"MO file revision is not supported: {revision}");
        var count = ReadInteger(8);
        if (count > MaximumEntryCount)
            throw new InvalidDataException("MO file contains too many entries.");
        // Must be set before the tables are read, since ReadTableOffset computes their size from
        // it.
        Count = (int)count;
        _sources = ReadTableOffset(12);
        _translations = ReadTableOffset(16);
    }

    public int Count { get; }

    public string ReadSource(int index) => ReadString(_sources + index * DescriptorSize);

    public string ReadTranslation(int index) => ReadString(_translations + index * DescriptorSize);

    int ReadTableOffset(int position)
    {
        var offset = ReadInteger(position);
        if (offset > int.MaxValue)
            throw new InvalidDataException("MO table offset exceeds the supported size.");
        Slice((int)offset, Count * DescriptorSize, "MO descriptor table");
        return (int)offset;
    }

    string ReadString(int descriptor)
    {
        var length = ReadInteger(descriptor);
        var offset = ReadInteger(descriptor + 4);
        if (length > int.MaxValue || offset > int.MaxValue)
            throw new InvalidDataException("MO string descriptor exceeds the supported size.");
        return Utf8.GetString(Slice((int)offset, (int)length, "MO string"));
    }

    uint ReadInteger(int offset)
    {
        var bytes = Slice(offset, 4, "MO integer");
        return _isBigEndian ? BinaryPrimitives.ReadUInt32BigEndian(bytes) : BinaryPrimitives.ReadUInt32LittleEndian(bytes);
    }

    /// <summary>
    /// Subtracting avoids the overflow that offset + length could cause: in a file of 100 bytes,
    /// offset 2,147,483,647 leaves a negative rest, which is less than any length.
    /// </summary>
    ReadOnlySpan<byte> Slice(int offset, int length, string range) => _file.Length - offset >= length
        ? _file.Slice(offset, length)
        : throw new InvalidDataException($"{range} points outside the file.");
}
