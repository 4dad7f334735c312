using Game.Battle;
using Game.Features.Activities;
using Game.Features.Pets;
using Game.Model;
using Game.UI;
using Game.World;

namespace Game.Features.Battles;

/// <summary>The report after a battle, and the ways from there to what would make the player's pets stronger.</summary>
public sealed class ProxyBattleReportModule : IPlayerState
{
    static readonly Screen<BattleReportController> PvE = new("Prefabs/Module/BattleReport/GameReportPrefab");
    static readonly Screen<PvPGameReportController> PvP = new("Prefabs/Module/BattleReport/PvPGameReportPrefab");
    static readonly Screen<BossBattleReportController> Boss = new("Prefabs/Module/BattleReport/BossGameReportPrefab");

    GameVideo? _battle;

    /// <summary>The file of an activity's screen.</summary>
    string? _putAside;

    static ProxyBattleReportModule Current => Lifetime.Get<ProxyBattleReportModule>();

    /// <param name="catchPetResult">The pet that was caught; it is shown in place of a report, unless this client doesn't know its kind.</param>
    /// <param name="gameVidenTips">A text of the battle's own.</param>
    public static void Open(
        GameReport? dto, Outcome outcome, GameVideo? gameVideo, DrawAction? drawAction, CatchPetResult? catchPetResult, string gameVidenTips)
    {
        Current._battle = gameVideo;
        if (catchPetResult?.pet is { } pet)
        {
            ProxyPetGetModule.OpenAndStart(pet, static () => BattleManager.Instance.BattleDestroy(Outcome.Won, null));
            return;
        }
        switch (gameVideo)
        {
            case BossActivityPveGameVideo:
                Boss.Open()?.setData(dto, outcome, gameVideo, drawAction);
                break;
            case PveGameVideo battle:
                OpenPvE(dto, outcome, battle, drawAction, gameVidenTips);
                break;
            case ChallengeGameVideo or EscortRobPvpGameVideo or PvpInviteGameVideo or CrossPvpGameVideo or GuildBattlePvpGameVideo:
                PvP.Open()?.setData(dto, outcome, gameVideo);
                break;
            default:
                // A battle without a report: nobody else would bring the world back.
                BattleManager.Instance.BattleDestroy(outcome, null);
                break;
        }
    }

    /// <summary>The defeated wake up elsewhere.</summary>
    public static bool NeedReportCheckDeath(GameVideo? gameVideo, Tollgate? tollgate) =>
        WorldManager.Instance.worldModel?.sceneDto is not ({ id: Known.SceneMap.First } or { sceneMap.sceneType: SceneMap.SceneType_Maze })
        && gameVideo is PveGameVideo and not TowerPveGameVideo
        && tollgate is { reliveSceneId: not 0 };

    public static void ClosePvE() => PvE.Close();

    public static void ClosePvP() => PvP.Close();

    public static void CloseBoss() => Boss.Close();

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
        // The lobby between the servers may still be on its way, and would come over what the player wants to see now.
        if (Current._battle is CrossPvpGameVideo)
        {
            UIManager.Instance.EndStay();
            ProxyCrossPvPModuel.Close(needOpenMainModule: false);
        }
        (IActivityScreen? Screen, string Path, string Name) activity = Current._battle switch
        {
            PveGameVideo => (ProxyTowerModule.Floor.Found, ProxyTowerModule.Floor.Path, "tower"),
            ChallengeGameVideo => (ProxyChallengeModule.Arena.Found, ProxyChallengeModule.Arena.Path, "challenge"),
            _ => (null, "", ""),
        };
        if (activity.Name == "")
            return;
        if (activity.Screen is not { Node.Active: true } screen)
            Log.Warning($"skip from battle-report view: {activity.Name} not found");
        else if (!petCapture)
            screen.CloseAndReturnDofuView();
        else
        {
            Current._putAside = activity.Path;
            ModuleManager.Instance.HideFunModule(activity.Path);
        }
    }

    public static void recoveryView()
    {
        if (Current._battle is CrossPvpGameVideo)
            ProxyCrossPvPModuel.Open();
        else if (Current._putAside is { } path && ModuleManager.Instance.ContainsModule(path))
            ModuleManager.Instance.OpenFunModule(path, LayerManager.Layer_Module);
        else
            Log.Warning("recovery from pet-draw view: view-object is null");
    }

    static void OpenPvE(GameReport? dto, Outcome outcome, PveGameVideo battle, DrawAction? drawAction, string gameVidenTips)
    {
        var tollgate = battle.npcMonster is NpcMonster monster ? DataCache.getDtoByCls<Tollgate>(monster.tollgateId) : null;
        var guide = tollgate?.tollgateOverGuide;
        var failTip = guide is null ? I18nMessagesManager.gettext("成败勿须归命，星斗终会璇玑。") : I18nMessagesManager.gettext(guide.failTip);
        var reliveSceneId = guide is null ? 0 : tollgate!.reliveSceneId;
        var own = dto?.reports.Find(static entry => entry.playerDto?.id == PlayerModel.Instance.GetPlayerId());
        PvE.Open()?.setData(own, outcome, NeedReportCheckDeath(battle, tollgate), failTip, reliveSceneId, drawAction, battle, gameVidenTips);
    }
}
