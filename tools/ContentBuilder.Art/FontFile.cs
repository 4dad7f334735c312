using System.Buffers.Binary;
using System.Text;

namespace ContentBuilder.Art;

/// <summary>What a font says about itself.</summary>
/// <param name="Weight">400 is regular, 700 bold.</param>
record FontFile(string Path, string Family, string Name, string Copyright, string Licence, int Weight)
{
    const int FromWindows = 3, English = 0x409;

    /// <summary>Null for a file that holds several fonts, or none.</summary>
    public static FontFile? Read(string path)
    {
        try
        {
            using var file = File.OpenRead(path);
            var tables = Read(12, 16 * Number(Read(0, 12), 4)).Chunk(16).ToDictionary(static table => Encoding.Latin1.GetString(table, 0, 4));
            if (!tables.TryGetValue("name", out var place) || !tables.TryGetValue("OS/2", out var measures))
                return null;
            var names = Read(Large(place, 8), Large(place, 12));
            var texts = names.Skip(6).Chunk(12).Take(Number(names, 2))
                .Where(static name => Number(name, 0) == FromWindows && Number(name, 4) == English)
                .ToDictionary(static name => Number(name, 6), name => Encoding.BigEndianUnicode.GetString(names, Number(names, 4) + Number(name, 10), Number(name, 8)));
            // For old programs a light font is a family of its own; the 16th text then has the real one.
            return new FontFile(path, texts.GetValueOrDefault(16) ?? Text(1), Text(4), Text(0), Text(13), Number(Read(Large(measures, 8), 6), 4));

            string Text(int kind) => texts.GetValueOrDefault(kind, "");

            byte[] Read(int from, int length)
            {
                var result = new byte[length];
                file.Position = from;
                file.ReadExactly(result);
                return result;
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException or OverflowException)
        {
            return null;
        }
    }

    static int Number(byte[] data, int place) => BinaryPrimitives.ReadUInt16BigEndian(data.AsSpan(place));

    static int Large(byte[] data, int place) => BinaryPrimitives.ReadInt32BigEndian(data.AsSpan(place));
}
