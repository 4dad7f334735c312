namespace Game.UI;

/// <summary>
/// Moves a screen's groups at the left and right edges outward where the window is wider than the interface. Groups whose
/// anchors stand at the window's own edges, as those of the main screen do, leave it off. No screen of this client has it.
/// </summary>
public sealed class UIScreenEdgeAdapter : Component
{
    static readonly string[] LeftEdgeChildren = ["TopLeftAnchor", "JoystickAnchor"];
    static readonly string[] RightEdgeChildren = ["TopRightAnchor", "TopRightFuncBtnGrid", "TopRightCopyAnchor", "BottomRightAnchor"];

    InterfaceRoot? _uiRoot;
    List<SceneObject> _left = [], _right = [];

    public bool enableEdgeOffset { get; set; }

    protected override void OnStart()
    {
        _uiRoot = Node.GetAbove<InterfaceRoot>();
        if (_uiRoot is null)
        {
            Log.Warning("[UIScreenEdgeAdapter] No UIRoot found in parent hierarchy, disabling.");
            Enabled = false;
            return;
        }
        (_left, _right) = (Anchored(LeftEdgeChildren), Anchored(RightEdgeChildren));
        Log.Info($"[UIScreenEdgeAdapter] Initialized: {_left.Count} left, {_right.Count} right edge anchors");
    }

    /// <summary>The anchors have put the groups back in their places just before.</summary>
    protected override void OnLateUpdate()
    {
        if (!enableEdgeOffset || !_uiRoot.IsAlive())
            return;
        var offset = Math.Max(0, (_uiRoot.ActiveHeight * GameLoop.Current.Screen.Aspect - _uiRoot.Width) / 2);
        Move(_left, -offset);
        Move(_right, offset);
    }

    static void Move(List<SceneObject> groups, float offset)
    {
        foreach (var group in groups)
            if (group.IsAlive())
                group.LocalPosition += new System.Numerics.Vector3(offset, 0, 0);
    }

    List<SceneObject> Anchored(string[] names) =>
        [.. Node.Children.Where(child => names.Contains(child.Name) && child.Get<Anchor>() is { Enabled: true })];
}
