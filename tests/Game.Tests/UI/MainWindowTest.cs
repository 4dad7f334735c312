/*
 * Prepares what the main window needs before a test opens it: packaged files, the interface stage,
 * the features, the player's data, the world stage and a few empty scene nodes. The constructor
 * does this for each test, and derived classes then add rows, panes or changes to the player.
 * Shown and Window read the state of the open window back.
 */
using Game.App;

namespace Game.Tests.UI;

/// <summary>The main window of a player at level 30 with a guild, over a scene with the pieces that it hides. Its panes are the test's own.</summary>
public abstract class MainWindowTest : GameTest
{
    const string Panes = "Prefabs/Module/MainView/TabView/";

    protected MainWindowTest()
    {
        var packaged = new FolderSource(Path.Combine(Folders.Content, "Resources"));
        // Everything under Panes is left out, so a tab finds no pane unless the test calls
        // AddPane.
        foreach (var file in packaged.Files.Where(static file => !file.StartsWith(Panes, StringComparison.Ordinal)
            && (file.StartsWith("ArtResources/Audio/Sound/sound_UI/", StringComparison.Ordinal)
                || file.StartsWith("Textures/Card/", StringComparison.Ordinal)
                || file.Split('/')[0] is "Styles.xml" or "Common.atlas" or "Common.png" or "Fonts" or "Prefabs" or "Localization")))
            Files[file] = packaged.Read(file);
        Package(Files);
        Layer = InterfaceStage.Build();
        GameFeatures.Start();
        PlayerModel.Instance.UpdateDto(Me);
        WorldStage.Build();
        WorldStage.Current.Land = new SceneObject("SceneLayer");
        foreach (var name in (ReadOnlySpan<string>)["MainUIObject", "GuideAnchor", "BottomRightAnchor"])
            new SceneObject(name);
        new SceneObject("JoystickAnchor").AddChild("Checkbox");
        TestScreen.Gather();
    }

    protected SceneObject Layer { get; }

    /// <summary>
    /// The tests measure their locks against level 30: a function with grade 31 is closed to this
    /// player.
    /// </summary>
    protected QVPlayerDto Me { get; } = new()
    {
        id = "7101",
        grade = 30,
        guildId = "1",
        buffs = [],
        playerPlots = [],
        wealth = new() { silver = 15_990_000, gold = 3280 },
        gameOnHookDto = new(),
    };

    /// <summary>The shown tabs and the function's title, with the chosen tab in brackets.</summary>
    protected string Shown
    {
        get
        {
            // Reading the property moves the game on by two frames, and some tests read it for
            // that alone.
            Step(2);
            var tabs = Window.GetAllBelow<UITabButton>().Where(static tab => tab.Node.Active).Select(static tab => tab.IsSelected ? $"[{tab.Label.Text}]" : tab.Label.Text);
            return $"{Window.GetBelow<UITabViewController>()!.Title.Text}: {string.Join(' ', tabs)}";
        }
    }

    protected static SceneObject Window => ModuleManager.Instance.GetModule("Prefabs/Module/MainView/NewMainModulePrefab")!;

    protected void AddPane(string path)
    {
        Files.Add(Panes + path + ".xml", """<node><label name="Word" text="确定"/></node>""");
        // The constructor has already packaged the set without this pane, so it is packaged again.
        Package(Files);
    }
}
