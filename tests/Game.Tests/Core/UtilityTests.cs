/*
 * Exercises Utility's file and JSON helpers with real files in the test's data folder. Most tests
 * save something and read the same path back through GetFileBytes, so that writing and reading are
 * checked as a pair. Odd paths, null or empty content and malformed JSON have to end in a cleaned
 * path, a plain result or a log entry, not in an exception.
 */
using System.Text.Json.Nodes;

namespace Game.Tests.Core;

public class UtilityTests : GameTest
{
    /// <summary>
    /// The steps upwards are dropped, and two dots inside a name become one underscore:
    /// "../../a..b.bytes" ends as "a_b.bytes".
    /// </summary>
    [Theory]
    [InlineData("maps/a.bytes", "maps/a.bytes")]
    [InlineData("/maps/a.bytes", "maps/a.bytes")]
    [InlineData("../../a..b.bytes", "a_b.bytes")]
    [InlineData("/../../../../../../../../../../etc/passwd", "passwd")]
    public void Files_are_saved_below_the_data_folder(string path, string saved)
    {
        Utility.SaveFile(path, [1, 2]);
        // This path already begins with the data folder and must not be nested below it a second
        // time.
        Utility.SaveFile(Path.Combine(Folders.Persistent, "whole.bytes"), [3]);
        Assert.Equal([1, 2], Utility.GetFileBytes(Path.Combine(Folders.Persistent, saved)));
        Assert.Equal([3], Utility.GetFileBytes(Path.Combine(Folders.Persistent, "whole.bytes")));
        Assert.Equal(2, Directory.GetFiles(Folder, "*", SearchOption.AllDirectories).Length);
    }

    [Fact]
    public void Only_changes_are_written()
    {
        var path = Path.Combine(Folders.Persistent, "a.bytes");
        Assert.True(Utility.SaveFileIfChanged(path, [1, 2]));
        Assert.False(Utility.SaveFileIfChanged(path, [1, 2]));
        Assert.True(Utility.SaveFileIfChanged(path, [1, 3]));
        // Null doesn't count as a change: the file keeps [1, 3].
        Assert.False(Utility.SaveFileIfChanged(path, null));
        Assert.Equal([1, 3], Utility.GetFileBytes(path));
        Assert.Null(Utility.GetFileBytes(path + "x"));
    }

    [Fact]
    public void A_failed_save_is_logged_and_never_thrown()
    {
        // A folder of the same name makes the first write fail. The empty array counts as a failed
        // save too, hence two entries.
        Directory.CreateDirectory(Path.Combine(Folders.Persistent, "taken"));
        Utility.SaveFile(Path.Combine(Folders.Persistent, "taken"), [1]);
        Utility.SaveFile(Path.Combine(Folders.Persistent, "empty"), []);
        Assert.Equal(2, TakeErrors().Count(text => text.StartsWith("Save failed: ")));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Json_comes_back_as_it_was_saved(bool compressed)
    {
        var path = Path.Combine(Folders.Persistent, "a.json");
        Utility.SaveJsonFile(new JsonObject { ["name"] = "契印", ["count"] = 3 }, path, compressed);
        var json = Utility.GetJsonFile(Utility.GetFileBytes(path), compressed);
        Assert.Equal("""{"name":"契印","count":3}""", json?.ToJsonString(new() { Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping }));
    }

    [Fact]
    public void Json_is_an_object_in_either_encoding()
    {
        Assert.Equal("山河", (string?)Utility.DeserializeJsonBytes(TextEncodings.Gbk.GetBytes("""{"a":"山河"}"""))?["a"]);
        // The three leading bytes are the UTF-8 byte order mark, which the parser has to skip.
        Assert.Equal(1, (int?)Utility.DeserializeJsonBytes([0xEF, 0xBB, 0xBF, .. """{"a":1}"""u8])?["a"]);
        Assert.All([null, [], "[1]"u8.ToArray(), "{"u8.ToArray(), "null"u8.ToArray()], bytes => Assert.Null(Utility.DeserializeJsonBytes(bytes)));
    }
}
