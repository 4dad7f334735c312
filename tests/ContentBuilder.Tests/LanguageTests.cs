using ContentBuilder.Languages;

namespace ContentBuilder.Tests;

public sealed class LanguageTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Texts_of_the_program_and_its_screens_are_found_once_and_keep_their_translations()
    {
        Write("src/Game/Shop.cs", """
            /// <summary>说明</summary>
            class Shop
            {
                string _name = "商店"; // 注释
                string Price(int gold) => gettext(gold > 0 ? "元宝" : "免\n费") + $"{gold}个" + "x" + "、";
                void Fail() => Log.Info("日志" + gettext("日志"));
                void Throw() => throw new InvalidDataException("错误");
            }
            """);
        Write("src/Game/App/Gallery/Page.cs", "class Page { string _text = \"样品\"; }");
        Write("content/Resources/Prefabs/Shop.xml", """<node name="Shop"><label text="商店"/><label text="第一\n第二"/><use items="全部, 人型,x"/></node>""");
        Write("content/stories/7.txt", "scene 1\nlength 2\n0 hero says \"商店\" right\n1 tip \"题\" \"甲\\n乙\"\n");
        Write("content/languages/en.po", "msgid \"\"\nmsgstr \"Language: en\\n\"\n\n# a note\nmsgid \"商店\"\nmsgstr \"Sh\\\"op\"\n\nmsgid \"旧\"\nmsgstr \"old\"\n");

        Assert.Equal(9, TextUpdate.Run(_folder));
        Assert.Equal(9, TextUpdate.Run(_folder));

        var file = PoFile.Read(Path.Combine(_folder, "content/languages/en.po"));
        Assert.Equal(["", "商店", "旧", "元宝", "免\n费", "个", "、", "第一\n第二", "全部", "人型", "题", "甲\n乙"], file.Entries.Select(entry => entry.Source));
        Assert.Equal(("Sh\"op", "# a note"), (file.Entries[1].Translation, Assert.Single(file.Entries[1].Comments)));
        Assert.Equal("#: Shop.cs", Assert.Single(file.Entries[3].Comments));
    }

    [Theory]
    [InlineData("msgid \"a\"\nmsgstr \"b\"\n\nmsgid \"a\"\nmsgstr \"c\"\n", "en.po(6): \"a\" stands here twice")]
    [InlineData("msgid a\n", "en.po(1): msgid a")]
    [InlineData("\"a\"\n", "en.po(1): \"a\"")]
    public void A_broken_file_names_the_line(string text, string message)
    {
        Write("en.po", text);
        Assert.Equal(message, Assert.Throws<InvalidDataException>(() => PoFile.Read(Path.Combine(_folder, "en.po"))).Message);
    }

    void Write(string file, string text)
    {
        var path = Path.Combine(_folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
