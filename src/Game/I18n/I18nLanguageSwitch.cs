namespace Game.I18n;

/// <summary>A button that changes between Chinese and English. It shows the language that a click leads to, in that language.</summary>
public sealed class I18nLanguageSwitch : Component
{
    [FromFile] public Label label;

    static bool IsChinese => I18nMessagesManager.CurrentLanguage == I18nMessagesManager.DefaultLanguage;

    public void OnSwitchLanguage() =>
        I18nMessagesManager.SetLanguage(IsChinese ? I18nMessagesManager.EnglishLanguage : I18nMessagesManager.DefaultLanguage);

    protected override void OnEnabled()
    {
        I18nMessagesManager.LabelsTranslated += Show;
        Show();
    }

    protected override void OnDisabled() => I18nMessagesManager.LabelsTranslated -= Show;

    void Show() => label.Text = IsChinese ? "EN" : "中";
}
