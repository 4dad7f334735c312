/*
 * Opens and closes six separate screens of the guild, each by its own path. Founding depends on
 * the player's grade, and the tree waits for the server's answer. The panels for ore and gates get
 * the state that the caller hands over, while the two rankings are opened without data.
 */
using System.Globalization;

namespace Game.UI;

/// <summary>The guild's screens beside those in the main window.</summary>
public static class ProxyGuildModule
{
    /// <summary>
    /// Each path is also the key by which its screen is closed, so an Open and its Close must use
    /// the same constant.
    /// </summary>
    const string NAME = "Prefabs/Module/GuildModulePrefab/GuildCreateModulePrefab";
    const string NAME_RANK = "Prefabs/Module/GuildModulePrefab/GuildRankModulePrefab";
    const string NAME_TREE = "Prefabs/Module/GuildModulePrefab/GuildTreeModulePrefab";
    const string NAME_COLLECT = "Prefabs/Module/GuildModulePrefab/GuildBattleResourceCollectOptPanel";
    const string NAME_GATE = "Prefabs/Module/GuildModulePrefab/GuildBattleGateOptPanel";
    const string NAME_BATTLE_RANK = "Prefabs/Module/GuildModulePrefab/GuildBattleRankPanel";
    const int FoundingGrade = 1025, UsualFoundingGrade = 35;

    /// <summary>The window in which a guild is founded.</summary>
    public static void Open()
    {
        var limit = AppUtils.getBaseFactor(FoundingGrade, UsualFoundingGrade);
        // The limit itself is enough: if it is 35, grade 35 opens the window and grade 34 gets the
        // tip with the number 35 in it.
        if (PlayerModel.Instance.GetPlayerGrade() >= limit)
            Screens.OpenFull(NAME)?.GetBelow<IGuildCreateController>()?.Open();
        else
            TipManager.AddRedTip(AppUtils.toText(I18nMessagesManager.gettext("{}级才可以创建帮会"), limit.ToString(CultureInfo.InvariantCulture)));
    }

    public static void Close() => Screens.CloseFull(NAME);

    public static void OpenRank() => Screens.OpenFull(NAME_RANK);

    public static void CloseRank() => Screens.CloseFull(NAME_RANK);

    /// <summary>
    /// The screen opens only after the reply. A reply of another type becomes null through the
    /// cast, and the tree still opens with that null, so its controller has to accept it.
    /// </summary>
    public static void OpenTree() =>
        ServiceRequestAction.requestServer(GuildService.holyTreeDto(), I18nMessagesManager.gettext("圣树信息"), static reply =>
            Screens.OpenFull(NAME_TREE, scale: Screens.Large)?.GetBelow<IGuildTreeController>()?.Open(reply as GuildHolyTreeDto));

    public static void CloseTree() => Screens.CloseFull(NAME_TREE);

    /// <summary>A place where ore is dug during a guild battle.</summary>
    public static void OpenGuildBattleResourceCollectOpt(ResourceNpcStateDto stateDto) =>
        Screens.OpenFull(NAME_COLLECT)?.GetBelow<IGuildBattleResourceCollectOptController>()?.SetData(stateDto);

    public static void CloseGuildBattleResourceCollectOpt() => Screens.CloseFull(NAME_COLLECT);

    public static void OpenGuildBattleGateOpt(GateNpcStateDto stateDto) =>
        Screens.OpenFull(NAME_GATE)?.GetBelow<IGuildBattleGateOptController>()?.SetData(stateDto);

    public static void CloseGuildBattleGateOpt() => Screens.CloseFull(NAME_GATE);

    /// <summary>
    /// Opening the screen is not enough here; its controller also has to be told to show the
    /// ranking.
    /// </summary>
    public static void OpenGuildBattleRank() => Screens.OpenFull(NAME_BATTLE_RANK)?.GetBelow<IGuildBattleRankController>()?.Show();

    public static void CloseGuildBattleRank() => Screens.CloseFull(NAME_BATTLE_RANK);
}

interface IGuildCreateController
{
    void Open();
}

interface IGuildTreeController
{
    void Open(GuildHolyTreeDto? dto);
}

interface IGuildBattleResourceCollectOptController
{
    void SetData(ResourceNpcStateDto stateDto);
}

interface IGuildBattleGateOptController
{
    void SetData(GateNpcStateDto stateDto);
}

interface IGuildBattleRankController
{
    void Show();
}
