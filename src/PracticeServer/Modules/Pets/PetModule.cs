namespace PracticeServer.Modules;

/// <summary>The player's pets: the cage, the line-up and the one that follows him.</summary>
sealed partial class PetModule : Module
{
    const int LineLength = 3, Middle = 2;

    /// <summary>What a pet's affection gains with each of its levels.</summary>
    const int IntimateOfGrade = 2;

    [Kept] int _lastPet = 1000;

    /// <summary>Pets grow fond of their master with their levels. Those of older worlds have yet to be given what they have missed.</summary>
    [Kept] bool _areFond;

    protected internal override void Start() => _areFond = true;

    public PetCageDto enterCage(Player player) => Cage(player);

    public void follow(Player player, string playerPetId) => Follow(player, Find(player, playerPetId));

    public void unFollow(Player player) => Follow(player, null);

    /// <summary>Two lines of pet ids, "a:b:c,d:e:f": those who fight and those who wait.</summary>
    public void lineupUpdate(Player player, string lineupInfo)
    {
        var lines = lineupInfo.Split(',').Select(line => line.Split(':')).ToArray();
        if (lines.Length != 2 || lines.Any(line => line.Length > LineLength))
            throw new Refusal("阵容信息错误");
        var (first, bench) = (Line(player, lines[0]), Line(player, lines[1]));
        if (first.Count == 0)
            throw new Refusal("至少要有一只妖灵首发");
        if (Units(first) > LineLength || Units(bench) > LineLength)
            throw new Refusal("阵容人口已满");
        player.Record.lineupDto = new LineupDto { first = first, bench = bench };
    }

    public void drop(Player player, string playerPetId)
    {
        var pet = Find(player, playerPetId);
        var lineup = player.Record.lineupDto!;
        if (lineup.first.Concat(lineup.bench).Any(place => place.petDto!.id == pet.id))
            throw new Refusal("请先将妖灵移出阵容");
        Lose(player, pet);
    }

    public PetDto view(Player player, string playerPetId) =>
        Server.Players.SelectMany(owner => Cage(owner).pets).FirstOrDefault(pet => pet.id == playerPetId) ?? throw new Refusal("找不到这只妖灵", ErrorResponse.PetIsGone);

    /// <summary>A new pet. It fights where there is room for its size, else it waits on the bench.</summary>
    public PetDto Give(Player player, int petId, int trace)
    {
        var cage = Cage(player);
        var pet = NewPet.Make(Tables.Find<Pet>(petId)!, ++_lastPet);
        SetGrade(player, pet, pet.grade);
        cage.pets.Add(pet);
        Server.Push(new PetAddNotify { pets = [pet], traceTypeId = trace, lineupPets = PutInLineup(player, pet) }, player);
        Server.Module<IllustrationModule>().Own(player, petId);
        // Who is away finds his titles at his next login.
        if (player.Client is not null)
            Server.Module<PlayerModule>().Honour(player);
        return pet;
    }

    /// <summary>The pet is gone for good; nobody sees it follow the player any more.</summary>
    void Lose(Player player, PetDto pet)
    {
        Cage(player).pets.Remove(pet);
        Drawn(player).Remove(pet.id);
        if (Cage(player).followPetId == pet.id)
            Follow(player, null);
    }

    /// <summary>Those who are strongest for their size fight, and the next ones wait.</summary>
    public void LineUpBest(Player player)
    {
        player.Record.lineupDto = new LineupDto { first = [], bench = [] };
        foreach (var pet in BestOf(Cage(player).pets))
            PutInLineup(player, pet);
    }

    /// <summary>The strongest for their size first.</summary>
    List<PetDto> BestOf(IEnumerable<PetDto> pets) => [.. pets.OrderByDescending(pet => PowerOf(pet) / SizeOf(pet))];

    /// <summary>Gives a new pet a place where there is room for its size, if there is.</summary>
    /// <returns>Who has a new place: the pet, and before it whoever has made way.</returns>
    List<SimpleLineupPetDto> PutInLineup(Player player, PetDto pet)
    {
        var (lineup, size) = (player.Record.lineupDto!, SizeOf(pet));
        // Players may have only one god of a kind there.
        if (pet.variety == Pet.VarietyType_God && lineup.first.Concat(lineup.bench).Any(place => place.petDto!.petId == pet.petId))
            return [];
        if (new[] { lineup.first, lineup.bench }.FirstOrDefault(line => Units(line) + size <= LineLength) is not { } line)
            return [];
        List<LineupPetDto> placed = [];
        // A middle pet and its neighbour stand in the first two places.
        if (size == Middle && line.Find(static place => place.position >= Middle) is { } last)
        {
            last.position = FirstFree();
            placed.Add(last);
        }
        placed.Add(new LineupPetDto { petDto = pet, position = FirstFree(), aiId = pet.aiId });
        line.Add(placed[^1]);
        return [.. placed.Select(place => new SimpleLineupPetDto { id = place.petDto!.id, position = place.position, aiId = place.aiId, first = line == lineup.first })];

        int FirstFree() => Enumerable.Range(0, LineLength).First(free => line.TrueForAll(place => place.position != free));
    }

    /// <summary>Experience for those who fight; the bench gets its share.</summary>
    public void GainExp(Player player, int exp)
    {
        var lineup = player.Record.lineupDto!;
        foreach (var place in lineup.first)
            GainExp(player, place.petDto!, exp);
        foreach (var place in lineup.bench)
            GainExp(player, place.petDto!, BenchShare(exp), complains: false);
    }

    int BenchShare(int exp) => (int)((long)exp * Tables.Setting(QVStaticConfigs.BENCH_PET_EXP_FACTOR) / 10000);

    public void GainExp(Player player, string playerPetId, int exp) => GainExp(player, Find(player, playerPetId), exp);

    /// <param name="complains">Whether the player hears that it can't grow any more. It says so once.</param>
    void GainExp(Player player, PetDto pet, int exp, bool complains = true)
    {
        var (oldGrade, oldExp, limit, isRefused) = (pet.grade, pet.exp, LimitOf(player, pet), false);
        pet.exp += exp;
        while (NeedOf(pet) is > 0 and var need && pet.exp >= need)
        {
            if (pet.grade >= limit)
            {
                (pet.exp, isRefused) = (need - 1, true);
                break;
            }
            pet.exp -= need;
            pet.grade++;
        }
        // At the last level there is no bar to fill, and clients count nothing either.
        if (NeedOf(pet) == 0)
            pet.exp = 0;
        if (pet.grade != oldGrade)
            TellGrade(player, pet, oldGrade);
        if (!isRefused || (pet.grade, pet.exp) == (oldGrade, oldExp))
            return;
        // Clients count what leads to no new level, but not what only fills the bar.
        if (pet.grade == oldGrade)
            Server.Push(pet, player);
        if (complains)
            Server.Push(new PetNotUpgradeNotify { playerId = player.Id, petDto = pet }, player);
    }

    void TellGrade(Player player, PetDto pet, int oldGrade)
    {
        SetGrade(player, pet, pet.grade);
        Server.Push(new PetUpgradeNotify { oldGrade = oldGrade, playerPet = Simple(pet) }, player);
        Befriend(player, pet.id, (pet.grade - oldGrade) * IntimateOfGrade);
    }

    /// <summary>Clients count by themselves what missions and battles bring; of all other experience they have to hear.</summary>
    public void TellExp(Player player)
    {
        foreach (var place in player.Record.lineupDto!.first.Concat(player.Record.lineupDto.bench))
            Server.Push(Simple(place.petDto!), player);
    }

    static SimplePetDto Simple(PetDto pet) => new()
    {
        id = pet.id,
        grade = pet.grade,
        exp = pet.exp,
        bpDto = pet.bpDto,
        cultivationId = pet.cultivationId,
        power = pet.power,
        agility = pet.agility,
        intelligence = pet.intelligence,
        endurance = pet.endurance,
        spirit = pet.spirit,
    };

    /// <summary>Says no to somebody who would pay for experience that the pet can't take.</summary>
    void CheckCanGrow(Player player, PetDto pet)
    {
        var need = NeedOf(pet);
        if (need == 0)
            throw new Refusal("妖灵已经满级");
        if (pet.grade >= LimitOf(player, pet) && pet.exp >= need - 1)
            throw new Refusal(pet.grade >= MaxGrade(pet) ? "妖灵已达等级上限，请先进阶" : "妖灵等级太高，请先提升人物等级");
    }

    /// <summary>How many portions of food do any good: the last one may fill more than the bar of the highest level that the pet can reach now.</summary>
    int PortionsFor(Player player, PetDto pet, int exp, int count)
    {
        var (room, limit) = (-pet.exp, LimitOf(player, pet));
        for (var grade = pet.grade; Tables.Find<PetGrade>(grade) is { } row && row.needExp[SizeOf(pet) - 1] is > 0 and var need; grade++)
        {
            room += need;
            if (grade < limit)
                continue;
            room--;
            break;
        }
        return exp <= 0 ? 0 : (int)Math.Clamp((room + exp - 1) / exp, 0, count);
    }

    /// <summary>The experience that leads to the next level; 0 at the last.</summary>
    long NeedOf(PetDto pet) => Tables.Find<PetGrade>(pet.grade)!.needExp[SizeOf(pet) - 1];

    int SizeOf(PetDto pet) => Tables.Find<Pet>(pet.petId)!.population;

    int LimitOf(Player player, PetDto pet) => Math.Min(player.Record.grade + Tables.Setting(QVStaticConfigs.PET_OVER_PLAYER_MAX_GRADE), MaxGrade(pet));

    int MaxGrade(PetDto pet) =>
        pet.variety == Pet.VarietyType_God ? Tables.Find<Cultivation>(pet.cultivationId)!.maxGrade : Tables.Find<PetLevel>(pet.level)!.maxGrade;

    PetCageDto Cage(Player player) => player.Part(() =>
    {
        var size = Tables.Setting(QVStaticConfigs.PET_CAGE_BASE_CAPABILITY);
        return new PetCageDto { initCapability = size, capability = size, maxCapability = Tables.Setting(QVStaticConfigs.PET_CAGE_MAX_CAPABILITY), pets = [], followPetId = "" };
    });

    /// <summary>The pets of the line-up are those of the cage.</summary>
    protected internal override void Restored(Player player)
    {
        var (pets, lineup) = (Cage(player).pets, player.Record.lineupDto ??= new() { first = [], bench = [] });
        pets.RemoveAll(pet => Tables.Find<Pet>(pet.petId) is null);
        foreach (var worn in pets.Select(static pet => pet.equipmentDtos))
        {
            worn.RemoveAll(piece => Tables.Find<Equipment>(piece.equipmentId) is null);
            // What made it better may be lost with a damaged file.
            worn.ForEach(piece => piece.equipmentExtraDto ??= BackpackModule.Unforged(Tables.Find<Equipment>(piece.equipmentId)!));
        }
        foreach (var line in (ReadOnlySpan<List<LineupPetDto>>)[lineup.first, lineup.bench])
        {
            line.RemoveAll(place => !pets.Exists(pet => pet.id == place.petDto?.id));
            line.ForEach(place => place.petDto = Find(player, place.petDto!.id));
        }
        // The rules may have changed meanwhile.
        var taught = Tables.All<Props>().Select(static item => item.propsParam).OfType<PropsParam_23>().Select(static book => book.skillSeriesId).ToHashSet();
        foreach (var pet in pets)
        {
            NewPet.CatchUp(pet, Tables.Find<Pet>(pet.petId)!, taught);
            if (!_areFond)
                Befriend(player, pet.id, (pet.grade - 1) * IntimateOfGrade);
            Strengthen(player, pet);
        }
        if (lineup.first.Count == 0)
            LineUpBest(player);
    }

    /// <summary>Nobody else could fight with the player's first row.</summary>
    public bool HasFullRow(Player player) => Units(player.Record.lineupDto!.first) == LineLength;

    /// <summary>The room that the pets of a line take: big ones fill it.</summary>
    int Units(List<LineupPetDto> line) => line.Sum(place => SizeOf(place.petDto!));

    public int Count(Player player) => Cage(player).pets.Count;

    public PetDto Find(Player player, string id) => Cage(player).pets.Find(pet => pet.id == id) ?? throw new Refusal("找不到这只妖灵");

    /// <summary>The pet that wears a piece of equipment; null when none does.</summary>
    public PetDto? WearerOf(Player player, string piece) => Cage(player).pets.Find(pet => pet.equipmentDtos.Exists(worn => worn.uniqueId == piece));

    List<LineupPetDto> Line(Player player, string[] ids) =>
    [
        .. ids.Select((id, position) => (id, position)).Where(place => place.id.Length > 0)
            .Select(place => (Pet: Find(player, place.id), place.position))
            .Select(place => new LineupPetDto { petDto = place.Pet, position = place.position, aiId = place.Pet.aiId }),
    ];

    void Follow(Player player, PetDto? pet)
    {
        Cage(player).followPetId = pet?.id ?? "";
        Server.Module<SceneModule>().Tell(player, new PetFollowNotify { playerId = player.Id, petId = pet?.petId ?? 0 }, himself: false);
    }

    /// <summary>The species that walks beside a player, or 0.</summary>
    public int Following(Player player) => Cage(player).pets.Find(pet => pet.id == Cage(player).followPetId)?.petId ?? 0;
}
