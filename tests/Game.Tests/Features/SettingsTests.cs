/*
 * Works the panes of the system settings and checks what takes effect at once, what is stored and
 * what the server is told. OpenPane builds one pane from its prefab, and the tests tap its
 * switches or set its sliders. Calling SystemSetting.Setup again stands for a new start of the
 * game, since it reads the stored choices back. Destroying a pane matters as well: the one with
 * the tips sends its changes only then.
 */
using PracticeServer;

namespace Game.Tests.Features;

public class SettingsTests : PetScreenTest
{
    static PlayerConfigDto Config => PlayerModel.Instance.getPlayerConfigDto()!;

    /// <summary>
    /// T must be the component that sits on the prefab of this name, or Get finds nothing. The step
    /// lets the pane fill itself before it is read.
    /// </summary>
    T OpenPane<T>(string name) where T : BaseTabContentView
    {
        var pane = LayerManager.AddScreen($"Prefabs/Module/MainView/TabView/TabSysContent/{name}ContentPanePrefab", -10)!.Get<T>()!;
        Step();
        return pane;
    }

    [Fact]
    public void Volumes_are_heard_at_once_and_kept()
    {
        AudioManager.Instance.MusicVolume = 0.4f;
        var pane = OpenPane<SystemSetSoundContentPane>("SystemSetSound");
        // Opening the pane shows the volume but stores nothing; only a change by the player does.
        Assert.Equal((0.4f, ""), (pane.bgSlider.Value, PlayerPreferences.LoadLocalString("MusicVolume")));
        (pane.bgSlider.Value, pane.gameSlider.Value) = (0.25f, 0);
        // All three volumes are spoilt first, so the values after Setup can only come from
        // storage. The slider at 0 governs both sounds and clicks.
        AudioManager.Instance.MusicVolume = AudioManager.Instance.SoundVolume = Audio.Current.ClickVolume = 1;
        SystemSetting.Setup();
        Assert.Equal((0.25f, 0, 0), (AudioManager.Instance.MusicVolume, AudioManager.Instance.SoundVolume, Audio.Current.ClickVolume));
    }

    [Fact]
    public void What_is_to_be_seen_is_kept()
    {
        // With low memory the effects are off by default, and this default is not stored as if the
        // player had chosen it.
        SystemSetting.LowMemory = true;
        SystemSetting.Setup();
        var pane = OpenPane<SystemSetOtherContentPane>("SystemSetOther");
        Assert.Equal((false, ""), (pane.skillSwitch.IsTicked, PlayerPreferences.LoadLocalString("ShowEffect")));
        Tap("skillSwitch");
        Tap("followPetSwitch");
        // Tapped twice, with steps between, this switch ends where it began, while the other two
        // are turned on. Setup must then prefer these choices to the default for low memory.
        Tap("playerSwitch");
        Step(15);
        Tap("playerSwitch");
        SystemSetting.Setup();
        Assert.Equal((true, false, true), (SystemSetting.ShowEffect, SystemSetting.ShowPlayer, SystemSetting.ShowFollowPet));
        pane.Destroy();
        pane = OpenPane<SystemSetOtherContentPane>("SystemSetOther");
        Assert.Equal((true, false, true), (pane.skillSwitch.IsTicked, pane.playerSwitch.IsTicked, pane.followPetSwitch.IsTicked));
    }

    [Fact]
    public void Full_screen_is_switched_here_and_by_keys()
    {
        var pane = OpenPane<SystemSetOtherContentPane>("SystemSetOther");
        Tap("fullScreenSwitch");
        Assert.True(Loop.Host.FullScreen && pane.fullScreenSwitch.IsTicked);
        // Changed at the host, as a key does it, the state must reach the open pane's switch by
        // the next step.
        Loop.Host.FullScreen = false;
        Step();
        Assert.False(Loop.Host.FullScreen || pane.fullScreenSwitch.IsTicked);
    }

    [Fact]
    public void The_language_changes_at_once()
    {
        var pane = OpenPane<SystemSetOtherContentPane>("SystemSetOther");
        Assert.Equal("语言: 中文", pane._LangTitle.Text);
        Tap("_BtnEN");
        Assert.Equal(("Language: English", "en"), (pane._LangTitle.Text, I18nMessagesManager.CurrentLanguage));
        Tap("_BtnCN");
        Assert.Equal(("语言: 中文", "zh-CN"), (pane._LangTitle.Text, I18nMessagesManager.CurrentLanguage));
        Assert.False(pane._BtnOther.Node.Active);
    }

    [Fact]
    public void The_server_hears_only_what_has_changed_and_only_at_the_end()
    {
        // The starting values are fixed because only differences are sent: the first switch
        // changes, learnSwitch goes there and back and sends nothing, the third changes but is
        // refused.
        Config.challengeInviteEnable = true;
        Config.pvpInviteEnable = true;
        Config.surrenderMonster = false;
        var pane = OpenPane<SystemTipsContentPane>("SystemTips");
        _ = Asked;
        Tap("challengeSwitch");
        Tap("learnSwitch");
        Step(15);
        Tap("learnSwitch");
        Tap("surrenderSwitch");
        Assert.Empty(Asked);
        // The refusal is prepared before the pane goes, since its end sends the requests. The
        // refused setting keeps its old value in the config, the accepted one changes.
        Server.Script("/playerConfig/surrenderMonster", Answers.Error("现在不行"));
        pane.Destroy();
        Step();
        Assert.Equal(["/playerConfig/challengeInviteEnable False", "/playerConfig/surrenderMonster True"], Asked);
        Assert.Equal((false, true, false), (Config.challengeInviteEnable, Config.pvpInviteEnable, Config.surrenderMonster));
    }

    [Fact]
    public void A_choice_stays_though_the_server_has_not_answered_yet()
    {
        Config.pvpInviteEnable = true;
        // The answer is held back, so the second pane opens while the config is not yet confirmed.
        // It must show the new choice, and closing it must not send that again.
        Delay = 30;
        var pane = OpenPane<SystemTipsContentPane>("SystemTips");
        Tap("learnSwitch");
        pane.Destroy();
        pane = OpenPane<SystemTipsContentPane>("SystemTips");
        Assert.False(pane.learnSwitch.IsTicked);
        Step(30);
        Assert.Equal(["/playerConfig/pvpInviteEnable False"], Asked);
        pane.Destroy();
        Step();
        Assert.Equal((0, false), (Asked.Count, Config.pvpInviteEnable));
    }

    [Fact]
    public void Tables_are_deleted_after_a_question()
    {
        var folder = Path.Combine(Folders.Persistent, "data");
        Directory.CreateDirectory(folder);
        OpenPane<SystemAccountContentPane>("SystemAccount");
        Tap("CleanData");
        // The tap only brings up the question; the folder goes after the confirmation.
        Assert.True(Directory.Exists(folder));
        Confirm();
        // The deletion may still be running when Confirm returns, so the test looks again for up
        // to a minute.
        Assert.True(SpinWait.SpinUntil(() => !Directory.Exists(folder), TimeSpan.FromMinutes(1)));
    }

    [Theory]
    [InlineData(AgencyPlatform.ClientMode_test, false)]
    [InlineData(33, true)]
    public void The_channel_s_account_is_managed_by_its_kit(int channel, bool isManaged)
    {
        var kit = new ChannelKit();
        ServiceProviderManager.Setup(kit);
        // The kit and the channel are set before the pane opens, as it decides then whether to
        // show the account group.
        Version.ClientMode = channel;
        Assert.Equal(isManaged, OpenPane<SystemAccountContentPane>("SystemAccount").accountGroup.Active);
        if (isManaged)
            Tap("accountGroup/Account");
        Assert.Equal(isManaged ? ["AccountManager"] : [], kit.Asked);
    }

    [Theory]
    [InlineData("low", DisplayLevel.LOW, false)]
    [InlineData("high", DisplayLevel.HIGH, true)]
    public void The_display_level_sets_the_rhythm_of_the_screen(string box, DisplayLevel level, bool isSynchronous)
    {
        // Starting from the middle level makes both rows a real change, and shows that the old box
        // loses its tick.
        GameDisplayManager.Instance.SetDisplayLevel(DisplayLevel.MID);
        var pane = OpenPane<SystemSetDisplayContentPane>("SystemSetDisplay");
        Assert.True(pane.mid.IsTicked);
        Tap("Prefab/" + box);
        Assert.Equal((level, isSynchronous, false), (GameDisplayManager.Instance.GetDisplayLevel(), Loop.Host.VerticalSync, pane.mid.IsTicked));
    }
}
