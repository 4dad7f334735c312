/*
 * Builds one .ico file from a single drawing. Jobs declares the work if the drawing exists; Make
 * then loads it once, has Shrunk turn it into a PNG for each size, and writes a head with one
 * entry for each picture, followed by the pictures in the same order.
 */
using System.Buffers.Binary;
using SkiaSharp;

namespace ContentBuilder.Art;

/// <summary>The program's icon for Windows, in all sizes that it shows, beside the resources: the compiler takes it.</summary>
class IconKind : IContentKind
{
    const string Drawn = "paintings/Textures/Login/icon.svg";
    const int HeadLength = 6, EntryLength = 16;

    static readonly int[] Sizes = [256, 64, 48, 32, 24, 16];

    public IEnumerable<ContentJob> Jobs(ContentFolders folders)
    {
        var file = Path.Combine(folders.Sources, Drawn);
        var output = Path.Combine(folders.Output, "icon.ico");
        return File.Exists(file) ? [new ContentJob([output], [.. Drawing.Sources(file)], "", () => File.WriteAllBytes(output, Make(file)))] : [];
    }

    static byte[] Make(string file)
    {
        using var drawn = Picture.Load(file);
        byte[][] pictures = [.. Sizes.Select(size => Shrunk(drawn, size))];
        // 6 + 16 * 6 = 102 bytes; those not written below stay 0.
        var head = new byte[HeadLength + EntryLength * pictures.Length];
        // An icon, and how many pictures it has.
        BinaryPrimitives.WriteInt16LittleEndian(head.AsSpan(2), 1);
        BinaryPrimitives.WriteInt16LittleEndian(head.AsSpan(4), (short)pictures.Length);
        // Offsets count from the start of the file, so the first picture begins right after the
        // head, at 102, and each next one where the last ends.
        var place = head.Length;
        for (var i = 0; i < pictures.Length; i++)
        {
            var entry = head.AsSpan(HeadLength + EntryLength * i);
            // 256 doesn't fit into a byte, and stands there as 0.
            entry[0] = entry[1] = (byte)Sizes[i];
            BinaryPrimitives.WriteInt16LittleEndian(entry[4..], 1);
            BinaryPrimitives.WriteInt16LittleEndian(entry[6..], 32);
            BinaryPrimitives.WriteInt32LittleEndian(entry[8..], pictures[i].Length);
            BinaryPrimitives.WriteInt32LittleEndian(entry[12..], place);
            place += pictures[i].Length;
        }
        return [.. head, .. pictures.SelectMany(static picture => picture)];
    }

    static byte[] Shrunk(SKBitmap drawn, int size)
    {
        // Mipmaps let a strong reduction, such as to 16, draw on the whole picture; linear
        // filtering alone reads only the nearest four pixels.
        using var small = drawn.Resize(new SKImageInfo(size, size), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using var packed = small.Encode(SKEncodedImageFormat.Png, 100);
        return packed.ToArray();
    }
}
