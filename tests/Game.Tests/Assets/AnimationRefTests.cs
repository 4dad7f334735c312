/*
 * Follows one clip in the shared AnimationRefController from its registration until the last model
 * that has it is destroyed.
 */
namespace Game.Tests.Assets;

public class AnimationRefTests : GameTest
{
    static AnimationPlayer Model(string name) => new SceneObject(name).Add<AnimationPlayer>();

    [Fact]
    public void A_clip_is_known_as_long_as_a_model_has_it()
    {
        var clips = AnimationRefController.Instance;
        var attack = new AnimationClip("attack", 1, Wrap.Once, []);
        Assert.True(clips.SetAnimationClip(attack, "pet_1/attack"));
        // The path is taken, so this clip is refused and the length stays 1.
        Assert.False(clips.SetAnimationClip(attack with { Length = 2 }, "pet_1/attack"));
        var models = new[] { Model("pet_1"), Model("pet_1(Clone)") };
        // Adding a clip twice succeeds, yet leaves nothing behind that would keep it at the end.
        foreach (var model in models)
            Assert.True(clips.AddAnimationClip(model, "pet_1/attack") && clips.AddAnimationClip(model, "pet_1/attack"));
        Assert.False(clips.AddAnimationClip(models[0], "pet_1/run") || clips.AddAnimationClip(null, "pet_1/attack"));
        Assert.Equal(1, models[1].LengthOf("attack"));
        // The copy never asks for the clip, but holds it on after both models are gone.
        var copy = models[0].Node.Copy();
        foreach (var model in models)
            model.Node.DestroyNow();
        Assert.True(clips.IsAnimationClipExist("pet_1/attack"));
        copy.DestroyNow();
        Assert.False(clips.IsAnimationClipExist("pet_1/attack"));
    }
}
