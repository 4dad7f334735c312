/*
 * Opens and closes the guild's separate windows, one Screen for each. Callers go through the pair
 * of methods for a window, and the windows' own close buttons come back here too, as those of the
 * tree, the ranking and the gate do. OpenFull can yield no window, so data is handed over only if
 * there is one. The tree differs from the others: its record is fetched first and the window opens
 * with the answer.
 */
using System.Globalization;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Social;

/// <summary>The guild's screens beside those in the main window.</summary>
public static class ProxyGuildModule
{
    const int FoundingGrade = 1025, UsualFoundingGrade = 35;

    static readonly Screen<GuildCreateController> Founding = new("Prefabs/Module/GuildModulePrefab/GuildCreateModulePrefab");
    static readonly Screen<GuildRankController> Ranking = new("Prefabs/Module/GuildModulePrefab/GuildRankModulePrefab");
    static readonly Screen<GuildTreeController> Tree = new("Prefabs/Module/GuildModulePrefab/GuildTreeModulePrefab", isLarge: true);
    static readonly Screen<GuildBattleResourceCollectOptController> Ore = new("Prefabs/Module/GuildModulePrefab/GuildBattleResourceCollectOptPanel");
    static readonly Screen<GuildBattleGateOptController> Gate = new("Prefabs/Module/GuildModulePrefab/GuildBattleGateOptPanel");
    static readonly Screen<GuildBattleRankController> BattleRanking = new("Prefabs/Module/GuildModulePrefab/GuildBattleRankPanel");

    /// <summary>The window in which a guild is founded.</summary>
    public static void Open()
    {
        var limit = GameRules.getBaseFactor(FoundingGrade, UsualFoundingGrade);
        // The limit itself is enough: with a limit of 35, level 35 opens the window and level 34
        // gets the tip.
        if (PlayerModel.Instance.GetPlayerGrade() >= limit)
            Founding.OpenFull()?.Open();
        else
            TipManager.AddRedTip(Texts.toText(I18nMessagesManager.gettext("{}级才可以创建帮会"), limit.ToString(CultureInfo.InvariantCulture)));
    }

    public static void Close() => Founding.Close();

    public static void OpenRank() => Ranking.OpenFull();

    public static void CloseRank() => Ranking.Close();

    public static void OpenTree() => ServiceRequestAction.requestReadOnly(
        GuildService.holyTreeDto(), I18nMessagesManager.gettext("圣树信息"), static tree =>
        {
            if (Tree.OpenFull() is not { } screen)
                return;
            screen.Open(tree);
            // Registers the same request with Open as its receiver, so a renewed record goes the
            // same way as the first. It comes after Open, when the window already shows a tree.
            Renewal.Keep(screen, GuildService.holyTreeDto(), screen.Open);
        }, owner: UIManager.Instance.Stay);

    public static void CloseTree() => Tree.Close();

    /// <summary>A place where ore is dug during a guild battle.</summary>
    public static void OpenGuildBattleResourceCollectOpt(ResourceNpcStateDto stateDto) => Ore.OpenFull()?.SetData(stateDto);

    public static void CloseGuildBattleResourceCollectOpt() => Ore.Close();

    /// <summary>
    /// SetData has to follow the opening at once: until then the gate's window has no state, and
    /// its buttons take the gate's id from it.
    /// </summary>
    public static void OpenGuildBattleGateOpt(GateNpcStateDto stateDto) => Gate.OpenFull()?.SetData(stateDto);

    public static void CloseGuildBattleGateOpt() => Gate.Close();

    /// <summary>Somebody has come to a place of the battlefield or left it: what the player can do there may be something else now.</summary>
    internal static void RenewGuildBattleOpts()
    {
        // Found is used instead of OpenFull, so that somebody's coming or going renews a window
        // that is there but doesn't open one.
        Ore.Found?.Renew();
        Gate.Found?.Renew();
    }

    public static void OpenGuildBattleRank() => BattleRanking.OpenFull()?.Show();

    public static void CloseGuildBattleRank() => BattleRanking.Close();
}
