using System.Buffers.Binary;

namespace Protocol.Gateway;

/// <summary>Cuts the bytes of a link into packets, however they arrive.</summary>
/// <param name="largest">The largest packet that the other side may send.</param>
public sealed class PacketFramer(int largest = PacketFramer.Largest)
{
    /// <summary>More is no packet but an attack or a broken stream.</summary>
    public const int Largest = 64 << 20;

    byte[] _bytes = new byte[8192];
    int _start, _end;

    public void Add(ReadOnlySpan<byte> received)
    {
        if (_end + received.Length > _bytes.Length)
        {
            var held = _end - _start;
            var target = held + received.Length > _bytes.Length ? new byte[Math.Max(held + received.Length, _bytes.Length * 2)] : _bytes;
            _bytes.AsSpan(_start, held).CopyTo(target);
            _bytes = target;
            _start = 0;
            _end = held;
        }
        received.CopyTo(_bytes.AsSpan(_end));
        _end += received.Length;
    }

    /// <summary>The next whole packet; its bytes are good until more are added.</summary>
    /// <exception cref="InvalidDataException">The packet claims an impossible size.</exception>
    public bool TryTake(out ReadOnlyMemory<byte> packet)
    {
        packet = default;
        if (_end - _start < 4)
            return false;
        var size = BinaryPrimitives.ReadUInt32BigEndian(_bytes.AsSpan(_start));
        if (size < PacketHeader.headersize || size > largest)
            throw new InvalidDataException($"A packet can't have {size} bytes");
        if (size > _end - _start)
            return false;
        packet = _bytes.AsMemory(_start, (int)size);
        _start += (int)size;
        return true;
    }
}
