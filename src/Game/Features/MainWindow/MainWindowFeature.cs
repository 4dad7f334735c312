using Game.Net;
using Game.UI;
using Game.World;

namespace Game.Features.MainWindow;

/// <summary>The window of the player's own affairs.</summary>
sealed class MainWindowFeature : IFeature
{
    public void GameStarts()
    {
        UIManager.Instance.RoomNeeded += ProxyMainModule.Close;
        WorldManager.Instance.BagWanted += ProxyMainModule.OpenPacket;
        // It can be opened from the prizes of a battle, when another one has begun already.
        UIManager.Instance.WorldLeft += ProxyMainModule.Close;
    }

    public void SessionBegins() => ProxyMainModule.ResetForRelogin();
}
