using System.Numerics;
using Game.Tests.App;

namespace Game.Tests.Links;

/// <summary>The link breaks, and the player asks to be let in again.</summary>
public abstract class LostLinkTest : RoadTest
{
    protected LostLinkTest() => WalksOn = true;

    /// <summary>Nothing keeps the player from walking on.</summary>
    protected static bool IsFree => IsInWorld && XSocket.IsOnLink && !BattleManager.IsBattlePlaying() && !UIManager.UILOCK && !UIManager.Instance.HeroBound.IsHeld
        && !RequestLoadingTip.Current.IsShown && !GamePauseController.Instance.IsPause() && SceneObject.FindAny<DialogView>() is null;

    private protected PracticeServer.Player Player => Play.Server.Players.Single(static player => player.Token == "云舟");

    protected void Enter(string name)
    {
        Begin(makesHeroes: true);
        Play.Server.Dice = new Random(1);
        LogIn(name);
        AwaitFreedom("at the start");
    }

    /// <summary>The link breaks, something happens, and he is let in again.</summary>
    protected void Lose(Action meanwhile)
    {
        Cut();
        Play.Step();
        meanwhile();
        AwaitFreedom("after the link was lost");
    }

    /// <summary>The same, but he leaves open what is open.</summary>
    protected void Return(Action? meanwhile = null)
    {
        var returns = Logons();
        Cut();
        Play.Step();
        meanwhile?.Invoke();
        StepUntil(() =>
        {
            AnswerQuestions();
            return Logons() > returns;
        });
        Play.Step(20);

        int Logons() => Play.Asked.Count(static request => request.action == "/player/logon");
    }

    protected void PassDay()
    {
        Loop.Step(1f / GameLoop.FramesPerSecond, (float)TimeSpan.FromDays(1).TotalSeconds);
        // All of that has been told in one frame.
        Play.Step(100);
    }

    /// <summary>Does what he is asked, and walks as soon as he can.</summary>
    protected void AwaitFreedom(string moment)
    {
        for (var frame = 0; frame < 10 || !IsFree; frame++)
        {
            Assert.True(frame < 90 * GameLoop.FramesPerSecond,
                $"{moment}: mode {UIManager.Instance.UIMode}, link {XSocket.IsOnLink}, in the world {IsInWorld}, held by {UIManager.Instance.Lock}\n" + string.Join('\n', Lines.TakeLast(20)));
            Play.Step();
            AnswerQuestions();
            if (IsAtLogin && SceneObject.FindAny<DialogView>() is null)
                LogIn();
            if (frame % 5 == 0)
                Thread.Sleep(1);
        }
        var (hero, entrance) = (WorldManager.Instance.GetHeroView()!, WorldManager.Instance.worldModel!.sceneDto!.sceneMap!);
        var (place, goal) = (hero.Position, new Vector3(entrance.x, hero.Position.Y, entrance.y));
        hero.Get<PlayerView>()!.WalkToPoint(Vector3.Distance(place, goal) < 1 ? goal + new Vector3(0, 0, -3) : goal);
        Play.Step(20);
        Assert.True(Vector3.Distance(place, hero.Position) > 0.5f, $"{moment}: he doesn't walk");
    }

    protected void AnswerQuestions()
    {
        if (SceneObject.FindAny<DialogView>()?.Node.FindChild("Ok") is { ActiveInHierarchy: true } answer)
            Loop.Click(answer);
    }
}
