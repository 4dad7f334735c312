/*
 * Turns events of battles, windows, the player's goods and the world into calls on GuideManager,
 * and at a few places straight into a pointer or a tip. GameStarts subscribes to screens, battles
 * and the world, PlayerEnters sets the manager up and then subscribes to the player's own models,
 * and PlayerLeaves clears the icons. The handlers are static lambdas without state, so whatever a
 * guide must remember lies elsewhere. Calling GameStarts twice would make its handlers run twice.
 */
using Game.Battle;
using Game.Features.Activities;
using Game.Features.Items;
using Game.Features.Pets;
using Game.Features.Players;
using Game.Features.Social;
using Game.Model;
using Game.Net;
using Game.Story;
using Game.UI;
using Game.World;

namespace Game.Features.Guides;

/// <summary>The tutorial: it hears what happens to the player and shows what can be done about it.</summary>
sealed class GuideFeature : IFeature
{
    /// <summary>Its width in a talk, in the pointer's units. Other missions stand above and below it.</summary>
    const float MissionButton = 380;

    /// <summary>
    /// Looked up anew at each use, so a handler added at the start of the game reaches the manager
    /// that is current when the event comes.
    /// </summary>
    static GuideManager Guides => GuideManager.Instance;

    public IEnumerable<BaseDtoListener> Listeners =>
    [
        new PvpInviteNotifyListener(),
        new ChallengeInviteNotifyListener(),
        new LogonNotifyListener(),
    ];

    public void GameStarts()
    {
        FollowScreens();
        HookWorld();
        // The opening plot is asked about first: there the round picks the guide, whatever the
        // battle. Elsewhere only a lesson counts, and its round makes no difference.
        BattleManager.Instance.CommandsWanted += static (battle, round) =>
        {
            if (WorldManager.GameStartPlotMode)
                Guides.ActiveBattleGuideRound(round);
            else if (BattleManager.IsLesson(battle))
                Guides.ActiveBattleGuideCatchPet();
        };
        BattleManager.Instance.CommandsGiven += static round => Guides.KeepActivePlotBattleGuideRound(round);
        BattleManager.Instance.OnBattleResult += static (battle, win) => Guides.OnBattleResult(battle, win);
        // BattleGuideRound2 ends with a step that has no successor, so a battle left at that point
        // would not finish it by itself.
        UIManager.Instance.WorldReturned += static _ =>
        {
            Guides.EndBattleGuides();
            Guides.UpdateGuideIconPosition();
        };
        // A FeatureGuide can't begin while the main screen is inactive, so its uncovering is a
        // moment to look again.
        UIManager.Instance.CoverChanged += static isCovered =>
        {
            if (isCovered)
            {
                Guides.HideGuide();
                return;
            }
            Guides.CheckGuide();
        };
    }

    /// <summary>
    /// Setup comes first, so that no event followed here reaches a manager that isn't ready.
    /// </summary>
    public void PlayerEnters()
    {
        Guides.Setup();
        FollowGoods();
        FollowPets();
        FollowActivities();
    }

    public void PlayerLeaves() => Guides.CleanGuideIcon();

    /// <summary>
    /// These events belong to the classes and not to a single window, so one subscription serves
    /// each window opened later. Added at every entry of a player, the handlers would pile up.
    /// </summary>
    static void FollowScreens()
    {
        // If the guide itself opened the pane, PutOn has cleared _isWaiting before, and
        // GuideChangeNewEquip loses its icon but still leads to the button.
        PetEquipmentInfoContent.Opened += static () => Guides.DisActiveGuideChangeNewEquip();
        PetMixController.SkillChosen += static () => Guides.GoOnAtPetMix();
        TabPetSkillInfoContent.PetShown += static () => Guides.ActivePetLearnSkillGuide(false, false);
        PetMixController.ParentChosen += static () => Guides.KeepPetMixGuide();
        GodAltarController.Opened += static () => Guides.KeepGodAltarModuleGuide();
        GodAltarController.PetChosen += static pet => Guides.GoOnAtGodAltar(pet);
    }

    static void FollowGoods()
    {
        var bag = PacketModel.Instance;
        bag.RoomChecked += static isFull => Guides.ActiveGuidePacketFull(isFull);
        bag.StackChanged += static stack => Guides.ActiveNewPackItem(stack);
        bag.EquipmentGained += static equipment => Guides.ActiveGuideChangeNewEquip(equipment);
        PropUse.Instance.Used += static item => Guides.OnItemUsed(item);
        MailModel.Instance.UnreadChanged += static (isNew, type) => Guides.ActiveGuideNewMail(isNew, type);
        GuildModel.Instance.AllyWaits += static waits => Guides.ActiveGuideGuildAlly(waits);
    }

    static void FollowPets()
    {
        PetCageModel.Instance.SkillInReach += static () => Guides.ActivePetLearnSkillGuide(true, false);
        LingxiBeidouManager.Instance.Filled += static isFull => Guides.ActiveGuideLingxi(isFull);
        LingxiBeidouManager.Instance.Opened += static () => Guides.KeepLingxibeidouGuide();
    }

    static void FollowActivities()
    {
        CopyModel.Instance.LayerEntered += static () => Guides.ActiveGuideAutoHangUp();
        CopyModel.Instance.HeroIdled += static () => Guides.ActiveGuideFindMonsterInCopy();
        ActiveManager.instance.BoxesWait += static wait => Guides.ActiveGuideOpenActive(wait);
        ProxySignBoardModule.SignInWaits += static waits => Guides.ActiveGuideSign(waits);
        ChallengeUIInfoModel.Instance.Opened += static () => Guides.KeepChallengeGuide();
        ChallengeUIInfoModel.Instance.RewardWaits += static waits => Guides.ActiveChallengeAwards(waits);
        TowerModel.Instance.PrizesWait += static wait => Guides.ActiveGuideOpenMopUpView(wait);
        // PointsLeft carries no flag, so two events stand in for one: points left pass true, the
        // opened window passes false.
        UITalentManger.Instance.PointsLeft += static () => Guides.ActiveGuideOpenTalent(true);
        UITalentManger.Instance.Opened += static () => Guides.ActiveGuideOpenTalent(false);
    }

    static void HookWorld()
    {
        var missions = MissionManager.Instance;
        missions.Accepted += static mission => Guides.ActiveGuide(GuideManager.ActiveType_AcceptMission, $"{mission}");
        missions.Submitted += static mission => Guides.ActiveGuide(GuideManager.ActiveType_SubmitMission, $"{mission}");
        // The pattern also fails on null, so a mission the player doesn't have gets no arrow. The
        // offset is -380 / 2 = -190, half the button's width to the left.
        missions.Offered += static (mission, button) =>
        {
            if (mission is Known.Mission.LostPage or Known.Mission.ComingRain
                && MissionManager.Instance.model.GetPlayerMissionDto(mission) is { status: PlayerMissionDto.PlayerMissionStatus_Submitable })
                PointToGameObject.Instance?.PointTo(button, guideTip: "点击提交任务", offsetX: -MissionButton / 2, offsetY: 10, dir: GuideTipDirection.LeftBottom);
        };
        // The obstacle is told on the way already, because in the battle BattleGuideCatchPet would
        // show it in place of its lesson.
        MissionGuidePathFinder.Instance.Led += static mission =>
        {
            Guides.ActiveGuideFromMissionGuide($"{mission}");
            // He can still see to it.
            if (mission == Known.Mission.LostLamb)
                TipManager.AddRedTip(PetCatching.Obstacle);
        };
        // Without a pointer the result is null, which is not false, so nothing starts. Only a
        // pointer that exists and points at nothing lets the way to the mission begin.
        WorldManager.Instance.HeroIdled += static () =>
        {
            if (PointToGameObject.Instance?.HasPointTo() is false)
                Guides.ActiveGuideMissionPathFinder();
        };
        // Setup can be repeated: it empties the queue and takes its level-up handler off before
        // adding it again.
        WorldManager.Instance.Began += static () => GuideAssistantManager.Instance.Setup();
        SceneStoryManager.Instance.OnPlotFinish += static plot =>
        {
            if (plot == Known.Plot.Village)
                Guides.ActiveGuideMissionPathFinder();
        };
    }
}
