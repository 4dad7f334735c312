namespace Game.Battle;

/// <summary>What a battle tells its panels, and how it has ended.</summary>
public static class BattleCommand
{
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
}
