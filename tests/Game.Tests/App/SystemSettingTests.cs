/*
 * Checks three settings that change how the game runs: how much is shown when memory is low, the
 * pause under Escape, and the reuse of map figures. Each test sets the shared static state itself,
 * then reads the outcome from the singletons that act on it.
 */
namespace Game.Tests.App;

public class SystemSettingTests : GameTest
{
    [Theory]
    [InlineData(false, "", true, 25, 10)]
    [InlineData(true, "", false, 10, 3)]
    [InlineData(true, "True", true, 10, 3)]
    public void Little_memory_shows_less_until_the_player_asks_for_more(bool isLow, string chosen, bool isShown, int players, int figures)
    {
        // The saved choice has to be there before Setup runs. Empty leaves the decision to memory;
        // "True" shows players even when memory is low, yet the limits stay at 10 and 3.
        PlayerPreferences.SaveLocalString("ShowPlayer", chosen);
        SystemSetting.LowMemory = isLow;
        SystemSetting.CheckMemoryMode();
        SystemSetting.Setup();
        Assert.Equal((isShown, !isLow), (SystemSetting.ShowPlayer, WorldManager.KeepSceneMode));
        Assert.Equal((players, figures), (WorldView.MAX_PLAYER_COUNT, GameObjectDisplayManager.Instance.MAX_SHOW_NUMBER));
    }

    [Fact]
    public void Escape_holds_the_game_under_its_screen()
    {
        var screen = new SceneObject("screen");
        new SceneObject("pause").Add(new PauseSystem { _canvas = screen });
        // The second press must still be heard while the clock's scale is 0, or the game could not
        // be resumed.
        foreach (var isHeld in (bool[])[true, false])
        {
            Loop.Input.Queue(new InputEvent(InputKind.KeyDown, Code: (int)Key.Escape));
            Step();
            Assert.Equal((isHeld, isHeld, isHeld ? 0 : 1), (screen.Active, GamePauseController.Instance.IsPause(), Loop.Clock.Scale));
        }
    }

    [Fact]
    public void Figures_of_the_map_are_used_again_when_the_player_wants_it()
    {
        Files.Add("fox.xml", """<node name="fox"><panel name="Name"/></node>""");
        var pool = MapUnitPoolManager.Instance;
        var plain = pool.Spawn("fox")!;
        pool.Despawn(plain);
        Assert.True(plain.IsDestroyed);

        SystemSetting.UsePool = true;
        var fox = pool.Spawn("fox")!;
        // Added only to be missed later: the figure comes back as the same object, but without
        // this agent and without its Name panel.
        fox.Add<NavigationAgent>();
        pool.Despawn(fox);
        Assert.Same(fox, pool.Spawn("fox"));
        Assert.Equal((null, 0), (fox.Get<NavigationAgent>(), fox.ChildCount));
        pool.Despawn(fox);
        StepSeconds(32);
        Assert.True(fox.IsDestroyed);
    }
}
