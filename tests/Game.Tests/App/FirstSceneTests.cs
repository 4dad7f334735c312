using Game.App;
using PracticeServer;

namespace Game.Tests.App;

/// <summary>What becomes of a player whose first scene does not come.</summary>
public class FirstSceneTests : RoadTest
{
    const string Enter = "/scene/enter";

    public FirstSceneTests() => WalksOn = true;

    static bool IsInScene => WorldManager.Instance.GetHeroView()?.Get<PlayerView>() is { } hero && hero.IsSceneChangeVisualReady();

    void AskForScene(Answer answer)
    {
        Begin(makesHeroes: true);
        Play.Server.Script(Enter, answer);
        LogIn();
        StepUntil(() => Play.Asked.Exists(static request => request.action == Enter));
    }

    [Fact]
    public void A_refusal_leads_back_to_the_login_which_can_be_tried_again()
    {
        AskForScene(Answers.Error("此路不通"));
        StepUntil(static () => SceneObject.FindAny<Login>() is not null);
        AwaitLogin();
        Assert.Contains(SceneObject.FindAll<Label>(), static label => label.Text.Contains("此路不通"));
        Assert.False(UIManager.UILOCK);
        LogIn();
        StepUntil(static () => IsInScene);
    }

    [Fact]
    public void A_lost_link_is_asked_about_and_can_be_had_again()
    {
        AskForScene(Answers.Silence);
        Cut();
        StepUntil(static () => SceneObject.FindAny<WindowView>() is not null);
        Assert.Null(SceneObject.FindAny<Login>());
        StepSeconds(0.5);
        Click("Ok");
        StepUntil(static () => IsInScene);
        Assert.False(UIManager.UILOCK);
    }
}
