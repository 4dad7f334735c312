/*
 * Runs missions that repeat in rounds, with one Chain per mission type in the player's Book.
 * DrawFor draws a mission and keeps it in Next until TakeOfChain hands it over and notes it in
 * Last. Fill turns a table row into a record with one random condition, and serves both errands
 * and bounties. RewardsOf scales the pay by the place in the round, which Count moves on, and
 * NewDay clears the daily counts.
 */
namespace PracticeServer.Modules;

/// <content>Missions that come again. Each time chance decides what is asked for.</content>
sealed partial class MissionModule
{
    sealed class Chain
    {
        /// <summary>
        /// Drawn but not yet taken. Null makes DrawFor draw again.
        /// </summary>
        public PlayerMissionDto? Next;

        /// <summary>The mission that he has taken last: the next one is another.</summary>
        public int Last;
        /// <summary>
        /// Round starts over when it is full and sets the pay, while Today runs on until NewDay and
        /// is held against the daily maximum.
        /// </summary>
        public int Round, Today;

        /// <summary>
        /// In a round of 10, Round 9 and Today 12 become 0 and 13.
        /// </summary>
        public void Count(int round) => (Round, Today) = ((Round + 1) % round, Today + 1);
    }

    /// <summary>The errands and bounties of a day are counted anew.</summary>
    protected internal override void NewDay(Player player, DateOnly last)
    {
        var book = BookOf(player);
        // Round, Next and Last stay, so a round begun yesterday goes on where it stopped.
        foreach (var chain in book.Chains.Values)
            chain.Today = 0;
        if (book.Board is { } board)
            (board.overCount, board.rewarded, book.NextBoard) = (0, false, default);
        // A player without a client has his counts reset all the same, just without a message.
        if (player.Client is not null)
            Server.Push(ProgressOf(book), player);
    }

    /// <summary>
    /// Bounties have no rounds, so their finished number fills both fields. Without a board they
    /// get no entry.
    /// </summary>
    static CycleMissionProgressNotify ProgressOf(Book book) => new()
    {
        cycleMissionType = [.. book.Chains.Select(static chain => new CycleMissionTypeNotify
        {
            cycleMissionTypeId = chain.Key,
            progressCount = chain.Value.Round,
            submitCount = chain.Value.Today,
        }), .. book.Board is { overCount: var done }
            ? [new() { cycleMissionTypeId = CycleMissionType.CycleMissionTypeEnum_CYCLE_REFRESH, progressCount = done, submitCount = done }]
            : Enumerable.Empty<CycleMissionTypeNotify>()],
    };

    /// <summary>The next mission of the chain that somebody hands out. It stays the same until it is done, or can't be done any more today.</summary>
    IEnumerable<PlayerMissionDto> DrawFor(Player player, int npcId)
    {
        if (Tables.Find<Npc>(npcId) is not NpcCycleMission { cycleMissionTypeId: var type } || Tables.Find<CycleMissionType>(type) is not { } row)
            return [];
        var book = BookOf(player);
        var chain = ChainOf(book, type);
        // The grade limits are inclusive. Besides the daily maximum and the guild, a mission of
        // the same type in hand also stops the draw, so a chain has one running at a time.
        if (player.Record.grade < row.minGrade || player.Record.grade > row.maxGrade || chain.Today >= row.maxCount
            || type == CycleMissionType.CycleMissionTypeEnum_GUILD && Server.Module<GuildModule>().GuildOf(player) is null
            || book.Accepted.Keys.Any(id => Tables.Find<Mission>(id) is CycleMission mission && mission.cycleMissionTypeId == type))
            return [];
        var missions = MissionsOf(type);
        // The last mission is barred only if there is another to choose, otherwise a type with a
        // single mission would come to a halt after one turn.
        if (missions.Count > 1)
            missions.RemoveAll(mission => mission.id == chain.Last);
        // Three passes through a dungeon with two entries left can't be done today, so that draw
        // is replaced. Each failed draw takes its mission off the list, which is why the loop
        // ends: with 2 and 3 left, a failing 2 leaves 3, and a failing 3 leaves nothing to offer.
        // While Next is null, nothing is removed.
        while (chain.Next is null || !CanBeDoneToday(player, chain.Next))
        {
            missions.RemoveAll(mission => mission.id == chain.Next?.missionId);
            if (missions.Count == 0)
                return [];
            chain.Next = Draw(Server.Dice.Pick(missions));
        }
        return [chain.Next];
    }

    /// <summary>Dungeons, deliveries and duels are counted each day.</summary>
    bool CanBeDoneToday(Player player, PlayerMissionDto drawn) => drawn.completions?.submitConditionArray.All(condition => Needed(condition) <= condition switch
    {
        SubmitCondition_34 or SubmitCondition_35 => Server.Module<CopyModule>().RemainingOf(player, (condition as SubmitCondition_35)?.copyId ?? 0),
        SubmitCondition_39 => Server.Module<EscortModule>().RemainingOf(player),
        SubmitCondition_40 or SubmitCondition_41 => Server.Module<ChallengeModule>().RemainingOf(player),
        _ => int.MaxValue,
    }) is true;

    static PlayerMissionDto? TakeOfChain(Book book, int missionId)
    {
        if (book.Chains.Values.FirstOrDefault(chain => chain.Next?.missionId == missionId) is not { } chain)
            return null;
        // Kept aside because the next line clears Next. With Last set there, the following draw
        // can avoid this mission.
        var taken = chain.Next;
        (chain.Last, chain.Next) = (missionId, null);
        return taken;
    }

    /// <summary>Each mission of a round pays a little more than the one before, and the last one twice as much.</summary>
    SubmitRewards RewardsOf(Player player, CycleMission mission)
    {
        // The grade is widened to long so that the product in Pay is calculated in long before it
        // is divided.
        var (row, grade) = (Tables.Find<CycleMissionType>(mission.cycleMissionTypeId)!, (long)player.Record.grade);
        // Round holds the missions already finished, so the first one has place 1. The pay must
        // therefore be worked out before Count moves the round on.
        var place = ChainOf(BookOf(player), row.id).Round + 1;
        List<ItemDto> forGuild =
        [
            new() { itemId = QVVirtualItem.VirtualItemEnum_GUILD_CONTRIBUTION, itemCount = row.contributionFactor2 + row.contributionFactor1 * place },
            new() { itemId = QVVirtualItem.VirtualItemEnum_GUILD_ASSETS, itemCount = row.guildAssetsFactor2 + row.guildAssetsFactor1 * place },
        ];
        // Doubling applies to experience and silver only; the guild items are passed on as they
        // are.
        return Rewards(place == row.extraRewardCount ? 2 : 1, Pay(row.expFactor1, row.expFactor2), Pay(row.silverFactor1, row.silverFactor2),
            row.cycleMissionTypeId == CycleMissionType.CycleMissionTypeEnum_GUILD ? forGuild : null);

        // Divides last, so that small factors aren't rounded away early. Grade 50, place 3, start
        // 5 and factor 200 give 2500 * 8 * 200 / 10000 = 400.
        int Pay(int factor, int start) => (int)(grade * grade * (place + start) * factor / 10000);
    }

    /// <summary>What an errand in the middle of its round pays a player now. A fight that takes some effort is worth as much.</summary>
    public int WorthOfErrand(Player player)
    {
        var row = Tables.All<CycleMissionType>().First(static type => type.cycleMissionTypeId == CycleMissionType.CycleMissionTypeEnum_COMMON);
        // The middle place is rounded down: a round of 10 gives 11 / 2 = 5. At grade 20 with
        // expFactor2 5 and expFactor1 100 that makes 400 * 10 * 100 / 10000 = 40.
        return player.Record.grade * player.Record.grade * ((row.extraRewardCount + 1) / 2 + row.expFactor2) * row.expFactor1 / 10000;
    }

    PlayerMissionDto Draw(CycleMission mission) => Fill(new PlayerMissionDto(), mission);

    T Fill<T>(T record, CycleMission mission) where T : PlayerMissionDto
    {
        var target = Server.Dice.Pick(mission.randomTargetId);
        var count = Server.Dice.Next(mission.randomMinCount, mission.randomMaxCount + 1);
        // The number selects the condition class. Kinds 39 to 41 use only the count, whereas 26,
        // like any number not listed, asks for one talk whatever count was rolled.
        CycleSubmitCondition condition = mission.submitLogicId switch
        {
            23 => new SubmitCondition_23 { npcMonsterId = target, winCount = count },
            24 => new SubmitCondition_24 { npcCollectionId = target, itemCount = count },
            25 => new SubmitCondition_25 { itemId = target, itemCount = count },
            34 => new SubmitCondition_34 { copyId = target, passCount = count },
            35 => new SubmitCondition_35 { copyId = target, passCount = count },
            36 => new SubmitCondition_36 { equipmentId = target, identifyCount = count },
            37 => new SubmitCondition_37 { equipmentId = target, refreshCount = count },
            38 => new SubmitCondition_38 { equipmentId = target, starCount = count },
            39 => new SubmitCondition_39 { escortCount = count },
            40 => new SubmitCondition_40 { count = count },
            41 => new SubmitCondition_41 { winCount = count },
            _ => new SubmitCondition_26 { npcId = target, talkCount = 1 },
        };
        condition.id = mission.submitLogicId;
        // An item to bring leads to somebody who sells it, other targets to the Npc with that id.
        // If none is found, the condition keeps no place.
        if ((condition is SubmitCondition_25 ? SellerOf(target) : Tables.Find<Npc>(target)) is { } npc)
        {
            condition.sceneId = npc.sceneId;
            condition.x = npc.x;
            // The condition has only two coordinates, and its y comes from the npc's z.
            condition.y = npc.z;
        }
        (record.missionId, record.completions) = (mission.id, new() { submitConditionArray = [condition] });
        return record;
    }

    /// <summary>
    /// The shop function's param is the shopId of its goods, and only goods marked sell count.
    /// Takes the first such npc in the table, or null if nobody sells the item.
    /// </summary>
    NpcGeneral? SellerOf(int itemId) => Tables.All<NpcGeneral>().FirstOrDefault(npc => npc.npcFunctionId.Exists(id =>
        Tables.Find<NpcFunction>(id) is { type: NpcFunction.NpcFunctionType_Shop } shop && Tables.All<ShopItem>().Any(goods => goods.shopId == shop.param && goods.itemId == itemId && goods.sell)));

    /// <summary>
    /// Builds a new list at each call, so DrawFor may remove entries from it.
    /// </summary>
    List<CycleMission> MissionsOf(int type) => [.. Tables.All<CycleMission>().Where(mission => mission.cycleMissionTypeId == type)];

    static Chain ChainOf(Book book, int type) => book.Chains.TryGetValue(type, out var chain) ? chain : book.Chains[type] = new();

    static SubmitRewards Rewards(int times, int exp, int silver, IEnumerable<ItemDto>? items = null)
    {
        // Pets get the same experience as the player. With times 2, 400 becomes 800 for both,
        // while the extra items aren't multiplied.
        List<ItemDto> all =
        [
            new() { itemId = QVVirtualItem.VirtualItemEnum_EXP, itemCount = exp * times },
            new() { itemId = QVVirtualItem.VirtualItemEnum_PETEXP, itemCount = exp * times },
            new() { itemId = QVVirtualItem.VirtualItemEnum_SLIVER, itemCount = silver * times },
            .. items ?? [],
        ];
        // Both fields hold the same list, so a change to one would show in the other.
        return new() { rewardArray = all, maleRewardArray = all };
    }
}
