using System.Globalization;
using Game.Model;
using Game.UI;
using static com.zevazozadu.qv.modules.receive.dto.ActivityRewardItemDto;

namespace Game.Goods;

/// <summary>A thing that an activity brings. Held down, it tells what it is.</summary>
public sealed class ActivityItemCell : Component
{
    public const string File = "Prefabs/Module/OperatingActivities/ItemCell/ActivityItemCell";

    GeneralItem? _item;

    [FromFile] public Sprite itemQualitySprite;
    [FromFile] public Sprite itemSprite;
    [FromFile] public Label nameLbl;
    [FromFile] public Label countLbl;
    [FromFile] public Sprite selectSprite;

    /// <param name="state">Of the step to which it belongs.</param>
    /// <param name="ifShowName">Below it stands its name with the count, else the count stands on it.</param>
    public void setData(int itemId, int count, int state, bool ifShowName)
    {
        _item = DataCache.getDtoByCls<GeneralItem>(itemId);
        countLbl.Text = count.ToString(CultureInfo.InvariantCulture);
        if (_item is not null)
        {
            itemSprite.Node.GetOrAdd<IconAtlasSprite>().UpdateIcon(_item.icon);
            itemQualitySprite.SpriteName = AppUtils.GetIconQualityName((_item as QVItem)?.quality ?? 0);
            nameLbl.Text = NameOf(_item) + I18nMessagesManager.Times(count);
        }
        nameLbl.Node.Active = ifShowName;
        countLbl.Node.Active = !ifShowName;
        setState(state);
    }

    /// <summary>What has been claimed does not stand out any more.</summary>
    public void setState(int state) => selectSprite.Node.Active = state is ActivityRewardStateEnum_NULL or ActivityRewardStateEnum_ABLE_RECEIVE;

    /// <summary>In the colour of its quality, if it has one.</summary>
    public static string NameOf(GeneralItem item) =>
        item is QVItem { quality: var quality } ? Texts.createColorText(I18nMessagesManager.gettext(item.name), PackItemUtils.getItemNameColorStr(quality)) : I18nMessagesManager.gettext(item.name);

    void OnPress(bool isDown) => PressedItemTip.Show(this, isDown ? _item : null);
}
