namespace Engine;

/// <summary>One entry of the list that a camera draws: a widget, or a mesh among the widgets.</summary>
public readonly record struct DrawnWidget
{
    public Component Source { get; internal init; }

    /// <summary>The alpha of all panels around it.</summary>
    public float PanelAlpha { get; internal init; }

    /// <summary>What the panels around it let through, in shares of the view from its lower left corner; null for everything.</summary>
    public Rect? Clip => ViewClip.Cuts ? new Rect(ViewClip.Edges.X, ViewClip.Edges.Y, ViewClip.Edges.Z - ViewClip.Edges.X, ViewClip.Edges.W - ViewClip.Edges.Y) : null;

    internal ViewClip ViewClip { get; init; }
    internal WidgetQuads? Quads { get; init; }
    internal int QuadsVersion { get; init; }

    /// <summary>For meshes: those of one model hide each other where they are thick.</summary>
    internal SceneObject? Model { get; init; }
}
