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

    PvPGameReportController Lose()
    {
        Enter();
        Play.Server.Module<CrossModule>().signup(Player);
        StepUntil(static () => IsChoosing);
        Play.Server.Push(new GameVideoRound { count = 1, over = true, winId = Battle.Other.Id, actions = [] }, Player);
        StepUntil(static () => SceneObject.FindAny<PvPGameReportController>() is not null);
        return SceneObject.FindAny<PvPGameReportController>()!;
    }
}
