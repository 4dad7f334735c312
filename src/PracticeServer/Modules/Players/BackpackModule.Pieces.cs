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

    /// <summary>Takes one out of a slot.</summary>
    public void TakeOne(Player player, int slot, int trace) => Take(player, Find(player, slot, 1), 1, trace);

    /// <summary>Pieces that the forge has used up.</summary>
    public void Lose(Player player, List<string> pieces, int trace)
    {
        var lost = Bag(player).dtos.FindAll(stack => pieces.Contains(stack.uniqueId));
        Bag(player).dtos.RemoveAll(lost.Contains);
        Server.Push(new PackItemNotify { updateItems = [], deleteItems = lost.ConvertAll(static stack => stack.index), traceTypeId = trace }, player);
    }

    /// <summary>Puts pieces back; all of them or, when the bag has no room, none.</summary>
    public void PutPieces(Player player, IReadOnlyCollection<EquipmentDto> pieces)
    {
        var bag = Bag(player);
        if (FreeSlots(player) < pieces.Count)
            throw new Refusal("背包已满");
        List<PackItemDto> added = [];
        foreach (var piece in pieces)
        {
            piece.partType = 0;
            added.Add(new() { index = FirstFree(bag.dtos), itemId = piece.equipmentId, count = 1, uniqueId = piece.uniqueId, extra = piece });
            bag.dtos.Add(added[^1]);
        }
        if (added.Count > 0)
            Server.Push(new PackItemNotify { updateItems = added, deleteItems = [], traceTypeId = Trace.Moved }, player);
    }

    /// <summary>A new piece, as somebody wears it who never had it in a bag.</summary>
    public EquipmentDto NewPiece(int itemId, int star)
    {
        var piece = (EquipmentDto)New(Tables.Find<Equipment>(itemId)!, 0).extra!;
        Forge(piece, star);
        return piece;
    }

    /// <summary>Gives a new piece its stars, and makes known about half of what it hides.</summary>
    void Forge(EquipmentDto piece, int star)
    {
        var (forge, dice) = (Server.Module<PetEquipmentModule>(), new Random(piece.equipmentId));
        piece.equipmentExtraDto!.starId = star;
        piece.equipmentExtraDto.holeCount = forge.HolesOf(piece);
        for (var i = 0; i < Tables.Find<Equipment>(piece.equipmentId)!.extraCount / 2; i++)
            forge.Reveal(piece, dice);
    }
}
