/*
 * Checks that preferences and other stored files outlive crashes, broken content and places that
 * can't be written. Folders.UseData chooses the data folder and makes Preferences read its file
 * anew, so the tests call it a second time to play a restart. Changes reach the file through a
 * loop step, Preferences.Flush or the disposal of the loop. The last tests look at what this rests
 * on: whole replacement of files, the removal of unfinished ones, paths held inside a folder, and
 * the reading of old texts.
 */
namespace Engine.Tests;

public class PreferencesTests : SceneTest
{
    string FileName => Path.Combine(Folder, "preferences.json");

    [Fact]
    public void What_a_frame_sets_outlives_a_killed_process()
    {
        Folders.UseData(Folder);
        Preferences.Set("音量", "0.7");
        Preferences.Set("level", 3);
        Preferences.Set("gone", 1);
        Preferences.Delete("gone");
        var window = new WindowPlace(-1200, 40, 1100, 700);
        window.Keep();
        // One step has to write everything. The copy is taken right after it, without Flush or
        // Dispose, as a killed process would leave the file.
        Step();
        var copy = Path.Combine(Folder, "copy");
        Directory.CreateDirectory(copy);
        File.Copy(FileName, Path.Combine(copy, "preferences.json"));
        // This value comes after the copy, so the 3 read below can only stem from the copied file.
        Preferences.Set("level", 4);
        Folders.UseData(copy);
        // A text that is no whole number reads as 0, and a missing key as an empty text.
        Assert.Equal(("0.7", 3, 0, ""), (Preferences.GetText("音量"), Preferences.GetInt("level"), Preferences.GetInt("音量"), Preferences.GetText("no")));
        Assert.Equal((true, false), (Preferences.Has("level"), Preferences.Has("gone")));
        Assert.Equal(window, WindowPlace.Kept);
        Assert.Equal(["preferences.json"], Directory.GetFiles(Folder).Select(Path.GetFileName));
    }

    /// <summary>
    /// The cases are an empty file, a list instead of an object, a text cut off in the middle, and
    /// a sound object whose values are neither text nor a whole number within int: 99999999999 is
    /// above 2147483647.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("[1]")]
    [InlineData("{\"a\":")]
    [InlineData("{\"a\":{},\"b\":1.5,\"c\":null,\"d\":99999999999}")]
    public void A_broken_file_starts_anew(string text)
    {
        File.WriteAllText(FileName, text);
        Folders.UseData(Folder);
        Assert.False(Preferences.Has("a") || Preferences.Has("b") || Preferences.Has("c") || Preferences.Has("d"));
        Preferences.Set("a", 2);
        Preferences.Flush();
        // Reading again shows that Flush has written over the broken file.
        Folders.UseData(Folder);
        Assert.Equal(2, Preferences.GetInt("a"));
    }

    [Fact]
    public void What_a_full_disk_refuses_is_saved_when_there_is_room_again()
    {
        Folders.UseData(Folder);
        var told = 0;
        Preferences.Lost += () => told++;
        // Nothing can take the place of a folder that is not empty.
        Directory.CreateDirectory(Path.Combine(FileName, "full"));
        Preferences.Set("a", 1);
        // Both stretches are full of failed attempts, yet the player and the log are told just
        // once.
        StepSeconds(20);
        Preferences.Set("b", 2);
        StepSeconds(20);
        Assert.Equal((1, 1), (told, TakeErrors().Count));
        Directory.Delete(FileName, recursive: true);
        // No further Set is needed: within six seconds the next attempt must save both values.
        StepSeconds(6);
        Folders.UseData(Folder);
        Assert.Equal((1, 2), (Preferences.GetInt("a"), Preferences.GetInt("b")));
    }

    [Fact]
    public void What_somebody_has_deleted_meanwhile_is_there_again_when_the_game_ends()
    {
        Folders.UseData(Folder);
        Preferences.Set("a", 1);
        Step();
        File.Delete(FileName);
        // Nothing has changed since the last write, so the end of the loop must write even without
        // a new value.
        Loop.Dispose();
        Folders.UseData(Folder);
        Assert.Equal(1, Preferences.GetInt("a"));
    }

    [Fact]
    public void Without_a_place_for_data_the_game_is_played_and_the_player_told()
    {
        File.WriteAllText(Path.Combine(Folder, "file"), "");
        // A file stands where a folder is needed, so this data folder can't be created.
        Folders.UseData(Path.Combine(Folder, "file", "data"));
        var told = 0;
        Preferences.Lost += () => told++;
        Preferences.Set("a", 1);
        Step(3);
        Assert.Equal((1, 1), (Preferences.GetInt("a"), told));
        // Folders.Persistent now names a folder elsewhere, outside the test's own, so the test has
        // to remove it itself.
        Directory.Delete(Path.GetDirectoryName(Folders.Persistent)!, recursive: true);
    }

    [Fact]
    public void What_a_killed_program_was_writing_goes_at_the_next_start()
    {
        var bundle = Path.Combine(Folder, "files", "bundles", "a.bundle");
        Directory.CreateDirectory(Path.GetDirectoryName(bundle)!);
        // An unfinished file is known by the full name of its target, a Guid of 32 digits and
        // ".tmp". One of the two lies deep in the folders for bundles; "notes.tmp" lacks the
        // pattern and must stay.
        var (halves, foreign) = ((string[])[$"{FileName}.{Guid.NewGuid():N}.tmp", $"{bundle}.{Guid.NewGuid():N}.tmp"], Path.Combine(Folder, "notes.tmp"));
        foreach (var file in (string[])[.. halves, foreign])
            File.WriteAllText(file, "{");
        Folders.UseData(Folder);
        Assert.DoesNotContain(halves, File.Exists);
        Assert.True(File.Exists(foreign));
    }

    [Fact]
    public void Files_are_replaced_whole()
    {
        var file = Path.Combine(Folder, "new", "a.bytes");
        SafeFile.Replace(file, [1]);
        SafeFile.Replace(file, [3, 4], toDevice: true);
        Assert.Equal([3, 4], File.ReadAllBytes(file));
        Directory.CreateDirectory(Path.Combine(Folder, "taken"));
        // The target is a folder, so the replacement fails. SystemException covers both
        // IOException and UnauthorizedAccessException. The counts below show that neither success
        // nor failure leaves a temporary file.
        Assert.ThrowsAny<SystemException>(() => SafeFile.Replace(Path.Combine(Folder, "taken"), [5]));
        Assert.Single(Directory.GetFiles(Path.Combine(Folder, "new")));
        Assert.Empty(Directory.GetFiles(Folder));
    }

    /// <summary>
    /// What counts is the resolved path: "a/../b.txt" ends inside and is taken. The folder itself,
    /// as "." or an empty path, is refused.
    /// </summary>
    [Theory]
    [InlineData("a/b.txt", true)]
    [InlineData("a/../b.txt", true)]
    [InlineData("../data", false)]
    [InlineData("/etc/passwd", false)]
    [InlineData(".", false)]
    [InlineData("", false)]
    public void Paths_stay_inside_theirFolder(string path, bool isInside) =>
        Assert.Equal(isInside, Folders.Inside(Folder, path) is not null);

    [Fact]
    public void Old_Chinese_texts_can_be_read() => Assert.Equal("中文", TextEncodings.Gbk.GetString([0xD6, 0xD0, 0xCE, 0xC4]));
}
