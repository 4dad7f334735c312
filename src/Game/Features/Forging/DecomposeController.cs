/*
 * Offers the equipment in the backpack for melting down and sends what lies in the slots to the
 * server. OnDecomposeButtonClicked collects the pieces and asks for confirmation if any is
 * precious; Decompose sends their ids, and OnDecomposeRequestSuccessed empties the slots.
 */
using Game.Goods;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Forging;

/// <summary>Melts down pieces that nobody wants any more.</summary>
public sealed class DecomposeController : FurnacePane
{
    /// <summary>From this quality on a piece is purple.</summary>
    const int Purple = 4;

    protected override IEnumerable<NoxInvGameItem> Goods
    {
        get
        {
            // A backpack that holds more than its capacity is reported as an error, and nothing is
            // offered.
            if (PacketModel.Instance.getCapability() < PacketModel.Instance.getItemCount())
            {
                Log.Error("itemCount > capability!!!");
                return [];
            }
            return from stack in PacketModel.Instance.getPacketItemListByItemType(QVItem.ItemType_Equipment) ?? []
                   select ForgeGoods.Make(stack.item!, stack, stack.count);
        }
    }

    void OnDecomposeButtonClicked()
    {
        List<PackItemDto> pieces = [.. _slots.Select(static slot => slot.gameItem?.Data).OfType<PackItemDto>()];
        // One reason is enough: quality 4 or higher, any star, or a property of the best colour. A
        // piece without a row has no quality, and the comparison is then false.
        List<string> precious = [.. pieces.Where(static piece => piece.item?.quality >= Purple || ForgeGoods.StarsOf(piece) > 0 || HasBestProperty(piece)).Select(NameOf)];
        if (pieces.Count == 0)
            TipManager.AddRedTip(I18nMessagesManager.gettext("请先放入要分解的装备"));
        else if (precious.Count == 0)
            Decompose(pieces);
        else
            WindowManager.openConfirmWindowUserDefault(
                Texts.toText(I18nMessagesManager.gettext("分解后无法找回：{}。确定要分解吗？"), string.Join(I18nMessagesManager.gettext("、"), precious)), callBack: () => Decompose(pieces));
    }

    /// <summary>
    /// A piece that lacks its equipment row or its list of properties doesn't match the pattern and
    /// counts as having no best property.
    /// </summary>
    static bool HasBestProperty(PackItemDto piece) => piece is { item: Equipment row, extra: EquipmentDto { equipmentExtraDto.extraPropertyList: { } known } }
        && known.Exists(property => EquipmentValues.IsOfBestColour(row, property));

    static string NameOf(PackItemDto piece) => Texts.createColorText(
        ForgeGoods.NameOf(piece.item, ForgeGoods.StarsOf(piece)), PackItemUtils.GetColorByItemQualityToString(piece.item?.quality ?? 0));

    void Decompose(List<PackItemDto> pieces)
    {
        // Listed before sending, so that the reply deals with the very pieces that were sent,
        // whatever the slots hold by then.
        List<string> ids = [.. pieces.Select(static piece => piece.uniqueId)];
        ServiceRequestAction.requestServer(PetEquipmentService.decompose(string.Join(',', ids)), I18nMessagesManager.gettext("正在分解..."), _ => OnDecomposeRequestSuccessed(ids));
    }

    void OnDecomposeRequestSuccessed(List<string> ids)
    {
        TipManager.AddGreenTip(I18nMessagesManager.gettext("分解成功"));
        // A closed pane has no slots left to empty, so only the tip is shown.
        if (IsDestroyed)
            return;
        Forget(ids);
        foreach (var slot in _slots)
            slot.gameItem = null;
    }
}
