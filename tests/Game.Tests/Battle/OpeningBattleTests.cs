using Game.App;
using Game.Battle;
using Game.Tests.App;

namespace Game.Tests.Battle;

public class OpeningBattleTests : RoadTest
{
    public OpeningBattleTests() => Fights = true;

    /// <summary>Whoever has no idea what to do yet presses the red button, and gets into the world all the same.</summary>
    [Fact]
    public void A_new_player_comes_through_his_first_battle_into_the_world()
    {
        Begin(makesHeroes: false);
        Play.Server.Dice = new Random(5);
        LogIn();
        StepUntil(() => SceneObject.FindAny<ChoseRole>()?.InputNameLbl.Value.Length > 1);
        var role = SceneObject.FindAny<ChoseRole>()!;
        Click("HeroPanel/Card/BeginGameBtn");
        StepUntil(() => role.SelectPetPanel.Node.Active);
        SceneObject.FindAll<PetView>()[1].OnClick();
        StepSeconds(0.5);
        Click("SelectPetPanel/BottomPlace/mBtnBeginGame");
        var rounds = 0;
        StepUntil(() =>
        {
            if (SceneObject.FindAny<BattleController>() is { isInBattle: false, battleNetworkHandler.instController.gameVideo: not null } stage)
            {
                rounds = Math.Max(rounds, stage.battleRound + 1);
                stage.SkillButton();
            }
            return WorldsEntered > 0;
        }, seconds: 600);
        Play.Step(2);
        Assert.InRange(rounds, 2, 10);
        Assert.Null(SceneObject.FindAny<BattleController>());
        Assert.Equal([1601013, 1601014], Play.Server.Players.Single().Record.playerPlots);
    }
}
