using Game.Features.MainWindow;
using Game.Model;
using Game.UI;

namespace Game.Features.Activities;

/// <summary>The lobby for battles between the servers, and the announcement of a match.</summary>
public static class ProxyCrossPvPModuel
{
    static readonly Screen<CrossPvpController> Lobby = new("Prefabs/Module/CrossPvPModuel/InterServicePvPPrefab");
    static readonly Screen<CrossGameReadyPrefabController> Match = new("Prefabs/Module/CrossPvPModuel/CrossGameReadyPrefab");

    public static void Open()
    {
        if (!FunctionPermissionConst.crossPvp(true) || ProxyEscortModule.RefuseDuringEscort() || PlayerModel.Instance.CheckAutoHangUp())
            return;
        CrossLobbyUIInfoModel.Instance.SendRequestToService(static lobby =>
        {
            if (Lobby.Open() is not { } screen)
                return;
            ProxyMainModule.Hide();
            screen.Open(lobby);
        }, showTip: true, UIManager.Instance.Stay);
    }

    /// <summary>Lets the lobby say good-bye to the server; it then closes its view.</summary>
    /// <param name="needOpenMainModule">The main window comes back.</param>
    public static void Close(bool needOpenMainModule) => Lobby.Found?.Quit(needOpenMainModule);

    /// <inheritdoc cref="Close"/>
    public static void CloseView(bool needOpenMainModule)
    {
        if (needOpenMainModule)
            ProxyMainModule.resume();
        Lobby.Close();
    }

    public static void CancelSignup() => Lobby.Found?.CancelSignup();

    public static void OpenGameReady(CrossPvpGameVideo gameVideo)
    {
        ProxyMainModule.Close();
        Close(false);
        Match.OpenFull(LayerManager.Layer_ThreeModule)?.setData(gameVideo);
    }

    public static void CloseGameReady() => Match.Close();
}
