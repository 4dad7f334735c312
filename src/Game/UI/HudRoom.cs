using System.Numerics;

namespace Game.UI;

/// <summary>What the main screen's pieces cover of the picture, and its edges cut off: whatever floats over the world can't be read there.</summary>
public sealed class HudRoom
{
    /// <summary>Veils are wider, and one sees through them.</summary>
    const float WidestShare = 0.6f, LeastAlpha = 0.3f;

    /// <summary>In pixels. What nearly touches a piece looks as if it went on below it.</summary>
    const float Margin = 5;

    readonly List<(Vector2 Low, Vector2 High)> _pieces = [];

    /// <summary>Looks where everything stands now.</summary>
    public void Look()
    {
        _pieces.Clear();
        if (UIManager.Instance.Screen is not { } screen || LayerManager.getUICamera() is not { } camera)
            return;
        Add(screen.MainUIObject, camera);
        Add(screen.BottomRightAnchor, camera);
        Add(screen.GuideUIAnchor, camera);
        Add(screen.GuidAssistantAnchor, camera);
    }

    /// <param name="low">In pixels from the lower left corner, as the other one.</param>
    public bool Covers(Vector2 low, Vector2 high)
    {
        if (low.X < 0 || high.X > GameLoop.Current.Screen.Width)
            return true;
        foreach (var piece in _pieces)
            if (low.X < piece.High.X && high.X > piece.Low.X && low.Y < piece.High.Y && high.Y > piece.Low.Y)
                return true;
        return false;
    }

    /// <summary>The light around a piece that calls the player reaches far beyond it, and one reads through it.</summary>
    static bool Glows(SceneObject node) => node.Get<Effect>() is not null || node.Get<AlphaTween>() is { Repeat: Repeat.PingPong };

    void Add(SceneObject? node, Camera camera)
    {
        if (node is not { IsDestroyed: false, ActiveInHierarchy: true } || Glows(node))
            return;
        if (node.Get<Widget>() is { Enabled: true, Alpha: > LeastAlpha } and not Label and var widget)
        {
            var (from, to) = (camera.ToScreen(widget.WorldBounds.Min), camera.ToScreen(widget.WorldBounds.Max));
            if (to.X - from.X < WidestShare * GameLoop.Current.Screen.Width)
                _pieces.Add((new Vector2(from.X, from.Y) - new Vector2(Margin), new Vector2(to.X, to.Y) + new Vector2(Margin)));
        }
        // What a panel cuts off stands on a ground of its own.
        if (node.Get<Panel>() is { Clips: true })
            return;
        for (var i = 0; i < node.ChildCount; i++)
            Add(node.Child(i), camera);
    }
}
