/*
 * Builds a scrolling row of six buttons and checks that the one nearest the resting point is
 * chosen, lit up and told to the callback. The constructor puts the scroll view, grid and centring
 * together, calls Init before it adds buttons, and lets the strip settle, so the first choice is
 * already in _told when a test begins.
 */
using System.Numerics;

namespace Game.Tests.UI;

public class FunctionStripTests : ScreenTest
{
    readonly List<string> _told = [];
    readonly BtnScrollBarController _strip;
    readonly List<UIFunObject> _buttons;

    public FunctionStripTests()
    {
        var view = Layer.AddChild("View").Add<ScrollView>();
        (view.ScrollsX, view.ScrollsY, view.Panel.ClipSize) = (true, false, new Vector2(1000, 200));
        var row = view.Node.AddChild("Row").Add<Grid>();
        row.CellSize = new Vector2(230, 0);
        _strip = (BtnScrollBarController)Layer.AddChild("Strip").Add(new BtnScrollBarController { btnPanel = view, _btnContainer = row, _uiCenter = row.Node.Add<CentreOnChild>() });
        _strip.Init(_told.Add);
        _buttons = [.. Enumerable.Range(0, 6).Select(i => _strip.AddBtn($"Fun_{i}")!)];
        StepSeconds(1.5);
    }

    /// <summary>
    /// One sign for each button: plus when it has full size and is white, minus otherwise.
    /// </summary>
    string Bright => string.Concat(_buttons.Select(static button => button.go.LocalScale.X == 1 && button.bg.Colour == Colour.White ? "+" : "-"));

    [Fact]
    public void The_function_in_the_middle_is_chosen()
    {
        Assert.Equal("+-----", Bright);
        _strip.onRightBtn();
        StepSeconds(1.5);
        Assert.Equal("-+----", Bright);
        _strip.onLeftBtn();
        StepSeconds(1.5);
        _strip.onLeftBtn();
        StepSeconds(1.5);
        Assert.Equal("+-----", Bright);
        // Far from the chosen one a button stays as it was.
        _strip.btnPanel.Move(new Vector2(-3 * 230 - 40, 0));
        // The row was moved by 3 * 230 + 40 = 730, which is 40 past the fourth button at 690, so
        // the strip settles on Fun_3.
        _strip._uiCenter.Recentre();
        StepSeconds(1.5);
        Assert.Equal("+--+--", Bright);
        // The second step to the left had nowhere to go, yet Fun_0 is told again.
        Assert.Equal(["Fun_0", "Fun_1", "Fun_0", "Fun_0", "Fun_3"], _told);
    }

    [Fact]
    public void A_strip_can_come_to_rest_beside_its_middle()
    {
        // Moves the resting point 400 to the left of the middle; the chosen button must come to
        // rest there.
        _strip._uiCenter.Offset = new Vector2(-400, 0);
        _strip._uiCenter.Recentre();
        StepSeconds(1.5);
        Assert.Equal(("Fun_0", -400), (_told[^1], (int)MathF.Round(Layer.ToLocal(_buttons[0].Node.Position).X)));
    }
}
