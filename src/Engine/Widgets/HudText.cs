using System.Numerics;

namespace Engine;

/// <summary>
/// Short messages that appear above each other, stay, rise and fade, in real time. How they look and move stands in
/// the file; every call adds a line of its own.
/// </summary>
public sealed class HudText : Component
{
    readonly List<Message> _messages = [];

    /// <summary>What every line is a copy of: a label, or a node with one and what lies behind it. Switched off itself.</summary>
    [FromFile]
    public SceneObject? Line { get; set; }

    /// <summary>How high a line stands over seconds, counted from the end of its stay.</summary>
    public Curve Rise { get; set; } = new((0, 0), (0.25f, 24));

    /// <summary>Its alpha over the same time; the line goes when the last key is past.</summary>
    public Curve Fade { get; set; } = new((0, 1), (0.25f, 0));

    /// <summary>Its size over seconds since it was added.</summary>
    public Curve Growth { get; set; } = Curve.Constant(1);

    sealed record Message(Panel Panel, Vector3 Place, Vector3 Scale, double Added, float Stay) : IComponentPart;

    /// <param name="colour">Null for the one in the file.</param>
    /// <param name="line">What this line is a copy of, when it is to look unlike the others.</param>
    public void Add(string text, Colour? colour, float stay, SceneObject? line = null)
    {
        if ((line ?? Line) is not { IsDestroyed: false } model)
            return;
        var node = model.Copy(Node, "Line");
        var label = node.GetBelow<Label>()!;
        label.Text = text;
        label.Colour = colour ?? label.Colour;
        node.Active = true;
        _messages.Add(new Message(node.GetOrAdd<Panel>(), node.LocalPosition, node.LocalScale, Clock.RealNow, stay));
        Place();
    }

    public void Clear()
    {
        foreach (var message in _messages)
            message.Panel.Node.Destroy();
        _messages.Clear();
    }

    protected internal override void OnUpdate()
    {
        for (var i = _messages.Count - 1; i >= 0; i--)
            if (Clock.RealNow - _messages[i].Added > _messages[i].Stay + Fade.Duration)
            {
                _messages[i].Panel.Node.Destroy();
                _messages.RemoveAt(i);
            }
        Place();
    }

    /// <summary>The newest line stands lowest and pushes the others up.</summary>
    void Place()
    {
        float free = 0;
        for (var i = _messages.Count - 1; i >= 0; i--)
        {
            var (panel, place, scale, added, stay) = _messages[i];
            var age = (float)(Clock.RealNow - added);
            var height = Math.Max(free, Rise.At(age - stay));
            panel.Alpha = Fade.At(age - stay);
            panel.Node.LocalScale = scale * Growth.At(age);
            panel.Node.LocalPosition = place + new Vector3(0, height, 0);
            free = height + panel.Node.BoundsOfWidgets(Node).Size.Y;
        }
    }
}

/// <summary>The node under which all floating messages live.</summary>
public sealed class HudTextRoot : Component
{
    public static HudTextRoot? Current { get; private set; }

    protected internal override void OnCreated() => Current = this;

    protected internal override void OnDestroyed()
    {
        if (Current == this)
            Current = null;
    }
}
