namespace Engine;

/// <summary>What a closed screen showed last: it fades where the screen stood, and nobody can click it.</summary>
public sealed class Afterimage : Widget
{
    DrawnWidget[] _shown = [];
    int _generation;

    /// <summary>Texts are lost when the page of glyphs has begun anew.</summary>
    internal override bool Draws => _generation == GlyphPage.Shared.Generation;

    /// <summary>To be called just before the screen closes or makes room for another one.</summary>
    public static void Leave(SceneObject screen)
    {
        if (!screen.ActiveInHierarchy || screen.Parent is not { } parent || screen.InterfaceCamera() is not { } camera)
            return;
        var shown = new List<DrawnWidget>();
        foreach (ref readonly var drawn in GameLoop.Current.Get<DrawSystem>().Widgets.DrawnBy(camera))
            if (drawn is { Quads: not null, Source: not Afterimage and { IsDestroyed: false, Node: var node } } && node.IsWithin(screen))
                shown.Add(drawn);
        if (shown.Count == 0)
            return;
        var place = parent.AddChild(nameof(Afterimage));
        place.LocalPosition = screen.LocalPosition;
        place.Layer = screen.Layer;
        place.SetSiblingIndex(screen.SiblingIndex + 1);
        var image = place.Add<Afterimage>();
        (image._shown, image._generation) = ([.. shown], GlyphPage.Shared.Generation);
        AlphaTween.Begin(place, Pace.Leave, 0).WhenFinished = place.Destroy;
    }

    /// <summary>As they were on the screen, whatever has become of the panels around it.</summary>
    internal void AddTo(WidgetList list)
    {
        foreach (ref readonly var widget in _shown.AsSpan())
            if (widget.Quads!.Texture is { IsFreed: false })
                list.Add(widget with { Source = this, PanelAlpha = widget.PanelAlpha * Alpha });
    }
}
