using System.IO.Compression;

namespace Protocol.Gateway;

/// <summary>Message blocks from a service are zlib streams.</summary>
public static class Zlib
{
    /// <summary>More is no message but a bomb.</summary>
    public const int LargestInflated = 256 << 20;

    public static byte[] Compress(ReadOnlySpan<byte> bytes)
    {
        using var result = new MemoryStream();
        using (var stream = new ZLibStream(result, CompressionLevel.Fastest))
            stream.Write(bytes);
        return result.ToArray();
    }

    /// <exception cref="InvalidDataException">The bytes are no whole zlib stream, or it grows beyond the limit.</exception>
    public static byte[] Inflate(byte[] bytes, int limit = LargestInflated)
    {
        using var source = new MemoryStream(bytes);
        using var stream = new ZLibStream(source, CompressionMode.Decompress);
        var result = new MemoryStream(Math.Min(limit, bytes.Length * 4));
        var chunk = new byte[16384];
        for (int count; (count = stream.Read(chunk)) > 0; result.Write(chunk, 0, count))
            if (result.Length + count > limit)
                throw new InvalidDataException($"A message block grows beyond {limit} bytes");
        if (result.Length == 0 || !EndsWithItsSum(bytes, result))
            throw new InvalidDataException("A message block ends before its stream does");
        return result.ToArray();
    }

    /// <summary>The stream class takes a cut stream for its end; the checksum behind the data tells.</summary>
    static bool EndsWithItsSum(byte[] bytes, MemoryStream result)
    {
        uint a = 1, b = 0;
        foreach (var value in result.GetBuffer().AsSpan(0, (int)result.Length))
        {
            a = (a + value) % 65521;
            b = (b + a) % 65521;
        }
        return bytes.Length >= 6 && System.Buffers.Binary.BinaryPrimitives.ReadUInt32BigEndian(bytes.AsSpan(^4)) == (b << 16 | a);
    }
}
