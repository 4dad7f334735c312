/*
 * Fills a player's account with a fixed set of scenes, goods, currencies and pets. Welcome does it
 * all in order: the bag grows before goods go into it, then each entry of Pets is given and passed
 * to Raise, which alters the new pet in place. The line-up is chosen once all of them are ready.
 */
namespace PracticeServer.Modules;

/// <summary>
/// Whoever logs in under this name starts far ahead, with pets of many kinds and what they like to eat, so that the
/// screens of the later game can be played at once.
/// </summary>
static class Collector
{
    /// <summary>
    /// CheckInModule compares a player's Token with this name; on a match, a newly made calendar
    /// already has the earlier days of the month signed, except multiples of 3.
    /// </summary>
    [Spoken] public const string Account = "百灵";

    /// <summary>The same one, for those who can't write Chinese.</summary>
    public const string EnglishAccount = "Lark";

    const int Crane = 1009;
    const int Exp = 700_000, Gold = 50_000, Silver = 3_000_000;

    public const int Charm = 120;

    /// <summary>He has bought more bags.</summary>
    const int Room = 112;

    /// <summary>
    /// Raise gives EnglishPoeticName to any named entry of Pets on an English server, which suits a
    /// table with a single named pet.
    /// </summary>
    [Spoken] const string PoeticName = "云中谁寄锦书来吗", EnglishPoeticName = "Letter from the Clouds";

    /// <param name="Stage">The tier, or for a god the realm.</param>
    readonly record struct Kept(int Species, int Grade, int Stage, int Intimate, string Name = "", params int[] Parents);

    /// <summary>
    /// The entry for 1002 reads: grade 28, stage 3, intimacy 45, a name, and the parents 1003 and
    /// 1005. An entry with parents but no name needs "" before them.
    /// </summary>
    static readonly Kept[] Pets =
    [
        new(1006, 44, 5, 326),
        new(1007, 31, 4, 94),
        new(1009, 42, 6, 187),
        new(1010, 40, 7, 263),
        new(1011, 48, 11, 999),
        new(1002, 28, 3, 45, PoeticName, 1003, 1005),
        new(1003, 36, 5, 75),
        new(1004, 25, 4, 12),
        new(1005, 18, 2, 0),
        new(1008, 50, 8, 410, "", 1002, 1003),
        new(1012, 12, 1, 3),
        new(1013, 33, 7, 152),
        new(1014, 60, 9, 520, "", 1001, 1007),
        new(1015, 1, 1, 0),
    ];

    /// <summary>What the crane wears, with its stars.</summary>
    static readonly (int Item, int Star)[] Gear = [(22004, 4), (22016, 7), (22014, 2), (22013, 5), (22022, 6), (22026, 0)];

    public static void Welcome(GameServer server, Player player)
    {
        server.Module<SceneModule>().Explore(player, 1340, 1341, 1342, 1210, 1500, 1700, 1800, 1900);
        server.Module<BackpackModule>().Grow(player, Room);
        server.Module<BackpackModule>().Give(player, [Item(20032, 3), Item(24036, 2)], Trace.Start);
        server.Module<PlayerModule>().Gain(player, QVVirtualItem.VirtualItemEnum_EXP, Exp, Trace.Start);
        server.Module<PlayerModule>().Gain(player, QVVirtualItem.VirtualItemEnum_GOLD, Gold, Trace.Start);
        server.Module<PlayerModule>().Gain(player, QVVirtualItem.VirtualItemEnum_SLIVER, Silver, Trace.Start);
        player.Record.charm = Charm;
        server.Module<ActivityModule>().Count(player);
        foreach (var kept in Pets)
        {
            var pet = server.Module<PetModule>().Give(player, kept.Species, Trace.Start);
            Raise(server, player, pet, kept);
            // Dressed after Raise, when the pet already has its stage and grade. Without an entry
            // for Crane in Pets, Gear would go to nobody.
            if (kept.Species == Crane)
                server.Module<PetEquipmentModule>().Dress(player, pet, Gear);
        }
        server.Module<PetModule>().LineUpBest(player);
        server.Module<BackpackModule>().Give(player, [Item(24120, 36), Item(24121, 3), Item(24122, 12), Item(20012, 2), Item(20004, 30), Item(24101, 40), Item(21064, 9), Item(21065, 4), Item(24109, 120), .. Clothes(server, player.Record.gender)], Trace.Start);

        static ItemDto Item(int id, int count) => new() { itemId = id, itemCount = count };
    }

    /// <summary>
    /// One of each garment whose Dress has exactly this sex. Each DressProp must point to an
    /// existing Dress, or the query fails.
    /// </summary>
    static IEnumerable<ItemDto> Clothes(GameServer server, int gender) =>
        from item in server.Tables.All<DressProp>()
        where server.Tables.Find<Dress>(item.dressId)!.sex == gender
        select new ItemDto { itemId = item.id, itemCount = 1 };

    static void Raise(GameServer server, Player player, PetDto pet, in Kept kept)
    {
        (pet.intimate, pet.parentPetId) = (kept.Intimate, [.. kept.Parents]);
        if (pet.variety == Pet.VarietyType_God)
            pet.cultivationId = kept.Stage;
        else
            pet.level = kept.Stage;
        // Evolve gets the number of steps above where the species begins: stage 5 for one that
        // begins at level 1 makes 4.
        var species = server.Tables.Find<Pet>(kept.Species)!;
        NewPet.Evolve(pet, species, kept.Stage - (pet.variety == Pet.VarietyType_God ? species.initCultivationId : species.level));
        if (kept.Name != "")
            pet.name = server.IsEnglish ? EnglishPoeticName : kept.Name;
        // The experience below is a share of what this same grade needs, taken from the last digit
        // of the intimacy: 326 gives six tenths, 410 gives none, and nine tenths is the most, so
        // no pet starts with a full bar.
        server.Module<PetModule>().SetGrade(player, pet, kept.Grade);
        // Somewhere on the way to the next level, each elsewhere.
        pet.exp = server.Tables.Find<PetGrade>(kept.Grade)!.needExp[0] * (kept.Intimate % 10) / 10;
    }
}
