using Game.Net;

namespace Game.Features.Shop;

/// <summary>The goods of the shop that is open, or of the mall.</summary>
public sealed class ShopModel : IPlayerState
{
    /// <summary>Always the same goods.</summary>
    public const int TYPE_SHOP = 1;

    /// <summary>The server changes its goods from time to time.</summary>
    public const int TYPE_RANDOM_SHOP = 2;

    public const int TYPE_MALL = 100;

    List<object> _goods = [];
    int _loads;

    public static ShopModel Instance => Lifetime.Get<ShopModel>();

    /// <summary>Other players have left more or less of an offer of the mall.</summary>
    public event Action<PlayerBuyMallItemDto>? OnMallItemChanged;

    /// <summary>Seconds until the shop changes its goods by itself; the shop's window counts them down.</summary>
    public int refreshRemainTime { get; set; }

    /// <summary>The entries are rows of a fixed shop, else what the server says of each offer. Every load makes a new list.</summary>
    public List<object> getGoods() => _goods;

    /// <param name="subType">The shop's id; the mall has none.</param>
    /// <param name="OnShowItem">Called when the goods are there, unless another shop has been opened meanwhile.</param>
    /// <param name="screen">Shows them.</param>
    public void openShop(int type, int subType, Action OnShowItem, Component screen)
    {
        var load = ++_loads;
        switch (type)
        {
            case TYPE_MALL:
                Ask(ShopService.allBuyMallItem(), "商城信息", mall => handleMall(mall, OnShowItem));
                break;
            case TYPE_RANDOM_SHOP:
                Ask(RandomShopService.shop(subType), "商店信息", offer => TakeOffer(offer, OnShowItem, static item => item.shopItem is { sell: true }));
                break;
            default:
                setGoodsForShop(subType);
                OnShowItem();
                break;
        }

        // Only the answer for the shop opened last counts.
        void Ask<TReply>(Request<TReply> request, string tip, Action<TReply> take) where TReply : GeneralResponse =>
            ServiceRequestAction.requestReadOnly(request, I18nMessagesManager.gettext(tip), reply =>
            {
                if (load == _loads)
                    take(reply);
            }, owner: screen);
    }

    public void handleMall(PlayerBuyMallItemListDto dtos, Action OnShowItem)
    {
        _goods = [.. dtos.items];
        OnShowItem();
    }

    /// <summary>Asks for new goods with the right to skip an advertisement.</summary>
    /// <param name="onResult">Gets -1, or the seconds until the shop changes its goods when there were no new ones.</param>
    public void refreshRandomShopByBuff(int shopId, Action OnShowItem, Action<int>? onResult, Action<ErrorResponse> refused)
    {
        var load = _loads;
        ServiceRequestAction.requestServer(RandomShopService.refreshBuff(shopId), I18nMessagesManager.gettext("商店信息"), offer =>
        {
            if (load != _loads)
                return;
            var result = -1;
            if (offer.items.Count > 0)
                TakeOffer(offer, OnShowItem, static item => item.shopItem is not null);
            else
                result = refreshRemainTime = offer.refreshRemainTime;
            onResult?.Invoke(result);
        }, refused: refused);
    }

    /// <summary>Somebody has bought one of the goods of which there are only so many.</summary>
    public void upDateMallItem(MallItemUpdateNotify dto)
    {
        foreach (var item in _goods.OfType<PlayerBuyMallItemDto>().Where(item => item.mallItemId == dto.mallItemId).ToList())
        {
            item.serverResidue = dto.residueNum;
            OnMallItemChanged?.Invoke(item);
        }
    }

    void setGoodsForShop(int shopId) =>
        _goods = [.. (DataCache.getArrayByClsWithoutSort<ShopItem>() ?? []).Where(item => item.shopId == shopId && item.sell)];

    void TakeOffer(RandomShopDto offer, Action OnShowItem, Func<RandomShopItemDto, bool> isShown)
    {
        refreshRemainTime = offer.refreshRemainTime;
        _goods = [.. offer.items.Where(isShown)];
        OnShowItem();
    }
}
