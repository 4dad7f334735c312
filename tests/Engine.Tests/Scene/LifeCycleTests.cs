/*
 * Checks when components are created, enabled, started, updated and destroyed, and how nodes are
 * copied, found and removed. Most tests attach a `Diary`, act on the node, and compare the lines
 * taken before and after a `Step`. Lines present without a step prove that the work was done
 * inside the call itself; the others show the order within a frame.
 */
namespace Engine.Tests.Scene;

public class LifeCycleTests : SceneTest
{
    /// <summary>
    /// The diary's list is static and may hold lines of an earlier test; the test class is built
    /// anew for each one.
    /// </summary>
    public LifeCycleTests() => Diary.Take();

    [Fact]
    public void Ids_are_never_0_and_never_used_again()
    {
        // Holding 0 from the start makes `Add` refuse it just like a repeated id. Destroying each
        // node at once gives a freed id the chance to come back.
        var ids = new HashSet<int> { 0 };
        for (var i = 0; i < 1000; i++)
        {
            var node = new SceneObject("n");
            Assert.True(ids.Add(node.Id));
            node.DestroyNow();
        }
    }

    /// <summary>
    /// References into the copied tree are redirected to the copies, those leading out of it stay
    /// as they are, and the template keeps its own. A template is neither found by name nor does it
    /// run any steps.
    /// </summary>
    [Fact]
    public void A_copy_is_found_by_its_name_and_points_to_its_own_children()
    {
        var template = SceneObject.NewTemplate("A");
        var child = template.AddChild("Child");
        var outside = new SceneObject("Outside");
        template.Add<Diary>().Friend = child;
        child.Add<Diary>().Friend = outside;
        Assert.Null(SceneObject.Find("A"));
        Assert.Empty(Diary.Take());

        var copy = template.Copy();

        Assert.Same(copy, SceneObject.Find("A(Clone)"));
        Assert.Same(copy.Child(0), copy.Get<Diary>()!.Friend);
        Assert.Same(outside, copy.Child(0).Get<Diary>()!.Friend);
        Assert.Same(child, template.Get<Diary>()!.Friend);
    }

    [Fact]
    public void A_copy_takes_no_listeners_of_the_original_along()
    {
        var original = new SceneObject("n").Add<Diary>();
        // The handler belongs to the original alone; a copy that kept it would call into a
        // stranger's listener.
        original.Told += () => { };

        Assert.False(original.Node.Copy().Get<Diary>()!.HasListeners);
        Assert.True(original.HasListeners);
    }

    [Fact]
    public void The_created_step_runs_inside_the_call_that_copies_or_first_activates()
    {
        var template = SceneObject.NewTemplate("A");
        template.Add<Diary>().Word = "a ";
        var sleeping = template.AddChild("B");
        sleeping.Add<Diary>().Word = "b ";
        sleeping.Active = false;

        var copy = template.Copy();
        // The prefix shows that fields are copied before the created step runs. The sleeping child
        // has written nothing, as its created step waits for the first activation.
        Assert.Equal(["a created", "a enabled"], Diary.Take());

        copy.Child(0).Active = true;
        Assert.Equal(["b created", "b enabled"], Diary.Take());
    }

    [Fact]
    public void What_an_update_makes_starts_in_the_same_frame_after_its_fields_are_set()
    {
        var seen = "";
        var maker = new SceneObject("maker").Add<Diary>();
        maker.Updated = _ =>
        {
            // Unhooked at once, or each further frame would make another component.
            maker.Updated = null;
            var made = new SceneObject("made").Add<Diary>();
            made.Started = me => seen = me.Word;
            made.Word = "set ";
        };
        Step();
        Assert.Equal("set ", seen);
        // Creation happens inside the update, before `Word` is set, so those lines lack the
        // prefix. The start comes once the update has returned and sees it. The new component gets
        // no update in this frame, but does get the late one.
        Assert.Equal(["created", "enabled", "start", "update", "created", "enabled", "set start", "late", "set late"], Diary.Take());
        Step();
        Assert.DoesNotContain("set start", Diary.Take());
    }

    [Fact]
    public void What_a_late_update_makes_has_started_before_it_is_drawn()
    {
        new SceneObject("maker").Add<LateMaker>();
        Step();
        // The start is made up for after the late updates; update and late themselves are not.
        Assert.Equal(["created", "enabled", "start"], Diary.Take());
    }

    class LateMaker : Component
    {
        protected override void OnLateUpdate() => new SceneObject("made").Add<Diary>();
    }

    [Fact]
    public void Disabled_in_its_created_step_a_component_starts_only_when_enabled()
    {
        var calls = 0;
        var node = new SceneObject("n");
        // The hook is set before `Add`, because the created step runs inside that call.
        var diary = new Diary
        {
            Created = me =>
            {
                me.Enabled = false;
                me.CallLater(() => calls++, 0.05);
            },
        };
        node.Add(diary);
        Step(3);
        // Disabling during creation holds back enabled and start, yet the delayed call still runs:
        // it doesn't depend on the component being enabled.
        Assert.Equal(["created"], Diary.Take());
        Assert.Equal(1, calls);

        diary.Enabled = true;
        Step();
        Assert.Equal(["enabled", "start", "update", "late"], Diary.Take());
    }

    [Fact]
    public void Off_and_on_gives_both_steps_inside_the_calls()
    {
        var node = new SceneObject("n");
        node.Add<Diary>();
        Diary.Take();
        node.Active = false;
        node.Active = true;
        Assert.Equal(["disabled", "enabled"], Diary.Take());
    }

    [Fact]
    public void A_destroyed_node_is_absent_at_once_and_takes_its_leave_before_drawing()
    {
        var parent = new SceneObject("parent");
        var node = parent.AddChild("child");
        var diary = node.Add<Diary>();
        Step();
        Diary.Take();

        node.Destroy();

        // Destruction has two stages. Searches, counts and `IsAlive` deny the node at once, while
        // the object stays usable and gets its last steps in the next frame, without another
        // update.
        Assert.False(node.IsAlive());
        Assert.False(diary.IsAlive());
        Assert.Equal(0, parent.ChildCount);
        Assert.Null(SceneObject.Find("child"));
        diary.Write("still answers");
        Step();
        Assert.Equal(["still answers", "disabled", "destroyed"], Diary.Take());
    }

    [Fact]
    public void What_comes_below_a_destroyed_node_dies_with_it_or_never_wakes()
    {
        var window = new SceneObject("window");
        window.Destroy();
        var row = window.AddChild("row").Add<Diary>();
        Assert.Equal(["created", "enabled"], Diary.Take());
        Step();
        // The row came before the window was taken down, so it lives through one whole frame and
        // goes at its end.
        Assert.Equal(["start", "update", "late", "disabled", "destroyed"], Diary.Take());
        Assert.False(row.IsAlive());

        window.AddChild("late row").Add<Diary>();
        Step();
        // The window is now gone for good, and what is added below it isn't even created.
        Assert.Empty(Diary.Take());
    }

    [Fact]
    public void Children_can_be_destroyed_while_they_are_walked()
    {
        var parent = new SceneObject("parent");
        for (var i = 0; i < 5; i++)
            parent.AddChild("child" + i);
        // Each pass shortens the list being walked. Going by index over the live list would skip
        // every second child and leave two.
        foreach (var child in parent.Children)
            child.DestroyNow();
        Assert.Equal(0, parent.ChildCount);
    }

    [Fact]
    public void A_failing_step_is_logged_with_its_node_and_ends_alone()
    {
        var parent = new SceneObject("parent");
        parent.AddChild("bad").Add<Diary>().Updated = _ => throw new InvalidOperationException("no");
        parent.AddChild("good").Add<Diary>().Word = "good ";
        Step();
        // One error, naming the node's path; the sibling's update runs in spite of it.
        Assert.Contains("parent/bad", Assert.Single(TakeErrors()));
        Assert.Contains("good update", Diary.Take());
    }

    [Fact]
    public void Inactive_nodes_are_found_by_path_below_a_node_only()
    {
        var top = new SceneObject("Top");
        var hidden = top.AddChild("Group").AddChild("Hidden");
        // A path may begin at any depth, here below "Top".
        Assert.Same(hidden, SceneObject.Find("Group/Hidden"));
        hidden.Active = false;
        Assert.Null(SceneObject.Find("Hidden"));
        Assert.Null(SceneObject.Find("Group/Hidden"));
        Assert.Same(hidden, top.FindChild("Group/Hidden"));
        // A second "Group" under the same parent. The search must not give up at the first one,
        // whose "Hidden" is inactive.
        var twin = top.AddChild("Group").AddChild("Hidden");
        Assert.Same(twin, SceneObject.Find("Top/Group/Hidden"));
    }
}
