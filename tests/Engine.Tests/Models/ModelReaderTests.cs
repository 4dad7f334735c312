/*
 * Reads models made by ModelFile and compares the nodes, skins, materials and clips that come out
 * with the numbers in the file. Variants are made by replacing pieces of its JSON text, so the
 * spelling and spacing in these tests must match the text there exactly. The reader is shared by
 * all tests and gets its textures from a function instead of from disk.
 */
using System.Numerics;

namespace Engine.Tests.Models;

public class ModelReaderTests : SceneTest
{
    static readonly Texture Faces = new("faces", 512, 512);
    /// <summary>
    /// Only this one path has a texture, so finding Faces in a material proves that the path came
    /// through from the file.
    /// </summary>
    static readonly ModelReader Reader = new(new MaterialReader(path => path == "Faces/all" ? Faces : null));

    [Fact]
    public void A_model_becomes_a_template_that_is_mirrored_into_our_space()
    {
        var model = Read(ModelFile.Write()).Copy();
        Assert.Equal("pet_1(Clone)", model.Name);
        // Mirroring turns the sign of x: the file has the hand at (0.5, 2, 0).
        Assert.Equal(new Vector3(-0.5f, 2, 0), model.FindChild("arm/hand")!.Position);

        var body = model.FindChild("body")!.Get<SkinnedMeshRenderer>()!;
        Assert.Equal(("UnitLayer", "Npc"), (Layers.NameOf(body.Node.Layer), body.Node.Tag));
        Assert.Equal([model.FindChild("arm")!, model.FindChild("arm/hand")!], body.Bones);

        var vertices = body.Mesh!.Vertices.ToArray();
        Assert.Equal([new(0, 0, 0), new(-1, 0, 0), new(0, 2, 0)], vertices.Select(vertex => vertex.Position));
        // The front side still is the one that looks along +z.
        Assert.Equal(Vector3.UnitZ, vertices[0].Normal);
    }

    [Fact]
    public void The_skin_follows_its_bones()
    {
        var model = Read(ModelFile.Write()).Copy();
        model.LocalPosition = new(10, 0, 0);
        model.FindChild("arm/hand")!.LocalPosition += new Vector3(0, 1, 0);
        var body = model.GetBelow<SkinnedMeshRenderer>()!;
        // Corner 1 hangs on the arm alone: -1 + 10 = 9. No step runs after the bones have moved,
        // so Rows has to be up to date when it is read.
        Assert.Equal(new Vector3(9, 0, 0), Placed(body, 1));
        // Corner 2 is at height 2 by the arm and 3 by the raised hand: 0.1 * 2 + 0.9 * 3 = 2.9.
        // The tolerance is for weights kept as whole 255ths.
        Assert.Equal(2.9f, Placed(body, 2).Y, 0.01f);
    }

    [Fact]
    public void A_material_tells_its_shader_what_the_file_says()
    {
        var material = Read(ModelFile.Write()).GetBelow<Renderer>()!.SharedMaterial!;
        Assert.Equal("Paint/Unit", material.Shader.Name);
        Assert.Same(Faces, material.GetTexture("face"));
        Assert.Equal((3, new Colour(1, 0, 0)), (material.GetNumber("faceCell"), material.GetColour("_Color")));
    }

    [Fact]
    public void The_walkable_mesh_is_for_agents_and_never_drawn()
    {
        var model = Read(ModelFile.Write(("\"name\": \"body\", \"mesh\": 0, \"skin\": 0", "\"name\": \"Walkable\", \"mesh\": 0")));
        // The list pattern asks for exactly one component, so a renderer beside the area would
        // fail the test.
        Assert.True(model.FindChild("Walkable") is { Components: [WalkableArea { Triangles.Count: 1 }] });
    }

    [Theory]
    [InlineData("\"name\": \"Paint/Unit\"", "\"name\": \"Paint/Air\"", "no shader is called \"Paint/Air\"")]
    [InlineData("faceCell", "nose", "the shader \"Paint/Unit\" has no \"nose\"")]
    [InlineData("\"indices\": 3", "\"indices\": 3, \"mode\": 1", "LINES instead of triangles")]
    public void A_mistake_is_told_with_its_node(string text, string mistake, string message) =>
        Assert.Equal($"node \"body\": {message}", Assert.Throws<InvalidDataException>(() => Read(ModelFile.Write((text, mistake)))).Message);

    [Fact]
    public void A_cut_off_file_is_told_in_one_line() =>
        Assert.DoesNotContain('\n', Assert.Throws<InvalidDataException>(() => Read(ModelFile.Write()[..^40])).Message);

    [Fact]
    public void A_clip_brings_keys_events_fields_and_what_happens_at_its_end()
    {
        // Without its meshes and with an animation the file has to be read as a clip, or the cast
        // throws. The second change puts the animations in front of the accessors and repeats the
        // key it replaces.
        var clip = (AnimationClip)Reader.Read("walk", ModelFile.Write((ModelFile.Meshes, ""), ("\"accessors\":", """
            "animations": [{
              "name": "walk",
              "samplers": [{ "input": 5, "output": 6 }, { "input": 5, "output": 7 }],
              "channels": [
                { "sampler": 0, "target": { "node": 1, "path": "translation" } },
                { "sampler": 1, "target": { "node": 1, "path": "rotation" } }
              ],
              "extras": { "wrap": "loop", "events": [{ "time": 1.5, "call": "OnStep" }, { "time": 0.5, "call": "OnLift" }],
                "fields": [{ "node": "hand", "component": "Widget", "field": "Alpha", "keys": "0:1 2:0" }] }
            }],
            "accessors":
            """)));
        Assert.Equal(("walk", 2, Wrap.Loop), (clip.Name, clip.Length, clip.Wrap));
        // Sorted by time, though the file names the later event first.
        Assert.Equal([new ClipEvent(0.5f, "OnLift"), new ClipEvent(1.5f, "OnStep")], clip.Events);
        var field = Assert.Single(clip.Fields);
        Assert.Equal(("hand", "Widget", "Alpha", 0.5f), (field.Node, field.Component, field.Field, field.Curve.At(1)));
        // Both channels aim at node 1, so they share one track.
        var track = Assert.Single(clip.Tracks);
        Assert.Equal("hand", track.Node);
        // Time 1 is halfway between the keys at 0 and 2, and x is mirrored as it is for nodes.
        Assert.Equal((new Vector3(-1, 0, 0), new Vector3(-3, 0, 0), 0.5f), track.Position!.Around(1));
        // Mirroring x turns the signs of y and z in a rotation, so (0, 1, 0, 0) becomes (0, -1, 0,
        // 0). At the last key's time After is that key.
        Assert.Equal(new Quaternion(0, -1, 0, 0), track.Rotation!.Around(2).After);
    }

    static SceneObject Read(byte[] file) => (SceneObject)Reader.Read("pet_1", file);

    /// <summary>Where the device will put a corner, by its two bones.</summary>
    static Vector3 Placed(Renderer renderer, int corner)
    {
        var vertex = renderer.Mesh!.Vertices[corner];
        // The weights of a corner add up to 255, so the division makes the sum a mean of both
        // places.
        return (By(vertex.Bone0) * vertex.Weight0 + By(vertex.Bone1) * vertex.Weight1) / 255;

        Vector3 By(int bone)
        {
            // Each bone has three rows of four numbers. The 1 at the end of the point lets the
            // fourth number of a row add the shift.
            var rows = renderer.Rows[(bone * 3)..];
            var point = new Vector4(vertex.Position, 1);
            return new(Vector4.Dot(rows[0], point), Vector4.Dot(rows[1], point), Vector4.Dot(rows[2], point));
        }
    }
}
