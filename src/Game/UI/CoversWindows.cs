using System.Numerics;

namespace Game.UI;

/// <summary>Belongs on a window's sheet: no window of its size shows behind it, whose tabs would look out beside its own.</summary>
public sealed class CoversWindows : Component
{
    /// <summary>A window is a little smaller while it comes in.</summary>
    const float Enough = 0.98f;

    bool _isCovered;
    SceneObject _screen = null!;

    Vector3 Size => Node.Get<Widget>()!.WorldBounds.Size;

    static List<CoversWindows> Open => Lifetime.Get<Sheets>().Open;

    protected override void OnEnabled()
    {
        _screen = Node;
        while (_screen.Parent is { } above && above.Get<Camera>() is null)
            _screen = above;
        Open.Add(this);
    }

    protected override void OnDisabled() => Open.Remove(this);

    protected override void OnUpdate()
    {
        var isCovered = false;
        foreach (var other in Open)
            isCovered |= other.Covers(this);
        if (isCovered == _isCovered)
            return;
        _isCovered = isCovered;
        _screen.GetOrAdd<Panel>();
        AlphaTween.Begin(_screen, Pace.Leave, isCovered ? 0 : 1);
    }

    bool Covers(CoversWindows other)
    {
        var (depth, its) = (_screen.LocalPosition.Z, other._screen.LocalPosition.Z);
        return (depth < its || depth == its && _screen.SiblingIndex > other._screen.SiblingIndex)
            && Size.X >= other.Size.X * Enough && Size.Y >= other.Size.Y * Enough;
    }

    sealed class Sheets
    {
        public List<CoversWindows> Open { get; } = [];
    }
}
