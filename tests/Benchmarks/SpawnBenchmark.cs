/*
 * Measures taking effects from ResourcePoolManager and giving them back. Setup makes a game loop
 * whose only resource is a tiny effect held in memory, and a hand to hang the effects on. Each run
 * passes through the 20 places of _out again and again, then empties them.
 */
using BenchmarkDotNet.Attributes;
using Engine;
using Game.Assets;

namespace Benchmarks;

/// <summary>10,000 effects that are spawned, hung on a hand and given back, 20 at a time.</summary>
[MemoryDiagnoser]
public class SpawnBenchmark
{
    readonly SceneObject?[] _out = new SceneObject?[20];
    SceneObject _hand = null!;

    [GlobalSetup]
    public void Setup()
    {
        _ = new GameLoop();
        Resources.Source = new OneEffect();
        _hand = new SceneObject("hand");
    }

    [GlobalCleanup]
    public void End() => GameLoop.Current.Dispose();

    [Benchmark]
    public int SpawnAndGiveBack()
    {
        var pools = ResourcePoolManager.Instance;
        for (var i = 0; i < 10_000; i++)
        {
            // A reference to the slot itself, so the new effect lands in the array. Round 20 gives
            // back the effect of round 0; in the first 20 rounds the slot is still null.
            ref var place = ref _out[i % _out.Length];
            pools.Despawn(place);
            place = (SceneObject)pools.SpawnSyn("hit", ResourcePoolManager.PoolType.DESTROY_NO_REFERENCE)!;
            place.SetParent(_hand, keepWorldPlace: false);
        }
        foreach (var each in _out)
            pools.Despawn(each);
        // Otherwise the next run would give the same effects back a second time.
        Array.Clear(_out);
        GameLoop.Current.Step();
        return _hand.ChildCount;
    }

    sealed class OneEffect : IResourceSource
    {
        public IEnumerable<string> Files => ["hit.xml"];

        public byte[] Read(string file) => """<node name="hit"><node name="spark"/><node name="smoke"/></node>"""u8.ToArray();
    }
}
