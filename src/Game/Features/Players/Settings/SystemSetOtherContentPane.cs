/*
 * Switches what the world shows, the full screen and the language. The three world switches are
 * stored at once in SystemSetting and in the local preferences, but the world and the following
 * pets are brought in line when the pane closes. The full-screen box is read from the host in each
 * frame, and a change of language redraws the label and the button.
 */
using Game.Model;
using Game.UI;
using Game.World;

namespace Game.Features.Players;

/// <summary>What is to be seen in the world, the window, and the language.</summary>
public sealed class SystemSetOtherContentPane : BaseTabContentView
{
    [FromFile] public CheckBox skillSwitch;
    [FromFile] public CheckBox playerSwitch;
    [FromFile] public CheckBox followPetSwitch;
    [FromFile] public CheckBox fullScreenSwitch;
    [FromFile] public Label _LangTitle;

    /// <summary>Goes through the languages that have no button of their own.</summary>
    [FromFile] public Button _BtnOther;

    /// <summary>
    /// Leaves out the first two languages, so of five three remain, and of two none.
    /// </summary>
    static IReadOnlyList<Language> OtherLanguages => [.. I18nMessagesManager.Languages.Skip(2)];

    protected override void OnCreated()
    {
        skillSwitch.IsTicked = SystemSetting.ShowEffect;
        playerSwitch.IsTicked = SystemSetting.ShowPlayer;
        followPetSwitch.IsTicked = SystemSetting.ShowFollowPet;
        UpdateLanguageLabel();
        ShowScreen();
    }

    protected override void OnUpdate() => ShowScreen();

    protected override void OnDestroyed()
    {
        // The switches merely store their values, so the players and pets in the world are checked
        // against them here.
        WorldManager.Instance.worldView?.CheckPlayerShowOrHide();
        PetFollowers.Instance.CheckShowOrHideAllFollowPet();
    }

    /// <summary>
    /// The assignment yields isOn, so one line sets the running value and saves the same one.
    /// </summary>
    void OnSkill(bool isOn) => Save("ShowEffect", SystemSetting.ShowEffect = isOn);

    void OnPlayer(bool isOn) => Save("ShowPlayer", SystemSetting.ShowPlayer = isOn);

    void OnFollowPet(bool isOn) => Save("ShowFollowPet", SystemSetting.ShowFollowPet = isOn);

    void OnFullScreen(bool isOn) => GameLoop.Current.Host.FullScreen = isOn;

    void OnLangCN() => ChangeLanguage(I18nMessagesManager.DefaultLanguage);

    void OnLangEN() => ChangeLanguage(I18nMessagesManager.EnglishLanguage);

    /// <summary>
    /// Asks NextOf just as the caption does, so a click picks the language that the button names.
    /// </summary>
    void OnLangOther() => ChangeLanguage(I18nMessagesManager.NextOf(OtherLanguages).Code);

    /// <summary>Keys switch it as well.</summary>
    void ShowScreen() => fullScreenSwitch.IsTicked = GameLoop.Current.Host.FullScreen;

    void ChangeLanguage(string language)
    {
        // The current language is neither set nor drawn again.
        if (I18nMessagesManager.CurrentLanguage == language)
            return;
        I18nMessagesManager.SetLanguage(language);
        UpdateLanguageLabel();
    }

    void UpdateLanguageLabel()
    {
        // First throws if the current language is not in the list, so a code passed to SetLanguage
        // must stand in Languages.
        _LangTitle.Text = I18nMessagesManager.gettext("语言") + ": " + I18nMessagesManager.Languages.First(static language => language.Code == I18nMessagesManager.CurrentLanguage).Name;
        // With no other language the button is hidden, and its caption is left alone because there
        // is no next one to name.
        _BtnOther.Node.Active = OtherLanguages.Count > 0;
        if (OtherLanguages.Count > 0)
            _BtnOther.Caption!.Text = I18nMessagesManager.NextOf(OtherLanguages).Name;
    }

    /// <summary>
    /// Written as "True" or "False", which whatever reads the preferences has to understand.
    /// </summary>
    static void Save(string name, bool isOn) => PlayerPreferences.SaveLocalString(name, isOn.ToString());
}
