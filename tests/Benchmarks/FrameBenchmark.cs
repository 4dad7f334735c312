/*
 * Times the walking figures of FiguresBenchmark together with the widgets of WidgetsBenchmark in a
 * single loop. Build lets both set themselves up, then gives each agent a mesh, a material and a
 * shadow, and shows them through a camera of their own; Frame and End only pass on to the figures.
 */
using BenchmarkDotNet.Attributes;
using Engine;

namespace Benchmarks;

/// <summary>The game's usual worst frame without a window: 100 animated people walk under 600 widgets. It may take 3 ms.</summary>
[MemoryDiagnoser]
public class FrameBenchmark
{
    readonly FiguresBenchmark _figures = new();
    readonly WidgetsBenchmark _widgets = new();

    [GlobalSetup]
    public void Build()
    {
        // This has to come first, because it makes the loop that GameLoop.Current hands to the
        // widgets.
        _figures.Setup();
        _widgets.Build(GameLoop.Current);
        var people = Layers.Mask("UnitLayer");
        // Taken before the second camera exists, so index 0 is a camera that was there already; it
        // stops drawing the people.
        Camera.Active[0].LayerMask = ~people;
        // High enough to see them all.
        new SceneObject("Camera") { LocalPosition = new(50, 140, 50), LocalAngles = new(90, 0, 0) }.Add<Camera>().LayerMask = people;
        var body = new Mesh("body");
        body.AddQuad(Corner(0, 0), Corner(0, 2), Corner(1, 2), Corner(1, 0));
        var cloth = new Material("cloth", "Paint/Unit");
        foreach (var agent in GameLoop.Current.Roots.SelectMany(static root => root.GetAllBelow<NavigationAgent>()))
        {
            agent.Node.Layer = Layers.Of("UnitLayer");
            (agent.Node.Add<MeshRenderer>().SharedMesh, agent.Node.Get<Renderer>()!.SharedMaterial) = (body, cloth);
            agent.Node.Add<BlobShadow>();
        }
        // One frame is run here so that the first one with the new renderers is not measured.
        _figures.Frame();

        // Gives the index of the new corner; y / 2 turns heights 0 to 2 into 0 to 1 of the
        // texture.
        int Corner(float x, float y) => body.Add(new(x, y, 0), new(x, y / 2), Tint.White);
    }

    [GlobalCleanup]
    public void End() => _figures.End();

    [Benchmark]
    public void Frame() => _figures.Frame();
}
