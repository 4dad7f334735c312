namespace PracticeServer.Modules;

/// <summary>Treasure maps: each shows a place once it is read, and is used up where the player digs.</summary>
sealed class TreasureModule : Module
{
    /// <summary>What can come of digging, as the rows' events and the client name it. Anything else is a pit that somebody has left.</summary>
    const int Found = 1, Guard = 2;

    /// <summary>What lies in the chests.</summary>
    const int Chest = 2;

    sealed class Maps
    {
        /// <summary>By the map's own id.</summary>
        public readonly Dictionary<string, int> Places = [];
    }

    public PlayerTreasuresDto getTreasures(Player player) => new PlayerTreasuresDto
    {
        playerTreasures = [.. MapsOf(player).Select(static map => new PlayerTreasureDto { packItemUniqueId = map.Key, treasureId = map.Value })],
    };

    public TreasureResultDto digTreasure(Player player, string strPackItem, int digX, int digZ)
    {
        var place = PlaceOf(player, strPackItem);
        // The client cuts the fractions off.
        if (player.Record.sceneId != place.sceneId || MathF.Sqrt(Square(digX - place.x) + Square(digZ - place.y)) > place.radius + 1.5f)
            throw new Refusal("这里什么也没有");
        return Dig(player, strPackItem, place);

        static float Square(float number) => number * number;
    }

    public TreasureResultDto shortCut(Player player, string strPackItemId)
    {
        var (place, stone) = (PlaceOf(player, strPackItemId), Tables.Setting(QVStaticConfigs.TREASURE_SHORTCUT_PROP));
        return Server.Module<BackpackModule>().Count(player, stone) > 0 ? Dig(player, strPackItemId, place, (stone, 1)) : throw new Refusal("需要天眼石");
    }

    /// <summary>Reads a map. It always shows the same place.</summary>
    internal void Read(Player player, PackItemDto map, PropsParam_31 kind)
    {
        var places = MapsOf(player);
        foreach (var sold in places.Keys.Except(Server.Module<BackpackModule>().getBackpack(player).dtos.Select(static stack => stack.uniqueId)).ToList())
            places.Remove(sold);
        if (!places.TryGetValue(map.uniqueId, out var place))
        {
            var all = Tables.All<Treasure>().Where(treasure => treasure.gradeType == kind.gradeType).ToList();
            places[map.uniqueId] = place = Server.Dice.Pick(all).id;
        }
        Server.Push(new PlayerTreasureDto { packItemUniqueId = map.uniqueId, treasureId = place }, player);
    }

    /// <param name="prices">What it takes besides the map.</param>
    TreasureResultDto Dig(Player player, string map, Treasure place, params ReadOnlySpan<(int, long)> prices)
    {
        var happened = Server.Dice.Pick(place.eventId, place.eventRate);
        Purse.Trade(Server, player, happened == Found ? [Server.Module<DrawModule>().Any(Chest)] : [], Trace.Treasure, prices);
        MapsOf(player).Remove(map);
        Server.Module<BackpackModule>().TakePiece(player, map, Trace.Treasure);
        if (happened == Guard)
            Server.Push(Server.Module<PveModule>().Ambush(player), player);
        return new TreasureResultDto { type = happened };
    }

    Treasure PlaceOf(Player player, string map) =>
        Tables.Find<Treasure>(MapsOf(player).GetValueOrDefault(map)) ?? throw new Refusal("藏宝图无效");

    static Dictionary<string, int> MapsOf(Player player) => player.Part(static () => new Maps()).Places;
}
