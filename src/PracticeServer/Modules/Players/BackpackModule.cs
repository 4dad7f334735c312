namespace PracticeServer.Modules;

/// <summary>The backpack, and whatever a player is given.</summary>
sealed partial class BackpackModule : Module
{
    /// <summary>Ids below it are currencies, which are counted and not carried.</summary>
    const int FirstRealItem = 100;

    [Kept] int _lastPiece;

    public BackpackDto getBackpack(Player player) => Bag(player);

    public void sold(Player player, int itemIndex, int amount)
    {
        var stack = Bag(player).dtos.Find(stack => stack.index == itemIndex);
        if (stack is null || amount < 1 || stack.count < amount)
            throw new Refusal("没有这么多物品");
        if (Tables.Find<RealItem>(stack.itemId) is not { salePrice: >= 0 } item)
            throw new Refusal("这件物品不能出售");
        Take(player, stack, amount, Trace.Sale);
        Server.Module<PlayerModule>().Gain(player, QVVirtualItem.VirtualItemEnum_SLIVER, (long)item.salePrice * amount, Trace.Sale);
    }

    /// <summary>Hands over items and currencies; all of them or, when the bag has no room, none.</summary>
    public void Give(Player player, IReadOnlyCollection<ItemDto> items, int trace)
    {
        HashSet<int> changed = [];
        var stacks = Bag(player).dtos = With(player, items, changed) ?? throw new Refusal("背包已满");
        if (changed.Count > 0)
            Server.Push(new PackItemNotify { updateItems = stacks.FindAll(stack => changed.Contains(stack.index)), deleteItems = [], traceTypeId = trace }, player);
        foreach (var item in items.Where(static item => IsCurrency(item.itemId)))
            Server.Module<PlayerModule>().Gain(player, item.itemId, item.itemCount, trace);
        Server.Module<MissionModule>().Look(player);
    }

    /// <summary>All of it would fit.</summary>
    /// <param name="freed">Slots that come free before.</param>
    public bool HasRoomFor(Player player, IEnumerable<ItemDto> items, int freed = 0) => With(player, items, [], freed) is not null;

    public int Count(Player player, int itemId) => Bag(player).dtos.Where(stack => stack.itemId == itemId).Sum(stack => stack.count);

    /// <summary>A piece of equipment that the player carries.</summary>
    public EquipmentDto Piece(Player player, string uniqueId) =>
        Bag(player).dtos.Find(stack => stack.uniqueId == uniqueId)?.extra as EquipmentDto ?? throw new Refusal("找不到这件装备");

    /// <summary>Takes items of one kind, which the player must have.</summary>
    public void Take(Player player, int itemId, int count, int trace)
    {
        foreach (var stack in Bag(player).dtos.Where(stack => stack.itemId == itemId).ToList())
        {
            var taken = Math.Min(count, stack.count);
            count -= taken;
            if (taken > 0)
                Take(player, stack, taken, trace);
        }
    }

    /// <summary>Takes a thing that is unlike all others; nothing when it has gone already.</summary>
    public void TakePiece(Player player, string uniqueId, int trace)
    {
        if (Bag(player).dtos.Find(stack => stack.uniqueId == uniqueId) is { } stack)
            Take(player, stack, 1, trace);
    }

    /// <summary>There is such a thing or currency.</summary>
    public bool Exists(int itemId) => IsCurrency(itemId) || Tables.Find<RealItem>(itemId) is not null;

    public static bool IsCurrency(int itemId) => itemId < FirstRealItem;

    /// <summary>How many new stacks the bag has room for. Things that missions ask for take none.</summary>
    public int FreeSlots(Player player) => Bag(player).capability - Bag(player).dtos.Count(stack => !Tables.Find<RealItem>(stack.itemId)!.ignoreCapacity);

    protected internal override void Restored(Player player)
    {
        var stacks = player.Known<BackpackDto>()?.dtos ?? [];
        stacks.RemoveAll(stack => Tables.Find<RealItem>(stack.itemId) is null);
        foreach (var stack in stacks)
            if (stack.extra is EquipmentDto { equipmentExtraDto: null } piece && Tables.Find<Equipment>(piece.equipmentId) is { } row)
                piece.equipmentExtraDto = Unforged(row);
    }

    void Take(Player player, PackItemDto stack, int count, int trace)
    {
        stack.count -= count;
        if (stack.count == 0)
            Bag(player).dtos.Remove(stack);
        Server.Push(new PackItemNotify
        {
            updateItems = stack.count > 0 ? [stack] : [],
            deleteItems = stack.count > 0 ? [] : [stack.index],
            traceTypeId = trace,
        }, player);
    }

    /// <returns>What would lie in the bag with these things; null when it has no room for them.</returns>
    List<PackItemDto>? With(Player player, IEnumerable<ItemDto> items, HashSet<int> changed, int freed = 0)
    {
        List<PackItemDto> stacks = [.. Bag(player).dtos];
        var room = Math.Max(0, FreeSlots(player) + freed);
        foreach (var item in items.Where(static item => !IsCurrency(item.itemId)))
            room = room < 0 ? room : Put(player, stacks, changed, item, room);
        return room < 0 ? null : stacks;
    }

    /// <summary>Fills up stacks and adds new ones, as long as there is room for them.</summary>
    /// <param name="room">How many slots are free.</param>
    /// <returns>How many are left; less than 0 when there weren't enough.</returns>
    int Put(Player player, List<PackItemDto> stacks, HashSet<int> changed, ItemDto item, int room = int.MaxValue)
    {
        var row = Tables.Find<RealItem>(item.itemId) ?? throw new ArgumentException($"There is no item {item.itemId}");
        for (int left = item.itemCount, added; left > 0; left -= added)
        {
            var place = stacks.FindIndex(stack => stack.itemId == row.id && stack.count < row.maxOverlay);
            if (place < 0)
            {
                if (!row.ignoreCapacity && --room < 0)
                    return room;
                place = stacks.Count;
                stacks.Add(New(row, FirstFree(stacks), ExpiryOf(player, row, stacks)));
            }
            added = Math.Min(left, Math.Max(1, row.maxOverlay) - stacks[place].count);
            stacks[place] = Records.Copy(stacks[place]);
            stacks[place].count += added;
            changed.Add(stacks[place].index);
        }
        return room;
    }

    static int FirstFree(List<PackItemDto> stacks)
    {
        var (taken, slot) = (stacks.Select(static stack => stack.index).ToHashSet(), 0);
        while (taken.Contains(slot))
            slot++;
        return slot;
    }

    PackItemDto New(RealItem row, int slot, long expireAt = 0)
    {
        var piece = (++_lastPiece).ToString(CultureInfo.InvariantCulture);
        return new()
        {
            index = slot,
            itemId = row.id,
            bindType = row.bindType,
            uniqueId = piece,
            expireAt = expireAt,
            extra = row is Equipment equipment ? new EquipmentDto
            {
                uniqueId = piece,
                equipmentId = row.id,
                equipmentExtraDto = Unforged(equipment),
            } : null,
        };
    }

    /// <summary>What a new piece has of its own.</summary>
    public static EquipmentExtraDto Unforged(Equipment row) =>
        new() { extraPropertyList = [], embedGemList = [], nimbus = row.levelLowerLimit, holeCount = row.maxQualityHole };

    BackpackDto Bag(Player player) => player.Part(() => new BackpackDto
    {
        capability = Tables.Setting(QVStaticConfigs.BACKPACK_INIT_CAPABILITY),
        maxCapability = Tables.Setting(QVStaticConfigs.BACKPACK_MAX_CAPABILITY),
        dtos = FirstThings(player),
    });
}
