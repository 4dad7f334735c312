namespace Game.UI;

/// <summary>The window with what can be done each day, and with the player's missions.</summary>
public static class ProxySingleDailyMissionContent
{
    public const string type_accepted = "Tab_Daily_AcceptedTask";
    public const string type_acceptable = "Tab_Daily_AcceptAboutTask";
    public const string type_active = "Tab_Daily_Active";
    public const string type_sign = "Tab_Daily_Accumulative";
    public const string type_dailyMission = "Tab_Daily_Mission";
    public const string type_bossList = "Tab_Daily_BossList";
    public const string function_type_Daily = "Function_type_Daily";
    public const string function_type_Mission = "function_type_Mission";

    const string NAME = "Prefabs/Module/MainView/TabView/TabDailyContent/SingleDailyMissionPanel";

    /// <param name="_type">The key of the tab to begin with.</param>
    public static void OpenDailyContent(string _type) => Open(_type, function_type_Daily);

    /// <inheritdoc cref="OpenDailyContent"/>
    public static void OpenMissionContent(string _type) => Open(_type, function_type_Mission);

    /// <summary>Turns the open window to the missions that can be accepted.</summary>
    public static void OpenAcceptAboutMission() => Screens.Find<ISingleDailyMissionContent>(NAME)?.SetSelectTabButton(type_acceptable);

    public static void Close() => Screens.CloseFull(NAME);

    static void Open(string type, string functionType)
    {
        if (PlayerModel.Instance.CheckAutoHangUp() || Screens.OpenFull(NAME) is not { } window)
            return;
        window.GetBelow<ISingleDailyMissionContent>()?.InitMainView(type, functionType);
    }
}

interface ISingleDailyMissionContent
{
    void InitMainView(string _type, string _functionType);

    void SetSelectTabButton(string _tabType);
}
