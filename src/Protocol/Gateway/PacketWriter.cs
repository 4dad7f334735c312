/*
 * Describes the packet header and builds packets that PacketReader can take apart. The constructor
 * writes the 16 header bytes, the put methods append body fields and return the writer for
 * chaining, and ToBytes fills in the size and copies the result out. Nothing in a packet names its
 * fields, so the order of the puts must match the order of the reads. Space comes from Take, which
 * lets the shared buffer grow.
 */
using System.Buffers.Binary;
using System.Text;

namespace Protocol.Gateway;

/// <summary>The 16 bytes before every packet's body.</summary>
/// <param name="Oid">The sender.</param>
/// <param name="Eid">The receiver.</param>
public readonly record struct PacketHeader(uint Size, uint Oid, uint Eid, int Type)
{
    public const int headersize = 16;
}

/// <summary>Builds one gateway packet, field by field in the order of the wire; numbers have their high byte first.</summary>
public sealed class PacketWriter
{
    byte[] _bytes = new byte[64];
    int _length;

    public PacketWriter(int type, uint oid, uint eid)
    {
        // Holds the place of the size, which ToBytes fills in once the length is known.
        putUnsignedInt32(0);
        putUnsignedInt32(oid);
        putUnsignedInt32(eid);
        putUnsignedInt16(type);
        // Two zero bytes bring the header to 16; PacketReader's constructor skips them.
        putUnsignedInt8(0);
        putUnsignedInt8(0);
    }

    /// <summary>The finished packet, which says its own size.</summary>
    public byte[] ToBytes()
    {
        // The size counts the header too. It is written anew on each call, so more fields may be
        // put afterwards.
        BinaryPrimitives.WriteUInt32BigEndian(_bytes, (uint)_length);
        // A copy without the unused rest of the buffer, so later puts can't change it.
        return _bytes.AsSpan(0, _length).ToArray();
    }

    public PacketWriter putUnsignedInt8(int value)
    {
        Take(1)[0] = (byte)value;
        return this;
    }

    public PacketWriter putUnsignedInt16(int value)
    {
        BinaryPrimitives.WriteUInt16BigEndian(Take(2), (ushort)value);
        return this;
    }

    public PacketWriter putUnsignedInt32(uint value)
    {
        BinaryPrimitives.WriteUInt32BigEndian(Take(4), value);
        return this;
    }

    public PacketWriter putDouble(double value)
    {
        BinaryPrimitives.WriteDoubleBigEndian(Take(8), value);
        return this;
    }

    /// <exception cref="ArgumentException">The text has more than 65535 bytes.</exception>
    public PacketWriter putString(string value)
    {
        // The length before a text counts bytes, not characters: one "é" takes 2. It is checked
        // before anything of this text is written.
        var count = Encoding.UTF8.GetByteCount(value);
        if (count > ushort.MaxValue)
            throw new ArgumentException($"A text of {count} bytes is too long for a packet");
        putUnsignedInt16(count);
        Encoding.UTF8.GetBytes(value, Take(count));
        return this;
    }

    /// <summary>A block with its length before it.</summary>
    public PacketWriter putBytes(ReadOnlySpan<byte> value)
    {
        putUnsignedInt32((uint)value.Length);
        return putBytesWithoutLen(value);
    }

    public PacketWriter putArrayUnsignedInt32(IReadOnlyCollection<uint> values)
    {
        putUnsignedInt32((uint)values.Count);
        foreach (var value in values)
            putUnsignedInt32(value);
        return this;
    }

    public PacketWriter putArrayString(IReadOnlyCollection<string> values)
    {
        putUnsignedInt32((uint)values.Count);
        foreach (var value in values)
            putString(value);
        return this;
    }

    public PacketWriter putMap(IReadOnlyDictionary<string, string> values)
    {
        putUnsignedInt32((uint)values.Count);
        foreach (var (key, value) in values)
            putString(key).putString(value);
        return this;
    }

    // No packet has the kinds of fields from here on.

    public PacketWriter putInt16(int value) => putUnsignedInt16(value);

    public PacketWriter putInt32(int value) => putUnsignedInt32((uint)value);

    /// <summary>
    /// The bits go out as they are, without rounding, and readFloat turns them back.
    /// </summary>
    public PacketWriter putFloat(float value) => putInt32(BitConverter.SingleToInt32Bits(value));

    public PacketWriter putBoolean(bool value) => putUnsignedInt8(value ? 1 : 0);

    public PacketWriter putBytesWithoutLen(ReadOnlySpan<byte> value)
    {
        value.CopyTo(Take(value.Length));
        return this;
    }

    Span<byte> Take(int count)
    {
        // Grows to double the buffer or to what is needed, whichever is more: with 60 of 64 bytes
        // used, 10 more make it 128, but 200 more make it 260.
        if (_length + count > _bytes.Length)
            Array.Resize(ref _bytes, Math.Max(_length + count, _bytes.Length * 2));
        _length += count;
        // The span points into the current buffer, so it must be filled before the next Take,
        // which may replace that buffer.
        return _bytes.AsSpan(_length - count, count);
    }
}
