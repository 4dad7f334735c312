/*
 * Logs a player in, notes what the bare main screen looks like, then opens screen after screen and
 * leaves each by its close button, by its facade's Close methods and by a wholesale clearing.
 * After a road, Compare sets State against the note in _usual and writes a difference to
 * _mistakes, so one run reports on the whole list and asserts once at the end. Roads share one
 * running game, which is why TakeAway clears the stage before the next one begins.
 */
using System.Reflection;

namespace Game.Tests.App;

/// <summary>Opens whatever can be opened, and leaves it by every road.</summary>
public class ScreenRoadTests : RoadTest
{
    /// <summary>A second opening may bring so many nodes more, such as a tip.</summary>
    const int FewNodes = 20;

    const BindingFlags Static = BindingFlags.Static | BindingFlags.Public;

    readonly List<string> _mistakes = [];
    string _usual = "";

    public ScreenRoadTests() => WalksOn = true;

    static SceneObject Stage => LayerManager.getUILayer()!;

    /// <summary>What lies on the main screen, and who still holds it.</summary>
    static string State
    {
        // Compared as plain text, so the order of the nodes counts too, and a mistake can print
        // what was left behind.
        get
        {
            var main = UIManager.Instance;
            var holds = new[] { main.Lock, main.HudCover, main.ChatCover, main.AssistantCover, main.HeroBound, ModuleManager.Instance.FullScreens };
            return string.Join(' ', Stage.Children.Where(static node => node.ActiveInHierarchy && !node.Name.StartsWith("Tip", StringComparison.Ordinal)).Select(static node => node.Name))
                + $"; held by {string.Join(' ', holds.Where(static hold => hold.IsHeld))}; waits {RequestLoadingTip.Current.IsShown}; buttons {main.GetMainUIObj()!.ActiveInHierarchy}";
        }
    }

    [Fact]
    public void The_main_screen_comes_back_from_every_other_one()
    {
        Begin(makesHeroes: true);
        Screen.GmAccountInputGroup.nameInput.Value = "百灵";
        LogIn("百灵");
        // A missing change effect passes as well, since the pattern fails on null.
        StepUntil(static () => WorldManager.Instance.GetHeroView()?.Get<PlayerView>() is { } hero && hero.IsSceneChangeVisualReady()
            && SceneChangeEffect.changeEffect is not { Node.Active: true });
        Play.Step(60);
        // Whatever the login opened must go first, or it would count as usual.
        TakeAway();
        Play.Step(20);
        _usual = State;
        foreach (var (name, facade, open, _) in AllScreens.Everywhere.Concat(WaysOfHub))
        {
            // Marks where this screen's log lines begin, so that an exception is blamed on the
            // screen that caused it.
            var lines = Lines.Count;
            open();
            Play.Step(20);
            if (Stage.Children.Any(static node => node.ActiveInHierarchy && node.LocalPosition.Z < LayerManager.Layer_Window))
                _mistakes.Add($"{name}: a dialog would open behind it");
            // Counted before the second opening: with 300 nodes now, 320 pass afterwards and 321
            // are a mistake.
            var nodes = Stage.AllBelow().Count();
            if (SceneObject.FindAny<MyTabBar>() is not null && UIManager.Instance.GetMainUIObj()!.ActiveInHierarchy)
                _mistakes.Add($"{name}: two rows of buttons");
            open();
            Play.Step(20);
            if (Stage.AllBelow().Count() > nodes + FewNodes)
                _mistakes.Add($"{name}: opened twice, it has {nodes} nodes and then {Stage.AllBelow().Count()}");

            // Without a button the screen is still open, so there is nothing to compare yet.
            if (CloseByHand())
                Compare($"{name}, closed by hand");
            open();
            Play.Step(20);
            // Has to come before TakeAway, which would hide a screen that the facade forgot to
            // close.
            CloseBy(facade, name);
            TakeAway();
            Play.Step(20);
            Compare($"{name}, closed by the game");

            // A reply that comes later finds the player elsewhere.
            for (var frames = 0; frames < 3; frames++)
            {
                // Leaves after 0, 1 and 2 frames, then gives a late reply 20 frames to open
                // something.
                open();
                Play.Step(frames);
                TakeAway();
                Play.Step(20);
                Compare($"{name}, left after {frames} frames");
            }
            _mistakes.AddRange(Lines.Skip(lines).Where(static line => line.Contains("Exception", StringComparison.Ordinal)).Select(line => $"{name}: {line}"));
        }
        Assert.True(_mistakes.Count == 0, string.Join('\n', _mistakes));
    }

    /// <summary>From the hub, what the player reaches there.</summary>
    static IEnumerable<Opener> WaysOfHub =>
        from way in typeof(DongfuController).GetMethods(BindingFlags.Instance | BindingFlags.NonPublic)
        where way.Name.StartsWith("On", StringComparison.Ordinal) && way.DeclaringType == typeof(DongfuController) && way.GetParameters().Length == 0 && !way.IsVirtual
        select new Opener(way.Name, typeof(ProxyMainModule), () =>
        {
            // The hub needs frames to appear: Invoke throws when FindAny gives null for an
            // instance method.
            ProxyMainModule.OpenDongfu();
            GameLoop.Current.Step();
            GameLoop.Current.Step();
            way.Invoke(SceneObject.FindAny<DongfuController>(), null);
        });

    /// <returns>False when there is no such button.</returns>
    bool CloseByHand()
    {
        for (var clicks = 0; ; clicks++)
        {
            var button = Stage.AllBelow().Where(static node => node.Name == "CloseButton" && node.ActiveInHierarchy).MinBy(static node => node.Position.Z);
            // Five clicks at the utmost, so a button that stays can't hang the test; Compare then
            // reports it. Two dialogs in a row give true after two clicks.
            if (button is null || clicks == 5)
                return clicks > 0;
            Loop.Click(button);
            Play.Step(20);
        }
    }

    void CloseBy(Type facade, string name)
    {
        // Methods without parameters pass too, because All is true for an empty list.
        var ways = facade.GetMethods(Static).Where(static method => method.Name.StartsWith("Close", StringComparison.Ordinal)
            && method.GetParameters().All(static parameter => parameter.ParameterType == typeof(bool))).ToList();
        foreach (var close in ways)
            close.Invoke(null, [.. close.GetParameters().Select(static _ => (object)false)]);
        // A facade without a fitting Close method isn't blamed for screens that stay.
        foreach (var field in facade.GetFields(BindingFlags.Static | BindingFlags.NonPublic))
            if (ways.Count > 0 && field.GetValue(null) is IScreen screen && ModuleManager.Instance.GetModule(screen.Path) is { Active: true })
                _mistakes.Add($"{name}: {screen.Path} stays");
    }

    /// <summary>As a battle and a logout do.</summary>
    static void TakeAway()
    {
        UIManager.Instance.CloseOtherModule();
        ModuleManager.Instance.ClearAllModules();
        WindowManager.ClostAllTheConfirmView();
    }

    void Compare(string road)
    {
        if (State is var state && state != _usual)
            _mistakes.Add($"{road}: {state}");
        // Clears leftovers, so that one mistake doesn't repeat on the next road.
        TakeAway();
        Play.Step(20);
    }
}
