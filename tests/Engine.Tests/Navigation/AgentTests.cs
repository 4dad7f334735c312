/*
 * Lets navigation agents walk over small meshes and checks their paths, places and timing. Most
 * tests put an agent on Field with the helper Agent, set a destination and run frames with Step or
 * StepSeconds, and one walks at random over a mesh full of holes. The last test does without
 * agents and gives Navigation a mesh loaded from a package. Nodes should be on the mesh before a
 * destination is set, since an agent off the mesh refuses it.
 */
using System.Numerics;

namespace Engine.Tests;

public class AgentTests : SceneTest
{
    /// <summary>A field of 20 x 20 m with a wall from (10, 0) to (10, 16), and an island at x 25 to 30.</summary>
    static readonly TriangleMesh Field = Shapes.Grid(30, 1, static (x, z) =>
        x is 10 && z <= 16 || x is > 20 and < 25 || z > 20 ? float.NaN : x * 0.1f);

    [Fact]
    public void The_path_is_there_at_once_and_gone_on_arrival()
    {
        var agent = Agent(new(1, 0.5f, 5), speed: 3);
        Assert.True(agent.IsOnMesh);
        Assert.True(agent.SetDestination(new(6, 0, 5)));
        // Distance is measured flat: along the slope it would be about 5.025.
        Assert.Equal(5, agent.RemainingDistance, 3);
        StepSeconds(1);
        Assert.Equal(2, agent.RemainingDistance, 3);
        Assert.Equal(new Vector3(4, 0.4f, 5), agent.Node.Position, Near);
        StepSeconds(1);
        // Only 2 m were left for a step of time worth 3, so the agent has to stop at the goal and
        // not run past it.
        Assert.Equal(0f, agent.RemainingDistance);
        Assert.False(agent.HasPath);
        Assert.Equal(new Vector3(6, 0.6f, 5), agent.Node.Position, Near);
        Assert.Equal(90, agent.Node.Angles.Y, 1);
    }

    [Fact]
    public void A_path_bends_around_the_wall_s_end_and_stays_on_the_mesh()
    {
        var agent = Agent(new(5, 0, 5), speed: 6);
        agent.SetDestination(new(15, 0, 5));
        // Around the corners (9, 17) and (11, 17).
        Assert.Equal(2 * MathF.Sqrt(4 * 4 + 12 * 12) + 2, agent.RemainingDistance, 2);
        while (agent.HasPath)
        {
            Step();
            var place = agent.Node.Position;
            Assert.True(place.X is <= 9.001f or >= 10.999f || place.Z >= 16.999f, place.ToString());
        }
        Assert.Equal(new Vector3(15, 1.5f, 5), agent.Node.Position, Near);
    }

    [Theory]
    [InlineData(10, 5, 9, 5)]
    [InlineData(28, 5, 20, 5)]
    [InlineData(-50, 5, 0, 5)]
    public void A_goal_that_cannot_be_reached_leads_to_the_nearest_point(float x, float z, float nearX, float nearZ)
    {
        var agent = Agent(new(5, 0.5f, 5), speed: 50);
        // The 0.01 breaks a tie: x 10 is as far from the edge at 9 as from the one at 11. At x 28
        // the goal is on the island, on the mesh but with no way to it.
        agent.SetDestination(new(x - 0.01f, 0, z));
        StepSeconds(2);
        Assert.Equal(new Vector3(nearX, nearX * 0.1f, nearZ), agent.Node.Position, Near);
    }

    [Fact]
    public void A_node_moved_by_hand_stays_on_the_mesh_while_the_agent_is_on()
    {
        var agent = Agent(new(0.5f, 0.05f, 5), speed: 3);
        agent.Node.Position += new Vector3(-1.5f, 0, 0);
        Step();
        // The node was moved to x -1, beyond the edge, and is pulled back to x 0.
        Assert.Equal(new Vector3(0, 0, 5), agent.Node.Position, Near);
        agent.Node.Position = new(3, 9, 5);
        Step();
        // 9 m up is too far from the ground to be pulled down, while the 0.7 m of the next try is
        // not.
        Assert.False(agent.IsOnMesh);
        agent.Node.Position = new(3, 1, 5);
        Step();
        Assert.Equal(0.3f, agent.Node.Position.Y, 3);

        agent.Enabled = false;
        agent.Node.Position = new(-1, 0, 5);
        Step();
        Assert.Equal(new Vector3(-1, 0, 5), agent.Node.Position);
        agent.Node.Position = new(-30, 0, 5);
        agent.Enabled = true;
        // IsOnMesh has to be false for SetDestination to be called at all, so this checks both.
        Assert.False(agent.IsOnMesh || agent.SetDestination(new(3, 0, 5)));
        agent.Node.Position = new(3, 0, 5);
        // No step has run since the move, so the answer follows the node at once.
        Assert.True(agent.IsOnMesh);
    }

    [Fact]
    public void Held_time_and_the_stopped_flag_keep_the_path()
    {
        var agent = Agent(new(1, 0, 5), speed: 3);
        agent.SetDestination(new(6, 0, 5));
        Loop.Clock.Scale = 0;
        Step(5);
        // Time runs again before the agent is stopped, so each of the two has to hold it by
        // itself.
        Loop.Clock.Scale = 1;
        agent.IsStopped = true;
        Step(5);
        Assert.Equal(5, agent.RemainingDistance, 3);
        agent.ClearPath();
        Assert.Equal(0f, agent.RemainingDistance);
    }

    [Fact]
    public void A_walk_stays_on_the_mesh_and_takes_as_long_as_its_path()
    {
        // The fixed seed gives the same holes and walks in each run, so a failure can be repeated.
        var random = new Random(7);
        // Points 1 to 19 leave the rim whole, and the set drops doubles, so there may be fewer
        // than 60 holes.
        var holes = Enumerable.Range(0, 60).Select(_ => (random.Next(1, 20), random.Next(1, 20))).ToHashSet();
        var mesh = Shapes.Grid(20, 1, (x, z) => holes.Contains(((int)x, (int)z)) ? float.NaN : 0);
        new SceneObject("Walkable").Add<WalkableArea>().Triangles = mesh;
        var agent = new SceneObject("agent").Add<NavigationAgent>();
        for (var i = 0; i < 200; i++)
        {
            var from = new Vector3(random.NextSingle() * 20, 0, random.NextSingle() * 20);
            // A start inside a hole moves to the nearest ground.
            if (!Engine.Navigation.Nearest(from, 5, out from))
                continue;
            agent.Node.Position = from;
            agent.SetDestination(new Vector3(random.NextSingle() * 20, 0, random.NextSingle() * 20));
            agent.Speed = 7;
            var length = agent.RemainingDistance;
            var frames = 0;
            for (; agent.HasPath; frames++)
            {
                Step();
                Assert.True(Engine.Navigation.Nearest(agent.Node.Position, 0.01f, out _));
                // Ends the test if an agent never arrives.
                Assert.True(frames < 1000);
            }
            // At 30 steps a second and speed 7, a path of 14 m takes 60 frames. The last step may
            // be a partial one, hence the tolerance of one frame.
            Assert.Equal(length * 30 / 7, frames, 1.01f);
        }
    }

    [Fact]
    public void Triangles_can_come_in_a_file_of_their_own()
    {
        var file = NavigationFile.Write([new(0, 1, 0), new(0, 1, 9), new(9, 1, 0)], [0, 1, 2]);
        // One file is whole, one ends after 30 bytes and one has its last byte changed to 1. Both
        // broken ones have to load as null with one error each, not throw.
        Package(new MemorySource { { "map.walkable", file }, { "cut.walkable", file[..30] }, { "bad.walkable", [.. file[..^1], 1] } });
        Engine.Navigation.Use(Resources.Load<TriangleMesh>("map"));
        Assert.True(Engine.Navigation.Nearest(new(2, 0, 2), 2, out var place));
        Assert.Equal(new Vector3(2, 1, 2), place, Near);
        Engine.Navigation.Use(null);
        Assert.False(Engine.Navigation.Nearest(new(2, 0, 2), 2, out _));
        Assert.True(Resources.Load("cut") is null && Resources.Load("bad") is null);
        Assert.Equal(2, TakeErrors().Count);
    }

    static NavigationAgent Agent(Vector3 position, float speed)
    {
        new SceneObject("Walkable").Add<WalkableArea>().Triangles = Field;
        // The node gets its place before the agent is added, so the agent starts out there.
        var agent = new SceneObject("agent") { LocalPosition = position }.Add<NavigationAgent>();
        agent.Speed = speed;
        return agent;
    }

    /// <summary>
    /// One centimetre leaves room for the rounding that adds up over many steps.
    /// </summary>
    static bool Near(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < 0.01f;
}
