namespace PracticeServer.Modules;

/// <content>What the player does for his missions.</content>
sealed partial class MissionModule
{
    /// <summary>What he sees or hears where a mission has led him.</summary>
    static readonly Dictionary<int, string> Finds = new()
    {
        [1011405] = "溪水漫上了亭子的第一级台阶。画上可没有这么高。",
        [1010803] = "水声底下真的有钟声。一下，又一下，往松林那边去了。",
        [1010807] = "老龟背上的小松树一起一伏。它在打呼噜。",
        [1012103] = "桃树底下的土翻过，还留着一点酒香。",
    };

    /// <summary>He has gathered something; where it grew makes no difference.</summary>
    public void Gathered(Player player, int itemId)
    {
        Advance<SubmitCondition_24>(player, gather => YieldOf(gather.npcCollectionId) == itemId);
        Advance<SubmitCondition_27>(player, gather => YieldOf(gather.npcCollectionId) == itemId);
    }

    /// <summary>He has fought a battle.</summary>
    public void Fought(Player player, int tollgateId, bool hasWon)
    {
        Advance<SubmitCondition_11>(player, fight => fight.tollgateId == tollgateId);
        if (!hasWon)
            return;
        Advance<SubmitCondition_12>(player, win => win.tollgateId == tollgateId);
        Advance<SubmitCondition_1>(player, beat => Guards(Tables.Find<MissionTarget>(beat.missionTargetId)?.npcMonsterId ?? 0));
        Advance<SubmitCondition_23>(player, beat => Guards(beat.npcMonsterId));

        bool Guards(int monster) => Tables.Find<NpcMonster>(monster)?.tollgateId == tollgateId;
    }

    /// <summary>Looks at what a mission may ask of the player himself: what he owns, his level and where he is. What he was to bring may be gone again.</summary>
    public void Look(Player player)
    {
        foreach (var (taken, condition) in Open<SubmitCondition>(player).ToList())
        {
            if (StateOf(player, condition) is not { } state)
                continue;
            var count = Math.Min(state, Needed(condition));
            if (count == condition.currentCount)
                continue;
            condition.currentCount = count;
            Tell(player, taken);
            if (condition is SubmitCondition_14 && Finds.TryGetValue(taken.missionId, out var find))
                Server.Push(new TextNotify { content = find }, player);
        }
    }

    /// <summary>Counts on for the conditions that it matters to, and tells the player of every change.</summary>
    void Advance<T>(Player player, Predicate<T> matters, int count = 1) where T : SubmitCondition
    {
        foreach (var (taken, condition) in Open<T>(player).Where(open => matters(open.Condition)).ToList())
        {
            condition.currentCount = Math.Min(condition.currentCount + count, Needed(condition));
            Tell(player, taken);
        }
    }

    /// <summary>What can still change. What he is to bring he can lose again until he has handed it over.</summary>
    IEnumerable<(PlayerMissionDto Taken, T Condition)> Open<T>(Player player) where T : SubmitCondition =>
        from taken in BookOf(player).Accepted.Values
        from condition in taken.completions!.submitConditionArray.OfType<T>()
        where condition is SubmitCondition_2 or SubmitCondition_25 || taken.status == PlayerMissionDto.PlayerMissionStatus_Progress && condition.currentCount < Needed(condition)
        select (taken, condition);

    void Tell(Player player, PlayerMissionDto taken)
    {
        taken.status = taken.completions!.submitConditionArray.All(condition => condition.currentCount >= Needed(condition))
            ? PlayerMissionDto.PlayerMissionStatus_Submitable : PlayerMissionDto.PlayerMissionStatus_Progress;
        Server.Push(Plain(taken), player);
    }

    /// <summary>How far a mission is, also for a bounty, whose other sides only the board shows.</summary>
    static PlayerMissionDto Plain(PlayerMissionDto taken) => new() { missionId = taken.missionId, status = taken.status, completions = taken.completions };

    int Needed(SubmitCondition condition) => condition switch
    {
        SubmitCondition_1 beat => beat.missionTargetCount,
        SubmitCondition_2 bring => bring.itemCount,
        SubmitCondition_3 reach => reach.grade,
        SubmitCondition_5 merit => merit.contribution,
        SubmitCondition_6 use => use.applyCount,
        SubmitCondition_7 piece => piece.identifyCount,
        SubmitCondition_8 piece => piece.refreshCount,
        SubmitCondition_9 piece => piece.embedGemCount,
        SubmitCondition_10 gem => gem.gemCount,
        SubmitCondition_11 fight => fight.tollgateCount,
        SubmitCondition_12 win => win.tollgateWinCount,
        SubmitCondition_13 talk => talk.talkCount,
        SubmitCondition_15 duel => duel.count,
        SubmitCondition_16 climb => climb.count,
        SubmitCondition_17 quiz => Tables.Find<QuestionType>(quiz.questionTypeId)!.rightNum,
        SubmitCondition_18 piece => piece.starCount,
        SubmitCondition_19 piece => piece.star,
        SubmitCondition_20 load => load.escortCount,
        SubmitCondition_22 buy => buy.gold,
        SubmitCondition_23 beat => beat.winCount,
        SubmitCondition_24 gather => gather.itemCount,
        SubmitCondition_25 bring => bring.itemCount,
        SubmitCondition_26 talk => talk.talkCount,
        SubmitCondition_27 gather => gather.itemCount,
        SubmitCondition_28 family => family.petCount,
        SubmitCondition_29 rank => rank.petCount,
        SubmitCondition_32 species => species.petCount,
        SubmitCondition_33 use => use.applyCount,
        SubmitCondition_34 pass => pass.passCount,
        SubmitCondition_35 pass => pass.passCount,
        SubmitCondition_36 piece => piece.identifyCount,
        SubmitCondition_37 piece => piece.refreshCount,
        SubmitCondition_38 piece => piece.starCount,
        SubmitCondition_39 load => load.escortCount,
        SubmitCondition_40 duel => duel.count,
        SubmitCondition_41 duel => duel.winCount,
        _ => 1,
    };

    /// <summary>What the player hands over at the end. Of what he has gathered he may have sold some, and gives the rest.</summary>
    (int Item, long Count) PriceOf(Player player, SubmitCondition condition) => condition switch
    {
        SubmitCondition_2 bring => (bring.itemId, bring.itemCount),
        SubmitCondition_25 bring => (bring.itemId, bring.itemCount),
        SubmitCondition_24 gather => Harvest(player, YieldOf(gather.npcCollectionId), gather.itemCount),
        SubmitCondition_27 gather => Harvest(player, YieldOf(gather.npcCollectionId), gather.itemCount),
        _ => default,
    };

    (int Item, long Count) Harvest(Player player, int itemId, int count) => (itemId, Math.Min(count, Server.Module<BackpackModule>().Count(player, itemId)));

    /// <summary>What grows there.</summary>
    int YieldOf(int npcCollectionId) => (Tables.Find<NpcCollection>(npcCollectionId)?.logicParam as NpcCollectionParam_1)?.itemId ?? 0;

    static SubmitConditions Fresh(SubmitConditions conditions)
    {
        var fresh = Records.Copy(conditions);
        fresh.submitConditionArray.ForEach(static condition => condition.currentCount = 0);
        return fresh;
    }
}
