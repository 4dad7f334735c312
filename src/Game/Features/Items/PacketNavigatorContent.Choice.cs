/*
 * Shows the chosen stack beside the page and carries out its use and sale. OnItemClick is called
 * for a tap and also when a page is drawn; through Choose it keeps the stack in _currItemDto, and
 * setItemInfoEnabled sets the text and buttons. When a stack is sold or used up, only the panel is
 * cleared: _currItemDto stays, so that the next drawing can look for the stack and choose it again
 * if some is left.
 */
using Game.Features.Battles;
using Game.Features.MainWindow;
using Game.Features.Shop;
using Game.Goods;
using Game.Model;
using Game.UI;

namespace Game.Features.Items;

/// <content>The chosen item: what it is, and its use and sale.</content>
public sealed partial class PacketNavigatorContent
{
    [FromFile] public ItemInfo itemInfoLabel;
    [FromFile] public Button useBtn;
    [FromFile] public Label useBtnlbl;
    [FromFile] public Button sellBtn;

    /// <summary>A cell has been tapped.</summary>
    void OnItemClick(PackItemDto? dto)
    {
        Choose(dto);
        // The index tells two stacks of the same item apart, so only one gets the mark. With null,
        // the mark is taken off the cells.
        foreach (var cell in _cells)
            cell.SetSelect(dto is not null && cell.dto?.index == dto.index);
    }

    void Choose(PackItemDto? dto)
    {
        _currItemDto = dto;
        setItemInfoEnabled(dto is not null);
    }

    void setItemInfoEnabled(bool enabled)
    {
        itemInfoLabel.Show(enabled ? _currItemDto : null);
        var item = enabled ? _currItemDto?.item : null;
        // The first match wins: equipment that can be used from the backpack is captioned as
        // usable. Without a caption the button is hidden.
        var caption = item switch
        {
            { useScope: QVItem.UseScope_Backpack } => "使用",
            { itemType: QVItem.ItemType_Equipment } => "装备",
            _ => null,
        };
        useBtn.Node.Active = caption is not null && !ProxyMainPremiusView.IsInPremiumState;
        if (caption is not null)
            useBtnlbl.Text = I18nMessagesManager.gettext(caption, "button");
        // A price of 0 can still be sold for; a negative one, or no item, hides the button.
        sellBtn.Node.Active = item is { salePrice: >= 0 };
    }

    void onUseItem()
    {
        if (_currItemDto is not { item: { } item } stack)
            return;
        // Equipment and the item for donations only open other windows, and nothing is used up
        // here. They are sorted out first, so that PropUse gets neither of them.
        if (item.itemType == QVItem.ItemType_Equipment)
        {
            if (FunctionPermissionConst.equipOpen(true, I18nMessagesManager.gettext("装备")))
                ProxyMainModule.OpenPetEquipment();
        }
        else if (stack.itemId == GameRules.GetStaticConfigValue(QVStaticConfigs.DONATE_PROP_ID, 0))
            ProxyMainModule.openFriendInternalCalls();
        else if (item.batchUseable && stack.count > 1)
        {
            // The player picks the count in a window, and the use follows later. The stack is held
            // by the callback, so another choice in the meantime does not change what is used.
            ProxyShopModule.OpenBatchUse(stack, count => PropUse.Instance.multiDoPropUse(stack, count));
            setItemInfoEnabled(false);
        }
        else
        {
            // Read before the use, which may change the count.
            var isLast = stack.count == 1;
            PropUse.Instance.useProp(stack);
            if (isLast)
                setItemInfoEnabled(false);
        }
    }

    void onSellItem()
    {
        if (_currItemDto is not { } stack)
            return;
        setItemInfoEnabled(false);
        ProxyShopModule.OpenSell(stack);
    }

    void OnAddCapabillity()
    {
        // At the greatest capacity there is nothing to buy, so a tip takes the place of the
        // window.
        if (PacketModel.Instance.isMaxCapability())
            TipManager.AddGreenTip(I18nMessagesManager.gettext("背包容量已经是最大"));
        else
            ProxyShopModule.OpenExpandBackpack();
    }
}
