namespace PracticeServer.Modules;

/// <summary>The player's switches.</summary>
sealed class PlayerConfigModule : Module
{
    /// <summary>Whether beaten pets are taken in without a word.</summary>
    public void surrenderMonster(Player player, bool enable) => player.Record.configDto!.surrenderMonster = enable;

    /// <summary>Whether others may challenge him.</summary>
    public void challengeInviteEnable(Player player, bool enable) => player.Record.configDto!.challengeInviteEnable = enable;

    /// <summary>Whether others may ask him for a friendly fight.</summary>
    public void pvpInviteEnable(Player player, bool enable) => player.Record.configDto!.pvpInviteEnable = enable;
}
