using com.zevazozadu.qv.services;
using Game.Battle;
using Game.Tests.App;
using Game.Tests.Server;
using PracticeServer.Modules;
using Side = Game.Battle.MonsterController.MonsterSide;

namespace Game.Tests.Battle;

/// <summary>Whoever loses his link in a battle comes back to all of it, or is led out of one that the server no longer has.</summary>
public class ReturnTests : RoadTest
{
    const string Over = "战斗结束";
    const int Bear = 13416009;

    readonly List<string> _told = [];
    readonly List<BattleEnd> _reports = [];

    public ReturnTests() => WalksOn = true;

    static BattleController? Stage => SceneObject.FindAny<BattleController>();

    static bool IsChoosing => Stage is { battleState: BattleController.BattleSceneStat.BATTLE_READY, battleNetworkHandler.instController.gameVideo: not null };

    static bool IsInBattle => Stage is not null || BattleManager.IsBattlePlaying();

    PracticeServer.Player Player => Play.Server.Player(Collector.Account);

    PracticeServer.Battles.Battle Battle => Play.Server.Arena.Of(Player)!;

    [Theory]
    [InlineData(0, false, 12)]
    [InlineData(1, false, 12)]
    [InlineData(1, true, 12)]
    [InlineData(0, true, 29)]
    public void A_duel_waits_for_him(int rounds, bool startsAnew, int seconds)
    {
        var other = BeginDuel();
        while (Battle.Count < rounds)
            FightOn(other);
        Cut();
        other.Do(PvpService.start(Battle.Id));
        Play.Step(seconds * GameLoop.FramesPerSecond);
        Assert.Equal(rounds, Battle.Count);
        Return(startsAnew);
        StepUntil(static () => IsChoosing);
        AssertTime();
        var next = Battle.Count + 1;
        Assert.Equal(next, BattleManager.Instance.NextGameRound);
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
        Play.Server.Module<PvpModule>().start(Player, Battle.Id);
        Cut();
        other.Do(PvpService.start(Battle.Id));
        Play.Step(10);
        Assert.Equal(rounds, Battle.Count);
        Return(startsAnew);
        Assert.Equal(rounds + 1, Battle.Count);
        StepUntil(() => IsChoosing && Stage!.battleRound == rounds + 1);
        AssertSame();
    }

    /// <summary>His clock is at 0, and nothing else moves.</summary>
    [Fact]
    public void Who_waits_for_somebody_away_reads_it()
    {
        BeginDuel();
        Play.Step(20 * GameLoop.FramesPerSecond);
        Play.Server.Player("波波").Client!.Cut();
        Play.Step(25 * GameLoop.FramesPerSecond);
        Assert.NotNull(Battle);
        Assert.Contains("等待对方开战准备", _told);
    }

    [Fact]
    public void A_round_may_begin_before_he_sees_the_battle()
    {
        BeginDuel();
        Cut();
        var asked = Play.Server.Asked!;
        Play.Server.Asked = request =>
        {
            asked(request);
            if (request.action == "/player/logon")
                Battle.Due = Play.Server.Time.GetUtcNow().AddSeconds(9);
        };
        Return(startsAnew: true);
        StepUntil(static () => Stage is not null);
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
        var (robber, carrier) = isRobber ? (Player, server.Player("波波")) : (server.Player("波波"), Player);
        var road = server.Tables.All<SceneMap>().First(static scene => scene.sceneType == SceneMap.SceneType_Escort).id;
        foreach (var player in (PracticeServer.Player[])[robber, carrier])
        {
            player.Record.grade = 40;
            player.Record.lineupDto!.first.ForEach(static place => place.petDto!.bpDto!.maxHp = 1_000_000);
            server.Push(server.Module<SceneModule>().Bring(player, road, 0, 0), player);
        }
        StepUntil(() => IsInWorld && WorldManager.Instance.worldModel!.sceneDto!.id == road);
        escort.startEscort(carrier, isSecure: false);
        server.Push(escort.rob(robber, carrier.Id), robber);
        StepUntil(static () => IsChoosing);
        Cut();
        Play.Step(2 * GameLoop.FramesPerSecond);
        Return();
        FightOn(other);
        AssertSame();
        Assert.True(EscortModule.LoadOf(carrier) > 0);
    }

    [Fact]
    public void Who_comes_back_too_late_has_lost()
    {
        var other = BeginDuel();
        Cut();
        Play.Step(29 * GameLoop.FramesPerSecond);
        Assert.NotNull(Battle);
        Play.Step(4 * GameLoop.FramesPerSecond);
        Assert.Equal(Play.Server.Player("波波").Id, other.Heard<GameVideoRound>().winId);
        Return();
        StepUntil(static () => !IsInBattle, seconds: 5);
        Assert.Single(_told, Over);
        StepUntil(static () => IsInWorld);

        // In the world nobody cares.
        Cut();
        Return();
        Play.Step(60);
        Assert.Single(_told, Over);
    }

    [Fact]
    public void What_is_decided_is_shown_to_its_end()
    {
        BeginDuel();
        Play.Server.Module<PvpModule>().GiveUp(Play.Server.Player("波波"), Battle);
        StepUntil(static () => Stage is { IsDecided: true });
        Cut();
        Return();
        StepUntil(() => _reports is [{ Outcome: Outcome.Won }]);
        Assert.DoesNotContain(Over, _told);
    }

    [Fact]
    public void What_is_only_shown_is_shown_to_its_end()
    {
        Enter();
        var (server, recruits) = (Play.Server, new PracticeServer.Battles.Recruits(Play.Server.Tables));
        server.Push(server.Arena.Decide(new ChallengeGameVideo { maxRound = 50 }, recruits.TeamOf(Player), recruits.TeamOf(server.Player("波波")), static _ => new GameReport { reports = [], allTargetState = [] }), Player);
        StepUntil(static () => Stage is { battleRound: 1 });
        Cut();
        Return();
        StepUntil(() => _reports.Count == 1, seconds: 600);
        Assert.DoesNotContain(Over, _told);
    }

    /// <summary>The server doesn't know whether he still wants to, and tells him of no more rounds.</summary>
    [Fact]
    public void Who_has_only_looked_on_is_led_out()
    {
        Enter();
        var (server, other) = (Play.Server, Play.Server.Player("波波"));
        server.Module<PveModule>().Ambush(other);
        ServiceRequestAction.requestServer(WatchGameService.watchGame(other.Id), done: battle => BattleManager.Instance.PlayBattle(battle, isWatch: true, watchPlayerId: other.Id));
        StepUntil(static () => Stage is not null);
        Cut();
        Return();
        StepUntil(static () => !IsInBattle && IsInWorld, seconds: 10);
    }

    /// <summary>Somebody has set on him meanwhile, and he has to know.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_looks_on_fights_his_own_battle_next(bool losesLink)
    {
        Enter();
        var (server, other) = (Play.Server, Play.Server.Player("波波"));
        server.Module<PveModule>().Ambush(other);
        ServiceRequestAction.requestServer(WatchGameService.watchGame(other.Id), done: battle => BattleManager.Instance.PlayBattle(battle, isWatch: true, watchPlayerId: other.Id));
        StepUntil(static () => Stage is not null);
        server.Module<PvpModule>().Open(server.Player("云舟"), Player, new PvpInviteGameVideo(), static _ => new GameReport { reports = [], allTargetState = [] });
        Play.Step(5);
        if (losesLink)
        {
            Cut();
            Return();
        }
        else
            server.Arena.Break(server.Arena.Of(other)!, null);
        StepUntil(() => IsChoosing && BattleManager.Instance.GetCurrentGameVideo()!.id == Battle.Id, seconds: 20);
    }

    /// <summary>The server has allowed it, but the answer is lost.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, false)]
    [InlineData(1, true)]
    public void Pets_that_have_changed_places_take_commands(int rounds, bool startsAnew)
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
        var (front, bench) = (Battle.One.Front, Battle.One.Bench.Take(1).ToList());
        server.Script("/command/replacePet", (client, _) =>
        {
            Battle.One.Exchange($"{bench[0].Id},{string.Join(':', front.Concat(Battle.One.Bench.Skip(1)).Select(static pet => pet.Id))}");
            client.Cut();
        });
        Stage!.battleNetworkHandler!.RequestReplacePet([], [], "");
        Play.Step();
        Return(startsAnew);
        StepUntil(static () => IsChoosing && !Stage!.Lineups.AreChanging);
        AssertSame();
        Assert.Equal(bench[0].Id, Assert.Single(BattleChangeModel.instance.firstLineUpList!).petDto!.id);
        var pet = Assert.Single(Stage!.Units.GetMonsterList(true, Side.Player, true));
        Stage.Orders.ChoosePet(pet);
        Stage.Orders.SelectSkill(pet.skillList.Single(static skill => skill.id == Known.Skill.Defend));
        Stage.SkillButton();
        var count = Battle.Count;
        StepUntil(() => Battle.Count > count);
        Assert.DoesNotContain("指令无效", _told);
    }

    /// <summary>The server may take a while to notice that a link is dead.</summary>
    [Fact]
    public void He_sees_how_the_battle_stands_however_much_he_has_missed()
    {
        var other = BeginDuel();
        FightOn(other);
        Cut();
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
        Play.Step(40 * GameLoop.FramesPerSecond);
        Return(startsAnew);
        StepUntil(static () => Stage is { battleRound: 1 }, seconds: startsAnew ? 45 : 5);
    }

    [Fact]
    public void His_own_name_bears_no_mark_of_a_battle()
    {
        Enter();
        Play.Server.Module<PveModule>().Ambush(Player);
        ShowBattle();
        Cut();
        Return(startsAnew: true);
        StepUntil(static () => IsChoosing);
        Play.Server.Arena.Break(Battle, null);
        Play.Server.Push(new GameDestroyNotify());
        StepUntil(static () => !IsInBattle && IsInWorld);
        var marks = WorldManager.Instance.GetHeroView()!.GetBelow<FloatingName>()!.Node.FindChild("EscortAndGuideMark/Mark_3")!;
        Assert.False(marks.Get<Sprite>()!.Enabled);
    }

    void Enter()
    {
        Begin(makesHeroes: true);
        Play.Server.Dice = new Random(1);
        TipManager.Current.Told += (text, _, _) => _told.Add(text);
        BattleManager.Instance.ReportDue += _reports.Add;
        LogIn(Collector.Account);
        StepUntil(static () => IsInWorld);
    }

    /// <summary>Against a player who has no game behind him.</summary>
    Caller BeginDuel()
    {
        Enter();
        var (server, other) = (Play.Server, new Caller(Play, Loop, () => Play.Step()));
        other.LogIn("波波");
        server.Module<PvpModule>().Open(Player, server.Player("波波"), new PvpInviteGameVideo(), static _ => new GameReport { reports = [], allTargetState = [] });
        ShowBattle();
        return other;
    }

    /// <summary>Its fighters bear a lot.</summary>
    void ShowBattle()
    {
        foreach (var fighter in Battle.One.All.Concat(Battle.Other.All))
            (fighter.Record.hp, fighter.Record.maxHp) = (1_000_000, 1_000_000);
        Play.Server.Push(Battle.Picture(), Player);
        StepUntil(static () => IsChoosing);
    }

    void FightOn(Caller other)
    {
        var next = Battle.Count + 1;
        other.Do(PvpService.start(Battle.Id));
        Stage!.SkillButton();
        StepUntil(() => IsChoosing && Stage!.battleRound == next);
    }

    /// <param name="startsAnew">His game has ended with the link.</param>
    void Return(bool startsAnew = false)
    {
        StepUntil(static () => SceneObject.FindAny<DialogView>() is not null);
        if (startsAnew)
        {
            Leave();
            LogIn(Collector.Account);
        }
        else
            Loop.Click(SceneObject.FindAny<DialogView>()!.Node.FindChild("Ok")!);
        var logons = Count();
        StepUntil(() => Count() > logons);
        Play.Step(5);

        int Count() => Play.Asked.Count(static request => request.action == "/player/logon");
    }

    /// <summary>His clock tells when the round will begin.</summary>
    void AssertTime() => Assert.Equal((Battle.Due!.Value - Play.Server.Time.GetUtcNow()).TotalSeconds, Stage!.Panels.Countdown!.GetSeconds(), 3.0);

    /// <summary>The same pets stand on the stage and on the server, and are as well.</summary>
    void AssertSame()
    {
        foreach (var team in (PracticeServer.Battles.Team[])[Battle.One, Battle.Other])
            Assert.Equal(
                team.Front.Select(static pet => (pet.Id, pet.Record.hp)).Order(),
                Stage!.Units.GetMonsterList(true, team.Player == Player ? Side.Player : Side.Enemy, true).Select(static pet => (pet.GetSoldierID(), pet.GetHP())).Order());
    }
}
