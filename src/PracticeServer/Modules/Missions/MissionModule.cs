namespace PracticeServer.Modules;

/// <summary>Missions: who may take which, how far they are and what they pay.</summary>
sealed partial class MissionModule : Module
{
    /// <summary>With it the hero brings the finished picture home.</summary>
    const int LastOfStory = 1012503;

    /// <summary>The first with which somebody comes along.</summary>
    const int FirstFriend = 1010604;

    sealed class Book
    {
        /// <summary>In the order in which he has taken them.</summary>
        public OrderedDictionary<int, PlayerMissionDto> Accepted = [];

        public HashSet<int> Done = [];

        /// <summary>The missions whose gift he has. Each comes with it once, however often he takes it.</summary>
        public HashSet<int> Gifted = [];

        /// <summary>By the kind of chain: the next mission, if it has been drawn, and what has been done of the round and today.</summary>
        public Dictionary<int, Chain> Chains = [];

        /// <summary>What he can take right now, as he has been told.</summary>
        [Passing] public HashSet<int> Offered = [];

        public CycleRefreshMissonDto? Board;
        public DateTimeOffset NextBoard;
    }

    public PlayerMissionList enter(Player player)
    {
        Look(player);
        var (book, offers) = (BookOf(player), Offers(player).ToList());
        book.Offered = [.. offers.Select(static mission => mission.id)];
        return new PlayerMissionList
        {
            acceptables = offers.ConvertAll(Offer),
            acceptedmissions = [.. book.Accepted.Values],
            cycleMissionProgresses = ProgressOf(book),
            cycleRefreshMissions = book.Board ?? new() { missions = [] },
        };
    }

    public PlayerMissionDto accept(Player player, int missionId)
    {
        var book = BookOf(player);
        if (book.Accepted.ContainsKey(missionId))
            throw new Refusal("这个任务已经在做了");
        if (book.Accepted.Count >= Tables.Setting(QVStaticConfigs.PLAYER_MISSION_MAX_PROGRESS_COUNT))
            throw new Refusal("进行中的任务太多了");
        var taken = TakeBounty(book, missionId) ?? TakeOfChain(book, missionId)
            ?? Offer(Offers(player).FirstOrDefault(mission => mission.id == missionId) ?? throw new Refusal("现在还不能接受这个任务"));
        if (!book.Gifted.Contains(missionId) && GiftOf(player, missionId) is [_, ..] gift)
        {
            Server.Module<BackpackModule>().Give(player, gift, Trace.Mission);
            book.Gifted.Add(missionId);
        }
        taken.status = PlayerMissionDto.PlayerMissionStatus_Progress;
        book.Accepted[missionId] = taken;
        Look(player);
        return Plain(taken);
    }

    public SubmitRewards submit(Player player, int missionId)
    {
        var book = BookOf(player);
        if (!book.Accepted.TryGetValue(missionId, out var taken) || taken.status != PlayerMissionDto.PlayerMissionStatus_Submitable)
            throw new Refusal("任务还没有完成");
        return Pay(player, taken, [.. taken.completions!.submitConditionArray.Select(condition => PriceOf(player, condition))]);
    }

    /// <summary>The player has done something: perhaps it was asked for, or somebody has a mission for him now, or none any more.</summary>
    public void Follow(Player player)
    {
        Look(player);
        var (book, offers) = (BookOf(player), Offers(player).ToList());
        foreach (var next in offers.Where(mission => !book.Offered.Contains(mission.id)))
            Server.Push(Offer(next), player);
        var now = offers.Select(static mission => mission.id).ToHashSet();
        foreach (var missed in book.Offered.Where(id => !now.Contains(id) && !book.Accepted.ContainsKey(id) && !book.Done.Contains(id)))
            Server.Push(new PlayerMissionDto { missionId = missed, status = PlayerMissionDto.PlayerMissionStatus_Over }, player);
        book.Offered = now;
    }

    public DropRewards drop(Player player, int missionId)
    {
        var book = BookOf(player);
        if (!book.Accepted.Remove(missionId, out var dropped))
            throw new Refusal("没有这个任务");
        if (dropped is PlayerCycleRefreshMissonDto)
            (dropped.status, dropped.completions) = (PlayerMissionDto.PlayerMissionStatus_Acceptable, Fresh(dropped.completions!));
        else if (Tables.Find<Mission>(missionId) is CycleMission { cycleMissionTypeId: var type })
            book.Chains[type].Round = 0;
        return new DropRewards { descreaseArray = TakeGift(player, missionId) };
    }

    /// <summary>Takes back what came with a mission. Who has used some of it keeps the rest, and gets nothing the next time.</summary>
    List<ItemDto> TakeGift(Player player, int missionId)
    {
        var (bag, gift) = (Server.Module<BackpackModule>(), GiftOf(player, missionId));
        if (!BookOf(player).Gifted.Contains(missionId) || gift.Exists(item => bag.Count(player, item.itemId) < item.itemCount))
            return [];
        gift.ForEach(item => bag.Take(player, item.itemId, item.itemCount, Trace.Mission));
        BookOf(player).Gifted.Remove(missionId);
        return gift;
    }

    List<ItemDto> GiftOf(Player player, int missionId) =>
        [.. (Tables.Find<Mission>(missionId)!.acceptRewards?.rewardArray ?? []).Where(item => Server.Module<DressModule>().Fits(player, item.itemId))];

    /// <summary>Somebody was talked to; tells what missions he has.</summary>
    public NpcTalkDto Talk(Player player, int npcId)
    {
        Advance<SubmitCondition_13>(player, talk => talk.npcId == npcId);
        Advance<SubmitCondition_26>(player, talk => talk.npcId == npcId);
        return new()
        {
            acceptables = [.. Offers(player).Where(mission => mission.acceptNpcId == npcId).Select(Offer), .. DrawFor(player, npcId)],
            acceptedmissions = [.. BookOf(player).Accepted.Values.Where(taken => Tables.Find<Mission>(taken.missionId)!.submitNpcId == npcId)],
        };
    }

    /// <param name="prices">What the player hands over.</param>
    SubmitRewards Pay(Player player, PlayerMissionDto taken, params ReadOnlySpan<(int, long)> prices)
    {
        var (book, mission) = (BookOf(player), Tables.Find<Mission>(taken.missionId)!);
        var rewards = taken is PlayerCycleRefreshMissonDto bounty ? RewardsOf(player, bounty)
            : mission is CycleMission next ? RewardsOf(player, next)
            : Records.Copy(mission.submitRewards ?? new SubmitRewards { rewardArray = [], maleRewardArray = [] });
        // A bounty that gold has finished is not handed in.
        var trace = taken.status == PlayerMissionDto.PlayerMissionStatus_Submitable ? Trace.HandedIn : Trace.Mission;
        Purse.Trade(Server, player, player.Record.gender == QVPlayerDto.Gender_Male ? rewards.maleRewardArray : rewards.rewardArray, trace, prices);
        if (rewards.petId != 0)
            Server.Module<PetModule>().Give(player, rewards.petId, Trace.Mission);
        book.Accepted.Remove(mission.id);
        Server.Module<ActiveModule>().Count(player, ActiveModule.Mission);
        if (taken is PlayerCycleRefreshMissonDto)
        {
            Server.Module<ActiveModule>().Count(player, ActiveModule.Bounty);
            taken.status = PlayerMissionDto.PlayerMissionStatus_Over;
            book.Board!.overCount++;
        }
        else if (mission is CycleMission { cycleMissionTypeId: var type })
            ChainOf(book, type).Count(Tables.Find<CycleMissionType>(type)!.extraRewardCount);
        else
            book.Done.Add(mission.id);
        if (mission.id == LastOfStory)
            Server.Module<PlayerModule>().SeeOn(player);
        Server.Module<PlayerModule>().Honour(player);
        return rewards;
    }

    /// <summary>He has done nothing yet.</summary>
    public static void Forget(Player player)
    {
        var book = BookOf(player);
        book.Accepted = [];
        book.Done = [];
        book.Chains = [];
        book.Board = null;
    }

    /// <summary>Who leaves his guild leaves its missions.</summary>
    public void LeaveGuild(Player player)
    {
        foreach (var id in BookOf(player).Accepted.Keys.Where(id => Tables.Find<Mission>(id) is CycleMission { cycleMissionTypeId: CycleMissionType.CycleMissionTypeEnum_GUILD }).ToList())
            BookOf(player).Accepted.Remove(id);
    }

    protected internal override void Restored(Player player)
    {
        if (player.Known<Book>() is not { } book)
            return;
        foreach (var id in book.Accepted.Keys.Where(id => IsGone(id) || book.Accepted[id].completions is null))
            book.Accepted.Remove(id);
        foreach (var taken in book.Accepted.Values)
            Renew(taken);
        foreach (var id in book.Done.Concat(book.Accepted.Keys).ToList())
            LeaveBehind(book, id);
        foreach (var chain in book.Chains.Values.Where(chain => IsGone(chain.Next?.missionId ?? 0)))
            chain.Next = null;
        if (book.Board is not { missions: var bounties })
            return;
        bounties.RemoveAll(bounty => IsGone(bounty.missionId));
        // What he has taken hangs on the board, too.
        for (var i = 0; i < bounties.Count; i++)
            bounties[i] = book.Accepted.GetValueOrDefault(bounties[i].missionId) as PlayerCycleRefreshMissonDto ?? bounties[i];

        bool IsGone(int missionId) => Tables.Find<Mission>(missionId) is null;
    }

    /// <summary>A mission that asks for something else by now begins anew.</summary>
    void Renew(PlayerMissionDto taken)
    {
        if (taken.status != PlayerMissionDto.PlayerMissionStatus_Progress || Tables.Find<Mission>(taken.missionId) is not (not CycleMission and { submitConditions: { } asked }))
            return;
        if (!Records.Same(Fresh(taken.completions!), Fresh(asked)))
            taken.completions = Fresh(asked);
    }

    /// <summary>The species that the story is about to bring the player; 0 once it has.</summary>
    public int Awaited(Player player) => BookOf(player).Done.Contains(FirstFriend) ? 0 : Tables.Find<Mission>(FirstFriend)!.submitRewards!.petId;

    /// <summary>He is as far in the story as this mission.</summary>
    public void Reach(Player player, int missionId) => LeaveBehind(BookOf(player), missionId);

    /// <summary>What has come into the story before a mission that he has had already is behind him.</summary>
    void LeaveBehind(Book book, int missionId)
    {
        foreach (var before in Tables.Find<Mission>(missionId)?.acceptConditions?.acceptConditionArray.OfType<AcceptCondition_5>() ?? [])
            if (!book.Accepted.ContainsKey(before.perMissionId) && book.Done.Add(before.perMissionId))
                LeaveBehind(book, before.perMissionId);
    }

    /// <summary>He has come to the end of a mission that is there only once.</summary>
    public static bool HasDone(Player player, int missionId) => BookOf(player).Done.Contains(missionId);

    IEnumerable<Mission> Offers(Player player)
    {
        var book = BookOf(player);
        var fights = Server.Answers("/pve/ready");
        return Tables.All<Mission>().Where(mission => mission is not CycleMission && !book.Accepted.ContainsKey(mission.id) && !book.Done.Contains(mission.id)
            && (fights || mission.submitConditions?.submitConditionArray.Exists(static condition => condition is SubmitCondition_1) is not true)
            && (mission.acceptConditions?.acceptConditionArray ?? []).All(condition => Holds(player, condition)));
    }

    bool Holds(Player player, AcceptCondition condition) => condition switch
    {
        AcceptCondition_1 least => player.Record.grade >= least.minGrade,
        AcceptCondition_2 most => player.Record.grade <= most.maxGrade,
        AcceptCondition_3 guild => Server.Module<GuildModule>().GuildOf(player) is not null == (guild.requireGuild == AcceptCondition_3.RequireGuild_Yes),
        AcceptCondition_4 carry => Server.Module<BackpackModule>().Count(player, carry.propsId) > 0,
        AcceptCondition_5 after => BookOf(player).Done.Contains(after.perMissionId),
        AcceptCondition_6 place => IsAt(player, place.sceneId, place.x, place.y, place.radius),
        AcceptCondition_7 between => player.Record.grade >= between.minGrade && player.Record.grade <= between.maxGrade,
        AcceptCondition_8 pets => Pets(player).Count(pet => Means(pets.petId, pet.petId)) >= pets.petCount,
        _ => false,
    };

    static PlayerMissionDto Offer(Mission mission) => new()
    {
        missionId = mission.id,
        completions = Records.Copy(mission.submitConditions ?? new SubmitConditions { submitConditionArray = [] }),
    };

    static Book BookOf(Player player) => player.Part(() => new Book());
}
