using Game.Tests.World;
using PracticeServer;

namespace Game.Tests.Battle;

/// <summary>A battle of pets of the sample tables' rows, three small ones against three if nothing else is said, in which the player may give commands.</summary>
public abstract class BattleInterfaceTest : WorldTest
{
    int _soldiers;

    /// <summary>Their species.</summary>
    protected int[] OwnPets { get; set; } = [1005, 1001, 1004];

    /// <inheritdoc cref="OwnPets"/>
    protected int[] Enemies { get; set; } = [1002, 1004, 1005];

    /// <summary>How the opponent himself looks; empty for monsters.</summary>
    protected string OpponentStyle { get; set; } = "";

    protected BattleController Battle { get; private set; } = null!;

    protected SceneObject Screen { get; private set; } = null!;

    protected MonsterController Own(int index) => Battle.Units.GetMonsterList(MonsterController.MonsterSide.Player, true)[index];

    protected MonsterController Enemy(int index) => Battle.Units.GetMonsterList(MonsterController.MonsterSide.Enemy, true)[index];

    /// <summary>The player only watches.</summary>
    protected bool LooksOn { get; set; }

    /// <param name="skillSeries">Of the player's pets.</param>
    protected void Begin(GameVideo battle, params List<int> skillSeries)
    {
        EnterVillage();
        FunctionPermissionConst.TEST_MODE = true;
        battle.id = "b1";
        battle.AContingent = new() { playerId = PlayerModel.Instance.GetPlayerId(), style = "boy", benchs = [], first = new() { soldiers = [.. OwnPets.Select(Pet)] } };
        battle.BContingent = new() { playerId = "8", nickname = "听澜", grade = 31, style = OpponentStyle, benchs = [], first = new() { soldiers = [.. Enemies.Select(Pet)] } };
        BattleManager.Instance.PlayBattle(battle, isWatch: LooksOn, watchPlayerId: battle.AContingent.playerId);
        StepUntil(static () => SceneObject.Find("Anchor-Blood") is { Children.Count: > 0 });
        Play.Step(60);
        (Battle, Screen) = (SceneObject.FindAny<BattleController>()!, SceneObject.Find("BattleSceneUIPrefab(Clone)")!);

        SoldierDto Pet(int species) => new()
        {
            id = (++_soldiers).ToString(),
            petId = species,
            name = Tables.Sample.Find<Pet>(species)!.name,
            grade = 20,
            hp = 50,
            maxHp = 200,
            mp = 30,
            maxMp = 100,
            skillSeriesIds = skillSeries,
            skillPoint = 9,
            trickIds = [],
            buffStates = [],
        };
    }

    protected bool Shows(string name) => Screen.FindBelow(name)!.ActiveInHierarchy;

    protected string TextOf(string name) => Screen.FindBelow(name)!.GetBelow<Label>()!.Text;

    /// <summary>Clicks what the player sees, by its name.</summary>
    protected void ClickOn(string name)
    {
        Play.Step();
        Loop.Click(Screen.FindBelow(name)!);
        Play.Step(2);
    }

    /// <summary>What the client has asked for since the battle began.</summary>
    protected List<string> Asked(string action) =>
        [.. Play.Asked.Where(request => request.action == action).Select(static request => string.Join(' ', request.xparams))];
}
