/*
 * Checks the traces a moving unit leaves: the ribbon of a weapon and the fading images of a model.
 * The constructor registers the components and packages the image prefab before a test needs them,
 * then builds a blade with a tip as its child. Tests move the blade or the unit, let time pass
 * with Step or StepSeconds, and look the results up in the scene, the ribbon by the name "Trail"
 * and the images by their component. The last test runs all these effects together and measures
 * the memory they take.
 */
using System.Numerics;

namespace Game.Tests.Fx;

/// <summary>What units leave behind: the ribbons of weapons and pictures of themselves.</summary>
public class TraceTests : GameTest
{
    readonly SceneObject _blade, _tip;

    public TraceTests()
    {
        // The prefab below names its components only as text, so their assembly has to be
        // registered for the names to be found.
        ComponentTypes.Add(typeof(ShadowMotion).Assembly);
        Files.Add("Prefabs/Effect/ShadowMotionPrefab.xml", """<node name="ShadowMotionPrefab" component="ShadowMotion StillFigure"/>""");
        _blade = new SceneObject("blade");
        _tip = _blade.AddChild("tip");
        _tip.LocalPosition = Vector3.UnitY;
    }

    static ShadowMotion[] Images => [.. SceneObject.FindAll<ShadowMotion>()];

    MeleeWeaponTrail Trail()
    {
        var trail = _blade.Add<MeleeWeaponTrail>();
        trail.Init(new SceneObject("pet"));
        trail.UpdateInfo(_blade, _tip, 1, 1, 0, 0, 1);
        trail.EmitTrail();
        return trail;
    }

    /// <summary>
    /// Looks the ribbon up anew at each read. A length of 0 can mean an empty mesh or no "Trail"
    /// object at all, so tests that care about the object itself use Find.
    /// </summary>
    static ReadOnlySpan<Vertex> Ribbon => SceneObject.Find("Trail") is { } ribbon ? ribbon.Get<WorldMesh>()!.Mesh.Vertices : default;

    [Fact]
    public void A_smooth_way_touches_its_points()
    {
        // Each of the three stretches adds 5 points to the first one: 1 + 3 * 5 = 16, with the
        // given points at 0, 5, 10 and 15.
        Vector3[] points = [new(0, 0, 0), new(1, 2, 0), new(3, 1, 0), new(4, 4, 0)];
        var way = new List<Vector3>();
        foreach (var point in Interpolate.NewCatmullRom(points, 4, false))
            way.Add(point);
        Assert.Equal(16, way.Count);
        for (var i = 0; i < 4; i++)
            Assert.True(Vector3.Distance(points[i], way[i * 5]) < 1e-5f);
        way.Clear();
        // A closed way has four stretches, so a round takes 4 * 5 = 20 points and point 20 lies on
        // point 0. The loop leaves by itself after two rounds and the start, 41 points.
        foreach (var point in Interpolate.NewCatmullRom(points, 4, true))
        {
            way.Add(point);
            if (way.Count == 41)
                break;
        }
        Assert.True(Vector3.Distance(way[0], way[20]) < 1e-5f && Vector3.Distance(way[1], way[21]) < 1e-5f);
        foreach (var _ in Interpolate.NewCatmullRom(points.AsSpan(0, 1), 4, false))
            Assert.Fail("One point is no way");
    }

    [Fact]
    public void A_ribbon_grows_where_the_blade_bends_and_vanishes_behind_it()
    {
        var trail = Trail();
        // A small movement takes no sample, a straight one only moves the last.
        _blade.Position = new Vector3(0.1f, 0, 0);
        Step();
        Assert.Equal(0, Ribbon.Length);
        // Each sample gives two vertices. Six straight moves end with 11 pairs, however many
        // samples they passed, and the bend to Z = 3 adds five more.
        for (var i = 1; i <= 6; i++)
        {
            _blade.Position = new Vector3(i, 0, 0);
            Step();
        }
        Assert.Equal(2 * 11, Ribbon.Length);
        Assert.Equal(6, Ribbon[^1].Position.X, 1e-4f);
        _blade.Position = new Vector3(6, 0, 3);
        Step(2);
        Assert.Equal(2 * 16, Ribbon.Length);
        Assert.Equal(3, Ribbon[^1].Position.Z, 1e-4f);
        // The blade rests here, so the ribbon runs empty by age alone.
        StepSeconds(1.2);
        Assert.Equal(0, Ribbon.Length);
        trail.StopTrail();
        Assert.Null(SceneObject.Find("Trail"));
    }

    [Fact]
    public void A_trail_ends_at_the_earliest_time_that_was_asked_for()
    {
        var trail = Trail();
        var time = _blade.Add<TrailEffectTime>();
        time.Init(trail);
        // The later call asks for a later end and must not prolong the trail: it is there after
        // 0.4 s and gone after 0.6 s.
        time.Play(0.5f);
        time.Play(2);
        StepSeconds(0.4);
        Assert.NotNull(SceneObject.Find("Trail"));
        StepSeconds(0.2);
        Assert.Null(SceneObject.Find("Trail"));
    }

    [Fact]
    public void Pictures_stay_where_the_unit_was_fade_and_go_back()
    {
        var (unit, model) = Unit();
        var images = unit.Add<ShadowMotionGenerator>();
        images.Init(model, 0.9f, 2, "3F9C82", 0.6f, "", 0.1f, 0.45f, 90);
        // The first image is taken where the unit stands now. Moving the unit before the next step
        // shows this, as the image stays at X = 0 and not 5.
        images.Run();
        unit.Position = new Vector3(5, 0, 0);
        Step();
        var first = Assert.Single(Images).Node;
        Assert.Equal((0f, 2f), (first.Position.X, first.LocalScale.X));
        // One image from the start and one for each further 0.1 s make five.
        StepSeconds(0.4);
        Assert.Equal(5, Images.Length);
        Assert.Equal("Ondrix/Ondrix_Alpha", first.Get<StillFigure>()!.SharedMaterial!.Shader.Name);
        Assert.InRange(first.Get<StillFigure>()!.SharedMaterial!.GetColour("_Color").A, 0.01f, 0.6f);
        StepSeconds(0.7);
        Assert.Equal((false, 0), (images.isRunning, Images.Length));
    }

    [Theory]
    [InlineData("inactive", 0)]
    [InlineData("stopped", 1)]
    [InlineData("no model", 0)]
    public void Pictures_are_made_only_while_they_can_be(string state, int made)
    {
        var (unit, model) = Unit();
        var images = unit.Add<ShadowMotionGenerator>();
        images.Init(state == "no model" ? null : model, 9, 1, null, 1, "add", 0.05f, 5, 0);
        unit.Active = state != "inactive";
        images.Run();
        if (state == "stopped")
            images.StopGenerate();
        StepSeconds(0.5);
        // Becoming active again must not start a run that was asked for while the unit was
        // inactive. In the stopped case, the one image made by Run outlives StopGenerate.
        unit.Active = true;
        StepSeconds(0.5);
        Assert.Equal(made, Images.Length);
    }

    /// <summary>Everything that runs in a fight takes its memory when it begins.</summary>
    [Fact]
    public void Traces_take_no_memory_while_they_go_on()
    {
        var (unit, model) = Unit();
        Trail();
        var images = unit.Add<ShadowMotionGenerator>();
        images.Init(model, 0.5f, 1, "ffffff", 1, "add", 0.05f, 1000, 0);
        images.Run();
        unit.Add(new MeshEmitter { _MeshObj = model, _minLife = 0.3f });
        unit.Add<Camera>();
        unit.Add<CameraShake>().Launch(1000, 30);
        // The first 120 frames let lists, meshes and reused images reach their full size; only the
        // 60 frames after them are measured.
        Run(120);
        Assert.Equal(0, MemoryFor(() => Run(60)));

        void Run(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                // Moving on a circle keeps the ribbon bending, so it goes on taking samples.
                _blade.Position = new Vector3(MathF.Sin(i), MathF.Cos(i), 0);
                Step();
            }
        }
    }

    /// <summary>
    /// Tests move or switch off the parent, while the generator is given the child that carries the
    /// Card.
    /// </summary>
    static (SceneObject Unit, SceneObject Model) Unit()
    {
        var unit = new SceneObject("unit");
        var model = unit.AddChild("model");
        model.Add<Card>();
        return (unit, model);
    }
}
