/*
 * Spends the skill points of pets, teaches them series from books, draws their first attributes
 * anew and calls further pets of known species. What costs something is checked and paid before a
 * pet changes. A new draw takes two calls: refreshQualification stores it under the pet's id, and
 * replaceQualification takes it out and writes it into the pet. The draws are held per player in
 * Qualifications, and Lose drops that of a pet that goes.
 */
namespace PracticeServer.Modules;

/// <content>What pets learn, and what they are born with.</content>
sealed partial class PetModule
{
    /// <param name="allocateCase">The points of each series, as "12:30,15:0".</param>
    public void allocate(Player player, string playerPetId, string allocateCase)
    {
        var pet = Find(player, playerPetId);
        var known = pet.petSkillDto!.skillSeriesDtos;
        var points = allocateCase.Split(',').Select(static entry => Numbers.Read(entry, ':')).ToList();
        // An entry must be exactly two numbers, the second not negative. The pattern comes first
        // because entry[0] may be read only from such a pair.
        if (points.Exists(entry => entry is not [_, >= 0] || known.TrueForAll(series => series.skillSeriesId != entry[0])))
            throw new Refusal("妖灵没有领悟这个技能系");
        // Series that the request leaves out count with their present points, and one named twice
        // counts with its last entry, which is also what the loop below leaves: "12:30,12:10"
        // counts 10. Summing as long keeps huge numbers from wrapping round.
        if (known.Sum(series => (long)(points.FindLast(entry => entry[0] == series.skillSeriesId)?[1] ?? series.skillPoint)) > pet.skillPoint)
            throw new Refusal("技能点不足");
        foreach (var entry in points)
            known.Find(series => series.skillSeriesId == entry[0])!.skillPoint = entry[1];
    }

    public void resetSkillPoint(Player player, string playerPetId, int skillSeriesId)
    {
        var series = Find(player, playerPetId).petSkillDto!.skillSeriesDtos.Find(series => series.skillSeriesId == skillSeriesId)
            ?? throw new Refusal("妖灵没有领悟这个技能系");
        PayWith(player, Tables.Setting(QVStaticConfigs.PET_SKILL_POINT_RESET_PROPS), 1);
        // The pet's own skillPoint is its whole allowance, not what is left of it, so nothing is
        // given back there: allocate sums the series anew.
        series.skillPoint = 0;
    }

    /// <summary>A pet that knows as many series as it can forgets one of them.</summary>
    public StudySkillBackDto studySkill(Player player, string strPetId, int itemId)
    {
        var (pet, bag) = (Find(player, strPetId), Server.Module<BackpackModule>());
        if (Tables.Find<Props>(itemId)?.propsParam is not PropsParam_23 book || bag.Count(player, itemId) < 1)
            throw new Refusal("没有这本技能书");
        var known = pet.petSkillDto!.skillSeriesDtos;
        if (known.Exists(series => series.skillSeriesId == book.skillSeriesId))
            throw new Refusal("该技能已领悟，无需再学");
        bag.Take(player, itemId, 1, Trace.Use);
        var learned = new SkillSeriesDto { skillSeriesId = book.skillSeriesId };
        var result = new StudySkillBackDto { petId = pet.id, delSkill = [], studySkills = [learned] };
        if (known.Count >= Tables.Find<PetPopulation>(Tables.Find<Pet>(pet.petId)!.population)!.skillLimit)
        {
            // Picked before the new series joins the list, so that the pet can't forget what it
            // has just learned. With a limit of 4 and four known, one goes and four remain.
            var lost = Server.Dice.Pick(known);
            result.delSkill.Add(lost.skillSeriesId);
            known.Remove(lost);
        }
        known.Add(learned);
        return result;
    }

    /// <summary>Draws a pet's first attributes anew. They wait until the player takes them.</summary>
    public PetQualificationDto refreshQualification(Player player, string playerPetId)
    {
        var pet = Find(player, playerPetId);
        var species = Tables.Find<Pet>(pet.petId)!;
        var isGod = pet.variety == Pet.VarietyType_God;
        PayWith(player, Tables.Setting(QVStaticConfigs.PET_RESET_ITEM_ID),
            isGod ? Tables.Find<Cultivation>(pet.cultivationId)!.restoreItemCount : Tables.Find<PetLevel>(species.level)!.propsCount);
        // A god's realms are part of what is drawn; an ordinary pet's tiers come on top. What it has been fed to evolve stays with both.
        var realms = isGod ? pet.cultivationId - species.initCultivationId : 0;
        var (evolution, eaten) = (Tables.All<Props>().Select(static item => item.propsParam).OfType<PropsParam_44>().First(), pet.evloveItemCount);
        // Next excludes its upper bound, hence the + 1. With two realms at a growth of 5 and three
        // items eaten at 1 each, 13 comes on top of the draw. Another draw replaces one that still
        // waits.
        return Drawn(player)[pet.id] = new()
        {
            nature = isGod ? species.nature : Server.Dice.Next(3),
            power = Server.Dice.Next(species.minPower, species.maxPower + 1) + realms * species.evolvePowerGrowing + eaten * evolution.powerGrowing,
            agility = Server.Dice.Next(species.minAgility, species.maxAgility + 1) + realms * species.evolveAgilityGrowing + eaten * evolution.agilityGrowing,
            intelligence = Server.Dice.Next(species.minIntelligence, species.maxIntelligence + 1) + realms * species.evolveIntelligenceGrowing + eaten * evolution.intelligenceGrowing,
            endurance = Server.Dice.Next(species.minEndurance, species.maxEndurance + 1) + realms * species.evolveEnduranceGrowing + eaten * evolution.enduranceGrowing,
            spirit = Server.Dice.Next(species.minSpirit, species.maxSpirit + 1) + realms * species.evolveSpiritGrowing + eaten * evolution.spiritGrowing,
        };
    }

    public PetDto replaceQualification(Player player, string playerPetId)
    {
        var pet = Find(player, playerPetId);
        // Removing the draw while reading it means that it can be taken only once.
        if (!Drawn(player).Remove(pet.id, out var drawn))
            throw new Refusal("请先洗髓");
        var species = Tables.Find<Pet>(pet.petId)!;
        pet.nature = drawn.nature;
        pet.initPower = drawn.power;
        pet.initAgility = drawn.agility;
        pet.initIntelligence = drawn.intelligence;
        (pet.initEndurance, pet.initSpirit) = (drawn.endurance, drawn.spirit);
        // An ordinary pet gets its tiers here: 2 for one at level 4 whose species starts at 2. A
        // god gets 0, since its realms are in the draw already and would count twice.
        NewPet.Evolve(pet, species, pet.variety == Pet.VarietyType_God ? 0 : pet.level - species.level);
        Strengthen(player, pet);
        return pet;
    }

    /// <summary>Another pet of a species that the player has owned before.</summary>
    public void call(Player player, int petId)
    {
        var cage = Cage(player);
        if (Tables.Find<Pet>(petId) is not { callOfPropId: > 0 } species || !Server.Module<IllustrationModule>().Owns(player, petId))
            throw new Refusal("这只妖灵不听召唤");
        // Give adds to the cage without looking at its size, so the room must be checked here,
        // before the payment.
        if (cage.pets.Count >= cage.capability)
            throw new Refusal("妖笼已满");
        PayWith(player, species.callOfPropId, species.callOfPropCount);
        Give(player, petId, Trace.Use);
    }

    /// <summary>Nobody has to wait here.</summary>
    public PetDto getCallTime(Player player, int petId, int type) => new PetDto { petId = petId, level = -1 };

    /// <summary>Takes items, and gold for those that are missing.</summary>
    void PayWith(Player player, int itemId, int count) => Purse.Pay(Server, player, Trace.Use, Purse.OrGold(Server, player, itemId, count));

    static Dictionary<string, PetQualificationDto> Drawn(Player player) => player.Part(static () => new Qualifications()).ByPet;

    sealed class Qualifications
    {
        public readonly Dictionary<string, PetQualificationDto> ByPet = [];
    }
}
