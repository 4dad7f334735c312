namespace Game.Features.Pets;

/// <summary>Finds the best equipment that a pet could wear.</summary>
static class PetOutfit
{
    /// <summary>A piece of the backpack and the place where it is to be worn, as the server reads them.</summary>
    public static string Wear(PackItemDto item, int part) => $"{item.index}_{part}";

    /// <summary>For every place that the pet has open, the piece that is better than what it wears there. No piece is chosen twice.</summary>
    public static List<string> Choose(PetDto pet, List<PackItemDto> stock)
    {
        var own = DataCache.getDtoByCls<PetPopulation>(pet.pet?.population ?? 0)?.parts ?? [];
        HashSet<int> taken = [];
        List<string> chosen = [];
        foreach (var part in (pet.petGrade?.openEquipmentPart ?? []).Where(own.Contains))
        {
            var best = Best(stock.Where(item => !taken.Contains(item.index) && item.item is Equipment row && Fits(row, part) && Suits(row, pet)));
            if (best is null || pet.equipmentDtos.FindLast(piece => piece.equipment is { } row && Fits(row, part)) is { } worn && !IsBetter(best, worn, pet))
                continue;
            taken.Add(best.index);
            chosen.Add(Wear(best, part));
        }
        return chosen;
    }

    public static bool Fits(Equipment row, int part) => row.partType.Contains((char)('0' + part));

    /// <summary>The pet is old enough for it; weapons are made for one kind of pet besides.</summary>
    public static bool Suits(Equipment row, PetDto pet) =>
        row.levelLowerLimit <= pet.grade && (!Fits(row, Equipment.PartType_Weapon) || row.type == pet.pet?.type || row.type == Pet.PetType_General);

    static bool IsBetter(PackItemDto item, EquipmentDto worn, PetDto pet)
    {
        var (row, old) = ((Equipment)item.item!, worn.equipment!);
        return row.type == old.type
            ? (row.quality, StarOf(item.extra as EquipmentDto)).CompareTo((old.quality, StarOf(worn))) > 0
            : row.type == Pet.PetType_General || old.type != pet.pet?.type;
    }

    static PackItemDto? Best(IEnumerable<PackItemDto> items) =>
        items.OrderByDescending(static item => item.item!.quality).ThenByDescending(static item => StarOf(item.extra as EquipmentDto)).FirstOrDefault();

    static int StarOf(EquipmentDto? piece) => piece?.equipmentExtraDto?.starId ?? 0;
}
