using Game.Model;
using Game.UI;
using Game.World;

namespace Game.Features.Players;

/// <summary>What is to be seen in the world, and the language.</summary>
public sealed class SystemSetOtherContentPane : BaseTabContentView
{
    bool _showedFollowPet;

    [FromFile] public CheckBox skillSwitch;
    [FromFile] public CheckBox playerSwitch;
    [FromFile] public CheckBox followPetSwitch;
    [FromFile] public Label _LangTitle;

    protected override void OnCreated()
    {
        skillSwitch.IsTicked = SystemSetting.ShowEffect;
        playerSwitch.IsTicked = SystemSetting.ShowPlayer;
        followPetSwitch.IsTicked = _showedFollowPet = SystemSetting.ShowFollowPet;
        UpdateLanguageLabel();
    }

    protected override void OnDestroyed()
    {
        WorldManager.Instance.worldView?.CheckPlayerShowOrHide();
        if (SystemSetting.ShowFollowPet != _showedFollowPet)
            PetFollowers.Instance.CheckShowOrHideAllFollowPet();
    }

    void OnSkill(bool isOn) => Save("ShowEffect", SystemSetting.ShowEffect = isOn);

    void OnPlayer(bool isOn) => Save("ShowPlayer", SystemSetting.ShowPlayer = isOn);

    void OnFollowPet(bool isOn) => Save("ShowFollowPet", SystemSetting.ShowFollowPet = isOn);

    void OnLangCN() => ChangeLanguage(I18nMessagesManager.DefaultLanguage);

    void OnLangEN() => ChangeLanguage(I18nMessagesManager.EnglishLanguage);

    void ChangeLanguage(string language)
    {
        if (I18nMessagesManager.CurrentLanguage == language)
            return;
        I18nMessagesManager.SetLanguage(language);
        UpdateLanguageLabel();
    }

    void UpdateLanguageLabel()
    {
        var isChinese = I18nMessagesManager.CurrentLanguage == I18nMessagesManager.DefaultLanguage;
        _LangTitle.Text = I18nMessagesManager.gettext("语言") + ": " + (isChinese ? "中文" : "English");
    }

    static void Save(string name, bool isOn) => PlayerPreferences.SaveLocalString(name, isOn.ToString());
}
