using System.Numerics;

namespace Engine;

/// <summary>
/// The root of the interface: its scale turns interface units into the two metres that the interface camera sees from
/// bottom to top. The interface keeps its width on screens up to 16:9 and gains width on wider ones.
/// </summary>
[InFile("interface")]
public class InterfaceRoot : Component
{
    static readonly List<InterfaceRoot> Roots = [];

    /// <summary>All roots that are there, in the order of their making.</summary>
    public static IReadOnlyList<InterfaceRoot> All => Roots;

    /// <summary>Units from left to right.</summary>
    public int Width { get; set; } = 1760;

    /// <summary>Units from bottom to top at the least; 0 for what a 16:9 screen has.</summary>
    public int LeastHeight { get; set; }

    /// <summary>Units from bottom to top on this screen.</summary>
    public virtual int ActiveHeight
    {
        get
        {
            var screen = GameLoop.Current.Screen;
            var least = LeastHeight > 0 ? LeastHeight : (int)MathF.Round(Width * 9 / 16f);
            return Math.Max(least, (int)MathF.Round((float)screen.Height / screen.Width * Width));
        }
    }

    /// <summary>Units to a pixel.</summary>
    public virtual float UnitsPerPixel => (float)ActiveHeight / GameLoop.Current.Screen.Height;

    /// <summary>Units to a pixel at a node; 1 when it is below no root.</summary>
    public static float UnitsPerPixelAt(SceneObject node) => node.GetAbove<InterfaceRoot>()?.UnitsPerPixel ?? 1;

    /// <summary>Calls an operation by name on everything below all roots, whoever has it. Nothing in this client does.</summary>
    public static void Broadcast(string funcName) => Tell(funcName, null);

    /// <inheritdoc cref="Broadcast(string)"/>
    public static void Broadcast(string funcName, object? param)
    {
        if (param is null)
            Log.Error($"{funcName} is sent to nobody: without its parameter it would be taken for one that has none");
        else
            Tell(funcName, param);
    }

    protected internal override void OnCreated()
    {
        Roots.Add(this);
        Fit();
    }

    protected internal override void OnUpdate() => Fit();

    protected internal override void OnDestroyed() => Roots.Remove(this);

    static void Tell(string funcName, object? param)
    {
        foreach (var root in Roots.ToArray())
            root.Node.SendBelow(funcName, param);
    }

    void Fit()
    {
        if (ActiveHeight is > 0 and var height)
            Node.LocalScale = new Vector3(2f / height);
    }
}
