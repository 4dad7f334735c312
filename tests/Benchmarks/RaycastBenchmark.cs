/*
 * Times a ray against a ground mesh and a row of boxes, and, apart from that, the building of the
 * mesh.
 */
using BenchmarkDotNet.Attributes;
using Engine;

namespace Benchmarks;

/// <summary>A tap on the ground of a map with 20,000 triangles, among 100 boxes.</summary>
[MemoryDiagnoser]
public class RaycastBenchmark
{
    readonly Random _random = new(1);
    GameLoop _loop = null!;

    [GlobalSetup]
    public void Setup()
    {
        _loop = new GameLoop();
        new SceneObject("ground").Add<MeshCollider>().Mesh = Ground.Make(100, 1, static (_, _) => false);
        // The boxes stand along the diagonal, from (0, 1, 0) to (99, 1, 99).
        for (var i = 0; i < 100; i++)
            new SceneObject("npc") { LocalPosition = new(i, 1, i) }.Add<BoxCollider>();
    }

    [GlobalCleanup]
    public void End() => _loop.Dispose();

    [Benchmark]
    public RayHit Tap()
    {
        // From height 30 the ray comes down to height 0 at x 35 to 65 and z 20 to 50, well inside
        // the ground of 100 by 100.
        var ray = new Ray(new(50, 30, -10), new(_random.NextSingle() - 0.5f, -1, 1 + _random.NextSingle()));
        Physics.Raycast(ray, 500, Layers.Everything, out var hit);
        return hit;
    }

    [Benchmark]
    public TriangleMesh BuildTree() => Ground.Make(100, 1, static (_, _) => false);
}
