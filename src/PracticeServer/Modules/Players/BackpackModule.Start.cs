namespace PracticeServer.Modules;

/// <content>What lies in the bag from the start: a newcomer has a snack, a veteran has been everywhere.</content>
sealed partial class BackpackModule
{
    static readonly (int Item, int Count)[] Snacks = [(20003, 3), (20029, 3), (24120, 2)];

    static readonly (int Item, int Count)[] Things =
    [
        (20006, 12), (20007, 3), (20012, 1), (20013, 2), (20029, 45), (20031, 6), (20032, 1), (20035, 8), (20036, 1), (20041, 1), (20042, 1),
        (20043, 1), (20044, 2), (20009, 7), (20020, 64), (20021, 18), (20022, 9), (20023, 31), (20024, 26), (23011, 8), (23012, 3), (23021, 5), (23023, 1),
        (23031, 6), (23041, 4), (24036, 2), (24101, 3), (24102, 2), (24103, 20), (24104, 15), (24105, 40), (24106, 1), (24107, 1), (24110, 1), (24130, 3), (25003, 1), (21064, 2),
    ];

    /// <summary>Equipment, with its stars and how often it took over those of another piece.</summary>
    static readonly (int Item, int Star, int Refined)[] Gear =
    [
        (22101, 5, 2), (22102, 3, 0), (22103, 15, 0), (22104, 4, 0), (22105, 2, 1), (22106, 1, 0), (22107, 0, 0), (22013, 2, 0), (22014, 0, 0), (22022, 1, 0),
    ];

    List<PackItemDto> FirstThings(Player player) => Pack(player, [], Snacks);

    /// <summary>Lays so much into somebody's bag that there is something to look at, to use and to forge.</summary>
    public void Equip(Player player)
    {
        List<PackItemDto> stacks = [];
        foreach (var (item, star, refined) in Gear)
        {
            var stack = New(Tables.Find<Equipment>(item)!, stacks.Count);
            stack.count = 1;
            var piece = (EquipmentDto)stack.extra!;
            Forge(piece, star);
            piece.equipmentExtraDto!.moveStarRefineCount = refined;
            stacks.Add(stack);
        }
        Bag(player).dtos = Pack(player, stacks, Things);
    }

    List<PackItemDto> Pack(Player player, List<PackItemDto> stacks, (int Item, int Count)[] things)
    {
        foreach (var (item, count) in things)
            Put(player, stacks, [], new() { itemId = item, itemCount = count });
        return stacks;
    }
}
