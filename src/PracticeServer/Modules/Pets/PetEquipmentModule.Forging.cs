namespace PracticeServer.Modules;

/// <content>The forge: hidden properties, stars, and pieces that nobody wants any more.</content>
sealed partial class PetEquipmentModule
{
    const int LongestLeap = 3, Rate = 10000, MostHoles = 6;

    /// <summary>Reveals one more of the properties that a piece hides.</summary>
    public EquipmentDto identify(Player player, string playerEquipmentId, bool cash)
    {
        var (piece, wearer) = Find(player, playerEquipmentId);
        var row = Tables.Find<Equipment>(piece.equipmentId)!;
        if (Tables.Find<EquipmentQuality>(row.quality) is not { propsId: > 0 } cost)
            throw new Refusal("此装备无法鉴定");
        if (piece.equipmentExtraDto!.extraPropertyList.Count >= row.extraCount)
            throw new Refusal("这件装备没有未鉴定的属性");
        Pay(player, cost.propsId, cost.propsAmount, cost.silver, cash);
        Reveal(piece, Server.Dice);
        Server.Module<MissionModule>().Identified(player, piece.equipmentId);
        return Forged(player, piece, wearer);
    }

    /// <summary>Rolls the known properties anew.</summary>
    /// <param name="propertyId">Those that stay, joined by commas; effects and time say what they are worth and are on record here.</param>
    public EquipmentDto refresh(Player player, string playerEquipmentId, string propertyId, string effects, bool cash, string time)
    {
        var (piece, wearer) = Find(player, playerEquipmentId);
        var known = piece.equipmentExtraDto!.extraPropertyList;
        HashSet<int> locked = propertyId == "" ? [] : [.. Numbers.Read(propertyId, ',')];
        if (known.Count(property => locked.Contains(property.id)) != locked.Count)
            throw new Refusal("找不到锁定的属性");
        if (locked.Count == known.Count)
            throw new Refusal("没有可以洗练的属性");
        if (Tables.Find<EquipmentRefreshLock>(locked.Count) is not { } cost)
            throw new Refusal("锁定的属性太多");
        Pay(player, cost.propsId, cost.propsAmount, cost.silver, cash);
        var taken = known.Where(property => locked.Contains(property.id)).ToList();
        for (var i = 0; i < known.Count; i++)
            if (!locked.Contains(known[i].id))
                taken.Add(known[i] = Roll(piece, taken, i, Server.Dice));
        Server.Module<MissionModule>().Washed(player, piece.equipmentId);
        return Forged(player, piece, wearer);
    }

    /// <summary>Tries for the next star. From the last one on a piece is smelted, which never fails, but only so often.</summary>
    public EquipmentDto star(Player player, string playerEquipmentId, bool cash)
    {
        var (piece, wearer) = Find(player, playerEquipmentId);
        var extra = piece.equipmentExtraDto!;
        var row = Tables.Find<EquipmentStar>(extra.starId)!;
        if (row.propsId > 0)
        {
            Pay(player, row.propsId, row.propsAmount, row.silver, cash);
            Raise(extra, row);
        }
        else
        {
            var cost = Tables.Find<EquipmentRefine>(extra.refineCount + 1);
            if (cost is null || extra.refineCount >= Tables.Find<Vip>(player.Record.vip!.vipId)!.maxRefineCount)
                throw new Refusal("熔炼次数已用完");
            Pay(player, cost.propsId, cost.propsAmount, cost.silver, cash);
            extra.refineCount++;
            extra.starId += Server.Dice.Next(1, LongestLeap + 1);
        }
        extra.holeCount = HolesOf(piece);
        Server.Module<ActiveModule>().Count(player, ActiveModule.Stars);
        Server.Module<MissionModule>().Starred(player, piece.equipmentId);
        return Forged(player, piece, wearer);
    }

    /// <summary>Gives a piece the stars of another one in the bag, which is lost.</summary>
    public EquipmentDto moveStar(Player player, string srcEquipmentId, string assistEquipmentId, bool cash)
    {
        var (piece, wearer) = Find(player, srcEquipmentId);
        var (extra, lost) = (piece.equipmentExtraDto!, Bag.Piece(player, assistEquipmentId).equipmentExtraDto!);
        if (lost.starId <= extra.starId || lost.embedGemList.Count > 0)
            throw new Refusal("这件装备不能用来融星");
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_SLIVER, Tables.Find<EquipmentStar>(lost.starId)!.mixStarConsume, Trace.Forge);
        Bag.Lose(player, [assistEquipmentId], Trace.StarsMerged);
        (extra.starId, extra.refineCount) = (lost.starId, Math.Max(extra.refineCount, lost.refineCount));
        extra.moveStarRefineCount++;
        extra.holeCount = HolesOf(piece);
        return Forged(player, piece, wearer);
    }

    /// <summary>Melts pieces down to the stones that others are washed with.</summary>
    public void decompose(Player player, string playerEquipmentId)
    {
        var ids = playerEquipmentId.Split(',').Distinct().ToList();
        var pieces = ids.ConvertAll(id => Bag.Piece(player, id));
        if (pieces.Exists(static piece => piece.equipmentExtraDto!.embedGemList.Count > 0))
            throw new Refusal("请先取下装备上的宝石");
        Bag.Lose(player, ids, Trace.Melted);
        var left = pieces.Sum(piece => Tables.Find<Equipment>(piece.equipmentId)!.quality);
        Bag.Give(player, [new() { itemId = Tables.Setting(QVStaticConfigs.EQUIPMENT_REFRESH_PROPS_ID), itemCount = left }], Trace.Melted);
    }

    /// <summary>Adds a property to those that are known of a piece.</summary>
    public void Reveal(EquipmentDto piece, Random dice)
    {
        var known = piece.equipmentExtraDto!.extraPropertyList;
        known.Add(Roll(piece, known, known.Count, dice));
    }

    /// <summary>A piece has a hole or two of its own, and some stars add one.</summary>
    public int HolesOf(EquipmentDto piece)
    {
        var stars = Tables.All<EquipmentStar>().Where(star => star.id <= piece.equipmentExtraDto!.starId).Sum(static star => star.plusHoleCount);
        return Math.Min(MostHoles, Tables.Find<Equipment>(piece.equipmentId)!.maxQualityHole + stars);
    }

    void Raise(EquipmentExtraDto extra, EquipmentStar row)
    {
        var isHigh = extra.starId >= Tables.Setting(QVStaticConfigs.EQUIPMENT_STAR_HIGH);
        var bonus = Tables.Setting(QVStaticConfigs.EQUIPMENT_STAR_ADDITION_SUCCESS_FACTOR) / Rate * (isHigh ? extra.highStar : extra.lowStar);
        if (Server.Dice.Happens(row.successRate + bonus))
        {
            extra.starId++;
            (extra.lowStar, extra.highStar) = (0, 0);
            return;
        }
        extra.starId = row.failToId;
        if (isHigh)
            extra.highStar += row.high;
        else
            extra.lowStar += row.low;
    }

    ExtraPropertyDto Roll(EquipmentDto piece, List<ExtraPropertyDto> known, int index, Random dice)
    {
        var rules = RulesOf(Tables.Find<Equipment>(piece.equipmentId)!);
        var free = rules.propertyId.Where(id => known.TrueForAll(property => property.id != id)).ToList();
        var place = rules.propertyId.IndexOf(free[dice.Next(free.Count)]);
        return new() { id = rules.propertyId[place], effect = dice.Next(rules.minEffect[place], rules.maxEffect[place] + 1), time = Server.Time.GetUtcNow().ToUnixTimeMilliseconds(), index = index };
    }

    /// <summary>A piece in the bag, or one that a pet wears.</summary>
    (EquipmentDto Piece, PetDto? Wearer) Find(Player player, string id)
    {
        var wearer = Pets.WearerOf(player, id);
        return (wearer?.equipmentDtos.Find(piece => piece.uniqueId == id) ?? Bag.Piece(player, id), wearer);
    }

    /// <param name="byGold">Pays for the items with gold.</param>
    void Pay(Player player, int itemId, int count, int silver, bool byGold) => Purse.Pay(Server, player, Trace.Forge,
        byGold ? (QVVirtualItem.VirtualItemEnum_GOLD, (long)Tables.Find<RealItem>(itemId)!.buyPrice * count) : (itemId, count), (QVVirtualItem.VirtualItemEnum_SLIVER, silver));

    /// <summary>The pet that wears the piece is told anew.</summary>
    EquipmentDto Forged(Player player, EquipmentDto piece, PetDto? wearer)
    {
        if (wearer is null)
            return piece;
        Pets.Strengthen(player, wearer);
        Server.Push(wearer, player);
        return piece;
    }
}
