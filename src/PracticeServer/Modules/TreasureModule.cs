namespace PracticeServer.Modules;

/// <summary>Treasure maps: each shows a place once it is read, and is used up where the player digs.</summary>
sealed class TreasureModule : Module
{
    /// <summary>What lies in the chests.</summary>
    const int Chest = 2;

    int Stone => Tables.Setting(QVStaticConfigs.TREASURE_SHORTCUT_PROP);

    sealed class Maps
    {
        /// <summary>By the map's own id.</summary>
        public readonly Dictionary<string, int> Places = [];

        /// <summary>Whose treasure has guards. They stay until they are beaten.</summary>
        public readonly HashSet<string> Guarded = [];

        [Passing] public Raid? Raid;
    }

    /// <summary>A battle against the guards of a map's treasure, and what it took besides the map to find them.</summary>
    sealed record Raid(string Battle, string Map, int Stones);

    public PlayerTreasuresDto getTreasures(Player player) => new PlayerTreasuresDto
    {
        playerTreasures = [.. MapsOf(player).Places.Select(static map => new PlayerTreasureDto { packItemUniqueId = map.Key, treasureId = map.Value })],
    };

    public TreasureResultDto digTreasure(Player player, string strPackItem, int digX, int digZ)
    {
        var place = PlaceOf(player, strPackItem);
        // The client cuts the fractions off.
        if (player.Record.sceneId != place.sceneId || MathF.Sqrt(Square(digX - place.x) + Square(digZ - place.y)) > place.radius + 1.5f)
            throw new Refusal("这里什么也没有");
        return Dig(player, strPackItem, place, stones: 0);

        static float Square(float number) => number * number;
    }

    public TreasureResultDto shortCut(Player player, string strPackItemId)
    {
        var place = PlaceOf(player, strPackItemId);
        return Server.Module<BackpackModule>().Count(player, Stone) > 0 ? Dig(player, strPackItemId, place, stones: 1) : throw new Refusal("需要天眼石");
    }

    /// <summary>Who has beaten the guards of a treasure gets it.</summary>
    /// <returns>What he got; nothing after any other battle.</returns>
    internal List<ItemDto> Won(Player player, string battle, int trace) =>
        MapsOf(player).Raid is { } raid && raid.Battle == battle ? Raise(player, raid.Map, raid.Stones, hasChest: true, trace) : [];

    /// <summary>Reads a map. It always shows the same place.</summary>
    internal void Read(Player player, PackItemDto map, PropsParam_31 kind)
    {
        var places = MapsOf(player).Places;
        foreach (var sold in places.Keys.Except(Server.Module<BackpackModule>().getBackpack(player).dtos.Select(static stack => stack.uniqueId)).ToList())
            places.Remove(sold);
        if (!places.TryGetValue(map.uniqueId, out var place))
        {
            var all = Tables.All<Treasure>().Where(treasure => treasure.gradeType == kind.gradeType).ToList();
            places[map.uniqueId] = place = Server.Dice.Pick(all).id;
        }
        Server.Push(new PlayerTreasureDto { packItemUniqueId = map.uniqueId, treasureId = place }, player);
    }

    /// <param name="stones">How many are used up with the map.</param>
    TreasureResultDto Dig(Player player, string map, Treasure place, int stones)
    {
        var maps = MapsOf(player);
        var happened = maps.Guarded.Contains(map) ? Treasure.Event_Guards : Server.Dice.Pick(place.eventId, place.eventRate);
        if (happened == Treasure.Event_Guards)
        {
            var battle = Server.Module<PveModule>().Ambush(player);
            maps.Guarded.Add(map);
            maps.Raid = new(battle.id, map, stones);
            Server.Push(battle, player);
        }
        else
            Raise(player, map, stones, happened == Treasure.Event_Chest, Trace.Treasure);
        return new TreasureResultDto { type = happened };
    }

    List<ItemDto> Raise(Player player, string map, int stones, bool hasChest, int trace)
    {
        var (maps, bag, chest) = (MapsOf(player), Server.Module<BackpackModule>(), new List<ItemDto>());
        if (hasChest)
            chest.Add(Server.Module<DrawModule>().Any(Chest));
        maps.Places.Remove(map);
        maps.Guarded.Remove(map);
        maps.Raid = null;
        // The map makes room in the bag for what it has led to.
        bag.TakePiece(player, map, trace);
        bag.Take(player, Stone, stones, trace);
        bag.Give(player, chest, trace);
        return chest;
    }

    Treasure PlaceOf(Player player, string map) =>
        Tables.Find<Treasure>(MapsOf(player).Places.GetValueOrDefault(map)) ?? throw new Refusal("藏宝图无效");

    static Maps MapsOf(Player player) => player.Part(static () => new Maps());
}
