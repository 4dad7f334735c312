using System.Buffers;
using System.Buffers.Binary;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace com.zevazozadu.qv.proto;

/// <summary>
/// Builds a message back to front in a pooled buffer: by the time a nested message gets its length, its bytes are there
/// to be counted. So fields are written from the last to the first, and so are the elements of a list.
/// </summary>
public ref struct WireWriter : IDisposable
{
    const int HeaderAndNumber = 15;

    byte[] buffer;
    int start;

    public WireWriter()
    {
        buffer = ArrayPool<byte>.Shared.Rent(1024);
        start = buffer.Length;
    }

    /// <summary>Typed values around the one being written.</summary>
    internal int Depth { get; set; }

    public readonly int Length => buffer.Length - start;

    public readonly byte[] ToArray() => buffer.AsSpan(start).ToArray();

    public readonly void Dispose() => ArrayPool<byte>.Shared.Return(buffer);

    public void Write(int number, int value)
    {
        if (value != 0)
            Number(number, (ulong)(long)value);
    }

    public void Write(int number, long value)
    {
        if (value != 0)
            Number(number, (ulong)value);
    }

    public void Write(int number, bool value)
    {
        if (value)
            Number(number, 1);
    }

    public void Write(int number, float value)
    {
        if (value != 0)
            Fixed(number, value);
    }

    public void Write(int number, double value)
    {
        if (value != 0)
            Fixed(number, value);
    }

    public void Write(int number, string? value)
    {
        if (!string.IsNullOrEmpty(value))
            Text(number, value);
    }

    public void Write(int number, byte[]? value)
    {
        if (value is null)
            return;
        int end = Length;
        Append(value);
        Close(number, end);
    }

    public void Write(int number, WireMessage? value)
    {
        if (value is null)
            return;
        int end = Length;
        value.Write(ref this);
        Close(number, end);
    }

    // Lists hold what they hold: zeros and empty texts travel like any other element.

    public void Write(int number, List<int>? values)
    {
        ReadOnlySpan<int> all = CollectionsMarshal.AsSpan(values);
        for (int i = all.Length; --i >= 0;)
            Number(number, (ulong)(long)all[i]);
    }

    public void Write(int number, List<long>? values)
    {
        ReadOnlySpan<long> all = CollectionsMarshal.AsSpan(values);
        for (int i = all.Length; --i >= 0;)
            Number(number, (ulong)all[i]);
    }

    public void Write(int number, List<bool>? values)
    {
        ReadOnlySpan<bool> all = CollectionsMarshal.AsSpan(values);
        for (int i = all.Length; --i >= 0;)
            Number(number, all[i] ? 1ul : 0);
    }

    public void Write(int number, List<float>? values)
    {
        ReadOnlySpan<float> all = CollectionsMarshal.AsSpan(values);
        for (int i = all.Length; --i >= 0;)
            Fixed(number, all[i]);
    }

    public void Write(int number, List<double>? values)
    {
        ReadOnlySpan<double> all = CollectionsMarshal.AsSpan(values);
        for (int i = all.Length; --i >= 0;)
            Fixed(number, all[i]);
    }

    public void Write(int number, List<string>? values)
    {
        ReadOnlySpan<string> all = CollectionsMarshal.AsSpan(values);
        for (int i = all.Length; --i >= 0;)
            Text(number, all[i] ?? throw MissingElement());
    }

    public void Write<T>(int number, List<T>? values) where T : WireMessage
    {
        ReadOnlySpan<T> all = CollectionsMarshal.AsSpan(values);
        for (int i = all.Length; --i >= 0;)
            Write(number, all[i] ?? throw MissingElement());
    }

    public void Write(UnknownFields? fields)
    {
        if (fields is not null)
            Append(fields.Bytes);
    }

    /// <summary>Puts header and length before a nested message, written since <see cref="Length"/> was <paramref name="end"/>.</summary>
    public void Close(int number, int end)
    {
        uint length = (uint)(Length - end);
        Reserve(HeaderAndNumber);
        Varint(length);
        Varint(Header(number, WireType.Block));
    }

    /// <summary>Writes a number whatever its value.</summary>
    internal void Number(int number, ulong value)
    {
        Reserve(HeaderAndNumber);
        Varint(value);
        Varint(Header(number, WireType.Varint));
    }

    static InvalidDataException MissingElement() => new("A list to be sent holds an empty place.");

    void Fixed(int number, float value)
    {
        Reserve(HeaderAndNumber);
        start -= sizeof(float);
        BinaryPrimitives.WriteSingleLittleEndian(buffer.AsSpan(start), value);
        Varint(Header(number, WireType.Fixed32));
    }

    void Fixed(int number, double value)
    {
        Reserve(HeaderAndNumber);
        start -= sizeof(double);
        BinaryPrimitives.WriteDoubleLittleEndian(buffer.AsSpan(start), value);
        Varint(Header(number, WireType.Fixed64));
    }

    void Text(int number, string value)
    {
        int length = Encoding.UTF8.GetByteCount(value);
        Reserve(length + HeaderAndNumber);
        start -= length;
        Encoding.UTF8.GetBytes(value, buffer.AsSpan(start));
        Varint((uint)length);
        Varint(Header(number, WireType.Block));
    }

    void Append(ReadOnlySpan<byte> bytes)
    {
        Reserve(bytes.Length);
        start -= bytes.Length;
        bytes.CopyTo(buffer.AsSpan(start));
    }

    static uint Header(int number, WireType type) => (uint)number << 3 | (uint)type;

    void Varint(ulong value)
    {
        if (value < 0x80)
        {
            buffer[--start] = (byte)value;
            return;
        }

        int count = (BitOperations.Log2(value) * 9 + 73) / 64;
        start -= count;
        Span<byte> room = buffer.AsSpan(start, count);
        for (int i = 0; i < room.Length; i++, value >>= 7)
            room[i] = (byte)(value | 0x80);
        room[^1] &= 0x7F;
    }

    void Reserve(int count)
    {
        if (start < count)
            Grow(count);
    }

    void Grow(int count)
    {
        int length = Length;
        byte[] larger = ArrayPool<byte>.Shared.Rent(Math.Max(checked(length + count), buffer.Length * 2));
        buffer.AsSpan(start).CopyTo(larger.AsSpan(larger.Length - length));
        ArrayPool<byte>.Shared.Return(buffer);
        buffer = larger;
        start = larger.Length - length;
    }
}
