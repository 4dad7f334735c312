using System.Diagnostics;
using ProtobufUtilsNet = com.zevazozadu.qv.proto.ProtobufUtilsNet;

namespace Game.Tests;

/// <summary>Each test starts as the game does: no managers, an empty scene, no data and only the files it packages.</summary>
public abstract class GameTest : SceneTest
{
    protected GameTest()
    {
        Lifetime.Clear();
        Rows();
        // On the machine's clock its keep-alive would hold every world that a test has built.
        HaConfiguration.Instance.Time = Loop.Clock;
        ProtobufUtilsNet.OnException = null;
        Folders.UseData(Folder);
        Folders.Packaged = Path.Combine(Folder, "package");
        Preferences.Set("I18n.Language", "zh-CN");
        Package(Files);
        Log.Written += Remember;
    }

    private protected MemorySource Files { get; } = [];

    /// <summary>What was logged, without its kind.</summary>
    protected List<string> Lines { get; } = [];

    /// <summary>Makes these the rows of the static tables, in place of all others.</summary>
    protected static void Rows(params object[] rows) => DataCache.setup(rows
        .GroupBy(static row => TableOf(row.GetType()))
        .ToDictionary(static table => table.Key.FullName!, static table => new DataList { items = [.. table] }));

    /// <summary>Lets a packaged asset come some frames late, as one does that is downloaded first; an error tells of its broken bundle.</summary>
    protected void LoadLate(string path, int frames)
    {
        if (GameSetting.IsLoadLocalAssets)
        {
            var files = Resources.Source;
            Package(new MemorySource { { "Setting/GameSettingData.json", """{"loadMode":1}""" } });
            GameSetting.Setup();
            Package(files);
        }
        // A frame reads eight megabytes of a bundle, and that it is none is seen at the end.
        BundleFiles.Save(path, new byte[frames * (8 << 20)]);
    }

    /// <summary>
    /// Steps until something has happened that the web or the disk takes its time for, however busy the machine is. Meanwhile the
    /// wall clock goes no faster than the real one, or the game would give them up.
    /// </summary>
    protected void Await(Func<bool> condition)
    {
        for (var begin = Stopwatch.GetTimestamp(); !condition(); Thread.Sleep(1))
        {
            Assert.True(Stopwatch.GetElapsedTime(begin) < TimeSpan.FromMinutes(2), "Still waiting");
            Loop.Step(1f / GameLoop.FramesPerSecond, 0.001f);
        }
    }

    public override void Dispose()
    {
        Log.Written -= Remember;
        Folders.Packaged = null;
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    static Type TableOf(Type row) => row.BaseType == typeof(object) ? row : TableOf(row.BaseType!);

    void Remember(LogEntry entry) => Lines.Add(entry.Text);
}
