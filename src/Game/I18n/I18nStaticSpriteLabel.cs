using System.Numerics;

namespace Game.I18n;

/// <summary>
/// Lays a caption over a picture with Chinese text in it, in every other language. The picture gives way to one without
/// text, or is dimmed behind the caption. When code shows another picture, the caption follows.
/// </summary>
public sealed class I18nStaticSpriteLabel : Component
{
    const float MostMaskAlpha = 0.58f;

    /// <summary>How much of a picture a caption may take that is as large as its picture allows.</summary>
    const float HeightShare = 0.58f, WidthShare = 0.8f;

    /// <summary>Pictures whose short English caption has more than one meaning.</summary>
    static readonly Dictionary<string, string> Sources = new()
    {
        ["BattleUI/defend_button"] = "防御",
        ["BattleUI/Defense"] = "防御",
        ["BattleUI/BattleEnd"] = "战斗结束",
        ["MainUIAtlas/skip2"] = "战斗结束",
    };

    /// <summary>Pictures that show a symbol in place of the character: lists are full of them, and no word fits there.</summary>
    static readonly HashSet<string> Symbols = ["Common/General", "Common/Starting", "Common/StartingA", "Common/Bench", "Common/BenchA", "Common/finished", "Common/submited"];

    AtlasSprite? _original;
    string _shown = "";
    bool _hasCaption;

    /// <summary>How much wider the sprite is than for the Chinese picture.</summary>
    float _wider = 1;

    [FromFile] public Sprite targetSprite;
    [FromFile] public Label targetLabel;

    /// <summary>The picture without its text.</summary>
    public AtlasSprite? neutral;

    /// <summary>In place of that: what dims the text, at most so much.</summary>
    public Sprite? textMask;

    public float textMaskAlpha = MostMaskAlpha;

    /// <summary>What the picture says; looked up by its name when none is given.</summary>
    public string englishText = "";

    /// <summary>Changes the picture only.</summary>
    public bool suppressLocalizedCaption;

    /// <summary>The caption keeps to the picture, takes its size from it and fades with it.</summary>
    public bool fitsPicture;

    protected override void OnCreated() => TakePicture(isFirst: true);

    protected override void OnEnabled()
    {
        I18nMessagesManager.LabelsTranslated += Refresh;
        Refresh();
    }

    protected override void OnDisabled() => I18nMessagesManager.LabelsTranslated -= Refresh;

    protected override void OnLateUpdate()
    {
        if (targetSprite.SpriteName != _shown)
        {
            TakePicture(isFirst: false);
            Refresh();
        }
        // A hidden picture says nothing.
        ShowCaption();
    }

    void ShowCaption()
    {
        targetLabel.Node.Active = _hasCaption && targetSprite.Node.Active;
        if (!fitsPicture || !targetLabel.Node.Active)
            return;
        var place = targetSprite.Node.BoundsOfWidgets(targetLabel.Node.Parent);
        targetLabel.Node.LocalPosition = place.Centre with { Z = targetLabel.Node.LocalPosition.Z };
        targetLabel.TextHeight = place.Size.Y * HeightShare;
        targetLabel.LineWidth = place.Size.X * WidthShare;
        targetLabel.Alpha = targetSprite.Alpha;
    }

    void TakePicture(bool isFirst)
    {
        _original = targetSprite.Picture;
        _shown = targetSprite.SpriteName;
        if (!isFirst || neutral is null)
            neutral = _original?.Atlas.Find($"{_original.Atlas.Name}__{_shown}__i18n_base");
        if (!isFirst || englishText == "")
            I18nSpriteTextLocalizer.TryGetDefinitionText(_original?.Atlas.Name, _shown, out englishText);
    }

    void Refresh()
    {
        if (_original is null)
        {
            _hasCaption = false;
            return;
        }
        var isChinese = I18nMessagesManager.CurrentLanguage == I18nMessagesManager.DefaultLanguage;
        var canCover = !isChinese && englishText != "" && (neutral is not null || textMask.IsAlive());
        targetSprite.Picture = canCover && !textMask.IsAlive() ? neutral : _original;
        _shown = targetSprite.SpriteName;
        Widen(targetSprite.Picture == neutral && neutral is not null ? Proportion(neutral) / Proportion(_original) : 1);
        _hasCaption = canCover && !suppressLocalizedCaption && !Symbols.Contains(_original.Atlas.Name + "/" + _original.Name);
        if (_hasCaption)
        {
            targetLabel.Font = I18nFontManager.GetFont(I18nMessagesManager.CurrentLanguage) ?? targetLabel.Font;
            targetLabel.Text = Caption();
        }
        ShowCaption();
        if (textMask.IsAlive())
        {
            textMask.Node.Active = _hasCaption;
            textMask.Alpha = Math.Clamp(textMaskAlpha, 0, MostMaskAlpha);
        }
    }

    /// <summary>A word needs more room than a character.</summary>
    void Widen(float factor)
    {
        if (factor == _wider)
            return;
        targetSprite.Size *= new Vector2(factor / _wider, 1);
        _wider = factor;
    }

    static float Proportion(AtlasSprite picture) => picture.Area.Width / picture.Area.Height;

    string Caption()
    {
        var (atlas, name) = (_original!.Atlas.Name, _original.Name);
        if (I18nButtonText.TryGetMainBottomButtonText(atlas, name, out var caption))
            return caption;
        return Sources.TryGetValue(atlas + "/" + name, out var source) ? I18nMessagesManager.gettext(source) : I18nButtonText.Get(englishText);
    }
}
