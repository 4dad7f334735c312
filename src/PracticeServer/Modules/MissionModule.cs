/*
 * Leads a player's missions from offer to reward, with the state in his Book. Offers picks what he
 * may take, and accept stores a fresh record in Accepted. Advance counts events and Look reads his
 * present state. Both go through Tell, which pushes the record and marks it submitable once its
 * conditions are met. Then submit swaps items for rewards and moves the id to Done, which may open
 * further missions.
 */
namespace PracticeServer.Modules;

/// <summary>Missions: who may take which, how far they are and what they pay.</summary>
sealed class MissionModule : Module
{
    /// <summary>
    /// Accepted is keyed by mission id. Offers leaves out ids found in either collection, so a
    /// finished mission isn't offered again, while a dropped one can be.
    /// </summary>
    sealed class Book
    {
        public Dictionary<int, PlayerMissionDto> Accepted = [];
        public HashSet<int> Done = [];
    }

    public GeneralResponse enter(Player player) => new PlayerMissionList
    {
        acceptables = [.. Offers(player).Select(Offer)],
        acceptedmissions = [.. BookOf(player).Accepted.Values],
        cycleMissionProgresses = new() { cycleMissionType = [] },
    };

    public GeneralResponse accept(Player player, int missionId)
    {
        // The id is searched for among the present offers, so one that is taken, done or not yet
        // open is refused here.
        var mission = Offers(player).FirstOrDefault(mission => mission.id == missionId) ?? throw new Refusal("现在还不能接受这个任务");
        if (BookOf(player).Accepted.Count >= Tables.Setting(QVStaticConfigs.PLAYER_MISSION_MAX_PROGRESS_COUNT))
            throw new Refusal("进行中的任务太多了");
        // Given before Look runs, so that items handed out here already count for a condition that
        // asks for them.
        Server.Module<BackpackModule>().Give(player, mission.acceptRewards?.rewardArray ?? [], Trace.Mission);
        var taken = Offer(mission);
        taken.status = PlayerMissionDto.PlayerMissionStatus_Progress;
        BookOf(player).Accepted[missionId] = taken;
        // Level, place or bag may satisfy the mission from the start. It is the stored record that
        // Look changes, so the reply already carries the new counts and status.
        Look(player);
        return taken;
    }

    public GeneralResponse submit(Player player, int missionId)
    {
        var book = BookOf(player);
        if (!book.Accepted.TryGetValue(missionId, out var taken) || taken.status != PlayerMissionDto.PlayerMissionStatus_Submitable)
            throw new Refusal("任务还没有完成");
        var bag = Server.Module<BackpackModule>();
        var brings = taken.completions!.submitConditionArray.OfType<SubmitCondition_2>().ToList();
        // Counted again because the items may have left the bag since the mission became
        // submitable, and that status isn't taken back when they do.
        if (brings.Any(bring => bag.Count(player, bring.itemId) < bring.itemCount))
            throw new Refusal("所需的物品不够了");
        var mission = Tables.Find<Mission>(missionId)!;
        // Remembered before anything changes, so that only missions opened by this submission are
        // pushed below.
        var before = Offers(player).ToHashSet();
        var rewards = Records.Copy(mission.submitRewards ?? new SubmitRewards { rewardArray = [], maleRewardArray = [] });
        var items = player.Record.gender == QVPlayerDto.Gender_Male ? rewards.maleRewardArray : rewards.rewardArray;
        // Rewards are given before the brought items are taken, so an exception from Give costs
        // the player nothing and leaves the mission in Accepted.
        bag.Give(player, items, Trace.Mission);
        brings.ForEach(bring => bag.Take(player, bring.itemId, bring.itemCount, Trace.Mission));
        if (rewards.petId != 0)
            Server.Module<PetModule>().Give(player, rewards.petId, Trace.Mission);
        // Both changes must come before Offers is asked again: AcceptCondition_5 looks in Done for
        // the mission that has to come first.
        book.Accepted.Remove(missionId);
        book.Done.Add(missionId);
        foreach (var next in Offers(player).Where(mission => !before.Contains(mission)))
            Server.Push(Offer(next), player);
        return rewards;
    }

    /// <summary>
    /// The counts go with the record. If the mission is taken again, Offer starts it from a new
    /// copy.
    /// </summary>
    public GeneralResponse drop(Player player, int missionId) =>
        BookOf(player).Accepted.Remove(missionId) ? new DropRewards { descreaseArray = [] } : throw new Refusal("没有这个任务");

    /// <summary>Somebody was talked to; tells what missions he has.</summary>
    public NpcTalkDto Talk(Player player, int npcId)
    {
        // Advances first, so that a mission completed by this very talk is already submitable in
        // the reply.
        Advance<SubmitCondition_13>(player, talk => talk.npcId == npcId);
        return new()
        {
            acceptables = [.. Offers(player).Where(mission => mission.acceptNpcId == npcId).Select(Offer)],
            acceptedmissions = [.. BookOf(player).Accepted.Values.Where(taken => Tables.Find<Mission>(taken.missionId)!.submitNpcId == npcId)],
        };
    }

    /// <summary>Counts one more for the conditions that it matters to, and tells the player of every change.</summary>
    public void Advance<T>(Player player, Predicate<T> matters) where T : SubmitCondition
    {
        // The matches are listed before counts and statuses change, since Open filters on both. A
        // condition that needs 3 and stands at 2 goes to 3 here and is passed over next time.
        foreach (var (taken, condition) in Open<T>(player).Where(open => matters(open.Condition)).ToList())
        {
            condition.currentCount++;
            Tell(player, taken);
        }
    }

    /// <summary>Looks at what a mission may ask of the player himself: his bag, his level and where he is.</summary>
    public void Look(Player player)
    {
        foreach (var (taken, condition) in Open<SubmitCondition>(player).ToList())
        {
            // The count is replaced, not added to, so it can also fall. With 5 items wanted, 12
            // carried count as 5, and a drop from 3 to 1 shows as 1. A place counts up to its
            // edge: 3 and 4 away is a distance of 5, which is within radius 5.
            var count = condition switch
            {
                SubmitCondition_2 bring => Math.Min(bring.itemCount, Server.Module<BackpackModule>().Count(player, bring.itemId)),
                SubmitCondition_3 => player.Record.grade,
                SubmitCondition_14 place => place.sceneId == player.Record.sceneId
                    && float.Hypot(place.x - player.Record.x, place.y - player.Record.y) <= place.radius ? 1 : 0,
                _ => condition.currentCount,
            };
            // Without this, the player would be sent the same record on every look.
            if (count == condition.currentCount)
                continue;
            condition.currentCount = count;
            Tell(player, taken);
        }
    }

    /// <summary>
    /// Conditions that have reached their number are left out, so they stay met even if the player
    /// later loses the items or walks away.
    /// </summary>
    IEnumerable<(PlayerMissionDto Taken, T Condition)> Open<T>(Player player) where T : SubmitCondition =>
        from taken in BookOf(player).Accepted.Values
        where taken.status == PlayerMissionDto.PlayerMissionStatus_Progress
        from condition in taken.completions!.submitConditionArray.OfType<T>()
        where condition.currentCount < Needed(condition)
        select (taken, condition);

    /// <summary>
    /// Pushes in either case. The status changes only when the last open condition is met, and it
    /// is never set back here.
    /// </summary>
    void Tell(Player player, PlayerMissionDto taken)
    {
        if (taken.completions!.submitConditionArray.All(condition => condition.currentCount >= Needed(condition)))
            taken.status = PlayerMissionDto.PlayerMissionStatus_Submitable;
        Server.Push(taken, player);
    }

    /// <summary>
    /// The default of 1 suits yes-or-no conditions such as SubmitCondition_14, for which Look sets
    /// 0 or 1. For SubmitCondition_3 the number is a grade to reach, not a count of events.
    /// </summary>
    static int Needed(SubmitCondition condition) => condition switch
    {
        SubmitCondition_1 beat => beat.missionTargetCount,
        SubmitCondition_2 bring => bring.itemCount,
        SubmitCondition_3 reach => reach.grade,
        SubmitCondition_11 fight => fight.tollgateCount,
        SubmitCondition_12 win => win.tollgateWinCount,
        SubmitCondition_13 talk => talk.talkCount,
        SubmitCondition_27 gather => gather.itemCount,
        _ => 1,
    };

    IEnumerable<Mission> Offers(Player player)
    {
        var book = BookOf(player);
        // A mission without accept conditions is open to everybody, as All holds for an empty
        // list. The query runs only when it is enumerated, so a caller that wants a snapshot must
        // store the result.
        return Tables.All<Mission>().Where(mission => mission is not CycleMission && !book.Accepted.ContainsKey(mission.id) && !book.Done.Contains(mission.id)
            && (mission.acceptConditions?.acceptConditionArray ?? []).All(condition => Holds(player, condition)));
    }

    /// <summary>
    /// Grade limits are inclusive: from 10 to 20 admits both 10 and 20. A condition of a kind not
    /// listed here keeps its mission from being offered.
    /// </summary>
    bool Holds(Player player, AcceptCondition condition) => condition switch
    {
        AcceptCondition_1 least => player.Record.grade >= least.minGrade,
        AcceptCondition_2 most => player.Record.grade <= most.maxGrade,
        AcceptCondition_4 carry => Server.Module<BackpackModule>().Count(player, carry.propsId) > 0,
        AcceptCondition_5 after => BookOf(player).Done.Contains(after.perMissionId),
        AcceptCondition_7 between => player.Record.grade >= between.minGrade && player.Record.grade <= between.maxGrade,
        _ => false,
    };

    /// <summary>
    /// Progress is counted inside the conditions, so they are copied from the table row instead of
    /// being shared between players.
    /// </summary>
    static PlayerMissionDto Offer(Mission mission) => new()
    {
        missionId = mission.id,
        completions = Records.Copy(mission.submitConditions ?? new SubmitConditions { submitConditionArray = [] }),
    };

    static Book BookOf(Player player) => player.Part(() => new Book());
}
