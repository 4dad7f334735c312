/*
 * Tests emitters that build petals into one mesh, and the shadow manager that does the same for
 * blobs. Emitter writes a small file with a card as the petal's shape and loads it, so settings
 * pass through the same reading as in effect files. The tests then let time pass and check the
 * petals, which hold the state, and the vertices of the WorldMesh, which hold what is drawn. Lives
 * of 10 seconds keep petals from dying where they are counted.
 */
using System.Numerics;

namespace Game.Tests.Fx;

public class PetalTests : GameTest
{
    public PetalTests() => ComponentTypes.Add(typeof(PetalEmitter).Assembly);

    /// <summary>One emitter with a card to copy, made as files make it.</summary>
    T Emitter<T>(string settings) where T : PetalEmitter
    {
        // The type's name serves as file name and component name, and its start decides the
        // attribute for the card: _PetalObj for FX types, _MeshObj for others. The file must be
        // added and packaged before it is loaded.
        var name = typeof(T).Name;
        Files.Add(name + ".xml", $"""
            <node name="{name}" component="{name}" {(name.StartsWith("FX", StringComparison.Ordinal) ? "_PetalObj" : "_MeshObj")}="/card" {settings}>
              <card name="card" active="false"/>
            </node>
            """);
        Package(Files);
        return Resources.Load<SceneObject>(name)!.Copy().Get<T>()!;
    }

    [Fact]
    public void Petals_come_at_their_rate_and_never_in_arrears()
    {
        var emitter = Emitter<MeshEmitter>("_Pps=\"20\" _minLife=\"10\" _maxLife=\"10\"");
        StepSeconds(1);
        Assert.InRange(emitter.Petals.Length, 19, 20);
        emitter.emit = false;
        // Three seconds at 20 a second would be 60 petals; on return only the one due in that
        // frame may be added.
        StepSeconds(3);
        emitter.emit = true;
        Step();
        Assert.InRange(emitter.Petals.Length, 19, 21);
        // These make up for the time that they were off.
        var flower = Emitter<FXFlower2>("_Pps=\"20\" _minLife=\"10\" _maxLife=\"10\" _Enabled=\"false\"");
        StepSeconds(1);
        Assert.Equal(0, flower.Petals.Length);
        flower._Enabled = true;
        Step();
        Assert.InRange(flower.Petals.Length, 19, 21);
        // Each petal takes 8 vertices in this emitter's mesh.
        Assert.Equal(flower.Petals.Length * 8, flower.Node.Get<WorldMesh>()!.Mesh.Vertices.Length);
    }

    [Fact]
    public void A_petal_has_its_middle_colour_in_the_middle_and_is_gone_at_the_end()
    {
        var emitter = Emitter<MeshEmitterFacing>("_Pps=\"30\" _minLife=\"0.5\" _maxLife=\"0.5\" _clrStart=\"000000\" _clrMiddle=\"ffffff\" _clrEnd=\"000000\" _sclMiddle=\"3\"");
        Loop.Step(1 / 30f);
        emitter.emit = false;
        // Both steps add up to 0.25 seconds, half of the life of 0.5, where colour and size reach
        // their middle values. Another 0.25 ends the petal.
        Loop.Step(0.25f - 1 / 30f);
        Assert.Equal((1f, 3f), (MathF.Round(emitter.Petals[0].clr.R, 3), MathF.Round(emitter.Petals[0].scl.X, 3)));
        Loop.Step(0.25f);
        Assert.Equal(0, emitter.Petals.Length);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 10)]
    public void Only_petals_of_its_own_space_go_with_the_emitter(bool isLocal, float moved)
    {
        // With no spread, a fixed radius of 2 and no gravity the petal appears at (0, 0, 2).
        // Moving the emitter by 10 then shifts it only if it lives in local space.
        var emitter = Emitter<MeshEmitter>($"_Pps=\"30\" _minLife=\"10\" _maxLife=\"10\" _maxPhi=\"0\" _minRadius=\"2\" _maxRadius=\"2\" _Gravity=\"0,0,0\" _localSpace=\"{isLocal}\"");
        Step();
        emitter.emit = false;
        emitter.Node.Position = new Vector3(10, 0, 0);
        Step();
        var centre = emitter.Node.Get<WorldMesh>()!.WorldBounds.Centre;
        Assert.Equal(new Vector3(moved, 0, 2), new Vector3(MathF.Round(centre.X), MathF.Round(centre.Y), MathF.Round(centre.Z)));
    }

    [Fact]
    public void A_fixed_number_of_petals_lives_on_and_stands_still_unseen_when_off()
    {
        // The rate is 0, yet there are 5 petals. They live at most 0.4 seconds, so after 2 seconds
        // the number holds only because ended ones are renewed.
        var emitter = Emitter<MeshEmitterNew>("_Pps=\"0\" _minLife=\"0.2\" _maxLife=\"0.4\"");
        StepSeconds(2);
        Assert.Equal(5, emitter.Petals.Length);
        emitter.emit = false;
        var before = emitter.Petals[0].pos;
        StepSeconds(1);
        Assert.Equal((before, 0), (emitter.Petals[0].pos, emitter.Node.Get<WorldMesh>()!.Mesh.Vertices.Length));
    }

    [Fact]
    public void Shadows_beyond_the_most_are_left_out()
    {
        var shadows = new SceneObject("shadows").Add<FXMgrShadow>();
        shadows.Init(new Material("shadow", "Paint/Blob"), null, 3);
        for (var i = 0; i < 5; i++)
            shadows.AddShadow(new Vector3(i, 0, 0), Vector3.UnitZ, Vector3.UnitX, 1, 1, default, Colour.Black);
        Step();
        // Three shadows of four corners each are kept out of the five.
        Assert.Equal(12, shadows.Node.Get<WorldMesh>()!.Mesh.Vertices.Length);
        Step();
        // Shadows last one frame and have to be added again for the next.
        Assert.Equal(0, shadows.Node.Get<WorldMesh>()!.Mesh.Vertices.Length);
    }

    [Fact]
    public void A_shadow_shows_its_part_of_the_picture_with_the_lower_edge_ahead()
    {
        var shadows = new SceneObject("shadows").Add<FXMgrShadow>();
        shadows.Init(new Material("shadow", "Paint/Blob"), new Texture("shadows", 100, 100), 1);
        shadows.AddShadow(Vector3.Zero, Vector3.UnitZ, Vector3.UnitX, 1, 1, new Rect(10, 19, 20, 30), Colour.Black);
        Step();
        var corners = shadows.Node.Get<WorldMesh>()!.Mesh.Vertices.ToArray();
        // Across, the part runs from 10/100 to 30/100. Down, it runs from 0.2 to 0.5, one pixel
        // beyond 19/100 and 49/100. The corners ahead, at Z 1, get the 0.5 of the lower edge.
        Assert.Equal([(-1, 1, 0.1f, 0.5f), (1, 1, 0.3f, 0.5f), (1, -1, 0.3f, 0.2f), (-1, -1, 0.1f, 0.2f)],
            corners.Select(static corner => (corner.Position.X, corner.Position.Z, corner.Place.X, corner.Place.Y)));
    }

    [Fact]
    public void Without_a_mesh_nothing_is_made()
    {
        var emitter = new SceneObject("bare").Add<MeshEmitter>();
        StepSeconds(1);
        // Not even the WorldMesh is added to the node.
        Assert.Equal((0, true), (emitter.Petals.Length, emitter.Node.Get<WorldMesh>() is null));
    }
}
