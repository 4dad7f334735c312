/*
 * Lets a pet eat others, for experience or to reach its next stage. Both ways begin in Altar,
 * which turns the ids into pets and refuses those that may not be eaten. culture and Advance then
 * make their own checks, remove the eaten pets through Lose and change the master last.
 */
namespace PracticeServer.Modules;

/// <content>Pets that devour others.</content>
sealed partial class PetModule
{
    const int AdvancePets = 3, MostPets = 6;

    /// <summary>For experience, which costs silver.</summary>
    public PetDto culture(Player player, string masterPlayerPetId, string secondaryPlayerPetIds)
    {
        var (master, eaten) = Altar(player, masterPlayerPetId, secondaryPlayerPetIds);
        if (eaten.Count > MostPets)
            throw new Refusal("材料太多");
        CheckCanGrow(player, master);
        // The fraction is dropped for each pet, not for the sum: with a factor of 0.5 and eatExp
        // 5, two pets give 7 + 7 = 14.
        var exp = eaten.Sum(pet => (long)((1 + Factor(QVStaticConfigs.PET_DEVOUR_EXP_FACTOR)) * Tables.Find<Pet>(pet.petId)!.eatExp));
        // Paying comes before Lose, so a payment that is refused leaves the pets alive.
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_SLIVER, (long)(Factor(QVStaticConfigs.PET_DEVOUR_CONSUME_FACTOR) * exp), Trace.Use);
        eaten.ForEach(pet => Lose(player, pet));
        GainExp(player, master, (int)exp);
        return master;
    }

    /// <summary>To reach the next tier.</summary>
    public PetDto petDevour(Player player, string masterPlayerPetId, string secondaryPlayerPetIds) =>
        Advance(player, masterPlayerPetId, secondaryPlayerPetIds, Pet.VarietyType_Ghost);

    /// <summary>The same for a god and its next realm.</summary>
    public PetDto devour(Player player, string masterPlayerPetId, string secondaryPlayerPetIds) =>
        Advance(player, masterPlayerPetId, secondaryPlayerPetIds, Pet.VarietyType_God);

    PetDto Advance(Player player, string masterId, string secondaryIds, int variety)
    {
        var (master, eaten) = Altar(player, masterId, secondaryIds);
        var isGod = variety == Pet.VarietyType_God;
        // Altar has already dropped repeated ids, so "a,a,b" counts as two pets and is refused.
        if (master.variety != variety || eaten.Count != AdvancePets || eaten.Exists(pet => pet.variety != variety || Stage(pet) != Stage(master)))
            throw new Refusal("进阶需要三个同品阶宠物");
        if (master.grade < MaxGrade(master))
            throw new Refusal("妖灵还没有达到等级上限");
        // The tables set the limit: the stage is the last one when no row follows it.
        if (isGod ? Tables.Find<Cultivation>(Stage(master) + 1) is null : Tables.Find<PetLevel>(Stage(master) + 1) is null)
            throw new Refusal("已经达到上限");
        eaten.ForEach(pet => Lose(player, pet));
        // Must raise the same field that Stage reads for this variety.
        if (isGod)
            master.cultivationId++;
        else
            master.level++;
        NewPet.Evolve(master, Tables.Find<Pet>(master.petId)!, 1);
        Strengthen(player, master);
        return master;
    }

    /// <summary>The pet and those that it may devour: none in the line-up, none that wears something.</summary>
    (PetDto Master, List<PetDto> Eaten) Altar(Player player, string masterId, string secondaryIds)
    {
        List<PetDto> eaten = [.. secondaryIds.Split(',').Distinct().Select(id => Find(player, id))];
        var lineup = player.Record.lineupDto!;
        // Only the pets to be eaten are kept out of the line-up and must be bare. The master may
        // fight and wear what it likes, but cannot eat itself.
        if (eaten.Exists(pet => pet.id == masterId || pet.equipmentDtos.Count > 0 || lineup.first.Concat(lineup.bench).Any(place => place.petDto!.id == pet.id)))
            throw new Refusal("这些妖灵不能作为材料");
        return (Find(player, masterId), eaten);
    }

    static int Stage(PetDto pet) => pet.variety == Pet.VarietyType_God ? pet.cultivationId : pet.level;

    /// <summary>
    /// The invariant culture reads "0.5" alike on every machine, also where a comma is the decimal
    /// sign.
    /// </summary>
    float Factor(int rule) => float.Parse(Tables.Find<StaticConfig>(rule)!.value, CultureInfo.InvariantCulture);
}
