using Game.Model;
using Game.Net;
using Game.UI;
using Game.World;

namespace Game.Battle;

/// <summary>A battle that begins at once, or after the one that is on.</summary>
public abstract class BattleListener<T> : PushListener<T> where T : GameVideo
{
    protected virtual bool MustWait => BattleManager.IsBattlePlaying();

    protected sealed override void process(T record)
    {
        BattleManager.Instance.Hear(record);
        if (MustWait)
        {
            BattleManager.Instance.tempGameVideo = record;
            return;
        }
        WorldManager.Instance.StopHero();
        Begin(record);
    }

    protected virtual void Begin(T record) => BattleManager.Instance.ForcePlayBattle(record);
}

public sealed class ChallengeGameVideoListener : BattleListener<ChallengeGameVideo>;

public sealed class PvpInviteGameVideoListener : BattleListener<PvpInviteGameVideo>;

public sealed class GuildBattlePvpGameVideoListener : BattleListener<GuildBattlePvpGameVideo>;

/// <summary>Somebody robs the goods that the hero escorts.</summary>
public sealed class EscortRobPvpGameVideoListener : BattleListener<EscortRobPvpGameVideo>
{
    protected override bool MustWait => base.MustWait || UIManager.UILOCK;

    protected override void Begin(EscortRobPvpGameVideo record)
    {
        TipManager.AddRedTip(I18nMessagesManager.gettext("您遇到了劫镖!"));
        base.Begin(record);
    }
}

public sealed class PveGameVideoListener() : PushAction<PveGameVideo>(static record => BattleManager.Instance.PlayBattle(record));

/// <summary>A battle still runs in which the player was before he was gone.</summary>
public sealed class LogonPvpGameVideoListener : PushListener<LogonPvpGameVideo>
{
    protected override void process(LogonPvpGameVideo record)
    {
        var battle = BattleManager.Instance.Resumed = record.gameVideo;
        if (battle is not null)
            BattleManager.Instance.Hear(battle);
        if (battle is null || LayerManager.getWorldLayer() is null)
        {
            GameDebuger.Log("LogonPvpGameVideoListener: AppManager 尚未就绪，跳过战斗恢复。将在 logon 完成后由 BattleManager 重试");
            if (battle is not null)
                BattleManager.Instance.tempGameVideo = battle;
            return;
        }
        BattleManager.Instance.ResetBattle(battle);
    }
}

/// <summary>Somebody whom the player has asked for a duel says yes or no.</summary>
public sealed class PvpInviteResultDtoListener : PushListener<PvpInviteResultDto>
{
    /// <summary>The dialog in which the player waits for the answer; 0 without one.</summary>
    public static int TipsWinID { get => Lifetime.Get<Waiting>().Window; set => Lifetime.Get<Waiting>().Window = value; }

    /// <summary>Whom the player has asked last.</summary>
    public static string? Asked { get => Lifetime.Get<Waiting>().Opponent; set => Lifetime.Get<Waiting>().Opponent = value; }

    protected override void process(PvpInviteResultDto record)
    {
        // His answer and the player's change of mind have met on the way, and the player waits for somebody else by now.
        if (TipsWinID != 0 && record.targetId != Asked)
            return;
        if (record.code == PvpInviteResultDto.CODE_REFUSE)
        {
            TipManager.AddGreenTip(I18nMessagesManager.gettext("对方拒绝了您的切磋邀请"));
            CloseWaiting();
        }
        else if (record.code == PvpInviteResultDto.CODE_ACCEPT)
            ServiceRequestAction.requestServer(PvpService.pvp(record.targetId), I18nMessagesManager.gettext("开始战斗"), static battle =>
            {
                CloseWaiting();
                BattleManager.Instance.PlayBattle(battle);
            }, undo: CloseWaiting);
    }

    static void CloseWaiting()
    {
        if (TipsWinID != 0)
            WindowManager.CloseViewByWindowHandleID(TipsWinID);
        TipsWinID = 0;
    }

    sealed class Waiting : IPlayerState
    {
        public int Window;
        public string? Opponent;
    }
}

/// <summary>The server has called the battle off.</summary>
public sealed class GameDestroyNotifyListener() : PushAction<GameDestroyNotify>(static _ => BattleManager.Instance.TakeEnd());

/// <summary>An opponent doesn't wait until the player has seen his last battle, or a story, to its end.</summary>
public sealed class WaitingRoundListener() : PushAction<GameVideoRound>(static record => BattleManager.Instance.TakeWaiting(record));

/// <summary>The opponent has given up before the player has seen anything of him.</summary>
public sealed class WaitingReportListener() : PushAction<GameReport>(static record => BattleManager.Instance.TakeWaiting(
    new() { count = 1, over = true, winId = PlayerModel.Instance.GetPlayerId(), actions = [record] }));

/// <summary>A player of the scene goes into a battle, and others see it.</summary>
public sealed class GameStartForcueNotifyListener : PushListener<GameStartFocusNotify>
{
    protected override void process(GameStartFocusNotify record) => Show(record.gamePlayerId, true);

    internal static void Show(string player, bool isFighting)
    {
        PlayerModel.Instance.InScene(player)?.game = isFighting;
        WorldManager.Instance.worldModel?.UpdatePlayerGameState(player, isFighting);
        WorldManager.Instance.worldView?.GetPlayerObject(player)?.Get<PlayerNameAndTitle>()?.ChangeBattleType(isFighting);
    }
}

public sealed class GameFinishFocusNotifyListener : PushListener<GameFinishFocusNotify>
{
    protected override void process(GameFinishFocusNotify record) => GameStartForcueNotifyListener.Show(record.gamePlayerId, false);
}

/// <summary>One more hunt by itself is used up today.</summary>
public sealed class GameOnHookTimesUpdNotifyListener : PushListener<GameOnHookTimesUpdNotify>
{
    protected override void process(GameOnHookTimesUpdNotify record)
    {
        if (PlayerModel.Instance.GetPlayer().gameOnHookDto is { } hunting)
            hunting.lastAutoGameTimes++;
    }
}
