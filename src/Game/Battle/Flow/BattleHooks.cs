/*
 * Fills the delegate slots through which other areas start, query and leave battles, so that they
 * need no call into battle code of their own. HookIn also subscribes to scene changes, upon which
 * a battle held in tempGameVideo is started.
 */
using Game.App;

namespace Game.Battle;

/// <summary>Does what other areas ask of battles.</summary>
static class BattleHooks
{
    static BattleManager Battles => BattleManager.Instance;

    /// <summary>Called once, when the game starts, after the world has hooked in.</summary>
    public static void HookIn()
    {
        var screens = Surroundings.Current;
        screens.CurrentBattle = static () => Battles.GetCurrentGameVideo();
        screens.PlayBattle = static battle => Battles.PlayBattle(battle);
        screens.TintScene = CameraMask.TintScene;
        screens.DuelAsked = static window => PvpInviteResultDtoListener.TipsWinID = window;
        screens.LeaveBattle = static result => Battles.BattleDestroy(result, null);
        var shell = AppNeighbours.Current;
        shell.PlayBattle = static (battle, whenOver) => Battles.PlayFor(battle, whenOver);
        shell.BattleInfo = static () => Battles.GetBattleInfo();
        // Combined delegates run in order, so the battle ends before whatever LeaveWorld held
        // until now; a plain assignment would drop that earlier step.
        shell.LeaveWorld = (Action)Battles.End + shell.LeaveWorld;
        Neighbours.Current.FightByItself = static isOn => BattleController.isAIManagement = isOn;
        screens.TintScene = static look =>
        {
            if (CameraMask.Instance is not { } mask)
                return;
            // Old masks go first, so a null look just clears the tint.
            mask.HideAll();
            if (look is not null)
                mask.SetCameraMark(look.camerMaskType, look.camerMaskColor);
        };
        // A second subscription would preload the effects twice at each scene change.
        WorldManager.Instance.OnSceneChanged += static _ =>
        {
            Battles.PreloadBattleEffects();
            PlayWaiting();
        };
    }

    /// <summary>A battle that came while the scene changed begins in the new one.</summary>
    static void PlayWaiting()
    {
        if (Battles.tempGameVideo is not { } battle)
            return;
        // Emptied before the start, so that a battle stored while this one starts is not wiped.
        Battles.tempGameVideo = null;
        Battles.ForcePlayBattle(battle);
    }
}
