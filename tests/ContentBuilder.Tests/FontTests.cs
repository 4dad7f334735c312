/*
 * Makes tiny font files in a temporary folder and checks which of them UsualFont.ForRelease lets
 * into a release. Font lays out their bytes with the help of Numbers, and Write puts them where
 * the release or the sources have their font.
 */
using System.Buffers.Binary;
using System.Text;
using ContentBuilder.Art;

namespace ContentBuilder.Tests;

public sealed class FontTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void A_release_brings_along_only_fonts_that_may_be_passed_on()
    {
        var folders = new ContentFolders(Path.Combine(_folder, "sources"), Path.Combine(_folder, "made"));
        var packaged = folders.Resource("Fonts/Default", ".ttf");
        Write(packaged, Font((1, "LXGW WenKai Medium"), (16, "LXGW WenKai")));
        // Name 16 goes before name 1, which has the weight in it. The 500 comes from the measures
        // that Font writes.
        Assert.Equal((500, "LXGW WenKai"), (UsualFont.ForRelease(folders).Weight, UsualFont.ForRelease(folders).Family));

        Write(packaged, Font((1, "KaiTi"), (13, "Not for others")));
        Assert.Contains("fonts-lxgw-wenkai", Assert.Throws<InvalidDataException>(() => UsualFont.ForRelease(folders)).Message, StringComparison.Ordinal);

        // Whoever puts his own font there answers for it.
        Write(Path.Combine(folders.Sources, "Resources", "Fonts", "Default.ttf"), []);
        // His own file is empty, so this text still comes from the packaged font, which is no
        // longer refused.
        Assert.Equal("Not for others", UsualFont.ForRelease(folders).Licence);
    }

    static void Write(string file, byte[] content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, content);
    }

    /// <summary>A font of medium weight with these names and no letters.</summary>
    static byte[] Font(params (int Kind, string Text)[] names)
    {
        var (entries, texts) = (new List<byte>(), new List<byte>());
        foreach (var (kind, text) in names)
        {
            // Length and start count bytes: the 18 letters of the first name take 36, so the next
            // text starts at 36.
            entries.AddRange(Numbers(3, 1, 0x409, kind, text.Length * 2, texts.Count));
            texts.AddRange(Encoding.BigEndianUnicode.GetBytes(text));
        }
        byte[] table = [.. Numbers(0, names.Length, 6 + entries.Count), .. entries, .. texts];
        // A header of 12 bytes and two table entries of 16 make 44, so the names start at 50.
        const int start = 12 + 2 * 16, measures = 6;
        return
        [
            .. Numbers(1, 0, 2, 0, 0, 0),
            .. "OS/2"u8, .. Numbers(0, 0, 0, start, 0, measures),
            .. "name"u8, .. Numbers(0, 0, 0, start + measures, 0, table.Length),
            .. Numbers(4, 0, 500), .. table,
        ];
    }

    /// <summary>
    /// Offsets of four bytes are written as two numbers, the high one 0, so they have to stay below
    /// 65536.
    /// </summary>
    static byte[] Numbers(params int[] numbers) => [.. numbers.SelectMany(static number =>
    {
        var bytes = new byte[2];
        BinaryPrimitives.WriteUInt16BigEndian(bytes, (ushort)number);
        return bytes;
    })];
}
