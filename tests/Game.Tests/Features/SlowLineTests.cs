/*
 * Holds back the server's answers for a number of frames and checks what the interface does in
 * between: the clicked button stays down, the waiting circle comes late, and nothing opens that
 * the player has turned away from. Add puts a button on the screen whose Handler runs the given
 * action. ClickLate sets the delay, clicks, and lets a few frames go by. IsDown and HasCircle then
 * read the state on either side of the answer.
 */
using System.Numerics;
using PracticeServer;

namespace Game.Tests.Features;

/// <summary>An answer takes its time, and the player goes on meanwhile.</summary>
public class SlowLineTests : PetScreenTest
{
    const string Button = "Prefabs/ui/Button";

    /// <summary>What a screen's own handler would do.</summary>
    public sealed class Handler : Component
    {
        public Action Click = static () => { };

        /// <summary>
        /// No code here calls it: the click on the button's node reaches it, so the name has to
        /// stay as it is.
        /// </summary>
        void OnClick() => Click();
    }

    static bool HasCircle => SceneObject.FindAny<RequestWaitView>()!.CircleSprite.Node.Active;

    /// <summary>
    /// Success, refusal and a cut link are the three ways in which a request ends, and the button
    /// has to come up after each. MemberData needs this member public and static.
    /// </summary>
    public static TheoryData<Answer> Ends => [Answers.Reply(static () => new SuccessResponse()), Answers.Error("没有"), Answers.CutLink];

    [Theory]
    [MemberData(nameof(Ends))]
    public void What_was_clicked_stays_down_until_the_request_ends_and_a_circle_comes_when_that_takes_long(Answer end)
    {
        Server.Script("/mail/extract", end);
        var button = Add(static () => MailModel.Instance.extract(new MailDto { id = "1" }));
        // A pressed button shifts its caption, so the place is noted beforehand and compared at
        // the end.
        var rest = button.Caption!.Node.LocalPosition;
        // The 60 frames outlast the 6 of ClickLate and one second more, but not two. So the three
        // checks fall before the circle, during it, and after the answer.
        ClickLate(button, 60);
        Assert.Equal((true, false), (IsDown(button), HasCircle));
        // Nothing is blocked.
        Assert.Same(button.Node, InterfaceInput.Current.UnderPointer);
        StepSeconds(1);
        Assert.Equal((true, true), (IsDown(button), HasCircle));
        Assert.Same(button.Node, InterfaceInput.Current.UnderPointer);
        StepSeconds(1);
        Assert.Equal((false, false, rest), (IsDown(button), HasCircle, button.Caption.Node.LocalPosition));
    }

    [Fact]
    public void A_button_that_is_disabled_meanwhile_stays_so_and_one_that_is_gone_leaves_the_circle()
    {
        var button = Add(static () => MailModel.Instance.extract(new MailDto { id = "1" }));
        ClickLate(button, 60);
        // The button is disabled while its request runs. The end of the request must not bring
        // back the usual look.
        button.IsUsable = false;
        StepSeconds(2);
        Assert.Equal((false, "button_disabled"), (button.IsUsable, LookOf(button)));

        button.IsUsable = true;
        ClickLate(button, 60);
        // The circle belongs to the request and not to the button: it still comes after a second
        // and goes with the answer.
        button.Node.Destroy();
        StepSeconds(1);
        Assert.True(HasCircle);
        StepSeconds(1);
        Assert.False(HasCircle);
    }

    [Fact]
    public void A_cell_shows_only_what_was_clicked_for_the_thing_in_it()
    {
        var cells = new CellList<Button>(Layer.AddChild("list").Add<Grid>(), Button, Prepare);
        Fill("鞋", "帽");
        ClickLate(cells.Shown.Last(), 90);
        // The same things are filled in again while the request runs, so the second cell stays
        // down.
        Fill("鞋", "帽");
        Assert.Equal([false, true], cells.Shown.Select(IsDown));
        // The cap moves to the first cell and an umbrella takes the second. Neither is down,
        // because the pressed look goes neither with the cell nor with the thing to another cell.
        Fill("帽", "伞");
        Assert.Equal([false, false], cells.Shown.Select(IsDown));
        ClickLate(cells.Shown.Last(), 90);
        // The umbrella's cell is taken away for a moment. When the umbrella comes back, its cell
        // starts up, though the request still runs.
        Fill("帽");
        Fill("帽", "伞");
        Assert.Equal([false, false], cells.Shown.Select(IsDown));

        void Fill(params string[] things) => cells.Fill(things, static (_, _) => { });

        static void Prepare(Button cell) => cell.Node.Add(new Handler { Click = static () => MailModel.Instance.extract(new MailDto { id = "1" }) });
    }

    [Fact]
    public void What_the_client_asks_by_itself_shows_nothing()
    {
        var button = Add(static () =>
        {
            // It only tells the server something, and the list is kept up to date for the next time.
            ServiceRequestAction.requestServer(MailService.mark("1"));
            FriendModel.Instance.upDate();
        });
        // The same request holds a button down when a click makes it, as the tests above show.
        // Here it is made outside any click, so neither the button nor the circle may show it.
        MailModel.Instance.extract(new MailDto { id = "1" });
        ClickLate(button, 60);
        StepSeconds(1.5);
        Assert.Equal((false, false), (IsDown(button), HasCircle));
    }

    [Fact]
    public void A_page_that_a_click_has_opened_doesn_t_say_that_it_is_empty_before_it_is_known()
    {
        ClickLate(Add(static () => ProxyMainModule.openMail(2)), 60);
        StepSeconds(1.4);
        Assert.Equal((true, false), (HasCircle, IsCalledEmpty()));
        StepSeconds(2);
        // The mails have arrived by now. They are deleted so that the page is truly empty and has
        // to say so.
        MailModel.Instance.getAllMails().ForEach(static mail => MailModel.Instance.delMail(mail, isTip: false));
        StepSeconds(1);
        Assert.Equal((false, true), (HasCircle, IsCalledEmpty()));

        // The label can be there and yet be faded out, so its alpha counts as well as its text.
        static bool IsCalledEmpty() => SceneObject.FindAll<Label>().Exists(static label => label is { Text: "没有信件", Alpha: > 0 });
    }

    [Theory]
    [InlineData(0.3, "")]
    [InlineData(0.3, "购买中")]
    [InlineData(0.7, "")]
    [InlineData(1.3, "")]
    [InlineData(1.3, "购买中")]
    public void An_impatient_click_never_answers_the_question_for_which_he_waits(double wait, string tip)
    {
        var yes = 0;
        Server.Script("/mail/mark", Answers.Reply(static () => new SuccessResponse()));
        // Opens the question once only to learn where its Ok button lies, and closes it again.
        // Later taps go to that place before the question is there.
        Ask();
        Step();
        var place = Layer.GetBelow<DialogView>()!.Node.FindChild("Ok")!.Position;
        WindowManager.ClostAllTheConfirmView();
        var button = Add(() => ServiceRequestAction.requestServer(MailService.mark("1"), tip, _ => Ask()));
        // Moved up, so that the taps at the Ok place do not hit the button itself.
        button.Node.LocalPosition += new Vector3(0, 300, 0);
        StepSeconds(3);
        Delay = (int)(wait * GameLoop.FramesPerSecond);
        Loop.Click(button.Node);
        StepSeconds(wait / 2);
        TapThere();
        Assert.Null(Layer.GetBelow<DialogView>());
        while (Layer.GetBelow<DialogView>() is null)
            Step(1);
        StepSeconds(0.1);
        // A tenth of a second after the question appears the tap still counts as meant for what
        // was there before. Half a second later the same tap answers it.
        TapThere();
        Assert.Equal(0, yes);
        StepSeconds(0.5);
        TapThere();
        Assert.Equal(1, yes);

        void Ask() => WindowManager.openConfirmWindowUserDefault("要买吗？", callBack: () => yes++);

        void TapThere()
        {
            // Press and release are queued together and handled in a single step, as a quick tap
            // would be.
            var pixel = button.Node.InterfaceCamera()!.ToScreen(place);
            foreach (var half in (ReadOnlySpan<InputKind>)[InputKind.Press, InputKind.Release])
                Loop.Input.Queue(new InputEvent(half, new Vector2(pixel.X, pixel.Y)));
            Step(1);
        }
    }

    [Fact]
    public void The_quiz_opens_only_for_who_has_turned_to_nothing_else()
    {
        Rows(new QuestionType { id = 1, rightNum = 2 }, new Question { id = 1, typeId = 1 });
        // The answer takes 30 frames. The player opens his packet within them, so the quiz must
        // not come up over it. The second time he does nothing else, and it opens.
        Delay = 30;
        ProxyQuizModule.Open(1);
        Step();
        ProxyMainModule.OpenPacket();
        Step(60);
        Assert.Null(SceneObject.FindAny<QuestionController>());
        ProxyMainModule.Close();
        Delay = 30;
        ProxyQuizModule.Open(1);
        Step(60);
        Assert.NotNull(SceneObject.FindAny<QuestionController>());
    }

    [Fact]
    public void A_pet_that_is_fed_several_portions_opens_no_window()
    {
        ProxyMainModule.OpenPetProperty();
        var crane = Named("丹羽鹤");
        (crane.level, crane.grade, crane.exp) = (9, 40, 0);
        ProxyPetAddExpModule.OpenBatchUseAddPetExp(PacketModel.Instance.getData()!.Find(static stack => stack.itemId == 24120)!, crane);
        Step();
        Delay = 30;
        Tap("BuyAndSellPrefab/okBtn");
        // He leaves the screen before the answer comes. The message about the experience still
        // appears, but no tabbed window may open again.
        ProxyMainModule.Close();
        Step(60);
        Assert.True(Reads("丹羽鹤获得经验"));
        Assert.Null(SceneObject.FindAny<UITabViewController>());
    }

    static bool IsDown(Button button) => LookOf(button) == "button_red_pressed";

    static string LookOf(Button button) => ((Sprite)button.Face!).SpriteName;

    Button Add(Action click)
    {
        var node = LayerManager.AddScreen(Button, -10)!;
        node.Add(new Handler { Click = click });
        Step();
        return node.Get<Button>()!;
    }

    /// <summary>For so many frames nothing arrives.</summary>
    void ClickLate(Button button, int frames)
    {
        // Must be set before the click, since the click sends the request.
        Delay = frames;
        Loop.Click(button.Node);
        Step(6);
    }
}
