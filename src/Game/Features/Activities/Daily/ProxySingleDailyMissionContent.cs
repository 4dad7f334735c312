/*
 * Opens, turns and closes the one window that serves for both the daily activities and the
 * missions. Each way of opening comes down to two strings: a function type that picks the set of
 * tabs, and the key of the tab to begin with. Open hands both to InitMainView, while Close and
 * OpenAcceptAboutMission work on the window as it stands.
 */
using Game.Model;
using Game.UI;
using Game.World;

namespace Game.Features.Activities;

/// <summary>The window with what can be done each day, and with the player's missions.</summary>
public static class ProxySingleDailyMissionContent
{
    /// <summary>
    /// A tab is found by this key, so a new one also needs its row in the Tabs table of
    /// SingleDailyMissionContent.
    /// </summary>
    public const string type_accepted = "Tab_Daily_AcceptedTask";
    public const string type_acceptable = "Tab_Daily_AcceptAboutTask";
    public const string type_active = "Tab_Daily_Active";
    public const string type_sign = "Tab_Daily_Accumulative";
    public const string type_dailyMission = "Tab_Daily_Mission";
    public const string type_bossList = "Tab_Daily_BossList";
    public const string function_type_Daily = "Function_type_Daily";
    public const string function_type_Mission = "function_type_Mission";

    static readonly Screen<SingleDailyMissionContent> Window = new("Prefabs/Module/MainView/TabView/TabDailyContent/SingleDailyMissionPanel");

    /// <param name="_type">The key of the tab to begin with.</param>
    public static void OpenDailyContent(string _type) => Open(_type, function_type_Daily);

    /// <inheritdoc cref="OpenDailyContent"/>
    public static void OpenMissionContent(string _type)
    {
        Open(_type, function_type_Mission);
        MissionManager.Instance.model.Inquiry.Insist();
    }

    public static void OpenDailySignIn()
    {
        // Outside the world mode the call does nothing.
        if (UIManager.Instance.UIMode == UIManager.UI_MODES.WORLD)
            OpenDailyContent(type_sign);
    }

    public static void OpenActive() => OpenDailyContent(type_active);

    public static void OpenAcceptedMission() => OpenMissionContent(type_accepted);

    /// <summary>Turns the open window to the missions that can be accepted.</summary>
    public static void OpenAcceptAboutMission() => Window.Found?.SetSelectTabButton(type_acceptable);

    public static void Close() => Window.Close();

    static void Open(string type, string functionType)
    {
        // The check for auto hang-up comes first, so where it holds the window is not even opened.
        if (PlayerModel.Instance.CheckAutoHangUp() || Window.OpenFull() is not { } window)
            return;
        window.InitMainView(type, functionType);
    }
}
