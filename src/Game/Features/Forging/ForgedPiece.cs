namespace Game.Features.Forging;

/// <summary>A piece of equipment that is being forged.</summary>
/// <param name="PetId">Of the pet that wears it; empty for one in the backpack.</param>
/// <param name="Holder">That pet, or the piece's slot in the backpack.</param>
public readonly record struct ForgedPiece(string? PetId, object? Holder, EquipmentDto? Equipment);
