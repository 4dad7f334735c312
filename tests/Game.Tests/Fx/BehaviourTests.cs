/*
 * Tests small components that move, scale, tint or hide a scene node. Each case gets a new
 * instance of the class and so a fresh _node; it adds the component, lets frames pass with Step or
 * StepSeconds, and reads the node, camera or material. Several expectations depend on whether a
 * change shows at once or only in the next frame, so the steps between setting and checking
 * matter.
 */
using System.Numerics;

namespace Game.Tests.Fx;

public class BehaviourTests : GameTest
{
    readonly SceneObject _node;

    public BehaviourTests() => _node = new SceneObject("node");

    [Fact]
    public void A_scaler_shows_an_effect_at_a_size_also_when_a_pool_has_reset_it()
    {
        var scaler = _node.Add<ParticleScaler>();
        scaler.scaleMultiple = 0.5f;
        // The size is 14 times 0.5, so 7. The second round asks for the same 14 after the node was
        // set back to 1, so the scaler may not skip a value just because it was the last one
        // given.
        for (var use = 0; use < 2; use++)
        {
            scaler.SetscaleMultiple(14);
            Assert.Equal(new Vector3(7), _node.LocalScale);
            _node.LocalScale = Vector3.One;
        }
        // Zero is no size: the node keeps the 1 it had.
        scaler.SetscaleMultiple(0);
        Assert.Equal(Vector3.One, _node.LocalScale);
        Step();
        // Setting the field takes effect with the next frame, here as 4 times 0.5.
        scaler.particleScale = 4;
        Step();
        Assert.Equal(new Vector3(2), _node.LocalScale);
    }

    [Fact]
    public void A_node_that_keeps_its_size_has_its_particles_scaled()
    {
        var system = _node.AddChild("dust").Add<ParticleSystem>();
        system.Size = 2;
        var scaler = _node.Add<ParticleScaler>();
        scaler.alsoScaleGameobject = false;
        // Each scale applies to the first size of 2 and not to the last result: 3 given twice
        // stays 6 instead of becoming 18, 0 changes nothing, and 1 brings back 2.
        foreach (var (scale, size) in new[] { (3f, 6f), (3f, 6f), (0f, 6f), (1f, 2f) })
        {
            scaler.SetscaleMultiple(scale);
            Assert.Equal((size, 1f), (MathF.Round(system.Size.At(0, 0), 3), _node.LocalScale.X));
        }
    }

    [Fact]
    public void An_effect_in_front_of_the_interface_leaves_others_of_its_material_alone()
    {
        var material = new Material("dust", "Ondrix/Ondrix_Alpha");
        var system = _node.Add<ParticleSystem>();
        system.SharedMaterial = material;
        var scaler = _node.Add<ParticleScaler>();
        scaler.InFrontOfUI = true;
        // The system draws one step later through a material of its own, while the shared one
        // stays at 3000.
        Assert.Equal((3001, 3000), (system.SharedMaterial.RenderQueue, material.RenderQueue));
        scaler.InFrontOfUI = false;
        Assert.Equal(3000, system.SharedMaterial.RenderQueue);
    }

    /// <summary>
    /// The side is judged as the camera sees it: x 3 is on the right for a camera that is not
    /// turned, but on the left for one turned by 180 degrees. Only the sign of the X scale changes,
    /// and the camera's tilt of 17 has no part in it.
    /// </summary>
    [Theory]
    [InlineData(0, -3, 1)]
    [InlineData(0, 3, -1)]
    [InlineData(180, 3, 1)]
    public void What_faces_foes_looks_to_the_other_side_from_wherever_one_watches(float turn, float x, float side)
    {
        new SceneObject("MainCamera") { LocalAngles = new Vector3(17, turn, 0) }.Add<Camera>();
        _node.LocalPosition = new Vector3(x, 0, 1);
        _node.Add<FacesFoes>();
        Step();
        Assert.Equal(new Vector3(side, 1, 1), _node.LocalScale);
    }

    [Fact]
    public void A_shake_moves_the_picture_to_and_fro_and_leaves_the_camera_in_place()
    {
        var camera = _node.Add<Camera>();
        var shake = _node.Add<CameraShake>();
        var ends = 0;
        shake.FinishShaking += () => ends++;
        Step();
        CameraShake.Instance.Launch(2, 30);
        var jumps = 0;
        // 59 frames end just short of the two seconds, so the end may not have been told yet. The
        // picture is off its place in 30 of them and at rest in the others.
        for (var i = 0; i < 59; i++)
        {
            Step();
            Assert.True(camera.ViewOffset.Length() <= 3 && camera.ViewAngles.Length() <= 6);
            jumps += camera.ViewOffset == Vector3.Zero ? 0 : 1;
        }
        // The shake goes into the view's offset and angles; the node itself does not move.
        Assert.Equal((Vector3.Zero, 30, 0), (_node.Position, jumps, ends));
        StepSeconds(0.2);
        Assert.Equal((Vector3.Zero, 1, false), (camera.ViewOffset, ends, shake.isRunning));
        shake.Launch(2, 30);
        Step();
        // Stopping in the middle must clear offset and angles at once, without another frame.
        shake.Stop();
        Assert.Equal((Vector3.Zero, Vector3.Zero), (camera.ViewOffset, camera.ViewAngles));
        _node.DestroyNow();
        // Scenes without a camera that can shake don't.
        CameraShake.Instance.Launch(1, 30);
    }

    /// <summary>
    /// A tilt beyond the limit is dropped, not cut down to it: 15 with a limit of 10 gives 0 and
    /// not 10. A limit of 0 keeps the rider upright.
    /// </summary>
    [Theory]
    [InlineData(5, 10, 5)]
    [InlineData(15, 10, 0)]
    [InlineData(15, 20, 15)]
    [InlineData(15, 0, 0)]
    public void A_rider_leans_with_his_mount_as_far_as_he_dares(float tilt, float limit, float lean)
    {
        var mount = new SceneObject("mount") { Position = new Vector3(1, 2, 3) };
        var control = _node.Add<PlayerRidingPosControl>();
        control.LimitAngle = limit;
        control.Setup(_node, mount);
        Step();
        mount.LocalAngles = new Vector3(tilt, 90, 0);
        Step();
        Assert.Equal((new Vector3(1, 2, 3), lean), (_node.Position, MathF.Round(_node.LocalAngles.X, 2)));
        mount.Destroy();
        // With the mount gone the rider must stay where he is put, instead of being pulled back to
        // (1, 2, 3).
        _node.Position = Vector3.Zero;
        Step();
        Assert.Equal(Vector3.Zero, _node.Position);
    }

    [Fact]
    public void A_flicker_ends_with_its_node_shown()
    {
        var flicker = _node.Add<SpriteFlickerEx>();
        flicker.repeatRate = 0.1f;
        flicker.Play(7);
        StepSeconds(0.25);
        // The second call comes while the first still runs and has to replace it.
        flicker.Play(3);
        var changes = 0;
        for (var (i, last) = (0, _node.Active); i < 30; i++, last = _node.Active)
        {
            Step();
            changes += last == _node.Active ? 0 : 1;
        }
        // The count depends on the state at the second call: from shown to shown takes an even
        // number of changes, 4, and from hidden to shown an odd one, 3.
        Assert.True(_node.Active && changes is 3 or 4);
        var blink = _node.Add<SpriteFlicker>();
        blink.Play();
        Step(2);
        blink.Stop();
        StepSeconds(2);
        // Unlike the flicker above, this one leaves its node hidden after an early stop.
        Assert.False(_node.Active);
    }

    [Fact]
    public void A_ring_below_a_unit_lies_still_on_the_ground()
    {
        var unit = new SceneObject("unit") { Position = new Vector3(4, 1.5f, 2), LocalAngles = new Vector3(10, 70, 0) };
        _node.SetParent(unit);
        _node.LocalPosition = new Vector3(0.3f, 0, 0.3f);
        _node.Add<NoRotation>().fixYToZero = true;
        unit.LocalAngles = new Vector3(0, 70, 0);
        Step();
        // A quaternion and its negative are the same rotation, so the size of W decides. A turn
        // close enough to none is replaced by Identity to pass; any other is reported as it is.
        Assert.Equal(Quaternion.Identity, Quaternion.Normalize(_node.Rotation) is var turn && MathF.Abs(turn.W) > 0.99999f ? Quaternion.Identity : turn);
        // The ring gives up its own offset of 0.3 and the unit's height of 1.5, and lies 0.01
        // above zero under the unit's middle.
        Assert.True(Vector3.Distance(new Vector3(4, 0.01f, 2), _node.Position) < 1e-4f);
    }

    /// <summary>The part of the texture that the surface shows, from its upper left corner.</summary>
    static (Vector2 First, Vector2 Last) Shown(Material material)
    {
        // The matrix maps the corners (0, 0) and (1, 1) of the surface to places in the texture;
        // rounding makes them comparable.
        var matrix = material.GetMatrix("_TexMatrix");
        return (Round(Vector2.Transform(Vector2.Zero, matrix)), Round(Vector2.Transform(Vector2.One, matrix)));

        static Vector2 Round(Vector2 place) => new(MathF.Round(place.X, 3), MathF.Round(place.Y, 3));
    }

    [Fact]
    public void A_sheet_is_shown_line_by_line_from_above()
    {
        var material = _node.Add<Card>().Material = new Material("sheet", "Ondrix/Ondrix_Alpha");
        var sheet = _node.Add<UVAnimator2>();
        sheet._uNum = 4;
        sheet._vNum = 4;
        sheet._FPS = 8;
        sheet._Loop = false;
        sheet._Index = 0;
        Step();
        Assert.Equal((Vector2.Zero, new Vector2(0.25f)), Shown(material!));
        // 5.5 frames lie in the middle of picture 5, away from a change. In rows of 4 that is
        // column 1 of row 1, from 0.25 to 0.5 both ways.
        StepSeconds(5.5 / 8);
        Assert.Equal((new Vector2(0.25f), new Vector2(0.5f)), Shown(material!));
        // Time for far more than 16 pictures has passed; without a loop the last one, column 3 of
        // row 3, stays.
        StepSeconds(3);
        Assert.Equal((new Vector2(0.75f), Vector2.One), Shown(material!));
    }

    [Fact]
    public void A_flash_of_colour_is_taken_back()
    {
        var change = _node.Add<MonsterColorChange>();
        change.rend = _node.Add<Card>();
        change.rend.SharedMaterial = new Material("body", "Paint/Unit");
        Step();
        change.changeColor(1, 0, 0, 1);
        StepSeconds(0.1);
        // The second flash starts the time anew: green still shows 0.15 seconds after it, 0.25
        // after the first, and is gone at 0.25. What comes back is the body's white, not the red
        // that was showing when green began.
        change.changeColor(0, 1, 0, 1);
        StepSeconds(0.15);
        Assert.Equal(new Colour(0, 1, 0), change.rend.Material!.GetColour("color"));
        StepSeconds(0.1);
        Assert.Equal(Colour.White, change.rend.Material!.GetColour("color"));
    }
}
