/*
 * Lets small teams fight with the server's tables but without a client, and measures what talents,
 * learned skills and states do to the result. Fighters come from Recruits, are changed by hand
 * into the situation wanted, and are put into a match by TeamOf. These changes must be made before
 * the fight, which reads them round by round. Chance is fixed by seeded dice, or by Fate where a
 * thing must surely happen.
 */
using PracticeServer;
using PracticeServer.Battles;
using PracticeServer.Modules;
using Match = PracticeServer.Battles.Battle;

namespace Game.Tests.Server;

/// <summary>What fighters gain by what their masters have learned for them, and what they do by themselves.</summary>
public class FighterTests : ServerTest
{
    const int Fights = 200, Lamb = 1006, Owl = 1004, Critical = 7;

    /// <summary>
    /// Made at first use and then shared within one test, so that fighters of different teams come
    /// from the same source.
    /// </summary>
    Recruits Recruits => field ??= new(Server.Tables);

    /// <summary>
    /// Static because xUnit reads it before there is an instance; each species becomes a case of
    /// its own.
    /// </summary>
    public static TheoryData<int> Species => [.. Tables.Sample.All<Pet>().Select(static species => species.id)];

    /// <summary>Against others of their kind, who have learned nothing since their birth.</summary>
    [Theory]
    [MemberData(nameof(Species))]
    public void Pets_that_choose_for_themselves_gain_by_learning(int species)
    {
        const int Grade = 20, Learned = 3;
        var (won, lost) = (0, 0);
        for (var seed = 0; seed < Fights; seed++)
        {
            var (pupils, others) = (Row(Learned), Row(1));
            // The pupils stand first in even seeds and second in odd ones, so a benefit of either
            // place cancels out over 200 fights.
            var match = new Match(new GameVideo { id = "", maxRound = 50 }, seed % 2 == 0 ? pupils : others, seed % 2 == 0 ? others : pupils, Server.Tables, new Random(seed));
            while (!match.IsOver)
                match.Fight();
            // A fight without a winner adds to neither count. With all 200 decided the pupils need
            // at least 89 victories; with none decided the floor is -1 and the test passes.
            won += match.Winner == pupils ? 1 : 0;
            lost += match.Winner == others ? 1 : 0;
        }
        // Healers hardly ever decide a fight, and one alone says nothing.
        Assert.InRange(won, 0.45 * (won + lost) - 1, Fights);

        Team Row(int points)
        {
            // New ones give both sides the same three.
            var recruits = new Recruits(Server.Tables);
            var row = Enumerable.Range(0, 3).Select(_ => recruits.Of(species, Grade)).ToList();
            // Takes away skills whose step in a series needs more points than the fighter has: one
            // that needs 3 stays with the pupils and goes from the others, who have 1. Skills
            // outside any series remain.
            row.ForEach(fighter => fighter.Skills.RemoveAll(skill => Server.Tables.All<SkillSeries>().Any(series => series.skillId.IndexOf(skill.id) is >= 0 and var step && series.skillPoint[step] > points)));
            return TeamOf([.. row]);
        }
    }

    [Fact]
    public void Talents_count_in_battles_for_all_pets_and_are_forgotten_once_for_free()
    {
        Enter("安娜");
        var player = Server.Player("安娜");
        Server.Module<PetModule>().Give(player, Owl, Trace.Start);
        // ToList builds these fighters now, before any talent is learned; they are what the later
        // ones are measured against.
        var (before, talents) = (Recruits.TeamOf(player).All.ToList(), Server.Module<TalentModule>());
        player.Record.grade = 46;
        // The first five points go to health and the other four to critical blows, which gives the
        // 12 percent and the 400 checked below.
        for (var point = 0; point < 9; point++)
            talents.upgrade(player, point < 5 ? Known.Talent.Health : Critical);
        foreach (var (now, then) in Recruits.TeamOf(player).All.Zip(before))
        {
            Assert.Equal(1.12 * then.Record.maxHp, now.Record.maxHp, 1.0);
            // Both blows are aimed at the unchanged fighter, so the difference comes from the
            // attacker alone.
            Assert.All(now.Skills.Zip(then.Skills), pair => Assert.Equal(new Blow(then, pair.Second, then).CriticalRate + 400, new Blow(now, pair.First, now).CriticalRate));
        }
        // The first time is free and the second costs one gold, even though nothing has been
        // learned in between.
        foreach (var price in (int[])[0, 1])
        {
            var gold = player.Record.wealth!.gold;
            talents.reset(player);
            Assert.Equal(gold - price, player.Record.wealth.gold);
        }
    }

    [Fact]
    public void A_guardian_shields_a_mate_who_is_hurt_and_then_strikes()
    {
        const int Guards = 2;
        var (guardian, mate, enemy) = (Recruits.Of(Lamb, 20), Recruits.Of(Owl, 20), Recruits.Of(Owl, 20));
        guardian.Record.gameAiId = Guards;
        guardian.Record.maxHp = guardian.Record.hp = 1_000_000;
        mate.Record.maxHp = 1_000_000;
        // A tenth of his health is left, which gives the guardian a reason to shield him, while
        // enough remains to outlast three rounds.
        mate.Record.hp = 100_000;
        enemy.Record.maxHp = 1_000_000;
        enemy.Record.hp = 1_000_000;
        var match = new Match(new GameVideo { id = "", maxRound = 50 }, TeamOf(guardian, mate), TeamOf(enemy), Server.Tables, new Random(1));
        List<int> used = [];
        // Keeps only the guardian's own skills, in the order he used them, so the last entry is
        // what he did once the mate was shielded.
        for (var round = 0; round < 3; round++)
            used.AddRange(match.Fight().actions.OfType<GameVideoGeneralAction>().Where(action => action.trigger!.id == guardian.Id).Select(static action => action.skillId));
        Assert.True(mate.Has(Known.Buffer.Guarded) && mate.Has(Known.Buffer.Warded));
        Assert.True(Server.Tables.Find<Skill>(used[^1])!.Power < 0);
    }

    [Fact]
    public void A_blow_wakes_only_whom_it_hits_and_costs_him_less_when_he_blocks_and_defends_himself()
    {
        var (hit, other, enemy) = (Recruits.Of(Owl, 20), Recruits.Of(Owl, 20), Recruits.Of(Lamb, 20));
        foreach (var sleeper in (Fighter[])[hit, other])
        {
            sleeper.Record.maxHp = sleeper.Record.hp = 1_000_000;
            // Nine rounds outlast the two that are fought, so whoever is awake at the end was
            // woken by a blow and not by time.
            sleeper.Record.buffStates.Add(new() { id = sleeper.Id, buffId = Known.Buffer.Asleep, round = 9 });
        }
        // At the full rate each blow is blocked, which takes chance out of the shares below.
        hit.Strength.blockRate = (int)Fighter.Whole;
        // Reckoned before the fight, without block or defence, as the measure for both rounds.
        var damage = new Blow(enemy, enemy.PlainAttack, hit).Damage;
        var match = new Match(new GameVideo { id = "", maxRound = 50 }, TeamOf(hit, other), TeamOf(enemy), Server.Tables, new Random(1));
        // Asleep he can't follow the order.
        foreach (var share in (double[])[1 / 2d, 1 / 8d])
        {
            var health = hit.Record.hp;
            (enemy.Order, hit.Order) = (new(enemy.PlainAttack, [hit.Id]), new(Server.Tables.Find<Skill>(Known.Skill.Defend)!, []));
            match.Fight();
            Assert.Equal((false, true), (hit.Has(Known.Buffer.Asleep), other.Has(Known.Buffer.Asleep)));
            Assert.InRange((health - hit.Record.hp) / damage, 0.88 * share, 1.12 * share);
        }
    }

    [Fact]
    public void Who_strikes_a_mate_in_confusion_does_not_step_before_him()
    {
        var (confused, mate, enemy) = (Recruits.Of(Lamb, 20), Recruits.Of(Owl, 20), Recruits.Of(Owl, 20));
        confused.Record.trickIds = [Known.Trick.Protect];
        // Mate and enemy sleep, so the confused one is the only one to strike.
        foreach (var (fighter, state) in ((Fighter, int)[])[(confused, Known.Buffer.Confused), (mate, Known.Buffer.Asleep), (enemy, Known.Buffer.Asleep)])
            fighter.Record.buffStates.Add(new() { id = fighter.Id, buffId = state, round = 9 });
        // With a fall of 0 any chance above zero comes true, so the protector would surely step in
        // if the rules let him. His full health shows that he took no blow, and the mate's that
        // the blow landed there.
        new Match(new GameVideo { id = "", maxRound = 50 }, TeamOf(confused, mate), TeamOf(enemy), Server.Tables, new Fate(0)).Fight();
        Assert.Equal((1, true), (confused.Health, mate.Health < 1));
    }

    /// <summary>
    /// Both sides get the same playerId, so a winner has to be told by the team itself and not by
    /// that id.
    /// </summary>
    static Team TeamOf(params List<Fighter> row) => new(new() { playerId = "0", benchs = [] }, null, row, []);
}
