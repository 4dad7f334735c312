/*
 * Open shows the screen and hides the main window. Leaving takes two steps: Close asks the
 * controller to quit, and CloseView brings the main window back and removes the screen.
 */
namespace Game.UI;

/// <summary>The arena.</summary>
public static class ProxyChallengeModule
{
    internal const string NAME = "Prefabs/Module/Challenge/ChallengePrefab";

    public static void Open()
    {
        // The first condition that refuses ends the row; the later ones are not asked.
        if (!FunctionPermissionConst.challenge(true) || ProxyEscortModule.RefuseDuringEscort() || PlayerModel.Instance.CheckAutoHangUp())
            return;
        // Without a screen the main window has to stay visible.
        if (Screens.OpenFull(NAME) is null)
            return;
        ProxyMainModule.Hide();
    }

    /// <summary>Lets the arena say good-bye to the server; it then closes its view.</summary>
    public static void Close() => Screens.Find<IChallengeController>(NAME)?.Quit();

    public static void CloseView()
    {
        ProxyMainModule.resume();
        Screens.CloseFull(NAME);
    }
}

interface IChallengeController : IActivityScreen
{
    void Quit();
}
