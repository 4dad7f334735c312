/*
 * Sells places in a RoomForSale, which supplies prices, limits, tips and requests, so the backpack
 * and the pet cage share one path. An expand method picks the room, and handleMaxCount derives the
 * bound and both offers from it. CostOf then prices the chosen count and writes the tip. Either
 * button closes the window first and sends its request afterwards; the reply grows the room and
 * then runs the callback.
 */
using System.Globalization;
using Game.Features.MainWindow;
using Game.Features.Recharge;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Shop;

/// <summary>Sells more room in the backpack or in the pet cage, each place dearer than the one before, or all that there can be.</summary>
public sealed class ExpandCapabilityController : QuantityDialog
{
    /// <summary>Of the sheet, and of its part with the offer of all places at once.</summary>
    const float Height = 620, OfferHeight = 160;

    RoomForSale _room = RoomForSale.Backpack;
    /// <summary>
    /// The count that _cost was reckoned for; -1 means that it must be reckoned anew.
    /// </summary>
    int _currCount = -1;
    long _cost;
    /// <summary>
    /// What all places cost after deducting what was paid for single ones. It can be zero or
    /// negative.
    /// </summary>
    long _pay;
    Action? _expandCallBack;

    /// <summary>Says what the window is about.</summary>
    [FromFile] public Label nameLabel;

    [FromFile] public Button okBtn;
    [FromFile] public Button exitBtn;
    [FromFile] public Button maxExpandBtn;
    [FromFile] public Label maxExpandTipslbl;

    /// <summary>Above the offer of all places at once.</summary>
    [FromFile] public SceneObject Rule;

    [FromFile] public Sprite Sheet;

    public void expandBackpack()
    {
        handleMaxCount(RoomForSale.Backpack);
        nameLabel.Text = Translate("扩充背包");
    }

    public void expandPetCage(int defaultCount, string tips, Action? expandCallBack)
    {
        // Set before handleMaxCount, so that the Correct at its end works on the wanted count.
        Count = defaultCount;
        _expandCallBack = expandCallBack;
        handleMaxCount(RoomForSale.PetCage);
        nameLabel.Text = string.IsNullOrEmpty(tips) ? Translate("扩充妖笼") : tips;
        if (_maxCount > 0)
            return;
        nameLabel.Text = Translate("妖笼空间已达上限，无法再扩充。");
        I18nMessagesManager.SetRuntimeLabelText(okLabel, "确定");
        exitBtn.Node.Active = false;
        // Has to follow handleMaxCount, which may have shown the offer. With a full cage the
        // window is just a notice with one button in the middle.
        OfferAll(false);
        okBtn.Node.LocalPosition = okBtn.Node.LocalPosition with { X = 0 };
    }

    /// <summary>
    /// The price stays the same, but the tip depends on the gold, so the next CostOf must not
    /// return early.
    /// </summary>
    protected override void OnCreated() => Purse.Tell(this, () => _currCount = -1);

    protected override long CostOf(int count)
    {
        // The price rises with every place and takes a sum to find, so an unchanged count reuses
        // the last result and leaves the tip alone.
        if (count == _currCount)
            return _cost;
        (_currCount, _cost) = (count, _room.PriceOf(_room.Capacity, count));
        tipLabel.Text = PlayerModel.Instance.GetWealth().gold < _cost
            ? Texts.createColorText(Translate("元宝不足"), "FF0000")
            : Translate("还可扩充数量:") + _maxCount;
        return _cost;
    }

    void handleMaxCount(RoomForSale room)
    {
        _room = room;
        // The kept cost is known by its count alone, and the same count costs something else in
        // another room or at another capacity.
        _currCount = -1;
        _maxCount = Math.Max(0, room.MaxCapacity - room.Capacity);
        handleOneMax();
        OfferAll(GameRules.GetStaticConfigValue(QVStaticConfigs.MI_OPEN, 0) != 0);
        Correct();
    }

    void OfferAll(bool isOffered)
    {
        maxExpandBtn.Node.Active = maxExpandTipslbl.Node.Active = Rule.Active = isOffered;
        // Without the offer the sheet ends below the buttons, and what is left stands in the middle of the screen.
        var cut = isOffered ? 0 : OfferHeight;
        // Without the offer the sheet is 460 high. Moving it up by 80 keeps its top edge in place,
        // and moving the window down by 80 centres it. The values are set outright, not added, so
        // a second call does no harm.
        Sheet.Size = Sheet.Size with { Y = Height - cut };
        Sheet.Node.LocalPosition = Sheet.Node.LocalPosition with { Y = cut / 2 };
        Node.LocalPosition = Node.LocalPosition with { Y = -cut / 2 };
    }

    /// <summary>What was paid for single places counts towards the price of all of them.</summary>
    void handleOneMax()
    {
        var paid = _room.PriceOf(_room.FirstCapacity, _room.Capacity - _room.FirstCapacity);
        // If all places cost 1000 and 300 were paid, 700 remain. If 1200 were paid, this is -200,
        // and OnMaxExpandBtn asks for no gold.
        _pay = _room.PriceOfAll - paid;
        var (price, size) = (_room.PriceOfAll.ToString(CultureInfo.InvariantCulture), _room.SizeOfAll.ToString(CultureInfo.InvariantCulture));
        maxExpandTipslbl.Text = paid < 1
            ? Texts.toText(Translate("一键扩充：直接消耗{}元宝扩充到{}格"), price, size)
            // Nobody gets back more than all places cost.
            : Texts.toText(Translate("一键扩充：直接消耗{}元宝扩充到{}格，并返还之前扩充消耗的{}元宝"), price, size, Math.Min(paid, _room.PriceOfAll).ToString(CultureInfo.InvariantCulture));
    }

    void OnOkBtn()
    {
        Correct();
        // Kept in locals because the reply comes after the window has closed.
        var (room, count, callBack) = (_room, Count, _expandCallBack);
        OnClose();
        if (count == 0)
        {
            TipManager.AddRedTip(Translate(room.FullTip));
            return;
        }
        if (PlayerModel.Instance.GetWealth().gold < _cost)
        {
            TipManager.AddRedTip(Translate("元宝不足，请先充值"));
            return;
        }
        ServiceRequestAction.requestServer(room.Expand(count), Translate("扩充容量"), _ =>
        {
            TipManager.AddGreenTip(Translate(room.ExpandedTip));
            // Capacity is read when the reply arrives, so the places are added to the size the
            // room has by then.
            room.Grow(room.Capacity + count);
            callBack?.Invoke();
        });
    }

    void OnMaxExpandBtn()
    {
        var (room, callBack) = (_room, _expandCallBack);
        OnClose();
        // Here a lack of gold leads to an offer to recharge, while OnOkBtn just shows a tip.
        if (_pay > 0 && PlayerModel.Instance.GetWealth().gold < _pay)
        {
            WindowManager.openConfirmWindowUserDefault(Translate("您的元宝不足，是否马上充值？"), Translate("充值"), Recharge, Translate("稍后充值"));
            return;
        }
        ServiceRequestAction.requestServer(room.ExpandAll(), Translate(room.ExpandAllTip), _ =>
        {
            TipManager.AddGreenTip(Translate(room.AllExpandedTip));
            room.Grow(room.SizeOfAll);
            callBack?.Invoke();
        });
    }

    void OnClose() => ProxyShopModule.CloseExpand();

    static void Recharge()
    {
        if (!ProxyPayModule.CheckOpen())
            return;
        ProxyPayModule.Open(LayerManager.Layer_SubModule);
        ProxyMainModule.Close();
    }
}
