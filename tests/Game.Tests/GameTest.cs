using ProtobufUtilsNet = com.zevazozadu.qv.proto.ProtobufUtilsNet;

namespace Game.Tests;

/// <summary>Each test starts as the game does: no managers, an empty scene, no data and only the files it packages.</summary>
public abstract class GameTest : SceneTest
{
    protected GameTest()
    {
        Lifetime.Clear();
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

    public override void Dispose()
    {
        Log.Written -= Remember;
        Folders.Packaged = null;
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    void Remember(LogEntry entry) => Lines.Add(entry.Text);
}
