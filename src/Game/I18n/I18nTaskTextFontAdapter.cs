namespace Game.I18n;

/// <summary>Gives the label on its node the font that the language needs, and its own one back in Chinese.</summary>
public sealed class I18nTaskTextFontAdapter : Component
{
    Font? _authoredFont;

    Label? Target => Node.Get<Label>();

    /// <returns>Null for a caption over a picture, which has a font already.</returns>
    public static I18nTaskTextFontAdapter? EnsureForLabel(Label? label) =>
        label.IsAlive() && !I18nMessagesManager.IsOverlay(label) ? label.Node.GetOrAdd<I18nTaskTextFontAdapter>() : null;

    public void ApplyForCurrentLanguage()
    {
        if (Target is { } label)
            label.Font = I18nFontManager.GetFont(I18nMessagesManager.CurrentLanguage) ?? _authoredFont;
    }

    /// <summary>To be called after code has given the label a text.</summary>
    public void RefreshAfterTextAssigned()
    {
        I18nMessagesManager.RegisterLabelForLanguageSwitch(Target, Target?.Text);
        ApplyForCurrentLanguage();
    }

    protected override void OnCreated() => _authoredFont = Target?.Font;

    protected override void OnEnabled()
    {
        I18nMessagesManager.LabelsTranslated += ApplyForCurrentLanguage;
        ApplyForCurrentLanguage();
    }

    protected override void OnDisabled() => I18nMessagesManager.LabelsTranslated -= ApplyForCurrentLanguage;
}
