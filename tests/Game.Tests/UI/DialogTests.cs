/*
 * Opens dialogs through WindowManager and the managers above it, and checks which one is visible,
 * how each is closed and what its callbacks are told. Several dialogs can be open at once while
 * only one is shown, so the tests read the visible text from Shown and answer by clicking buttons
 * by name. Callbacks write into _calls, whose order shows what happened first.
 */
namespace Game.Tests.UI;

public class DialogTests : ScreenTest
{
    readonly List<string> _calls = [];

    /// <summary>
    /// Leaves out inactive views, so dialogs that wait below another one do not appear here.
    /// </summary>
    IEnumerable<string> Shown => Layer.GetAllBelow<DialogView>(withInactive: false).Select(static view => view.infoLabel.Text);

    /// <summary>
    /// A name is the dialog's level, and the letters a and b, cut off before parsing, tell two of
    /// one level apart. With "10 7 5a 5b" three are already open when 5b comes, so 5a is dropped;
    /// the answers are 10, 7 and 5b, and then nothing is left.
    /// </summary>
    [Theory]
    [InlineData("10 1", "1 10")] // two stand in the order of their opening
    [InlineData("10 1 5", "10 5 1")]
    [InlineData("10 5a 5b", "10 5b 5a")]
    [InlineData("5a 5b 1", "5a 5b 1")] // here the older one of a level comes out on top
    [InlineData("10 7 5a 5b", "10 7 5b")] // the fourth takes the place of the lowest
    public void Three_dialogs_wait_for_each_other_by_their_levels(string opened, string answered)
    {
        foreach (var name in opened.Split(' '))
            WindowManager.openConfirmWindowUserDefault(name, level: (WINDOW_LEVEL)int.Parse(name.TrimEnd('a', 'b')));
        foreach (var name in answered.Split(' '))
        {
            // Comparing the whole list also proves that no second dialog is visible at the same
            // time.
            Assert.Equal([name], Shown);
            Click("Ok");
            StepSeconds(0.5);
        }
        Assert.Empty(Shown);
    }

    [Theory]
    [InlineData("Ok", "ok over 1")]
    [InlineData("Cancel", "cancel over 1")]
    [InlineData("Close", "close over 1")]
    public void Each_button_closes_the_dialog_before_it_calls_back(string button, string call)
    {
        WindowManager.showMessageBox("below");
        WindowManager.openConfirmWindowUserDefault("", "question", null, () => Add("ok"), null, SecondButton.Leaves(() => Add("cancel")), isThreeBtnCount: true, callBackClose: () => Add("close"));
        Click(button);
        Assert.Equal([call], _calls);
        Assert.Equal(["below"], Shown);

        // The number is counted while the callback runs: 1 means that the answered dialog has gone
        // and only the one below is left.
        void Add(string what) => _calls.Add($"{what} over {Layer.GetAllBelow<DialogView>().Count}");
    }

    [Fact]
    public void A_long_question_stays_legible_and_clear_of_its_buttons()
    {
        WindowManager.openConfirmWindowUserDefault(string.Join('\n', Enumerable.Repeat("弦月照影鹿", 10)));
        var question = Layer.GetBelow<WindowView>()!;
        var (label, button) = (question.infoLabel, question.okLabel.Node.Parent!);
        Assert.True(label.UnitSize.Y >= 10, "Its text has shrunk");
        // The label's height is its letter size times TextHeight. Its lower edge, the centre less
        // half of that, must lie above the upper edge of the button.
        Assert.True(label.Node.LocalPosition.Y - label.UnitSize.Y * label.TextHeight / 2 > button.LocalPosition.Y + button.Get<Button>()!.Face!.Size.Y / 2);
    }

    [Fact]
    public void Code_closes_dialogs_by_handle_from_the_top_or_all()
    {
        var (low, middle) = (Open(WINDOW_LEVEL.NORMAL_LEVEL, "low"), Open(WINDOW_LEVEL.NORMAL_LEVEL, "middle"));
        Open(WINDOW_LEVEL.TOP_LEVEL, "top");
        // Handle 0 belongs to none of these dialogs, and closing it must leave them alone.
        WindowManager.CloseViewByWindowHandleID(0);
        WindowManager.CloseViewByWindowHandleID(low);
        Assert.Equal(["top"], Shown);
        // Closes the one on top and leaves the middle one, which is then shown; CleanAllView
        // further down removes them all.
        WindowManager.ClostAllTheConfirmView();
        Assert.Equal(["middle"], Shown);
        WindowManager.CloseViewByWindowHandleID(middle);
        Assert.Empty(Shown);
        Open(WINDOW_LEVEL.TOP_LEVEL, "a");
        Open(WINDOW_LEVEL.TOP_LEVEL, "b");
        WindowManager.CleanAllView();
        Assert.Empty(Layer.GetAllBelow<DialogView>());
        // One that has waited for the server closes when another question has come above it.
        Open(WINDOW_LEVEL.NORMAL_LEVEL, "waits");
        // Fetched while it is the only dialog, because the same search could find the other one
        // after the next opening.
        var waiting = Layer.GetBelow<WindowView>()!;
        Open(WINDOW_LEVEL.NORMAL_LEVEL, "new");
        waiting.CloseWindow(false);
        Assert.Equal(["new"], Shown);

        static int Open(WINDOW_LEVEL level, string text) => WindowManager.openConfirmWindowUserDefault(text, level: level);
    }

    /// <summary>
    /// The countdown is covered for 2.1 of its 5 seconds and still runs: 2.9 are left, shown and
    /// told as 3. The second one runs out after 1 second, changes its text to "over", clears the
    /// time and tells 0 when it is answered.
    /// </summary>
    [Fact]
    public void A_countdown_goes_on_below_another_dialog_and_tells_what_was_left()
    {
        Ask(5);
        WindowManager.showMessageBox("above");
        StepSeconds(2.1);
        Click("Ok");
        Assert.Equal("3", Layer.GetBelow<WindowTimerView>()!.timeLabel.Text);
        Click("Ok");

        Ask(1);
        StepSeconds(1.1);
        Assert.Equal(["over"], Shown);
        Assert.Equal("", Layer.GetBelow<WindowTimerView>()!.timeLabel.Text);
        Click("Cancel");
        Assert.Equal(["ok 3", "cancel 0"], _calls);

        void Ask(int time) => WindowManager.openTimerWindowUserDefault(
            time, "wait", "over", null, left => _calls.Add($"ok {left}"), null, left => _calls.Add($"cancel {left}"));
    }

    /// <summary>
    /// The second countdown is opened inside the callback of the first, so closing the first must
    /// not take the new one along. After 2.1 of 9 seconds 6.9 are left, shown as 7.
    /// </summary>
    [Fact]
    public void A_countdown_can_follow_another_one_at_once()
    {
        WindowManager.openTimerWindowUserDefault(9, "first", "", callBackCanel: _ => WindowManager.openTimerWindowUserDefault(9, "second", ""));
        Assert.False(Layer.GetBelow<WindowTimerView>()!.okBtn.Node.Active);
        Click("Cancel");
        StepSeconds(2.1);
        Assert.Equal(["second"], Shown);
        Assert.Equal("7", Layer.GetBelow<WindowTimerView>()!.timeLabel.Text);
    }

    [Fact]
    public void The_answer_that_leads_on_is_the_red_one_and_stands_on_the_right()
    {
        // Leads marks the second button as the one that goes on, so the button named Cancel gets
        // the red face and the right-hand place.
        WindowManager.openConfirmWindowUserDefault("", "back", null, "on", SecondButton.Leads(() => _calls.Add("on")));
        var (ok, cancel) = (Layer.GetBelow<WindowView>()!.okLabel.Node.Parent!, Layer.GetBelow<WindowView>()!.cancelLabel.Node.Parent!);
        Assert.True(cancel.LocalPosition.X > ok.LocalPosition.X);
        Assert.Equal(("button_red", "button_paper"), (Face(cancel), Face(ok)));
        Click("Cancel");
        Assert.Equal(["on"], _calls);

        static string Face(SceneObject button) => ((Sprite)button.Get<Button>()!.Face!).SpriteName;
    }

    [Fact]
    public void Check_boxes_tell_their_state()
    {
        // A tick belongs to the yes, and counts at once where both answers are one.
        foreach (var (no, answer) in new (SecondButton, string)[] { (default, "CancelButton"), (default, "Ok"), (SecondButton.Acts(() => _calls.Add("no")), "CancelButton") })
        {
            WindowManager.openConfirmCheckBoxWindowUserDefault("", null, () => _calls.Add("yes"), null, no, "box", isChecked => _calls.Add($"box {isChecked}"));
            Click("checkbox");
            Click(answer);
        }
        WindowManager.OpenConfirmWithTwoCheckBoxWindowUserDefault(
            "", "two", null, () => _calls.Add("sure"), "one", null, "two", isChecked => _calls.Add($"two {isChecked}"));
        Click("Box2");
        Click("Ok");
        Assert.Equal(["box True", "yes", "box False", "box True", "no", "two False", "two True", "sure"], _calls);
        // Unlike the other dialogs here, this one stays open after Ok and goes only with Close.
        Assert.Equal(["two"], Shown);
        Click("Close");
        Assert.Empty(Shown);
    }

    [Fact]
    public void Prices_come_back_with_the_answer()
    {
        WindowManager.openSingleGoldWindow("", "yes", 30, price => _calls.Add($"yes {price}"), "no", () => _calls.Add("no"));
        Click("Ok");
        WindowManager.openGoldWindow("", "ten", 100, null, "one", 12, price => _calls.Add($"one {price}"));
        Click("Cancel");
        Assert.Equal(["yes 30", "one 12"], _calls);
    }

    /// <summary>
    /// The error without a callback is on top, and its Ok asks the host to quit. The one with a
    /// callback comes after it, and its Ok only runs the callback.
    /// </summary>
    [Fact]
    public void An_error_of_the_start_ends_the_game_when_nothing_else_is_to_be_done()
    {
        ErrorManager.LogError(ErrorType.AssetIOError, "disk", () => _calls.Add("goes on"));
        ErrorManager.LogError(ErrorType.SeverListError, "list");
        Step();
        Assert.Equal(2, TakeErrors().Count);
        Click("Ok");
        Assert.True(Loop.Host.QuitAsked);
        StepSeconds(0.5);
        Click("Ok");
        Assert.Equal(["goes on"], _calls);
    }

    [Fact]
    public void A_lost_link_leaves_the_player_no_way_round_its_question()
    {
        SessionScreens.Current.Question("lost", ("retry", () => _calls.Add("retry")), ("leave", () => _calls.Add("leave")));
        WindowManager.openConfirmWindowUserDefault("a");
        WindowManager.openConfirmWindowUserDefault("b");
        // The question about the link survives this call while the two ordinary dialogs go, so it
        // can only be left by one of its answers.
        WindowManager.CloseAllTheConfirmViewExceptTopLevel();
        Assert.Equal(["lost"], Shown);
        Click("Cancel");
        Assert.Equal(["leave"], _calls);
        Assert.Empty(Shown);
        SessionScreens.Current.MessageBox("over", () => _calls.Add("ok"));
        Assert.False(Layer.GetBelow<RoundWindowView>()!.closeBtn.Active);
    }
}
