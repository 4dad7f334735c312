/*
 * Checks which enter and leave messages a capsule and trigger boxes cause as they meet, part or
 * are destroyed. `Hero` and `Box` build nodes whose listeners write into one shared log, so the
 * order across nodes shows too. Moves take effect in the following steps, after which `Take` hands
 * out the lines and empties the log for the next phase.
 */
using System.Numerics;

namespace Engine.Tests;

public class TriggerTests : SceneTest
{
    readonly List<string> _log = [];

    class Listener : Component, ITriggerListener
    {
        public List<string> Log = [];
        public Action? Entered;

        public void OnTriggerEnter(Collider other)
        {
            // Written before the hook runs, so the line stands even if the hook destroys the node.
            Log.Add($"{Node.Name} meets {other.Node.Name}");
            Entered?.Invoke();
        }

        public void OnTriggerLeave(Collider other) => Log.Add($"{Node.Name} leaves {other.Node.Name}");
    }

    [Fact]
    public void Both_nodes_hear_once_of_meeting_and_parting()
    {
        var (hero, box) = (Hero(), Box("gate", new(10, 0, 0)));
        Step(2);
        Assert.Empty(_log);
        hero.LocalPosition = new(10.5f, 0, 0);
        // More steps than needed, to show that staying inside brings no second message.
        Step(3);
        Assert.Equal(["hero meets gate", "gate meets hero"], Take());
        hero.LocalPosition = Vector3.Zero;
        Step(3);
        Assert.Equal(["hero leaves gate", "gate leaves hero"], Take());

        hero.LocalPosition = box.LocalPosition;
        Step();
        Take();
        box.Destroy();
        Step(2);
        // Unlike parting, destruction sends no leave message, not even to the hero still standing
        // there.
        Assert.Empty(_log);
    }

    [Fact]
    public void A_listener_may_destroy_the_box_and_the_other_side_hears_no_more()
    {
        var hero = Hero();
        var boxes = new[] { Box("a", Vector3.Zero), Box("b", Vector3.Zero) };
        hero.Get<Listener>()!.Entered = () => Array.ForEach(boxes, box => box.Destroy());
        Step(2);
        // The hero hears first of "a" and destroys both boxes. Neither the answer of "a" nor the
        // meeting with "b" may follow.
        Assert.Equal(["hero meets a"], Take());
    }

    /// <summary>
    /// Along x the box's edge reaches 1.4142, plus 0.4 makes 1.8142. Along the diagonal a face lies
    /// at 1, so contact ends at 1.4: 0.95 * √2 = 1.34 touches, 1.2 * √2 = 1.70 does not. Raised by
    /// 1.24 the capsule's lower end is at 0.99, just under the top at 1.
    /// </summary>
    [Theory]
    // A capsule of radius 0.4 from -0.25 to 1.75 beside a box of 2, 2, 2 turned by 45 degrees.
    [InlineData(1.8f, 0, 0, true)]
    [InlineData(1.82f, 0, 0, false)]
    [InlineData(1.2f, 0, 1.2f, false)]
    [InlineData(0.95f, 0, 0.95f, true)]
    [InlineData(0, 1.24f, 0, true)]
    [InlineData(0, 1.26f, 0, false)]
    public void Touching_is_exact_at_edges_and_ends(float x, float y, float z, bool touches)
    {
        Box("box", Vector3.Zero).LocalAngles = new(0, 45, 0);
        Hero().LocalPosition = new(x, y, z);
        Step();
        Assert.Equal(touches, _log.Count > 0);
    }

    SceneObject Hero()
    {
        var hero = new SceneObject("hero");
        var capsule = hero.Add<CapsuleCollider>();
        capsule.Centre = new(0, 0.75f, 0);
        capsule.Radius = 0.4f;
        capsule.Height = 2;
        hero.Add<Listener>().Log = _log;
        return hero;
    }

    SceneObject Box(string name, Vector3 position)
    {
        var node = new SceneObject(name) { LocalPosition = position };
        var box = node.Add<BoxCollider>();
        (box.Size, box.IsTrigger) = (new(2), true);
        node.Add<Listener>().Log = _log;
        return node;
    }

    List<string> Take()
    {
        // Copied first, as clearing empties the very list the listeners hold.
        var lines = _log.ToList();
        _log.Clear();
        return lines;
    }
}
