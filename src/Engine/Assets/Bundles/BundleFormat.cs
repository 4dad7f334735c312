using System.Buffers.Binary;
using System.Text.Json;

namespace Engine;

/// <param name="Offset">From the start of the file.</param>
sealed record BundleItem(string Name, long Offset, int Length, bool IsScene = false);

/// <param name="Main">The name of the main asset.</param>
sealed record BundleTable(string? Main, List<BundleItem> Items);

/// <summary>
/// A bundle file: the signature, the contents one after the other, the table that names them as JSON, and the table's
/// length in the last four bytes. Names are only ever compared; no file is written or read by them.
/// </summary>
static class BundleFormat
{
    public static ReadOnlySpan<byte> Signature => "Bundle1"u8;

    public static BundleTable Read(ReadOnlySpan<byte> file)
    {
        if (file.Length < Signature.Length + 4 || !file.StartsWith(Signature))
            throw new InvalidDataException("Not a bundle");
        var tableLength = BinaryPrimitives.ReadInt32LittleEndian(file[^4..]);
        var contentEnd = file.Length - 4L - tableLength;
        if (tableLength < 0 || contentEnd < Signature.Length)
            throw new InvalidDataException("The bundle is cut off");
        try
        {
            var table = JsonSerializer.Deserialize<BundleTable>(file[(int)contentEnd..^4]);
            if (table?.Items is null || table.Items.Any(item => !IsSound(item, contentEnd)))
                throw new InvalidDataException("The bundle's table names what isn't there");
            return table;
        }
        catch (JsonException error)
        {
            throw new InvalidDataException("The bundle's table can't be read", error);
        }
    }

    static bool IsSound(BundleItem? item, long contentEnd) =>
        item is { Name.Length: > 0, Length: >= 0 }
        && item.Offset >= Signature.Length && item.Offset <= contentEnd - item.Length;
}
