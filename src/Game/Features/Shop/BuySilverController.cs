/*
 * Works out how many pieces cover the silver the player lacks, and sends one request that buys and
 * sells them. BuySilver fills the window, OnUpdate keeps the shown gain in step with the count,
 * and a change in the purse runs ShowBound again. When he can't afford a single piece, the same
 * button leads to the till instead.
 */
using Game.Features.MainWindow;
using Game.Features.Recharge;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Shop;

/// <summary>Gets silver for gold: the player buys an item that the server takes back at once.</summary>
public sealed class BuySilverController : ItemQuantityDialog
{
    const int MostToBuy = 999;

    Props? _propsItem;
    Action? _leave;

    /// <param name="silver">What the player wants to have.</param>
    /// <param name="leave">Closes the screen that needs it.</param>
    public void BuySilver(int silver, Action? leave)
    {
        _leave = leave;
        _propsItem = DataCache.getDtoByCls<GeneralItem>(GameRules.GetStaticConfigValue(QVStaticConfigs.PROPS_JINGZHUAN_ID, 0)) as Props;
        _cost = _propsItem?.buyPrice ?? 0;
        CostSprite.SpriteName = ShopPrice.Gold;
        ShowItem(PackItemUtils.getPackitemDto(_propsItem));
        ShowBound();
        // ShowBound has to run first, since the count is held within _maxCount. At least 1 is
        // proposed, even if he has enough silver already.
        Count = Math.Clamp(Needed(silver), 1, Math.Max(1, _maxCount));
        ShowGain();
    }

    protected override void OnCreated() => Purse.Tell(this, ShowBound);

    protected override void OnUpdate()
    {
        base.OnUpdate();
        ShowGain();
    }

    void ShowBound()
    {
        _maxCount = Math.Min(MostToBuy, new ShopPrice(ShopPrice.Gold, _cost).Affordable);
        I18nMessagesManager.SetRuntimeLabelText(okLabel, _maxCount > 0 ? "购买" : "充值");
        Node.Means(okLabel.Text);
    }

    /// <summary>
    /// Rounds up, so the sale covers the whole gap: 7500 silver short at 1000 a piece makes 8.
    /// </summary>
    int Needed(int silver) => _propsItem is { salePrice: > 0 } item
        ? (int)Math.Ceiling((silver - PlayerModel.Instance.GetWealth().silver) / (double)item.salePrice)
        : 1;

    /// <summary>
    /// The product is reckoned as long because 999 pieces at a high price can exceed an int.
    /// </summary>
    void ShowGain() => tipLabel.Text = _maxCount > 0
        ? Texts.toText(Translate("当前可购买数量 (1 ~ {})\n获得铜贝:{}"), _maxCount.ToString(), ((long)Count * _propsItem!.salePrice).ToString())
        : Translate("元宝不足，无法购买物品");

    void OnOkBtn()
    {
        Correct();
        var count = Count;
        OnClose();
        if (count > 0)
            ServiceRequestAction.requestServer(ShopService.buyAndSold(count), Translate("购买"));
        else if (ProxyPayModule.CheckOpen())
        {
            // Runs after CheckOpen, so the screen that needs the silver stays when nothing is
            // sold.
            _leave?.Invoke();
            ProxyMainModule.Close();
            ProxyPayModule.Open(LayerManager.Layer_Module);
        }
    }

    void OnClose() => ProxyShopModule.CloseBuySilver();
}
