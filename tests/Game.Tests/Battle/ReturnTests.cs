/*
 * Plays battles between the client and a practice server, breaks the link at a chosen moment and
 * checks what the client shows once it is back. A test first brings the player in with Enter or
 * BeginDuel, lets the server open a battle, and then calls Cut and Return, where startsAnew
 * chooses the way back. In between it moves time on with Play.Step or lets the server's Arena
 * fight rounds that the client is not shown. Battle is the server's side and Stage the client's,
 * and AssertSame holds the two against each other. LookOn, LoseExchange and BeginWaves prepare the
 * longer situations.
 */
using System.Numerics;
using Game.Tests.Server;
using PracticeServer.Battles;
using PracticeServer.Modules;
using Side = Game.Battle.MonsterController.MonsterSide;

namespace Game.Tests.Battle;

/// <summary>Whoever loses his link in a battle comes back to all of it, or is led out of one that the server no longer has.</summary>
public class ReturnTests : CutBattleTest
{
    /// <summary>
    /// Told to him who is led out of a battle that ended without him. The tests count it: once
    /// where he missed the end, not at all where he has seen the outcome for himself.
    /// </summary>
    const string Over = "战斗结束";
    /// <summary>
    /// Looked up in the server's NpcMonster table, so it has to be an id there, or Begin would be
    /// handed null.
    /// </summary>
    const int Bear = 13416009;

    /// <summary>
    /// The last row stays away for 29 seconds, which is just short of what
    /// Who_comes_back_too_late_has_lost allows. With rounds = 1 the count stays at 1 during the
    /// absence, NextGameRound is 2, and his next command brings the stage to round 2.
    /// </summary>
    [Theory]
    [InlineData(0, false, 12)]
    [InlineData(1, false, 12)]
    [InlineData(1, true, 12)]
    [InlineData(0, true, 29)]
    public void A_duel_waits_for_him(int rounds, bool startsAnew, int seconds)
    {
        var other = BeginDuel();
        // FightOn has to raise Battle.Count, for the loop ends by nothing else.
        while (Battle.Count < rounds)
            FightOn(other);
        Cut();
        // The other is ready at once, so only the absent player's commands are lacking. That the
        // count stands still afterwards shows that the server waits for him.
        other.Do(PvpService.start(Battle.Id));
        Play.Step(seconds * GameLoop.FramesPerSecond);
        Assert.Equal(rounds, Battle.Count);
        Return(startsAnew);
        StepUntil(static () => IsChoosing);
        AssertTime();
        var next = Battle.Count + 1;
        Assert.Equal(next, BattleManager.Instance.NextGameRound);
        // The other has already given his start, so this one press is enough for the round to
        // begin.
        Stage!.SkillButton();
        StepUntil(() => IsChoosing && Stage!.battleRound == next);
        AssertSame();
    }

    /// <summary>Both have given their commands, so the round begins when he is back.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void The_round_that_has_waited_for_him_is_seen(int rounds, bool startsAnew)
    {
        var other = BeginDuel();
        while (Battle.Count < rounds)
            FightOn(other);
        // Given to the server's module directly and before the cut, so the server surely has his
        // commands although the client knows nothing of them.
        Play.Server.Module<PvpModule>().start(Player, Battle.Id);
        Cut();
        other.Do(PvpService.start(Battle.Id));
        Play.Step(10);
        Assert.Equal(rounds, Battle.Count);
        Return(startsAnew);
        // No step lies between Return and this line, so the round has to begin with the return
        // itself and not with a later request.
        Assert.Equal(rounds + 1, Battle.Count);
        StepUntil(() => IsChoosing && Stage!.battleRound == rounds + 1);
        AssertSame();
    }

    /// <summary>
    /// The two flags differ on purpose: the hunt goes on by itself while the commands of this
    /// battle are his. Coming back must not derive the second from the first, or the pets would
    /// begin to act without him.
    /// </summary>
    [Fact]
    public void Who_has_taken_the_command_during_a_hunt_keeps_it()
    {
        BeginDuel();
        PlayerModel.Instance.InHuntingGround = true;
        PlayerModel.Instance.SetAutoHangUpActive(true);
        BattleController.isAIManagement = false;
        Cut();
        Return();
        Assert.Equal((true, false), (PlayerModel.Instance.IsAutoHangUp(), BattleController.isAIManagement));
    }

    /// <summary>His clock is at 0, and nothing else moves.</summary>
    [Fact]
    public void Who_waits_for_somebody_away_reads_it()
    {
        BeginDuel();
        Play.Step(20 * GameLoop.FramesPerSecond);
        // Here it is the other whose link breaks. He is away for 25 seconds, less than the 29
        // after which a duel still stands, so the battle has to be there at the end.
        Play.Server.Player("波波").Client!.Cut();
        Play.Step(25 * GameLoop.FramesPerSecond);
        Assert.NotNull(Battle);
        Assert.Contains("等待对方开战准备", Told);
    }

    [Fact]
    public void A_round_may_begin_before_he_sees_the_battle()
    {
        BeginDuel();
        Cut();
        var asked = Play.Server.Asked!;
        // The earlier handler is kept and runs first, so that Due is set after whatever it does
        // for the logon. Nine seconds are then left on the clock that AssertTime might otherwise
        // find elsewhere.
        Play.Server.Asked = request =>
        {
            asked(request);
            if (request.action == "/player/logon")
                Battle.Due = Play.Server.Time.GetUtcNow().AddSeconds(9);
        };
        Return(startsAnew: true);
        // Waits for the stage only and not for IsChoosing, so that the round begins while he is
        // still on his way in.
        StepUntil(static () => Stage is not null);
        // Ends the time for commands though neither has given any. Round 1 therefore begins
        // without him, and the stage still has to arrive at it.
        Play.Server.Module<PvpModule>().EndTime(Battle);
        StepUntil(static () => IsChoosing && Stage!.battleRound == 1);
        AssertTime();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_robbery_waits_for_him(bool isRobber)
    {
        Enter();
        var (server, other, escort) = (Play.Server, new Caller(Play, Loop, () => Play.Step()), Play.Server.Module<EscortModule>());
        other.LogIn("波波");
        // The player whose link breaks is the robber in one run and the carrier in the other,
        // since both have to find their way back.
        var (robber, carrier) = isRobber ? (Player, server.Player("波波")) : (server.Player("波波"), Player);
        var road = server.Tables.All<SceneMap>().First(static scene => scene.sceneType == SceneMap.SceneType_Escort).id;
        foreach (var player in (PracticeServer.Player[])[robber, carrier])
        {
            player.Record.grade = 40;
            // With so much health nobody falls in the round that follows, so the robbery is still
            // undecided when the load is looked at.
            player.Record.lineupDto!.first.ForEach(static place => place.petDto!.bpDto!.maxHp = 1_000_000);
            server.Push(server.Module<SceneModule>().Bring(player, road, 0, 0), player);
        }
        // The client has to stand on the road before the robbery begins, or the battle would meet
        // it in the middle of a change of scene.
        StepUntil(() => IsInWorld && WorldManager.Instance.worldModel!.sceneDto!.id == road);
        escort.startEscort(carrier, isSecure: false);
        server.Push(escort.rob(robber, carrier.Id), robber);
        StepUntil(static () => IsChoosing);
        Cut();
        Play.Step(2 * GameLoop.FramesPerSecond);
        Return();
        FightOn(other);
        AssertSame();
        // Neither the broken link nor the round after it may cost the carrier his load.
        Assert.True(EscortModule.LoadOf(carrier) > 0);
    }

    [Fact]
    public void Who_comes_back_too_late_has_lost()
    {
        var other = BeginDuel();
        Cut();
        // The limit is enclosed from both sides: after 29 seconds the battle still stands, and
        // after 29 + 4 = 33 it has been decided against him.
        Play.Step(29 * GameLoop.FramesPerSecond);
        Assert.NotNull(Battle);
        Play.Step(4 * GameLoop.FramesPerSecond);
        Assert.Equal(Play.Server.Player("波波").Id, other.Heard<GameVideoRound>().winId);
        Return();
        StepUntil(static () => !IsInBattle, seconds: 5);
        // Assert.Single fails on none as well as on two, so he must be told, and only once.
        Assert.Single(Told, Over);
        StepUntil(static () => IsInWorld);

        // In the world nobody cares.
        Cut();
        Return();
        Play.Step(60);
        Assert.Single(Told, Over);
    }

    [Fact]
    public void What_is_decided_is_shown_to_its_end()
    {
        BeginDuel();
        Play.Server.Module<PvpModule>().GiveUp(Play.Server.Player("波波"), Battle);
        // The stage knows the outcome but has not yet shown all of it. Cut any later, and there
        // might be nothing left to show.
        StepUntil(static () => Stage is { IsDecided: true });
        Cut();
        Return();
        // The pattern wants exactly one report, so an end that is shown twice fails here too.
        StepUntil(() => Reports is [{ Outcome: Outcome.Won }]);
        Assert.DoesNotContain(Over, Told);
    }

    [Fact]
    public void What_is_only_shown_is_shown_to_its_end()
    {
        Enter();
        var (server, recruits) = (Play.Server, new PracticeServer.Battles.Recruits(Play.Server.Tables));
        // The whole fight is decided beforehand and pushed to him, so no command of his is needed
        // for it to go on after the return.
        server.Push(server.Arena.Decide(new ChallengeGameVideo { maxRound = 50 }, recruits.TeamOf(Player), recruits.TeamOf(server.Player("波波")), static _ => new GameReport { reports = [], allTargetState = [] }), Player);
        StepUntil(static () => Stage is { battleRound: 1 });
        Cut();
        Return();
        // The limit is wide because up to 50 rounds may have to be shown.
        StepUntil(() => Reports.Count == 1, seconds: 600);
        Assert.DoesNotContain(Over, Told);
    }

    /// <summary>
    /// missed is the number of rounds fought while he is away. With 3 the stage has to stand at
    /// round 3 when he can see it again, and at 4 after the next fight.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(3)]
    public void Who_looks_on_goes_on_with_it(int missed)
    {
        var battle = LookOn();
        StepUntil(static () => IsChoosing);
        Cut();
        for (; missed > 0; missed--)
            Play.Server.Arena.Fight(battle);
        Return();
        // Two turns, because the first shows only that he has caught up. The second shows that new
        // rounds still reach him.
        for (var round = 0; round < 2; round++)
        {
            StepUntil(() => IsChoosing && Stage!.battleRound == battle.Count);
            AssertSame(battle);
            Play.Server.Arena.Fight(battle);
        }
        Assert.True(BattleManager.Instance.isWatchMode());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_wanted_to_look_on_does_so_though_the_answer_is_lost(bool withTheLink)
    {
        Enter();
        var (server, other) = (Play.Server, Play.Server.Player("波波"));
        server.Module<PveModule>().Ambush(other);
        // Takes the place of the usual answer: the server counts him among those who look on, but
        // nothing is sent back to him. The link breaks as well only if withTheLink is set.
        server.Script("/watchGame/watchGame", (client, _) =>
        {
            server.Module<WatchGameModule>().watchGame(Player, other.Id);
            if (withTheLink)
                client.Cut();
        });
        // The callback does nothing, so if the battle appears it was the client's recovery that
        // brought it and not this answer.
        ServiceRequestAction.requestServer(WatchGameService.watchGame(other.Id), done: static _ => { });
        if (withTheLink)
            Return();
        else
            Play.Step(46 * GameLoop.FramesPerSecond);
        // With the link up only the passing of time can tell the client that no answer will come,
        // hence the 46 seconds before this.
        StepUntil(static () => IsChoosing);
        Assert.True(BattleManager.Instance.isWatchMode());
    }

    /// <summary>As if it were his own, he could give up a battle that isn't.</summary>
    [Fact]
    public void Who_is_on_his_way_elsewhere_looks_on_when_he_is_there()
    {
        Enter();
        var (server, other) = (Play.Server, Play.Server.Player("波波"));
        server.Module<PveModule>().Ambush(other);
        // As long as this lock is held PlayBattle may not open the stage and has to keep the
        // battle for later.
        var change = UIManager.Instance.Lock.Take("change of scene");
        ServiceRequestAction.requestServer(WatchGameService.watchGame(other.Id), done: battle => BattleManager.Instance.PlayBattle(battle, isWatch: true, watchPlayerId: other.Id));
        Play.Step(5);
        Assert.False(IsInBattle);
        change.Dispose();
        // Dispose frees the way, and PlayWaiting then begins the battle that was kept. That it is
        // only looked on at has to be kept with it, as the last line checks.
        BattleManager.Instance.PlayWaiting();
        StepUntil(static () => IsChoosing);
        Assert.True(BattleManager.Instance.isWatchMode());
    }

    [Fact]
    public void Who_bears_another_name_between_servers_fights_his_own_battle()
    {
        Enter();
        var server = Play.Server;
        server.Module<PvpModule>().Open(Player, server.Player("波波"), new CrossPvpGameVideo(), static _ => new GameReport { reports = [], allTargetState = [] });
        var battle = Battle.Picture();
        // The picture names him with a prefix, so a plain comparison with his own id fails. He
        // would then be taken for somebody who looks on and could give no commands.
        battle.AContingent!.playerId = "7-" + Player.Id;
        server.Push(new LogonPvpGameVideo { gameVideo = battle }, Player);
        StepUntil(static () => IsChoosing);
        Assert.False(BattleManager.Instance.isWatchMode());
    }

    [Fact]
    public void Who_has_looked_on_at_what_is_over_is_led_out()
    {
        var battle = LookOn();
        Cut();
        // The battle ends on the server while he is away, so there is none to show him when he
        // asks again.
        Play.Server.Arena.Break(battle, null);
        Return();
        StepUntil(static () => !IsInBattle && IsInWorld, seconds: 10);
    }

    [Fact]
    public void Who_looks_on_sees_a_pet_being_caught()
    {
        var battle = LookOn();
        StepUntil(static () => IsChoosing);
        // The lowest roll, with which the catch succeeds. Without it the test would hang on
        // chance.
        Play.Server.Dice = new Fate(0);
        // The command is meant for the coming round, hence Count + 1.
        Play.Server.Module<CommandModule>().catchPet(battle.One.Player!, battle.Id, battle.Count + 1, battle.Other.Front[0].Id);
        StepUntil(static () => !IsInBattle && IsInWorld);
        Assert.Contains("捕捉成功", Told);
        // The catch itself is the end that he sees, so he needs no word that the battle is over.
        Assert.DoesNotContain(Over, Told);
    }

    /// <summary>Somebody has set on him meanwhile, and he has to know.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void Who_looks_on_fights_his_own_battle_next(bool losesLink, bool hasLittleMemory)
    {
        SystemSetting.LowMemory = hasLittleMemory;
        LookOn();
        var server = Play.Server;
        server.Module<PvpModule>().Open(server.Player("云舟"), Player, new PvpInviteGameVideo(), static _ => new GameReport { reports = [], allTargetState = [] });
        Play.Step(5);
        if (losesLink)
        {
            Cut();
            Return();
        }
        // IsChoosing alone would be true of the battle he looks on at as well, so the id has to
        // show that it is his own.
        StepUntil(() => IsChoosing && BattleManager.Instance.GetCurrentGameVideo()!.id == Battle.Id, seconds: 20);
        Assert.False(BattleManager.Instance.isWatchMode());
        // Told once, of the battle that he was looking on at and had to leave.
        Assert.Single(Told, Over);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, false)]
    [InlineData(1, true)]
    public void Pets_that_have_changed_places_take_commands(int rounds, bool startsAnew)
    {
        // The server has made the exchange and the client has not heard of it, so after the return
        // the client must take over a row that it never saw change.
        var newcomer = LoseExchange(rounds);
        Return(startsAnew);
        // IsChoosing may hold while the pets are still changing places, and the row would then be
        // read too early.
        StepUntil(static () => IsChoosing && !Stage!.Lineups.AreChanging);
        AssertSame();
        Assert.Equal(newcomer, Assert.Single(BattleChangeModel.instance.firstLineUpList!).petDto!.id);
        var pet = Assert.Single(Stage!.Units.GetMonsterList(true, Side.Player, true));
        // SelectSkill is not told for whom the skill is, so the pet has to be chosen before it.
        Stage.Orders.ChoosePet(pet);
        Stage.Orders.SelectSkill(pet.skillList.Single(static skill => skill.id == Known.Skill.Defend));
        Stage.SkillButton();
        var count = Battle.Count;
        StepUntil(() => Battle.Count > count);
        // This would be told if the command named a pet that no longer stands in front on the
        // server.
        Assert.DoesNotContain("指令无效", Told);
    }

    /// <summary>Beside the fallen row there is no room for him who had fallen behind it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_a_row_has_fallen_the_exchange_shows_who_stands_where(bool startsAnew)
    {
        Enter();
        var (server, pets) = (Play.Server, Play.Server.Module<PetModule>());
        // Six different pets with a population of 1, so that three fit into each row: small[0] to
        // small[2] in front, small[3] to small[5] behind.
        var small = pets.enterCage(Player).pets.Where(static pet => pet.pet!.population == 1).DistinctBy(static pet => pet.petId).Take(6).Select(static pet => pet.id).ToList();
        pets.lineupUpdate(Player, $"{string.Join(':', small[..3])},{string.Join(':', small[3..])}");
        // The line-up was changed on the server directly, so the client's model has to be given
        // the new one by hand.
        PlayerModel.Instance.ResetPlayerLineupDto(Player.Record.lineupDto!);
        server.Module<PveModule>().Ambush(Player);
        Strengthen(Battle);
        // The whole front row falls, and with it small[3], the first of the row behind. Only
        // small[4] and small[5] can still fight when that row comes forward.
        foreach (var pet in Battle.One.Front.Append(Battle.One.Bench[0]))
            pet.Record.hp = 0;
        Battle.One.Bench[0].Record.dead = true;
        server.Push(Battle.Picture(), Player);
        // Neither of the two rounds is pushed to him. He learns of them by coming back, and so the
        // stage has to stand at round 2.
        server.Arena.Fight(Battle);
        server.Arena.Fight(Battle);
        Cut();
        Return(startsAnew);
        StepUntil(static () => IsChoosing && Stage!.battleRound == 2);
        // A way other than the present one, for with the same one the check after the second
        // return would hold even if the request had been lost.
        var way = server.Tables.All<GameAi>().First(way => way.petAiable && way.id != Battle.One.Front[0].Record.gameAiId).id;
        BattleManager.Instance.RequestBattlePetAi(Battle.Id, $"{small[4]}:{way}");
        Play.Step(5);
        Cut();
        Return(startsAnew);
        StepUntil(static () => IsChoosing);
        Assert.Equal(way, BattleManager.Instance.GetPetAiByPetId(small[4]));

        ProxyBattleChangeModule.Open();
        Play.Step(5);
        var cells = SceneObject.FindAny<BattleChangeController>()!.Node.GetAllBelow<PetLineupCell>().Where(static cell => cell.Node.ActiveInHierarchy).ToList();
        // The first row of the window is the one that came forward, small[3] to small[5], with the
        // fallen pet still in its place. Both sides are sorted because only membership counts and
        // not the order of the cells.
        Assert.Equal(small[3..].Order(), cells.Where(static cell => cell.isFirst).Select(static cell => cell.petDto?.id).Order());
        // Whoever can't be chosen is drawn in grey. Of the three in the first row that is small[3]
        // alone, so small[4] and small[5] remain.
        Assert.Equal(small[4..].Order(), cells.Where(static cell => cell._petHeader.Shader?.Name != "RGB/Grey Texture").Select(static cell => cell.petDto?.id).Order());
        // Nothing was moved, so confirming must not send an exchange to the server.
        Loop.Click(SceneObject.FindAny<BattleChangeController>()!.Node.FindBelow("Confirm")!);
        Play.Step(5);
        Assert.DoesNotContain(Play.Asked, static request => request.action == "/command/replacePet");
    }

    [Fact]
    public void Who_has_seen_the_end_of_his_battle_does_not_see_it_again()
    {
        Enter();
        List<bool> results = [];
        BattleManager.Instance.OnBattleResult += (_, hasWon) => results.Add(hasWon);
        Play.Server.Push(Play.Server.Module<PveModule>().Ambush(Player), Player);
        StepUntil(static () => IsChoosing);
        // Only his own pets are weakened, so the battle is soon over and he has lost it.
        foreach (var pet in Battle.One.All)
            pet.Record.hp = 1;
        // Taken before the end, to be pushed much later as news of a battle that he has long
        // finished.
        var battle = Battle.Picture();
        Stage!.Node.Get<EarlyEnds>()!.OnEndButtonClicked();
        StepUntil(() => Reports.Count > 0);
        Cut();
        Return();
        Play.Step(3 * GameLoop.FramesPerSecond);
        // The link broke while the report was open. It must neither be doubled nor give way to the
        // stage.
        Assert.Equal((1, null), (Reports.Count, Stage));
        SceneObject.FindAny<BattleReportController>()!.OnClose();
        StepUntil(static () => IsInWorld);
        Cut();
        Return();
        Play.Step(3 * GameLoop.FramesPerSecond);
        Assert.Equal((false, 1, 1), (IsInBattle, Reports.Count, results.Count));
        // Nor does it stop him when he has set out again before the server tells of it.
        var hero = WorldManager.Instance.GetHeroView()!.Get<PlayerView>()!;
        // He has to be walking when the old picture arrives, for a client that took it for a new
        // battle would stop him.
        hero.WalkToPoint(hero.Node.Position + new Vector3(0, 0, -3));
        Play.Server.Push(new LogonPvpGameVideo { gameVideo = battle }, Player);
        Play.Step(2);
        Assert.False(hero.IsStop());
    }

    /// <summary>He sees it on the stage.</summary>
    [Fact]
    public void A_command_that_was_lost_with_the_link_counts()
    {
        BeginDuel();
        var pet = Stage!.Units.GetMonsterList(true, Side.Player, true)[0];
        // Cuts the link instead of handling the command, so the server never learns of it. It can
        // only count if the client sends it again after the return.
        Play.Server.Script("/command/skillTarget", static (client, _) => client.Cut());
        Stage.Orders.ChoosePet(pet);
        Stage.Orders.SelectSkill(pet.skillList.Single(static skill => skill.id == Known.Skill.Defend));
        Return();
        StepUntil(() => Battle.TeamOf(Player)!.Find(pet.GetSoldierID())!.Order?.Skill.id == Known.Skill.Defend, seconds: 5);
    }

    /// <summary>A player in a hurry, and one whose link breaks again in the middle of it.</summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(1.7f, 0)]
    [InlineData(1, 1)]
    [InlineData(1, 3)]
    public void A_round_that_is_shown_again_comes_before_the_exchange_that_followed_it(float speed, int cutAfter)
    {
        // Leaves the client with two things to make good: round 1, which a fresh start shows
        // again, and the exchange that the server made after it.
        LoseExchange(1);
        Return(startsAnew: true);
        StepUntil(static () => Stage is { battleRound: 1 });
        SystemSetting.TimeScale = speed;
        if (cutAfter > 0)
        {
            Play.Step(cutAfter * GameLoop.FramesPerSecond);
            Cut();
            Return();
            // The second return must not bring the exchange forward while the round before it is
            // still being shown.
            Assert.False(Stage!.Lineups.AreChanging);
        }
        StepUntil(static () => IsChoosing, seconds: 60);
        AssertSame();
    }

    /// <summary>Nobody has heard of the first one, be it that an enemy's row fell in it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Pets_that_fight_by_themselves_are_seen_in_every_round(bool hasFallenRow)
    {
        // With a health of 1 the first row falls in round 1 and the next one comes forward. With a
        // million it outlasts both rounds.
        BeginWaves(hasFallenRow ? 1 : 1_000_000);
        BattleController.isAIManagement = true;
        // The server fights round 1 and the link breaks before a word of it is sent, so the client
        // has to find out about it by itself.
        Play.Server.Script("/pve/start", (client, _) =>
        {
            Play.Server.Arena.Fight(Battle);
            client.Cut();
        });
        Play.Server.Push(Battle.Picture(), Player);
        Return();
        List<int> rounds = [0];
        // The condition also does the work: whenever it is asked it notes a round that was not the
        // last one noted. A round that is skipped would be missing from the list.
        StepUntil(() =>
        {
            if (Stage!.battleRound != rounds[^1])
                rounds.Add(Stage.battleRound);
            // As soon as round 2 is seen the commands go back to him. Otherwise the pets would
            // fight on and IsChoosing might never hold.
            BattleController.isAIManagement = rounds[^1] < 2;
            return IsChoosing;
        });
        Assert.Equal([0, 1, 2], rounds);
        AssertSame();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_a_round_that_he_was_never_told_he_sees_how_the_battle_stands(bool isDuel)
    {
        var other = isDuel ? BeginDuel() : null;
        if (!isDuel)
        {
            Enter();
            Play.Server.Module<PveModule>().Ambush(Player);
            ShowBattle();
        }
        // Fought without telling him, though his link is whole. His next press is meant for round
        // 1 while the server has already counted it, so the stage has to end up at round 2.
        Play.Server.Arena.Fight(Battle);
        other?.Do(PvpService.start(Battle.Id));
        Stage!.SkillButton();
        StepUntil(static () => IsChoosing && Stage!.battleRound == 2);
        AssertSame();
    }

    [Fact]
    public void What_is_left_of_a_round_against_the_worlds_boss_can_be_skipped()
    {
        BeginWaves(1_000_000, new BossActivityPveGameVideo { maxRound = 6 });
        BattleManager.Instance.PlayBattle(Battle.Picture());
        StepUntil(static () => IsChoosing);
        for (var round = 1; round < 3; round++)
        {
            Stage!.SkillButton();
            StepUntil(() => Stage!.battleRound == round);
            // One second lets the round get going, so that there is something left to skip.
            Play.Step(GameLoop.FramesPerSecond);
            Loop.Click(Stage!.Panels.Commands!.BattleEndButton!);
            // The short limit is the real check, for the round shown at its usual pace would take
            // longer.
            StepUntil(static () => IsChoosing, seconds: 1);
            AssertSame();
            Assert.False(Stage!.Panels.Commands!.BattleEndButton!.Active);
        }
    }

    /// <summary>
    /// Where the end gets lost. Answer and Catch break the link at the request that ends the
    /// battle, Picture when the stage knows the outcome but has yet to show it all. Day and Other
    /// leave the link whole and make the client ask for everything anew.
    /// </summary>
    public enum Miss { Answer, Picture, Catch, Day, Other }

    /// <summary>The server has counted it, and he has yet to see it.</summary>
    [Theory]
    [InlineData(Miss.Answer, false)]
    [InlineData(Miss.Answer, true)]
    [InlineData(Miss.Picture, true)]
    [InlineData(Miss.Catch, false)]
    [InlineData(Miss.Catch, true)]
    [InlineData(Miss.Day, false)]
    [InlineData(Miss.Other, false)]
    public void Who_has_missed_the_end_of_his_battle_sees_it(Miss missed, bool startsAnew)
    {
        Enter();
        var staysOnLink = missed is Miss.Day or Miss.Other;
        List<bool> results = [];
        BattleManager.Instance.OnBattleResult += (_, hasWon) => results.Add(hasWon);
        var server = Play.Server;
        server.Push(server.Module<PveModule>().Ambush(Player), Player);
        StepUntil(static () => IsChoosing);
        foreach (var enemy in Battle.Other.All)
            enemy.Record.hp = 1;
        // Fixes the dice: 0 lets the catch succeed, and 0.99 is a high roll for the runs that are
        // decided by fighting.
        if (!staysOnLink)
            server.Dice = new Fate(missed == Miss.Catch ? 0 : 0.99);
        var asked = server.Asked!;
        // The server's own handler runs first, so the battle has been counted when the link
        // breaks.
        server.Asked = request =>
        {
            asked(request);
            // The two patterns are joined by the &&: one of the two misses and one of the two
            // requests. Nothing else that is asked meanwhile breaks the link.
            if (missed is Miss.Answer or Miss.Catch && request.action is "/pve/over" or "/command/catchPet")
                Cut();
        };
        if (missed == Miss.Catch)
            Stage!.battleNetworkHandler!.RequestPetCapture(Battle.Other.Front[0].Id);
        else if (staysOnLink)
        {
            BattleController.isAIManagement = true;
            Stage!.SkillButton();
        }
        else
            Stage!.Node.Get<EarlyEnds>()!.OnEndButtonClicked();
        if (missed == Miss.Picture || staysOnLink)
            StepUntil(static () => Stage is { IsDecided: true });
        if (missed == Miss.Picture)
            Cut();
        if (missed == Miss.Day)
            // All is asked anew, as after a lost link.
            Play.Server.Push(new ServerTimeDto { time = Play.Server.Time.GetUtcNow().AddDays(1).ToUnixTimeMilliseconds() });
        else if (missed == Miss.Other)
            LoginManager.Instance.LookAgain();
        else
            Return(startsAnew);
        StepUntil(() => results.Count > 0 && IsInWorld);
        // Exactly one result, and a victory: the end must be neither lost nor counted again after
        // the return.
        Assert.Equal([true], results);
        Assert.Equal(missed == Miss.Catch, Told.Contains("捕捉成功"));
        Assert.DoesNotContain(Over, Told);
        Play.Step(GameLoop.FramesPerSecond);
        // What the victory brought has to reach him too, so level and experience of each pet in
        // his cage are compared with the server's record.
        Assert.Equal(
            Player.Record.lineupDto!.first.Select(static place => (place.petDto!.id, place.petDto.grade, place.petDto.exp)),
            PlayerModel.Instance.getLineupDto()!.first.Select(static place => PetCageModel.Instance.GetPetDto(place.petDto!.id)!).Select(static pet => (pet.id, pet.grade, pet.exp)));
    }

    [Fact]
    public void A_fight_in_the_tower_leads_to_the_next_floor_though_its_beginning_was_lost()
    {
        Enter();
        var (server, tower) = (Play.Server, Play.Server.Module<TowerModule>());
        tower.enter(Player, Tower.DifficultyType_Easy, 11);
        TowerModel.Instance.OnClickTowerBtn();
        Play.Step(20);
        // The server begins the fight and then cuts the link, so the client that asked for it gets
        // no answer and has to find the battle on its return.
        server.Script("/tower/manual", (client, _) =>
        {
            tower.manual(Player);
            client.Cut();
        });
        Loop.Click(SceneObject.FindAny<TowerChallengeViewContent>()!.challengeBtn.Node);
        Return();
        StepUntil(static () => IsChoosing);
        foreach (var enemy in Battle.Other.All)
            enemy.Record.hp = 1;
        server.Dice = new Fate(0.99);
        Stage!.Node.Get<EarlyEnds>()!.OnEndButtonClicked();
        StepUntil(static () => SceneObject.FindAny<TowerChallengeViewContent>() is not null);
        // He began on floor 11, so after the victory the view has to offer floor 12. It can do so
        // only if the client still knows that this fight belonged to the tower.
        Assert.Equal("第12层", SceneObject.FindAny<TowerChallengeViewContent>()!.rightTowerCountLbl.Text);
    }

    /// <summary>The server may take a while to notice that a link is dead.</summary>
    [Fact]
    public void He_sees_how_the_battle_stands_however_much_he_has_missed()
    {
        var other = BeginDuel();
        FightOn(other);
        Cut();
        // One round was fought together and three are fought without him, 1 + 3 = 4, which the
        // stage has to reach when he is back.
        for (var round = 0; round < 3; round++)
            Play.Server.Arena.Fight(Battle);
        Return();
        StepUntil(static () => IsChoosing && Stage!.battleRound == 4);
        AssertSame();
        FightOn(other);
        AssertSame();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_great_monster_waits_for_him(bool startsAnew)
    {
        Enter();
        var server = Play.Server;
        server.Module<PveModule>().Begin(Player, server.Tables.Find<NpcMonster>(Bear)!);
        ShowBattle();
        Cut();
        // Longer than the 33 seconds after which a duel is lost, so this kind of battle has to
        // wait by another rule.
        Play.Step(40 * GameLoop.FramesPerSecond);
        Return(startsAnew);
        // No command is given after the return, so round 1 has to come by itself. A fresh start
        // gets the longer limit.
        StepUntil(static () => Stage is { battleRound: 1 }, seconds: startsAnew ? 45 : 5);
    }

    [Fact]
    public void Neither_he_nor_his_pet_bears_the_mark_of_a_battle()
    {
        Enter();
        // A pet has to walk behind him, or there would be no second mark to look at.
        Play.Server.Module<PetModule>().follow(Player, Player.Record.lineupDto!.first[0].petDto!.id);
        Play.Server.Module<PveModule>().Ambush(Player);
        ShowBattle();
        Cut();
        Return(startsAnew: true);
        StepUntil(static () => IsChoosing);
        Play.Server.Arena.Break(Battle, null);
        Play.Server.Push(new GameDestroyNotify());
        StepUntil(static () => !IsInBattle && IsInWorld);
        var marks = WorldManager.Instance.GetHeroView()!.GetBelow<FloatingName>()!.Node.FindChild("EscortAndGuideMark/Mark_3")!;
        // The pet's name may appear later than his own, and without this wait FindAny would give
        // null.
        StepUntil(static () => SceneObject.FindAny<PetFollowNameAndMark>() is not null);
        Assert.Equal((false, false), (marks.Get<Sprite>()!.Enabled, SceneObject.FindAny<PetFollowNameAndMark>()!.fightting.Active));
    }

    /// <summary>Shows him a battle of somebody else.</summary>
    PracticeServer.Battles.Battle LookOn()
    {
        Enter();
        var (server, other) = (Play.Server, Play.Server.Player("波波"));
        server.Module<PveModule>().Ambush(other);
        // Makes the battle last through the rounds that the callers let the server fight.
        Strengthen(server.Arena.Of(other)!);
        ServiceRequestAction.requestServer(WatchGameService.watchGame(other.Id), done: battle => BattleManager.Instance.PlayBattle(battle, isWatch: true, watchPlayerId: other.Id));
        // Waits for the stage only. A caller who needs the first commands has to wait for
        // IsChoosing himself.
        StepUntil(static () => Stage is not null);
        return server.Arena.Of(other)!;
    }

    /// <summary>Sends another pet to the front after so many rounds. The server allows it, but the answer is lost.</summary>
    /// <returns>Its id.</returns>
    string LoseExchange(int rounds)
    {
        Enter();
        var server = Play.Server;
        server.Module<PveModule>().Ambush(Player);
        ShowBattle();
        for (; rounds > 0; rounds--)
        {
            Stage!.SkillButton();
            StepUntil(static () => IsChoosing && Stage!.battleRound > 0);
        }
        // The first of the bench is copied into a list of its own, because the exchange moves him
        // and his id is still needed for the return value.
        var (front, bench) = (Battle.One.Front, Battle.One.Bench.Take(1).ToList());
        server.Script("/command/replacePet", (client, _) =>
        {
            // The new front comes before the comma and all the others behind it. With A, B and C
            // in front and D and E on the bench this gives "D,A:B:C:E".
            Battle.One.Exchange($"{bench[0].Id},{string.Join(':', front.Concat(Battle.One.Bench.Skip(1)).Select(static pet => pet.Id))}");
            client.Cut();
        });
        // What is asked for here doesn't matter, since the script above decides on the exchange by
        // itself.
        Stage!.battleNetworkHandler!.RequestReplacePet([], [], "");
        Play.Step();
        return bench[0].Id;
    }

    /// <summary>Opens a battle on the server against two rows.</summary>
    /// <param name="health">Of the first one.</param>
    void BeginWaves(int health, PveGameVideo? record = null)
    {
        Enter();
        var recruits = new Recruits(Play.Server.Tables);
        // One pet in front and one on the bench, which makes two rows of one.
        var enemies = new Team(new ContingentDto { playerId = "0", nickname = "", style = "", benchs = [] }, null, [recruits.Of(1005, 10)], [recruits.Of(1006, 10)]);
        Play.Server.Arena.Open(record ?? new PveGameVideo { maxRound = 50 }, recruits.TeamOf(Player), enemies);
        Strengthen(Battle);
        // Comes after Strengthen, so that the health asked for has the last word. The battle is
        // open on the server only, and the caller has to show it to the client.
        enemies.Front[0].Record.hp = health;
    }

    /// <summary>His clock tells when the round will begin.</summary>
    void AssertTime() => Assert.Equal((Battle.Due!.Value - Play.Server.Time.GetUtcNow()).TotalSeconds, Stage!.Panels.Countdown!.GetSeconds(), 3.0);
}
