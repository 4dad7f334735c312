namespace PracticeServer.Modules;

/// <summary>The player's switches.</summary>
sealed class PlayerConfigModule : Module
{
    /// <summary>Whether beaten pets are taken in without a word.</summary>
    public void surrenderMonster(Player player, bool enable) => player.Record.configDto!.surrenderMonster = enable;
}
