using Game.Tests.App;

namespace Game.Tests.Links;

/// <summary>The line is slow: what a button has asked for comes when its screen is gone, or has been opened anew.</summary>
public class LateAnswerTests : RoadTest
{
    public LateAnswerTests() => WalksOn = true;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_answer_that_comes_too_late_harms_nobody(bool opensAnew)
    {
        Begin(makesHeroes: true);
        Play.Server.Dice = new Random(1);
        LogIn("百灵");
        StepUntil(static () => IsInWorld);
        Play.Step(60);
        List<string> mistakes = [];
        var late = 0;
        // From the settings he would log out.
        var tabs = AllScreens.Tabs.Where(static tab => !tab.Name.StartsWith("Tab_Sys_", StringComparison.Ordinal));
        foreach (var (name, _, open, _) in AllScreens.Facades.Where(static screen => screen.IsPlain).Concat(tabs).ToList())
            for (var number = 0; ; number++)
            {
                AllScreens.TakeAway();
                open();
                Play.Step(15);
                if (AllScreens.Buttons is var buttons && number >= buttons.Count)
                    break;
                var (path, asked) = (buttons[number].Node.Path, Play.Asked.Count);
                Press(buttons[number].Node);
                if (AllScreens.Confirmation is { } confirm)
                    Press(confirm);
                AllScreens.TakeAway();
                if (opensAnew)
                    open();
                Play.Step(15);
                late += Play.Asked.Count > asked ? 1 : 0;
                if (Lines.Any(static line => line.Contains("Exception", StringComparison.Ordinal)))
                    mistakes.Add($"{name}, {path}: {string.Join(" | ", Lines.Where(static line => line.Contains("Exception", StringComparison.Ordinal)))}");
                Lines.Clear();
            }
        TakeErrors();
        Assert.True(mistakes.Count == 0, string.Join('\n', mistakes));
        // Fewer, and hardly a button would have asked for something.
        Assert.InRange(late, 50, int.MaxValue);

        void Press(SceneObject button)
        {
            Loop.Click(button);
            Play.Step();
            // A question takes some frames to stand still.
            Play.Delay = 12;
            Play.Step(8);
        }
    }
}
