/*
 * Follows a player from login into his first scene while the answer to the scene request is
 * refused, missing, damaged or names a land without assets. AskForScene scripts that answer, logs
 * in and returns as soon as the request has been made, so each test takes over before its outcome
 * is known. IsInScene is the common sign of success. The last test covers the windows that greet a
 * player who was away.
 */
using Game.App;
using PracticeServer;
using PracticeServer.Web;

namespace Game.Tests.App;

/// <summary>What a player finds in his first scene, and what becomes of him when it does not come.</summary>
public class FirstSceneTests : RoadTest
{
    const string Enter = "/scene/enter";

    public FirstSceneTests() => WalksOn = true;

    /// <summary>
    /// False as long as the hero has no view, the view has no PlayerView, or the change of scene is
    /// not yet finished to the eye, so it can be polled from the first frame on.
    /// </summary>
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
        // The second login reaches the scene only because the scripted refusal was used up by the
        // first.
        LogIn();
        StepUntil(static () => IsInScene);
    }

    [Fact]
    public void A_lost_link_is_asked_about_and_can_be_had_again()
    {
        AskForScene(Answers.Silence);
        // The silence leaves the request open, so the link is cut while the client is still
        // waiting for its scene.
        Cut();
        StepUntil(static () => SceneObject.FindAny<WindowView>() is not null);
        // The question must appear in place of a return to the login, since its Ok is expected to
        // lead straight into the scene.
        Assert.Null(SceneObject.FindAny<Login>());
        StepSeconds(0.5);
        Click("Ok");
        StepUntil(static () => IsInScene);
        Assert.False(UIManager.UILOCK);
    }

    /// <summary>
    /// Each row damages the hero's entry in another way: no entry, coordinates that are no finite
    /// numbers, a foreign scene id, or finite coordinates far outside. The text only names the case
    /// in the output.
    /// </summary>
    public static TheoryData<string, Action<SceneDto>> Gaps => new()
    {
        { "left out", static scene => scene.playerDtos.Clear() },
        { "nowhere", static scene => scene.playerDtos.ForEach(static player => (player.x, player.y) = (float.NaN, float.PositiveInfinity)) },
        { "in another scene", static scene => scene.playerDtos.ForEach(static player => player.sceneId = 1) },
        { "off the map", static scene => scene.playerDtos.ForEach(static player => (player.x, player.y) = (900, -900)) },
    };

    [Theory]
    [MemberData(nameof(Gaps))]
    public void A_hero_without_a_place_comes_in_at_the_entrance(string gap, Action<SceneDto> damage)
    {
        AskForScene((client, request) =>
        {
            // The server's real scene is built first and damaged just before the reply, so
            // everything but the hero's place is as usual.
            var scene = Play.Server.Module<PracticeServer.Modules.SceneModule>().enter(client.Player!, client.Player!.Record.sceneId);
            damage(scene);
            client.Reply(request, scene);
        });
        StepUntil(static () => IsInScene);
        var (hero, entrance) = (WorldManager.Instance.GetHeroView()!.Position, WorldManager.Instance.worldModel!.sceneDto!.sceneMap!);
        // The map's y is compared with the hero's Z. The two distances are added and must stay
        // below 0.01, which a NaN position fails as well, because comparisons with NaN are false.
        Assert.True(Math.Abs(hero.X - entrance.x) + Math.Abs(hero.Z - entrance.y) < 0.01, $"{gap}: {hero}");
    }

    /// <summary>The server says where he stands before he comes, or only then.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_land_that_this_client_does_not_have_is_told_and_leaves_him_where_he_is(bool isKnownBefore)
    {
        // In the first case the player's own data names land 99999 before a scene is requested. In
        // the second the login is normal and only the scene's answer carries that id.
        if (isKnownBefore)
        {
            Begin(makesHeroes: true);
            LoginManager.Instance.playerArrived += Displace;
            LogIn();
        }
        else
            AskForScene(Answers.Reply(static () => new SceneDto { id = 99999, playerDtos = [], personalNpcStates = [], commonNpcStates = [], name = "" }));
        StepUntil(static () => SceneObject.FindAny<DialogView>() is not null);
        StepSeconds(1);
        Assert.Contains("文件加载错误", SceneObject.FindAny<DialogView>()!.infoLabel.Text);
        Assert.Contains(Lines, static line => line.Contains("CheckSceneAsset false 99999"));
        Assert.Equal(0, ScreenFadeInOut.Current.Alpha);
        // Must go before the next login, or the hero would be displaced again. In the second case
        // nothing was added and the removal does nothing.
        LoginManager.Instance.playerArrived -= Displace;
        Click("Ok");
        AwaitLogin();
        LogIn();
        StepUntil(static () => IsInScene);
        var scene = WorldManager.Instance.worldModel!.sceneDto!;
        // From here the hero stands in a good scene, and the missing land is tried by a ready
        // scene and then by its id. Both must leave him there with the lock released, and the
        // first must keep the old scene data.
        WorldManager.Instance.EnterWithSceneDto(new SceneDto { id = 99999, playerDtos = [], personalNpcStates = [], commonNpcStates = [], name = "" }, -1);
        StepSeconds(3);
        Assert.True(IsInScene && !UIManager.UILOCK);
        Assert.Equal(scene, WorldManager.Instance.worldModel!.sceneDto);
        Lines.Clear();
        List<string> told = [];
        // Listens only from here on, so Single counts the messages of this one attempt: it must be
        // told, and not twice.
        TipManager.Current.Told += (text, _, _) => told.Add(text);
        WorldManager.Instance.Enter(99999, -1, false);
        StepSeconds(1);
        Assert.Single(told, static text => text.Contains("文件加载错误"));
        Assert.True(IsInScene && !UIManager.UILOCK);

        // Adding and removing convert the same static method, and such delegates compare equal, so
        // the removal finds the one that was added.
        static void Displace(QVPlayerDto player) => player.sceneId = 99999;
    }

    [Fact]
    public void Who_was_away_hears_what_that_has_brought_him_and_the_news()
    {
        Begin(makesHeroes: true);
        using var web = new WebServer(0);
        _ = web.Run(static target => target.Contains("/global_announcements") ? """{"list":[{"id":1}]}"""u8.ToArray() : null);
        // The web address and the player's record must both be set before the login, which is when
        // the client looks at them.
        GameInfo.CHANNEL_ROOT = web.Address;
        var player = Play.Server.Player("云舟").Record;
        (player.grade, player.offlineTime) = (20, 5);
        LogIn();
        StepUntil(static () => SceneObject.FindAny<NoticesController>() is not null);
        // No frame is stepped after the notices were found, so both windows must exist at the same
        // moment.
        Assert.NotNull(SceneObject.FindAny<OfflineExp>());
    }
}
