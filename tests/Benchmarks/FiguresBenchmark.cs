/*
 * Times one frame in which 100 agents follow paths while a looping clip moves their bones. Setup
 * makes the loop first, then the ground, one clip for all figures and the figures themselves, and
 * runs 1000 frames as warm-up. FrameBenchmark calls Setup, Frame and End by hand, so they must
 * work without the benchmark library.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine;

namespace Benchmarks;

/// <summary>A frame without pictures in which 100 animated figures of 12 bones walk over a map.</summary>
[MemoryDiagnoser]
public class FiguresBenchmark
{
    const int Bones = 12;

    readonly Random _random = new(1);
    GameLoop _loop = null!;
    NavigationAgent[] _agents = [];

    [GlobalSetup]
    public void Setup()
    {
        _loop = new GameLoop();
        // Squares whose x and z both end in 4 are left out, which makes 25 holes in a ground of
        // 100 by 100 units.
        new SceneObject("Walkable").Add<WalkableArea>().Triangles = Ground.Make(50, 2, static (x, z) => x % 10 is 4 && z % 10 is 4);
        var run = new AnimationClip("run", 0.8f, Wrap.Loop, [.. Enumerable.Range(0, Bones).Select(Track)]) { Events = [new(0.1f, "OnStep"), new(0.5f, "OnStep")] };
        _agents = [.. Enumerable.Range(0, 100).Select(_ => Figure(run))];
        // Everyone has been everywhere before the first frame that counts.
        for (var i = 0; i < 1000; i++)
            Frame();
    }

    [GlobalCleanup]
    public void End() => _loop.Dispose();

    [Benchmark]
    public void Frame()
    {
        foreach (var agent in _agents)
            if (!agent.HasPath)
                agent.SetDestination(Somewhere());
        _loop.Step();
    }

    NavigationAgent Figure(AnimationClip clip)
    {
        Navigation.Nearest(Somewhere(), 10, out var place);
        var figure = new SceneObject("figure") { LocalPosition = place };
        var bone = figure;
        // Bones 0, 4 and 8 hang on the figure itself and the others on the bone before, so 12
        // bones make three chains of four. The names must match those in Track.
        for (var i = 0; i < Bones; i++)
            bone = (i % 4 == 0 ? figure : bone).AddChild("bone" + i);
        var player = figure.Add<AnimationPlayer>();
        player.Add(clip.Name, clip);
        player.Play(clip.Name);
        return figure.Add<NavigationAgent>();
    }

    static NodeTrack Track(int bone)
    {
        var times = Enumerable.Range(0, 25).Select(static key => key / 30f).ToArray();
        // The last key is at 24 / 30 = 0.8 s, where 0.8 * 7.85 is about one full wave, so the loop
        // closes without a jump.
        var turns = times.Select(time => Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.Sin(time * 7.85f + bone))).ToArray();
        var places = bone == 0 ? new Keys<Vector3>(times, [.. times.Select(static time => new Vector3(0, MathF.Sin(time * 15.7f), 0))]) : null;
        return new NodeTrack("bone" + bone, places, new Keys<Quaternion>(times, turns), null);
    }

    Vector3 Somewhere() => new(_random.NextSingle() * 100, 0, _random.NextSingle() * 100);
}
