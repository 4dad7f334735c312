/*
 * Checks when a CheckBox reports its state, to whom, and how boxes of one group untick each other.
 * Add makes a box whose Changed handler writes its name and state to _log; TakeLog returns the
 * entries and clears them, so each assertion sees only what happened since the last. The first
 * step sends the starting reports, and tests that study later changes step once and empty the log
 * first.
 */
namespace Engine.Tests;

public class CheckBoxTests : InterfaceTest
{
    public sealed class StateTaker : Component
    {
        public List<string> Calls = [];

        /// <summary>
        /// Reached by its name; it writes to whichever list Calls points to.
        /// </summary>
        void OnActivate(bool isTicked) => Calls.Add("receiver " + isTicked);
    }

    readonly List<string> _log = [];

    CheckBox Add(string name, SceneObject? group = null, bool startsTicked = false)
    {
        var box = (CheckBox)Box(name).Add(new CheckBox { Group = group, StartsTicked = startsTicked });
        box.Changed += isTicked => _log.Add($"{name} {isTicked}");
        return box;
    }

    string TakeLog()
    {
        var log = string.Join(", ", _log);
        _log.Clear();
        return log;
    }

    [Fact]
    public void The_start_step_reports_the_state_once_as_it_was_set_last()
    {
        Add("untouched");
        Add("ticked", startsTicked: true);
        Add("byCode").IsTicked = true;
        Add("silent").ReportsAtStart = false;
        // Setting IsTicked before the start is not reported at once; the start step reports the
        // final state.
        Assert.Equal("", TakeLog());
        // The second step would show a report that is sent twice.
        Step(2);
        Assert.Equal("untouched False, ticked True, byCode True", TakeLog());
    }

    [Fact]
    public void Changes_go_to_subscribers_first_then_by_name_to_the_receiver()
    {
        var receiver = Root.Add<StateTaker>();
        // With one list for both, the log shows who was called first.
        receiver.Calls = _log;
        var box = Add("a");
        box.Receiver = new Call(Root, "OnActivate");
        Step();
        TakeLog();
        // The box is already unticked, so setting the same state reports nothing.
        box.IsTicked = false;
        Assert.Equal("", TakeLog());
        Click(box.Node);
        Assert.Equal("a True, receiver True", TakeLog());
        box.Enabled = false;
        Click(box.Node);
        Assert.Equal("", TakeLog());

        var own = Add("b");
        // No Receiver is set here, and the component on the box's own node is called.
        own.Node.Add<StateTaker>().Calls = _log;
        own.IsTicked = true;
        Step();
        Assert.Equal("b True, receiver True", TakeLog());
    }

    [Fact]
    public void In_a_group_the_old_box_reports_before_the_new_one_and_one_stays_ticked()
    {
        var (a, b) = (Add("a", Root, startsTicked: true), Add("b", Root));
        Step();
        TakeLog();
        Click(b.Node);
        Assert.Equal("a False, b True", TakeLog());
        // The ticked box of a group can be unticked neither by a click nor by code: nothing is
        // reported and it stays ticked.
        Click(b.Node);
        b.IsTicked = false;
        Assert.Equal(("", true), (TakeLog(), b.IsTicked));

        // Lifting the rule for a moment makes the handler run again.
        b.AllowsNone = true;
        b.IsTicked = false;
        b.AllowsNone = false;
        // Without the unticking before it, this would change nothing and no handler would run.
        b.IsTicked = true;
        Assert.Equal(("b False, b True", false), (TakeLog(), a.IsTicked));
    }

    [Fact]
    public void A_tab_s_caption_changes_its_colour_with_the_ground()
    {
        var (a, b) = (Add("a", Root, startsTicked: true), Add("b", Root));
        var captions = new[] { a, b }.Select(box =>
        {
            box.TickedCaptionColour = Colour.Black;
            return box.Node.AddChild("Label").Add<Label>();
        }).ToArray();
        Step();
        Assert.Equal([Colour.Black, Colour.White], captions.Select(caption => caption.Colour));
        Click(b.Node);
        Assert.Equal([Colour.White, Colour.Black], captions.Select(caption => caption.Colour));
    }

    [Fact]
    public void Ticking_before_the_start_unticks_the_files_choice()
    {
        Add("a", Root, startsTicked: true);
        Add("b", Root).IsTicked = true;
        Step();
        // Only the outcome is reported: a never says True, although it was set to start ticked.
        Assert.Equal("a False, b True", TakeLog());
    }

    [Fact]
    public void A_handler_may_tick_another_box()
    {
        var (a, b, c) = (Add("a", Root, startsTicked: true), Add("b", Root), Add("c", Root));
        Step();
        TakeLog();
        // Ticking c unticks b, which calls this handler again with False. The |= keeps that call
        // from changing c, where a plain assignment could untick it.
        b.Changed += isTicked => c.IsTicked |= isTicked;
        b.IsTicked = true;
        // The log handler was added first, so b True is written before c is ticked; b False then
        // comes from within that same change.
        Assert.Equal("a False, b True, b False, c True", TakeLog());
        Assert.Equal((false, false, true), (a.IsTicked, b.IsTicked, c.IsTicked));
    }
}
