/*
 * Runs the game's client and the practice server together, frame by frame, and checks battles from
 * both ends: what the server has fought and what the player sees. Most tests meet the moth in the
 * village through Meet, or push a battle from the server, then wait for IsChoosing, give orders
 * and wait for the next round or the end of the stage. The server fights a round at once while the
 * client still has to play it, so the two may differ for a while, and tests wait on the side they
 * mean. The static isAIManagement decides whether pets need commands, and has to be set before the
 * battle asks for its round.
 */
using Game.Tests.Server;
using Game.Tests.World;
using PracticeServer;
using PracticeServer.Battles;
using PracticeServer.Modules;

namespace Game.Tests.Battle;

/// <summary>Battles from the monster in the village back to the village, fought by the game's own classes against the server.</summary>
public class WholeBattleTests : WorldTest
{
    const int Moth = 13406001, GradeForMoth = 20;

    /// <summary>
    /// xUnit makes a new instance for each test, so each one starts in the village with the same
    /// dice and a pet of grade 20. Tests that need another health set maxHp again in their own
    /// body.
    /// </summary>
    public WholeBattleTests()
    {
        EnterVillage();
        Play.Server.Dice = new Random(5);
        Play.Server.Module<PetModule>().SetGrade(Play.Server.Player("hero"), Pet, GradeForMoth);
        // Alone it has to bear the moth's great blows.
        Pet.bpDto!.maxHp *= 10;
    }

    /// <summary>
    /// Looked up anew at each call, so null means that no battle scene is there. Tests use that as
    /// the sign that a battle is over, and a value kept across frames could be out of date.
    /// </summary>
    static BattleController? Stage => SceneObject.FindAny<BattleController>();

    /// <summary>
    /// True only while the player can give orders: the stage is ready, no round is being played and
    /// the battle's data has come. Without a stage it is false, not an error.
    /// </summary>
    static bool IsChoosing => Stage is { battleState: BattleController.BattleSceneStat.BATTLE_READY, isInBattle: false, battleNetworkHandler.instController.gameVideo: not null };

    /// <summary>
    /// This is the server's record of the first pet in the line-up, not the client's copy, so
    /// changes made before a battle count when the server sets it up.
    /// </summary>
    PetDto Pet => Play.Server.Player("hero").Record.lineupDto!.first[0].petDto!;

    [Fact]
    public void A_monster_is_met_and_beaten_by_commands_and_the_reward_is_there()
    {
        var (exp, silver) = (PlayerModel.Instance.GetPlayer().exp, PlayerModel.Instance.GetWealth().silver);
        var won = false;
        BattleManager.Instance.OnBattleResult += (_, hasWon) => won = hasWon;
        Meet();
        var rounds = 0;
        while (Stage is { } stage)
        {
            // battleRound counts the rounds that are over, so it is 0 at the first choice and 1 at
            // the second. AwaitCommands also returns when the stage is gone, which ends the loop.
            Assert.Equal(rounds++, stage.battleRound);
            Fight();
            AwaitCommands();
        }
        AwaitHero();
        Assert.True(won);
        Assert.InRange(rounds, 3, 15);
        Assert.True(PlayerModel.Instance.GetPlayer().exp > exp);
        Assert.True(PlayerModel.Instance.GetWealth().silver > silver);
        // A beaten monster leaves the village; after a defeat or a flight the same lookup still
        // finds it.
        Assert.Null(People.GetNpcUnit(Moth));
    }

    [Fact]
    public void Whoever_watches_the_battle_never_hovers_in_his_corner()
    {
        Meet();
        StepUntil(() => IsChoosing);
        Play.Step(GameLoop.FramesPerSecond);
        var (portrait, ground) = (Stage!.heroPortrait!, Feet());
        portrait.PlayFireStartAnimation();
        Play.Step(GameLoop.FramesPerSecond);
        // The third argument is a tolerance: the feet may shift by half a hundredth of the
        // portrait's view in the second after the animation has begun.
        Assert.Equal(ground, Feet(), 0.005);

        static float Feet() => Stage!.heroPortrait!.Eye.ToViewport(SceneObject.FindAny<CharacterPortraitAnim>()!.Node.Position).Y;
    }

    [Fact]
    public void Who_wants_the_end_while_he_watches_the_last_blow_has_won_all_the_same()
    {
        var won = false;
        List<string> refusals = [];
        BattleManager.Instance.OnBattleResult += (_, hasWon) => won = hasWon;
        TipManager.Current.Told += (text, rank, _) => refusals.AddRange(rank == MessageRank.Refusal ? [text] : []);
        Meet();
        // The arena lets go of the battle as soon as its last round is fought, while the client
        // has yet to show it. The loop therefore ends with the last blow still to be seen.
        while (Play.Server.Arena.Of(Play.Server.Player("hero")) is not null)
        {
            StepUntil(() => IsChoosing);
            Fight();
            // The round is on its way to the screen only after the server has fought it. Without
            // this wait the loop would ask the arena too early and try to give orders for a battle
            // that is over.
            StepUntil(() => Stage!.battleState == BattleController.BattleSceneStat.ON_PROGRESS);
        }
        PlayerModel.Instance.GetPlayer().vip = null;
        Stage!.Node.Get<EarlyEnds>()!.OnEndButtonClicked();
        StepUntil(() => Stage is null && !BattleManager.IsBattlePlaying());
        AwaitHero();
        Assert.True(won);
        Assert.Empty(refusals);
    }

    [Fact]
    public void Who_wants_the_end_in_the_middle_of_a_round_doesnt_watch_its_rest()
    {
        Meet();
        Fight();
        // Waits for a blow to be on the screen, so that the button is pressed in the middle of the
        // round and not before it.
        StepUntil(() => Stage!.battleNetworkHandler!.instController!.CurrentAction is GameVideoGeneralAction);
        PlayerModel.Instance.GetPlayer().vip = null;
        Stage!.Node.Get<EarlyEnds>()!.OnEndButtonClicked();
        // The short limit is the point of the test: if the rest of the round were played first,
        // the end would have to fit into the same two seconds.
        StepUntil(() => Stage!.battleState == BattleController.BattleSceneStat.GAME_OVER, seconds: 2);
        AwaitHero();
    }

    /// <summary>The server counts it when the last round is fought, and the player has yet to see that one.</summary>
    [Fact]
    public void What_a_battle_has_brought_is_told_after_it()
    {
        var (server, player) = (Play.Server, Play.Server.Player("hero"));
        // The pet stands at the highest grade of its level and the player has a great store of
        // experience, so that this one battle brings both messages awaited below.
        Pet.grade = server.Tables.Find<PetLevel>(Pet.level)!.maxGrade;
        Pet.exp = 1_000_000;
        player.Record.grade = 40;
        player.Record.exp = 1_000_000_000;
        BattleController.isAIManagement = true;
        // Pets that fight by themselves may never wait for commands, so the default condition of
        // Meet can't be used here.
        Meet(() => Stage is not null);
        StepUntil(() =>
        {
            // Stands inside the condition, so it is checked again each time StepUntil asks, up to
            // the end of the battle, and not just once.
            Assert.Equal("", Told());
            return Stage is { battleState: BattleController.BattleSceneStat.GAME_OVER };
        }, seconds: 300);
        StepUntil(() => Told().Contains("品阶提升后可提高等级上限"));
        StepUntil(() => Told().Contains("获得新称号"));

        // The bar before each text makes even a banner with an empty label count as something
        // told.
        static string Told() => string.Concat(SceneObject.FindAll<MissonTips>().Select(static banner => "|" + banner.gainLabel.Text));
    }

    /// <summary>Others may have come out for those whom he saw last.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    [InlineData(false, true)]
    public void Who_skips_to_the_end_sees_everybody_as_the_battle_has_left_him(bool wins, bool isDecided)
    {
        var (server, player, recruits) = (Play.Server, Play.Server.Player("hero"), new Recruits(Play.Server.Tables));
        // Only the benches differ between the cases: with wins, 30 stands against 10, otherwise 10
        // against 30. The pet in front gets 1 both times, so that others have to come out for it.
        var (strong, weak) = (wins ? 30 : 10, wins ? 10 : 30);
        var own = new Team(recruits.Banner(player), player, [recruits.Of(1001, 1)], [recruits.Of(1002, strong), recruits.Of(1003, strong)]);
        var enemies = new Team(new ContingentDto { playerId = "0", nickname = "", style = "", benchs = [] }, null, [recruits.Of(1005, weak)], [recruits.Of(1006, weak)]);
        GameReport Settle(PracticeServer.Battles.Battle _) => new() { reports = [], allTargetState = [] };
        // Decide hands over a battle that is already fought to its end, Open one that still waits
        // for commands. That is why the next steps wait for a first round in one case and for the
        // choice in the other.
        server.Push(isDecided
            ? server.Arena.Decide(new ChallengeGameVideo { maxRound = 50 }, own, enemies, Settle)
            : server.Arena.Open(new PveGameVideo { maxRound = 50 }, own, enemies, Settle).Picture(), player);
        StepUntil(() => isDecided ? Stage is { battleRound: > 0 } : IsChoosing);
        if (isDecided)
            Stage!.BattleEnd();
        else
            Stage!.Node.Get<EarlyEnds>()!.OnEndButtonClicked();
        StepUntil(() => Stage!.battleState == BattleController.BattleSceneStat.GAME_OVER);
        var pets = Stage!.Units.GetMonsterList(MonsterController.MonsterSide.Player, true);
        // The two sides may list their pets in different order, so pairs of id and health are
        // sorted before they are compared.
        Assert.Equal(own.All.Select(static pet => (pet.Id, pet.Record.hp)).Order(), pets.Select(static pet => (pet.GetSoldierID(), pet.GetHP())).Order());
        Assert.Equal(wins, pets.Exists(static pet => pet is { isStriker: true, Node.Active: true } && !pet.IsDead()));
        // Whoever isn't a striker at the end has to be both hidden and dead; one that is merely
        // hidden would fail here.
        Assert.DoesNotContain(pets, static pet => !pet.isStriker && (pet.Node.Active || !pet.IsDead()));
    }

    [Fact]
    public void Pets_that_fight_by_themselves_need_no_commands()
    {
        BattleController.isAIManagement = true;
        Meet(() => Stage is { battleRound: > 0 });
        StepUntil(() => Stage is null, seconds: 300);
        AwaitHero();
        // Orders for single pets go out as this request, so its absence shows that the player was
        // asked for nothing.
        Assert.DoesNotContain(Play.Asked, static request => request.action == "/command/skillTarget");
        Assert.Null(People.GetNpcUnit(Moth));
    }

    [Fact]
    public void Pets_that_fight_by_themselves_leave_the_commands_to_him_when_a_round_is_refused()
    {
        BattleController.isAIManagement = true;
        // The refusal is used up by the round that the pets ask for themselves. The one that Fight
        // asks for later gets the server's real answer, and so battleRound comes to 1.
        Play.Server.Script("/pve/start", Answers.Error("稍后再试"));
        Meet();
        TakeErrors();
        Assert.False(BattleController.isAIManagement);
        Fight();
        AwaitCommands();
        Assert.Equal(1, Stage!.battleRound);
    }

    [Fact]
    public void Pets_that_fight_by_themselves_go_on_when_the_link_is_back()
    {
        BattleController.isAIManagement = true;
        Play.Server.Script("/pve/start", Answers.CutLink);
        // The link breaks on the very first round, so the test waits for the offer to reconnect
        // instead of for commands.
        Meet(() => Reconnect is not null);
        Reconnect!();
        StepUntil(() => Stage is null, seconds: 300);
        AwaitHero();
    }

    [Fact]
    public void Before_a_great_monster_the_round_begins_when_the_time_is_up()
    {
        const int Bear = 13416009;
        var (server, player) = (Play.Server, Play.Server.Player("hero"));
        Pet.bpDto!.maxHp = 100_000;
        server.Push(server.Module<PveModule>().Begin(player, server.Tables.Find<NpcMonster>(Bear)!), player);
        StepUntil(() => IsChoosing);
        var battle = server.Arena.Of(player)!;
        // The counter goes up twice in each pass: round 1 is begun by hand and round 2 by the
        // clock, then 3 and 4 likewise, after which 5 ends the loop.
        for (var round = 1; round < 4; round++)
        {
            Stage!.SkillButton();
            AwaitCommands();
            Assert.Equal(round, battle.Count);
            // After 28 seconds nothing may have begun, and after 4 more the round must have. The
            // limit thus lies between 28 and 32 seconds from the moment when commands are
            // possible.
            Play.Step(28 * GameLoop.FramesPerSecond);
            Assert.Equal((round, true), (battle.Count, IsChoosing));
            Play.Step(4 * GameLoop.FramesPerSecond);
            Assert.Equal(++round, battle.Count);
            AwaitCommands();
        }
    }

    /// <summary>By it players see whom to beat first.</summary>
    [Fact]
    public void Who_leads_others_of_his_species_alone_has_a_coat_of_his_own()
    {
        const int OldFrog = 10202003;
        var (server, player) = (Play.Server, Play.Server.Player("hero"));
        server.Push(server.Module<PveModule>().Begin(player, server.Tables.Find<NpcMonster>(OldFrog)!), player);
        StepUntil(() => IsChoosing);
        var frogs = Stage!.Units.GetMonsterList(true, MonsterController.MonsterSide.Enemy, true).ConvertAll(static frog => frog.petModelObject!);
        Assert.Equal([true, false, false], frogs.Select(static frog => frog.Name.Contains(".chief")));
        Assert.Equal(Chief.Size * frogs[1].LocalScale.X, frogs[0].LocalScale.X, 0.001);
        // OfType drops the fights that have no chief. For each chief that is left, the path for
        // chiefs must differ from the ordinary one.
        Assert.All(server.Tables.All<Tollgate>().Select(Chief.Of).OfType<Monster>(), static chief =>
            Assert.NotEqual(ModelPaths.GetPetPrefabPath($"{chief.petId}"), ModelPaths.ForChief(ModelPaths.GetPetPrefabPath($"{chief.petId}"))));
    }

    [Fact]
    public void The_defeated_comes_back_to_a_monster_that_is_still_there()
    {
        Pet.bpDto!.maxHp = 1;
        // Starts as true, so that the last check holds only if a defeat was really reported.
        var won = true;
        BattleManager.Instance.OnBattleResult += (_, hasWon) => won = hasWon;
        Meet();
        Play.Server.Dice = new Fate(0.1);
        Fight();
        StepUntil(() => Stage is null && !BattleManager.IsBattlePlaying());
        AwaitHero();
        Assert.False(won);
        Assert.NotNull(People.GetNpcUnit(Moth));
    }

    [Fact]
    public void Who_flees_may_have_to_fight_on_and_never_wins()
    {
        // Null until a result is told. Assert.False fails on null, so the flight has to be
        // reported as a battle not won, and silence isn't enough.
        bool? won = null;
        BattleManager.Instance.OnBattleResult += (_, hasWon) => won = hasWon;
        Meet();
        Play.Server.Dice = new Fate(0.99);
        Stage!.Node.Get<EarlyEnds>()!.Escape();
        AwaitCommands();
        // A flight that fails costs the round: the count goes from 0 to 1 and the player has to
        // choose again.
        Assert.Equal(1, Stage!.battleRound);
        Play.Server.Dice = new Fate(0);
        Stage.Node.Get<EarlyEnds>()!.Escape();
        StepUntil(() => Stage is null);
        AwaitHero();
        Assert.False(won);
        Assert.NotNull(People.GetNpcUnit(Moth));
    }

    [Fact]
    public void A_monster_breaks_free_alarmed_and_is_caught_once_it_is_weak()
    {
        Meet();
        var pact = PlayerModel.Instance.GetWealth().pact;
        Play.Server.Dice = new Fate(0.6);
        var battle = Play.Server.Arena.Of(Play.Server.Player("hero"))!;
        for (var tries = 1; tries <= 2; tries++)
        {
            Throw();
            // The seal falls on the one that he has tapped.
            StepUntil(static () => SceneObject.FindAll<EffectTime>().Exists(static effect =>
                effect.Node.Name.StartsWith("eff_game_PetCatch", StringComparison.Ordinal) && (effect.Node.Position - FirstEnemy.Node.Position).Length() < 0.5f));
            AwaitCommands();
            // Each failed throw takes a round and adds 1000 to the alarm: 1 and 1000 after the
            // first, 2 and 2000 after the second.
            Assert.Equal((tries, 1000 * tries), (Stage!.battleRound, battle.Alarm));
        }
        // The dice stay as they were, so it is the health of 1 that lets the third throw succeed
        // in spite of the alarm.
        battle.Other.Find(FirstEnemy.GetSoldierID())!.Record.hp = 1;
        Throw();
        StepUntil(() => Stage!.IsDecided);
        Assert.Equal("第 3 回合", SceneObject.FindAny<BattleTurnController>()!.turnLabel.Text);
        StepUntil(() => Stage is null);
        AwaitHero();
        // Three throws cost three pacts, those that failed included.
        Assert.Equal(pact - 3, PlayerModel.Instance.GetWealth().pact);
        Assert.Equal(1, PetCageModel.Instance.GetPetCount(1007));
        Assert.Null(People.GetNpcUnit(Moth));
    }

    [Fact]
    public void A_battle_goes_on_where_the_link_was_cut()
    {
        Meet();
        Play.Server.Script("/pve/start", (client, request) =>
        {
            // The round is fought, but the player doesn't hear of it.
            Play.Server.Arena.Fight(Play.Server.Arena.Of(client.Player!)!);
            client.Cut();
        });
        Fight();
        StepUntil(() => Reconnect is not null);
        Reconnect!();
        AwaitCommands();
        // The round that was fought behind the cut link is shown as round 1 and isn't fought
        // again. The next order then leads to round 2, so both sides still agree.
        Assert.Equal(1, Stage!.battleRound);
        Fight();
        AwaitCommands();
        Assert.Equal(2, Stage!.battleRound);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_battle_that_has_ended_while_the_link_was_cut_is_shown_to_its_end(bool fightsByItself)
    {
        // Counts instead of keeping a flag, because the result might be told twice, once for the
        // reconnect and once for the end.
        var results = 0;
        BattleManager.Instance.OnBattleResult += (_, _) => results++;
        Play.Server.Script("/pve/start", (client, request) =>
        {
            var battle = Play.Server.Arena.Of(client.Player!)!;
            while (!Play.Server.Arena.Fight(battle).over) { }
            client.Cut();
        });
        BattleController.isAIManagement = fightsByItself;
        // && binds before ||: pets that fight by themselves run into the cut at once and may never
        // reach a choice, while the others must wait for commands first.
        Meet(() => IsChoosing || fightsByItself && Reconnect is not null);
        if (!fightsByItself)
            Fight();
        StepUntil(() => Reconnect is not null);
        Reconnect!();
        StepUntil(() => Stage is null && !BattleManager.IsBattlePlaying(), seconds: 60);
        AwaitHero();
        Assert.Equal(1, results);
    }

    /// <summary>On the server a player is in one battle at a time.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Another_battle_that_has_begun_while_the_link_was_cut_takes_the_place_of_the_first(bool fightsByItself)
    {
        Meet();
        var (pves, player, first) = (Play.Server.Module<PveModule>(), Play.Server.Player("hero"), Stage!.gameVideo.id);
        Cut();
        // The second battle begins while the client is cut off, so it can learn of it only after
        // the reconnect. Its id tells the two apart.
        var second = pves.Ambush(player).id;
        BattleController.isAIManagement = fightsByItself;
        StepUntil(() => Reconnect is not null);
        Reconnect!();
        StepUntil(() => Stage?.gameVideo.id == second);
        Assert.NotEqual(first, second);
        BattleController.isAIManagement = true;
        // Depending on the flag, the new battle waits for commands, is already in a later round or
        // is gone. Only in the first case does the button have to start a round, and the pets do
        // the rest.
        StepUntil(() => IsChoosing || Stage is null or { battleRound: > 0 });
        if (IsChoosing)
            Stage!.SkillButton();
        StepUntil(() => Stage is null && !BattleManager.IsBattlePlaying(), seconds: 300);
        AwaitHero();
    }

    /// <summary>
    /// The cases vary one thing each: a slow device, a battle of the other kind, a round missed
    /// behind the lock, and a battle that comes as an answer instead of a push.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(1, true)]
    [InlineData(1, false, 1)]
    [InlineData(8, false, 0, true)]
    public void In_a_duel_the_time_for_commands_is_up_for_both_at_once_however_slow_a_device_is(int slowness, bool showsBothFirst = false, int missed = 0, bool isAnswer = false)
    {
        _ = new Folk(Play.Server, "听澜");
        var (server, player) = (Play.Server, Play.Server.Player("hero"));
        Pet.bpDto!.maxHp = 100_000;
        Play.Slowness = slowness;
        // He may have to see something else to its end.
        using (Game.UI.UIManager.Instance.Lock.Take("story"))
        {
            var battle = server.Module<PvpModule>().Open(player, server.Players.First(other => other != player), showsBothFirst ? new CrossPvpGameVideo() : new PvpInviteGameVideo(), static _ => new GameReport { reports = [], allTargetState = [] });
            if (!isAnswer)
                server.Push(battle, player);
            // The server's clock runs on while the lock is held. With missed = 1 this waits until
            // a round was fought without the player; with 0 it holds at once, as Last is still
            // null.
            StepUntil(() => (server.Arena.Of(player)!.Last?.count ?? 0) == missed);
            Play.Step(2);
        }
        if (isAnswer)
            BattleManager.Instance.PlayBattle(server.Arena.Of(player)!.Picture());
        BattleManager.Instance.PlayWaiting();
        for (var round = missed; round < 3; round++)
        {
            StepUntil(() => IsChoosing && Stage!.battleRound == round, seconds: 120);
            var left = (server.Arena.Of(player)!.Due!.Value - server.Time.GetUtcNow()).TotalSeconds;
            // The countdown may show up to 1 second too much or 2 too little: with 30 seconds left
            // on the server, anything from 28 to 31 passes.
            Assert.InRange(left - Stage!.Panels.Countdown!.GetSeconds(), -1, 2);
            Stage.SkillButton();
        }
    }

    [Fact]
    public void Who_looks_on_at_a_duel_reads_whose_pets_stand_across()
    {
        _ = new Folk(Play.Server, "听澜", "云舟");
        var (server, one, other) = (Play.Server, Play.Server.Player("听澜"), Play.Server.Player("云舟"));
        server.Module<PvpModule>().Open(one, other, new PvpInviteGameVideo(), static _ => new GameReport { reports = [], allTargetState = [] });
        // The same duel is watched once from each side, and the name across has to change with it.
        foreach (var (near, far) in (ReadOnlySpan<(Player, Player)>)[(one, other), (other, one)])
        {
            BattleManager.Instance.PlayBattle(server.Arena.Of(one)!.Picture(), isWatch: true, watchPlayerId: near.Id);
            StepUntil(static () => IsChoosing);
            Assert.Equal(far.Record.nickname, SceneObject.FindAny<BattleEnemyPetPanel>()!.enenyNamelbl.Text);
            Stage!.Ending.ExitWatchBattle();
            StepUntil(static () => Stage is null);
            AwaitHero();
        }
    }

    [Fact]
    public void The_players_clothes_are_worn_by_nobody_whom_he_watches()
    {
        _ = new Folk(Play.Server, "听澜", "云舟");
        var (server, one, other) = (Play.Server, Play.Server.Player("听澜"), Play.Server.Player("云舟"));
        var robe = DataCache.getArrayByCls<GeneralItem>()!.OfType<DressProp>().First(static item => item.dress is { part: 1 });
        PlayerModel.Instance.GetPlayer().dress = new() { dress = [new() { uniqueId = "", dressPropId = robe.id, part = 1, expireAt = long.MaxValue }] };
        Meet();
        // Makes sure that the robe can be seen on the player himself; otherwise the last check
        // would pass even if clothes were never shown.
        StepUntil(() => IsChoosing && IsInRobe());
        Fight();
        PlayerModel.Instance.GetPlayer().vip = null;
        Stage!.Node.Get<EarlyEnds>()!.OnEndButtonClicked();
        StepUntil(static () => Stage is null && !BattleManager.IsBattlePlaying());
        AwaitHero();
        server.Module<PvpModule>().Open(one, other, new PvpInviteGameVideo(), static _ => new GameReport { reports = [], allTargetState = [] });
        BattleManager.Instance.PlayBattle(server.Arena.Of(one)!.Picture(), isWatch: true, watchPlayerId: one.Id);
        StepUntil(static () => IsChoosing);
        Assert.False(IsInRobe());

        // The robe is known by the end of the material's name. A part without a material gives
        // null, which "is true" turns into false.
        bool IsInRobe() => Stage!.heroPortrait!.Node.GetAllBelow<Renderer>().Exists(part => part.SharedMaterial?.Name.EndsWith("_body_tex_" + robe.dress!.texture, StringComparison.Ordinal) is true);
    }

    [Fact]
    public void Effects_on_a_unit_go_back_to_their_pool()
    {
        Meet();
        FirstEnemy.PlayInjureSpecialEffect(2);
        FirstEnemy.PlayFadeInEffect();
        // Two calls, two effects. Only active ones are counted, so zero means that both were put
        // away, whether or not their objects still exist.
        StepUntil(() => Flashes == 2);
        StepUntil(() => Flashes == 0, seconds: 6);
    }

    /// <summary>He may have come up for another, or still have been hidden when the monster chose him.</summary>
    [Fact]
    public void The_red_ring_lies_on_whoever_will_be_struck()
    {
        const int Attacks = 1;
        var (server, player, recruits) = (Play.Server, Play.Server.Player("hero"), new Recruits(Play.Server.Tables));
        var own = new Team(recruits.Banner(player), player, [recruits.Of(1001, 30)], [recruits.Of(1002, 20), recruits.Of(1004, 10)]);
        var moth = recruits.Of(server.Tables.Find<Monster>(1001)!, 0);
        // With a million health nobody falls by chance, and the fox, cut to half of it, can be
        // told from the rest when it comes back.
        foreach (var fighter in own.All.Append(moth))
            fighter.Record.hp = fighter.Record.maxHp = 1_000_000;
        own.Front[0].Record.hp /= 2;
        var battle = server.Arena.Open(new PveGameVideo { maxRound = 50 }, own, new Team(new() { playerId = "0", nickname = "", style = "", benchs = [] }, null, [moth], []));
        server.Push(battle.Picture(), player);
        StepUntil(() => IsChoosing);
        FightUntil(2);
        var (fox, frog, owl) = (own.Front[0], own.Bench[0], own.Bench[1]);
        AssertRing(fox);
        var health = fox.Record.hp;
        // The frog takes the fox's place after the monster has made its choice. The ring has to
        // move to it, and in the next round the blow has to fall on it.
        Stage!.battleNetworkHandler!.RequestReplacePet([], [], $"{frog.Id},{fox.Id}:{owl.Id}");
        StepUntil(() => IsChoosing && !Stage.Lineups.AreChanging && Stage.Units.GetMonsterFromSoldierID(frog.Id)!.isStriker);
        AssertRing(frog);
        FightUntil(3);
        Assert.Contains(battle.LastSeen().proccess!.gameVideoRounds[0].actions.OfType<GameVideoGeneralAction>(), blow => blow.skillId == 1034 && blow.originalTargetIdSet.Contains(frog.Id));
        Assert.DoesNotContain(own.All, static pet => pet.Has(Known.Buffer.Threatened));

        // With 1 health the frog falls in the fifth round, and the fox, hidden until then, comes
        // up in its place with the ring.
        FightUntil(4);
        (frog.Record.hp, frog.Record.gameAiId) = (1, Attacks);
        FightUntil(5);
        Assert.False(frog.IsUp);
        AssertRing(fox);
        // It comes back as wounded as it went.
        Assert.Equal((health, health), (fox.Record.hp, Stage.Units.GetMonsterFromSoldierID(fox.Id)!.GetHP()));

        // Goes by the server's count and starts rounds without choosing any skill or target. It
        // does nothing if that round has already been reached.
        void FightUntil(int round)
        {
            while (battle.Count < round)
            {
                Stage!.SkillButton();
                AwaitCommands();
            }
        }

        // Checks the threat in three places: on one fighter at the server, on the same unit at the
        // client, and as a single ring below its feet. The ring may appear some frames after the
        // buff, hence the wait.
        void AssertRing(Fighter fighter)
        {
            Assert.Equal(fighter, Assert.Single(own.All, static pet => pet.Has(Known.Buffer.Threatened)));
            var unit = Assert.Single(Stage!.Units.GetMonsterList(MonsterController.MonsterSide.Player, true), static unit => unit.buffStateMaps.ContainsKey(Known.Buffer.Threatened));
            Assert.Equal(fighter.Id, unit.GetSoldierID());
            StepUntil(() => Rings.Count > 0);
            Assert.Equal(unit.Mount("Mount_Shadow"), Assert.Single(Rings).Parent);
        }
    }

    static List<SceneObject> Rings =>
        [.. SceneObject.FindAll<NoRotation>().Select(static effect => effect.Node).Where(static node => node.ActiveInHierarchy && node.Name.StartsWith("buff_threatened", StringComparison.Ordinal))];

    static int Flashes => SceneObject.FindAll<Effect>().Count(static effect => effect.Node.ActiveInHierarchy
        && (effect.Node.Name.StartsWith("skill_1001", StringComparison.Ordinal) || effect.Node.Name.StartsWith("eff_game_PetChange_002", StringComparison.Ordinal)));

    /// <summary>
    /// Needs the moth to be in the village and ready. The hero is stopped at its place before it is
    /// triggered, and the method returns once the given condition holds, or commands are possible
    /// if none is given.
    /// </summary>
    void Meet(Func<bool>? until = null)
    {
        StepUntil(() => People.GetNpcUnit(Moth) is MonsterUnit { IsReady: true });
        var monster = (MonsterUnit)People.GetNpcUnit(Moth)!;
        Hero.Get<PlayerView>()!.StopWalk(monster.Node.Position);
        monster.Trigger();
        StepUntil(until ?? (() => IsChoosing));
    }

    void AwaitCommands()
    {
        // The old choice has to end first, or the second wait would be over at once, before the
        // round had begun.
        StepUntil(() => !IsChoosing);
        StepUntil(() => Stage is null || IsChoosing);
    }

    /// <summary>Every pet is to hit the first enemy who stands, with the last skill that it has learnt.</summary>
    static void Fight()
    {
        // FirstEnemy is looked up for each pet but can't change between them, since blows fall
        // only after SkillButton has sent the round off.
        foreach (var pet in Stage!.Units.GetMonsterList(true, MonsterController.MonsterSide.Player, false))
        {
            Stage.Orders.ChoosePet(pet);
            Stage.Orders.SelectSkill(pet.skillList[^1]);
            Stage.Orders.ChooseTargetPet(FirstEnemy);
        }
        Stage.SkillButton();
    }

    void Throw()
    {
        Stage!.Catching.OnCatchPet();
        // Gives the choice of a target a second to open before the tap on the enemy.
        Play.Step(GameLoop.FramesPerSecond);
        Tap(FirstEnemy.Mount("Mount_Hit")!.Position);
    }

    /// <summary>
    /// Throws if no enemy stands or no battle is there, so call it only while commands are
    /// possible.
    /// </summary>
    static MonsterController FirstEnemy => Stage!.Units.GetMonsterList(true, MonsterController.MonsterSide.Enemy, false)[0];
}
