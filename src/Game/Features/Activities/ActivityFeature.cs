/*
 * Connects the daily activities to the rest of the game by handing over push listeners and a tab,
 * and by adding handlers to other areas' events. GameStarts wires up the managers and the
 * functions of the characters in the world, PlayerEnters wires up the player's model, and LoadNews
 * sets up the activity list and the boss. After a battle, GoOn and GoOnInTower both hear the same
 * event and pick out their own kinds of battle by type. Nothing is unsubscribed here, so running a
 * wiring method twice on the same objects would make its handlers run twice.
 */
using Game.Battle;
using Game.Features.MainWindow;
using Game.Features.Missions;
using Game.Model;
using Game.Net;
using Game.UI;
using Game.World;
using static Game.Features.MainWindow.UITabViewController;

namespace Game.Features.Activities;

/// <summary>What a day has to offer: dungeons, escorts, the tower, the arena, the boss.</summary>
sealed class ActivityFeature : IFeature, IMainTabs
{
    public IEnumerable<BaseDtoListener> Listeners =>
    [
        new CopyPassNotifyListener(),
        new MazeDelayResultDtoListener(),
        new EscortBuffNotifyListener(),
        new ActiveEventNotifyListener(),
        new PlayerActiveResetNotifyListener(),
        new TowerNotifyListener(),
        new TowerStateUpdateNotifyListener(),
        new TowerLevelUpdateNotifyListener(),
        new TowerAutoGameStopNotifyListener(),
        new CrossPvpGameVideoListener(),
    ];

    /// <summary>
    /// Null as long as the world has no model or no scene. The patterns that test it then simply
    /// fail, so the callers need no null check of their own.
    /// </summary>
    static SceneMap? Scene => WorldManager.Instance.worldModel?.sceneDto?.sceneMap;

    public IEnumerable<MainTab> Tabs =>
    [
        new(FUN_DONGFU, Tab_Dongfu_Main, "洞府", "TabDongfuContent/DongfuContainer"),
    ];

    public void GameStarts()
    {
        var functions = NpcFunctions.Current;
        functions.Add(NpcFunction.NpcFunctionType_ESCORT_INIT, static _ => ProxyEscortModule.Open());
        functions.Add(NpcFunction.NpcFunctionType_ESCORT_FINIAH, static _ => PlayerBuffControl.DoWhenEscortFinish(), ProxyEscortModule.JudgePlayerHasEscortBuff);
        functions.Add(NpcFunction.NpcFunctionType_Cycle_refresh_daily, static _ => ProxyBountyMissionsModule.Open());
        functions.Add(NpcFunction.NpcFunctionType_Copy, ProxyCopyModule.Open, insteadOfTalk: true);
        UIManager.Instance.RoomNeeded += ProxyEscortModule.Close;
        UIManager.Instance.RoomNeeded += static () => ProxyCrossPvPModuel.Close(needOpenMainModule: false);
        WorldManager.Instance.Began += EscortLoad.Resume;
        BattleManager.Instance.OnBattleResult += GoOn;
        WorldManager.Instance.PlayerTapped += static player =>
        {
            // A tap counts as an escort matter only if the tapped player has an escort and the
            // scene is an escort scene; any other tap is ignored here.
            if (player.escortId > 0 && Scene is { sceneType: SceneMap.SceneType_Escort })
                ProxyEscortModule.RoleEscort(player);
        };
        WorldManager.Instance.RobberyWanted += ProxyEscortModule.RoleEscort;
        MissionManager.Instance.ListWanted += ProxySingleDailyMissionContent.OpenAcceptedMission;
        // The server forgets who waits when he is gone, and the lobby can't be closed while it searches.
        LinkLoss.Current.Lost += ProxyCrossPvPModuel.CancelSignup;
        BattleManager.Instance.OnBattleResult += GoOnInTower;
        SystemTimeManager.NewDay += static () => ProxyCopyModule.Wish = null;
    }

    public void PlayerEnters()
    {
        // These handlers go on the model that is current at this moment. For a change of buffs the
        // escort's handler is added first and so runs before the automatic hunt's.
        var player = PlayerModel.Instance;
        player.OnPlayerAutoHangUp += CopyModel.Instance.FollowHunt;
        player.BuffChanged += EscortLoad.OnBuff;
        player.BuffChanged += AutoHunt.FollowBuff;
        player.OnWealthChanged += static _ => DailyCopyUIInfoModel.Instance.Judge();
    }

    public void LoadNews()
    {
        BaseUIInfoManager.Instance.SetUIInfo();
        BossModel.Instance.Setup();
    }

    /// <summary>The next floor after one that was won, else the same one, unless a story has begun.</summary>
    static void GoOnInTower(GameVideo battle, bool hasWon)
    {
        // Both battle handlers get the result of each battle, so other kinds must be turned away
        // before the tower's views are touched.
        if (battle is not TowerPveGameVideo || UIManager.UILOCK)
            return;
        if (hasWon)
            ProxyTowerModule.OpenAppointTowerView();
        else if (ProxyTowerModule.challengeTowerDto is { } tower)
            ProxyTowerModule.OpenChallengeViewName(tower, tower.towerId);
    }

    /// <summary>Back to where the battle came from.</summary>
    static void GoOn(GameVideo battle, bool hasWon)
    {
        // Pets are recounted only after a victory in a duplication scene outside the opening
        // story. This doesn't depend on the type of battle, so the choice of the view to return to
        // follows separately.
        if (hasWon && !WorldManager.GameStartPlotMode && Scene is { sceneType: SceneMap.SceneType_Duplication })
            CopyModel.Instance.UpdatePetCount();
        if (battle is ChallengeGameVideo)
            ProxyChallengeModule.Return(battle);
        else if (battle is CrossPvpGameVideo)
            ProxyCrossPvPModuel.Open();
    }
}
