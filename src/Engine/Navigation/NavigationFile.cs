using System.Buffers.Binary;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Triangles as a file of their own, for maps whose model doesn't bring them: the number of corners, their places, then
/// three numbers of corners for each triangle, all little-endian.
/// </summary>
public sealed class NavigationFile : IAssetLoader
{
    public IReadOnlyList<string> Extensions => [".walkable"];

    public static byte[] Write(ReadOnlySpan<Vector3> corners, ReadOnlySpan<int> indices)
    {
        var count = new byte[4];
        BinaryPrimitives.WriteInt32LittleEndian(count, corners.Length);
        return [.. count, .. MemoryMarshal.AsBytes(corners), .. MemoryMarshal.AsBytes(indices)];
    }

    /// <returns>A <see cref="TriangleMesh"/>.</returns>
    public object Load(AssetFile file)
    {
        ReadOnlySpan<byte> bytes = file.Bytes;
        var corners = bytes.Length < 4 ? -1 : BinaryPrimitives.ReadInt32LittleEndian(bytes);
        if (corners < 0 || corners > (bytes.Length - 4) / 12)
            throw new InvalidDataException("The corners are cut off");
        var places = MemoryMarshal.Cast<byte, Vector3>(bytes.Slice(4, corners * 12));
        return new TriangleMesh(places.ToArray(), MemoryMarshal.Cast<byte, int>(bytes[(4 + corners * 12)..]).ToArray());
    }
}
