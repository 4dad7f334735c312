/*
 * Moves equipment between the bag and a pet. A worn piece stands in pet.equipmentDtos, and its
 * partType tells the place. wear and takeoff make their checks for all pieces before they move the
 * first, so a refusal there changes nothing; Dress makes new pieces and skips those checks. All
 * three call Strengthen last, when the list is complete.
 */
namespace PracticeServer.Modules;

/// <summary>What pets wear.</summary>
sealed partial class PetEquipmentModule : Module
{
    BackpackModule Bag => Server.Module<BackpackModule>();

    PetModule Pets => Server.Module<PetModule>();

    /// <param name="index">"slot_part", several joined by commas. What was worn there goes back into the bag.</param>
    public PetDto wear(Player player, string playerPetId, string index)
    {
        var pet = Pets.Find(player, playerPetId);
        var places = index.Split(',').Select(static pair => Numbers.Read(pair, '_')).ToList();
        // "3_1,5_2" puts slot 3 on part 1 and slot 5 on part 2. A slot may be named only once, as
        // its piece can be taken only once.
        if (places.Exists(static place => place.Length != 2) || places.DistinctBy(static place => place[0]).Count() < places.Count)
            throw new Refusal("装备位置错误");
        foreach (var place in places)
            Check(player, pet, place[0], place[1]);
        foreach (var place in places)
        {
            // The old pieces are gathered before the new one joins the list, or it would match its
            // own part and go back too.
            var (piece, old) = (Bag.TakePiece(player, place[0]), pet.equipmentDtos.FindAll(worn => worn.partType == place[1]));
            Bag.PutPieces(player, old);
            pet.equipmentDtos.RemoveAll(old.Contains);
            piece.partType = place[1];
            pet.equipmentDtos.Add(piece);
        }
        Pets.Strengthen(player, pet);
        return pet;
    }

    public PetDto takeoff(Player player, string playerPetId, string playerEquipmentIds)
    {
        var (pet, ids) = (Pets.Find(player, playerPetId), playerEquipmentIds.Split(','));
        var pieces = pet.equipmentDtos.FindAll(piece => ids.Contains(piece.uniqueId));
        // An unknown id, or one named twice, finds fewer pieces than there are ids: "a,a" finds
        // one for two.
        if (pieces.Count != ids.Length)
            throw new Refusal("找不到这件装备");
        Bag.PutPieces(player, pieces);
        pet.equipmentDtos.RemoveAll(pieces.Contains);
        Pets.Strengthen(player, pet);
        return pet;
    }

    /// <summary>Dresses a pet that comes with its equipment.</summary>
    public void Dress(Player player, PetDto pet, IEnumerable<(int Item, int Star)> pieces)
    {
        foreach (var (item, star) in pieces)
        {
            var piece = Bag.NewPiece(item, star);
            // The row's partType is a string of digits, one for each place that fits. Dress takes
            // the first, so "23" gives 2, while Check accepts any of them.
            piece.partType = Tables.Find<Equipment>(item)!.partType[0] - '0';
            pet.equipmentDtos.Add(piece);
        }
        Pets.Strengthen(player, pet);
    }

    void Check(Player player, PetDto pet, int slot, int part)
    {
        var (row, species) = (Tables.Find<Equipment>(Bag.Look(player, slot).itemId), Tables.Find<Pet>(pet.petId)!);
        // The row is null when the item in that slot is no equipment.
        if (row is null || !row.partType.Contains($"{part}") || !Tables.Find<PetPopulation>(species.population)!.parts.Contains(part))
            throw new Refusal("这里不能穿这件装备");
        if (!Tables.Find<PetGrade>(pet.grade)!.openEquipmentPart.Contains(part) || pet.grade < row.levelLowerLimit)
            throw new Refusal("妖灵等级不足");
        if (part == Equipment.PartType_Weapon && row.type != Pet.PetType_General && row.type != species.type)
            throw new Refusal("这只妖灵用不了这件武器");
    }
}
