/*
 * Ties battles to the rest of the game. It hands over the listeners for the server's battle
 * messages, and GameStarts hooks BattleManager to the events of login and world: FightBegan plays
 * a battle at once, while Stayed and a change of scene both ask for one that is waiting. The
 * player's automatic hunt is passed on as a static flag of BattleController, and leaving ends the
 * battles.
 */
using Game.Model;
using Game.Net;
using Game.World;

namespace Game.Battle;

/// <summary>Battles, from the video that the server sends to their end.</summary>
sealed class BattleFeature : IFeature
{
    static BattleManager Battles => BattleManager.Instance;

    public IEnumerable<BaseDtoListener> Listeners =>
    [
        new GameOnHookTimesUpdNotifyListener(),
        new GameStartForcueNotifyListener(),
        new GameFinishFocusNotifyListener(),
        new PvpInviteResultDtoListener(),
        new GuildBattlePvpGameVideoListener(),
        new ChallengeGameVideoListener(),
        new PvpInviteGameVideoListener(),
        new EscortRobPvpGameVideoListener(),
        new LogonPvpGameVideoListener(),
        new GameDestroyNotifyListener(),
        new WaitingRoundListener(),
        new WaitingReportListener(),
        new PveGameVideoListener(),
    ];

    public void GameStarts()
    {
        LoginManager.Instance._callBackReLoginSuccess += static () => Battles.IsRejoined = true;
        WorldManager.Instance.FightBegan += static battle => Battles.PlayBattle(battle);
        WorldManager.Instance.Stayed += static () => Battles.PlayWaiting();
        WorldManager.Instance.OnSceneChanged += static _ =>
        {
            // Preloading is asked for before PlayWaiting, so it comes ahead of any battle that
            // starts there.
            Battles.PreloadBattleEffects();
            Battles.PlayWaiting();
        };
    }

    /// <summary>During a hunt battles are fought without the player's commands.</summary>
    public void PlayerEnters() => PlayerModel.Instance.OnPlayerAutoHangUp += static isOn => BattleController.isAIManagement = isOn;

    public void PlayerLeaves() => Battles.End();
}
