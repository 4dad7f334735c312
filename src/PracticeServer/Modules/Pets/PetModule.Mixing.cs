namespace PracticeServer.Modules;

/// <content>Two pets become one.</content>
sealed partial class PetModule
{
    const int MixedNature = 0;

    /// <param name="strSkills">The series that the new pet keeps, as "101;205".</param>
    /// <param name="strResult">The species that the player has chosen, and its degree, as "1203;15".</param>
    /// <param name="lockPlayerPetId">The parent that is to stay what it is, or "".</param>
    /// <param name="selectNature">3 is any, 0 mixed.</param>
    /// <param name="cashIntimate">Gold makes up for what the parents lack in intimacy.</param>
    public PetComposeResultDto petCompose(
        Player player, string yinPlayerPetId, string yangPlayerPetId, string strSkills, string strResult, string lockPlayerPetId, int selectNature, bool cashIntimate)
    {
        PetDto[] parents = [Find(player, yangPlayerPetId), Find(player, yinPlayerPetId)];
        var kinds = Array.ConvertAll(parents, parent => Tables.Find<Pet>(parent.petId)!);
        if (parents[0] == parents[1] || Array.Exists(parents, static parent => parent.variety == Pet.VarietyType_God))
            throw new Refusal("这两只妖灵不能合成");
        if (Array.Exists(parents, static parent => parent.equipmentDtos.Count > 0))
            throw new Refusal("请先脱掉妖灵的装备");
        if (Numbers.Read(strResult, ';') is not [var petId, var degree] || Tables.Find<Pet>(petId) is not { variety: not Pet.VarietyType_God } species)
            throw new Refusal("没有合成结果");
        // Who becomes another of its kind stays itself. Of two alike it is the one that is locked, else the better one.
        var heir = Array.FindAll(parents, parent => parent.petId == species.id).MaxBy(parent => (parent.id == lockPlayerPetId, NewPet.SumOf(parent)));
        if (lockPlayerPetId != "" && heir?.id != lockPlayerPetId)
            throw new Refusal("请求参数错误");
        var skills = Numbers.Read(strSkills, ';');
        if (skills.Length > species.population + 2)
            throw new Refusal("保留的技能太多");

        var gap = parents.Zip(kinds).Sum(static pair => Math.Max(0, pair.Second.composeIntimate - pair.First.intimate));
        if (gap > 0 && !cashIntimate)
            throw new Refusal("亲密度不足");
        var (bag, (material, count)) = (Server.Module<BackpackModule>(), MaterialFor(species, parents));
        if (material != 0 && bag.Count(player, material) < count)
            throw new Refusal("合成材料不足");
        Purse.Pay(Server, player, Trace.Use,
        [
            (QVVirtualItem.VirtualItemEnum_GOLD, (long)gap * Tables.Setting(QVStaticConfigs.PET_COMEPOSE_INTIMATE_FACTOR)),
            .. selectNature == MixedNature ? PriceOf(QVStaticConfigs.PET_COMPOSE_SELECT_NATURE_PROPS) : [],
            .. lockPlayerPetId != "" ? PriceOf(QVStaticConfigs.PET_COMPOSE_LOCK_PROPS) : [],
            (QVVirtualItem.VirtualItemEnum_SLIVER, species.composeDeSilver),
            (material, material != 0 ? count : 0),
        ]);

        var result = new PetComposeResultDto { success = Server.Dice.Happens(species.composeRate), removePlayerPetIds = [] };
        if (!result.success)
            return result;
        var child = Child(player, species, parents, heir, skills, degree, selectNature);
        foreach (var parent in parents)
        {
            Lose(player, parent);
            result.removePlayerPetIds.Add(parent.id);
        }
        Cage(player).pets.Add(child);
        Server.Module<IllustrationModule>().Own(player, species.id);
        result.addPlayerPets = new() { pets = [child], lineupPets = TakePlaces(player, parents, heir, child), traceTypeId = Trace.Use };
        // The answer names only who has a new place, and it may get lost.
        Server.Push(player.Record.lineupDto!, player);
        return result;

        (int, long)[] PriceOf(int rule)
        {
            var item = Tables.Setting(rule);
            return Purse.OrGold(Server, player, item, taken: item == material ? count : 0);
        }
    }

    /// <summary>What the mix takes. Pairs that the tables name have a material of their own for what they are meant to become.</summary>
    (int Item, int Count) MaterialFor(Pet result, PetDto[] parents)
    {
        var (yang, yin) = (parents[0], parents[1]);
        if (Tables.All<PetSpecialPetCompose>().FirstOrDefault(pair => IsParent(pair.petId1) && IsParent(pair.petId2)) is { } ofPets)
        {
            if (ofPets.resultPetId == result.id)
                return (ofPets.composeMaterialId, ofPets.composeMaterialNum);
        }
        else if (Tables.All<PetSpecialRaceCompose>().FirstOrDefault(pair => Meets(yang, yin, pair) || Meets(yin, yang, pair)) is { } ofRace && ofRace.resultPetId == result.id)
            return (ofRace.composeMaterialId, ofRace.composeMaterialNum);
        return (result.composeMateridlId, result.composeMaterialNum);

        bool IsParent(int species) => species == yang.petId || species == yin.petId;
        static bool Meets(PetDto pet, PetDto other, PetSpecialRaceCompose pair) => pair.petId == pet.petId && pair.raceId == other.raceId;
    }

    /// <param name="heir">The parent whose attributes, tier and tricks it has.</param>
    PetDto Child(Player player, Pet species, PetDto[] parents, PetDto? heir, int[] skills, int degree, int nature)
    {
        var child = NewPet.Make(species, ++_lastPet);
        if (heir is not null)
            NewPet.Inherit(child, heir);
        (child.degree, child.parentPetId) = (degree, [.. parents.Select(static parent => parent.petId)]);
        child.nature = nature == MixedNature ? MixedNature : 1 + Server.Dice.Next(2);
        child.petSkillDto!.skillSeriesDtos = [.. skills.Select(static id => new SkillSeriesDto { skillSeriesId = id })];
        SetGrade(player, child, GradeOfChild(player, species, parents));
        return child;
    }

    /// <summary>It keeps all experience of one parent and a part of the other's, as far as its master can lead it.</summary>
    int GradeOfChild(Player player, Pet species, PetDto[] parents)
    {
        long[] exps = Array.ConvertAll(parents, parent => parent.exp + Enumerable.Range(1, parent.grade - 1).Sum(grade => Need(grade, Tables.Find<Pet>(parent.petId)!)));
        var (left, grade) = (exps.Max() + (long)(Factor(QVStaticConfigs.PET_COMEPOSE_PET_EXP_FACTOR) * exps.Min()), 1);
        while (Need(grade, species) is > 0 and var need && left >= need)
            (left, grade) = (left - need, grade + 1);
        return Math.Min(grade, Math.Min(Tables.Setting(QVStaticConfigs.PET_OPEN_MAX_GRADE),
            player.Record.grade + Tables.Setting(QVStaticConfigs.PET_OVER_PLAYER_MAX_GRADE)));

        long Need(int grade, Pet pet) => Tables.Find<PetGrade>(grade)?.needExp[pet.population - 1] ?? 0;
    }
}
