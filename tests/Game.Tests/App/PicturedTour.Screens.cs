/*
 * Opens one screen after another for the player who is logged in, presses what leads further, and
 * keeps one picture of each result. Views lists what to open and press; Show works through such a
 * list and clears up after each entry, so entries don't depend on each other's windows. The word
 * for the kind goes before each name, both when asking whether a picture is wanted and when naming
 * it, so the same view can be shown again for another player. The lists need a player in the
 * world, since many entries read his friends, pets or shops.
 */
namespace Game.Tests.App;

/// <content>All screens, and what players see on them after a click or two.</content>
sealed partial class PicturedTour
{
    /// <param name="Clicks">What is pressed one after the other, as <see cref="Press"/> wants it; "" only waits, since some things take their time.</param>
    sealed record View(string Name, Action Open, params string[] Clicks)
    {
        /// <param name="screen">One of the screens that every player knows.</param>
        public View(string name, string screen, params string[] clicks) : this(name, AllScreens.OfPlayers.First(other => other.Name == screen).Open, clicks) { }
    }

    /// <summary>What is seen only inside another window or over a battle, or has nothing to tell this player.</summary>
    static readonly string[] NothingAlone =
    [
        "BattleReportTransition", "DongtianFuDi", "JuBaoPot", "SevenDayActivity",
        "OfflineExp", "Main FriendInternalCalls", "OperatingActivities Notice", "SingleDailyMissionContent AcceptAboutMission",
    ];

    /// <summary>
    /// Built anew at each access, and not once when the class loads, because an entry such as
    /// "tower floor" takes its method from TowerModel.Instance while the list is being made. What
    /// is behind a static lambda, such as the first friend in "friend", is looked up only when that
    /// view opens. An entry that names a screen takes its opener from AllScreens.OfPlayers, where
    /// the name must match exactly: First throws otherwise, and then the whole list fails, not just
    /// that entry. The names become part of the pictures' names, so they should differ from each
    /// other.
    /// </summary>
    static View[] Views =>
    [
        .. AllScreens.OfPlayers.Where(static screen => !NothingAlone.Contains(screen.Name)).Select(static screen => new View(screen.Name, screen.Open)),
        new("pets, gear of another", "Tab_Pet_Equipment", "/Next"),
        new("pets, piece of gear", "Tab_Pet_Equipment", "/Part_0"),
        new("pets, choose another", "Tab_Pet_Attribute", "petFigure"),
        new("pets, more stats", "Tab_Pet_Attribute", "/Info"),
        new("pets, details", "Tab_Pet_Attribute", "/More"),
        new("pets, feed", "Tab_Pet_Attribute", "/addPetExpBtn"),
        new("pets, skill books", "Tab_Pet_Skill", "/Books"),
        new("pets, more room", "Tab_Pet_Cage", "/expansionButton"),
        new("pets, by tier", "Tab_Pet_Cage", "/PetGradeFilter"),
        new("pets, tactics", "Tab_Pet_Team", "/ChangeSite"),
        new("pets, skills of another", "Tab_Pet_Skill", "/Next", "/Next"),
        new("hero, talent to raise", "Tab_Player_Talent", "/Upgrade"),
        new("hero, title to wear", "Tab_Player_Title", "TitleCellPrefab"),
        new("hero, another mount", "Tab_Player_Mount", "_grid/1"),
        new("bag, sale", "Tab_Packet_All", "/sellBtn"),
        new("bag, more room", "Tab_Packet_All", "/addBtn"),
        new("bag, gear", "Tab_Packet_All", "ItemCell_22101"),
        new("hint that waits", static () => PointToGameObject.Instance!.PointTo(SceneObject.Find("PetDrawBtn"), forceGuide: true)),
        new("pet to take in", static () => ProxyPetGetModule.OpenPetCatch("7", DataCache.getDtoByCls<Pet>(1007)!, null), "", "", ""),
        new("chapter", static () => StoryBlackScreen.Show(new() { stayTime = 9, alpha = 1, msg = "第五笔　回头" }, null), "", ""),
        new("forge, choose gear", "Forge Shengxing", "/Anvil/_equipmentItemPos"),
        new("shop, purchase", "Shop 1001", "/buyBtn"),
        new("mall, purchase", "SingleMallNavigatorContent", "/buyBtn"),
        new("renew, new values", "PetPropertyReset", "/Shuffle"),
        new("mix, one parent", "PetMix", "choices/Scroll/Grid/PetTextureCellPrefab"),
        new("mix, two parents", "PetMix", "choices/Scroll/Grid/PetTextureCellPrefab", "choices/Scroll/Grid/PetTextureCellPrefab"),
        new("mix, about a result", "PetMix", "choices/Scroll/Grid/PetTextureCellPrefab", "choices/Scroll/Grid/PetTextureCellPrefab", "NewPetsGroup/PetMixResultCell/showBtn"),
        new("altar, pet", "GodAltar", "choices/Scroll/Grid/PetTextureCellPrefab"),
        new("altar, materials", "GodAltar", "choices/Scroll/Grid/PetTextureCellPrefab", "works/Auto"),
        new("calls, ten pets", "PetDraw", "SuperButton", "", ""),
        new("shown pet, gear", "ChatShowPet", "TabButton_2"),
        new("shown pet, tricks", "ChatShowPet", "TabButton_3"),
        new("handbook, parents", "PetHandbook", "_grid/2", "/Pedigree"),
        new("calls, pet", "PetDraw", "Lv1Button", "", ""),
        new("letter with gift", static () => ProxyMainModule.OpenTab("Fun_Social", UITabViewController.Tab_Mail_System), "MailItemPrefab/Row"),
        new("friend", static () => ProxyFriendInfoModuel.Open(FriendModel.Instance.getFriendList()![0])),
        new("present", static () => ProxyFriendInfoModuel.OpenPresent(FriendModel.Instance.getFriendList()![0])),
        new("chat", static () => ProxyChatPanelModule.Open("", ""), [.. Enumerable.Repeat("", 7)]),
        new("chat, pets", static () => ProxyChatPanelModule.Open("", ""), "/petButton"),
        new("chat, things", static () => ProxyChatPanelModule.Open("", ""), "/propButton"),
        new("chat, faces", static () => ProxyChatPanelModule.Open("", ""), "/Emoji"),
        .. Enumerable.Range(1, 4).Select(static tab => new View($"newcomer {tab}", ProxyNewBiePanel.Open, $"TabButton_{tab}")),
        new("welfare", ProxyPayWelfareMoudle.OpenPayWelfareMoudle),
        .. Enumerable.Range(1, 8).Select(static tab => new View($"activities {tab}", ProxyOperatingActivitiesModule.Open, $"/{tab}_TabButton_[0-9]+")),
        new("news", ProxyOperatingActivitiesModule.ShowNotice),
        new("dungeons", static () => ProxySingleDailyMissionContent.OpenDailyContent(ProxySingleDailyMissionContent.type_dailyMission)),
        new("missions on offer", static () => ProxySingleDailyMissionContent.OpenMissionContent(ProxySingleDailyMissionContent.type_acceptable)),
        new("tower, choice of floors", "Tower", "/Start"),
        new("tower floor", TowerModel.Instance.OnClickTowerBtn, "BeginChallengeBtn"),
        new("arena, heroes", "Challenge", "/Heroes"),
        new("other servers, stairs", "CrossPvP", "/Stairs"),
        new("other servers, ranking", "CrossPvP", "/Ranking"),
        new("lights, pet", "LingxiBeidou LingxiBeidou", "/Hole1"),
        new("map of the world", ProxyMapAndScenesModule.Open, "1_WorldMapButton"),
        new("map of the place", ProxyMapAndScenesModule.Open, "3_CurrSceneButton"),
        new("players nearby", ProxyMapAndScenesModule.Open, "3_CurrSceneButton", "/showBtn"),
        new("guild, notice", "Tab_Guild_Info", "/updateNoticeBtn"),
        new("guild, member", "Tab_Guild_Member", "/optBtn"),
        new("guild, possible allies", "Tab_Guild_Diplomacy", "/findAllyGuildButton"),
        new("guild, future allies", "Tab_Guild_Diplomacy", "/approvalAlliancesButton"),
        new("guilds", ProxyGuildModule.OpenRank),
        new("charm", static () => ProxyCharmModule.Open(30)),
        new("letter to a friend", static () => ProxyFriendInfoModuel.Open(FriendModel.Instance.getFriendList()![0]), "/Write"),
        new("silver", static () => ProxyShopModule.OpenBuySilver(10000)),
        new("download", ProxyDownloadPanel.Open),
        new("promotions", ProxyOperatingActivitiesModule.OpenActivityTips),
        new("help", ProxyLingxiBeidouModule.OpenLingxiBeidou, "/Help"),
        new("question", StaminaForSale.OfferPowerPoint),
        new("item", static () => ProxyShowPropInfoModule.Open(DataCache.getArrayByCls<GeneralItem>()!.OfType<QVItem>().First())),
    ];

    /// <summary>
    /// The kind keeps names apart: the view "newcomer 1" becomes "screen newcomer 1" here, while
    /// the newcomer's own round makes names like "newcomer Tab_Pet_Cage".
    /// </summary>
    void ShowScreens() => Show("screen", Views);

    /// <summary>
    /// Each view goes through the same order: choose the pet, open, wait for loading, settle,
    /// click, keep, clear. Only the state after the last click is kept, so a step in between needs
    /// an entry of its own, as "mix, one parent" and "mix, two parents" have. Nothing is caught
    /// here: if a view throws, those after it are left out.
    /// </summary>
    void Show(string kind, IEnumerable<View> views)
    {
        foreach (var (name, open, clicks) in views)
        {
            // Asked before anything is opened, so a view that isn't wanted costs no time and
            // leaves no windows behind.
            if (!IsWanted($"{kind} {name}"))
                continue;
            // Whoever wears something has more to show.
            PetCageModel.Instance.CurrPet = PetCageModel.Instance.getPets().MaxBy(static pet => pet.equipmentDtos.Count);
            // Set again for each view, since the one before may have moved on to another pet, as
            // "/Next" does. Among equals MaxBy takes the first, and without any pets it gives
            // null.
            open();
            // Gives the screen a frame to begin loading; without it the wait below could find no
            // tip yet and end too early.
            Play.Step();
            // Some screens read files of the web first.
            StepUntil(static () => !RequestLoadingTip.Current.IsShown);
            // Counted only after loading, so a slow answer takes nothing from the time in which
            // the window settles.
            Play.Step(45);
            // In order, as a later click may need what an earlier one has opened: "/showBtn" of
            // "players nearby" comes after "3_CurrSceneButton".
            foreach (var end in clicks)
            {
                if (end != "")
                    Press(end);
                // "calls, ten pets" thus waits 40 + 85 + 85 = 210 steps from its click to the
                // picture, and "chat", with seven empty entries, 7 * 85 = 595 after settling.
                Play.Step(end == "" ? 85 : 40);
            }
            Keep($"{kind} {name}");
            // Comes after the picture, as it takes away what the picture shows, and before the
            // next view, which would otherwise open on top of this one.
            Clear();
        }
    }
}
