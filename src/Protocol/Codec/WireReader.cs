using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Text;

namespace com.zevazozadu.qv.proto;

/// <summary>
/// Walks over the fields of a message. The bytes come from outside: every length is held against what is left before
/// anything is made of it, and whatever doesn't fit ends in an <see cref="InvalidDataException"/>.
/// </summary>
public ref struct WireReader
{
    const int MaxGroups = 64;

    /// <summary>Two bytes can stand for an element: beyond these a list grows with what is really read.</summary>
    const int MostReserved = 4096;

    readonly ReadOnlySpan<byte> _data;
    readonly ref int _messagesLeft;
    int _position;
    int _end;
    uint _header;

    public WireReader(ReadOnlySpan<byte> data)
    {
        _data = data;
        _end = data.Length;
        _messagesLeft = ref CodecLimits.Messages;
    }

    /// <summary>Typed values around the one being read.</summary>
    internal int Depth { get; set; }

    public readonly int Number => (int)(_header >> 3);

    public readonly WireType Type => (WireType)(_header & 7);

    /// <summary>Goes to the next field; false at the end of the message.</summary>
    public bool Next()
    {
        if (_position == _end)
            return false;
        _header = Varint32();
        return _header >= 8 ? true : throw Malformed("a field without a number");
    }

    public int Int32()
    {
        Expect(WireType.Varint);
        return (int)Varint32();
    }

    public long Int64()
    {
        Expect(WireType.Varint);
        return (long)Varint64();
    }

    public bool Bool()
    {
        Expect(WireType.Varint);
        return Flag();
    }

    public float Float()
    {
        Expect(WireType.Fixed32);
        return BinaryPrimitives.ReadSingleLittleEndian(Take(sizeof(float)));
    }

    public double Double()
    {
        Expect(WireType.Fixed64);
        return BinaryPrimitives.ReadDoubleLittleEndian(Take(sizeof(double)));
    }

    public string String()
    {
        var text = Block();
        return text.IsEmpty ? "" : Encoding.UTF8.GetString(text);
    }

    public ReadOnlySpan<byte> Block()
    {
        Expect(WireType.Block);
        return Take(Size());
    }

    /// <summary>Enters a nested message. <see cref="Close"/> takes the result once the message has been read.</summary>
    public int Open()
    {
        Expect(WireType.Block);
        if (--_messagesLeft < 0)
            throw Malformed("more messages than a record can hold");
        return Narrow();
    }

    public void Close(int outer)
    {
        if (_position != _end)
            throw Malformed("a message that goes on behind its end");
        _end = outer;
    }

    public void Read(WireMessage message)
    {
        var outer = Open();
        message.Read(ref this);
        Close(outer);
    }

    /// <summary>Reads into a new element and adds it.</summary>
    public void Read<T>(List<T> values, T element) where T : WireMessage
    {
        Reserve(values);
        Read(element);
        values.Add(element);
    }

    /// <summary>Adds the element read, or all elements of a packed block; a list may come in both forms.</summary>
    public void Read<T>(List<T> values) where T : unmanaged
    {
        if (Type != WireType.Block)
        {
            Reserve(values);
            Expect(ElementType<T>());
            values.Add(Element<T>());
            return;
        }

        var outer = Narrow();
        values.EnsureCapacity(values.Count + Elements<T>());
        while (_position < _end)
            values.Add(Element<T>());
        Close(outer);
    }

    public void Read(List<string> values)
    {
        Reserve(values);
        values.Add(String());
    }

    /// <summary>Makes room in an empty list for the elements that follow one another from here.</summary>
    public readonly void Reserve<T>(List<T> values)
    {
        if (values.Count == 0)
            values.Capacity = Run();
    }

    /// <summary>Passes over a field, keeping a copy when asked to: every number in its shortest form, the rest as it came.</summary>
    public void Skip(UnknownFields? keep = null) => Skip(keep, MaxGroups);

    void Skip(UnknownFields? keep, int groupsLeft)
    {
        keep?.Varint(_header);
        switch (Type)
        {
            case WireType.Varint:
                var number = Varint64();
                keep?.Varint(number);
                break;
            case WireType.Fixed64:
                Pass(sizeof(ulong), keep);
                break;
            case WireType.Block:
                var size = Size();
                keep?.Varint((uint)size);
                Pass(size, keep);
                break;
            case WireType.StartGroup when groupsLeft > 0:
                var group = Number;
                while (Next() ? Type != WireType.EndGroup : throw Malformed("a group without its end"))
                    Skip(keep, groupsLeft - 1);
                if (Number != group)
                    throw Malformed("the end of another group");
                keep?.Varint(_header);
                break;
            case WireType.Fixed32:
                Pass(sizeof(uint), keep);
                break;
            default:
                throw Malformed($"a field of the unknown form {(int)Type}");
        }
    }

    /// <summary>Counts the fields like the current one up to the next that differs, as far as room is made for them. Broken ones are left to the reading.</summary>
    readonly int Run()
    {
        var at = _position;
        for (var count = 1; ; count++)
        {
            var value = Type is WireType.Fixed32 or WireType.Fixed64 ? 0 : Peek(ref at);
            uint size = Type switch
            {
                WireType.Fixed32 => sizeof(uint),
                WireType.Fixed64 => sizeof(ulong),
                WireType.Block => value,
                _ => 0,
            };
            if (count == MostReserved || size >= (uint)(_end - at))
                return count;
            at += (int)size;
            if (Peek(ref at) != _header)
                return count;
        }
    }

    readonly uint Peek(ref int at)
    {
        uint value = 0;
        for (var shift = 0; at < _end; shift += 7)
        {
            var part = _data[at++];
            value |= (part & 0x7Fu) << shift;
            if (part < 0x80)
                break;
        }

        return value;
    }

    int Narrow()
    {
        var outer = _end;
        var size = Size();
        _end = _position + size;
        return outer;
    }

    int Size()
    {
        var size = Varint32();
        return size <= (uint)(_end - _position) ? (int)size : throw Malformed("a length beyond the end");
    }

    ReadOnlySpan<byte> Take(int count)
    {
        if (count > _end - _position)
            throw Malformed("a value cut short");
        var taken = _data.Slice(_position, count);
        _position += count;
        return taken;
    }

    void Pass(int count, UnknownFields? keep)
    {
        var passed = Take(count);
        keep?.Append(passed);
    }

    readonly void Expect(WireType type)
    {
        if (Type != type)
            throw Misplaced(type);
    }

    readonly InvalidDataException Misplaced(WireType type) => Malformed($"field {Number} as {Type} where {type} belongs");

    static WireType ElementType<T>() =>
        typeof(T) == typeof(float) ? WireType.Fixed32 : typeof(T) == typeof(double) ? WireType.Fixed64 : WireType.Varint;

    T Element<T>() where T : unmanaged
    {
        if (typeof(T) == typeof(int))
            return Unsafe.BitCast<uint, T>(Varint32());
        if (typeof(T) == typeof(long))
            return Unsafe.BitCast<ulong, T>(Varint64());
        if (typeof(T) == typeof(bool))
            return Unsafe.BitCast<bool, T>(Flag());
        if (typeof(T) == typeof(float))
            return Unsafe.BitCast<float, T>(BinaryPrimitives.ReadSingleLittleEndian(Take(sizeof(float))));
        return Unsafe.BitCast<double, T>(BinaryPrimitives.ReadDoubleLittleEndian(Take(sizeof(double))));
    }

    /// <summary>The elements of the packed block that has been entered.</summary>
    readonly int Elements<T>()
    {
        var block = _data[_position.._end];
        if (ElementType<T>() != WireType.Varint)
            return block.Length / Unsafe.SizeOf<T>();
        var count = 0;
        foreach (var part in block)
            count += part < 0x80 ? 1 : 0;
        return count;
    }

    bool Flag() => Varint32() switch
    {
        0 => false,
        1 => true,
        uint other => throw Malformed($"{other} as a yes or no"),
    };

    // Nearly all numbers fit into a byte.
    uint Varint32() => _position < _end && _data[_position] < 0x80 ? _data[_position++] : LongVarint32();

    uint LongVarint32()
    {
        uint value = 0;
        uint part = 0;
        for (var shift = 0; shift < 35; shift += 7)
        {
            part = Byte();
            value |= (part & 0x7F) << shift;
            if (part < (shift < 28 ? 0x80u : 0x10u))
                return value;
        }

        // A negative number comes widened to 64 bits.
        return part >= 0xF0 && Take(5) is [0xFF, 0xFF, 0xFF, 0xFF, 0x01]
            ? value
            : throw Malformed("a number beyond 32 bits");
    }

    ulong Varint64()
    {
        ulong value = 0;
        for (var shift = 0; shift < 70; shift += 7)
        {
            ulong part = Byte();
            value |= (part & 0x7F) << shift;
            if (part < (shift < 63 ? 0x80u : 0x02u))
                return value;
        }

        throw Malformed("a number beyond 64 bits");
    }

    byte Byte() => _position < _end ? _data[_position++] : throw Malformed("a number cut short");

    static InvalidDataException Malformed(string found) => new($"The message holds {found}.");
}
