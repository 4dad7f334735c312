using Game.Net;

namespace Game.Features.Shop;

/// <summary>The goods of the shop that is open, and of the mall.</summary>
public sealed class ShopModel : IPlayerState
{
    /// <summary>Always the same goods.</summary>
    public const int TYPE_SHOP = 1;

    /// <summary>The server changes its goods from time to time.</summary>
    public const int TYPE_RANDOM_SHOP = 2;

    List<object> _goods = [];
    List<RandomShopItemDto> _offer = [];
    int _loads;

    public static ShopModel Instance => Lifetime.Get<ShopModel>();

    public event Action? MallLoaded;

    /// <summary>Somebody has bought of an offer of the mall, or its time has gone on.</summary>
    public event Action<PlayerBuyMallItemDto>? OnMallItemChanged;

    /// <summary>What the mall offers, on all its tabs.</summary>
    public List<PlayerBuyMallItemDto> Mall { get; private set; } = [];

    /// <summary>Seconds until the shop changes its goods by itself; the shop's window counts them down.</summary>
    public int refreshRemainTime { get; set; }

    /// <summary>The entries are rows of a fixed shop, else what the server says of each offer. Every load makes a new list.</summary>
    public List<object> getGoods() => _goods;

    /// <summary>Where the server has a thing in its offer, of which not all may be shown.</summary>
    public int PlaceOf(RandomShopItemDto item) => _offer.IndexOf(item);

    /// <param name="subType">The shop's id.</param>
    /// <param name="OnShowItem">Called when the goods are there, unless another shop has been opened meanwhile.</param>
    /// <param name="screen">Shows them.</param>
    public void openShop(int type, int subType, Action OnShowItem, Component screen)
    {
        var load = ++_loads;
        switch (type)
        {
            case TYPE_RANDOM_SHOP:
                ServiceRequestAction.requestReadOnly(RandomShopService.shop(subType), I18nMessagesManager.gettext("商店信息"), offer =>
                {
                    // Only the answer for the shop opened last counts.
                    if (load == _loads)
                        TakeOffer(offer, OnShowItem, static item => item.shopItem is { sell: true });
                }, owner: screen);
                break;
            default:
                setGoodsForShop(subType);
                OnShowItem();
                break;
        }
    }

    /// <summary>Asks once for all tabs of the mall's window.</summary>
    public void LoadMall(Component window)
    {
        Mall = [];
        window.CallEverySecond(PassSecond);
        ServiceRequestAction.requestReadOnly(ShopService.allBuyMallItem(), I18nMessagesManager.gettext("商城信息"), mall =>
        {
            Mall = mall.items;
            MallLoaded?.Invoke();
        }, owner: window);
    }

    /// <summary>The player has bought so many of an offer.</summary>
    public void CountPurchase(int mallItemId, int count) => ChangeOffer(mallItemId, offer => offer.mallItemCount += count);

    /// <summary>Asks for new goods, for a video that was watched or with the right to skip it.</summary>
    /// <param name="onResult">Gets -1, or the seconds until the shop changes its goods when there were no new ones.</param>
    public void refreshRandomShop(int shopId, bool isWatched, Action OnShowItem, Action<int>? onResult, Action<ErrorResponse> refused)
    {
        var load = _loads;
        var request = isWatched ? RandomShopService.refreshAd(shopId) : RandomShopService.refreshBuff(shopId);
        ServiceRequestAction.requestServer(request, I18nMessagesManager.gettext("商店信息"), offer =>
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
    public void upDateMallItem(MallItemUpdateNotify dto) => ChangeOffer(dto.mallItemId, offer => offer.serverResidue = dto.residueNum);

    void PassSecond()
    {
        foreach (var offer in Mall.FindAll(static item => item.residueSaleSeconds > 0))
        {
            offer.residueSaleSeconds--;
            OnMallItemChanged?.Invoke(offer);
        }
    }

    void ChangeOffer(int mallItemId, Action<PlayerBuyMallItemDto> change)
    {
        foreach (var offer in Mall.FindAll(item => item.mallItemId == mallItemId))
        {
            change(offer);
            OnMallItemChanged?.Invoke(offer);
        }
    }

    void setGoodsForShop(int shopId) =>
        _goods = [.. (DataCache.getArrayByClsWithoutSort<ShopItem>() ?? []).Where(item => item.shopId == shopId && item.sell)];

    void TakeOffer(RandomShopDto offer, Action OnShowItem, Func<RandomShopItemDto, bool> isShown)
    {
        refreshRemainTime = offer.refreshRemainTime;
        _offer = offer.items;
        _goods = [.. _offer.Where(isShown)];
        OnShowItem();
    }
}
