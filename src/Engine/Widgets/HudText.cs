using System.Numerics;

namespace Engine;

/// <summary>
/// Short messages that appear above each other, stay, rise and fade, in real time. How they look and move stands in
/// the file; every call adds a line of its own.
/// </summary>
public sealed class HudText : Component
{
    readonly List<Message> _messages = [];

    /// <summary>The label that every line is a copy of; switched off itself.</summary>
    [FromFile]
    public Label? Line { get; set; }

    /// <summary>How high a line stands over seconds, counted from the end of its stay.</summary>
    public Curve Rise { get; set; } = new((0, 0), (0.25f, 24));

    /// <summary>Its alpha over the same time; the line goes when the last key is past.</summary>
    public Curve Fade { get; set; } = new((0, 1), (0.25f, 0));

    /// <summary>Its size over seconds since it was added.</summary>
    public Curve Growth { get; set; } = Curve.Constant(1);

    sealed record Message(Label Label, Vector2 Size, double Added, float Stay, float Alpha) : IComponentPart;

    public void Add(string text, Colour colour, float stay)
    {
        if (!Line.IsAlive())
            return;
        var label = Line.Node.Copy(Node, "Line").Get<Label>()!;
        label.Text = text;
        label.Colour = colour;
        label.Node.Active = true;
        _messages.Add(new Message(label, label.Size, Clock.RealNow, stay, colour.A));
        Place();
    }

    public void Clear()
    {
        foreach (var message in _messages)
            message.Label.Node.Destroy();
        _messages.Clear();
    }

    protected internal override void OnUpdate()
    {
        for (var i = _messages.Count - 1; i >= 0; i--)
            if (Clock.RealNow - _messages[i].Added > _messages[i].Stay + Fade.Duration)
            {
                _messages[i].Label.Node.Destroy();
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
            var (label, size, added, stay, alpha) = _messages[i];
            var age = (float)(Clock.RealNow - added);
            label.Size = size * Growth.At(age);
            label.Alpha = alpha * Fade.At(age - stay);
            var height = Math.Max(free, Rise.At(age - stay));
            label.Node.LocalPosition = Line!.Node.LocalPosition + new Vector3(0, height, 0);
            free = height + label.Size.Y * label.UnitSize.Y;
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
