/*
 * Lets the practice server refuse, ignore or hold back the questions a client asks at login, and
 * checks that the player still ends up with his data. LogInTo scripts one answer for all seven
 * questions before the login, so the first round of questions already meets it. Two tests then
 * look at the models or the bag. The third keeps its replies in a delegate, opens a screen too
 * early, releases the replies and compares the texts with those of a fresh opening.
 */
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.App;

/// <summary>What the client asks first after a login is refused, or nobody answers. The player must not come back to an empty bag.</summary>
public class FirstQuestionTests : RoadTest
{
    /// <summary>
    /// Known lists its checks in the same order, so the index in a failure of Assert.All points to
    /// the question that stayed unanswered. A new question needs its check at the same place there.
    /// </summary>
    static readonly string[] Questions =
        ["/pet/enterCage", "/backpack/getBackpack", "/mission/enter", "/friend/enter", "/illustration/pets", "/talent/enter", "/pet/petGrowthEnter"];

    public FirstQuestionTests() => WalksOn = true;

    /// <summary>Whether the answer to each has come.</summary>
    static bool[] Known =>
    [
        PetCageModel.Instance.GetPetsCount() > 0,
        PacketModel.Instance.GetBackpackDto()?.dtos is [_, ..],
        MissionManager.Instance.model.GetPlayerMissionDic().Count > 0,
        FriendModel.Instance.getFriendList() is not null,
        IllustrationModel.Instance.MetPetCount() > 0,
        UITalentManger.Instance.HasData,
        Game.Features.Pets.LingxiBeidouManager.Instance.HasOpen(1),
    ];

    static bool IsWaiting => RequestLoadingTip.Current.IsShown;

    /// <summary>
    /// The scripts must stand between Begin and LogIn: Begin makes the server, and the login sets
    /// off the questions. The answer is given up to the stated number of times, after which the
    /// server has to answer for itself.
    /// </summary>
    void LogInTo(Answer answer, int times)
    {
        Begin(makesHeroes: true);
        foreach (var question in Questions)
            Play.Server.Script(question, answer, times);
        LogIn("百灵");
        StepUntil(static () => IsInWorld);
    }

    /// <summary>
    /// A row holds the answer, how often it is given and the seconds of play allowed. With two
    /// errors the third asking is the first that can succeed. Two silences use up one whole round,
    /// so the data comes only if the client begins another.
    /// </summary>
    public static TheoryData<Answer, int, int> Failures => new()
    {
        { Answers.Error("服务器繁忙"), 2, 20 },
        // Each is asked twice before it counts as lost.
        { Answers.Silence, 2, 40 },
    };

    [Theory]
    [MemberData(nameof(Failures))]
    public void What_was_not_answered_is_asked_again(Answer answer, int times, int seconds)
    {
        LogInTo(answer, times);
        StepSecondsOfPlay(seconds);
        Assert.All(Known, Assert.True);
    }

    [Fact]
    public void Who_opens_his_bag_gets_it_at_once_or_hears_why_not()
    {
        // A hundred refusals outlast the client's own repetitions here, so the bag can't fill
        // behind the test's back and the refusal is still in force when it is opened.
        LogInTo(Answers.Error("服务器繁忙"), times: 100);
        StepUntil(static () => !IsWaiting);
        ProxyMainModule.OpenPacket();
        Play.Step(3);
        Assert.Equal(0, Filled());
        Assert.Contains("服务器繁忙", Told());
        ProxyMainModule.Close();

        // This script has to take precedence over the refusals still left for the same question,
        // otherwise the second opening would find the bag empty too.
        Play.Server.Script("/backpack/getBackpack", Answers.Reply(() => Play.Server.Module<BackpackModule>().getBackpack(Play.Server.Player("百灵"))));
        ProxyMainModule.OpenPacket();
        Play.Step(3);
        Assert.True(Filled() > 0);
    }

    /// <summary>A slow server answers when the screen is open already.</summary>
    [Theory]
    [InlineData("altar")]
    [InlineData("mixing")]
    [InlineData("attributes")]
    [InlineData("guild")]
    public void What_opens_before_the_answer_looks_afterwards_as_if_it_had_waited(string screen)
    {
        // Collects the replies instead of sending them. Calling it sends what has gathered, and it
        // is still null, so the call throws, if neither question was asked.
        Action? answers = null;
        List<SceneObject> windows = [];
        Begin(makesHeroes: true);
        var (server, player) = (Play.Server, Play.Server.Player("百灵"));
        var guild = server.Module<GuildModule>().Found(player, "云海盟");
        server.Script("/pet/enterCage", (client, request) => answers += () => client.Reply(request, server.Module<PetModule>().enterCage(player)), times: 2);
        server.Script("/guild/getGuildById", (client, request) => answers += () => client.Reply(request, server.Module<GuildModule>().getGuildById(player, guild.Record.guildId)), times: 2);
        LogIn("百灵");
        StepUntil(static () => IsInWorld);
        Open();
        // Taken before the replies go out. The texts must differ afterwards, or the final
        // comparison would also pass for a screen that shows nothing of the answer.
        var early = TextsOf(windows);
        answers!();
        Play.Step(20);
        var filled = TextsOf(windows);
        Assert.NotEqual(early, filled);
        // Closes what was opened early, so that the second opening builds the screen with the data
        // already there.
        ModuleManager.Instance.ClearAllModules();
        Open();
        Assert.Equal(TextsOf(windows), filled);

        void Open()
        {
            // The copy must be made before the screen opens, because whatever the layer holds
            // beyond it afterwards counts as the screen's windows.
            var others = Layer.Children.ToList();
            switch (screen)
            {
                case "altar":
                    ProxyGodAltarModule.Open();
                    break;
                case "mixing":
                    ProxyPetMixModule.Open();
                    break;
                case "attributes":
                    ProxyPetPropertyResetModule.Open();
                    break;
                default:
                    ProxyMainModule.OpenTab(UITabViewController.FUN_GUILD, UITabViewController.Tab_Guild_Member);
                    break;
            }
            windows = [.. Layer.Children.Except(others)];
            Play.Step(20);
        }
    }

    static int Filled() => SceneObject.FindAll<ItemCell>().Count(static cell => cell.dto is not null);

    string Told() => TextsOf([Layer]);

    /// <summary>
    /// Inactive nodes are left out. An active node without a label gives null, which Join turns
    /// into an empty line, so a node that appears or vanishes changes the result even without text.
    /// </summary>
    static string TextsOf(IEnumerable<SceneObject> windows) =>
        string.Join('\n', windows.SelectMany(static window => window.AllBelow()).Where(static node => node.ActiveInHierarchy).Select(static node => node.Get<Label>()?.Text));

    void StepSecondsOfPlay(int seconds) => Play.Step(seconds * GameLoop.FramesPerSecond);
}
