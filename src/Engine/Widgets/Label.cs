using System.Numerics;

namespace Engine;

/// <summary>
/// A text of one or more lines, which align with its pivot. Its node's scale is the text's height; it reads colour and
/// size tags, and is sharp at every size.
/// </summary>
[InFile("label")]
public sealed partial class Label : Widget
{
    TextLayout _layout = new();
    (Vector2 Scale, Pivot Pivot, Font? Font) _arrangedFor;
    bool _isOld = true;

    /// <summary>Gets every label when it appears for the first time, with the text from its file: the place to translate it.</summary>
    public static Action<Label>? Appeared { get; set; }

    /// <summary>Reads back as it was set.</summary>
    public string Text { get; set => Rearrange(ref field, value ?? ""); } = "";

    /// <summary>Null for the game's usual one.</summary>
    public Font? Font { get; set => Rearrange(ref field, value); }

    [InFile("size"), Length]
    public float TextHeight
    {
        get => Size.Y;
        set => Size = new Vector2(value);
    }

    /// <summary>Where lines wrap, in the parent's units; 0 for nowhere.</summary>
    [InFile("width"), Length]
    public float LineWidth { get; set => Rearrange(ref field, value); }

    /// <summary>0 for any number.</summary>
    [InFile("lines")]
    public int MostLines { get; set => Rearrange(ref field, value); }

    /// <summary>Between two lines, as a share of the text's height.</summary>
    [InFile("spacing")]
    public float LineSpacing { get; set => Rearrange(ref field, value); } = 0.35f;

    /// <summary>Draws the text smaller when it finds no room in its lines; the scale stays.</summary>
    public bool Shrinks { get; set => Rearrange(ref field, value); }

    /// <summary>Makes wrapped lines about equally long, as centred texts should be.</summary>
    [InFile("even")]
    public bool IsEven { get; set => Rearrange(ref field, value); }

    public bool ReadsTags { get; set => Rearrange(ref field, value); } = true;

    /// <summary>Shows what somebody has written, such as a player's name: nobody translates it.</summary>
    [InFile("verbatim")]
    public bool IsVerbatim { get; set; }

    /// <summary>How far an outline reaches, in the parent's units.</summary>
    [Length]
    public float Outline { get; set => Change(ref field, value); }

    public Colour OutlineColour { get; set => Change(ref field, value); } = Colour.Black;

    /// <summary>Makes the text bold: it is drawn twice, so far apart in the parent's units.</summary>
    [Length]
    public float Doubling { get; set => Change(ref field, value); }

    /// <summary>The text with line feeds where it wraps.</summary>
    public string WrappedText => Layout.Wrapped;

    /// <summary>Below 1 when it draws smaller to find room.</summary>
    internal float Share => Layout.Share;

    public override Vector2 UnitSize => Layout.Size;

    TextLayout Layout
    {
        get
        {
            // Only a wrapped text and one with sizes in it depend on the scale.
            var scale = LineWidth > 0 || Text.Contains("<size=", StringComparison.Ordinal) ? Vector2.Abs(Size) : Vector2.One;
            var key = (scale, Pivot, Font ?? Font.Default);
            if (!_isOld && _arrangedFor == key)
                return _layout;
            (_isOld, _arrangedFor) = (false, key);
            if (key.Item3 is not { } font)
                return _layout.Clear();
            return _layout.Arrange(Text, font, new TextRules
            {
                ReadsTags = ReadsTags,
                Width = scale.X > 0 ? LineWidth / scale.X : 0,
                MostLines = MostLines,
                Spacing = LineSpacing,
                Shrinks = Shrinks,
                IsEven = IsEven,
                Align = Pivot.Share().X,
                Height = scale.Y > 0 ? scale.Y : 1,
            });
        }
    }

    /// <summary>Takes the font's own size.</summary>
    public void MakePixelPerfect() => TextHeight = (Font ?? Font.Default)?.NativeSize ?? TextHeight;

    protected internal override void OnCreated() => Appeared?.Invoke(this);

    protected internal override void OnCopied()
    {
        _layout = new TextLayout();
        _isOld = true;
    }

    void Rearrange<T>(ref T field, T value)
    {
        var before = Version;
        Change(ref field, value);
        _isOld |= Version != before;
    }
}
