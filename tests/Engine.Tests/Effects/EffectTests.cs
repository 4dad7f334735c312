/*
 * Checks strokes, trails, particles and tweens by the space they take up rather than by their
 * pixels. Play builds an effect node with one child for each part, the tests step the loop, and
 * Seen joins the world bounds of the renderers below the node. Empty bounds therefore mean that
 * nothing is painted.
 */
using System.Numerics;

namespace Engine.Tests.Effects;

public class EffectTests : SceneTest
{
    public EffectTests()
    {
        Loop.Get<DrawSystem>();
        // At scale 180 the flight below covers 15 × 0.15 × 180 = 405 units, which calls for a wide
        // view.
        new SceneObject("camera") { LocalPosition = new Vector3(0, 0, -500) }.Add(new Camera { Orthographic = true, Size = 1000 });
    }

    [Fact]
    public void A_stroke_is_painted_goes_and_begins_anew_when_shown_again()
    {
        var effect = Play(1, new Stroke { Radius = 1, Width = 0.2f, Sweep = 180, Delay = 0.2f, Duration = 1, Head = Curve.Parse("0:0 0.5:1") });
        StepSeconds(0.1);
        Assert.True(Seen(effect).IsEmpty);
        StepSeconds(0.35);
        // After 0.45 s, less the delay of 0.2, a quarter of the duration has passed. The head is
        // halfway along its curve, so the arc covers about 90 of its 180 degrees.
        Assert.InRange(Seen(effect).Min.X, -0.3f, 0.9f);
        StepSeconds(0.5);
        // The head has reached the end. The radius of 1 plus half the width of 0.2 puts the outer
        // edge at 1.1.
        Assert.Equal(new Vector3(-1.1f, 0, 0), Seen(effect).Min, Near);
        Assert.Equal(new Vector3(1.1f, 1.1f, 0), Seen(effect).Max, Near);
        // This brings the age to 1.15 s, past the duration of 1.
        StepSeconds(0.4);
        Assert.True(Seen(effect).IsEmpty);
        effect.Active = false;
        // Showing the effect again must restart the delay too, so 0.45 s later the same half arc
        // is expected.
        effect.Active = true;
        StepSeconds(0.45);
        Assert.InRange(Seen(effect).Min.X, -0.3f, 0.9f);
    }

    [Theory]
    [InlineData(0.2f)]
    [InlineData(180)]
    public void Everything_keeps_its_look_at_any_scale(float scale)
    {
        var (usual, scaled) = (FlyAt(1), FlyAt(scale));
        // Dividing by the scale first makes the tolerance of Near mean the same at 0.2 as at 180.
        Assert.Equal(usual.Min, scaled.Min / scale, Near);
        Assert.Equal(usual.Max, scaled.Max / scale, Near);

        Bounds FlyAt(float size)
        {
            var effect = Play(size,
                new Stroke { Facing = StrokeFacing.Ground, Rise = 1 },
                new Trail { StartWidth = 0.5f, Life = 0.2f },
                Drops(new ParticleSystem { InView = true, Shape = EmissionShape.Wheel }),
                Drops(new ParticleSystem { InWorld = true }));
            for (var i = 0; i < 15; i++)
            {
                // The step grows with the scale, so the trail and the drops left in the world
                // spread in proportion to the effect.
                effect.LocalPosition += new Vector3(0.15f, 0, 0) * size;
                Step();
            }
            return Seen(effect);
        }

        static ParticleSystem Drops(ParticleSystem system)
        {
            system.Loops = false;
            system.Rate = 0;
            // A single burst with no rate gives both runs the same number of drops.
            system.Burst = 6;
            system.Life = 5;
            system.Speed = 2;
            system.Gravity = 9;
            system.Facing = ParticleFacing.Flight;
            system.Stretch = 0.3f;
            return system;
        }
    }

    [Fact]
    public void What_is_drawn_ahead_of_a_body_keeps_its_place_in_the_picture()
    {
        var eye = new SceneObject("eye") { LocalPosition = new Vector3(3, 2, -8), LocalAngles = new Vector3(10, -20, 0) }.Add<Camera>();
        var seen = new List<Vector3>[2];
        for (var i = 0; i < 2; i++)
        {
            var stroke = new SceneObject("effect").Add<Stroke>();
            stroke.Ahead = i * 1.5f;
            // The whole stroke is painted from the first step, so both meshes can be compared
            // corner by corner.
            stroke.Head = Curve.Constant(1);
            stroke.Duration = 5;
            Step();
            seen[i] = [.. stroke.Mesh.Vertices.ToArray().Select(vertex => eye.ToScreen(vertex.Position))];
        }
        foreach (var (usual, ahead) in seen[0].Zip(seen[1]))
        {
            Assert.True(Vector2.Distance(new(usual.X, usual.Y), new(ahead.X, ahead.Y)) < 0.01f);
            // The second stroke is drawn 1.5 nearer to the camera: its depth shrinks by about that
            // much while X and Y stay.
            Assert.InRange(usual.Z - ahead.Z, 1, 2);
        }
    }

    [Fact]
    public void Tweens_run_from_the_start_each_time()
    {
        var light = new Light();
        var effect = Play(1, light);
        effect.Active = false;
        effect.Add(new NumberTween { Field = "intensity", Curve = Curve.Parse("0:1 1:3"), Duration = 0.5f });
        for (var round = 0; round < 2; round++)
        {
            effect.Active = true;
            // No step has run yet. In the second round the light still held 3 from the first, so
            // switching on must itself set the start of the curve.
            Assert.Equal(1, light.Intensity);
            // Longer than the tween's 0.5 s, so the value rests at the end of the curve.
            StepSeconds(0.6);
            Assert.Equal(3, light.Intensity);
            effect.Active = false;
        }
    }

    [Fact]
    public void Particles_in_the_view_are_turned_over_with_their_node()
    {
        var (usual, turned) = (FlyOn(1), FlyOn(-1));
        Assert.True(usual.Min.X > 1);
        // Mirroring swaps the ends of the range: X from 2 to 3 would become -3 to -2.
        Assert.Equal(usual.Min with { X = -usual.Max.X }, turned.Min, Near);
        Assert.Equal(usual.Max with { X = -usual.Min.X }, turned.Max, Near);

        Bounds FlyOn(float side)
        {
            var effect = Play(1, new ParticleSystem { InView = true, Shape = EmissionShape.Point, Loops = false, Rate = 0, Burst = 1, Life = 5, Speed = 0, Wind = new Vector3(6, 0, 0), Turn = 30 });
            effect.LocalScale = new Vector3(side, 1, 1);
            StepSeconds(1);
            return Seen(effect);
        }
    }

    static SceneObject Play(float scale, params Component[] parts)
    {
        var effect = new SceneObject("effect") { LocalScale = new Vector3(scale) };
        effect.Add<Effect>();
        foreach (var part in parts)
            effect.AddChild("part").Add(part);
        return effect;
    }

    /// <summary>
    /// Starting from empty bounds lets an effect that paints nothing come out as empty.
    /// </summary>
    static Bounds Seen(SceneObject effect) =>
        effect.GetAllBelow<Renderer>().Aggregate(Bounds.Empty, (all, renderer) => all.With(renderer.WorldBounds));

    static bool Near(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < 0.01f;
}
