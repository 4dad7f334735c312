using Game.Features.Recharge;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Shop;

/// <summary>Asks how many the player buys, sells or uses, and does it.</summary>
public sealed class BuyAndSellController : ItemQuantityDialog
{
    const int MostToBuy = 999, MostToUse = 30, MostRoom = 99;

    Action<int>? _confirm;

    /// <summary>Reckons how many he can buy by now. What he buys, and the number that he has chosen, are his.</summary>
    Action? _showBound;

    [FromFile] public Button okBtn;
    [FromFile] public Button exitBtn;

    /// <summary>Not there when items are used.</summary>
    [FromFile] public SceneObject costGroup;

    public void BuyItem(ShopItem item)
    {
        OpenPurchase(item.item, ShopPrice.ToPay(item), static () => MostToBuy, ShopPrice.Of(item).LackTip);
        _confirm = count => Buy(ShopService.buy(item.id, count));
    }

    /// <param name="cell">Of a shop whose goods change.</param>
    public void BuyRandomItem(ShopItemCell cell, int shopId, int randomIndex, int remainBuyTimes)
    {
        if (cell.getData() is not { } goods)
            return;
        OpenPurchase(goods.item, ShopPrice.ToPay(goods), () => remainBuyTimes, ShopPrice.Of(goods).LackTip);
        _confirm = count => Buy(RandomShopService.buy(shopId, randomIndex, count, goods.id), () =>
        {
            // There may be a new record of the same offer by now, or another one in its place.
            if (cell.IsAlive() && cell.getData() == goods)
                cell.subRandomItemCount(count);
        });
    }

    /// <param name="cell">Of the mall.</param>
    public void BuyItem(MallItemCell cell)
    {
        if (cell.getData() is not { mallItem: { } goods } offer)
            return;
        var price = new ShopPrice(ShopPrice.Gold, goods.gold);
        OpenPurchase(goods.item, price, () => LeftOf(offer, goods), price.LackTip, "充值");
        _confirm = count =>
        {
            if (count > 0)
                Buy(ShopService.purchase(goods.id, count), () => ShopModel.Instance.CountPurchase(goods.id, count));
            else
                Recharge();
        };
    }

    public void SellItem(PackItemDto dto)
    {
        Open(dto, "出售", dto.count);
        (_cost, Count) = (dto.item?.salePrice ?? 0, dto.count);
        if (dto is { item.itemType: QVItem.ItemType_Equipment, extra: EquipmentDto { equipmentExtraDto.embedGemList.Count: > 0 } })
            tipLabel.Text = Texts.createColorText(Translate("您正在出售的装备已镶嵌宝石!"), "FF0000");
        else
            Offer("当前可出售数量 (1 ~ {})", dto.count);
        _confirm = count =>
        {
            if (PacketModel.Instance.IsStillThere(dto))
                PacketModel.Instance.soldProp(dto.index, count);
        };
    }

    /// <param name="most">More would do no good.</param>
    public void OpenBatchUse(PackItemDto dto, Action<int> use, int most)
    {
        OpenUse(dto, most);
        _confirm = use;
    }

    /// <summary>How many more the backpack can take, as far as that matters.</summary>
    public static int getMaxItemCountCanBuy(QVItem item) => PacketModel.Instance.GetBackpackDto() is null
        ? MostRoom
        : Math.Min(MostRoom, PacketModel.Instance.GetAvaliableSpaceForItemId(item.id));

    protected override void OnCreated() => Purse.Tell(this, () => _showBound?.Invoke());

    /// <returns>Why he can't have it, however much he pays; null if he can.</returns>
    static string? ObstacleTo(QVItem? item)
    {
        if (item is DressProp { dress: { } dress } && dress.sex != PlayerModel.Instance.GetPlayer().gender)
            return Translate("这件时装不适合您");
        return item is null || PacketModel.Instance.HasRoomFor((item.id, 1)) ? null : Translate("背包已满，请清理或者扩充背包");
    }

    /// <summary>How many the mall still has, and still sells to this player.</summary>
    static int LeftOf(PlayerBuyMallItemDto offer, MallItem goods) => Math.Min(
        goods.eachCount > 0 ? goods.eachCount - offer.mallItemCount : MostToBuy,
        offer.serverResidue > 0 ? offer.serverResidue : MostToBuy);

    /// <param name="left">How many there are for him.</param>
    /// <param name="wayOut">What the button does for who has room, but can't pay.</param>
    void OpenPurchase(QVItem? item, ShopPrice price, Func<int> left, string lackTip, string? wayOut = null)
    {
        ShowItem(PackItemUtils.getPackitemDto(item));
        _cost = price.Amount;
        CostSprite.SpriteName = price.Sprite;
        _showBound = ShowBound;
        ShowBound();
        Count = 1;

        void ShowBound()
        {
            var obstacle = ObstacleTo(item);
            var room = item is null || obstacle is not null ? 0 : getMaxItemCountCanBuy(item);
            _maxCount = Math.Clamp(Math.Min(price.Affordable, room), 0, Math.Clamp(left(), 0, MostToBuy));
            var offered = _maxCount > 0 ? "购买" : obstacle is null ? wayOut : null;
            ShowOk(offered is not null);
            if (offered is not null)
                I18nMessagesManager.SetRuntimeLabelText(okLabel, offered);
            if (_maxCount > 0)
                Offer("当前可购买数量 (1 ~ {})", _maxCount);
            else
                tipLabel.Text = obstacle ?? lackTip;
            // He may be about to press what has just gone or moved.
            Node.Means(offered ?? "");
        }
    }

    void OpenUse(PackItemDto dto, int most)
    {
        Open(dto, "使用", Math.Clamp(most, 1, Math.Min(dto.count, MostToUse)));
        Count = _maxCount;
        costGroup.Active = false;
        Offer("当前可批量使用数量 (1 ~ {})", _maxCount);
    }

    void Open(PackItemDto? stack, string caption, int bound)
    {
        _maxCount = bound;
        ShowItem(stack);
        I18nMessagesManager.SetRuntimeLabelText(okLabel, caption);
    }

    /// <summary>Alone, the other button stands in the middle.</summary>
    void ShowOk(bool isShown)
    {
        okBtn.Node.Active = isShown;
        var place = exitBtn.Node.LocalPosition;
        exitBtn.Node.LocalPosition = new(isShown ? -okBtn.Node.LocalPosition.X : 0, place.Y, 0);
    }

    void OnOkBtn()
    {
        Correct();
        var count = Count;
        OnClose();
        _confirm?.Invoke(count);
    }

    void OnClose() => ProxyShopModule.CloseBuyOrSell();

    static void Buy(Request<GeneralResponse> request, Action? onBought = null) => ServiceRequestAction.requestServer(request, Translate("购买"), _ =>
    {
        TipManager.AddGreenTip(Translate("成功购买物品"));
        onBought?.Invoke();
    });

    static void Recharge()
    {
        if (!ProxyPayModule.CheckOpen())
            return;
        ProxySingleMallNavigatorContent.Close();
        ProxyPayModule.Open(LayerManager.Layer_Module);
    }
}
