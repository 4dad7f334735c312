/*
 * Follows texts from the sources to the translations. TextUpdate.Run gathers them from a small
 * repository in a temporary folder and rewrites its catalogues, which PoFile then reads back;
 * CatalogueKind.Complete fills the gaps of one language from another. One test looks at the real
 * repository instead, and fails as soon as a text there has no English translation.
 */
using ContentBuilder.Languages;

namespace ContentBuilder.Tests;

public sealed class LanguageTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Texts_that_players_read_are_found_once_and_keep_their_translations()
    {
        Write("src/Game/Shop.cs", """
            /// <summary>说明</summary>
            class Shop
            {
                string _name = "商店"; // 注释
                string Verb() => gettext("装备", "put on");
                string Price(int gold) => gettext(gold > 0 ? "元宝" : "免\n费") + $"{gold}个" + "x" + "、";
                void Fail() => Log.Info("日志" + gettext("日志"));
                void Throw() => throw new InvalidDataException("错误");
            }
            """);
        // The gallery's text must not turn up in the list below, nor may those in comments, logs
        // and exceptions.
        Write("src/Game/App/Gallery/Page.cs", "class Page { string _text = \"样品\"; }");
        Write("content/Resources/Prefabs/Shop.xml", """<node name="Shop"><label text="商店"/><label text="第一\n第二"/><use items="全部, 人型,x"/></node>""");
        Write("content/Resources/Setting/Tips.txt", "<tips><tip>提示</tip></tips>");
        Write("content/stories/7.txt", "scene 1\nlength 2\n0 hero says \"商店\" right\n1 tip \"题\" \"甲\\n乙\"\n");
        // Cells are taken apart at their separators: 灵巧 comes out alone, 100% is no text to
        // translate, and the second 狐狸 adds nothing. The comment and the trailing comma must not
        // stop the reader.
        Write("content/tables/Pet.json", """[{ "name": "狐狸", "skillIdio": "1|灵巧,2|100%,3|狐狸", /* 注释 */ "tips": ["商店", "跑"], }]""");
        Write("src/PracticeServer/Web/Files/news.json", """{ "body": "新闻" }""");
        // Of these only 不行 is expected: Spoken keeps out the texts of a field as well as those of
        // a whole class.
        Write("src/PracticeServer/Mail.cs", """class Mail { [Spoken] string[] _names = ["云舟"]; string? Fault => "不行"; void Send() => throw new InvalidDataException("错误"); } [Spoken] class Folk { string _word = "你好"; }""");
        // Three fates of an entry: 商店 is still in use, 旧 is not and goes, 老 is not either but
        // stays because somebody wrote a comment on it.
        Write("content/languages/en.po", "msgid \"\"\nmsgstr \"Language: en\\n\"\n\n# a note\n#: Stall.cs\nmsgid \"商店\"\nmsgstr \"Sh\\\"op\"\n\n#: Stall.cs\nmsgid \"旧\"\nmsgstr \"old\"\n\n# by hand\n#: Stall.cs\nmsgid \"老\"\nmsgstr \"aged\"\n");

        Write("content/languages/de.po", "msgid \"商店\"\nmsgstr \"Laden\"\n");

        // Of the 17 texts found only 商店 has a translation, which leaves 16. The second run has to
        // find the same in the files that the first one wrote.
        Assert.Equal(16, TextUpdate.Run(_folder));
        Assert.Equal(16, TextUpdate.Run(_folder));

        var file = PoFile.Read(Path.Combine(_folder, "content/languages/en.po"));
        Assert.Equal(["", "商店", "老", "put on\u0004装备", "元宝", "免\n费", "个", "、", "第一\n第二", "全部", "人型", "提示", "题", "甲\n乙", "狐狸", "灵巧", "跑", "新闻", "不行"], file.Entries.Select(entry => entry.Source));
        Assert.Equal("Sh\"op", file.Entries[1].Translation);
        // Files come and go.
        Assert.Equal(["# a note", "#: Shop.cs"], file.Entries[1].Comments);
        Assert.Equal("# by hand", Assert.Single(file.Entries[2].Comments));
        Assert.Equal("#: Shop.cs", Assert.Single(file.Entries[3].Comments));

        Write("content/tables/Pet.json", "[{]");
        Assert.Contains("Pet.json(1): ", Assert.Throws<InvalidDataException>(() => TextUpdate.Run(_folder)).Message);
    }

    [Fact]
    public void What_another_language_lacks_is_said_in_English()
    {
        Write("en.po", "msgid \"\"\nmsgstr \"Language-Name: English\"\n\nmsgid \"商店\"\nmsgstr \"Shop\"\n\nmsgctxt \"put on\"\nmsgid \"装备\"\nmsgstr \"Wear\"\n\nmsgid \"元宝\"\nmsgstr \"Gold\"\n");
        Write("de.po", "msgid \"装备\"\nmsgstr \"Rüstung\"\n\nmsgid \"商店\"\nmsgstr \"\"\n");
        var entries = CatalogueKind.Complete(PoFile.Read(Path.Combine(_folder, "de.po")), PoFile.Read(Path.Combine(_folder, "en.po")));
        // An empty translation counts as lacking, so 商店 comes from English. 装备 has a German one
        // without context, and the English one for "put on" isn't added beside it.
        Assert.Equal(["装备 Rüstung", "商店 Shop", "元宝 Gold"], entries.Select(static entry => $"{entry.Source} {entry.Translation}"));
    }

    [Fact]
    public void English_players_find_a_translation_of_everything()
    {
        var repository = AppContext.BaseDirectory;
        // Climbs from the folder of the test's binaries. Above the root GetDirectoryName gives
        // null, which ends the search with an exception.
        while (!File.Exists(Path.Combine(repository, "Qv.slnx")))
            repository = Path.GetDirectoryName(repository) ?? throw new DirectoryNotFoundException("The repository");
        var translated = PoFile.Read(Path.Combine(repository, "content/languages/en.po")).Entries.Where(static entry => entry.Translation != "").Select(static entry => entry.Source).ToHashSet();
        // The keys carry their context, so a translation of the same text without it doesn't
        // count.
        Assert.DoesNotContain(SourceTexts.Find(repository), text => !translated.Contains(text.Key));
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
