/*
 * Checks three small pieces that write to or measure labels: a ground that grows with its text, a
 * link with a line of underscores under it, and a countdown. Each test builds its own nodes and
 * reads the result back from the sprite or label.
 */
using System.Numerics;

namespace Game.Tests.UI;

public class LabelPieceTests : GameTest
{
    [Theory]
    [InlineData("一\n二", 70)]
    [InlineData("一", 50)]
    [InlineData("", 50)]
    public void A_ground_is_as_high_as_its_text(string text, float height)
    {
        var node = new SceneObject("Text");
        var ground = node.AddChild("Ground").Add<Sprite>();
        var label = node.AddChild("Label").Add<Label>();
        (label.TextHeight, label.Text) = (20, text);
        node.Add<LabelAdapter>();
        Step();
        // The height is 20 for each line plus 30: two lines give 70, and empty text counts as one
        // line with 50.
        Assert.Equal(new Vector2(200, height), ground.Size);
    }

    [Theory]
    [InlineData("abc", "[ff0000]abc[-]", "[ff0000]______")]
    [InlineData("", "[ff0000][-]", "")]
    public void A_line_is_as_long_as_its_text(string text, string content, string line)
    {
        var node = new SceneObject("Link");
        var link = (LabelWithUnderLine)node.Add(new LabelWithUnderLine { contentLabel = node.AddChild("Text").Add<Label>(), underLineLabel = node.AddChild("Line").Add<Label>() });
        link.SetContent(text, "ff0000", 20, Pivot.Left);
        Assert.Equal((content, line), (link.contentLabel.Text, link.underLineLabel.Text));
    }

    [Fact]
    public void A_countdown_ends_at_nothing()
    {
        var label = new SceneObject("Time").Add<Label>();
        label.Node.Add(new TowerTimer { MIX_TOWERMINUTE = 2 });
        List<string> shown = [];
        for (var second = 0; second < 125; second++)
        {
            // The first pass steps a single frame, so entry 0 is the start value; each later pass
            // adds one second.
            Step(second == 0 ? 1 : GameLoop.FramesPerSecond);
            shown.Add(label.Text);
        }
        Assert.Equal(["02:00", "01:59", "01:01", "01:00", "00:59", "00:00", "00:00"], new[] { 0, 1, 59, 60, 61, 120, 124 }.Select(second => shown[second]));
    }
}
