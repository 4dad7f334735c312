using System.Numerics;
using System.Runtime.InteropServices;
using SharpGLTF.Schema2;

namespace Engine;

/// <summary>One attribute of a model's vertices, read straight from the file's bytes.</summary>
readonly ref struct Column
{
    readonly ReadOnlySpan<byte> _bytes;
    readonly int _stride, _width;
    readonly EncodingType _encoding;

    /// <param name="accessor">Null for an attribute that the file leaves out: a column without rows.</param>
    public Column(Accessor? accessor)
    {
        if (accessor is null)
            return;
        if (accessor.IsSparse || accessor.SourceBufferView is null)
            throw new NotSupportedException("sparse vertex data");
        _width = accessor.Dimensions switch { DimensionType.SCALAR => 1, DimensionType.VEC2 => 2, DimensionType.VEC3 => 3, _ => 4 };
        _encoding = accessor.Encoding;
        _stride = accessor.SourceBufferView.ByteStride is > 0 and var stride ? stride : accessor.Format.ByteSize;
        _bytes = accessor.SourceBufferView.Content.AsSpan()[accessor.ByteOffset..];
        Count = accessor.Count;
    }

    public int Count { get; }

    public Vector2 Point2(int index) => Floats<Vector2>(index);

    /// <summary>Directions may need no more than a byte a number.</summary>
    public Vector3 Point3(int index) => _encoding == EncodingType.BYTE
        ? new Vector3(Read<sbyte>(index, 0), Read<sbyte>(index, 1), Read<sbyte>(index, 2)) / sbyte.MaxValue
        : Floats<Vector3>(index);

    /// <summary>Whole numbers as they are, in up to four bytes.</summary>
    public Four<int> Numbers(int index)
    {
        var numbers = new Four<int>();
        for (var i = 0; i < _width; i++)
            numbers[i] = _encoding switch
            {
                EncodingType.UNSIGNED_BYTE => _bytes[index * _stride + i],
                EncodingType.UNSIGNED_SHORT => Read<ushort>(index, i),
                EncodingType.UNSIGNED_INT => (int)Read<uint>(index, i),
                _ => throw new NotSupportedException($"{_encoding} where whole numbers belong"),
            };
        return numbers;
    }

    /// <summary>Numbers from 0 to 1, however the file packs them; missing ones are 1.</summary>
    public Vector4 Shares(int index)
    {
        var shares = Vector4.One;
        for (var i = 0; i < _width; i++)
            shares[i] = _encoding switch
            {
                EncodingType.FLOAT => Read<float>(index, i),
                EncodingType.UNSIGNED_BYTE => _bytes[index * _stride + i] / 255f,
                EncodingType.UNSIGNED_SHORT => Read<ushort>(index, i) / 65535f,
                _ => throw new NotSupportedException($"{_encoding} where shares belong"),
            };
        return shares;
    }

    T Floats<T>(int index) where T : unmanaged => _encoding == EncodingType.FLOAT
        ? MemoryMarshal.Read<T>(_bytes[(index * _stride)..])
        : throw new NotSupportedException($"{_encoding} where floats belong");

    T Read<T>(int index, int number) where T : unmanaged =>
        MemoryMarshal.Cast<byte, T>(_bytes[(index * _stride)..])[number];
}

[System.Runtime.CompilerServices.InlineArray(4)]
struct Four<T>
{
    T _first;
}
