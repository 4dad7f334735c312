namespace Engine;

/// <summary>
/// Shows whether something can be clicked and is being pressed: by its face's sprite where one is named, else by colour.
/// </summary>
[InFile("button")]
public class Button : Component
{
    static readonly Colour Darker = new(0.8f, 0.8f, 0.8f), Dark = new(0.5f, 0.5f, 0.5f);

    bool _takesClicks = true;
    bool _isPressed, _isAwaited;
    (string Before, string Now)? _changed;
    (Colour Before, Colour Now)? _caption;

    /// <summary>What changes its look; the first widget on or below the node when none is given.</summary>
    public Widget? Face { get; set; }

    /// <summary>The face's own when none is given; the others are darker then.</summary>
    public Colour? NormalColour { get; set; }

    public Colour? PressedColour { get; set; }

    public Colour? DisabledColour { get; set; }

    /// <summary>The caption keeps its own when none is given.</summary>
    public Colour? DisabledCaptionColour { get; set; }

    public string PressedSprite { get; set; } = "";

    public string DisabledSprite { get; set; } = "";

    /// <summary>The first label below the button.</summary>
    public Label? Caption => Node.GetBelow<Label>();

    /// <summary>Clicks and look together.</summary>
    [InFile("usable")]
    public bool IsUsable
    {
        get => TakesClicks;
        set => TakesClicks = LooksUsable = value;
    }

    /// <summary>The collider alone.</summary>
    public bool TakesClicks
    {
        get => Node?.Get<BoxCollider>()?.Enabled ?? _takesClicks;
        set
        {
            _takesClicks = value;
            if (Node?.Get<BoxCollider>() is { } box)
                box.Enabled = value;
        }
    }

    /// <summary>The look alone.</summary>
    public bool LooksUsable
    {
        get;
        set
        {
            field = value;
            if (Node is { InScene: true })
                Show();
        }
    } = true;

    bool IsDown => _isPressed || _isAwaited;

    protected internal override void OnCreated()
    {
        Face ??= Node.GetBelow<Widget>();
        if (!_takesClicks)
            Node.GetOrAdd<BoxCollider>().Enabled = false;
        Show();
    }

    protected internal override void OnDisabled()
    {
        _isPressed = false;
        Show();
    }

    void OnPress(bool isDown)
    {
        _isPressed = isDown && Enabled;
        Show();
    }

    /// <summary>What a click has begun takes a while: the button stays down until then, and takes more clicks.</summary>
    void OnAwait(bool isAwaited)
    {
        _isAwaited = isAwaited;
        Show();
    }

    void Show()
    {
        ShowCaption();
        if (!Face.IsAlive())
            return;
        var normal = NormalColour ??= Face.Colour;
        var (colour, name) = !LooksUsable ? (DisabledColour ?? normal * Dark, DisabledSprite)
            : IsDown ? (PressedColour ?? normal * Darker, PressedSprite)
            : (normal, "");
        // Alpha is left to whoever fades the button.
        Face.Colour = (name == "" ? colour : normal) with { A = Face.Alpha };
        if (Face is Sprite sprite)
            Rename(sprite, name);
    }

    /// <summary>Where no sprite shows it, the caption tells too that the button is down: a dark face hardly gets any darker.</summary>
    void ShowCaption()
    {
        if (LooksUsable && !IsDown && _caption is null || Caption is not { } caption)
            return;
        var shown = caption.Colour with { A = 1 };
        // Somebody may have given it another colour meanwhile.
        var normal = _caption is { } change && change.Now == shown ? change.Before : shown;
        var now = (!LooksUsable ? DisabledCaptionColour ?? normal : IsDown && PressedSprite == "" ? normal * Dark : normal) with { A = 1 };
        _caption = now == normal ? null : (normal, now);
        caption.Colour = now with { A = caption.Alpha };
    }

    /// <summary>Goes back to the name from before, unless somebody has given the sprite another one meanwhile.</summary>
    void Rename(Sprite sprite, string name)
    {
        if (_changed is { } change && sprite.SpriteName == change.Now)
            sprite.SpriteName = change.Before;
        _changed = null;
        if (name == "")
            return;
        _changed = (sprite.SpriteName, name);
        sprite.SpriteName = name;
    }
}
