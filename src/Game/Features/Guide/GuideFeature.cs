/*
 * Connects the tutorial to the rest of the game by handing out delegates and subscribing to
 * events, nearly all of which end in a call to GuideManager. GameStarts does the wiring, split by
 * source into screens, models and world, with battle and the world hold done in place. The other
 * hooks follow the session: the pointer is reset when it begins, the guides are set up when the
 * player enters, and their icons are cleaned when he leaves.
 */
using Game.App;

namespace Game.Features.Guides;

/// <summary>The tutorial: it hears what happens to the player and shows what can be done about it.</summary>
sealed class GuideFeature : IFeature
{
    /// <summary>After this story the player is left to himself, and shown where his first mission is.</summary>
    const int VillagePlot = 1601015;

    /// <summary>
    /// Looked up at each use, so the handlers below hold no manager of their own and reach
    /// whichever one is current when they fire.
    /// </summary>
    static GuideManager Guides => GuideManager.Instance;

    /// <summary>
    /// Each read builds new listeners.
    /// </summary>
    public IEnumerable<BaseDtoListener> Listeners =>
    [
        new PvpInviteNotifyListener(),
        new ChallengeInviteNotifyListener(),
        new LogonNotifyListener(),
    ];

    /// <summary>
    /// Meant to run once. The plain assignments would merely be replaced by a second run, but the
    /// event subscriptions would be added again and their guides called twice.
    /// </summary>
    public void GameStarts()
    {
        HookScreens(Surroundings.Current);
        HookModels(Neighbours.Current);
        HookWorld();
        var battle = BattleNeighbours.Current;
        battle.GuideRound = static round => Guides.ActiveBattleGuideRound(round);
        battle.KeepGuidingRound = static round => Guides.KeepActivePlotBattleGuideRound(round);
        battle.GuideCatching = static () => Guides.ActiveBattleGuideCatchPet();
        // Without a pointer the answer is false, so taps go through as usual.
        battle.TakesAllTaps = static () => PointToGameObject.Instance?.IsForceMode() is true;
        BattleManager.Instance.OnBattleResult += static (battle, win) => Guides.OnBattleResult(battle, win);
        var hold = WorldHold.Current;
        hold.HideGuide = static () => Guides.HideGuide();
        hold.CheckGuide = static () => Guides.CheckGuide();
    }

    public void SessionBegins() => PointToGameObject.ResetForRelogin();

    public void PlayerEnters() => Guides.Setup();

    public void PlayerLeaves() => Guides.CleanGuideIcon();

    /// <summary>
    /// Each slot holds one delegate, so assigning it elsewhere as well would cut the guide off from
    /// that screen.
    /// </summary>
    static void HookScreens(Surroundings screens)
    {
        screens.PlaceGuideIcons = static () => Guides.UpdateGuideIconPosition();
        screens.EndEquipmentGuide = static () => Guides.DisActiveGuideChangeNewEquip();
        // The same method serves both ways: false here ends the guide, while PetCanLearnSkill
        // passes true to start it.
        screens.EndSkillGuide = static () => Guides.ActivePetLearnSkillGuide(false, false);
        screens.KeepPetMixGuide = static () => Guides.KeepPetMixGuide();
        screens.KeepGodAltarGuide = static () => Guides.KeepGodAltarModuleGuide();
        screens.KeepGrowthGuide = static () => Guides.KeepLingxibeidouGuide();
        screens.GuideToGrowthHoles = static isFull => Guides.ActiveGuideLingxi(isFull);
        screens.GuideToHunt = static () => Guides.ActiveGuideAutoHangUp();
        screens.GuideToActivity = static canOpen => Guides.ActiveGuideOpenActive(canOpen);
        screens.GuideToSignBoard = static canSign => Guides.ActiveGuideSign(canSign);
        screens.KeepChallengeGuide = static () => Guides.KeepChallengeGuide();
        screens.GuideToTalents = static canChoose => Guides.ActiveGuideOpenTalent(canChoose);
        // The only slot here that skips GuideManager. TakeMark clears the mark as it reads it, so
        // the map gets true once and false until the guide sets it again.
        screens.TakeMapGuide = GuideUseSceneChangeProp.TakeMark;
        screens.GuideToMopUp = static waits => Guides.ActiveGuideOpenMopUpView(waits);
    }

    static void HookModels(Neighbours models)
    {
        // The flag is passed on in both states, so the guide also hears when the packet is no
        // longer full.
        models.PacketFull = static isFull => Guides.ActiveGuidePacketFull(isFull);
        models.NewPackItem = static item => Guides.ActiveNewPackItem(item);
        models.NewEquipment = static item => Guides.ActiveGuideChangeNewEquip(item);
        models.PetCardUsed = static () => Guides.ActiveGuideNewPetCard(false);
        models.PetCanLearnSkill = static () => Guides.ActivePetLearnSkillGuide(true, false);
        models.NewMail = static (isNew, type) => Guides.ActiveGuideNewMail(isNew, type);
        models.AllianceAsked = static isAsked => Guides.ActiveGuideGuildAlly(isAsked);
    }

    static void HookWorld()
    {
        var missions = MissionManager.Instance;
        // The mission id goes along as text, because guides are looked up by a type and a string
        // parameter.
        missions.Accepted += static mission => Guides.ActiveGuide(GuideManager.ActiveType_AcceptMission, $"{mission}");
        missions.Submitted += static mission => Guides.ActiveGuide(GuideManager.ActiveType_SubmitMission, $"{mission}");
        missions.Offered += static (mission, button) =>
        {
            // Only these two missions get a pointer to their submit button; other offers pass
            // without one.
            if (mission is 1011405 or 1011304)
                PointToGameObject.Instance?.PointTo(button, guideTip: "点击提交任务", offsetX: -100, offsetY: 40);
        };
        MissionGuidePathFinder.Instance.Led += static mission => Guides.ActiveGuideFromMissionGuide($"{mission}");
        WorldManager.Instance.HeroIdled += static () =>
        {
            // A pointer that already shows something is left alone. If there is no pointer, the
            // comparison with false fails as well and nothing starts.
            if (PointToGameObject.Instance?.HasPointTo() is false)
                Guides.ActiveGuideMissionPathFinder();
        };
        WorldManager.Instance.Began += static () => GuideAssistantManager.Instance.Setup();
        WorldManager.Instance.OnSceneChanged += static scene =>
        {
            // Entering a scene of this type starts the same guide as GuideToHunt. A scene without
            // a map matches nothing.
            if (scene.sceneMap?.sceneType == SceneMap.SceneType_Duplication)
                Guides.ActiveGuideAutoHangUp();
        };
        SceneStoryManager.Instance.OnPlotFinish += static plot =>
        {
            // The other stories end without a guide from here.
            if (plot == VillagePlot)
                Guides.ActiveGuideMissionPathFinder();
        };
    }
}
