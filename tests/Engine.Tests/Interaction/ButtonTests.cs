/*
 * Checks what a press or click on a node sets off: named operations called through ButtonMessage,
 * the looks of a Button, and the shift of a caption by PressOffset. The receivers keep a list of
 * calls, so the assertions cover order as well as number. Their handlers are private and are
 * reached by name, so renaming one breaks its test.
 */
namespace Engine.Tests;

public class ButtonTests : InterfaceTest
{
    public sealed class Shop : Component
    {
        public List<string> Calls = [];

        /// <summary>
        /// The message for this operation has no Argument, and the handler gets the clicked node
        /// instead.
        /// </summary>
        void OnBuy(SceneObject clicked)
        {
            Calls.Add("buy " + clicked.Name);
            // Changes the message while it is being carried out, so the next click calls OnSell.
            clicked.Get<ButtonMessage>()!.Operation = "OnSell";
        }

        void OnSell() => Calls.Add("sell");

        void OnItem(string item) => Calls.Add(item);
    }

    public sealed class Opened : Component
    {
        public List<string> Calls = [];

        protected override void OnStart() => Calls.Add("start");

        void OnClick() => Calls.Add("click");
    }

    [Fact]
    public void What_opens_under_the_pointer_starts_before_it_is_clicked()
    {
        var opened = Box("opened").Add<Opened>();
        // No step comes between adding the component and this click, so OnStart has to be made up
        // for before OnClick.
        Click(opened.Node);
        Assert.Equal(["start", "click"], opened.Calls);
    }

    [Fact]
    public void Messages_call_in_order_and_may_be_changed_by_the_operation_they_call()
    {
        var shop = Root.Add<Shop>();
        var button = Box("button");
        var message = (ButtonMessage)button.Add(new ButtonMessage { Target = Root, Operation = "OnBuy" });
        button.Add(new ButtonMessage { Target = Root, Operation = "OnItem", Argument = "shoes" });
        button.Add(new ButtonMessage { Target = Root, Operation = "OnItem", Argument = "down", When = ButtonEvent.Press });
        // Without a Target this message does not reach the shop, and the clicks go on without an
        // exception.
        button.Add(new ButtonMessage { Operation = "OnItem" });
        Click(button);
        Click(button);
        // The press message was added third but comes first, since pressing precedes the click.
        // The others keep the order in which they were added.
        Assert.Equal(["down", "buy button", "shoes", "down", "sell", "shoes"], shop.Calls);

        shop.Calls.Clear();
        message.Enabled = false;
        Click(button);
        Assert.Equal(["down", "shoes"], shop.Calls);
    }

    [Fact]
    public void A_button_shows_what_it_is_and_takes_clicks_only_when_usable()
    {
        var node = Box("button");
        var face = node.AddChild("Face").Add<Sprite>();
        face.SpriteName = "red";
        var caption = node.AddChild("Label").Add<Label>();
        var button = (Button)node.Add(new Button { DisabledColour = Colour.Black, PressedSprite = "red_pressed", DisabledCaptionColour = Colour.Black });
        // Set after the button was added: the button's colour changes must leave this alpha of 0.5
        // as it is.
        face.Alpha = 0.5f;

        Press(PixelOf(node));
        Step();
        Assert.Equal(("red_pressed", Colour.White with { A = 0.5f }), (face.SpriteName, face.Colour));
        Release(PixelOf(node));
        Step();
        Assert.Equal("red", face.SpriteName);

        button.IsUsable = false;
        // Empties the record, so that only what the unusable button is told remains.
        TakeTold();
        StepSeconds(0.5);
        Click(node);
        Assert.Equal(("a deselect", Colour.Black with { A = 0.5f }, Colour.Black), (TakeTold().Replace("button", "a"), face.Colour, caption.Colour));
        button.LooksUsable = true;
        // LooksUsable changes the colours at once, without a step, but leaves the button closed to
        // clicks.
        Assert.Equal((Colour.White with { A = 0.5f }, Colour.White, false), (face.Colour, caption.Colour, button.TakesClicks));
    }

    [Fact]
    public void A_pressed_caption_moves_and_comes_back_however_the_press_ends()
    {
        var node = Box("button");
        var caption = node.AddChild("Caption");
        var offset = (PressOffset)node.Add(new PressOffset { Moved = caption });
        Press(PixelOf(node));
        Step();
        Assert.Equal(-5, caption.LocalPosition.Y);
        Release(PixelOf(node));
        Press(PixelOf(node));
        Step();
        // Switched off in the middle of a press, the component has to put the caption back itself,
        // at once.
        offset.Enabled = false;
        Assert.Equal(0, caption.LocalPosition.Y);
        Release(PixelOf(node));
        StepSeconds(0.2);
        // The release after that must not move the caption back a second time, which would leave
        // it at 5.
        Assert.Equal(0, caption.LocalPosition.Y);
    }
}
