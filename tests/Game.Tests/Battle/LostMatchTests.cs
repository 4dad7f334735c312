using PracticeServer.Modules;

namespace Game.Tests.Battle;

/// <summary>Where the report of a lost match between the servers leads.</summary>
public class LostMatchTests : CutBattleTest
{
    static bool IsInLobby => SceneObject.FindAny<CrossPvpController>() is not null;

    [Fact]
    public void The_report_stands_before_the_land()
    {
        Lose();
        Assert.True(WorldStage.Current.Land!.Active);
    }

    /// <summary>After the last round the server judges who is better off, if that is still open.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nobody_has_judged_where_a_whole_side_has_fallen(bool hasFallen)
    {
        Lose(() => new GameVideoRound
        {
            count = Battle.Record.maxRound,
            actions = hasFallen
                ? [new GameVideoBuffAction { allTargetState = [.. Battle.One.All.Select(static pet => new ActionState { id = pet.Id, hp = -pet.Record.hp, dead = true })] }]
                : [],
        });
        Assert.Equal(!hasFallen, Told.Contains("已达最大回合数，系统判定对方获胜"));
    }

    /// <summary>To save memory the land is gone during a battle, and the world takes a while to come back.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_forge_stays_open(bool savesMemory)
    {
        SystemSetting.LowMemory = savesMemory;
        Lose().OnUpgradeClick();
        StepUntil(static () => IsInWorld);
        Play.Step(60);
        Assert.Equal((UITabViewController.FUN_INTENSIFY, false), (ProxyMainModule.CurrFunType, IsInLobby));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_lobby_comes_after_the_gate_of_new_pets(bool savesMemory)
    {
        SystemSetting.LowMemory = savesMemory;
        Lose().OnPetCaptureClick();
        StepUntil(static () => IsInWorld);
        Play.Step(60);
        Assert.Equal((true, false), (SceneObject.FindAny<PetDrawEx2Controller>() is not null, IsInLobby));
        ProxyPetDrawModule.Close();
        Play.Step(10);
        Assert.True(IsInLobby);
    }

    /// <param name="last">The round in which he loses; the first one if nothing else is said.</param>
    PvPGameReportController Lose(Func<GameVideoRound>? last = null)
    {
        Enter();
        Play.Server.Module<CrossModule>().signup(Player);
        StepUntil(static () => IsChoosing);
        var round = last?.Invoke() ?? new GameVideoRound { count = 1, actions = [] };
        (round.over, round.winId) = (true, Battle.Other.Id);
        Play.Server.Push(round, Player);
        StepUntil(static () => SceneObject.FindAny<PvPGameReportController>() is not null);
        return SceneObject.FindAny<PvPGameReportController>()!;
    }
}
