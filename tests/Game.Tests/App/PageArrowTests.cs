/*
 * Opens the players' screens one after the other, finds each label that reads like a page number
 * with an arrow on either side, and compares the arrows with the number. Mistakes are gathered and
 * reported together, and the screens are closed before the next one opens.
 */
using System.Text.RegularExpressions;

namespace Game.Tests.App;

/// <summary>The arrows beside the number of a page, in every list that has pages.</summary>
public partial class PageArrowTests : RoadTest
{
    public PageArrowTests() => WalksOn = true;

    [Fact]
    public void An_arrow_that_leads_nowhere_is_grey()
    {
        Begin(makesHeroes: true);
        LogIn("百灵");
        StepUntil(static () => IsInWorld);
        Play.Step(60);
        List<string> mistakes = [];
        var lists = 0;
        // Lists that are reached only from inside another screen or need arguments, so they get
        // openers of their own.
        Opener[] inside =
        [
            new("choice of a pet", typeof(ProxyChosePet), static () => ProxyChosePet.Open(PetCageModel.Instance.getPets(), static (_, _) => { })),
            new("players nearby", typeof(ProxyMapAndScenesModule), static () =>
            {
                ProxyMapAndScenesModule.Open();
                SceneObject.FindAny<MapAndScenesWinController>()!.OnSceneBtn();
                GameLoop.Current.Step();
                SceneObject.FindAny<ScenesPlayerController>()!.OnShowWin();
            }),
        ];
        foreach (var (name, _, open, _) in AllScreens.OfPlayers.Concat(inside).ToList())
        {
            open();
            Play.Step(20);
            foreach (var label in LayerManager.getUILayer()!.GetAllBelow<Label>(withInactive: false))
                if (PageOf().Match(label.Text) is { Success: true } page && Beside(label, "Lhs", "Back") is { } back && Beside(label, "Rhs", "On") is { } on)
                {
                    var (number, count) = (int.Parse(page.Groups[1].Value), int.Parse(page.Groups[2].Value));
                    lists++;
                    // At "1/3" only the arrow onwards may be usable, at "3/3" only the one back,
                    // and at "1/1" neither.
                    if ((back.IsUsable, on.IsUsable) != (number > 1, number < count))
                        mistakes.Add($"{name}: {label.Text} {back.IsUsable} {on.IsUsable}");
                }
            UIManager.Instance.CloseOtherModule();
            ModuleManager.Instance.ClearAllModules();
            Play.Step(2);
        }
        Assert.True(mistakes.Count == 0, string.Join('\n', mistakes));
        // Without a lower bound the test would also pass if no list were found.
        Assert.InRange(lists, 10, int.MaxValue);
    }

    /// <summary>
    /// Looks beside the label under either name, and gives null when neither is there.
    /// </summary>
    static Button? Beside(Label label, string name, string otherName) =>
        (label.Node.Parent?.FindChild(name) ?? label.Node.Parent?.FindChild(otherName))?.Get<Button>();

    /// <summary>
    /// Takes "2/5", "2 / 5" and "2/5 (", but not "2/5 pieces".
    /// </summary>
    [GeneratedRegex(@"^(\d+) ?/ ?(\d+)( \(|$)")]
    private static partial Regex PageOf();
}
