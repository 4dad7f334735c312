/*
 * Plays a new account from the choice of a hero through the first battle into the world, once
 * undisturbed, once with a broken link and once with the game closed. After the hero and the pet
 * are chosen, one long wait does the playing: its condition is called again and again, and clicks
 * on dialogues, the skill button and windows as they turn up. It also notes how far the battle got
 * and whether the land was back for the story, which is checked at the end.
 */
using Game.App;
using Game.Tests.App;

namespace Game.Tests.Battle;

public class OpeningBattleTests : RoadTest
{
    public OpeningBattleTests() => Fights = true;

    /// <summary>Whoever has no idea what to do yet presses the red button, and gets into the world all the same.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData("loses his link")]
    [InlineData("closes the game")]
    public void A_new_player_comes_through_his_first_battle_into_the_world(string? mishap)
    {
        Begin(makesHeroes: false);
        Play.Server.Dice = new Random(5);
        LogIn();
        // The test types no name; it waits until the field holds at least two characters.
        StepUntil(() => SceneObject.FindAny<ChoseRole>()?.InputNameLbl.Value.Length > 1);
        var role = SceneObject.FindAny<ChoseRole>()!;
        Click("HeroPanel/Card/BeginGameBtn");
        StepUntil(() => role.SelectPetPanel.Node.Active);
        SceneObject.FindAll<PetView>()[1].OnClick();
        StepSeconds(0.5);
        Click("SelectPetPanel/BottomPlace/mBtnBeginGame");
        var (rounds, frame, isLandBack) = (0, 0, false);
        StepUntil(() =>
        {
            // Nobody presses faster than he can see what comes of it.
            if (++frame % 30 == 0 && StoryNPCDialogue.CurrentNpcDialogue is { Node.ActiveInHierarchy: true } line)
                line.OnCloseClick();
            if (frame % 30 == 0 && SceneObject.FindAny<BattleController>() is { isInBattle: false, battleNetworkHandler.instController.gameVideo: not null } stage)
            {
                // The stage counts from 0, so battleRound 1 makes this 2. The maximum keeps the
                // highest round when the battle begins again after a mishap.
                rounds = Math.Max(rounds, stage.battleRound + 1);
                stage.SkillButton();
                if (mishap is not null && rounds == 2)
                {
                    if (mishap == "loses his link")
                        Cut();
                    else
                    {
                        // He begins it again, from its story on.
                        Leave();
                        LogIn();
                        SkipStory();
                    }
                    // Makes the mishap happen once; rounds stays at 2 for a while, and the next
                    // press would otherwise trigger it again.
                    mishap = null;
                }
            }
            if (SceneObject.FindAny<WindowView>() is not null)
                Click("Ok");
            // Stays true once seen. The story before the battle doesn't count, since rounds must
            // have passed 1.
            isLandBack |= rounds > 1 && WorldManager.GameStartPlotMode && WorldStage.Current.Land is { Active: true };
            return WorldsEntered > 0;
        }, seconds: 600);
        Play.Step(2);
        Assert.InRange(rounds, 2, 10);
        Assert.Null(SceneObject.FindAny<BattleController>());
        Assert.True(isLandBack, "The story after the battle was told on no land.");
        Assert.Equal([1601013, 1601014], Play.Server.Players.Single().Record.playerPlots);
    }
}
