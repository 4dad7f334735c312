/*
 * Pairs picture names with the actions that bring up their screens, and walks through the login
 * screen and the world of a low-level player. The table only opens a screen; the picture is taken
 * by whoever goes through the table. Entries that press something inside a screen step some frames
 * first, because a press does not wait for its target. The login walk needs the login scene, so it
 * comes before anyone has logged in. The beginner's walk goes back to that scene and enters under
 * another name, which leaves the tour with a different hero.
 */
using PracticeServer.Web;

namespace Game.Tests.App;

/// <content>What players see of the screens after a click or two.</content>
sealed partial class PicturedTour
{
    /// <summary>The channel's files, with the activities and the news.</summary>
    readonly WebServer _web = new(0);

    (string Name, Action Open)[] States =>
    [
        ("letter with gift", () => { Open("Fun_Social", UITabViewController.Tab_Mail_System); Press("MailItemPrefab(Clone)/Row", 1); }),
        ("friend", static () => ProxyFriendInfoModuel.Open(FriendModel.Instance.getFriendList()![0])),
        ("present", static () => ProxyFriendInfoModuel.OpenPresent(FriendModel.Instance.getFriendList()![0])),
        ("chat", () => { Play.Step(600); ProxyChatPanelModule.Open("", ""); }),
        ("newcomer 1", ProxyNewBiePanel.Open),
        ("newcomer 2", () => OpenNewcomer("2")),
        ("newcomer 3", () => OpenNewcomer("3")),
        ("newcomer 4", () => OpenNewcomer("4")),
        ("welfare", ProxyPayWelfareMoudle.OpenPayWelfareMoudle),
        .. Enumerable.Range(0, 8).Select(tab => ($"activities {tab + 1}", (Action)(() => OpenActivities(tab)))),
        ("news", ProxyOperatingActivitiesModule.ShowNotice),
        ("dungeons", static () => ProxySingleDailyMissionContent.OpenDailyContent(ProxySingleDailyMissionContent.type_dailyMission)),
        ("bosses", static () => ProxySingleDailyMissionContent.OpenDailyContent(ProxySingleDailyMissionContent.type_bossList)),
        ("missions on offer", static () => ProxySingleDailyMissionContent.OpenMissionContent(ProxySingleDailyMissionContent.type_acceptable)),
        ("tower entry", TowerModel.Instance.OnClickTowerBtn),
        ("tower floor", () => { TowerModel.Instance.OnClickTowerBtn(); Play.Step(20); Press("BeginChallengeBtn"); }),
        ("map of the world", () => OpenMap("1_WorldMapButton")),
        ("map of the place", () => OpenMap("3_CurrSceneButton")),
        ("help", () => { ProxyMainModule.OpenLingxiBeidou(); Play.Step(20); Press("Help"); }),
        ("question", static () => WindowManager.openConfirmWindowUserDefault(I18nMessagesManager.gettext("购买体力"), "30", null)),
        ("item", static () => ProxyShowPropInfoModule.Open(DataCache.getArrayByCls<GeneralItem>()!.OfType<QVItem>().First())),
    ];

    /// <summary>
    /// Each panel is closed again before the next one opens, and the last one too, so that the
    /// start button is free when the tour logs in.
    /// </summary>
    void ShowLogin()
    {
        Keep("login");
        Show("login account", Screen.OnAccountClick, "CloseBtn");
        Show("login servers", Screen.serverPanel.ReSelectServer, "CloseButton");

        // An unwanted name only spares the picture: the panel is opened and closed all the same,
        // with thirty frames for each to settle.
        void Show(string name, Action open, string close)
        {
            open();
            Play.Step(30);
            Keep(name);
            Press(close);
            Play.Step(30);
        }
    }

    /// <summary>What a player sees who has not come far: much is still closed.</summary>
    void ShowBeginner()
    {
        const string Name = "main screen level 10", Beginner = "苏小满";
        if (!IsWanted(Name))
            return;
        // Asked for up front, as Keep would drop an unwanted picture only after the costly way out
        // of the world and in again.
        Leave();
        // Set on the server before the login, so that the client is told of level 10 when it
        // enters.
        Play.Server.Player(Beginner).Record.grade = 10;
        // LogIn types a name only if the input shows after its click. Entering the name here makes
        // the beginner the account in either case.
        Screen.OnAccountClick();
        Screen.GmAccountInputGroup.nameInput.Value = Beginner;
        StepSeconds(0.5);
        Click("GmAccountInputGroup/Ok");
        LogIn(Beginner);
        AwaitHero();
        Clear();
        // The icons of the tutorial take their places.
        Play.Step(90);
        Keep(Name);
    }

    void Open(string function, string tab)
    {
        ProxyMainModule.OpenTab(function, tab);
        Play.Step(20);
    }

    void OpenNewcomer(string tab)
    {
        ProxyNewBiePanel.Open();
        Play.Step(20);
        Press("TabButton_" + tab);
    }

    /// <summary>
    /// The tab counts from 0 and the picture from 1, so "activities 3" is tab 2. Only active
    /// buttons are counted, so the table's 0 to 7 need eight of them showing.
    /// </summary>
    void OpenActivities(int tab)
    {
        ProxyOperatingActivitiesModule.Open();
        StepUntil(static () => SceneObject.FindAny<OperationsController>() is not null);
        Play.Step(20);
        Layer.GetAllBelow<UITabButton>(withInactive: false)[tab].Node.Send("OnClick");
    }

    void OpenMap(string tab)
    {
        ProxyMapAndScenesModule.Open();
        Play.Step(20);
        Press(tab);
    }

    void ServeFiles()
    {
        var files = new WebFiles(Play.Server, _web.Address, 0);
        _ = _web.Run(files.Get);
        GameInfo.CHANNEL_ROOT = _web.Address + "/test";
    }
}
