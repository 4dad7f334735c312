using Game.Net;
using Game.UI;
using Game.World;

namespace Game.Features.Shop;

/// <summary>Shops and the mall.</summary>
sealed class ShopFeature : IFeature
{
    public void GameStarts()
    {
        UIManager.Instance.RoomNeeded += ProxyShopModule.CloseAll;
        UIManager.Instance.RoomNeeded += ProxySingleMallNavigatorContent.Close;
        NpcFunctions.Current.Add(NpcFunction.NpcFunctionType_Shop, static shop => ProxyShopModule.Open(shop, LayerManager.Layer_Module));
    }
}
