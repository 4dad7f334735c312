/*
 * Checks how a 3D model becomes a texture in the interface. The first test goes through a
 * ModelPicture next to a TextureWidget, the second asks a ModelViewController directly and gets
 * the texture by callback. Both ask first, then step the loop, and only then look at the result.
 */
namespace Game.Tests.UI;

public class ModelPictureTests : ScreenTest
{
    readonly Pet _fox = new() { id = 1001, style = "1001" }, _sheep = new() { id = 1006, style = "1006" };

    static ModelViewController View => SceneObject.FindAny<ModelViewController>()!;

    /// <summary>
    /// Keeps what stands before the first dot of a node's name, so an ending after a dot does not
    /// matter to the comparison.
    /// </summary>
    static string[] Shown => [.. View.modelRoot.Children.Select(model => model.Name.Split('.')[0])];

    [Fact]
    public void A_picture_shows_the_last_one_who_was_asked_for()
    {
        var node = Layer.AddChild("Portrait");
        var widget = node.Add<TextureWidget>();
        widget.Size = new(220, 110);
        var picture = node.Add<ModelPicture>();
        picture.ShowPet(_fox);
        picture.ShowPet(_sheep);
        Step(2);
        // Both pets were asked for before a step, so the first must leave no model under the root.
        Assert.Equal(["pet_1006"], Shown);
        // Twice as many pixels as it covers of 720 lines.
        Assert.Equal((320, 160), (widget.Texture!.Width, widget.Texture.Height));
        var model = View.modelRoot.Child(0);
        Assert.Equal("idle", model.Get<AnimationPlayer>()!.Current);
        // The middle of the model and its origin must both lie within the height of the picture.
        foreach (var corner in new[] { model.GetBelow<Renderer>()!.WorldBounds.Centre, model.Position })
            Assert.InRange(View.camera.ToViewport(corner).Y, 0, 1);

        Loop.Screen.Resize(1920, 1080);
        Step(2);
        // 1080 lines are 1.5 times 720, and 480 is 1.5 times 320: the texture is made anew for the
        // larger window.
        Assert.Equal(480, widget.Texture.Width);
        picture.ShowHero(QVPlayerDto.Gender_Female, null);
        Step();
        Assert.Equal(["girl_bip_01"], Shown);

        // Taken before the node is destroyed, because their state is compared afterwards.
        var (stage, girl) = (View.Node, View.modelRoot.Child(0));
        node.Active = false;
        Assert.False(stage.Active);
        node.Destroy();
        Step();
        // The model waits for the next one who asks.
        Assert.Equal((true, false), (stage.IsDestroyed, girl.IsDestroyed));
    }

    [Fact]
    public void A_pet_choice_gets_a_picture_of_one_size_and_none_of_a_missing_pet()
    {
        var view = ResourcePoolManager.Instance.SpawnUIPrefab("Prefabs/Module/ModelView/ModelPrefabView")!.Copy().Get<ModelViewController>()!;
        Texture? picture = null;
        view.SetData(new Pet { style = "none" }, 10, 10, made => picture = made);
        Step();
        Assert.Null(picture);
        view.SetData(_fox, 900, 900, made => picture = made);
        Step();
        // The 900 by 900 that was asked for has no influence on the size.
        Assert.Equal((256, 128), (picture!.Width, picture.Height));
        Assert.Same(picture, view.GetRenderTexture());
        view.Node.Destroy();
        Step();
        Assert.True(picture.IsFreed);
    }
}
