/*
 * Registers at the start of the game what opens a shop: the social news' wish for the guild's
 * shop, and the shop function of NPCs.
 */
using Game.Features.Social;
using Game.Net;
using Game.UI;
using Game.World;

namespace Game.Features.Shop;

/// <summary>Shops and the mall.</summary>
sealed class ShopFeature : IFeature
{
    public void GameStarts()
    {
        SocialNews.Current.GuildShopWanted += static () => ProxyShopModule.Open(Known.Shop.Guild, LayerManager.Layer_SubModule);
        NpcFunctions.Current.Add(NpcFunction.NpcFunctionType_Shop, static shop => ProxyShopModule.Open(shop, LayerManager.Layer_Module));
    }
}
