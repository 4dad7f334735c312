/*
 * Checks how assets are found by path, kept and let go. The files live in a MemorySource whose log
 * lists each read, so the tests can tell an asset that was kept from one that was read again.
 * Lookups pay no heed to case and take paths without the file's ending.
 */
using System.Runtime.CompilerServices;

namespace Engine.Tests;

public class ResourcesTests : SceneTest
{
    /// <summary>
    /// Among them are two names that differ only in case, a name with a dot of its own, one without
    /// an ending, and a manifest that is not valid JSON.
    /// </summary>
    readonly MemorySource _files = new()
    {
        { "Ui/Box.txt", "box" }, { "ui/other.near.json", "{}" }, { "ui/Same.txt", "upper" }, { "ui/same.txt", "lower" },
        { "broken.manifest", "{" }, { "readme", "plain" },
    };

    public ResourcesTests() => Package(_files);

    [Fact]
    public void One_file_is_one_object_in_any_case()
    {
        var box = Resources.Load("Ui/Box");
        Assert.Equal("box", Assert.IsType<TextAsset>(box).Text);
        Assert.Same(box, Resources.Load("ui/box"));
        Assert.Same(box, Resources.Load<TextAsset>("UI/BOX"));
        Assert.Null(Resources.Load<SceneObject>("Ui/Box"));
        // Where two files differ only in case, the exact spelling decides.
        Assert.Equal("lower", Resources.Load<TextAsset>("ui/same")!.Text);
        Assert.Equal("upper", Resources.Load<TextAsset>("ui/Same")!.Text);
        Assert.True(Resources.Exists("ui/other.near") && Resources.Exists("readme"));
        // Three reads for all of the above: repeated loads share one object, asking for the wrong
        // kind does not read the file again, and Exists does not read at all.
        Assert.Equal(["Ui/Box.txt", "ui/same.txt", "ui/Same.txt"], _files.Log);
    }

    [Theory]
    [InlineData("../Ui/Box")]
    [InlineData("/Ui/Box")]
    [InlineData("Ui//Box")]
    [InlineData("Ui/Box.txt")]
    [InlineData("")]
    [InlineData(null)]
    public void Other_paths_give_none(string? path)
    {
        Assert.Null(Resources.Load(path));
        Assert.False(Resources.Exists(path));
    }

    [Fact]
    public void A_missing_path_is_logged_once_and_a_broken_file_read_once()
    {
        var lines = new List<string>();
        // Collects warnings and errors alike, since a missing path is logged but is not among the
        // errors that TakeErrors returns below.
        void Remember(LogEntry entry)
        {
            if (entry.Kind != LogKind.Info)
                lines.Add(entry.Text);
        }
        Log.Written += Remember;
        for (var i = 0; i < 2; i++)
            Assert.True(Resources.Load("nowhere") is null && Resources.Load("broken") is null);
        // The event is static, so a handler left on it would also hear the tests that follow.
        Log.Written -= Remember;
        Assert.Equal(2, lines.Count);
        Assert.Contains("nowhere", lines[0]);
        Assert.Contains("broken.manifest", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void Unloading_spares_what_is_in_use()
    {
        var used = Resources.Load("Ui/Box");
        Touch("ui/same");
        // An asset counts as in use while something still refers to it, here the local variable.
        // The collection below is needed before the other one is really gone.
        Resources.UnloadUnused();
        // An object that did not come from Resources must be passed over without an error.
        Resources.Unload("an asset of nobody");
        GC.Collect();
        GC.WaitForPendingFinalizers();
        _files.Log.Clear();
        Assert.Same(used, Resources.Load("Ui/Box"));
        Assert.Empty(_files.Log);
        Touch("ui/same");
        // The second read proves that the asset had been let go.
        Assert.Equal(["ui/same.txt"], _files.Log);
        // Unlike UnloadUnused, this lets go of an asset that is still referred to, so the next
        // load makes a new object.
        Resources.Unload(used!);
        Assert.NotSame(used, Resources.Load("Ui/Box"));

        // Inlined, the loaded asset could stay in a register or stack slot of the test, and the
        // collector would not free it.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static void Touch(string path) => Assert.NotNull(Resources.Load(path));
    }
}
