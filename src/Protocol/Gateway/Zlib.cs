using System.IO.Compression;

namespace Protocol.Gateway;

/// <summary>Blocks of bytes as zlib streams, as services send their messages; any thread may call it.</summary>
public static class Zlib
{
    /// <summary>More is no message but a bomb.</summary>
    public const int LargestInflated = 256 << 20;

    /// <summary>The stream class writes nothing at all when it is given nothing.</summary>
    static ReadOnlySpan<byte> Empty => [0x78, 0x9C, 3, 0, 0, 0, 0, 1];

    public static byte[] Compress(ReadOnlySpan<byte> bytes, CompressionLevel level = CompressionLevel.Fastest)
    {
        if (bytes.IsEmpty)
            return Empty.ToArray();
        using var result = new MemoryStream();
        using (var stream = new ZLibStream(result, level))
            stream.Write(bytes);
        return result.ToArray();
    }

    /// <summary>Bytes behind the stream's end are ignored.</summary>
    /// <exception cref="InvalidDataException">The bytes are no whole zlib stream, or it grows beyond the limit.</exception>
    public static byte[] Inflate(byte[] bytes, int limit = LargestInflated)
    {
        using var stream = new ZLibStream(new Source(bytes), CompressionMode.Decompress);
        try
        {
            return ReadAll(stream, (int)Math.Min(limit, bytes.Length * 4L), limit);
        }
        catch (IOException error)
        {
            throw new InvalidDataException("A block wants a dictionary", error);
        }
    }

    /// <summary>All that a stream has left.</summary>
    /// <exception cref="InvalidDataException">It is more than the limit.</exception>
    public static byte[] ReadAll(Stream stream, int expected = 0, int limit = LargestInflated)
    {
        using var result = new MemoryStream(expected);
        Span<byte> chunk = stackalloc byte[8192];
        for (int count; (count = stream.Read(chunk)) > 0; result.Write(chunk[..count]))
            if (result.Length + count > limit)
                throw new InvalidDataException($"A block grows beyond {limit} bytes");
        return result.ToArray();
    }

    /// <summary>The stream class takes a cut stream for its end, but asks for more bytes only when the end has not come.</summary>
    sealed class Source(byte[] bytes) : MemoryStream(bytes)
    {
        public override int Read(byte[] buffer, int offset, int count) => Checked(base.Read(buffer, offset, count));

        public override int Read(Span<byte> buffer) => Checked(base.Read(buffer));

        static int Checked(int count) => count > 0 ? count : throw new InvalidDataException("A block ends before its stream does");
    }
}
