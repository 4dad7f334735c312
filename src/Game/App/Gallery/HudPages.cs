/*
 * Fills the game's shared models and tables with made-up data, then lays the main screen's prefabs
 * over a village map. HudPage.Build keeps the order: map, tables, news, player, Prepare and world
 * come before the prefabs, missions and chat after them. The two pages override the data, and the
 * full one also extends Build to add guides and open pieces that hide themselves. The models are
 * reached through statics and outlive the page, so Build drops or overwrites what an earlier page
 * left there.
 */
using Game.Features.Chat;
using Game.Features.Downloads;
using Game.Features.Guides;
using Game.Features.Hud;
using Game.Features.Maps;
using Game.Features.Welfare;
using Game.Model;
using Game.UI;
using Game.World;

namespace Game.App.Gallery;

/// <summary>The main screen over the village, with a player's record and tables of the page's own.</summary>
abstract class HudPage(string name) : IGalleryPage
{
    public string Name => "Main screen, " + name;

    public bool FillsScreen => true;

    /// <summary>
    /// Rows of different types may stand in any order, as Build sorts them into tables. The
    /// missions point here by number: npcId, missionTargetId and sceneId 1 need the Npc,
    /// MissionTarget and SceneMap with id 1. Missions is virtual, so a page that overrides it gets
    /// its own missions into the tables too.
    /// </summary>
    protected virtual IEnumerable<object> Rows =>
    [
        new StaticConfig { id = QVStaticConfigs.MI_OPEN, value = "1" },
        new StaticConfig { id = QVStaticConfigs.PLAYER_MAX_PACT, value = "100" },
        new SceneMap { id = 1, name = "西山昆仑" },
        new Npc { id = 1, name = "沈问平" },
        new MissionTarget { id = 1, name = "青藤小妖" },
        .. Missions,
    ];

    /// <summary>
    /// Built anew at each read. Build reads it twice, once for the tables and once for the mission
    /// book, and the two sets match by id, not by reference.
    /// </summary>
    protected virtual IEnumerable<Mission> Missions =>
    [
        Task(1, Mission.MissionType_Trunk, "山雨欲来", new SubmitCondition_13 { npcId = 1, talkCount = 1 }),
        Task(2, Mission.MissionType_Branch, "竹林里的笛声", new SubmitCondition_1 { missionTargetId = 1, missionTargetCount = 10 }),
    ];

    protected abstract QVPlayerDto Player { get; }

    protected abstract SceneDto Scene { get; }

    public virtual void Build(SceneObject parent)
    {
        new MapPage("1340").Build(parent);
        // One table for each run-time type, under the type's full name. The usual page's rows give
        // five: two StaticConfig, one SceneMap, one Npc, one MissionTarget and two Mission.
        DataCache.setup(Rows.GroupBy(static row => row.GetType()).ToDictionary(static table => table.Key.FullName!, static table => new DataList { items = [.. table] }));
        // These three go before Prepare, which sets marks on HudNews.Current and, on the full
        // page, static fields of both proxies. Dropping them later would undo that.
        Lifetime.Drop<HudNews>();
        Lifetime.Drop<ProxyNewBiePanel>();
        Lifetime.Drop<ProxyDownloadPanel>();
        // The record goes in first, so that Prepare sets its flags on a model that already has its
        // player.
        PlayerModel.Instance.UpdateDto(Player);
        Prepare(PlayerModel.Instance, HudNews.Current);
        var world = new WorldModel();
        world.UpdateSceneDto(Scene);
        WorldManager.Instance.Put(world);
        // A piece whose prefab doesn't load is left out without an error. The names matter: the
        // full page looks up MainUIObject by its name.
        foreach (var piece in (string[])["JoystickAnchor", "MainUIObject", "BottomRightAnchor"])
            if (Resources.Load<SceneObject>("Prefabs/App/" + piece) is { } template)
                parent.AddChild(template).Name = piece;
        var book = MissionManager.Instance.model;
        // The book is shared, so missions of the page shown before are cleared before this page's
        // are added.
        book.Forget();
        foreach (var mission in Missions)
            book.AddMission(new() { missionId = mission.id, status = PlayerMissionDto.PlayerMissionStatus_Progress });
        // With no joystick on the page the list is empty and nothing happens.
        foreach (var part in parent.FindBelow("VirtualJoystick")?.GetAllBelow<Sprite>() ?? [])
            part.Alpha = 1;
        ChatController.Instance?.AddMessage(ChannelTalk.ChannelType_WorldChannel, "延维塔三十层，来个会治疗的。荷盖蛙也行，会回春就好，茶馆门口集合。");
    }

    protected static Mission Task(int id, int type, string name, SubmitCondition condition) =>
        new() { id = id, type = type, name = name, sceneId = 1, submitConditions = new() { submitConditionArray = [condition] } };

    protected virtual void Prepare(PlayerModel player, HudNews news) { }

    /// <summary>
    /// Values that both pages share; the caller gives what differs. The experience is 5800 of 9000
    /// needed, about 64 percent, and maxPoint is 120, which a page with more points has to raise.
    /// </summary>
    protected static QVPlayerDto Someone(string name, int grade, WealthNotify wealth, VipDto vip) => new()
    {
        id = "7",
        nickname = name,
        grade = grade,
        gender = QVPlayerDto.Gender_Male,
        guildId = "1",
        guildName = "",
        wealth = wealth,
        vip = vip,
        titleIds = [],
        equipmentDtos = [],
        buffs = [],
        playerPlots = [],
        gameOnHookDto = new(),
        expGrade = new ExpGrade { id = grade, needExp = 9000, maxPoint = 120 },
        exp = 5800,
    };
}

/// <summary>An evening of an ordinary player.</summary>
sealed class UsualHudPage() : HudPage("usual")
{
    /// <summary>
    /// Sums in the middle of their ranges: 98 of 120 points, and 56 pacts where PLAYER_MAX_PACT in
    /// Rows is 100.
    /// </summary>
    protected override QVPlayerDto Player => Someone("顾晚舟", 68, new() { silver = 15_990_000, gold = 3280, point = 98, pact = 56 }, new() { vipId = 6 });

    protected override SceneDto Scene => new() { name = "桃源乡", playerDtos = [] };

    protected override void Prepare(PlayerModel player, HudNews news)
    {
        player.setFistPayActivety(true);
        player.setActivety(true);
        player.setActivetyReward(false);
        news.IsHubMarked = news.IsPetMarked = news.IsDailyMarked = true;
        news.BossScene = 1;
    }
}

/// <summary>Everything at once, with the longest texts and sums.</summary>
sealed class FullHudPage() : HudPage("full")
{
    /// <summary>
    /// Ids 1001 to 1014 with icons 4001 to 4014. Player gives out buffs by the same ids, so both
    /// counts of 14 must change together.
    /// </summary>
    protected override IEnumerable<object> Rows => base.Rows.Concat(
        Enumerable.Range(0, 14).Select(static i => new com.zevazozadu.qv.modules.buff.data.Buffer { id = 1001 + i, icon = (4001 + i).ToString(), description = "" }));

    protected override QVPlayerDto Player
    {
        get
        {
            var player = Someone("云中谁寄锦书来吗", 100, new() { silver = 1_000_000, gold = 1_000_000, point = 1120, pact = 100 }, new() { vipId = 15 });
            // Someone sets 120, which the 1120 points here would exceed.
            player.expGrade!.maxPoint = 1250;
            // The time grows with the square of i, so that short and long remainders stand side by
            // side: 3000 for the first, 43,000 for the second, 6,763,000 for the last.
            for (var i = 0; i < 14; i++)
                player.buffs.Add(new() { buffId = 1001 + i, remainTime = 3000 + i * i * 40_000 });
            return player;
        }
    }

    protected override SceneDto Scene => new() { name = "西山昆仑秘境三层", playerDtos = [] };

    protected override IEnumerable<Mission> Missions =>
    [
        .. base.Missions,
        Task(3, Mission.MissionType_Newbie, "寻回失落在瀑布下的星图残卷", new SubmitCondition_14 { description = "穿过雾气最重的那片松林，到瀑布底下听一听水声" }),
        Task(4, Mission.MissionType_Branch, "渡口的规矩", new SubmitCondition_22 { gold = 1_000_000 }),
    ];

    protected override void Prepare(PlayerModel player, HudNews news)
    {
        player.setFistPayActivety(true);
        player.setActivety(true);
        player.setActivetyReward(true);
        news.IsHubMarked = true;
        news.IsPetMarked = true;
        news.IsPetDrawMarked = true;
        news.IsDailyMarked = true;
        news.HasActivityTips = true;
        news.BossScene = 1;
        news.GuildBattle = new() { remainTime = 4000, sceneId = 2 };
        news.IsGuildBattleRanked = true;
        ProxyNewBiePanel.sevenDayTabToggle = ProxyNewBiePanel.rewardFlags[1] = true;
        ProxyDownloadPanel._needToDownLoad = true;
    }

    public override void Build(SceneObject parent)
    {
        // Must come first: the lines below look for pieces that it places, and ChatController and
        // the models are filled by then.
        base.Build(parent);
        var hints = Place("GuideUIAnchor");
        // The left side is evaluated first, so the hint is already a child when ChildCount is
        // read. In an anchor that starts empty the six hints get places 0 to 5.
        foreach (var name in (string[])["GuideNewMailButton", "SignGuideButton", "GuideTalent", "GuideLingxi", "GuideReward", "GuidePacketFullButton"])
            Add(hints, "Guide/" + name).LocalPosition = GuideManager.PositionOf(hints.ChildCount - 1);
        var helper = Add(Place("GuidAssistantAnchor"), "Guide/GuideAssistantGeneric");
        helper.LocalPosition = GuideAssistantManager.Place;
        helper.Get<BaseGuideAssistant>()!.Init(new() { subject = "延维塔开启啦", description = "延维塔共有一百层，每一层都有妖灵把守，越往上越凶猛。每五层可以抽取一次宝物。", tip = "点击前往" });
        helper.FindChild("UIFrame")!.Active = true;
        // Switched off after Init has filled in the texts, so that the component's own updates
        // leave the opened frame alone.
        helper.Get<BaseGuideAssistant>()!.Enabled = false;
        var hud = parent.FindChild("MainUIObject")!;
        Add(hud.FindChild("TopRightCopyAnchor")!, "Module/GuildModulePrefab/TopRightGuild").LocalPosition = new(-64, -308, 0);
        hud.FindChild("TopLeftAnchor/EscortContainer/remainTimeLbl")!.Get<Label>()!.Text = "00:29:59";
        var gift = hud.FindChild("TopLeftAnchor/UpgradeReward")!.Get<UpgradeRewardButton>()!;
        (gift.RewardInfo.Text, gift.ItemQualitySprite.SpriteName) = ("100级", "ItemQuality_4");
        gift.ItemIcon.Node.GetOrAdd<IconAtlasSprite>().UpdateIcon("6032");
        hud.FindChild("TopRightAnchor/Treasure/SceneName")!.Get<Label>()!.Text = "西山昆仑秘境三层";
        hud.FindChild("BottomRight/MissionGuideButton/missionGO/mission_npc_name")!.Get<Label>()!.Text = "云中谁寄锦书来";
        ShowAll(hud);
        ChatController.Instance?.marqueeTextList.AddWhiteText("恭喜云中谁寄锦书来在两仪门中获得了传说中的妖灵云冠雀！");

        SceneObject Place(string name)
        {
            // AppManager serves as a source here: one anchor is copied under the page, so it goes
            // when the page goes. The copy and all below it take the page's layer.
            var place = Resources.Load<SceneObject>("Prefabs/App/AppManager")!.FindChild(name)!.Copy(parent, name);
            place.SetLayerBelow(parent.Layer);
            return place;
        }
    }

    /// <summary>What hides itself at the start, as there is no server to tell of it.</summary>
    static void ShowAll(SceneObject hud) => hud.Get<HudEntries>()!.CallLater(() =>
    {
        // Switched off before its node is opened below, so that its updates don't work against the
        // pieces and the text set by hand.
        hud.FindChild("TopRightAnchor/Treasure")!.Get<TreasureController>()!.Enabled = false;
        foreach (var piece in (string[])["TopLeftAnchor/EscortContainer", "TopLeftAnchor/UpgradeReward/Face", "TopRightAnchor/Treasure", "TopRightAnchor/Treasure/Guide/Compass",
            "TopRightAnchor/ActivityGroup/onLineRewardBtn", "TopRightAnchor/ActivityGroup/paywelfare", "BottomRight/MissionGuideButton/missionGO"])
            hud.FindChild(piece)!.Active = true;
        hud.FindChild("TopRightAnchor/Treasure/Guide/Compass/Tip")!.Get<Label>()!.Text = "距藏宝点 很远";
        // Comes last, so that the entries are arranged with the newly opened ones among them.
        hud.Get<HudEntries>()!.Arrange();
    }, 0.1);

    /// <summary>
    /// Unlike the pieces in HudPage.Build, a prefab missing here stops the page with an exception.
    /// </summary>
    static SceneObject Add(SceneObject parent, string file) => parent.AddChild(Resources.Load<SceneObject>("Prefabs/" + file)!);
}
