/*
 * Open gets the lobby's data before it shows the screen, and hides the main window once the screen
 * exists. Close only asks the controller to quit; CloseView does the removing. When a match is
 * found, OpenGameReady clears both away and shows the announcement, a second screen with its own
 * name.
 */
namespace Game.UI;

/// <summary>The lobby for battles between the servers, and the announcement of a match.</summary>
public static class ProxyCrossPvPModuel
{
    internal const string NAME = "Prefabs/Module/CrossPvPModuel/InterServicePvPPrefab";
    const string NAME2 = "Prefabs/Module/CrossPvPModuel/CrossGameReadyPrefab";

    public static void Open()
    {
        if (!FunctionPermissionConst.crossPvp(true) || ProxyEscortModule.RefuseDuringEscort() || PlayerModel.Instance.CheckAutoHangUp())
            return;
        // Where no loader is set, nothing opens. The screen is created in the callback, so it
        // appears only when the lobby's data has arrived.
        Surroundings.Current.LoadCrossLobby?.Invoke(static lobby =>
        {
            if (Screens.Open(NAME) is not { } screen)
                return;
            ProxyMainModule.Hide();
            screen.GetBelow<ICrossPvpController>()?.Open(lobby);
        });
    }

    /// <summary>Lets the lobby say good-bye to the server; it then closes its view.</summary>
    /// <param name="needOpenMainModule">The main window comes back.</param>
    public static void Close(bool needOpenMainModule) => Screens.Find<ICrossPvpController>(NAME)?.Quit(needOpenMainModule);

    /// <inheritdoc cref="Close"/>
    public static void CloseView(bool needOpenMainModule)
    {
        // The flag comes from whoever asked to close: true when the player returns to the world,
        // false when another screen takes over.
        if (needOpenMainModule)
            ProxyMainModule.resume();
        Screens.CloseFull(NAME);
    }

    public static void CancelSignup() => Screens.Find<ICrossPvpController>(NAME)?.CancelSignup();

    public static void OpenGameReady(CrossPvpGameVideo gameVideo)
    {
        ProxyMainModule.Close();
        // False, because the main window was closed just above and must not return under the
        // announcement.
        Close(false);
        Screens.OpenFull(NAME2, LayerManager.Layer_ThreeModule)?.GetBelow<ICrossGameReadyPrefabController>()?.setData(gameVideo);
    }

    public static void CloseGameReady() => Screens.CloseFull(NAME2);
}

interface ICrossPvpController : IActivityScreen
{
    void Open(CrossLobby? dto);

    void Quit(bool needOpenMainModule);

    void CancelSignup();
}

interface ICrossGameReadyPrefabController
{
    void setData(CrossPvpGameVideo gameVideo);
}
