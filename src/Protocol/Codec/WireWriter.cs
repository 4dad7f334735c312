/*
 * Builds Protocol Buffers fields in a rented array, filling it from the end towards the front. The
 * bytes from _start to the end are the message so far. The Write overloads decide what travels;
 * Number, Fixed and Text put the value down first and its header after it, so that the header ends
 * up in front. A nested block notes Length, writes its content and then calls Close. The result
 * must be taken with ToArray before Dispose gives the array back.
 */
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
    /// <summary>
    /// Five bytes for the longest header, a 32-bit varint, and ten for the longest 64-bit varint; a
    /// fixed value or a block's length needs less.
    /// </summary>
    const int HeaderAndNumber = 15;

    byte[] _buffer;
    /// <summary>
    /// Index of the first written byte, and so also the number of bytes still free in front of it.
    /// </summary>
    int _start;

    public WireWriter()
    {
        _buffer = ArrayPool<byte>.Shared.Rent(1024);
        _start = _buffer.Length;
    }

    /// <summary>Typed values around the one being written.</summary>
    internal int Depth { get; set; }

    /// <summary>
    /// Counted from the back, so a mark taken from it stays right when Grow moves the bytes to
    /// another array; an index would not.
    /// </summary>
    public readonly int Length => _buffer.Length - _start;

    public readonly byte[] ToArray() => _buffer.AsSpan(_start).ToArray();

    /// <summary>
    /// To be called once and last: the pool may lend the array out again at once, and a copy of
    /// this struct shares it.
    /// </summary>
    public readonly void Dispose() => ArrayPool<byte>.Shared.Return(_buffer);

    public void Write(int number, int value)
    {
        // Zero is left out. A negative value is widened with its sign, so -1 takes ten bytes, just
        // as it does as a long.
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
        // Negative zero equals zero and is left out too; NaN equals nothing and is written.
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
        // Only null is left out; an empty array still travels as a header and a length of 0.
        if (value is null)
            return;
        var end = Length;
        Append(value);
        Close(number, end);
    }

    public void Write(int number, WireMessage? value)
    {
        if (value is null)
            return;
        var end = Length;
        value.Write(ref this);
        Close(number, end);
    }

    // Lists hold what they hold: zeros and empty texts travel like any other element.

    public void Write(int number, List<int>? values)
    {
        // A null list gives an empty span. Each element gets its own header, and going backwards
        // leaves them in list order.
        var all = CollectionsMarshal.AsSpan(values);
        for (var i = all.Length; --i >= 0;)
            Number(number, (ulong)(long)all[i]);
    }

    public void Write(int number, List<long>? values)
    {
        var all = CollectionsMarshal.AsSpan(values);
        for (var i = all.Length; --i >= 0;)
            Number(number, (ulong)all[i]);
    }

    public void Write(int number, List<bool>? values)
    {
        var all = CollectionsMarshal.AsSpan(values);
        for (var i = all.Length; --i >= 0;)
            Number(number, all[i] ? 1ul : 0);
    }

    public void Write(int number, List<float>? values)
    {
        var all = CollectionsMarshal.AsSpan(values);
        for (var i = all.Length; --i >= 0;)
            Fixed(number, all[i]);
    }

    public void Write(int number, List<double>? values)
    {
        var all = CollectionsMarshal.AsSpan(values);
        for (var i = all.Length; --i >= 0;)
            Fixed(number, all[i]);
    }

    public void Write(int number, List<string>? values)
    {
        var all = CollectionsMarshal.AsSpan(values);
        for (var i = all.Length; --i >= 0;)
            Text(number, all[i] ?? throw MissingElement());
    }

    public void Write<T>(int number, List<T>? values) where T : WireMessage
    {
        var all = CollectionsMarshal.AsSpan(values);
        // Without the throw, the overload for a single message would skip a null and the later
        // elements would move up.
        for (var i = all.Length; --i >= 0;)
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
        var length = (uint)(Length - end);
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

    internal void Fixed(int number, float value)
    {
        Reserve(HeaderAndNumber);
        _start -= sizeof(float);
        BinaryPrimitives.WriteSingleLittleEndian(_buffer.AsSpan(_start), value);
        Varint(Header(number, WireType.Fixed32));
    }

    void Fixed(int number, double value)
    {
        Reserve(HeaderAndNumber);
        _start -= sizeof(double);
        BinaryPrimitives.WriteDoubleLittleEndian(_buffer.AsSpan(_start), value);
        Varint(Header(number, WireType.Fixed64));
    }

    internal void Text(int number, string value)
    {
        // Room is counted in UTF-8 bytes, not in characters: "é" takes two.
        var length = Encoding.UTF8.GetByteCount(value);
        Reserve(length + HeaderAndNumber);
        _start -= length;
        Encoding.UTF8.GetBytes(value, _buffer.AsSpan(_start));
        Varint((uint)length);
        Varint(Header(number, WireType.Block));
    }

    void Append(ReadOnlySpan<byte> bytes)
    {
        Reserve(bytes.Length);
        _start -= bytes.Length;
        bytes.CopyTo(_buffer.AsSpan(_start));
    }

    static uint Header(int number, WireType type) => (uint)number << 3 | (uint)type;

    void Varint(ulong value)
    {
        if (value < 0x80)
        {
            _buffer[--_start] = (byte)value;
            return;
        }

        // Seven bits go into each byte, lowest first, and this gives the number of bytes without a
        // loop. For 300, Log2 is 8 and (72 + 73) / 64 is 2; the bytes become AC 02.
        var count = (BitOperations.Log2(value) * 9 + 73) / 64;
        _start -= count;
        var room = _buffer.AsSpan(_start, count);
        for (var i = 0; i < room.Length; i++, value >>= 7)
            room[i] = (byte)(value | 0x80);
        room[^1] &= 0x7F;
    }

    void Reserve(int count)
    {
        if (_start < count)
            Grow(count);
    }

    void Grow(int count)
    {
        var length = Length;
        // With 1000 of 1024 bytes used and 40 wanted, this asks for 2048. A needed size beyond int
        // throws instead of wrapping.
        var larger = ArrayPool<byte>.Shared.Rent(Math.Max(checked(length + count), _buffer.Length * 2));
        _buffer.AsSpan(_start).CopyTo(larger.AsSpan(larger.Length - length));
        ArrayPool<byte>.Shared.Return(_buffer);
        _buffer = larger;
        _start = larger.Length - length;
    }
}
