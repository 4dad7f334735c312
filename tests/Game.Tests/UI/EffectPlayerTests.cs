/*
 * Plays effects through the effect screen's controller and checks that the callback for the end
 * comes once and at the right time, and that the screen goes when nothing plays any more. The
 * tests step the clock past an effect's length, or take away its place, its screen or its player
 * first, and then compare _over with whether the module is still open.
 */
using System.Numerics;

namespace Game.Tests.UI;

public class EffectPlayerTests : ScreenTest
{
    const string Screen = "Prefabs/Module/PlayEffect/PlayEffectPrefab", Effect = "Common/Eff_game/eff_game_LevelUp_001";

    int _over;

    static PlayEffectController Open() => ModuleManager.Instance.OpenModule(Screen, LayerManager.Layer_UI_EFFECT)!.Get<PlayEffectController>()!;

    /// <summary>
    /// Finds the effect only while it is active, and is looked up anew at each use.
    /// </summary>
    SceneObject? Playing => Layer.FindBelow("eff_game_LevelUp_001(Clone)001", withInactive: false);

    /// <summary>
    /// The effects of 1 and 2 seconds run side by side. At 1.1 seconds one is over and the other
    /// keeps the screen open; at 2.1 both are over and it closes. The third, of 3 seconds, is still
    /// running at 2.9 and over at 3.1.
    /// </summary>
    [Fact]
    public void The_screen_closes_when_the_last_effect_is_over()
    {
        Open().PlayEff(Effect, () => _over++, 1, hasBg: true);
        Open().PlayEff(Effect, () => _over++, 2, hasBg: true);
        StepSeconds(1.1);
        Assert.Equal((1, true), (_over, ModuleManager.Instance.ContainsModule(Screen)));
        StepSeconds(1);
        Assert.Equal((2, false), (_over, ModuleManager.Instance.ContainsModule(Screen)));
        Open().PlayEff(Effect, () => _over++, 3, hasBg: false);
        StepSeconds(2.9);
        Assert.Equal(2, _over);
        StepSeconds(0.2);
        Assert.Equal(3, _over);
    }

    [Fact]
    public void What_waits_for_a_missing_effect_goes_on()
    {
        Open().PlayEff("None", () => _over++, hasBg: true);
        Step();
        Assert.Equal((1, false), (_over, ModuleManager.Instance.ContainsModule(Screen)));
    }

    /// <summary>Its screen may make room for a battle. Until it is over nobody can press anything.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void An_effect_is_over_though_its_place_goes(bool isSeen, bool isDestroyed)
    {
        // With isSeen false the effect starts in a place that is already hidden.
        var place = new SceneObject("Place") { Active = isSeen };
        place.SetParent(Layer);
        Open().PlayEff(Effect, () => _over++, 2, place, hasBg: false, 1);
        Step(3);
        place.Active = false;
        if (isDestroyed)
            place.Destroy();
        // Longer than the effect's 2 seconds, so its end must have come by now, and only once.
        StepSeconds(3);
        Assert.Equal((1, false), (_over, ModuleManager.Instance.ContainsModule(Screen)));
    }

    /// <summary>
    /// Hides the screen before the first frame or in the middle of the effect. Either way the
    /// callback comes at once, not after the 4 seconds, so whatever waits for it goes on.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(10)]
    public void A_hidden_effect_takes_no_clicks(int frames)
    {
        Open().PlayEff(Effect, () => _over++, 4, hasBg: false);
        Step(frames);
        ProxyPlayEffectModule.Hide();
        Step();
        Assert.Equal((1, false), (_over, ModuleManager.Instance.ContainsModule(Screen)));
    }

    /// <summary>
    /// After a logout the callback must not run at all, even when the effect's time has passed.
    /// </summary>
    [Fact]
    public void Nothing_comes_after_an_effect_when_its_player_has_logged_out()
    {
        Open().PlayEff(Effect, () => _over++, 2, hasBg: false);
        Step(3);
        LoginManager.Instance.destroy();
        ModuleManager.Instance.ClearAllModules();
        Playing!.Destroy();
        StepSeconds(3);
        Assert.Equal(0, _over);
    }

    [Fact]
    public void Effects_fly_from_one_place_to_another()
    {
        // Given as world positions, made from local ones so that the flight can be checked in the
        // layer's own units.
        var (begin, end) = (Layer.ToWorld(new Vector3(-300, 0, 0)), Layer.ToWorld(new Vector3(300, 100, 0)));
        Open().PlayRandomPathEff(Effect, () => _over++, begin, end, 1, 0.2f, 2, 0.1f);
        StepSeconds(0.1);
        Assert.Equal(-300, Playing!.LocalPosition.X, 1f);
        StepSeconds(1.2);
        Assert.Equal((300, 100), (MathF.Round(Playing.LocalPosition.X), MathF.Round(Playing.LocalPosition.Y)));
        // Arriving is not yet the end: the callback comes only some time after the effect has
        // reached its goal.
        Assert.Equal(0, _over);
        StepSeconds(0.5);
        Assert.Equal(1, _over);
    }
}
