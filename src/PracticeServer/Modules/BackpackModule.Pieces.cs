namespace PracticeServer.Modules;

/// <content>Equipment that leaves the bag for a while: it keeps its own id, its stars and its gems.</content>
sealed partial class BackpackModule
{
    /// <summary>What lies in a slot.</summary>
    public PackItemDto Look(Player player, int slot) => Find(player, slot, 1);

    /// <summary>Gives the piece out of its slot to a pet.</summary>
    public EquipmentDto TakePiece(Player player, int slot)
    {
        var stack = Find(player, slot, 1);
        var piece = stack.extra as EquipmentDto ?? throw new Refusal("这不是装备");
        Take(player, stack, 1, Trace.Moved);
        return piece;
    }

    /// <summary>Puts pieces back; all of them or, when the bag has no room, none.</summary>
    public void PutPieces(Player player, IReadOnlyCollection<EquipmentDto> pieces)
    {
        var bag = Bag(player);
        if (bag.dtos.Count + pieces.Count > bag.capability)
            throw new Refusal("背包已满");
        List<PackItemDto> added = [];
        foreach (var piece in pieces)
        {
            var slot = Enumerable.Range(0, bag.capability).First(free => bag.dtos.All(stack => stack.index != free));
            piece.partType = 0;
            added.Add(new() { index = slot, itemId = piece.equipmentId, count = 1, uniqueId = piece.uniqueId, extra = piece });
            bag.dtos.Add(added[^1]);
        }
        if (added.Count > 0)
            Server.Push(new PackItemNotify { updateItems = added, deleteItems = [], traceTypeId = Trace.Moved }, player);
    }

    /// <summary>A new piece, as somebody wears it who never had it in a bag.</summary>
    public EquipmentDto NewPiece(int itemId, int star)
    {
        var row = Tables.Find<Equipment>(itemId)!;
        var piece = (EquipmentDto)New(row, 0).extra!;
        (piece.equipmentExtraDto!.starId, piece.equipmentExtraDto.highStar, piece.equipmentExtraDto.nimbus) = (star, star, row.levelLowerLimit);
        return piece;
    }
}
