/*
 * Times a frame in which every agent asks for a new path, whether or not it has reached its last
 * goal. Setup places 65 agents on a ground with holes; Frame sets all goals and then steps the
 * loop once. The whole benchmark runs once for each Distance.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine;

namespace Benchmarks;

/// <summary>A frame in which 65 chasers set a new goal each, on a map of 4,500 triangles with houses in it.</summary>
[MemoryDiagnoser]
public class NavigationBenchmark
{
    readonly Random _random = new(1);
    GameLoop _loop = null!;
    NavigationAgent[] _agents = [];

    /// <summary>How far away the goals are.</summary>
    [Params(5, 40)]
    public float Distance { get; set; }

    [GlobalSetup]
    public void Setup()
    {
        _loop = new GameLoop();
        // Ten values of x and ten of z match, so 100 of the 2,500 squares are holes.
        new SceneObject("Walkable").Add<WalkableArea>().Triangles =
            Ground.Make(50, 2, static (x, z) => x % 10 is 4 or 6 && z % 10 is 4 or 6);
        _agents = [.. Enumerable.Range(0, 65).Select(_ => new SceneObject("chaser").Add<NavigationAgent>())];
        foreach (var agent in _agents)
        {
            Navigation.Nearest(Somewhere(50), 10, out var place);
            agent.Node.Position = place;
        }
    }

    [GlobalCleanup]
    public void End() => _loop.Dispose();

    [Benchmark]
    public void Frame()
    {
        // Subtracting half the distance centres the goals on the agent: at 40 each axis moves by
        // -20 to 20.
        foreach (var agent in _agents)
            agent.SetDestination(agent.Node.Position + Somewhere(Distance) - new Vector3(Distance / 2, 0, Distance / 2));
        _loop.Step();
    }

    Vector3 Somewhere(float size) => new(_random.NextSingle() * size, 0, _random.NextSingle() * size);
}
