/*
 * Checks the bundle format and the requests that load bundles. Pack writes one small bundle, which
 * the tests open from memory, cut short or write to disk. The damaged files are put together by
 * hand in WithTable, which shows the layout: a head of seven bytes, the contents, a JSON table of
 * items, and the table's length in the last four bytes. Requests only get on when the loop takes a
 * step, so the tests look at them between steps.
 */
using System.Buffers.Binary;
using System.Text;

namespace Engine.Tests;

public class BundleTests : SceneTest
{
    /// <summary>
    /// Made once and shared by the tests, which only read it.
    /// </summary>
    static readonly byte[] Packed = Pack();

    /// <summary>
    /// With an empty package, whatever Resources finds in these tests must come from a bundle.
    /// </summary>
    public BundleTests() => Package(new MemorySource());

    static byte[] Pack()
    {
        var writer = new BundleWriter { Main = "gameresources/ui/b.txt" };
        writer.Add("gameresources/ui/a.txt", "first"u8);
        writer.Add("gameresources/ui/b.txt", "main"u8);
        // The font needs the ui, which needs the font: a circle on purpose, on which a plain walk
        // through the needs would never end.
        var needs = new Dictionary<string, string[]>
        {
            ["ui"] = ["atlas", "font"],
            ["atlas"] = ["shader"],
            ["font"] = ["shader", "ui"],
        };
        writer.Add("gameresources/gameresources.manifest", new BundleManifest(needs).ToBytes());
        writer.AddScene("assets/scenes/1001.txt", "scene"u8);
        return writer.ToArray();
    }

    [Fact]
    public void Assets_come_by_name_and_kind_and_outlive_the_bundle()
    {
        var bundle = Bundle.Open(Packed);
        var main = Assert.IsType<TextAsset>(bundle.MainAsset);
        Assert.Equal("main", main.Text);
        Assert.Same(main, bundle.Load("GameResources/UI/b.txt"));
        // The name exists, but its asset is of another kind, so the answer is null and no error.
        Assert.Null(bundle.Load("gameresources/ui/b.txt", typeof(BundleManifest)));
        Assert.Equal(2, bundle.LoadAll(typeof(TextAsset)).Count);
        Assert.Equal(["assets/scenes/1001.txt"], bundle.ScenePaths);
        // The head is put before the paths that Resources looks up in bundles, so "Ui/a" finds
        // gameresources/ui/a.txt. It is static and is emptied again below, or it would change
        // later lookups.
        Bundle.Head = "gameresources/";
        Assert.Equal("first", Resources.Load<TextAsset>("Ui/a")!.Text);
        Assert.Null(Resources.Load("a"));
        Bundle.Head = "";

        var manifest = Assert.IsType<BundleManifest>(Assert.Single(bundle.LoadAll(typeof(BundleManifest))));
        // Needs come before those that need them: atlas brings shader first, then itself, then
        // font follows. The ui is left out of its own list although the font names it.
        Assert.Equal(["shader", "atlas", "font"], manifest.AllNeedsOf("ui"));
        Assert.Empty(manifest.AllNeedsOf("shader"));

        // Closing ends the lookup, but an asset that was already loaded keeps its content.
        bundle.Close();
        Assert.Equal("main", main.Text);
        Assert.True(bundle.MainAsset is null && Resources.Load("gameresources/ui/a") is null);
    }

    [Fact]
    public void Damaged_and_hostile_files_are_refused()
    {
        // Wherever the file is cut, even one byte before its end, opening must fail with this
        // exception and no other.
        for (var length = 0; length < Packed.Length; length++)
            Assert.Throws<InvalidDataException>(() => Bundle.Open(Packed[..length]));
        // WithTable has one byte of content, at offset 7, so an item may only have offset 7 and
        // length 1. The cases reach past the end, into the head, below zero or beyond what a long
        // can add up, or lack a name. The last one nests deeper than the JSON reader allows.
        string[] tables =
        [
            "null", "{}", """{"Items":[null]}""", Item("x", 7, 99), Item("x", 0, 1), Item("x", -1, 1), Item("x", 7, -1),
            Item("", 7, 1), Item("x", long.MaxValue, int.MaxValue), """{"Items":[{"Offset":7,"Length":1}]}""", new string('[', 9999),
        ];
        foreach (var table in tables)
            Assert.Throws<InvalidDataException>(() => Bundle.Open(WithTable(table, table.Length)));
        Assert.Throws<InvalidDataException>(() => Bundle.Open(WithTable("{}", int.MaxValue)));
        Assert.Throws<InvalidDataException>(() => Bundle.Open(WithTable("{}", -5)));
        // The counterpart to the cases above: the same item with the right range opens, whatever
        // its name looks like.
        Bundle.Open(WithTable(Item("../../x", 7, 1), Item("../../x", 7, 1).Length)).Close();

        static string Item(string name, long offset, int length) =>
            $$"""{"Items":[{"Name":"{{name}}","Offset":{{offset}},"Length":{{length}},"IsScene":false}]}""";
        // The length is a parameter of its own so that a test can state one that does not fit the
        // table.
        static byte[] WithTable(string table, int length)
        {
            var end = new byte[4];
            BinaryPrimitives.WriteInt32LittleEndian(end, length);
            return [.. "Bundle1"u8, 1, .. Encoding.UTF8.GetBytes(table), .. end];
        }
    }

    [Fact]
    public void A_request_reads_a_file_in_later_frames()
    {
        var file = Path.Combine(Folder, "a.bundle");
        // More than 9 MiB, too much for one frame. The table is found from the end and its offsets
        // count from the start, so the last copy's table points into the first copy and the file
        // still opens.
        File.WriteAllBytes(file, [.. Packed, .. new byte[9 << 20], .. Packed]);
        File.WriteAllBytes(Path.Combine(Folder, "b.bundle"), Packed);
        var (large, small) = (new BundleRequest("file://" + file), new BundleRequest("file://" + Path.Combine(Folder, "b.bundle")));
        // Making a request reads nothing yet.
        Assert.False(small.IsDone);
        Step();
        Assert.Equal("main", Assert.IsType<TextAsset>(small.Bundle?.MainAsset).Text);
        // The first step has read more than four fifths of the large file but not all of it, while
        // the small one is finished in the same frame.
        Assert.True(large is { IsDone: false, Progress: > 0.8f and < 1 });
        Step();
        Assert.True(large is { IsDone: true, Progress: 1, Error: "" });
        small.Bundle!.Close();
        large.Bundle!.Close();
    }

    /// <summary>
    /// A missing file, a path that climbs out of the package, a web address and an empty one: each
    /// must end within one step with an error text instead of an exception.
    /// </summary>
    [Theory]
    [InlineData("file:///nowhere/a.bundle")]
    [InlineData("jar:file:///program!/assets/../../a.bundle")]
    [InlineData("https://example.org/a.bundle")]
    [InlineData("")]
    public void A_request_that_fails_says_why(string address)
    {
        var request = new BundleRequest(address);
        Step();
        Assert.True(request is { IsDone: true, Bundle: null, Error: not "" });
    }

    [Theory]
    [InlineData(0.5, 1, true)]
    // The machine has slept.
    [InlineData(30, 3600, false)]
    public void A_request_that_takes_too_long_fails(double limit, float seconds, bool isLate)
    {
        // The file does not exist, so the request fails in both cases; only the text tells whether
        // time was the reason. One frame of 3600 seconds must not use up a limit of 30.
        var request = new BundleRequest("file:///nowhere", limit);
        Loop.Step(0.03f, seconds);
        Assert.Equal(isLate, request.Error.Contains("timeout"));
    }
}
