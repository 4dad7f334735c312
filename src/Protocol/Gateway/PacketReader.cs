/*
 * Reads a packet's fields in the order in which they stand, numbers with their high byte first.
 * The constructor takes the 16-byte header, then the caller asks for each body field in turn; a
 * wrong order may yield wrong values without an error. Each read ends in Take, which checks the
 * length and moves _rest forward, so a reader can't go back.
 */
using System.Buffers.Binary;
using System.Text;

namespace Protocol.Gateway;

/// <summary>Takes one gateway packet apart. Whatever its fields claim, nothing is read or made beyond its bytes.</summary>
public ref struct PacketReader
{
    /// <summary>
    /// Malformed UTF-8 throws here, where Encoding.UTF8 would put in replacement characters.
    /// </summary>
    static readonly UTF8Encoding Strict = new(false, throwOnInvalidBytes: true);

    ReadOnlySpan<byte> _rest;

    public PacketReader(ReadOnlySpan<byte> packet)
    {
        _rest = packet;
        // Arguments run from left to right, so these reads take bytes 0 to 13 in wire order. Size
        // is stored but not compared with the span's length.
        Header = new PacketHeader(readUnsignedInt32(), readUnsignedInt32(), readUnsignedInt32(), readUnsignedInt16());
        // Skips two bytes, so that the body starts at offset 16, as PacketHeader.headersize says.
        Take(2);
    }

    public PacketHeader Header { get; }

    public byte readUnsignedInt8() => Take(1)[0];

    public ushort readUnsignedInt16() => BinaryPrimitives.ReadUInt16BigEndian(Take(2));

    public uint readUnsignedInt32() => BinaryPrimitives.ReadUInt32BigEndian(Take(4));

    public double readDouble() => BinaryPrimitives.ReadDoubleBigEndian(Take(8));

    /// <exception cref="DecoderFallbackException">The bytes are no UTF-8.</exception>
    public string readString() => Strict.GetString(Take(readUnsignedInt16()));

    /// <summary>
    /// The result is a view into the packet, not a copy, so it holds only as long as those bytes
    /// do.
    /// </summary>
    public ReadOnlySpan<byte> readBytes() => Take(readUnsignedInt32());

    public uint[] readArrayUnsignedInt32()
    {
        var values = new uint[Count(4)];
        foreach (ref var value in values.AsSpan())
            value = readUnsignedInt32();
        return values;
    }

    public string[] readArrayString()
    {
        // An entry takes at least 2 bytes, the length of an empty text.
        var values = new string[Count(2)];
        foreach (ref var value in values.AsSpan())
            value = readString();
        return values;
    }

    /// <summary>A repeated key keeps its last value.</summary>
    public Dictionary<string, string> readMap()
    {
        var values = new Dictionary<string, string>();
        for (var left = Count(4); left > 0; left--)
        {
            var key = readString();
            values[key] = readString();
        }
        return values;
    }

    /// <param name="least">The fewest bytes that one entry takes.</param>
    public int Count(int least)
    {
        var count = readUnsignedInt32();
        // Checked before a caller allocates: with 10 bytes left and 4 as the least, a count of 2
        // passes and 3 throws.
        return count <= _rest.Length / least ? (int)count : throw TooShort();
    }

    // No packet has the kinds of fields from here on.

    public short readInt16() => (short)readUnsignedInt16();

    public int readInt32() => (int)readUnsignedInt32();

    public float readFloat() => BitConverter.Int32BitsToSingle(readInt32());

    /// <summary>Only 1 is true.</summary>
    public bool readBoolean() => readUnsignedInt8() == 1;

    public ReadOnlySpan<byte> readBytesWhitoutLen(uint count) => Take(count);

    ReadOnlySpan<byte> Take(uint count)
    {
        if (count > _rest.Length)
            throw TooShort();
        var taken = _rest[..(int)count];
        _rest = _rest[(int)count..];
        return taken;
    }

    static InvalidDataException TooShort() => new("A packet ends before its last field");
}
