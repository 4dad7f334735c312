using Game.Model;

namespace Game.Features.Forging;

/// <summary>A piece of equipment that is being forged.</summary>
/// <param name="PetId">Of the pet that wears it; empty for one in the backpack.</param>
/// <param name="Holder">That pet, or the piece's slot in the backpack.</param>
public readonly record struct ForgedPiece(string? PetId, object? Holder, EquipmentDto? Equipment)
{
    /// <summary>What lies on the anvil until the player chooses: something that his pets wear in battle, else something of his backpack.</summary>
    public static ForgedPiece First()
    {
        var lineup = PlayerModel.Instance.getLineupDto();
        foreach (var pet in (lineup?.first ?? []).Concat(lineup?.bench ?? []).Select(static entry => entry.Pet).OfType<PetDto>())
            if (pet.equipmentDtos is [var worn, ..])
                return new(pet.id, pet, worn);
        var stack = PacketModel.Instance.getPacketItemListByItemType(QVItem.ItemType_Equipment)?.Find(static stack => stack.extra is EquipmentDto);
        return new(null, stack, stack?.extra as EquipmentDto);
    }

    /// <summary>The same piece as the player's newest records have it; the first one when it is gone.</summary>
    public ForgedPiece Renewed()
    {
        var id = Equipment?.uniqueId;
        if (PetCageModel.Instance.GetPetDto(PetId ?? "") is { } pet && pet.equipmentDtos.Find(worn => worn.uniqueId == id) is { } worn)
            return new(pet.id, pet, worn);
        return PacketModel.Instance.getData()?.Find(stack => stack.extra is EquipmentDto piece && piece.uniqueId == id) is { } stack
            ? new(null, stack, stack.extra as EquipmentDto)
            : First();
    }
}
