namespace Game.UI;

/// <summary>The report after a battle, and the ways from there to what would make the player's pets stronger.</summary>
public sealed class ProxyBattleReportModule : IPlayerState
{
    const string NAME_PVE = "Prefabs/Module/BattleReport/GameReportPrefab";
    const string NAME_PVP = "Prefabs/Module/BattleReport/PvPGameReportPrefab";
    const string NAME_BOSS = "Prefabs/Module/BattleReport/BossGameReportPrefab";
    const int FirstScene = 1340;

    GameVideo? _battle;
    SceneObject? _putAside;

    static ProxyBattleReportModule Current => Lifetime.Get<ProxyBattleReportModule>();

    /// <param name="catchPetResult">The pet that was caught; it is shown in place of a report.</param>
    /// <param name="gameVidenTips">A text of the battle's own.</param>
    public static void Open(
        GameReport? dto, Outcome outcome, GameVideo? gameVideo, DrawAction? drawAction, CatchPetResult? catchPetResult, string gameVidenTips)
    {
        Current._battle = gameVideo;
        if (catchPetResult is not null)
        {
            ProxyPetGetModule.OpenAndStart(catchPetResult.pet!, static () => Surroundings.Current.LeaveBattle?.Invoke(Outcome.Won));
            return;
        }
        switch (gameVideo)
        {
            case BossActivityPveGameVideo:
                Screens.Open(NAME_BOSS)?.GetBelow<IGameReportController>()?.setData(dto, outcome, gameVideo);
                break;
            case PveGameVideo battle:
                OpenPvE(dto, outcome, battle, drawAction, gameVidenTips);
                break;
            case ChallengeGameVideo or EscortRobPvpGameVideo or PvpInviteGameVideo or CrossPvpGameVideo or GuildBattlePvpGameVideo:
                Screens.Open(NAME_PVP)?.GetBelow<IGameReportController>()?.setData(dto, outcome, gameVideo);
                break;
            default:
                // A battle without a report: nobody else would bring the world back.
                Surroundings.Current.LeaveBattle?.Invoke(outcome);
                break;
        }
    }

    /// <summary>The defeated wake up elsewhere.</summary>
    public static bool NeedReportCheckDeath(GameVideo? gameVideo, Tollgate? tollgate) =>
        WorldManager.Instance.worldModel?.sceneDto is not ({ id: FirstScene } or { sceneMap.sceneType: SceneMap.SceneType_Maze })
        && gameVideo is PveGameVideo and not TowerPveGameVideo
        && tollgate is { reliveSceneId: not 0 };

    public static void ClosePvE() => Screens.Close(NAME_PVE);

    public static void ClosePvP() => Screens.Close(NAME_PVP);

    public static void CloseBoss() => Screens.Close(NAME_BOSS);

    public static void Close()
    {
        ClosePvE();
        ClosePvP();
        CloseBoss();
    }

    /// <summary>Makes room where the battle came from an activity whose screen is open.</summary>
    /// <param name="petCapture">True puts that screen aside until <see cref="recoveryView"/>, false leaves the activity.</param>
    public static void prepareSkipScene(bool petCapture)
    {
        var (name, what) = Current._battle switch
        {
            PveGameVideo => (ProxyTowerModule.NAME_CHALLENGE, "tower"),
            ChallengeGameVideo => (ProxyChallengeModule.NAME, "challenge"),
            CrossPvpGameVideo => (ProxyCrossPvPModuel.NAME, "cross"),
            _ => ("", ""),
        };
        if (name == "")
            return;
        if (ModuleManager.Instance.GetModule(name) is not { Active: true } screen)
            Log.Warning($"skip from battle-report view: {what} not found");
        else if (!petCapture)
            screen.GetBelow<IActivityScreen>()?.CloseAndReturnDofuView();
        else
            (Current._putAside = screen).Active = false;
    }

    public static void recoveryView()
    {
        if (Current._putAside.IsAlive())
            Current._putAside.Active = true;
        else
            Log.Warning("recovery from pet-draw view: view-object is null");
    }

    static void OpenPvE(GameReport? dto, Outcome outcome, PveGameVideo battle, DrawAction? drawAction, string gameVidenTips)
    {
        var tollgate = battle.npcMonster is NpcMonster monster ? DataCache.getDtoByCls<Tollgate>(monster.tollgateId) : null;
        var guide = tollgate?.tollgateOverGuide;
        var failTip = guide is null ? I18nMessagesManager.gettext("成败勿须归命，星斗终会璇玑。") : guide.failTip;
        var reliveSceneId = guide is null ? 0 : tollgate!.reliveSceneId;
        var own = dto?.reports.Find(static entry => entry.playerDto?.id == PlayerModel.Instance.GetPlayerId());
        Screens.Open(NAME_PVE)?.GetBelow<IBattleReportController>()
            ?.setData(own, outcome, NeedReportCheckDeath(battle, tollgate), failTip, reliveSceneId, drawAction, battle, gameVidenTips);
    }
}

interface IBattleReportController
{
    void setData(
        PlayerGameReport? dto, Outcome battleResult, bool isDeath, string failTip, int reliveSceneId, DrawAction? _drawAction, GameVideo _gameVideo,
        string gameVidenTips);
}

/// <summary>The reports of battles with the world's boss and between players.</summary>
interface IGameReportController
{
    void setData(GameReport? dto, Outcome battleResult, GameVideo gameVideo);
}

/// <summary>The screen of an activity from which battles start.</summary>
interface IActivityScreen
{
    /// <summary>Leaves the activity and goes back to the hub.</summary>
    void CloseAndReturnDofuView();
}
