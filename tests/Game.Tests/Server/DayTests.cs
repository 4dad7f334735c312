/*
 * Follows what is bound to the calendar: daily counts and gifts, clothes and letters that run out,
 * time spent away, merit in the guild and the ranks of the ladder. Most tests use something up
 * through a Caller, move time with Pass, WaitUntil or a shift of Loop.Clock.Start, and ask again.
 * Where play alone would take too long or hang on luck, they write to the player's record or call
 * a module directly. An error reply makes Do and the typed Ask throw, so a bare call is a check
 * too.
 */
using PracticeServer.Modules;

namespace Game.Tests.Server;

/// <summary>Midnight passes while somebody plays.</summary>
public class DayTests : ServerTest
{
    /// <summary>
    /// Easy serves both as the difficulty of the tower and as that of the copy.
    /// </summary>
    const int Blossoms = 1010, Easy = 1, Quiz = 1, FiveQuestions = 1022010;

    [Fact]
    public void What_is_counted_by_the_day_starts_anew_while_the_player_is_there()
    {
        var hero = Enter(Collector.Account);
        hero.Do(TowerService.enter(Easy, 1));
        hero.Ask<SceneDto>(CopyService.challenge(Blossoms, Easy));
        hero.Ask<SceneDto>(CopyService.quitCopySchedule());
        hero.Do(CheckInService.dailyReward());
        hero.Do(CheckInService.dailyShareReward());
        hero.Do(TowerService.buyChannengeTime());
        // The points are set by hand, as the few deeds of this test needn't be enough for the
        // first box.
        Server.Module<ActiveModule>().info(Server.Player(Collector.Account)).point = 100;
        hero.Do(ActiveService.receive(1));
        Server.Player(Collector.Account).Record.boughtPointTime = 2;
        // rightNum is how many right answers the quiz takes in a day. With exactly that many
        // given, the start below must be refused.
        foreach (var question in Server.Tables.All<Question>().Take(Server.Tables.Find<QuestionType>(Quiz)!.rightNum))
        {
            var answer = QuestionService.answer(Quiz, question.id, question.key);
            hero.Ask<QuestionAnswerResultDto>(answer);
            Assert.Equal("这道题已经答过了", hero.Refused(answer));
        }
        Assert.Equal("今天的题已经答完了，明天再来吧", hero.Refused(QuestionService.start(Quiz)));
        // Who is asked for right answers only now has given them.
        Server.Module<MissionModule>().Reach(Server.Player(Collector.Account), FiveQuestions);
        Assert.Equal(PlayerMissionDto.PlayerMissionStatus_Submitable, hero.Ask<PlayerMissionDto>(MissionService.accept(FiveQuestions)).status);
        // Taken after one visit, so a fresh day must show one more.
        var visits = Visits();
        Assert.NotEmpty(hero.Ask<PlayerActiveDto>(ActiveService.info()).activeEvents);
        // The pushes so far are dropped, so that those found below come from the change of day.
        hero.Pushes.Clear();

        Pass(TimeSpan.FromDays(1));
        var (tower, deeds, gifts) = (hero.Ask<TowerDto>(TowerService.info()), hero.Ask<PlayerActiveDto>(ActiveService.info()), hero.Ask<PlayerCheckInDto>(CheckInService.myCheckIn()));
        // The push at midnight and the answer to a question must agree on the climbs that remain,
        // and the one that was bought no longer counts.
        Assert.Equal((hero.Heard<TowerNotify>().remainCount, 0), (tower.remainCount, tower.boughtChallengeTime));
        Assert.Single(hero.Pushes.OfType<CycleMissionProgressNotify>());
        Assert.Equal(visits + 1, Visits());
        Assert.Equal((0, 0, 0), (deeds.point, deeds.activeEvents.Count, deeds.activeProcesses.Count));
        Assert.Equal((false, false), (gifts.receiveDaily, gifts.receiveShare));
        Assert.Equal(0, Server.Player(Collector.Account).Record.boughtPointTime);
        hero.Ask<PlayerQuestionDto>(QuestionService.start(Quiz));

        int Visits() => hero.Ask<PlayerCopyDto>(CopyService.openCopy(Blossoms)).lastTimes;
    }

    [Fact]
    public void A_climb_by_itself_costs_one_gold_for_each_floor_that_is_climbed()
    {
        var hero = Enter(Collector.Account);
        hero.Do(TowerService.enter(Easy, 1));
        // Read after entering, so that only the climb itself is measured.
        var gold = Server.Player(Collector.Account).Record.wealth!.gold;
        hero.Do(TowerService.autoGame(false, false));
        hero.Do(TowerService.goldExec());
        hero.Do(TowerService.goldExec());
        hero.Until(() => hero.Pushes.OfType<TowerLevelUpdateNotify>().Count() == 3);
        hero.Ask(TowerService.stopAuto());
        // Three floors are done and the fourth has begun when he stops, which makes 3 + 1 = 4. The
        // two calls of goldExec cost nothing on top.
        Assert.Equal(4, gold - Server.Player(Collector.Account).Record.wealth!.gold);
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void Pets_that_climb_by_themselves_bring_all_prizes_or_whom_they_met_as_he_wished(bool prizes, bool pets)
    {
        var hero = Enter(Collector.Account);
        var wealth = Server.Player(Collector.Account).Record.wealth!;
        Server.Dice = new Fate(0);
        hero.Do(TowerService.enter(Easy, 1));
        var (gold, pact, floors) = (wealth.gold, wealth.pact, 5);
        hero.Do(TowerService.autoGame(prizes, pets));
        hero.Do(TowerService.goldExec());
        hero.Until(() => hero.Pushes.OfType<TowerLevelUpdateNotify>().Count() == floors);
        var report = hero.Ask<TowerAutoGameDto>(TowerService.stopAuto());
        // The pets he met are in the report exactly if he asked for them.
        Assert.Equal(pets, report.rewardPets.Count > 0);
        var next = hero.Ask<TowerAutoGameDto>(TowerService.showAutoGameReport());
        // Stopping hands the report over, and a second look finds it empty, so nothing is shown or
        // given twice.
        Assert.Equal((0, 0), (next.rewardPets.Count, next.rewardItems.Count));
        // Each pet costs the pact that its row in the table names. Without pets the sum is zero,
        // and then no pact may be gone.
        Assert.Equal(report.rewardPets.Sum(pet => Server.Tables.Find<Pet>(pet)!.pact), pact - wealth.pact);
        // One for each floor that was begun, and four prizes besides the free one.
        Assert.Equal(floors + 1 + (prizes ? 4 * 10 : 0), gold - wealth.gold);
    }

    [Fact]
    public void A_fight_in_the_tower_wins_its_floor_and_counts_as_a_fight()
    {
        const int Begin = 16;
        var hero = Enter(Collector.Account);
        var best = hero.Ask<TowerDto>(TowerService.info()).historyTop[0];
        hero.Do(TowerService.enter(Easy, Begin));
        var battle = hero.Ask<TowerPveGameVideo>(TowerService.manual());
        Assert.Equal("您正在战斗中", hero.Refused(TowerService.autoGame(false, false)));
        // Ends the battle at once instead of playing its rounds, and the last round names the
        // winner.
        Assert.Equal(Server.Player(Collector.Account).Id, hero.Ask<GameVideoRound>(PveService.over(battle.id)).winId);
        var tower = hero.Ask<TowerDto>(TowerService.info());
        // The best floor stays as it was, since he had been at least this high before, while the
        // current one moves up by one.
        Assert.Equal((best, Begin + 1), (tower.historyTop[0], tower.towerId));
        Assert.Equal([(ActiveModule.Tower, 1), (ActiveModule.Battle, 1)],
            hero.Ask<PlayerActiveDto>(ActiveService.info()).activeEvents.Select(static deed => (deed.activeEventId, deed.count)));
        // The same request was refused during the fight, so its success shows that the fight no
        // longer holds him.
        hero.Do(TowerService.autoGame(false, false));
    }

    [Fact]
    public void One_missed_day_can_be_made_up_for_each_day()
    {
        // Goes to the 28th of the month: from the 10th that is 18 days on, from the 30th two days
        // back.
        Loop.Clock.Start = Loop.Clock.Start.AddDays(28 - Server.Today.Day);
        var hero = Enter("安娜");
        // Runs until tomorrow belongs to another month. With 31 days it does so on the 28th, 29th
        // and 30th and expects 1, 2 and 3 days made up; in a February of 28 days it doesn't run at
        // all.
        for (var caughtUp = 1; Server.Today.AddDays(1).Month == Server.Today.Month; caughtUp++)
        {
            Assert.Equal(caughtUp, hero.Ask<PlayerCheckInDto>(CheckInService.fillBuff()).accumulateCount);
            Assert.Equal("每天只能补签一天，明天可以再补", hero.Refused(CheckInService.fillBuff()));
            Pass(TimeSpan.FromDays(1));
        }
        hero.Ask<PlayerCheckInDto>(CheckInService.fillBuff());
        // On the last day the refusal reads differently, because no day is left in this month on
        // which he could go on.
        Assert.Equal("每天只能补签一天，这个月来不及再补了", hero.Refused(CheckInService.fillBuff()));
    }

    [Fact]
    public void Todays_gift_is_for_what_was_spent_today()
    {
        const int TodaysGift = 701;
        var hero = Enter("安娜");
        for (var day = 0; day < 2; day++)
        {
            // On the second day this refusal shows that what was spent the day before no longer
            // counts.
            Assert.Equal("现在没有可以领取的奖励", hero.Refused(ActivityService.reward(TodaysGift)));
            Server.Module<ActivityModule>().Spend(Server.Player("安娜"), 180);
            hero.Do(ActivityService.reward(TodaysGift));
            Assert.Equal("现在没有可以领取的奖励", hero.Refused(ActivityService.reward(TodaysGift)));
            Pass(TimeSpan.FromDays(1));
        }
    }

    [Fact]
    public void Clothes_make_pets_strong_for_as_long_as_they_last()
    {
        var hero = Enter(Collector.Account);
        var plain = Health();
        // Goes from the stack to its DressProp and on to the Dress, and takes the first one that
        // raises health. Find gives null for goods that are no clothes, which the pattern passes
        // over.
        var clothes = hero.Ask<BackpackDto>(BackpackService.getBackpack()).dtos.Find(stack => Server.Tables.Find<DressProp>(stack.itemId) is { dressId: var dress } && Server.Tables.Find<Dress>(dress)!.mainPropertyId.Contains(Known.QVProperty.Health))!;
        PutOn();
        Pass(TimeSpan.FromDays(29));
        // Taking them off and putting them on again must not start their time anew: the 29 days
        // stay used, and the expiry further down relies on that.
        hero.Do(DressService.dressOff(clothes.uniqueId));
        PutOn();
        Assert.True(Health() > plain);
        // A clock that runs ahead takes nothing for good.
        var right = Loop.Clock.Start;
        // A year ahead the clothes are past their end and the pets are back to their plain health.
        // With the clock set right they must help again, so the expiry may not have removed them.
        Loop.Clock.Start = right.AddYears(1);
        Pass(TimeSpan.FromMinutes(2));
        Assert.Equal((plain, "您身上有时装过期了，妖灵们不再因它变强"), (Health(), hero.Heard<TextNotify>().content));
        Loop.Clock.Start = right;
        Pass(TimeSpan.FromMinutes(2));
        Assert.True(Health() > plain);

        // Who is away then finds a letter.
        var letters = MailModule.Box(Server.Player(Collector.Account));
        // Emptied first, so that the only letter found later is the one about the clothes. The
        // same list is read again after the days away.
        letters.Clear();
        Server.Disconnect(Server.Player(Collector.Account));
        // 29 and 2 days are more than the clothes last, and nobody is there to get the notice.
        Pass(TimeSpan.FromDays(2));
        hero = Enter(Collector.Account);
        Assert.Equal((plain, "时装过期了"), (Health(), Assert.Single(letters).subject));
        Pass(TimeSpan.FromDays(1));
        // Another day brings no second letter about the same clothes.
        Assert.Single(letters);

        // Putting on goes by the index in the backpack and taking off by uniqueId. The index is
        // looked up anew each time, as it may have changed in between.
        void PutOn() => hero.Ask<DataList>(DressService.dressOn($"{hero.Ask<BackpackDto>(BackpackService.getBackpack()).dtos.Find(stack => stack.uniqueId == clothes.uniqueId)!.index}"));

        // Adds up the health of all pets in the cage, so a gain for any of them shows.
        long Health() => hero.Ask<PetCageDto>(PetService.enterCage()).pets.Sum(static pet => pet.bpDto!.maxHp);
    }

    [Fact]
    public void Only_letters_with_something_in_them_wait_for_a_month()
    {
        var hero = Enter("安娜");
        hero.Do(MailService.send("安娜", "明天见", "别忘了伞"));
        Pass(TimeSpan.FromDays(30));
        // The letter with nothing but words is gone after 30 days, and the welcome is the only one
        // left.
        Assert.Equal(["欢迎来到青溪村"], hero.Ask<DataList>(MailService.mine()).items.Cast<MailDto>().Select(static letter => letter.subject));
    }

    /// <summary>More would lift him far above all that his pets can win.</summary>
    [Theory]
    [InlineData(12)]
    [InlineData(20)]
    [InlineData(30)]
    public void Who_was_away_for_long_is_a_level_or_two_higher_and_his_pets_have_learnt_too(int grade)
    {
        var (hero, record) = (Enter("安娜"), Server.Player("安娜").Record);
        // Each round is two days away. The hours add up until the limit: 48, then 96 cut to 72,
        // then 72 again.
        foreach (var hours in (int[])[48, 72, 72])
        {
            Server.Disconnect(Server.Player("安娜"));
            Pass(TimeSpan.FromDays(2));
            hero = Enter("安娜");
            Assert.Equal(hours, record.offlineTime);
        }
        // Older worlds have let more of them wait.
        (record.offlineTime, record.grade) = (720, grade);
        // Logging in cuts the 720 hours down to 72 before the experience is paid out.
        Assert.Equal(72, hero.LogIn("安娜").offlineTime);
        var pet = record.lineupDto!.first[0].petDto!;
        var young = pet.grade;
        hero.Do(PlayerService.receiveFreeExp());
        // The bounds hold for low and high grades alike, so the gain has to follow the grade and
        // can't be a fixed sum.
        Assert.InRange(record.grade - grade, 1, 2);
        Assert.True(pet.grade > young);
    }

    /// <summary>On all levels from which the boxes can be seen.</summary>
    [Fact]
    public void What_can_be_done_on_a_day_opens_all_boxes()
    {
        var (rows, boxes, opens) = (Server.Tables.All<ActiveEvent>().ToList(), Server.Tables.All<ActiveProcess>().Max(static box => box.needPoint), Server.Tables.Find<FunctionOpen>(FunctionPermissionConst.Fun_Daily_Vitality)!.grade);
        // Covers the grades from opens to 60, as a range that starts at 10 has 61 - 10 = 51
        // members. minGrade belongs to a row's span and maxGrade doesn't, so rows that meet at a
        // grade aren't both counted there.
        Assert.All(Enumerable.Range(opens, 61 - opens), grade => Assert.True(
            rows.Where(row => row.minGrade <= grade && grade < row.maxGrade).Sum(static row => row.point) >= boxes, $"level {grade}"));

        var hero = Enter("安娜");
        Server.Player("安娜").Record.grade = opens;
        hero.Do(CheckInService.dailyReward());
        // The grade changes after the deed is done. The same deed has another row at 20, and the
        // answer must name that one.
        Server.Player("安娜").Record.grade = 20;
        var day = hero.Ask<PlayerActiveDto>(ActiveService.info());
        var done = Server.Tables.Find<ActiveEvent>(Assert.Single(day.activeEvents).activeEventId)!;
        // The points remain those of the row that held when the deed was done, found by the same
        // name at the lower grade.
        Assert.Equal((true, rows.First(row => row.name == done.name && row.minGrade <= opens && opens < row.maxGrade).point), (done.minGrade <= 20 && 20 < done.maxGrade, day.point));
    }

    /// <summary>The tree's day begins at three in the morning.</summary>
    [Fact]
    public void The_tree_can_be_watered_again_when_its_own_day_begins()
    {
        var hero = Enter("安娜");
        // The tree belongs to a guild, so she needs one before she can water it.
        Server.Module<GuildModule>().Found(Server.Player("安娜"), "青溪会");
        WaitUntil(new(23, 0));
        hero.Do(GuildService.holyTreeGrowth(2));
        var left = Left();
        WaitUntil(new(2, 0));
        // Midnight has passed but three o'clock hasn't, so nothing may have come back yet.
        Assert.Equal(left, Left());
        WaitUntil(new(4, 0));
        // Past three, the watering of the evening before is given back.
        Assert.Equal(left + 1, Left());

        int Left() => hero.Ask<GuildHolyTreeDto>(GuildService.holyTreeDto()).waterCount;
    }

    /// <summary>Two days make two gifts, however often the clock goes from one to the other. One that ran far ahead holds nothing up.</summary>
    [Theory]
    [InlineData(1, 2)]
    [InlineData(400, 6)]
    public void A_clock_that_is_set_back_over_midnight_begins_no_day_twice(int days, int begun)
    {
        Loop.Clock.Start = Loop.Clock.Start.AddDays(9);
        var hero = Enter(Collector.Account);
        Server.Module<GuildModule>().Found(Server.Player(Collector.Account), "青溪会");
        GeneralRequest[] daily = [CheckInService.dailyReward(), CheckInService.fillBuff(), FairylandService.fairyland(), GuildService.holyTreeGrowth(2)];
        List<int> taken = [];
        // The shifts add up. With 1 the clock stands at day 0, 1, 0, 1, 0, 1, and with 400 it
        // leaps far ahead and back each time.
        foreach (var way in (int[])[0, days, -days, days, -days, days])
        {
            Loop.Clock.Start = Loop.Clock.Start.AddDays(way);
            // Asks for each gift nine times and counts what isn't refused, so that a day's
            // allowance is used up whatever its size.
            taken.Add(daily.Sum(request => Enumerable.Range(0, 9).Count(_ => hero.Ask(request) is not ErrorResponse)));
        }
        // With n gifts on the first day, one day's shift gives n, n, 0, 0, 0, 0, as both days have
        // had theirs. After a leap of 400 days all six rounds give n, as the dates kept from far
        // ahead are not held against him.
        Assert.Equal([.. Enumerable.Repeat(taken[0], begun), .. Enumerable.Repeat(0, 6 - begun)], taken);
    }

    [Fact]
    public void Merit_is_counted_by_the_day_and_by_the_week()
    {
        var hero = Enter("安娜");
        Server.Dice = new Random(1);
        var guilds = Server.Module<GuildModule>();
        var guild = guilds.Found(Server.Player("安娜"), "青溪会");
        guilds.Join(guild, Server.Player("云舟"), GuildPosition.GuildPositionEnum_Masses);
        // Days to the next Saturday, where Sunday is 0 and Saturday 6: from Wednesday (13 - 3) % 7
        // = 3, from Sunday 6, and from Saturday itself 0.
        Pass(TimeSpan.FromDays((13 - (int)Server.Today.DayOfWeek) % 7));
        Assert.Equal(DayOfWeek.Saturday, Server.Today.DayOfWeek);
        guilds.Contribute(Server.Player("安娜"), 100);
        Pass(TimeSpan.FromDays(1));
        // On Sunday the day's merit is gone and the week's still stands.
        Assert.Equal((0, 100, 100), Merit("安娜"));
        Pass(TimeSpan.FromDays(1));
        // On Monday the week's merit is gone as well, and only the total is kept.
        Assert.Equal((0, 0, 100), Merit("安娜"));
        // Whom nobody plays isn't idle, and everybody who is there hears of it.
        Assert.True(Merit("云舟").Total > Merit("云舟").Week);
        Assert.Contains(hero.Pushes.OfType<GuildPlayerContributionNotify>(), notify => notify.playerId == Server.Player("云舟").Id);

        (int Day, int Week, long Total) Merit(string name) =>
            guilds.EntryOf(Server.Player(name)) is { } entry ? (entry.dayContribution, entry.weekContribution, entry.contributionTotal) : default;
    }

    [Fact]
    public void Who_comes_back_hears_of_his_rank_and_later_of_somebody_who_wants_it()
    {
        // Called only for its effect, so that this player is there before the hero comes.
        Server.Player("云舟");
        var hero = Enter(Collector.Account);
        hero.Do(PlayerService.logon());
        Assert.True(hero.Heard<LogonNotify>().challengeRankReward);
        // He has come after the other, so somebody must stand below him; and one who is much stronger leaves him in peace.
        Server.Player("顾听澜").Record.grade = Server.Player(Collector.Account).Record.grade + 30;
        Server.Player("苏小满").Record.grade = Server.Player(Collector.Account).Record.grade - 5;
        // 241 seconds, just over four minutes, in which somebody is to send the invitation.
        Play.Step(241 * GameLoop.FramesPerSecond);
        var invitation = hero.Heard<ChallengeInviteNotify>();
        Assert.Equal(Server.Player("苏小满").Id, invitation.inviter!.id);
        var before = hero.Ask<ChallengeLobby>(ChallengeService.enter()).challengeInfo!.rank;
        // Makes the challenger's pets so strong that the hero is sure to lose and has to give up
        // his place.
        foreach (var place in Server.Player("苏小满").Record.lineupDto!.first)
            (place.petDto!.bpDto!.maxHp, place.petDto.bpDto.phyAttack, place.petDto.bpDto.magicAttack) = (100_000_000, 10_000_000, 10_000_000);
        hero.Do(ChallengeService.echoInvite(invitation.inviter.id, true));
        var duel = hero.Heard<ChallengeGameVideo>();
        // The one who invited stands on side A, and the duel isn't played by itself: the loop
        // below has to ask for its rounds.
        Assert.Equal((invitation.inviter.id, false), (duel.AContingent!.playerId, duel.auto));
        // The first round is asked for before the check, since Heard throws as long as no round
        // has come.
        do
            hero.Do(PvpService.start(duel.id));
        while (!hero.Heard<GameVideoRound>().over);
        Assert.Equal(invitation.inviter.id, hero.Heard<ChallengeRecordDto>().playerId);
        // Whoever sees one of the two places has to look again.
        var after = hero.Ask<ChallengeInfo>(ChallengeService.refreshMineChallenge()).rank;
        // A higher number is a lower place on the ladder.
        Assert.True(after > before);
        Assert.Equal([before, after], hero.Pushes.OfType<ChallengeNotify>().Select(static news => news.rank));
        // The answer has used the invitation up, so it can't lead to a second duel.
        Assert.Equal("邀请已经取消", hero.Refused(ChallengeService.echoInvite(invitation.inviter.id, true)));
    }

    [Fact]
    public void Who_is_beaten_before_he_comes_is_paid_for_his_rank_of_midnight()
    {
        var ladder = Server.Module<ChallengeModule>();
        // Whoever comes after a look at it stands below.
        var best = Server.Player("云舟");
        // The first look at the ladder gives a place, so the order of these calls makes the ranks:
        // 1 for best, 2 for second and 3 for the hero, who enters last.
        ladder.refreshHeroRank(best);
        var second = Server.Player("苏小满");
        ladder.refreshHeroRank(second);
        var hero = Enter("安娜");
        hero.Ask<ChallengeLobby>(ChallengeService.enter());
        Beat(best.Id);
        var info = ladder.refreshMineChallenge(best);
        // He has dropped to the hero's third place, but the award is still that of the first,
        // which he held at midnight.
        Assert.Equal((3, 1), (info.rank, info.rankAwardsId));
        // Nobody changes places with whom he beats from above, who is left in peace nevertheless.
        hero.Ask<ChallengeList>(ChallengeService.refreshChallengeList());
        // Lifts the wait that the first fight has left, so that the next can start at once.
        hero.Do(ChallengeService.speedup());
        Beat(second.Id);
        // The first victory tells of places 1 and 3, which were exchanged. The second, against
        // somebody below, tells of 2 and 1 and leaves both as they were.
        Assert.Equal([1, 3, 2, 1], hero.Pushes.OfType<ChallengeNotify>().Select(static news => news.rank));

        // A victory may lift his pets to a new level, and they are only as strong as that then.
        void Beat(string rival)
        {
            // Done before each fight and not once, because a new level sets these values again.
            foreach (var place in Server.Player("安娜").Record.lineupDto!.first)
                (place.petDto!.bpDto!.maxHp, place.petDto.bpDto.phyAttack) = (100_000_000, 10_000_000);
            hero.Ask<ChallengeGameVideo>(ChallengeService.start(rival));
        }
    }
}
