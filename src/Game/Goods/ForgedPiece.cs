using Game.Model;

namespace Game.Goods;

/// <summary>A piece of equipment that is being forged. A pet wears it, or it lies in a slot of the backpack.</summary>
public readonly record struct ForgedPiece(PetDto? Wearer, PackItemDto? Slot, EquipmentDto? Equipment)
{
    /// <summary>Of the backpack.</summary>
    public ForgedPiece(PackItemDto? slot) : this(null, slot, slot?.extra as EquipmentDto) { }

    public ForgedPiece(PetDto wearer, EquipmentDto? equipment) : this(wearer, null, equipment) { }

    public bool IsHeld => Wearer is not null || Slot is not null;

    /// <summary>What lies on the anvil until the player chooses: something that his pets wear in battle, else something of his backpack.</summary>
    public static ForgedPiece First()
    {
        var lineup = PlayerModel.Instance.getLineupDto();
        foreach (var pet in (lineup?.first ?? []).Concat(lineup?.bench ?? []).Select(static entry => entry.Pet).OfType<PetDto>())
            if (pet.equipmentDtos is [var worn, ..])
                return new(pet, worn);
        return new(PacketModel.Instance.getPacketItemListByItemType(QVItem.ItemType_Equipment)?.Find(static stack => stack.extra is EquipmentDto));
    }

    /// <summary>The same piece as the player's newest records have it; none when it is gone.</summary>
    public ForgedPiece Renewed()
    {
        var id = Equipment?.uniqueId;
        if (PetCageModel.Instance.GetPetDto(Wearer?.id ?? "") is { } pet && pet.equipmentDtos.Find(worn => worn.uniqueId == id) is { } worn)
            return new(pet, worn);
        return PacketModel.Instance.getData()?.Find(stack => stack.extra is EquipmentDto piece && piece.uniqueId == id) is { } stack ? new(stack) : default;
    }
}

/// <summary>A pane of the forge. Its piece goes along when the player turns to another one.</summary>
public interface IHoldsPiece
{
    ForgedPiece piece { get; set; }
}
