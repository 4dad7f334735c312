/*
 * Lays out seven header numbers, a table of length and offset for the sources, one for the
 * translations, and then the texts without terminators.
 */
using System.Buffers.Binary;
using System.Text;

namespace Game.Tests.I18n;

/// <summary>Makes catalogues in the GNU gettext MO format.</summary>
static class MoFileWriter
{
    public static byte[] Write(bool bigEndian, params (string Source, string Translation)[] pairs)
    {
        // Both halves keep the order of the pairs, so entry i of one table belongs to entry i of
        // the other.
        var texts = pairs.Select(pair => pair.Source).Concat(pairs.Select(pair => pair.Translation)).Select(Encoding.UTF8.GetBytes).ToList();
        // Texts start after 28 header bytes and 8 for each text: with one pair at 28 + 16 = 44.
        var offset = 28 + 8 * texts.Count;
        List<uint> numbers = [0x950412DE, 0, (uint)pairs.Length, 28, 28 + 8 * (uint)pairs.Length, 0, 0];
        foreach (var text in texts)
        {
            numbers.AddRange([(uint)text.Length, (uint)offset]);
            offset += text.Length;
        }
        var head = new byte[numbers.Count * 4];
        for (var i = 0; i < numbers.Count; i++)
            if (bigEndian)
                BinaryPrimitives.WriteUInt32BigEndian(head.AsSpan(i * 4), numbers[i]);
            else
                BinaryPrimitives.WriteUInt32LittleEndian(head.AsSpan(i * 4), numbers[i]);
        return [.. head, .. texts.SelectMany(text => text)];
    }
}
