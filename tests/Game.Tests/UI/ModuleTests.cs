/*
 * Checks how ModuleManager opens, hides and closes screens, and what hangs on that: whether the
 * world stands still, whether the main screen is covered, what a battle leaves open, and which
 * calls a view gets. The tests work on the shared ModuleManager.Instance and UIManager.Instance,
 * so what one line opens or which mode it sets counts for the lines after it. Changes of
 * FullScreens are written to a list by a handler from the constructor, and World hands that list
 * out and empties it. Effects that take time are read after stepping the loop.
 */
namespace Game.Tests.UI;

public class ModuleTests : ScreenTest
{
    const string Screen = "Prefabs/window/WindowHelpPrefab", Other = "Prefabs/window/RoundWindowPrefab", Missing = "Prefabs/Module/None";

    readonly List<string> _world = [];

    public ModuleTests()
    {
        // xUnit makes a new instance for every test, so the list starts empty, and the handler is
        // in place before the test opens anything.
        Modules.FullScreens.Changed += isCovered => _world.Add(isCovered ? "still" : "goes on");
    }

    static ModuleManager Modules => ModuleManager.Instance;

    /// <summary>
    /// Reading has a side effect: the steps are cleared, so an assertion sees only what has changed
    /// since the last read, and "" means that nothing has.
    /// </summary>
    string World
    {
        get
        {
            var steps = string.Join(", ", _world);
            _world.Clear();
            return steps;
        }
    }

    [Fact]
    public void A_full_screen_holds_the_world_still()
    {
        const string held = "still", released = "goes on";
        Modules.OpenFunModule(Screen, LayerManager.Layer_Module);
        Assert.Equal(held, World);
        // Hiding lets the world go on just as closing does, although the screen is kept.
        Assert.NotNull(Modules.HideFunModule(Screen));
        Assert.Equal(released, World);
        Assert.Null(Modules.CloseFunModule(Other));
        // A screen opened with OpenModule, not OpenFunModule, does not touch the world, hence the
        // empty text below.
        Modules.OpenModule(Other, LayerManager.Layer_Chat);
        Modules.CloseModule(Other);
        Assert.Equal("", World);
        Assert.Null(Modules.OpenFunModule(Missing, LayerManager.Layer_Module));
        // The hold is taken before the load fails and must be given back, which makes two changes.
        // Without the second the world would stand still behind nothing.
        Assert.Equal($"{held}, {released}", World);
        UIManager.Instance.UIMode = UIManager.UI_MODES.BATTLE;
        Modules.OpenFunModule(Screen, LayerManager.Layer_Module);
        Modules.CloseFunModule(Screen);
        // In battle mode neither opening nor closing a full screen is reported.
        Assert.Equal("", World);
        Modules.OpenFunModule(Screen, LayerManager.Layer_Module);
        UIManager.Instance.ExitBattleMode(needStartWorld: true);
        // The screen opened during the battle is still there when it ends, so the hold takes
        // effect only now.
        Assert.Equal(held, World);
    }

    [Fact]
    public void The_world_stands_still_until_the_last_full_screen_has_gone()
    {
        var first = Modules.OpenFunModule(Screen, LayerManager.Layer_Module)!;
        Modules.OpenFunModule(Other, LayerManager.Layer_Module);
        Modules.CloseFunModule(Other);
        // Two screens were opened and one closed, yet there is a single "still": only the first
        // hold and the last release count. The text of FullScreens names the one that is left.
        Assert.Equal(("still", Screen), (World, Modules.FullScreens.ToString()));
        Assert.False(NpcView.EnableTrigger);
        // Whoever takes it away.
        first.Destroy();
        // The screen was destroyed without the manager being asked; the hold is gone after the
        // next step.
        Step();
        Assert.Equal(("goes on", true), (World, NpcView.EnableTrigger));
    }

    [Fact]
    public void A_battle_closes_full_screens_and_brings_back_what_has_to_be_seen()
    {
        const string news = "Prefabs/Module/OperatingActivities/NoticesPrefab", hidden = "Prefabs/Module/Authcode/AuthcodeWin";
        var main = UIManager.Instance;
        // Four cases stand side by side before the battle: a full screen that is hidden, one that
        // is open, an ordinary module, and one opened with comesAgain.
        Modules.OpenFunModule(hidden, LayerManager.Layer_Module);
        Modules.HideFunModule(hidden);
        Modules.OpenFunModule(Screen, LayerManager.Layer_Module);
        Modules.OpenModule(Other, LayerManager.Layer_Chat);
        var shown = Modules.OpenFunModule(news, LayerManager.Layer_SubModule, comesAgain: true)!;
        Fight();
        Assert.Equal((false, false, true), (Modules.ContainsModule(hidden), Modules.ContainsModule(Screen), Modules.ContainsModule(Other)));
        // The same node that was opened before the battle is active again, and it alone holds the
        // world.
        Assert.Equal((true, news), (shown.Active, Modules.FullScreens.ToString()));
        // The player has closed it himself.
        Modules.CloseFunModule(news);
        // Closing it by hand also ends its right to come again, so a second battle must not bring
        // it back.
        Fight();
        Assert.False(Modules.ContainsModule(news));
        main.UIMode = UIManager.UI_MODES.BATTLE;
        // Opened in the middle of a battle, it is made but stays inactive until ExitBattleMode.
        Assert.False(Modules.OpenFunModule(news, LayerManager.Layer_SubModule, comesAgain: true)!.Active);
        main.ExitBattleMode(needStartWorld: true);
        Assert.True(Modules.GetModule(news)!.Active);

        void Fight()
        {
            main.CloseOtherModule();
            // The full screens must have let go before the battle begins, not merely by its end.
            Assert.False(Modules.FullScreens.IsHeld);
            main.EnterBattleMode();
            main.ExitBattleMode(needStartWorld: true);
        }
    }

    [Fact]
    public void A_screen_stays_itself_until_it_is_closed()
    {
        var screen = Modules.OpenModule(Screen, LayerManager.Layer_Module)!;
        Modules.HideModule(Screen);
        Assert.False(Modules.IsAndModuleOpen());
        // Hiding keeps the node, so opening again gives the same one, even though another layer is
        // asked for.
        Assert.Same(screen, Modules.OpenModule(Screen, LayerManager.Layer_Window));
        Assert.Equal(-10, screen.LocalPosition.Z);
        Assert.True(Modules.IsAndModuleOpen());
        Modules.OpenModule(Other, LayerManager.Layer_Chat);
        Modules.CloseModule(Screen);
        Assert.Equal((false, true), (Modules.ContainsModule(Screen), Modules.ContainsModule(Other)));
        // Destroyed behind the manager's back, the node must not be handed out again when the path
        // is opened next.
        Modules.GetModule(Other)!.Destroy();
        Assert.NotNull(Modules.OpenModule(Other, LayerManager.Layer_Chat));
        Modules.ClearAllModules();
        Assert.Null(Modules.GetModule(Other));
    }

    [Fact]
    public void A_hidden_screen_gives_the_main_one_its_room_until_it_comes_back()
    {
        const string lobby = "Prefabs/Module/CrossPvPModuel/InterServicePvPPrefab";
        var cover = UIManager.Instance.HudCover;
        Modules.OpenModule(lobby, LayerManager.Layer_Module);
        Assert.True(cover.IsHeld);
        // HudCover follows whether the screen is seen, not whether it exists: hiding must release
        // it as closing does, and showing the kept screen must take it again.
        Modules.HideModule(lobby);
        Assert.False(cover.IsHeld);
        Modules.OpenModule(lobby, LayerManager.Layer_Module);
        Assert.True(cover.IsHeld);
        Modules.CloseModule(lobby);
        Assert.False(cover.IsHeld);
    }

    [Fact]
    public void A_missing_screen_is_named_and_changes_nothing()
    {
        Assert.Null(Modules.OpenModule(Missing, LayerManager.Layer_Module));
        Assert.Contains(Lines, static line => line.Contains(Missing));
        Assert.False(Modules.ContainsModule(Missing));
    }

    /// <summary>
    /// Writes down the calls of the view's life in their order, together with the animated flag, so
    /// that a test can compare the whole sequence.
    /// </summary>
    sealed class Pane : UIViewController
    {
        public List<string> Steps = [];

        protected override void Init() => Steps.Add("init");

        protected override void ViewWillAppear(bool animated) => Steps.Add($"will {animated}");

        protected override void ViewDidAppear(bool animated) => Steps.Add($"did {animated}");

        protected override void ViewWillDisappear(bool animated) => Steps.Add($"leaves {animated}");

        protected override void ViewDidDisappear(bool animated) => Steps.Add($"left {animated}");

        /// <summary>
        /// A transition that lasts a second pulls the two calls for leaving apart; otherwise the
        /// time between them could not be looked at.
        /// </summary>
        protected override UIViewTransition? TransitionWhenDisappear() => new Slow();
    }

    sealed class Slow : UIViewTransition
    {
        protected override IEnumerator<Wait?> BeginTransit()
        {
            yield return Wait.Seconds(1);
            // ViewDidDisappear waits for this call: "left" is missing 0.9 seconds after Dismiss
            // and there after 1.1.
            EndTransit();
        }
    }

    [Fact]
    public void A_screen_is_told_when_it_appears_and_leaves()
    {
        var pane = Layer.AddChild("pane").Add<Pane>();
        Step();
        // "did" follows one step after "will", so it is not in the list yet.
        Assert.Equal(["init", "will False"], pane.Steps);
        Step();
        pane.Dismiss();
        StepSeconds(0.9);
        Assert.Equal(["init", "will False", "did False", "leaves True"], pane.Steps);
        StepSeconds(0.2);
        Assert.Equal("left True", pane.Steps[^1]);
    }

    /// <summary>
    /// The number is the alpha that the guild ranking has half a second after the window opens
    /// before it: 0 where it has to vanish, 1 where it stays. Closing the window must give 1 in
    /// both cases.
    /// </summary>
    [Theory]
    [InlineData("Prefabs/Module/GuildModulePrefab/GuildBattleRankPanel", 0)]
    [InlineData("Prefabs/Module/PresentModule/CharmRankModulePrefab", 1)]
    public void Nothing_looks_out_from_behind_a_window_of_the_same_size(string window, float seen)
    {
        var behind = Modules.OpenModule("Prefabs/Module/GuildModulePrefab/GuildRankModulePrefab", LayerManager.Layer_Module)!;
        Modules.OpenModule(window, LayerManager.Layer_SubModule);
        StepSeconds(0.5);
        Assert.Equal(seen, behind.Get<Panel>()!.Alpha);
        Modules.CloseModule(window);
        StepSeconds(0.5);
        Assert.Equal(1, behind.Get<Panel>()!.Alpha);
    }
}
