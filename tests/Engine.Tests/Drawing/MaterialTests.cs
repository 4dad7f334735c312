/*
 * Pins down when renderers share a material, how a material keeps its values across shaders, how
 * shaders are looked up, and which way a mesh built in code faces. The material tests work through
 * reads after writes: a value is set through one renderer or shader and then read through another.
 */
using System.Numerics;

namespace Engine.Tests.Drawing;

public class MaterialTests : SceneTest
{
    static readonly Colour Red = new(1, 0, 0);

    [Fact]
    public void An_own_material_leaves_the_twin_alone_and_a_shared_one_changes_both()
    {
        var model = SceneObject.NewTemplate("model");
        // Copies of the template refer to this one material, so the red set through one of them
        // shows in the other.
        model.Add(new MeshRenderer { SharedMaterial = new Material("skin", "Paint/Unit") });
        var (first, twin) = (model.Copy().Get<Renderer>()!, model.Copy().Get<Renderer>()!);

        first.SharedMaterial!.SetColour("_Color", Red);
        Assert.Equal(Red, twin.SharedMaterial!.GetColour("_Color"));

        // Reading Material gives the renderer a material of its own, which SharedMaterial then
        // returns too; the twin stays red.
        first.Material!.SetColour("_Color", Colour.Black);
        Assert.Equal(("skin", Colour.Black), (first.Material.Name, first.SharedMaterial!.GetColour("_Color")));
        Assert.Equal(Red, twin.SharedMaterial.GetColour("_Color"));

        // A copied node separates in the same way: its red must not reach the black of the node it
        // was copied from.
        var copy = first.Node.Copy().Get<Renderer>()!;
        copy.Material!.SetColour("_Color", Red);
        Assert.Equal(Colour.Black, first.Material.GetColour("_Color"));
    }

    [Fact]
    public void What_a_shader_does_not_know_is_ignored_and_what_it_knows_outlives_a_change_of_shader()
    {
        var material = new Material("m", "Paint/Unit");
        material.SetNumber("nonsense", 3);
        material.SetNumber("faceCell", 3);
        Assert.False(material.Has("nonsense"));
        Assert.Equal((0, 3), (material.GetNumber("nonsense"), material.GetNumber("faceCell")));
        // A shader without faceCell reads it as 0, but the 3 stays stored and returns under the
        // next shader that knows it.
        material.Shader = Shader.Find("Particles/Additive")!;
        Assert.Equal(0, material.GetNumber("faceCell"));
        material.Shader = Shader.Find("Rim Light")!;
        material.SetColour("Rim Color", Red);
        Assert.Equal((3, Red), (material.GetNumber("faceCell"), material.GetColour("Rim Color")));
    }

    [Fact]
    public void Code_finds_its_shaders_by_name()
    {
        string[] names =
        [
            "Particles/Additive", "Ondrix/Ondrix_Alpha", "Ondrix/Ondrix_Additive_Color_2s", "Rim Light",
            "Transparent/Diffuse", "Unlit/Transparent Colored", "RGB/Grey Texture",
        ];
        Assert.All(names, name => Assert.Equal(name, Shader.Find(name)?.Name));
        Assert.Null(Shader.Find("Nobody/Knows"));
    }

    [Fact]
    public void A_mesh_built_at_run_time_faces_those_who_see_its_corners_clockwise()
    {
        var mesh = new Mesh();
        // Seen from the origin along +Z these corners run clockwise, and (0,1,0) × (1,0,0) gives
        // the normal (0,0,-1).
        mesh.Set([new(0, 0, 5), new(0, 1, 5), new(1, 0, 5)], [], [], [0, 1, 2]);
        mesh.RecalculateNormals();
        Assert.Equal(-Vector3.UnitZ, mesh.Vertices[0].Normal);
        Assert.Equal(new Bounds(new(0, 0, 5), new(1, 1, 5)), mesh.Bounds);
        mesh.Clear();
        Assert.True(mesh.Bounds.IsEmpty);
    }
}
