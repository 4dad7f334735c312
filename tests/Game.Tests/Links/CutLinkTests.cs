using PracticeServer.Modules;

namespace Game.Tests.Links;

/// <summary>The link breaks in the worst moment, whichever that is. The player asks to be let in again, and has to walk on.</summary>
public class CutLinkTests : LostLinkTest
{
    const int Village = 1340, Beyond = 1341;

    static WorldManager World => WorldManager.Instance;

    [Fact]
    public void During_a_change_of_scene() => CutAgainAndAgain(1, static () => World.Enter(World.worldModel!.sceneDto!.id == Village ? Beyond : Village, -1, false));

    [Fact]
    public void During_a_reconnect() => CutAgainAndAgain(1, () =>
    {
        Cut();
        StepUntil(static () => SceneObject.FindAny<DialogView>() is not null);
        AnswerQuestions();
    });

    [Fact]
    public void During_a_login() => CutAgainAndAgain(7, () =>
    {
        Leave();
        LogIn();
    });

    [Fact]
    public void During_a_battle() => CutAgainAndAgain(43, () =>
    {
        BattleController.isAIManagement = true;
        Play.Server.Push(Play.Server.Module<PveModule>().Ambush(Player), Player);
    });

    /// <summary>Begins something and cuts the link, each time so many frames later, until it has ended before.</summary>
    void CutAgainAndAgain(int interval, Action begin)
    {
        Enter("云舟");
        for (var (frames, isOver) = (0, false); !isOver; frames += interval)
        {
            begin();
            for (var frame = 0; frame < frames; frame++)
            {
                Play.Step();
                AnswerQuestions();
            }
            isOver = frames > 0 && IsFree;
            Cut();
            AwaitFreedom($"cut after {frames} frames");
        }
    }
}
