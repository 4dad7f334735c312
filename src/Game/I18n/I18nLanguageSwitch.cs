namespace Game.I18n;

/// <summary>A button that goes through the languages. It shows the one that a click leads to, in that language.</summary>
public sealed class I18nLanguageSwitch : Component
{
    [FromFile] public Label label;

    static string Next => I18nMessagesManager.NextOf(I18nMessagesManager.Languages).Code;

    public void OnSwitchLanguage() => I18nMessagesManager.SetLanguage(Next);

    protected override void OnEnabled()
    {
        I18nMessagesManager.LabelsTranslated += Show;
        Show();
    }

    protected override void OnDisabled() => I18nMessagesManager.LabelsTranslated -= Show;

    void Show() => label.Text = Next == I18nMessagesManager.DefaultLanguage ? "中" : Next.ToUpperInvariant();
}
