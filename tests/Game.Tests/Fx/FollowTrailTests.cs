/*
 * Checks that FollowTrail hangs effects on named parts of a model from entries of part, effect and
 * scale, and takes them off while the model is hidden.
 */
namespace Game.Tests.Fx;

public class FollowTrailTests : GameTest
{
    [Fact]
    public void Effects_hang_on_the_model_while_it_is_shown()
    {
        Files.Add("ArtResources/Prefabs/Effect/Common/Eff_trail/mist.xml", """<node name="mist"/>""");
        Files.Add("ArtResources/Prefabs/Effect/Common/Eff_trail/spark.xml", """<node name="spark"/>""");
        var model = new SceneObject("pet") { Position = new(0, 5, 0) };
        var shadow = new SceneObject("Mount_Shadow", model) { LocalPosition = new(1, 2, 0), LocalAngles = new(90, 0, 0) };
        var hand = model.AddChild("hand");
        var trail = model.Add<FollowTrail>();
        trail.SetEffectsAndRefresh(["hand:mist:1"]);
        // This list replaces the one before, so hand keeps only the spark. An entry without a
        // scale is reported, and one for an unknown part is passed over without such a line.
        trail.SetEffectsAndRefresh(["Mount_Shadow:mist:1.5", "hand:spark:2", "hand:spark", "tail:spark:1"]);
        Step(5);
        Assert.Equal(["AddTrail Format Error trail=hand:spark"], Lines.Where(line => line.Contains("trail=")));
        Assert.Equal((1, 1), (shadow.ChildCount, hand.ChildCount));
        // The effect stays at the model's height of 5, although its parent is at 7.
        Assert.Equal((1.5f, new(1, 5, 0)), (shadow.Child(0).LocalScale.X, shadow.Child(0).Position));
        model.Active = false;
        // Hiding works at once; showing again needs some frames.
        Assert.Equal((0, 0), (shadow.ChildCount, hand.ChildCount));
        model.Active = true;
        Step(5);
        Assert.Equal((1, 1), (shadow.ChildCount, hand.ChildCount));
    }
}
