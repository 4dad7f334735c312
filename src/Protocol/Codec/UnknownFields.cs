namespace com.zevazozadu.qv.proto;

/// <summary>Fields that the client doesn't know, kept in the order in which they came and written back behind all others.</summary>
public sealed class UnknownFields
{
    byte[] bytes = new byte[16];
    int length;

    public ReadOnlySpan<byte> Bytes => bytes.AsSpan(0, length);

    internal void Varint(ulong value)
    {
        Span<byte> room = Room(10);
        int count = 0;
        for (; value >= 0x80; value >>= 7)
            room[count++] = (byte)(value | 0x80);
        room[count++] = (byte)value;
        length += count;
    }

    internal void Append(ReadOnlySpan<byte> value)
    {
        value.CopyTo(Room(value.Length));
        length += value.Length;
    }

    Span<byte> Room(int count)
    {
        if (bytes.Length - length < count)
            Array.Resize(ref bytes, Math.Max(bytes.Length * 2, length + count));
        return bytes.AsSpan(length);
    }
}
