using System.Globalization;
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.App;

/// <summary>What a player does for his pets: he feeds them, lets them wear what there is, and spends their skill points and his own.</summary>
/// <param name="ask">Asks the server, and waits until it has answered.</param>
sealed class PetCare(GameServer server, Player player, Action<GeneralRequest> ask)
{
    /// <summary>How many friends it takes at the altar, and how far a pet is to grow beyond its master.</summary>
    const int Helpers = 3, Ahead = 3;

    BackpackModule Bag => server.Module<BackpackModule>();

    public List<PetDto> Pets => server.Module<PetModule>().enterCage(player).pets;

    public List<PetDto> Fighters => player.Record.lineupDto!.first.ConvertAll(static place => place.petDto!);

    List<PetDto> Bench => player.Record.lineupDto!.bench.ConvertAll(static place => place.petDto!);

    public IEnumerable<PetDto> Idle => Pets.Except([.. Fighters, .. Bench]);

    public static bool IsFood(QVItem? item) => item is Props { propsParam: PropsParam_25 or PropsParam_42 };

    public bool CanGrow(PetDto pet) => pet.variety != Pet.VarietyType_Ghost || pet.grade < server.Tables.Find<PetLevel>(pet.level)!.maxGrade;

    /// <summary>Those who can help a pet at the altar, as many as it takes.</summary>
    public List<PetDto> FriendsOf(PetDto pet) =>
        [.. Idle.Where(friend => friend.variety == pet.variety && friend.level == pet.level && friend.equipmentDtos.Count == 0).Take(Helpers)];

    public bool NeedsFriends(PetDto pet) => !CanGrow(pet) && FriendsOf(pet).Count < Helpers;

    /// <summary>Who is as tall as his tier allows goes up to the altar, if enough others of it have nothing to do.</summary>
    /// <returns>Who has risen, and who has helped him.</returns>
    public IEnumerable<(PetDto Pet, List<PetDto> Friends)> Lift()
    {
        foreach (var pet in Fighters.Concat(Bench).ToList().FindAll(pet => !CanGrow(pet)))
        {
            if (FriendsOf(pet) is not { Count: Helpers } friends)
                continue;
            ask(PetService.petDevour(pet.id, string.Join(',', friends.Select(static friend => friend.id))));
            yield return (pet, friends);
        }
    }

    /// <summary>The tallest stand in the first row, and the next ones on the bench. Who has stopped growing makes way by and by.</summary>
    public void LineUp()
    {
        const int Room = 3, Promise = 4;
        List<PetDto>[] rows = [[], []];
        foreach (var pet in Pets.OrderByDescending(pet => pet.grade + (CanGrow(pet) ? Promise : 2 * Math.Min(0, pet.grade - player.Record.grade)) - SizeOf(pet)))
            if (Array.Find(rows, row => row.Sum(SizeOf) + SizeOf(pet) <= Room) is { } row)
                row.Add(pet);
        if (OrderOf(rows) is var order && order != OrderOf([Fighters, Bench]))
            ask(PetService.lineupUpdate(order));

        int SizeOf(PetDto pet) => server.Tables.Find<Pet>(pet.petId)!.population;

        static string OrderOf(List<PetDto>[] rows) => string.Join(',', rows.Select(static row => string.Join(':', row.Select(static pet => pet.id))));
    }

    public void Tend()
    {
        Feed();
        while (server.Module<TalentModule>().BestFor(player) is { } talent)
            ask(TalentService.upgrade(talent));
        foreach (var pet in Fighters.Concat(Bench))
        {
            while (FindPiece(pet) is { } piece)
                ask(PetEquipmentService.wear(pet.id, piece));
            var (known, best) = (pet.petSkillDto!.skillSeriesDtos, BestSeries(pet));
            var points = pet.skillPoint - known.Sum(series => series == best ? 0 : series.skillPoint);
            // A player keeps those that don't pay for a whole skill yet.
            var spent = server.Tables.Find<SkillSeries>(best.skillSeriesId)!.skillPoint.FindLast(total => total <= points);
            if (spent > best.skillPoint)
                ask(PetService.allocate(pet.id, string.Create(CultureInfo.InvariantCulture, $"{best.skillSeriesId}:{spent}")));
        }
    }

    /// <summary>Points go where the pet's blows hurt most.</summary>
    public SkillSeriesDto BestSeries(PetDto pet)
    {
        const int Row = 3;
        return pet.petSkillDto!.skillSeriesDtos.MaxBy(series => server.Tables.Find<SkillSeries>(series.skillSeriesId)!.skillId
            .Sum(skill => server.Tables.Find<Skill>(skill)!.DamageToEquals(pet.bpDto!, Row)))!;
    }

    /// <summary>What there is to eat goes to the smallest, until nobody is smaller than his master. Then those who fight get ahead.</summary>
    void Feed()
    {
        while ((Hungriest([.. Fighters, .. Bench], 0) ?? Hungriest(Fighters, Ahead)) is { } smallest
            && Bag.getBackpack(player).dtos.Find(stack => IsFood(server.Tables.Find<QVItem>(stack.itemId))) is { } food)
            ask(BackpackService.applyToPet(food.index, 1, smallest.id));

        PetDto? Hungriest(List<PetDto> row, int ahead) => row.Where(pet => CanGrow(pet) && pet.grade < player.Record.grade + ahead).MinBy(static pet => pet.grade);
    }

    /// <summary>Something in the bag that is finer than what the pet wears in that place, if it wears anything there.</summary>
    public string? FindPiece(PetDto pet)
    {
        var (tables, species) = (server.Tables, server.Tables.Find<Pet>(pet.petId)!);
        foreach (var stack in Bag.getBackpack(player).dtos)
            if (tables.Find<Equipment>(stack.itemId) is { } row && row.partType[0] - '0' is var part
                && !pet.equipmentDtos.Exists(worn => worn.partType == part && tables.Find<Equipment>(worn.equipmentId)!.quality >= row.quality)
                && pet.grade >= row.levelLowerLimit && tables.Find<PetGrade>(pet.grade)!.openEquipmentPart.Contains(part) && tables.Find<PetPopulation>(species.population)!.parts.Contains(part)
                && (part != Equipment.PartType_Weapon || row.type == Pet.PetType_General || row.type == species.type))
                return $"{stack.index}_{part}";
        return null;
    }
}
