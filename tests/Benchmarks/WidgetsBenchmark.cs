/*
 * Measures single frames of a scene with 300 cells, each made of a sprite and a label. Build sets
 * it up once and steps one frame, so that the work of the first frame stays out of the figures.
 * Each benchmark then changes one kind of thing and steps the loop; Standing changes nothing and
 * is what the others are compared with. The scene and _frame live on from call to call.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine;

namespace Benchmarks;

/// <summary>What does a frame with 600 widgets cost, 300 of them texts, without a window?</summary>
[MemoryDiagnoser]
public class WidgetsBenchmark
{
    GameLoop _loop = null!;
    SceneObject _list = null!;
    Label[] _labels = [];
    int _frame;

    [GlobalSetup]
    public void Build() => Build(new GameLoop());

    internal void Build(GameLoop loop)
    {
        _loop = loop;
        _loop.Get<DrawSystem>();
        var root = new SceneObject("UI");
        root.Add<InterfaceRoot>();
        var camera = new SceneObject("Camera", root).Add<Camera>();
        camera.Orthographic = true;
        camera.Near = -10;
        camera.Far = 10;
        camera.DrawsInterface = true;
        var atlas = new Atlas("Common", new Texture("common", 64, 64));
        atlas.Add("frame", new Rect(0, 0, 64, 64), new Border(20, 20, 20, 20));
        _list = new SceneObject("list", camera.Node);
        _labels = new Label[300];
        for (var i = 0; i < _labels.Length; i++)
        {
            // 15 columns and 20 rows: cell 16 lies in column 1 of row 1, at x = -690 and y = 404.
            var cell = new SceneObject("cell", _list) { LocalPosition = new Vector3(-800 + i % 15 * 110, 450 - i / 15 * 46, 0) };
            var sprite = new SceneObject("frame", cell).Add<Sprite>();
            sprite.Atlas = atlas;
            sprite.SpriteName = "frame";
            sprite.Size = new Vector2(100, 40);
            _labels[i] = new SceneObject("label", cell).Add<Label>();
            (_labels[i].TextHeight, _labels[i].Text) = (24, "墨尾狸 " + i);
        }
        _loop.Step();
    }

    [GlobalCleanup]
    public void End() => _loop.Dispose();

    [Benchmark(Baseline = true)]
    public void Standing() => _loop.Step();

    [Benchmark]
    public void TenTextsChange()
    {
        _frame++;
        // Takes the first label of every second row, 0 to 270. The text alternates with _frame, so
        // each call really brings a new one.
        for (var i = 0; i < 10; i++)
            _labels[30 * i].Text = _frame % 2 == 0 ? "04:36" : "04:37";
        _loop.Step();
    }

    [Benchmark]
    public void AllMove()
    {
        // Only the parent is moved, between 0 and 19 units up; the cells keep their local places
        // and follow it.
        _list.LocalPosition = new Vector3(0, ++_frame % 20, 0);
        _loop.Step();
    }

    [Benchmark]
    public void OneComesAndGoes()
    {
        // Off in odd calls and on in even ones, so a measurement mixes both. The cell and its
        // sprite stay.
        _labels[0].Node.Active = ++_frame % 2 == 0;
        _loop.Step();
    }
}
