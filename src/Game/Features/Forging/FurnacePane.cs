using Game.Assets;
using Game.Goods;
using Game.Model;

namespace Game.Features.Forging;

/// <summary>
/// Base of the panes that melt things of the backpack. Each thing has one place: a row of the list, a slot above the fire or the
/// player's hand. A row stays free for each that is out of the list.
/// </summary>
public abstract class FurnacePane : IntensifyBaseController
{
    const string RowTemplate = "Prefabs/Module/MainView/TabView/TabIntensifyContent/BlendItem";

    readonly List<NoxStorageSlot> _rows = [];

    [FromFile] public Grid _leftGridObj;
    [FromFile] public List<NoxStorageSlot> _slots;

    /// <summary>What can be melted, as the backpack has it now.</summary>
    protected abstract IEnumerable<NoxInvGameItem> Goods { get; }

    protected override void Init()
    {
        base.Init();
        PacketModel.Instance.OnPacketItemUpDate += Follow;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        PacketModel.Instance.OnPacketItemUpDate -= Follow;
        NoxStorageSlot.ClearAll();
    }

    protected override void ViewWillAppear(bool animated) => Follow();

    /// <summary>Shows what the backpack has now. What the player has moved stays where he put it.</summary>
    protected virtual void Follow()
    {
        var goods = Goods.ToList();
        foreach (var place in _rows.Concat(_slots))
        {
            if (!TryRenew(place.gameItem, goods))
                place.gameItem = null;
            place.UpdateEquipmentCountLabel(place.gameItem?.Count ?? 0);
        }
        if (!TryRenew(NoxStorageSlot.mDraggedItem?.SelfItem, goods))
            NoxStorageSlot.mDraggedItem = null;
        NoxStorageSlot.UpdateCursor();

        var away = _slots.Count(static slot => !slot.IsEmpty) + (NoxStorageSlot.mDraggedItem is null ? 0 : 1);
        foreach (var row in _rows.Where(static row => row.IsEmpty).Skip(away).ToList())
        {
            _rows.Remove(row);
            row.Node.Destroy();
        }
        foreach (var good in goods)
            AddRow(good);
        _leftGridObj.IsFlagged = true;
    }

    /// <summary>Gives what has a place already its newest record and count, and takes it out of the goods.</summary>
    /// <returns>False when the backpack has no such thing any more.</returns>
    static bool TryRenew(NoxInvGameItem? held, List<NoxInvGameItem> goods)
    {
        var i = held is null ? -1 : goods.FindIndex(good => Equals(KeyOf(good), KeyOf(held)));
        if (i < 0)
            return false;
        (held!.Data, held.Count) = (goods[i].Data, goods[i].Count);
        goods.RemoveAt(i);
        return true;
    }

    static object? KeyOf(NoxInvGameItem item) => item.Data is PackItemDto stack ? stack.uniqueId : item.Data;

    void AddRow(NoxInvGameItem good)
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab(RowTemplate) is not { } template)
            return;
        var row = _leftGridObj.Node.AddChild(template).Get<NoxStorageSlot>()!;
        row.onNumberOfPickItem = static () => NoxStorageSlot.PickAll;
        row.Equip(good);
        _rows.Add(row);
    }
}
