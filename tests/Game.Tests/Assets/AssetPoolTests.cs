/*
 * Checks when pooled assets are released, stepping the game and the pool frame by frame, and that
 * a single MemoryWatcher remains and compares memory with its threshold.
 */
namespace Game.Tests.Assets;

public class AssetPoolTests : GameTest
{
    readonly AssetsPoolManager _pool = new();

    /// <summary>
    /// The pool does nothing by itself here, so it is checked once after each frame.
    /// </summary>
    void Check(int seconds)
    {
        for (var i = 0; i < seconds * GameLoop.FramesPerSecond; i++)
        {
            Step();
            _pool.Check();
        }
    }

    [Fact]
    public void An_asset_goes_at_the_sixth_check_after_it_was_asked_for()
    {
        var entry = new AssetPoolEntry(new AssetBase("picture"));
        Assert.True(_pool.AddEntry("a", entry));
        Assert.False(_pool.AddEntry("a", new PoolEntryBase()));
        Check(4);
        // Asking starts the count anew. The asset is nine seconds old after the next five and
        // still there, and goes within two more.
        Assert.Same(entry, _pool.GetEntry("a"));
        Check(5);
        Assert.NotNull(entry.asset);
        Check(2);
        Assert.Null(entry.asset);
        Assert.Null(_pool.GetEntry("a"));
    }

    [Fact]
    public void A_pool_that_is_disposed_of_releases_all_and_takes_nothing()
    {
        var entry = new AssetPoolEntry(new AssetBase("picture"));
        _pool.AddEntry("a", entry);
        _pool.Dispose();
        Assert.Null(entry.asset);
        // The entry is refused although its key is new.
        Assert.False(_pool.AddEntry("b", entry));
        Assert.False(_pool.IsEntryExist("a"));
    }

    [Fact]
    public void One_watcher_lives_through_the_scenes()
    {
        Assert.False(MemoryWatcher.IsMemoryCritical);
        var first = new SceneObject("First").Add<MemoryWatcher>();
        var second = new SceneObject("Second").Add<MemoryWatcher>();
        Step();
        // The later watcher gives way, and the first stays the instance.
        Assert.True(second.IsDestroyed);
        Assert.Same(first, MemoryWatcher.Instance);
        // More than any machine has.
        first.criticalThreshold = 1e9f;
        Assert.False(MemoryWatcher.IsMemoryCritical);
        // So low that whatever the process uses is above it.
        first.criticalThreshold = 0.001f;
        Assert.True(MemoryWatcher.IsMemoryCritical);
    }
}
