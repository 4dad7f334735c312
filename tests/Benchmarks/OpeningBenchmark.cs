/*
 * Times copying a template window of rows and destroying the copy, once before and once after the
 * loop has stepped. Setup builds the template a single time, with components that refer to nodes
 * and to each other, and both benchmarks copy it again on each call.
 */
using BenchmarkDotNet.Attributes;
using Engine;

namespace Benchmarks;

/// <summary>A window of 200 nodes is copied from its template, starts, and is closed again.</summary>
[MemoryDiagnoser]
public class OpeningBenchmark
{
    /// <summary>
    /// A row is one node with five children, so 33 rows make 198 nodes; the window and its list
    /// bring them to 200.
    /// </summary>
    const int Rows = 33;

    GameLoop _loop = null!;
    SceneObject _window = null!;

    class Window : Component
    {
        public List<Row> Shown = [];
    }

    class Row : Component
    {
        public SceneObject? Icon, Name, Price, Buy, Sell;
        public Action? Chosen;
        public int Starts;

        /// <summary>
        /// The handler captures this very row, so each row that is created gets a delegate of its
        /// own.
        /// </summary>
        protected override void OnCreated() => Chosen += () => Starts = 0;
        protected override void OnStart() => Starts++;
    }

    [GlobalSetup]
    public void Setup()
    {
        _loop = new GameLoop();
        _window = SceneObject.NewTemplate("Window");
        var rows = _window.Add<Window>().Shown;
        var list = _window.AddChild("List");
        for (var i = 0; i < Rows; i++)
        {
            var node = list.AddChild("Row");
            var row = node.Add<Row>();
            row.Icon = node.AddChild("Icon");
            row.Name = node.AddChild("Name");
            row.Price = node.AddChild("Price");
            (row.Buy, row.Sell) = (node.AddChild("Buy"), node.AddChild("Sell"));
            row.Buy.Add<BoxCollider>();
            row.Sell.Add<BoxCollider>();
            rows.Add(row);
        }
    }

    [GlobalCleanup]
    public void End() => _loop.Dispose();

    /// <summary>
    /// The copy is destroyed before the step, so no frame runs while it is alive.
    /// </summary>
    [Benchmark]
    public SceneObject Copy()
    {
        var window = _window.Copy();
        window.DestroyNow();
        _loop.Step();
        return window;
    }

    /// <summary>
    /// The step comes between copying and destroying, so the copy lives through one frame and its
    /// rows can start. The difference to Copy shows what that costs.
    /// </summary>
    [Benchmark]
    public SceneObject CopyAndStart()
    {
        var window = _window.Copy();
        _loop.Step();
        window.DestroyNow();
        return window;
    }
}
