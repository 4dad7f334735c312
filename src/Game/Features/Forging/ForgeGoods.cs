using Game.Goods;
using Game.UI;

namespace Game.Features.Forging;

/// <summary>What knows its item's row: the forge's own records behind the things in its slots.</summary>
interface IForgeGood
{
    int ItemId { get; }
}

/// <summary>Things of the backpack as the forge's slots hold them.</summary>
static class ForgeGoods
{
    /// <param name="data">The pane's record: an <see cref="IForgeGood"/>, or the stack itself.</param>
    public static NoxInvGameItem Make(QVItem row, object data, int count) => new()
    {
        Data = data,
        Count = count,
        Quality = row.quality,
        IconName = AppUtils.getItemIcon(row.icon),
    };

    /// <summary>Of what a slot holds; null when that is nothing.</summary>
    public static QVItem? RowOf(NoxInvGameItem? item) => item?.Data switch
    {
        IForgeGood good => DataCache.getDtoByCls<GeneralItem>(good.ItemId) as QVItem,
        PackItemDto stack => stack.item,
        _ => null,
    };

    /// <summary>With the stars that a piece has.</summary>
    public static string NameOf(QVItem? row, int stars) => I18nMessagesManager.gettext(row?.name) + (stars > 0 ? $" +{stars}" : "");

    public static int StarsOf(PackItemDto? piece) => (piece?.extra as EquipmentDto)?.equipmentExtraDto?.starId ?? 0;
}
