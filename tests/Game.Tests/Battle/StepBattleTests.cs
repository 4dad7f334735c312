/*
 * Plays battles step by step on a bare controller, from soldiers, from ready units or from a
 * server's figures, and checks turns, orbs, damage, the end and the places on the field.
 */
namespace Game.Tests.Battle;

public class StepBattleTests : GameTest
{
    readonly SorcenBattleController _battle = new SceneObject("Battle").Add<SorcenBattleController>();

    [Fact]
    public void The_fastest_acts_first_and_pays_skills_with_orbs()
    {
        _battle.StartBattleFromSoldiers("1", [Soldier("a"), Soldier("b")], [Soldier("x")]);
        var context = _battle.Context!;
        // At time 96 the gauge of a stands at 9600, 100 for each tick, and b is already to act.
        Assert.Equal(("b", 96, 9600), (_battle.CurrentActor!.id, context.timelineTime, context.GetUnit("a")!.actionGauge));

        var skill = _battle.SubmitCommand(new() { skillId = 5, targetIds = ["x"] })!;
        // The skill costs 3 - 1 = 2 orbs; x comes third, after a and b, and had 204 + 796 = 1000
        // health.
        Assert.Equal((3, 1, 204, 796), (skill.orbBefore, skill.orbAfter, skill.damages[0].value, skill.unitsAfter[2].hp));
        // One orb buys no skill, and a target that doesn't exist is none.
        var blow = _battle.SubmitCommand(new() { skillId = 5, targetIds = ["?"] })!;
        Assert.Equal((0, 2, 108, "x"), (blow.skillId, blow.orbAfter, blow.damages[0].value, blow.damages[0].targetId));
    }

    [Fact]
    public void The_battle_ends_with_a_side_and_hides_the_dead()
    {
        _battle.StartBattle(new()
        {
            units =
            [
                new() { id = "a", hp = 1, attack = 10, speed = 100 },
                new() { id = "x", side = SorcenBattleSide.Enemy, hp = 1, defense = 100, speed = 1 },
            ],
        });
        // Ten attack against a defence of 100 still takes 1, which is all the health x has.
        var result = _battle.SubmitCommand(new())!;
        Assert.Equal((1, true, SorcenBattleSide.Player), (result.damages[0].value, result.battleOver, result.winSide));
        Assert.False(_battle.monsterMap["x"].Node.Active);
        Assert.Null(_battle.MoveToNextActor());
    }

    [Fact]
    public void The_server_may_lead()
    {
        // 1L << 40 doesn't fit an int, so the health is cut to int.MaxValue, though maxHp is 5.
        _battle.StartBattleFromServerDto(new() { orb = 2, maxOrb = 5, currentActorId = "x", units = [new() { id = "x", side = 1, hp = 1L << 40, maxHp = 5 }] });
        Assert.Equal((int.MaxValue, "x"), (_battle.Context!.units[0].hp, _battle.CurrentActor!.id));
        // y wasn't there at the start, yet it may act next. Step 4 is done, so the index is 5.
        _battle.ApplyServerStep(new() { stepIndex = 4, orbAfter = 1, nextActorId = "y", unitsAfter = [new() { id = "x", hp = 3 }, new() { id = "y", hp = 2 }] });
        Assert.Equal((5, 1, 3, "y"), (_battle.Context.stepIndex, _battle.Context.orb.current, _battle.Context.units[0].hp, _battle.CurrentActor!.id));
    }

    /// <summary>
    /// Three stand in front, 1.25 apart around 0; two stand 1.25 behind them, half a gap to each
    /// side.
    /// </summary>
    [Fact]
    public void Five_stand_in_two_rows() => Assert.Equal(
        [(-1.25f, -4.8f), (0, -4.8f), (1.25f, -4.8f), (-0.625f, -6.05f), (0.625f, -6.05f)],
        Enumerable.Range(0, 5).Select(static i => SorcenBattleFormationCalculator.GetUnitPosition(SorcenBattleSide.Player, i, 5)).Select(static place => (place.X, place.Z)));

    static SoldierDto Soldier(string id) => new() { id = id, name = id };
}
