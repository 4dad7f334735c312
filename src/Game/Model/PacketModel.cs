using Game.Net;

namespace Game.Model;

/// <summary>The player's backpack.</summary>
public sealed partial class PacketModel : IPlayerState
{
    /// <summary>With so many free slots left the backpack counts as nearly full.</summary>
    const int FewSlots = 3;

    BackpackDto? _dto;

    public static PacketModel Instance => Lifetime.Get<PacketModel>();

    /// <summary>The stacks, ordered by item; null until the server has sent the backpack.</summary>
    public List<PackItemDto>? getData() => _dto?.dtos;

    public BackpackDto? GetBackpackDto() => _dto;

    public int getCapability() => _dto?.capability ?? 0;

    public int getMaxCapability() => _dto?.maxCapability ?? 0;

    public bool isMaxCapability() => _dto is not null && _dto.capability == _dto.maxCapability;

    /// <summary>How many slots are taken.</summary>
    public int getItemCount()
    {
        var count = 0;
        foreach (var stack in _dto?.dtos ?? [])
            if (TakesSlot(stack))
                count++;
        return count;
    }

    public bool IsAlmostFull() => _dto is not null && FreeSlots <= FewSlots;

    /// <summary>The stacks that take a slot; null for an empty backpack.</summary>
    public List<PackItemDto>? getDataWithOutMissionItem() => Filter(TakesSlot);

    /// <inheritdoc cref="getPacketItemListByItemType"/>
    public List<PackItemDto>? getPacketItemListByPackTypeID(int type) => Filter(stack => stack is { count: > 0, item: { } item } && item.tabType == type);

    /// <summary>The stacks of a kind, in a list of the caller's own; null for an empty backpack.</summary>
    public List<PackItemDto>? getPacketItemListByItemType(int type) => Filter(stack => stack is { count: > 0, item: { } item } && item.itemType == type);

    public int getPropNumByID(int propID)
    {
        var count = 0;
        foreach (var stack in _dto?.dtos ?? [])
            if (stack.itemId == propID)
                count += Math.Max(0, stack.count);
        return count;
    }

    /// <param name="index">The stack's slot.</param>
    public PackItemDto? GetPackItemDto(int index) => _dto?.dtos.Find(stack => stack.index == index);

    /// <summary>
    /// Asked before anything is done with a stack that was shown a while ago. The server only hears of its slot, and slots are used
    /// again: when another thing lies there by now, the player is told.
    /// </summary>
    public bool IsStillThere(PackItemDto shown)
    {
        if (GetPackItemDto(shown.index) is not { } stack || stack.itemId == shown.itemId && stack.uniqueId == shown.uniqueId)
            return true;
        TipManager.AddRedTip(I18nMessagesManager.gettext("它已经不在这里了"));
        return false;
    }

    /// <summary>How many more of an item the backpack can take.</summary>
    public int GetAvaliableSpaceForItemId(int itemId)
    {
        if (_dto is null)
            return 0;
        if (DataCache.getDtoByCls<GeneralItem>(itemId) is not QVItem item)
        {
            Log.Error($"item == null , the id is {itemId}");
            return 0;
        }
        return Math.Max(0, FreeSlots) * item.maxOverlay + RoomOnStacks(item);
    }

    public bool IsEnough(int itemId, int num) => GetAvaliableSpaceForItemId(itemId) >= num;

    /// <summary>All of it would fit, as the server reckons: money takes no slot, and nothing does that finds room on a stack.</summary>
    public bool HasRoomFor(params IEnumerable<(int Item, int Count)> things)
    {
        var slots = things.GroupBy(static thing => thing.Item, static thing => thing.Count).Sum(kind => SlotsFor(kind.Key, kind.Sum()));
        return _dto is null || slots == 0 || slots <= FreeSlots;
    }

    public void soldProp(int srcPos, int amount) => ServiceRequestAction.requestServer(
        BackpackService.sold(srcPos, amount),
        I18nMessagesManager.gettext("出售物品"),
        _ => TipManager.AddGreenTip(I18nMessagesManager.gettext("成功出售物品")));

    int FreeSlots => getCapability() - getItemCount();

    int SlotsFor(int itemId, int count) => DataCache.getDtoByCls<GeneralItem>(itemId) is QVItem { ignoreCapacity: false } item
        ? (int)Math.Ceiling(Math.Max(0, count - RoomOnStacks(item)) / Math.Max(1f, item.maxOverlay))
        : 0;

    int RoomOnStacks(QVItem item) => _dto?.dtos.Where(stack => stack.itemId == item.id).Sum(stack => item.maxOverlay - stack.count) ?? 0;

    static bool TakesSlot(PackItemDto stack) => stack is { count: > 0, item.ignoreCapacity: false };

    List<PackItemDto>? Filter(Predicate<PackItemDto> wanted) => _dto?.dtos is [_, ..] stacks ? stacks.FindAll(wanted) : null;
}
