using System.Numerics;
using static Game.I18n.I18nSpriteTextLocalizer;

namespace Game.World;

/// <summary>
/// Looks for shown pictures with Chinese text in them, and lays captions over them in every other language. This client makes
/// none: its screens say themselves where captions belong, with an <see cref="I18nStaticSpriteLabel"/> each.
/// </summary>
public sealed class I18nSpriteTextScanner : Component
{
    const double ScanIntervalSeconds = 0.5, DeferredRefreshSeconds = 0.25;

    readonly Dictionary<Sprite, SpriteState> _localizedSprites = [];
    double _nextScanTime;
    string _lastLanguage = "";

    /// <summary>How a picture was, and what lies over it.</summary>
    /// <param name="Kind">Null when it has not been changed.</param>
    sealed record SpriteState(string SpriteName, SpriteKind? Kind, FillWay FillWay, float FillAmount, bool IsInverted, bool Enabled, Label Caption, float LabelYOffset);

    /// <summary>Off: the screens have captions of their own, and icons that only share a number with such a picture would become words.</summary>
    public static bool RuntimeSpriteReplacementEnabled { get; set; }

    static I18nSpriteTextScanner? Current => SceneObject.FindAny<I18nSpriteTextScanner>();

    public static void Begin()
    {
        if (RuntimeSpriteReplacementEnabled && Current is null)
            new SceneObject(nameof(I18nSpriteTextScanner)) { SurvivesSceneLoads = true }.Add<I18nSpriteTextScanner>();
    }

    /// <summary>Looks again soon: a screen has just been opened.</summary>
    public static void RefreshNow()
    {
        if (RuntimeSpriteReplacementEnabled && Current is { } scanner)
            scanner._nextScanTime = Math.Min(scanner._nextScanTime, Clock.RealNow + DeferredRefreshSeconds);
    }

    /// <summary>Nobody sees a screen while the scene changes.</summary>
    public static bool CanRefreshNow() => !SceneChangeEffect.IsShown;

    protected override void OnUpdate()
    {
        if (Clock.RealNow < _nextScanTime)
            return;
        var canScan = CanRefreshNow();
        _nextScanTime = Clock.RealNow + (canScan ? ScanIntervalSeconds : DeferredRefreshSeconds);
        if (canScan)
            ScanSprites();
    }

    protected override void OnLateUpdate()
    {
        foreach (var (sprite, state) in _localizedSprites)
            if (sprite.IsAlive())
                Place(sprite, state);
            else
                Restore(sprite);
    }

    protected override void OnDestroyed() => RestoreAll();

    void ScanSprites()
    {
        var language = I18nMessagesManager.CurrentLanguage;
        if (language != _lastLanguage)
            RestoreAll();
        _lastLanguage = language;
        if (language == I18nMessagesManager.DefaultLanguage)
            return;
        foreach (var sprite in SceneObject.FindAll<Sprite>())
            if (sprite is { Enabled: true, Atlas: { Name: not ("LoginUIAtlas" or "LoadingUIAtlas") } atlas } && !_localizedSprites.ContainsKey(sprite)
                && Find(atlas.Name, sprite.SpriteName) is { } definition)
                Apply(sprite, definition);
    }

    void Apply(Sprite sprite, Definition definition)
    {
        var isCropped = definition.Mode == DisplayMode.CropBottom;
        _localizedSprites[sprite] = new(sprite.SpriteName, isCropped ? sprite.Kind : null, sprite.FillWay, sprite.FillAmount, sprite.IsInverted, sprite.Enabled,
            CreateLabel(sprite, definition), definition.LabelYOffset);
        if (isCropped)
            (sprite.Kind, sprite.FillWay, sprite.IsInverted, sprite.FillAmount) = (SpriteKind.Filled, FillWay.Vertical, true, 1 - definition.BottomCrop);
        else if (sprite.Atlas!.Holds(definition.Replacement))
            sprite.SpriteName = definition.Replacement;
        else
            sprite.Enabled = false;
    }

    void RestoreAll()
    {
        foreach (var sprite in _localizedSprites.Keys)
            Restore(sprite);
    }

    void Restore(Sprite sprite)
    {
        _localizedSprites.Remove(sprite, out var state);
        state!.Caption.Node.Destroy();
        if (!sprite.IsAlive())
            return;
        (sprite.SpriteName, sprite.FillWay, sprite.FillAmount, sprite.IsInverted, sprite.Enabled) =
            (state.SpriteName, state.FillWay, state.FillAmount, state.IsInverted, state.Enabled);
        if (state.Kind is { } kind)
            sprite.Kind = kind;
    }

    static Label CreateLabel(Sprite sprite, Definition definition)
    {
        // Below a widget the caption would be stretched like it.
        var outermost = sprite.Node;
        for (var above = outermost; above is not null; above = above.Parent)
            if (above.Get<Widget>() is not null)
                outermost = above;
        var size = Vector3.One;
        for (var node = sprite.Node; node != outermost.Parent; node = node!.Parent)
            size *= node!.LocalScale;
        var text = I18nMessagesManager.gettextFromEnglishFallback(definition.Text);
        var caption = new SceneObject("_I18nSpriteText_" + sprite.SpriteName, outermost.Parent) { Layer = sprite.Node.Layer }.Add<Label>();
        caption.Font = I18nFontManager.GetFont(I18nMessagesManager.CurrentLanguage);
        caption.Text = text;
        caption.TextHeight = Math.Clamp(size.Y * 0.34f, 12, 26);
        caption.LineWidth = Math.Max(20, MathF.Round(size.X));
        caption.MostLines = definition.MaxLines > 0 ? definition.MaxLines : text.Length > 18 ? 3 : text.Length > 12 || text.Contains(' ') ? 2 : 1;
        caption.Shrinks = true;
        (caption.Outline, caption.OutlineColour) = (2, Colour.Black with { A = 0.9f });
        caption.Depth = sprite.Depth + 1;
        return caption;
    }

    /// <summary>The caption stays on its picture, and can be seen as long as that could.</summary>
    static void Place(Sprite sprite, SpriteState state)
    {
        var (caption, rect) = (state.Caption, sprite.LocalRect);
        caption.Node.Active = sprite.Node.ActiveInHierarchy;
        caption.Alpha = sprite.Alpha;
        caption.Node.Position = sprite.Node.ToWorld(new Vector3(rect.X + rect.Width / 2, rect.Y + rect.Height / 2 + state.LabelYOffset, -0.01f));
        caption.Node.Rotation = sprite.Node.Rotation;
    }
}
