/*
 * Plays battles on the practice server and checks what players are told of them: monsters of the
 * road, waves, the tower, the arena and duels. Most tests log a player in with Enter, open a
 * battle with a ready request, and send that battle's id with start for one round or with over for
 * the whole fight. Others go past the requests to Server.Player, the modules or the arena, to set
 * grades, health and orders or to run many fights. The dice are seeded where chance matters, and
 * time passes only as the loop is stepped or Pass is called.
 */
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Server;

public class BattleModuleTests : ServerTest
{
    /// <summary>
    /// Ids that PveService.ready takes. The tests count on the rows behind them: the Moth has at
    /// least two monsters in front, the Ginseng one in front and one on the bench.
    /// </summary>
    const int Moth = 13406001, Ginseng = 13406002;

    /// <summary>
    /// The dice are seeded before the login and the battle, so both draw from the same sequence in
    /// each run. Whatever the battle is to find in the player's record must be put there before
    /// this is called.
    /// </summary>
    Caller Begin(int monster, out PveGameVideo battle)
    {
        Server.Dice = new Random(1);
        var hero = Enter("安娜");
        battle = hero.Ask<PveGameVideo>(PveService.ready(monster));
        return hero;
    }

    /// <summary>
    /// Gives the front row alone; those who wait are in benchs. A missing side or row throws and so
    /// fails the test.
    /// </summary>
    static List<SoldierDto> Row(ContingentDto? side) => side!.first!.soldiers;

    /// <summary>
    /// Flattens a round into the states of all targets, in the order of the actions.
    /// </summary>
    static IEnumerable<GameVideoTargetState> All(GameVideoRound round) => round.actions.SelectMany(static action => action.allTargetState);

    [Fact]
    public void Orders_are_carried_out_the_faster_first_and_paid_for()
    {
        var hero = Begin(Moth, out var battle);
        var (pet, enemies) = (Row(battle.AContingent)[0], Row(battle.BContingent));
        // Same form as the next order, pet:skill:target, and the same target. Only the skill
        // differs, so the refusal is about 1002 and not about the way the order is written.
        Assert.Equal("指令无效", hero.Refused(CommandService.skillTarget(battle.id, 1, $"{pet.id}:1002:{enemies[1].id}")));
        hero.Do(CommandService.skillTarget(battle.id, 1, $"{pet.id}:1001:{enemies[1].id}"));
        var round = hero.Ask<GameVideoRound>(PveService.start(battle.id));
        // A round also holds actions of other kinds, such as buffs, a new lineup and the report;
        // these alone carry a skill and the one who uses it.
        var acts = round.actions.OfType<GameVideoGeneralAction>().ToList();
        // Both sides act in one order, so his pet joins the enemies in the lookup of speeds.
        var fighters = enemies.Append(pet).ToDictionary(static soldier => soldier.id);
        // Compares speeds, not fighters, so a tie may fall either way: 30, 20, 20 passes whichever
        // of the two slower ones acts first.
        Assert.Equal(acts.Select(act => fighters[act.trigger!.id].actionSpeed).OrderDescending(), acts.Select(act => fighters[act.trigger!.id].actionSpeed));
        var own = acts.Find(act => act.trigger!.id == pet.id)!;
        Assert.Equal((1001, enemies[1].id), (own.skillId, Assert.Single(own.originalTargetIdSet)));
        // The price of the skill stands among the states of his own action, as a negative change.
        Assert.Equal(-15, own.allTargetState.OfType<SkillFireMpState>().Single().mp);
        // Round 1 has been fought by the start above, so an order that still names it comes too
        // late.
        Assert.Equal("回合已经开始", hero.Refused(CommandService.skillTarget(battle.id, 1, $"{pet.id}:2:")));
        // His handbook knows now whom he has met.
        var known = hero.Ask<DataList>(IllustrationService.pets()).items.Cast<PetIllustrationNotify>().ToDictionary(static entry => entry.id, static entry => entry.status);
        // The handbook is keyed by petId, the kind of pet, and not by the id that a soldier has in
        // this battle.
        Assert.Equal((PetIllustrationNotify.IllustrationStatus_Own, PetIllustrationNotify.IllustrationStatus_Meet), (known[pet.petId], known[enemies[0].petId]));
    }

    /// <summary>The tutorial has something to say before each of its first three rounds, and the story after it counts on a victory.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_first_battle_has_three_rounds_and_is_won(bool strikesPlainly)
    {
        var player = Server.Player("安娜");
        for (var seed = 0; seed < 300; seed++)
        {
            // Each seed begins a new battle for the same player, so the victory has to hold for
            // 300 different runs of luck.
            Server.Dice = new Random(seed);
            Server.Module<ExampleModule>().ready(player);
            var battle = Server.Arena.Of(player)!;
            // Count is still 0 on the first pass, so orders are given from the second round on,
            // and only in the case that strikes plainly. Without an order the pets choose for
            // themselves.
            do
            {
                // The first round is the pets' own, whatever he would like.
                foreach (var pet in strikesPlainly && battle.Count > 0 ? battle.One.Standing : [])
                    pet.Order = new(pet.PlainAttack, [battle.Other.Standing[0].Id]);
                Server.Arena.Fight(battle);
            }
            while (!battle.IsOver);
            // The seed stands on both sides and can't differ; it is there so that a failure names
            // the fight that went wrong.
            Assert.Equal((seed, true, battle.One), (seed, battle.Count >= 3, battle.Winner));
        }
    }

    [Fact]
    public void Great_monsters_gather_strength_for_a_blow_in_their_rounds()
    {
        const int MightyThunder = 1034;
        var hero = Enter("安娜");
        // Set before the battle is opened. With a million health the pet outlives six rounds of
        // blows, and with an attack of 1 it doesn't end the fight before the second great blow.
        var pet = Server.Player("安娜").Record.lineupDto!.first[0].petDto!;
        (pet.bpDto!.maxHp, pet.bpDto.phyAttack) = (1_000_000, 1);
        var battle = hero.Ask<PveGameVideo>(PveService.ready(Moth));
        // ToList fights the six rounds once, here. Left lazy, each call of From below would send
        // six more start requests.
        var rounds = Enumerable.Range(1, 6).Select(_ => hero.Ask<GameVideoRound>(PveService.start(battle.id))).ToList();
        // The blow falls in every third round, and the warning below comes one round ahead of it:
        // seen in 2, struck in 3, seen in 5, struck in 6.
        Assert.Equal([3, 6], From(static (round, id) => round.actions.Exists(action => action is GameVideoGeneralAction { skillId: MightyThunder } blow && blow.originalTargetIdSet.Contains(id))));
        // Whom it will hit is seen when the commands for that round are given.
        Assert.Equal([2, 5], From(static (round, id) => All(round).Any(state => state is RoundBuffState { buffId: Known.Buffer.Threatened, round: 1 } && state.id == id)));

        // Gives the numbers of the rounds in which something happens to his pet, so a failure
        // shows which rounds were off.
        IEnumerable<int> From(Func<GameVideoRound, string, bool> happens) => rounds.Where(round => happens(round, pet.id)).Select(static round => round.count);
    }

    /// <summary>What is called out in a fight, and what has to happen in it then.</summary>
    static readonly (string Words, Func<GameVideoAction, GameVideoTargetState, bool> Happens)[] Promises =
    [
        ("迷雾", static (action, _) => action is GameVideoGeneralAction { skillId: 1009 }),
        ("治伤", static (_, state) => state is ActionState { hp: > 0 }),
        ("疗伤", static (_, state) => state is ActionState { hp: > 0 }),
        ("还手", static (_, state) => state is SquelchState),
        ("护着身边", static (_, state) => state is ProtectState),
        ("护着小的", static (_, state) => state is ProtectState),
        ("挡一下", static (_, state) => state is ProtectState),
        ("防御！", static (_, state) => state is RoundBuffState { buffId: Known.Buffer.Threatened }),
    ];

    /// <summary>
    /// Takes one monster for each tollgate, looks up which of the Promises its texts contain, and
    /// fights with new seeds until each has come true. What is still open after 20 fights is an
    /// error in the tables or in the fighting.
    /// </summary>
    [Fact]
    public void What_is_called_out_in_a_fight_happens_in_it()
    {
        const int Fox = 1001, Frog = 1002;
        // The first are categories of skills, the second ids of skills; they are compared with
        // different fields below.
        int[] close = [1, 6, 7, 10], great = [1033, 1034];
        var player = Server.Player("安娜");
        foreach (var species in (int[])[Fox, Frog])
            Server.Module<PetModule>().Give(player, species, Trace.Start);
        // Faults are gathered over all monsters, so one run names them all instead of stopping at
        // the first.
        List<string> wrong = [];
        // The texts, the grade and the advice belong to the tollgate, so a second monster with the
        // same one would only repeat the check.
        foreach (var monster in Server.Tables.All<NpcMonster>().DistinctBy(static monster => monster.tollgateId))
        {
            var place = Server.Tables.Find<Tollgate>(monster.tollgateId)!;
            // "is true" turns a tollgate without events into one without promises. No fight is run
            // for it then, and only its advice is checked.
            var open = Promises.Where(promise => place.tollgateEvents?.pveEvents.Exists(told => told.strParam.Contains(promise.Words)) is true).ToList();
            // Stops as soon as the last promise is kept. The checks of warnings and of striking
            // back run inside these fights too.
            for (var seed = 0; seed < 20 && open.Count > 0; seed++)
            {
                Server.Dice = new Random(seed);
                // They strike as others of that level do, and bear everything.
                foreach (var pet in player.Record.lineupDto!.first.Select(static place => place.petDto!))
                {
                    // Done again for each seed, as the same pets go on to the next monster, whose
                    // tollgate can have another grade.
                    Server.Module<PetModule>().SetGrade(player, pet, place.grade);
                    pet.bpDto!.maxHp = 1_000_000;
                }
                Server.Module<PveModule>().Begin(player, monster);
                var battle = Server.Arena.Of(player)!;
                // Nobody is warned before the first round, so a great blow in that round is
                // counted as one without a warning.
                string? threatened = null;
                // Pets that bear everything could draw a fight out, so twelve rounds have to be
                // enough to see what was promised.
                while (!battle.IsOver && battle.Count < 12)
                {
                    // Orders are given anew in each round and aim at someone who still stands. The
                    // target comes from the server's dice, so a seed repeats the whole fight.
                    foreach (var pet in battle.One.Standing)
                        pet.Order = new(pet.PlainAttack, [Server.Dice.Pick(battle.Other.Standing).Id]);
                    var round = battle.Fight();
                    // It doesn't matter which side an action comes from; the first match strikes
                    // the promise off for all further rounds and seeds.
                    foreach (var action in round.actions)
                        foreach (var state in action.allTargetState)
                            open.RemoveAll(promise => promise.Happens(action, state));
                    foreach (var blow in round.actions.OfType<GameVideoGeneralAction>())
                    {
                        // The variable still holds the warning of the round before, as it is
                        // renewed only after this loop. If pet A is warned in round 2, a great
                        // blow in round 3 has to name A as its first target.
                        if (great.Contains(blow.skillId) && blow.originalTargetIdSet[0] != threatened)
                            wrong.Add($"{monster.name}: {blow.skillId} without a warning");
                        // Striking back is recorded among the states of the blow that provoked it,
                        // so the skill to judge is that of the blow.
                        if (blow.allTargetState.Exists(static state => state is SquelchState) && !close.Contains(Server.Tables.Find<Skill>(blow.skillId)!.category))
                            wrong.Add($"{monster.name}: strikes back at {blow.skillId} from afar");
                    }
                    // Becomes null when a round brings no warning, so a warning counts for the
                    // very next round and no longer.
                    threatened = All(round).OfType<RoundBuffState>().FirstOrDefault(static state => state.buffId == Known.Buffer.Threatened)?.id;
                }
                // A fight stopped by the limit of twelve rounds is still going on, so it is broken
                // off before the same player begins another.
                Server.Arena.Break(battle, null);
            }
            wrong.AddRange(open.Select(promise => $"{monster.name}: {promise.Words}"));
            if (!Fits(place.tollgateOverGuideId, place))
                wrong.Add($"{monster.name}: advice {place.tollgateOverGuideId}");
        }
        // The same fault can turn up in several rounds and seeds; Distinct names it once.
        Assert.True(wrong.Count == 0, string.Join('\n', wrong.Distinct()));

        // After a defeat: one at a time, the healer first, and the one in the red ring is to defend.
        bool Fits(int advice, Tollgate place)
        {
            // Only the monsters of the first row count; those who come in later waves are not
            // looked at.
            var monsters = place.firstMonsterId.ConvertAll(id => Server.Tables.Find<Monster>(id)!);
            // Advice 1 needs more than one monster, 2 one with the nature 3, and 5 one whose plan
            // for some round starts with a great blow. Other numbers pass unchecked.
            return advice switch
            {
                1 => monsters.Count > 1,
                2 => monsters.Exists(static monster => monster.gameAiId == 3),
                5 => monsters.Exists(monster => monster.roundCustomer?.Exists(plan => great.Contains(plan.skillIds[0])) is true),
                _ => true,
            };
        }
    }

    [Fact]
    public void The_next_wave_comes_when_a_row_has_fallen_and_all_leave_a_reward()
    {
        var hero = Begin(Ginseng, out var battle);
        // Seats are counted on through the waves: 0 is the one in front, 1 the one who waits.
        // Prepend puts the front row before the benches to show this.
        Assert.Equal([0, 1], battle.BContingent!.benchs.Prepend(battle.BContingent.first!).SelectMany(static row => row.soldiers).Select(static soldier => soldier.seat));
        var fallen = new List<string>();
        GameVideoRound round;
        do
        {
            round = hero.Ask<GameVideoRound>(PveService.start(battle.id));
            // Someone who has fallen may be reported again in a later action, which is why
            // Distinct is applied below. It keeps the first mention, so the order there is the
            // order of falling.
            fallen.AddRange(All(round).Where(static state => state.dead).Select(static state => state.id));
        }
        while (!round.over);
        Assert.Equal(round.winId, hero.LogIn("安娜").id);
        Assert.Equal([Row(battle.BContingent)[0].id, battle.BContingent.benchs[0].soldiers[0].id], fallen.Distinct());
        // The report is the last action of the last round, after all blows.
        var report = Assert.Single(Assert.IsType<GameReport>(round.actions[^1]).reports);
        Assert.Equal((true, 2), (report.playerUpgrade, hero.Heard<PlayerExpNotify>().grade));
        var silver = report.items.Find(static item => item.itemId == QVVirtualItem.VirtualItemEnum_SLIVER)!.itemCount;
        // Two monsters leave 2 * 50 = 100 silver, and his purse then shows 5000 + 100 = 5100.
        Assert.Equal((2 * 50, 5000 + silver), (silver, hero.Heard<WealthNotify>().silver));
        Assert.Equal(Ginseng, hero.Heard<NpcDisappearNotify>().npcId);
        Assert.Equal("它已经不在这里了", hero.Refused(PveService.ready(Ginseng)));
        // Steps through 61 seconds of frames, which is long enough for the beaten monster to come
        // back.
        Play.Step(61 * GameLoop.FramesPerSecond);
        Assert.Equal(Ginseng, hero.Heard<NpcAppearNotify>().npcState!.npcId);
        // The monster is there again, but the finished battle is not: its old id gets an error
        // code.
        Assert.Equal(1063, hero.Ask<ErrorResponse>(PveService.start(battle.id)).errorCode);
    }

    [Fact]
    public void With_a_full_bag_he_takes_home_what_fits()
    {
        const int Moss = 20023, Amber = 20024;
        var hero = Enter("安娜");
        var player = Server.Player("安娜");
        var bag = Server.Module<BackpackModule>().getBackpack(player);
        // One stack of moss in a bag with room for one: more moss still fits onto the stack, while
        // amber would need a place of its own.
        bag.dtos.RemoveAll(static stack => stack.itemId != Moss);
        bag.capability = 1;
        var moss = bag.dtos[0].count;
        var pet = player.Record.lineupDto!.first[0].petDto!.bpDto!;
        (pet.maxHp, pet.phyAttack) = (1_000_000, 1_000_000);
        Server.Dice = new Fate(0);
        var battle = hero.Ask<PveGameVideo>(PveService.ready(Moth));
        var report = hero.Ask<GameVideoRound>(PveService.over(battle.id)).actions.OfType<GameReport>().Single().reports[0];
        // What doesn't fit is left out of the report as well, and backupFull tells him why.
        Assert.Equal((true, true, false), (report.backupFull, report.items.Exists(static item => item.itemId == Moss), report.items.Exists(static item => item.itemId == Amber)));
        Assert.True(Server.Module<BackpackModule>().Count(player, Moss) > moss);
    }

    /// <summary>On a floor of the tower most of it is for the effort, and in the arena there are no monsters at all.</summary>
    [Fact]
    public void Vips_learn_more_from_all_battles()
    {
        Enter("博文");
        Enter("晓月");
        var (hero, player) = (Enter("安娜"), Server.Player("安娜"));
        var usual = Lessons(0);
        // Tiny amounts could hide the bonus, as the result is cut to a whole number: 6 * 1.15 is
        // 6.9 and would be 6 again.
        Assert.All(usual, static exp => Assert.True(exp > 9));
        Pass(TimeSpan.FromDays(1));
        // The cast cuts and doesn't round, so 10 becomes 11.5 and then 11. The lists are compared
        // place by place, which works because Lessons returns its sources in a fixed order.
        Assert.Equal(usual.Select(static exp => (int)(exp * 1.15)), Lessons(3));

        // Plays one floor of the tower, one duel in the arena and one automatic run through the
        // tower, and returns the experience for player and pets from each, in that order.
        List<int> Lessons(int vip)
        {
            player.Record.vip!.vipId = vip;
            Prepare();
            hero.Do(TowerService.enter(Tower.DifficultyType_Easy, 1));
            var floor = hero.Ask<GameVideoRound>(PveService.over(hero.Ask<TowerPveGameVideo>(TowerService.manual()).id));
            // The floor has just given experience, so grade and strength are set back; otherwise
            // the duel would start from other values than the floor did.
            Prepare();
            var rival = hero.Ask<ChallengeLobby>(ChallengeService.enter()).challengeList!.playerDtos.First(static other => other.protectTime == 0);
            // The duel comes back already fought, with all its rounds; the last one has the
            // report.
            var duel = hero.Ask<ChallengeGameVideo>(ChallengeService.start(rival.player!.id)).proccess!.gameVideoRounds[^1];
            hero.Do(TowerService.enter(Tower.DifficultyType_Easy, 1));
            hero.Do(TowerService.autoGame(false, false));
            // One second more than the table asks for, so the automatic run is finished when its
            // report is fetched.
            Pass(TimeSpan.FromSeconds(Server.Tables.Setting(QVStaticConfigs.TOWER_AUTO_GAME_SECONDS) + 1));
            return [.. new[] { ItemsOf(floor), ItemsOf(duel), hero.Ask<TowerAutoGameDto>(TowerService.showAutoGameReport()).rewardItems }
                .SelectMany(static items => items.Where(static item => item.itemId is QVVirtualItem.VirtualItemEnum_EXP or QVVirtualItem.VirtualItemEnum_PETEXP))
                .Select(static item => item.itemCount)];
        }

        // Puts the player at the same grade with no experience and makes his first pet strong
        // enough to win at once, so that the runs differ in the vip level.
        void Prepare()
        {
            (player.Record.grade, player.Record.exp) = (30, 0);
            var pet = player.Record.lineupDto!.first[0].petDto!.bpDto!;
            (pet.maxHp, pet.phyAttack, pet.magicAttack) = (1_000_000, 1_000_000, 1_000_000);
        }

        static List<ItemDto> ItemsOf(GameVideoRound last) => last.actions.OfType<GameReport>().Single().reports[0].items;
    }

    [Fact]
    public void A_battle_is_fought_to_its_end_at_once_a_few_times_a_day()
    {
        var hero = Begin(Moth, out var battle);
        // Three fights may be ended at once. Each pass opens the next battle after the monster has
        // had 61 seconds to return, so a fourth one is open when the loop ends.
        for (var left = 3; left > 0; left--)
        {
            Assert.True(hero.Ask<GameVideoRound>(PveService.over(battle.id)).over);
            Play.Step(61 * GameLoop.FramesPerSecond);
            battle = hero.Ask<PveGameVideo>(PveService.ready(Moth));
        }
        // The battle exists and could be fought, so it is the count for the day that is refused.
        Assert.Equal("今日一键结束次数已用完", hero.Refused(PveService.over(battle.id)));
    }

    [Fact]
    public void The_defeated_wakes_up_where_the_scene_says()
    {
        Server.Dice = new Random(1);
        var hero = Enter("安娜");
        hero.Ask<SceneDto>(SceneService.enter(1341));
        Assert.Equal("您还好好的", hero.Refused(SceneService.relive()));
        // With a health of 1 his only fighter falls to the first blow that lands, which makes the
        // defeat certain enough to test.
        Server.Player("安娜").Record.lineupDto!.first[0].petDto!.bpDto!.maxHp = 1;
        var battle = hero.Ask<PveGameVideo>(PveService.ready(13416001));
        // A winId of "0" is how a defeat by monsters is told, as no player has won.
        Assert.Equal("0", hero.Ask<GameVideoRound>(PveService.over(battle.id)).winId);
        var scene = hero.Ask<SceneDto>(SceneService.relive());
        Assert.Equal((1341, 15.2f), (scene.id, scene.playerDtos[0].x));

        // They jump out wherever he digs for a treasure.
        const int SouthernRoad = 1700;
        hero.Ask<SceneDto>(SceneService.enter(SouthernRoad));
        // Ambush opens the battle on the server without a request, so only its id is needed to
        // fight it to the end.
        Assert.Equal("0", hero.Ask<GameVideoRound>(PveService.over(Server.Module<PveModule>().Ambush(Server.Player("安娜")).id)).winId);
        Assert.Equal(SouthernRoad, hero.Ask<SceneDto>(SceneService.relive()).id);
    }

    [Fact]
    public void Who_was_to_challenge_the_tower_has_done_so_when_he_loses_too()
    {
        const int Lamps = 1022025;
        Server.Dice = new Random(1);
        var (hero, player) = (Enter("安娜"), Server.Player("安娜"));
        player.Record.grade = 18;
        player.Record.lineupDto!.first[0].petDto!.bpDto!.maxHp = 1;
        // Reach comes before accept: it makes the mission one that he can take.
        Server.Module<MissionModule>().Reach(player, Lamps);
        hero.Ask<PlayerMissionDto>(MissionService.accept(Lamps));
        hero.Do(TowerService.enter(Tower.DifficultyType_Easy, 1));
        Assert.Equal("0", hero.Ask<GameVideoRound>(PveService.over(hero.Ask<TowerPveGameVideo>(TowerService.manual()).id)).winId);
        // The battle was lost, yet the mission can be handed in: the attempt is what counts.
        Assert.Equal(PlayerMissionDto.PlayerMissionStatus_Submitable, Assert.Single(hero.Ask<PlayerMissionList>(MissionService.enter()).acceptedmissions).status);
    }

    [Fact]
    public void Who_walks_where_monsters_hide_meets_one_sooner_or_later_once_he_can_win()
    {
        Server.Dice = new Random(1);
        var hero = Enter("安娜");
        hero.Ask<SceneDto>(SceneService.enter(1341));
        Server.Player("安娜").Record.grade = 7;
        for (var i = 0; i < 15; i++)
            hero.Do(PveService.tollgate(0));
        Server.Player("安娜").Record.grade = 8;
        // The requests are sent one by one as they are needed, and First stops them at the first
        // battle. Answers without a battle are passed over.
        var met = Enumerable.Range(0, 15).Select(_ => hero.Ask(PveService.tollgate(0))).OfType<PveGameVideo>().First();
        Assert.Equal(1341, Server.Tables.Find<Npc>(met.npcMonsterId)!.sceneId);
    }

    /// <param name="wantsToo">He asks for the same before he has seen that he is asked.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Two_players_duel_and_a_third_looks_on(bool wantsToo)
    {
        Server.Dice = new Random(1);
        var (anna, bo, cy) = (Enter("安娜"), Enter("波波"), Enter("思思"));
        var (annasId, bosId) = (Server.Player("安娜").Id, Server.Player("波波").Id);
        anna.Ask<PvpInviteResultDto>(PvpService.invite(bosId));
        // An invitation lasts 30 seconds, as remainTime shows below, so after 31 it can't be
        // accepted any more.
        Play.Step(31 * GameLoop.FramesPerSecond);
        Assert.Equal("邀请已经取消", bo.Refused(PvpService.echoInvite(annasId, true)));
        Assert.Equal(30, anna.Ask<PvpInviteResultDto>(PvpService.invite(bosId)).remainTime);
        Assert.Equal("对方还没有答应", anna.Refused(PvpService.pvp(bosId)));
        // Inviting the one who has invited him counts as a yes, so both ways lead to the same
        // acceptance for Anna.
        if (wantsToo)
            bo.Ask<PvpInviteResultDto>(PvpService.invite(annasId));
        else
            bo.Do(PvpService.echoInvite(bo.Heard<PvpInviteNotify>().inviter!.id, true));
        Assert.Equal(PvpInviteResultDto.CODE_ACCEPT, anna.Heard<PvpInviteResultDto>().code);
        var duel = anna.Ask<PvpInviteGameVideo>(PvpService.pvp(bosId));
        Assert.Equal(duel.id, bo.Heard<PvpInviteGameVideo>().id);
        Assert.Equal(duel.id, cy.Ask<PvpInviteGameVideo>(WatchGameService.watchGame(annasId)).id);

        anna.Do(PvpService.start(duel.id));
        // One start isn't enough: the round waits until both duellists have sent theirs, and then
        // all three hear of it, the onlooker too.
        Assert.Empty(anna.Pushes.OfType<GameVideoRound>());
        bo.Do(PvpService.start(duel.id));
        Assert.All([anna, bo, cy], static player => Assert.Equal(1, player.Heard<GameVideoRound>().count));

        // Who goes has lost.
        bo.Do(PlayerService.logout());
        Play.Step(2);
        Assert.Equal((true, annasId), (anna.Heard<GameVideoRound>().over, anna.Heard<GameVideoRound>().winId));
    }

    [Theory]
    [InlineData(true, "该玩家当前不在线")]
    [InlineData(false, "对方正在战斗中")]
    public void Who_accepts_a_duel_too_late_hears_why_it_never_comes(bool isGone, string answer)
    {
        var (anna, bo) = (Enter("安娜"), Enter("波波"));
        anna.Ask<PvpInviteResultDto>(PvpService.invite(Server.Player("波波").Id));
        if (isGone)
            anna.Do(PlayerService.logout());
        else
            Server.Module<PveModule>().Ambush(Server.Player("安娜"));
        // Bo's answer is the same in both cases; the reason he hears comes from what Anna has done
        // since she invited him.
        Assert.Equal(answer, bo.Refused(PvpService.echoInvite(Server.Player("安娜").Id, true)));
    }

    /// <summary>It is there for all players or for nobody, and would pay both. Who has lost his link keeps nobody away from it.</summary>
    [Fact]
    public void A_great_monster_is_fought_by_one_player_at_a_time()
    {
        const int Bear = 13416009;
        var (anna, bo) = (Enter("安娜"), Enter("波波"));
        foreach (var player in (Caller[])[anna, bo])
            player.Ask<SceneDto>(SceneService.enter(1341));
        var battle = anna.Ask<PveGameVideo>(PveService.ready(Bear));
        Assert.Equal("已有大侠在降服该妖灵，暂时围观一下吧", bo.Refused(PveService.ready(Bear)));
        // He looks on instead, as long as there is something to see.
        bo.Ask<PveGameVideo>(WatchGameService.watchGame(Server.Player("安娜").Id));
        // The one who holds the monster may ask again. He gets a new battle, and the old one is
        // closed, which the onlooker is told in the next frame.
        Assert.NotEqual(battle.id, anna.Ask<PveGameVideo>(PveService.ready(Bear)).id);
        Play.Step();
        Assert.Single(bo.Pushes.OfType<GameDestroyNotify>());
        // Only the link is cut, with no logout; the next step notices it and the monster is free
        // for Bo.
        Server.Player("安娜").Client!.Cut();
        Play.Step();
        bo.Ask<PveGameVideo>(PveService.ready(Bear));
    }

    [Fact]
    public void Pets_are_exchanged_between_rounds()
    {
        // The pets are given before the battle opens, since only those who came along may be
        // exchanged in it.
        var pets = Server.Player("安娜");
        for (var i = 0; i < 4; i++)
            Server.Module<PetModule>().Give(pets, 1002, Trace.Start);
        var hero = Begin(Moth, out var battle);
        var (front, bench) = (Row(battle.AContingent).ConvertAll(static pet => pet.id), battle.AContingent!.benchs[0].soldiers.ConvertAll(static pet => pet.id));
        // A lineup is written as the three seats in front, then a comma and the bench, with
        // nothing between the colons for an empty seat. This one names two pets, while the one
        // accepted below names five.
        Assert.Equal("阵容信息错误", hero.Refused(CommandService.replacePet(battle.id, 1, $"{front[0]}::,{bench[0]}::")));
        Assert.Equal("只有一起来的妖灵能上场", hero.Refused(CommandService.replacePet(battle.id, 1, $"{front[0]}::,77::")));
        hero.Do(CommandService.skillTarget(battle.id, 1, $"{front[0]}:2:,{front[1]}:2:"));
        hero.Do(CommandService.replacePet(battle.id, 1, $"{bench[0]}:{front[1]}:{front[2]},{front[0]}:{bench[1]}:"));
        // An exchange wipes out all orders of the round, also that of front[1], who stays where he
        // was.
        Assert.All(Server.Arena.Of(pets)!.One.All, static pet => Assert.Null(pet.Order));
        hero.Do(CommandService.skillTarget(battle.id, 1, $"{bench[0]}:2:"));
        // He sits on the bench now, and only those in front take orders.
        Assert.Equal("指令无效", hero.Refused(CommandService.skillTarget(battle.id, 1, $"{front[0]}:2:")));
        // Others see it with the next round.
        var told = Assert.Single(hero.Ask<GameVideoRound>(PveService.start(battle.id)).actions.OfType<GameVideoLineupAction>()).shortContingent!;
        Assert.Equal((pets.Id, $"{bench[0]} {front[1]} {front[2]}"), (told.playerId, string.Join(' ', told.first!.soldiers.Select(static pet => pet.id))));
        // The new lineup is told once, with the first round after the exchange, and not repeated.
        Assert.Empty(hero.Ask<GameVideoRound>(PveService.start(battle.id)).actions.OfType<GameVideoLineupAction>());
    }

    [Fact]
    public void Pets_keep_the_nature_that_they_are_given()
    {
        var hero = Enter("安娜");
        var pet = hero.Ask<PetCageDto>(PetService.enterCage()).pets[0].id;
        Assert.Equal("没有这种战术", hero.Refused(PetService.ai($"{pet}:77")));
        hero.Do(PetService.ai($"{pet}:3"));
        Assert.Equal(3, hero.Ask<PetCageDto>(PetService.enterCage()).pets[0].aiId);
        // The nature is kept with the pet, so a battle opened later carries it too.
        Assert.Equal(3, Row(hero.Ask<PveGameVideo>(PveService.ready(Moth)).AContingent)[0].gameAiId);
    }
}
