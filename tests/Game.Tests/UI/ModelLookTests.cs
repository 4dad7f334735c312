/*
 * Checks how a style string becomes the path of a model, how one part of a model gets another
 * material and which nodes change their layer for the pause control. The tests are independent of
 * each other and call static helpers on nodes made in code.
 */
namespace Game.Tests.UI;

public class ModelLookTests : GameTest
{
    const string Characters = "ArtResources/Prefabs/Model/Character/";

    [Theory]
    [InlineData("pet_12@2", "Pet/pet_12", "Pet/pet_12@2")]
    [InlineData("12", "Pet/pet_12", "Pet/pet_12")]
    [InlineData("girl", "Hero/Girl/Skeleton/girl_bip_01", "Hero/Girl/Skeleton/girl_bip_01")]
    [InlineData("npc_common_3", "NPC/Common/npc_common_3", "NPC/Common/npc_common_3")]
    [InlineData("plot_111", "NPC/Plot/plot_111", "NPC/Plot/plot_111")]
    [InlineData("Teleport2", "NPC/Other/Teleport2", "NPC/Other/Teleport2")]
    [InlineData("Teleport_x", "NPC/Other/Teleport_x", "Pet/pet_Teleport_x")]
    [InlineData("@2", "Pet/pet_12", "Pet/pet_@2")]
    [InlineData("", "Pet/pet_12", null)]
    public void A_style_names_a_model(string style, string path, string? itsOwn) => Assert.Equal(
        (Characters + path, itsOwn is null ? null : Characters + itsOwn),
        (ModelPaths.GetCharacterPrefabPath(style), ModelPaths.GetCharacterPrefabPathWithoutDefault(style)));

    [Fact]
    public void A_part_gets_a_copy_of_another_material()
    {
        Files.Add("gold.material", """{"shader":"Paint/Unit"}""");
        var model = new SceneObject("fox");
        var (body, ink) = (model.AddChild("fox").Add<MeshRenderer>(), new Material("ink", "Paint/Unit"));
        body.SharedMaterial = ink;
        Assert.Same(ink, AppUtils.ChangePetMaterial(model, "gold"));
        Assert.Equal("gold", body.SharedMaterial!.Name);
        // The part holds a copy, so changing it leaves the loaded asset alone.
        Assert.NotSame(Resources.Load("gold"), body.SharedMaterial);
        // The fourth case passes the part itself as the model: a part is looked for below the
        // node, not at it.
        Assert.All([(model, "tail", "gold"), (model, null, ""), (null, null, "gold"), (body.Node, "fox", "gold"), (model, "fox", "nowhere")],
            static wrong => Assert.Null(AppUtils.ChangeMaterial(wrong.Item1, wrong.Item2, wrong.Item3)));
        // Five calls fail but four errors are logged, so one of them returns null silently.
        Assert.Equal(4, TakeErrors().Count);
    }

    [Fact]
    public void The_ground_and_what_hangs_over_heads_keep_their_layers()
    {
        var map = new SceneObject("map");
        var ground = new SceneObject("ground", map) { Layer = Layers.Of("Terrain") };
        var (stone, house) = (new SceneObject("stone", ground) { Layer = 0 }, map.AddChild("house"));
        GamePauseController.AddToPauseControl(map);
        // The ground keeps its layer and shields what lies below it: the stone stays on Default,
        // while the house, directly under the map, is moved.
        Assert.Equal(["PauseControl", "Terrain", "Default", "PauseControl"], new[] { map, ground, stone, house }.Select(static node => Layers.NameOf(node.Layer)));
    }
}
