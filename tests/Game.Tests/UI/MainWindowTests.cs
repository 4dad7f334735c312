/*
 * Opens the main window through ProxyMainModule and checks which functions and tabs it offers,
 * which panes it loads, what it hides in the world and how its texts follow the language. Most
 * checks compare strings: Functions lists the functions from left to right, and Shown gives the
 * title and the tabs. Both step the game, which also gives the window time to build. Prefabs of
 * panes are missing by default, so a test that needs one adds it first.
 */
namespace Game.Tests.UI;

public class MainWindowTests : MainWindowTest
{
    /// <summary>
    /// Ids of the rows that are raised to level 31, one above the player's, to take 强化 out of the
    /// strip.
    /// </summary>
    static readonly int[] Forge = [17, 18, 19, 20, 21, 22, 23, 50];

    [Fact]
    public void Functions_and_tabs_are_there_as_far_as_they_are_open()
    {
        Assert.Equal("洞府 角色 强化 妖灵 背包 社交 帮会 设置", Functions());
        Assert.Equal("洞府: ", Shown);

        ProxyMainModule.Close();
        // The window is closed before the data changes, so the next opening works out its
        // functions anew.
        Me.guildId = "";
        Rows([.. Forge.Concat([3, 6, 8, 52]).Select(static id => new FunctionOpen { id = id, grade = 31 })]);
        Assert.Equal("洞府 角色 妖灵 背包 社交 设置", Functions());
        ProxyMainModule.OpenPetCage();
        Assert.Equal("妖灵: [妖笼] 属性 装备 特技", Shown);
        ProxyMainModule.openMail(1);
        Assert.Equal("社交: 信件 [系统] 查找 QQ群", Shown);
        ProxyMainModule.OpenPlayerInfo();
        Assert.Equal("角色: [信息] 坐骑", Shown);
        Window.GetBelow<UITabViewController>()!.ShowTab(UITabViewController.Tab_Player_Mount);
        Assert.Equal("角色: 信息 [坐骑]", Shown);
    }

    [Fact]
    public void A_tab_that_is_not_offered_leaves_the_window_empty()
    {
        AddPane("TabPetContent/PetCageNavigatorContentPane");
        // Closing function 6 takes 技能 out of the pet tabs, and the single Tab row leaves the bag
        // with 宝石 alone.
        Rows(new FunctionOpen { id = 6, close = true }, new Tab { id = 1, type = 1, order = 2, key = "Tab_Packet_Gem", name = "宝石" });
        ProxyMainModule.OpenPetCage();
        Assert.Equal(("妖灵: [妖笼] 属性 装备 特技 阵型", 1), (Shown, Panes));
        ProxyMainModule.OpenPetSkill();
        // The skill tab isn't offered. Asked for within the function already shown, it changes
        // nothing, and the cage stays chosen.
        Assert.Equal("妖灵: [妖笼] 属性 装备 特技 阵型", Shown);
        ProxyMainModule.OpenPacket();
        Assert.Equal(("背包: 宝石", 0), (Shown, Panes));
        ProxyMainModule.OpenPetSkill();
        // Coming from the bag there is no chosen pet tab to keep, so none is in brackets and no
        // pane is shown.
        Assert.Equal(("妖灵: 妖笼 属性 装备 特技 阵型", 0), (Shown, Panes));

        // He hasn't asked for the one to which the window comes back.
        ProxyMainModule.CurrTabType = UITabViewController.Tab_Pet_Skill;
        ProxyMainModule.Close();
        ProxyMainModule.Open(false);
        Assert.Equal(("妖灵: [妖笼] 属性 装备 特技 阵型", 1), (Shown, Panes));
    }

    [Fact]
    public void A_missing_pane_is_looked_for_once()
    {
        ProxyMainModule.OpenPetCage();
        _ = Shown;
        for (var i = 0; i < 2; i++)
        {
            Click("Pet_Attribute");
            Click("Pet_Cage");
        }
        // The cage tab comes up three times, once on opening and twice by a click, yet the log has
        // one line for its pane: the miss is remembered.
        Assert.Single(Lines, static line => line.EndsWith("TabPetContent/PetCageNavigatorContentPane", StringComparison.Ordinal) && line.StartsWith("Spawn", StringComparison.Ordinal));
        Assert.Equal("妖灵: [妖笼] 属性 装备 技能 特技 阵型", Shown);
    }

    [Fact]
    public void The_world_comes_back_with_the_closing_of_the_window()
    {
        var scene = WorldStage.Current.Land!;
        var closed = new List<string>();
        ProxyMainModule.MainModuleCloseEvent += (function, tab) => closed.Add($"{function} {tab}");
        var pieces = new[] { "WorldLayer", "MainUIObject" }.Select(static name => SceneObject.Find(name)!).Append(scene).ToList();
        ProxyMainModule.OpenPetCage();
        Step(2);
        Assert.Equal([false, false, false], pieces.Select(static piece => piece.Active));
        ProxyMainModule.Hide();
        // Hiding gives back the world and the scene but not MainUIObject, the second piece;
        // closing brings back all three.
        Assert.Equal([true, false, true], pieces.Select(static piece => piece.Active));
        ProxyMainModule.resume();
        Assert.Equal([false, false, false], pieces.Select(static piece => piece.Active));
        ProxyMainModule.Close();
        // The repeated call must raise no second event, as the single entry in closed shows.
        ProxyMainModule.Close();
        Assert.Equal([true, true, true], pieces.Select(static piece => piece.Active));
        Assert.Equal(["Fun_Pet Tab_Pet_Cage"], closed);

        ProxyMainModule.Open(false);
        Assert.StartsWith("妖灵: [妖笼]", Shown);
        ProxyMainModule.Close();
        ProxyMainModule.ResetForRelogin();
        // With nothing remembered after the reset, even false leads to the first function and not
        // back to the pets.
        ProxyMainModule.Open(false);
        Assert.Equal("洞府: ", Shown);
    }

    [Fact]
    public void It_stays_closed_during_the_hunt_and_while_a_battle_begins()
    {
        PlayerModel.Instance.SetAutoHangUpActive(true);
        Assert.Null(ProxyMainModule.Open(true));
        PlayerModel.Instance.SetAutoHangUpActive(false);
        // The hunt has been ended, so from here on the lock is the only thing that refuses.
        UIManager.Instance.Lock.Take("battle");
        Assert.Null(ProxyMainModule.Open(true));
        // The lock is still held, and the bag opens all the same, with the other functions hidden.
        ProxyMainModule.OpenPackSackWithHideBottomTabBar();
        Step(2);
        Assert.Equal(["Packet(Clone)"], Window.GetAllBelow<TabItem>().Where(static item => item.Node.Active).Select(static item => item.Node.Name));
    }

    /// <summary>Settings and System are one word in this test's English.</summary>
    [Fact]
    public void All_texts_follow_the_language_there_and_back()
    {
        // Two pairs of Chinese words share one English word, so the way back can't be found from
        // the English text. The pattern for 万 also picks another argument in English, since the
        // units differ.
        Files["Localization/en/messages.mo"] = I18n.MoFileWriter.Write(false,
            ("设置", "System"), ("系统", "System"), ("其他", "Other"), ("其它", "Other"), ("声效", "Sound"), ("提示", "Hints"), ("管理", "Account"), ("确定", "OK"),
            ("洞府", "Cave"), ("角色", "Hero"), ("强化", "Forge"), ("妖灵", "Pets"), ("背包", "Bag"), ("社交", "Social"), ("帮会", "Guild"), ("{0}万", "{1:N0}k"));
        AddPane("TabSysContent/SystemSetOtherContentPanePrefab");
        ProxyMainModule.Open(true);
        Window.GetBelow<UITabViewController>()!.OpenSubTab(UITabViewController.FUN_SYS, UITabViewController.Tab_Sys_Other);
        _ = Shown;
        var texts = Texts();
        Assert.Contains("确定", texts);
        // The second round catches a label that loses its source text in the first change and
        // back.
        for (var i = 0; i < 2; i++)
        {
            Assert.True(I18nMessagesManager.SetLanguage("en"));
            Assert.Equal("System: Sound [Other] Hints Account", Shown);
            // Chinese characters lie above this code point, so a single label left untranslated
            // fails the check.
            Assert.DoesNotContain(Texts(), static text => text.Any(static letter => letter > '\u2E80'));
            I18nMessagesManager.SetLanguage("zh-CN");
            Assert.Equal(texts, Texts());
        }

        // Now the window is built while English is on, so its labels must find their Chinese texts
        // without ever having shown them.
        I18nMessagesManager.SetLanguage("en");
        ProxyMainModule.Close();
        ProxyMainModule.Open(false);
        _ = Shown;
        Assert.DoesNotContain(Texts(), static text => text.Any(static letter => letter > '\u2E80'));
        I18nMessagesManager.SetLanguage("zh-CN");
        Assert.Equal(texts, Texts());
    }

    static int Panes => Window.GetAllBelow<BaseTabContentView>().Count;

    static List<string> Texts() => [.. Window.GetAllBelow<Label>().Select(static label => label.Text)];

    string Functions()
    {
        ProxyMainModule.Open(true);
        Step(2);
        // Sorting by position gives the order that the player sees, whatever the order in the
        // tree.
        return string.Join(' ', Window.GetAllBelow<TabItem>().OrderBy(static item => item.Node.Position.X).Select(static item => item.Label.Text));
    }

    /// <summary>
    /// Takes the tab's name without its "Tab_" and sends the click straight to its node; a tab that
    /// isn't there fails the test at this point.
    /// </summary>
    void Click(string tab)
    {
        Window.GetAllBelow<UITabButton>().Find(button => button.getFunName() == "Tab_" + tab)!.Node.Send("OnClick");
        Step();
    }
}
