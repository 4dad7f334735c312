using System.Buffers.Binary;

namespace Engine;

/// <summary>Reads the head of a DDS file whose texels are four half floats, as maps of distances are.</summary>
static class HalfPicture
{
    const int HeadLength = 148, HalfFloats = 10;

    /// <returns>Its size and where the texels begin; null for every other kind of file.</returns>
    public static (int Width, int Height, int Start)? Read(ReadOnlySpan<byte> file)
    {
        if (file.Length < HeadLength || !file.StartsWith("DDS "u8) || !file[84..].StartsWith("DX10"u8) || Number(file, 128) != HalfFloats)
            return null;
        var (height, width) = (Number(file, 12), Number(file, 16));
        return width > 0 && height > 0 && (long)width * height * 8 == file.Length - HeadLength ? (width, height, HeadLength) : null;
    }

    static int Number(ReadOnlySpan<byte> file, int place) => BinaryPrimitives.ReadInt32LittleEndian(file[place..]);
}
