using Game.Tests.App;
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Links;

/// <summary>The server refuses what a button asks for, or never says a word.</summary>
public class FailedDeedTests : LostLinkTest
{
    /// <summary>Nobody waits for these, or what has opened lies over the button.</summary>
    static readonly string[] Others = ["/challenge/quit", "/cross/scoreRank", "/goldWelfare/welfare", "/guild/getAllGuild", "/pet/getCallTime", "/petDraw/exit"];

    readonly List<string> _told = [];

    [Theory]
    [InlineData("服务器繁忙")]
    [InlineData("")]
    public void Who_fails_hears_it_once_and_may_try_again(string reason)
    {
        var answer = reason == "" ? Answers.Silence : Answers.Error(reason);
        Enter("百灵");
        Play.Server.Module<GuildModule>().Found(Play.Server.Player("百灵"), "云海盟");
        TipManager.Current.Told += (text, _, _) =>
        {
            // What may have led him elsewhere brings him back over a new link.
            if (text is not ("正在尝试重新连接" or "重新登录成功"))
                _told.Add(text);
        };
        List<string> wrong = [];
        var failed = 0;
        // From the settings he would log out, and who escorts goods can't do much else.
        foreach (var (name, _, open, _) in AllScreens.OfPlayers.Where(static screen => screen.IsPlain && !screen.Name.StartsWith("Tab_Sys_", StringComparison.Ordinal)
            && screen.Facade != typeof(ProxyEscortModule)).ToList())
            for (var number = 0; ; number++)
            {
                AllScreens.TakeAway();
                Play.Step();
                open();
                Play.Step(20);
                if (AllScreens.Buttons is var buttons && number >= buttons.Count)
                    break;
                var button = buttons[number].Node;
                var path = button.Path;
                _told.Clear();
                if (Press(button, answer) is not { } action || Others.Contains(action))
                    continue;
                failed++;
                if (_told.Count != 1)
                    wrong.Add($"{name}, {path}: {action} tells {string.Join(" | ", _told)}");
                if (RequestLoadingTip.Current.IsShown || UIManager.UILOCK || GamePauseController.Instance.IsPause())
                    wrong.Add($"{name}, {path}: {action} holds the player");
                // A tab that is open does nothing more.
                if (!button.IsDestroyed && button.ActiveInHierarchy && button.Get<UITabButton>() is null && button.Get<TabItem>() is null && Press(button, answer) != action)
                    wrong.Add($"{name}, {path}: {action} can't be asked again");
            }
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
        Assert.InRange(failed, 50, int.MaxValue);
    }

    /// <summary>Presses a button; the first thing that it asks for gets this answer.</summary>
    string? Press(SceneObject button, Answer answer)
    {
        var (asked, action) = (Play.Server.Asked, (string?)null);
        Play.Server.Asked = request =>
        {
            asked!(request);
            if (action is not null || request.action is "/scene/planWalk" or "/scene/verifyWalk")
                return;
            action = request.action;
            // What only asks is asked twice.
            Play.Server.Script(action, answer, answer == Answers.Silence ? 2 : 1);
        };
        Loop.Click(button);
        Play.Step(10);
        if (action is null && AllScreens.Confirmation is { } confirm)
        {
            Loop.Click(confirm);
            Play.Step(10);
        }
        if (action is not null && answer == Answers.Silence)
        {
            // A second for each frame.
            Play.Slowness = GameLoop.FramesPerSecond;
            Play.Step(50);
            Play.Slowness = 1;
            Play.Step(20);
        }
        Play.Server.Asked = asked;
        return action;
    }
}
