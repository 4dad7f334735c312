using Game.Assets;
using Game.Goods;
using Game.Model;
using Game.Net;

namespace Game.Features.Forging;

/// <summary>Melts down pieces that nobody wants any more.</summary>
public sealed class DecomposeController : IntensifyBaseController
{
    const string RowTemplate = "Prefabs/Module/MainView/TabView/TabIntensifyContent/BlendItem";

    [FromFile] public Grid _leftGridObj;
    [FromFile] public List<NoxStorageSlot> _slots;

    protected override void ViewWillAppear(bool animated) => InitLeftItems([]);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        NoxStorageSlot.ClearAll();
    }

    /// <param name="lost">Pieces that the backpack is about to lose.</param>
    void InitLeftItems(List<string> lost)
    {
        _leftGridObj.Node.DestroyChildren();
        if (PacketModel.Instance.getCapability() < PacketModel.Instance.getItemCount())
        {
            Log.Error("itemCount > capability!!!");
            return;
        }
        if (ResourcePoolManager.Instance.SpawnUIPrefab(RowTemplate) is not { } template)
            return;
        foreach (var stack in PacketModel.Instance.getPacketItemListByItemType(QVItem.ItemType_Equipment)?.Where(stack => !lost.Contains(stack.uniqueId)) ?? [])
            _leftGridObj.Node.AddChild(template).Get<NoxStorageSlot>()!.Equip(ForgeGoods.Make(stack.item!, stack, stack.count));
        _leftGridObj.IsFlagged = true;
    }

    void OnDecomposeButtonClicked()
    {
        var ids = _slots.Select(static slot => (slot.gameItem?.Data as PackItemDto)?.uniqueId).OfType<string>().ToList();
        if (ids.Count == 0)
            TipManager.AddRedTip(I18nMessagesManager.gettext("请先放入要分解的装备"));
        else
            ServiceRequestAction.requestServer(PetEquipmentService.decompose(string.Join(',', ids)), "Decomposing!", _ => OnDecomposeRequestSuccessed(ids));
    }

    void OnDecomposeRequestSuccessed(List<string> ids)
    {
        TipManager.AddGreenTip("Completed!");
        if (IsDestroyed)
            return;
        Forget(ids);
        foreach (var slot in _slots)
            slot.gameItem = null;
        NoxStorageSlot.ClearAll();
        InitLeftItems(ids);
    }
}
