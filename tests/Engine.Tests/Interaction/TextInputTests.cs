/*
 * Checks what a text input makes of clicks, characters, keys and the clipboard, and where its
 * caret stands. Each test starts with an unselected input with a centred label 30 high, a hint and
 * a limit of six characters. Input is queued and handled at the next step, so whatever lies
 * between two steps reaches the input as one frame. Several tests depend on that, because a click
 * that changes the selection and the letters around it can share a frame.
 */
namespace Engine.Tests;

public class TextInputTests : InterfaceTest
{
    readonly TextInput _input;

    public TextInputTests()
    {
        var label = Root.AddChild("Text").Add<Label>();
        label.TextHeight = 30;
        _input = (TextInput)Box("Input", size: 200).Add(new TextInput
        {
            Label = label,
            Caret = Root.AddChild("Caret").Add<Sprite>(),
            Hint = "点击输入玩家名字",
            Limit = 6,
        });
    }

    [Fact]
    public void Typed_and_pasted_text_goes_through_the_validators_to_the_selected_input()
    {
        Type("no");
        Step();
        Assert.Equal(("", "点击输入玩家名字"), (_input.Value, _input.Label!.Text));

        _input.Validating += (_, next) => char.ToUpperInvariant(next);
        // The validators run one after another: the first turns letters into capitals, the second
        // refuses with '\0' what the text already holds. Of "a山a" only "A山" remains.
        _input.Validating += (text, next) => text.Contains(next) ? '\0' : next;
        Click(_input.Node);
        Type("a山a");
        Loop.Host.Clipboard = "河\t[b]cd";
        Loop.Input.Queue(new InputEvent(InputKind.KeyDown, Code: (int)Key.LeftControl));
        Hit(Key.V);
        Step();
        // The tab is left out, and with the closing bracket the limit of six is reached, so "cd"
        // finds no room.
        Assert.Equal(("A山河[B]", "A山河[B]"), (_input.Value, _input.Label.Text));

        // A long frame tells of a click before what was typed until then.
        var elsewhere = Box("elsewhere", new(400, 0, 0));
        Press(PixelOf(elsewhere));
        Release(PixelOf(elsewhere));
        Hit(Key.Backspace);
        Type("c");
        Step();
        Type("x");
        Step();
        // The click elsewhere came first in its frame, yet the Backspace and the "c" still go to
        // the old input. The "x" comes a frame later and goes nowhere.
        Assert.Equal((false, "A山河[BC"), (_input.IsSelected, _input.Value));

        // Unless it tells of a click into another text, too.
        var other = (TextInput)Box("Other", new(-400, 0, 0)).Add(new TextInput());
        _input.IsSelected = true;
        foreach (var node in (SceneObject[])[elsewhere, other.Node])
        {
            Press(PixelOf(node));
            Release(PixelOf(node));
        }
        Type("d");
        Step();
        Assert.Equal("d", other.Value);
    }

    /// <summary>
    /// Backspace takes the last character whole although it is two chars, then the "b". With "c"
    /// typed, the caret goes to the start and one to the right, "b" makes it "abc", and of the
    /// three deletes only the first finds something. Enter ends the writing in an input without
    /// lines, so the "y" is lost.
    /// </summary>
    [Fact]
    public void Keys_and_characters_work_in_the_order_in_which_they_came()
    {
        _input.IsSelected = true;
        Type("ab𠀀");
        Hit(Key.Backspace, 2);
        Type("c");
        Hit(Key.Home);
        Hit(Key.Right);
        Type("b");
        Hit(Key.Delete, 3);
        Step();
        Assert.Equal("ab", _input.Value);
        _input.Value = "山河";
        Type("x𠀀");
        Hit(Key.Backspace);
        Hit(Key.Enter);
        Type("y");
        Step();
        Assert.Equal("山河x", _input.Value);
    }

    [Fact]
    public void A_marked_text_gives_way_to_the_next_one()
    {
        _input.Value = "山河";
        Click(_input.Node);
        MarkAll();
        Step();
        // As wide as both characters.
        Assert.Equal((60, 0.35f), (_input.Caret!.Size.X, _input.Caret.Alpha));
        // The key itself, without Control, must neither cut the marked text nor undo the mark
        // before its letter arrives.
        Loop.Input.Queue(new InputEvent(InputKind.KeyDown, Code: 'X'));
        Type("xy");
        Step();
        Assert.Equal("xy", _input.Value);

        // Left takes the caret to the start of the marked text and Right to its end, so the
        // letters are added and nothing is replaced.
        MarkAll();
        Hit(Key.Left);
        Type("a");
        MarkAll();
        Hit(Key.Right);
        Type("b");
        Step();
        Assert.Equal("axyb", _input.Value);

        // Nothing of it gets in, so nothing gives way.
        _input.Validating += static (_, next) => char.IsAsciiDigit(next) ? '\0' : next;
        Loop.Host.Clipboard = "2026\t";
        MarkAll();
        WithControl(Key.V);
        Step();
        Assert.Equal(("axyb", 0.35f), (_input.Value, _input.Caret.Alpha));
        Hit(Key.Backspace);
        Step();
        Assert.Equal("", _input.Value);
    }

    /// <summary>
    /// In the results "15" means that the 5 was added, "5" that it replaced a marked 1, and "51"
    /// that it was written before it. The first result is for an input of one line, the second for
    /// one with lines, which keeps its text in all these cases.
    /// </summary>
    [Theory]
    [InlineData("click", "15", "15")]
    [InlineData("click again", "5", "15")]
    [InlineData("click again again", "5", "15")]
    [InlineData("click later again", "5", "15")]
    [InlineData("click later", "15", "15")]
    [InlineData("drag", "5", "15")]
    [InlineData("click Home", "5", "51")]
    [InlineData("click Right", "5", "15")]
    public void Habits_that_mark_a_word_mark_a_line_and_cost_nothing_of_a_letter(string deeds, string line, string letter)
    {
        foreach (var hasLines in (bool[])[false, true])
        {
            (_input.HasLines, _input.Value) = (hasLines, "1");
            StepSeconds(1);
            foreach (var deed in deeds.Split(' '))
                if (Enum.TryParse<Key>(deed, out var key))
                    With(Key.LeftShift, key);
                else
                {
                    StepSeconds(deed == "later" ? 0.5 : 0.1);
                    // Four units right of the middle puts the caret behind the centred 1, not
                    // before it.
                    var point = PixelOf(_input.Node, new(4, 0));
                    Press(point);
                    Release(point + new System.Numerics.Vector2(deed == "drag" ? 20 : 0, 0));
                }
            Type("5");
            Step();
            Assert.Equal(hasLines ? letter : line, _input.Value);
        }
    }

    [Fact]
    public void A_proposal_gives_way_to_what_the_player_writes_until_he_mends_it()
    {
        _input.Propose("山河");
        Click(_input.Node);
        Type("水");
        Step();
        Assert.Equal("水", _input.Value);

        // His own text doesn't.
        Click(Box("elsewhere", new(400, 0, 0)));
        Click(_input.Node);
        Type("月");
        Step();
        Assert.Contains("水", _input.Value);

        _input.Value = "山河";
        _input.IsSelected = false;
        _input.IsSelected = true;
        // Keeps the clicks from making a double click, which would mark the text. The last one
        // then sets the caret in the middle, between the two characters.
        StepSeconds(0.5);
        Click(_input.Node);
        StepSeconds(0.5);
        Click(_input.Node);
        Type("水");
        Step();
        Assert.Equal("山水河", _input.Value);

        // A double click marks it in a letter, too.
        (_input.HasLines, _input.Value) = (true, "山河");
        StepSeconds(0.5);
        Click(_input.Node);
        Click(_input.Node);
        Type("月");
        Step();
        Assert.Equal("月", _input.Value);
    }

    [Fact]
    public void A_marked_text_can_be_copied_and_cut()
    {
        (_input.Value, Loop.Host.Clipboard) = ("山河", "before");
        Click(_input.Node);
        // Nothing is marked yet, so copying and cutting must leave both the clipboard and the text
        // as they are.
        WithControl(Key.C);
        WithControl(Key.X);
        Step();
        Assert.Equal(("before", "山河"), (Loop.Host.Clipboard, _input.Value));
        MarkAll();
        WithControl(Key.C);
        Step();
        Assert.Equal(("山河", "山河"), (Loop.Host.Clipboard, _input.Value));
        Loop.Host.Clipboard = "";
        WithControl(Key.X);
        Step();
        Assert.Equal(("山河", ""), (Loop.Host.Clipboard, _input.Value));
        // The key is a letter again.
        Hit(Key.V);
        Type("v");
        Step();
        Assert.Equal("v", _input.Value);
    }

    [Fact]
    public void A_secret_can_be_neither_read_nor_copied()
    {
        _input.IsSecret = true;
        Click(_input.Node);
        Type("open");
        MarkAll();
        WithControl(Key.X);
        Step();
        // Cutting a secret does nothing at all: it isn't copied, and it isn't removed either.
        Assert.Equal(("open", "••••", ""), (_input.Value, _input.Label!.Text, Loop.Host.Clipboard));
    }

    /// <summary>
    /// The click into the other input and its letters share a frame, so "cd" may have been typed
    /// before the click. Coming from a secret, these letters are dropped; coming from an ordinary
    /// text, they go into the input that was clicked.
    /// </summary>
    [Theory]
    [InlineData(true, "")]
    [InlineData(false, "cd")]
    public void Letters_that_may_belong_to_a_secret_get_into_no_other_text(bool isSecret, string written)
    {
        var name = (TextInput)Box("Name", new(400, 0, 0)).Add(new TextInput());
        _input.IsSecret = isSecret;
        foreach (var (text, letters) in new[] { (_input, "ab"), (name, "cd"), (_input, "ef") })
        {
            Press(PixelOf(text.Node));
            Release(PixelOf(text.Node));
            Type(letters);
            Step();
        }
        Assert.Equal(written, name.Value);
        // This click gets a step of its own before the "g", so it is certain where the letter
        // belongs.
        Click(name.Node);
        Type("g");
        Step();
        Assert.Equal(written + "g", name.Value);
    }

    /// <summary>
    /// Text follows the selection at once, whether it came by a click or from code, and is null
    /// when nothing is selected. After the input is destroyed it takes a step to clear.
    /// </summary>
    [Fact]
    public void Input_methods_hear_of_the_text_while_it_is_written()
    {
        Click(_input.Node);
        Assert.Equal((_input.Caret, false), (InterfaceInput.Current.Text?.Caret, InterfaceInput.Current.Text?.IsSecret));
        Click(Box("elsewhere", new(400, 0, 0)));
        Assert.Null(InterfaceInput.Current.Text);
        _input.IsSecret = true;
        _input.IsSelected = true;
        Assert.True(InterfaceInput.Current.Text?.IsSecret);
        _input.Node.Destroy();
        Step();
        Assert.Null(InterfaceInput.Current.Text);
    }

    [Fact]
    public void A_letter_ends_where_its_sheet_does()
    {
        var filled = 0;
        // Characters still get in with a limit of 0, so here only Room stops them.
        _input.Limit = 0;
        _input.HasLines = true;
        _input.Room = 100;
        _input.Filled += () => filled++;
        Click(_input.Node);
        // Two lines of 30 with their distance take 70, three would take 111.
        foreach (var line in (string[])["山", "河", "水"])
        {
            Type(line);
            Hit(Key.Enter);
        }
        Step();
        // The second Enter would open a third line and is refused, so "水" joins the second one.
        // The last Enter is refused, too, but Filled has come only once.
        Assert.Equal(("山\n河水", 1), (_input.Value, filled));
        Hit(Key.Backspace, 2);
        Type("月");
        Hit(Key.Enter);
        Step();
        Assert.Equal(("山\n月", 2), (_input.Value, filled));
    }

    void MarkAll() => WithControl(Key.A);

    void WithControl(Key key) => With(Key.LeftControl, key);

    /// <summary>
    /// The held key comes up only after the other one, which therefore falls wholly within its
    /// hold.
    /// </summary>
    void With(Key held, Key key)
    {
        Loop.Input.Queue(new InputEvent(InputKind.KeyDown, Code: (int)held));
        Hit(key);
        Loop.Input.Queue(new InputEvent(InputKind.KeyUp, Code: (int)held));
    }

    [Fact]
    public void The_caret_stands_where_the_next_character_goes()
    {
        Click(_input.Node);
        var places = new List<float>();
        foreach (var text in (string[])["", "山", "河"])
        {
            Type(text);
            Step();
            places.Add(_input.Caret!.Node.LocalPosition.X);
        }
        // The text is centred: its end moves by half an em a character.
        Assert.Equal([-120, 15, 30], places.Select(place => (int)MathF.Round(place)));
        Hit(Key.Home);
        Step();
        Assert.Equal(-30, _input.Caret!.Node.LocalPosition.X, 0.1f);
        Assert.Equal(1, _input.Caret.Alpha);
        // The caret shows right after a key and has blinked off 0.6 seconds later.
        StepSeconds(0.6);
        Assert.Equal(0, _input.Caret.Alpha);

        Press(PixelOf(_input.Node, new(4, 0)));
        Release(PixelOf(_input.Node, new(4, 0)));
        Type("x");
        Step();
        Assert.Equal("山x河", _input.Value);
    }

    [Fact]
    public void The_caret_keeps_to_the_end_below_a_line_that_wraps_at_a_blank()
    {
        var label = _input.Label!;
        (label.Pivot, label.LineWidth) = (Pivot.Left, 75);
        Click(_input.Node);
        Type("山河 山");
        Step();
        // The first two characters take 60 of the 75, so the last one wraps. The caret stands
        // behind it, 30 from the left, and the blank at the break must not shift it.
        Assert.Equal(30, _input.Caret!.Node.LocalPosition.X, 0.1f);
    }
}
