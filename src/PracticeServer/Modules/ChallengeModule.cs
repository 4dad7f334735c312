/*
 * Runs the ranked duels: it hands out opponents, checks and counts challenges, and settles what a
 * battle changes. A client enters, gets lists whose ids go into Offered, and start accepts only
 * those ids before Fight lets the arena decide. Duels by invitation go through PvpModule instead,
 * but both ways end in Settle, which updates streaks, ladder, items and records. What belongs to
 * one player lies in his Contest, whose daily share NewDay resets, while the ladder, visitors and
 * invitations are shared by all. Two timers set up in Start let other players challenge and
 * invite.
 */
using PracticeServer.Battles;

namespace PracticeServer.Modules;

/// <summary>The arena: who beats somebody above him on the ladder takes his place.</summary>
sealed partial class ChallengeModule : Module
{
    /// <summary>
    /// What a victory teaches player and pets where challengeExpFactor is 1; Settle multiplies both
    /// by the factor of the challenger's level.
    /// </summary>
    const int ExpOfVictory = 100, PetExpOfVictory = 80, SecondsOfMinute = 60;

    sealed class Contest
    {
        /// <summary>
        /// NewDay sets Fought and Bought back to 0, while the streaks run on across days.
        /// </summary>
        public int Fought, Bought, Streak, BestStreak;
        /// <summary>
        /// Ends of two waits: RestedAt holds back the player's own challenges, SafeUntil those of
        /// others against him.
        /// </summary>
        public DateTimeOffset RestedAt, SafeUntil;
        /// <summary>
        /// Oldest first; Remember adds at the end and trims at the front.
        /// </summary>
        public readonly List<ChallengeRecordDto> Records = [];

        /// <summary>Whom the player may challenge.</summary>
        public HashSet<string> Offered = [];

        /// <summary>The row that yesterday's rank has earned, 0 for none; null until somebody asks for it.</summary>
        public int? Award;

        /// <summary>
        /// Set by PayRank and cleared by NewDay, so a reward is paid once a day at most.
        /// </summary>
        public bool HasAward;
    }

    /// <summary>Those who hear what happens on the ladder.</summary>
    readonly HashSet<Player> _visitors = [];

    /// <summary>Who has been asked for a battle, by whom, and how long he can answer.</summary>
    readonly Dictionary<Player, (Player By, DateTimeOffset Until)> _invited = [];

    /// <summary>
    /// The longest streak of all players and the nickname its holder had when he reached it.
    /// </summary>
    [Kept] (int Wins, string Name) _bestStreak = (0, "");

    DateTimeOffset Now => Server.Time.GetUtcNow();

    public ChallengeLobby enter(Player player)
    {
        // From here on Climb pushes rank changes to him, and Stir has somebody to move the ladder
        // for.
        _visitors.Add(player);
        // By now he has seen how his last battle ended.
        Server.Module<PlayerModule>().Honour(player);
        return new ChallengeLobby
        {
            heroRank = refreshHeroRank(player),
            challengeInfo = refreshMineChallenge(player),
            challengeList = refreshChallengeList(player),
            topWinStreak = _bestStreak.Wins,
            topWinStreakPlayerNickName = _bestStreak.Name,
        };
    }

    /// <summary>
    /// Only ends the news from the ladder; an open invitation can still be answered, unlike after
    /// Left.
    /// </summary>
    public void quit(Player player) => _visitors.Remove(player);

    /// <summary>
    /// Reading Ladder first brings newcomers into _ladder, where Seen then looks up each rank.
    /// </summary>
    public ChallengeHeroRank refreshHeroRank(Player player) => new ChallengeHeroRank { heroRanks = [.. Ladder.Take(Heroes).Select(Seen)] };

    /// <summary>
    /// More than a look: the first call of a day fixes Award through AwardOf, so that climbing
    /// afterwards doesn't change the reward.
    /// </summary>
    public ChallengeInfo refreshMineChallenge(Player player)
    {
        var (contest, rank) = (ContestOf(player), RankOf(player));
        return new ChallengeInfo
        {
            maxCount = Tables.Setting(QVStaticConfigs.CHALLENGE_MAX_COUNT),
            remainCount = RemainingOf(contest),
            coolTime = RestOf(player),
            recordDtos = contest.Records,
            rank = rank,
            rankAwardsId = AwardOf(player),
            status = contest.HasAward ? ChallengeInfo.PlayerRankStatus_Received
                : AwardOf(player) > 0 ? ChallengeInfo.PlayerRankStatus_Receiveable
                : ChallengeInfo.PlayerRankStatus_UnReceiveable,
            buyCount = contest.Bought,
            winStreak = contest.Streak,
            fighting = Server.Module<PlayerModule>().PowerOf(player),
            onOff = MayLeap(player),
        };
    }

    /// <summary>
    /// Offer adds to the ids offered before, so a choice from an earlier list still passes the
    /// check in start.
    /// </summary>
    public ChallengeList refreshChallengeList(Player player) => Offer(player, OpponentsOf(player));

    /// <summary>After some victories in a row the best can be challenged from far below.</summary>
    public ChallengeList challengeList(Player player)
    {
        if (!MayLeap(player))
            throw new Refusal($"连胜{Tables.Setting(QVStaticConfigs.CHALLENGE_ONOFF_COUNT)}场可挑战百强精英");
        // A copy, because Shuffle works in place and would otherwise mix up the ladder itself.
        var elite = Ladder.Take(Tables.Setting(QVStaticConfigs.CHALLENGE_HUNDRED_PLAYER_COUNT)).ToArray();
        Server.Dice.Shuffle(elite);
        return Offer(player, elite.Take(Elite));
    }

    /// <summary>The battle is fought at once, and only shown to the player.</summary>
    public GameVideo start(Player player, string playerId)
    {
        var (contest, opponent) = (ContestOf(player), Server.WithId(playerId));
        // Offered is the guard against ids that the client makes up or that no list has shown him.
        if (opponent == player || !contest.Offered.Contains(playerId))
            throw new Refusal("对手的排名已经变化，请重新选择");
        if (RemainingOf(contest) < 1)
            throw new Refusal("您的挑战次数已用尽");
        if (RestOf(player) > 0)
            throw new Refusal("挑战冷却中");
        if (ProtectionOf(opponent) > 0)
            throw new Refusal("对方保护中");
        // Counted after the last refusal, so a rejected attempt costs neither a duel nor a rest.
        contest.Fought++;
        contest.RestedAt = Now.AddSeconds(NeededRest(player));
        Server.Module<ActiveModule>().Count(player, ActiveModule.Arena);
        return Fight(player, opponent);
    }

    /// <summary>Somebody has taken the player's invitation. It counts as any other challenge.</summary>
    public GameVideo manualStart(Player player, string targetId) => start(player, targetId);

    public void speedup(Player player)
    {
        var contest = ContestOf(player);
        // At least 1, since the price divides by it.
        var minutes = Math.Max(1, Tables.Setting(QVStaticConfigs.VIP_SPECIAL_CALCULATE_MIN));
        // One gold for each begun block of minutes: with a setting of 5 and 301 seconds left, 301
        // / 300 is rounded up to 2. Without any rest left the price is 0.
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_GOLD, (int)Math.Ceiling(RestOf(player) / (double)(minutes * SecondsOfMinute)), Trace.Shop);
        contest.RestedAt = Now;
    }

    public ChallengeCountNotify bought(Player player)
    {
        var (contest, most) = (ContestOf(player), Tables.Setting(QVStaticConfigs.CHALLENGE_MAX_COUNT));
        // Buying is open only below the maximum, so one more duel can reach it but not pass it.
        if (RemainingOf(contest) >= most)
            throw new Refusal("次数充裕，无须购买");
        // Whole numbers throughout: the multiplication comes first and the division drops its
        // remainder. With Bought at 2, the third purchase costs the second factor plus three times
        // the first divided by Whole.
        var price = Tables.Setting(QVStaticConfigs.CHALLENGE_COUNT_BOUGHT_FACTOR_2)
            + Tables.Setting(QVStaticConfigs.CHALLENGE_COUNT_BOUGHT_FACTOR_1) * (contest.Bought + 1) / (int)Fighter.Whole;
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_GOLD, price, Trace.Shop);
        // Raised after Pay, which still needs the old price and may throw.
        contest.Bought++;
        return new ChallengeCountNotify { remainCount = RemainingOf(contest), maxCount = most, buyCount = contest.Bought };
    }

    /// <summary>Somebody has asked for a battle in which both give their orders. It counts as any other, and he is the one who has challenged.</summary>
    public void echoInvite(Player player, string targetId, bool accept)
    {
        // Remove runs first, so any answer uses the invitation up, even a late one, one with the
        // wrong id or a plain no.
        if (!_invited.Remove(player, out var invitation) || invitation.By.Id != targetId || invitation.Until < Now)
            throw new Refusal("邀请已经取消");
        if (accept)
            Server.Module<PvpModule>().Open(invitation.By, player, new ChallengeGameVideo(), battle => Settle(battle, invitation.By, player));
    }

    /// <summary>Yesterday's rank has earned something that the player has yet to fetch.</summary>
    public bool HasReward(Player player) =>
        !ContestOf(player).HasAward && AwardOf(player) > 0 && player.Record.grade >= Tables.Find<FunctionOpen>(Known.FunctionOpen.Arena)!.grade;

    public static int BestStreakOf(Player player) => Math.Max(ContestOf(player).BestStreak, ContestOf(player).Streak);

    /// <summary>Hands over what yesterday's rank has earned.</summary>
    public void PayRank(Player player)
    {
        var contest = ContestOf(player);
        // A rank that earns nothing gives 0 in AwardOf, and without a row for it the request is
        // refused.
        if (contest.HasAward || Tables.Find<RankAwards>(AwardOf(player)) is not { } award)
            throw new Refusal("没有可以领取的奖励");
        Server.Module<BackpackModule>().Give(player, [.. award.itemConfigId.SelectMany(Tables.ItemsOf)], Trace.Present);
        // Set last, so the reward can still be fetched if Give throws.
        contest.HasAward = true;
    }

    /// <summary>
    /// Drops him as visitor and as invited player; his Contest keeps its counts, streaks and waits.
    /// </summary>
    protected internal override void Left(Player player)
    {
        _visitors.Remove(player);
        _invited.Remove(player);
    }

    /// <summary>
    /// Stir does nothing while nobody visits. Invite replaces an older invitation of the same
    /// player, as _invited holds one for each.
    /// </summary>
    protected internal override void Start()
    {
        Server.Every(TimeSpan.FromSeconds(30), Stir);
        Server.Every(TimeSpan.FromMinutes(4), Invite);
    }

    /// <summary>
    /// Shared by start and Stir. Duels from Stir skip the checks, the count and the rest of start,
    /// but are settled in the same way.
    /// </summary>
    GameVideo Fight(Player player, Player opponent)
    {
        var recruits = new Recruits(Tables);
        return Server.Arena.Decide(new ChallengeGameVideo
        {
            gameMapId = Tables.Setting(QVStaticConfigs.CHALLENGE_GAME_MAP_ID),
            maxRound = Tables.Setting(QVStaticConfigs.GAME_PVP_MAX_ROUND),
        }, recruits.TeamOf(player), recruits.TeamOf(opponent), battle => Settle(battle, player, opponent));
    }

    GameReport Settle(Battle battle, Player player, Player opponent)
    {
        // A draw has no Winner, so hasWon is false and the challenger's streak ends as after a
        // defeat. The opponent's streak isn't touched.
        var (contest, hasWon) = (ContestOf(player), battle.Winner?.Player == player);
        contest.Streak = hasWon ? contest.Streak + 1 : 0;
        contest.BestStreak = Math.Max(contest.BestStreak, contest.Streak);
        // Only a longer streak replaces the record; an equal one leaves it with its holder.
        if (contest.Streak > _bestStreak.Wins)
            _bestStreak = (contest.Streak, player.Record.nickname);
        Server.Module<MissionModule>().Duelled(player, hasWon);
        if (hasWon)
            Climb(player, opponent);
        var grade = Tables.Find<ExpGrade>(player.Record.grade)!;
        // A defeat or draw teaches half: with a challengeExpFactor of 2, a victory gives 200 and
        // 160 for the pets, anything else 100 and 80.
        var factor = grade.challengeExpFactor / (hasWon ? 1 : 2);
        // Lesson's items must stay in front, because the removal below goes by position and takes
        // the first entry.
        List<ItemDto> items =
        [
            .. Spoils.Lesson(Tables, player, (int)(ExpOfVictory * factor), (int)(PetExpOfVictory * factor)),
            new()
            {
                itemId = QVVirtualItem.VirtualItemEnum_COPPER,
                itemCount = Tables.Setting(hasWon ? QVStaticConfigs.CHALLENGER_WIN_BONUS
                    : battle.Winner is null ? QVStaticConfigs.CHALLENGER_DRAW_BONUS
                    : QVStaticConfigs.CHALLENGER_LOSE_BONUS),
            },
        ];
        // At the last level there is nothing more to learn.
        if (grade.needExp == 0)
            items.RemoveAt(0);
        // Read before Give, so that ReportOf gets the grades from before this battle's experience.
        var grades = Spoils.Grades(player);
        Server.Module<BackpackModule>().Give(player, items, Trace.Arena);
        Remember(player, opponent, ChallengeRecordDto.ChallengeType_Initiative, battle.Winner, items);
        // The opponent is paid nothing, hence the empty list, but he hears of the duel at once.
        Server.Push(Remember(opponent, player, ChallengeRecordDto.ChallengeType_Passive, battle.Winner, []), opponent);
        // The ranks are read after Climb: if the 50th has beaten the 40th, the reports say 40 for
        // him and 50 for the other.
        List<PlayerGameReport> reports = [Spoils.ReportOf(player, items, grades), Spoils.ReportOf(opponent)];
        (reports[0].challengeRank, reports[1].challengeRank) = (RankOf(player), RankOf(opponent));
        return new GameReport { reports = reports, allTargetState = [] };
    }

    /// <summary>
    /// Tells the battle from the side of player, so the two calls in Settle turn one winner into a
    /// win here and a defeat there.
    /// </summary>
    ChallengeRecordDto Remember(Player player, Player other, int type, Team? winner, List<ItemDto> items)
    {
        var record = new ChallengeRecordDto
        {
            time = Now.ToUnixTimeMilliseconds(),
            type = type,
            result = winner is null ? ChallengeRecordDto.ChallengeResult_Draw
                : winner.Player == player ? ChallengeRecordDto.ChallengeResult_Win
                : ChallengeRecordDto.ChallengeResult_Fail,
            playerId = other.Id,
            nickname = other.Record.nickname,
            bonusList = items,
        };
        var records = ContestOf(player).Records;
        records.Add(record);
        // Each call adds one record, so removing one is enough to stay within the limit.
        if (records.Count > Tables.Setting(QVStaticConfigs.CHALLENGE_MAX_RECORD_COUNT))
            records.RemoveAt(0);
        return record;
    }

    /// <summary>Duels that he can still fight today without paying for more.</summary>
    public int RemainingOf(Player player) => RemainingOf(ContestOf(player));

    /// <summary>
    /// With a maximum of 10, 2 bought and 11 fought, 1 remains.
    /// </summary>
    int RemainingOf(Contest contest) => Tables.Setting(QVStaticConfigs.CHALLENGE_MAX_COUNT) + contest.Bought - contest.Fought;

    /// <summary>The seconds until he can fight again. Whoever becomes a VIP meanwhile needs no more rest.</summary>
    int RestOf(Player player) => SecondsTo(ContestOf(player).RestedAt, NeededRest(player));

    /// <summary>
    /// In seconds; 0 when no Vip row is found, which means no rest at all.
    /// </summary>
    int NeededRest(Player player) => Tables.Find<Vip>(player.Record.vip!.vipId)?.challengeCd ?? 0;

    /// <summary>The seconds for which nobody may challenge him.</summary>
    int ProtectionOf(Player player) => SecondsTo(ContestOf(player).SafeUntil, Tables.Setting(QVStaticConfigs.CHALLENGE_PROTECT_TIME));

    /// <summary>
    /// Takes the full length of the wait besides its end. RestOf passes the length that holds now,
    /// not the one from when RestedAt was set.
    /// </summary>
    int SecondsTo(DateTimeOffset time, int wait) => GameServer.Seconds(Server.TimeTo(time, TimeSpan.FromSeconds(wait)));

    /// <summary>A new day brings new challenges, and the reward of the rank that the player has now.</summary>
    protected internal override void NewDay(Player player, DateOnly last)
    {
        var contest = ContestOf(player);
        contest.Fought = 0;
        contest.Bought = 0;
        contest.HasAward = false;
        // AwardOf works it out anew from the rank at the first request. Climb asks for both
        // players before it swaps them, so a duel can't change what the day began with.
        contest.Award = null;
    }

    /// <summary>
    /// Callers change the returned Contest in place and never hand it back, so Part has to give the
    /// same one each time.
    /// </summary>
    static Contest ContestOf(Player player) => player.Part(static () => new Contest());
}
