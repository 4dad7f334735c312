using PracticeServer.Modules;

namespace PracticeServer.Battles;

/// <summary>What a player takes home from a battle that he has won.</summary>
sealed class Spoils(GameServer server)
{
    const int Exp = 10, ExpPerGrade = 8, PetExp = 8, PetExpPerGrade = 6;

    /// <summary>Hands it over and tells what it was.</summary>
    /// <param name="isHard">Such a victory is worth an errand besides.</param>
    /// <param name="found">What he has got besides, and is told with the rest.</param>
    public PlayerGameReport Share(Player player, Battle battle, bool isHard = false, List<ItemDto>? found = null)
    {
        var effort = isHard ? server.Module<MissionModule>().WorthOfErrand(player) : 0;
        var monsters = battle.Other.All.Select(fighter => server.Tables.Find<Monster>(fighter.Record.monsterId)).OfType<Monster>().ToList();
        // Some have grown with the player.
        var (count, levels) = (monsters.Count, battle.Other.All.Sum(static fighter => fighter.Record.grade));
        List<ItemDto> items =
        [
            .. Lesson(server.Tables, player, effort + count * Exp + levels * ExpPerGrade, effort + count * PetExp + levels * PetExpPerGrade),
            .. Sum(monsters.SelectMany(Drops)),
        ];
        var pets = server.Module<PetModule>();
        var (grade, grades) = (player.Record.grade, Grades(player));
        var isFull = !Give(player, items);
        var admirers = Admirers(monsters).ToList();
        var hasRoom = pets.HasRoom(player);
        if (hasRoom)
            pets.Offer(player, battle.Id, admirers);
        return new()
        {
            playerDto = PlayerModule.Short(player),
            items = Sum(items.Concat(found ?? [])),
            petIds = hasRoom ? admirers : [],
            petcageFull = !hasRoom && admirers.Count > 0,
            backupFull = isFull,
            playerUpgrade = player.Record.grade > grade,
            playerPetIds = Grown(player, grades),
        };
    }

    /// <summary>What he and his pets learn in a battle. VIPs learn more.</summary>
    public static List<ItemDto> Lesson(Tables tables, Player player, int exp, int petExp)
    {
        var vip = tables.Find<Vip>(player.Record.vip!.vipId);
        return
        [
            new() { itemId = QVVirtualItem.VirtualItemEnum_EXP, itemCount = Raised(exp, vip?.pvePlayerExpRate) },
            new() { itemId = QVVirtualItem.VirtualItemEnum_PETEXP, itemCount = Raised(petExp, vip?.pvePetExpRate) },
        ];
    }

    /// <summary>The species of who wants to come along after a defeat, one at the most.</summary>
    public IEnumerable<int> Admirers(IEnumerable<Monster> monsters) =>
        monsters.Where(monster => monster.fallPetId > 0 && server.Dice.Happens(monster.fallPetRate)).Select(static monster => monster.fallPetId).Take(1);

    /// <summary>What a player is told who has no part in the spoils, or gets things that he has won otherwise.</summary>
    /// <param name="grades">Those of his pets before he got these things.</param>
    public static PlayerGameReport ReportOf(Player player, List<ItemDto>? items = null, List<(string Id, int Grade)>? grades = null) =>
        new() { playerDto = PlayerModule.Short(player), items = items ?? [], petIds = [], playerPetIds = grades is null ? [] : Grown(player, grades) };

    /// <summary>The levels of the pets that share what their master wins.</summary>
    public static List<(string Id, int Grade)> Grades(Player player) =>
        [.. player.Record.lineupDto!.first.Concat(player.Record.lineupDto.bench).Select(static place => (place.petDto!.id, place.petDto.grade))];

    static List<string> Grown(Player player, List<(string Id, int Grade)> grades) => [.. Grades(player).Except(grades).Select(static pet => pet.Id)];

    /// <returns>False when the bag was full; what it can't hold is left behind.</returns>
    bool Give(Player player, List<ItemDto> items)
    {
        var (bag, all) = (server.Module<BackpackModule>(), items.Count);
        for (var i = 0; i < items.Count;)
            if (bag.HasRoomFor(player, items.Take(i + 1)))
                i++;
            else
                items.RemoveAt(i);
        bag.Give(player, items, Trace.Battle);
        return items.Count == all;
    }

    List<ItemDto> Drops(Monster monster) => server.Tables.Find<FallItem>(monster.fallItemId) is { } list ? server.Dice.Roll(list) : [];

    static List<ItemDto> Sum(IEnumerable<ItemDto> items) =>
        [.. items.GroupBy(static item => item.itemId).Select(static kind => new ItemDto { itemId = kind.Key, itemCount = kind.Sum(static item => item.itemCount) })];

    static int Raised(int value, int? rate) => (int)(value * (1 + (rate ?? 0) / Fighter.Whole));
}
