using System.Numerics;

namespace Engine;

/// <summary>Shows a value from 0 to 1 as a bar, which the player may change when the node can be touched.</summary>
[InFile("slider")]
public sealed class Slider : Component
{
    const float LowShare = 0.3f;

    Rail? _rail;
    float _shown;
    string _usualSprite = "";

    /// <summary>Covers the whole way in the file, and as much of it as the value says in the game.</summary>
    public Widget? Fill { get; set; }

    /// <summary>Stands at the end of the filled part.</summary>
    public Widget? Knob { get; set; }

    /// <summary>How long the bar takes to a new value that code sets.</summary>
    public float Duration { get; set; }

    /// <summary>Takes the place of the fill's own sprite below three tenths, as for a life that runs out.</summary>
    public string LowSprite { get; set; } = "";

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
            RunTo(value);
            this.Raise(Changed, value);
            Receiver?.Run(value);
        }
    }

    /// <summary>Called after the subscribers, with the new value.</summary>
    [InFile("change"), Passes(typeof(float))]
    public Call? Receiver { get; set; }

    public event Action<float>? Changed;

    protected internal override void OnCreated() => Show(Value);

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
        if (!Enabled || _rail is not { } rail)
            return;
        Value = rail.At(InterfaceInput.Current.Pointer);
        RunTo(Value, isInstant: true);
    }

    void RunTo(float value, bool isInstant = false)
    {
        if (Duration <= 0 || !IsStarted)
        {
            Show(value);
            return;
        }
        var from = _shown;
        FactorTween.Begin(Node, isInstant ? 0 : Duration, share => Show(float.Lerp(from, value, share))).Easing = Pace.Curve;
    }

    void Show(float value)
    {
        _shown = value;
        if (!Fill.IsAlive())
            return;
        var rail = _rail ??= Rail.Of(Fill, 0);
        rail.Cover(Fill, 0, value);
        if (Knob.IsAlive())
            rail.Put(Knob, value, 0.5f);
        if (LowSprite == "" || Fill is not Sprite sprite)
            return;
        if (sprite.SpriteName != LowSprite)
            _usualSprite = sprite.SpriteName;
        sprite.SpriteName = value < LowShare ? LowSprite : _usualSprite;
    }
}
