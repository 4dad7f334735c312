/*
 * Collects commands during a battle and carries them out together when ExecuteCommands is called.
 * Each command becomes a call on the BattleController or a banner on the HUD layer, and most
 * banners hand the controller a callback that moves the battle on once they have been shown. How a
 * battle ends depends on the mode: a watcher just leaves, a PvP result leads to the report, and
 * any other win leaves after a short delay.
 */
namespace Game.Battle;

/// <summary>What a battle's interface is to do in the next frame, and how a battle can end.</summary>
public sealed class BattleCommand
{
    const string Banners = "Prefabs/BattleResult/";

    /// <summary>After which a banner that is missing counts as shown.</summary>
    const float MissingBannerTime = 0.5f;

    /// <summary>For which the pets rejoice before the stage is taken down.</summary>
    const float CelebrationTime = 1.8f;

    /// <summary>
    /// Two lists that trade places on each run: a command added while others are carried out lands
    /// in the waiting list and runs at the next call, without disturbing the loop.
    /// </summary>
    List<Command> _commands = [], _running = [];

    public enum Command
    {
        HIDE_ALL_PANEL,
        HIDE_BATTLE_PANEL,
        SHOW_POP_UP_UI,
        ESCAPE_SUCCESS,
        ESCAPE_FAILED,
        ON_CAPTURE_SUCCESS,
        ON_CAPTURE_FAILED,
        BATTLE_WIN,
        BATTLE_LOST,
        BATTLE_DRAW,
        WATCH_EXIT,
    }

    /// <summary>
    /// Only queues; the same command added twice is carried out twice.
    /// </summary>
    public void AddCommand(Command command) => _commands.Add(command);

    /// <summary>Does all that was asked for, in order.</summary>
    public void ExecuteCommands(BattleController bc)
    {
        if (_commands.Count == 0)
            return;
        (_commands, _running) = (_running, _commands);
        foreach (var command in _running)
            Execute(command, bc);
        // This list takes new commands after the next swap, so anything left in it would be
        // carried out again.
        _running.Clear();
    }

    static void Execute(Command command, BattleController bc)
    {
        // The order of the cases matters, as several share a command and differ only in their
        // guard. A command that no case accepts, such as SHOW_POP_UP_UI in watch mode, does
        // nothing.
        switch (command)
        {
            case Command.HIDE_ALL_PANEL:
                bc.HideAllPanel(false, false, false, false);
                break;
            case Command.HIDE_BATTLE_PANEL:
                bc.HideAllPanel(true, false, true, false);
                break;
            // Who only looks on has no commands to give.
            case Command.SHOW_POP_UP_UI when !BattleManager.Instance.isWatchMode():
                bc.Commands?.ShowUP();
                break;
            case Command.ESCAPE_SUCCESS:
                bc.SetBattleStat(BattleController.BattleSceneStat.ON_PROGRESS);
                Show("EscapeSuccess", bc, bc.ResetEscapeSuccessState);
                break;
            case Command.ESCAPE_FAILED:
                bc.SetBattleStat(BattleController.BattleSceneStat.ON_PROGRESS);
                Show("EscapeFailed", bc, bc.ResetEscapeFailedState);
                break;
            case Command.ON_CAPTURE_SUCCESS:
                Show("CaptureSuccess", bc, bc.ResetControlStat);
                break;
            case Command.ON_CAPTURE_FAILED:
                Show("CaptureFailed", bc, bc.ResetControlStat);
                break;
            // The guard covers all four patterns: WATCH_EXIT always gets in, the three results
            // only in watch mode. It has to stand above the cases for those results, or a watcher
            // would get the player's ending.
            case Command.WATCH_EXIT or Command.BATTLE_WIN or Command.BATTLE_LOST or Command.BATTLE_DRAW when command == Command.WATCH_EXIT || BattleManager.Instance.isWatchMode():
                bc.SetBattleStat(BattleController.BattleSceneStat.ON_PROGRESS);
                bc.ExitWatchBattle();
                break;
            case Command.BATTLE_WIN when bc.gameVideo is PvpGameVideo:
                // Only the first of the two banners carries the callback, so the report is asked
                // for once.
                Show("Sprite (Success)", bc, bc.ShowBattleReport);
                Show("Sprite (Success)2", bc, null);
                break;
            // Reached by a player's win when gameVideo is not a PvpGameVideo; it shows no banner,
            // so a timer of 1.8 seconds leads on to the exit.
            case Command.BATTLE_WIN:
                bc.CallLater(bc.ExitPvEBattle, CelebrationTime);
                break;
            case Command.BATTLE_LOST:
                Show("Sprite (Fail)", bc, bc.ShowBattleReport);
                Show("Sprite (Fail)2", bc, null);
                break;
            case Command.BATTLE_DRAW:
                Show("SpriteBattleDrawGame", bc, bc.ShowBattleReport);
                break;
        }
    }

    static void Show(string banner, BattleController bc, Action? shown)
    {
        // Without the screen or its UIShowUp nothing would report the end of the banner, so the
        // callback runs after 0.5 seconds instead and the battle does not hang. A null callback
        // needs no such replacement.
        if (LayerManager.AddScreen(Banners + banner, LayerManager.Layer_HUD)?.GetBelow<UIShowUp>() is { } entrance)
            entrance.Show(shown);
        else if (shown is not null)
            bc.CallLater(shown, MissingBannerTime);
    }
}
