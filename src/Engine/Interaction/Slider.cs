using System.Numerics;

namespace Engine;

/// <summary>Shows a value from 0 to 1 as a bar, which the player may change when the node can be touched.</summary>
[InFile("slider")]
public sealed class Slider : Component
{
    Rail? _rail;

    /// <summary>Covers the whole way in the file, and as much of it as the value says in the game.</summary>
    public Widget? Fill { get; set; }

    /// <summary>Stands at the end of the filled part.</summary>
    public Widget? Knob { get; set; }

    public float Value
    {
        get;
        set
        {
            value = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            if (field == value)
                return;
            field = value;
            if (Node is not { InScene: true })
                return;
            Show();
            this.Raise(Changed, value);
            Receiver?.Run(value);
        }
    }

    /// <summary>Called after the subscribers, with the new value.</summary>
    [InFile("change"), Passes(typeof(float))]
    public Call? Receiver { get; set; }

    public event Action<float>? Changed;

    protected internal override void OnCreated() => Show();

    protected internal override void OnCopied()
    {
        if (_rail is { } rail && Fill is not null)
            _rail = rail with { Space = Fill.Node.Parent ?? Fill.Node };
    }

    void OnPress(bool isDown)
    {
        if (isDown)
            Follow();
    }

    void OnDrag(Vector2 pixels) => Follow();

    void Follow()
    {
        if (Enabled && _rail is { } rail)
            Value = rail.At(InterfaceInput.Current.Pointer);
    }

    void Show()
    {
        if (!Fill.IsAlive())
            return;
        var rail = _rail ??= Rail.Of(Fill, 0);
        rail.Cover(Fill, 0, Value);
        if (Knob.IsAlive())
            rail.Put(Knob, Value, 0.5f);
    }
}
