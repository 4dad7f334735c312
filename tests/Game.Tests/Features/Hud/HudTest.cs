/*
 * Gives the main screen's tests a logged-in player, the screen itself and ways to click and read.
 * The constructor prepares resources, the interface layer and the features; a test then adjusts Me
 * and the tables and calls Open, which builds the screen.
 */
using Game.App;
using Game.Tests.Model;

namespace Game.Tests.Features;

/// <summary>The main screen of a player who has logged in.</summary>
public abstract class HudTest : ModelTest
{
    protected HudTest()
    {
        Package(new FolderSource(Path.Combine(Folders.Content, "Resources")));
        Layer = InterfaceStage.Build();
        GameFeatures.Start();
        (Me.wealth, Me.expGrade) = (new() { point = 30 }, new() { needExp = 200, maxPoint = 120 });
        Rows(new StaticConfig { id = QVStaticConfigs.MI_OPEN, value = "1" });
    }

    protected SceneObject Layer { get; }

    protected SceneObject Hud { get; private set; } = null!;

    protected void Open()
    {
        // Goes before the prefab is built, so the screen finds the player's values from the start.
        PlayerModel.Instance.UpdateDto(Me);
        Hud = Layer.AddChild(Resources.Load<SceneObject>("Prefabs/App/MainUIObject")!);
        Hud.Name = "MainUIObject";
        // Takes taps on the world only.
        Layer.AddChild(Resources.Load<SceneObject>("Prefabs/App/JoystickAnchor")!).Name = "JoystickAnchor";
        TestScreen.Gather();
        Step();
    }

    protected void Click(string path)
    {
        Step();
        Loop.Click(Hud.FindChild(path)!);
        Step();
    }

    /// <summary>Agrees to what was asked last.</summary>
    protected void Agree()
    {
        // Closes the question first; Yes still holds what agreeing to it does.
        WindowManager.ClostAllTheConfirmView();
        Yes!();
        Step();
    }

    /// <summary>Agrees in the dialog with a check box that is open.</summary>
    protected void AgreeInDialog(bool ticksBox = false)
    {
        Step(8);
        var dialog = SceneObject.FindAny<WindowCheckBoxView>()!;
        if (ticksBox)
            Loop.Click(dialog.checkbox.Node);
        Loop.Click(dialog.Node.FindBelow("Ok")!);
        Step();
    }

    /// <summary>
    /// The name must exist: a missing object throws, a hidden one gives false.
    /// </summary>
    protected bool Shows(string name) => Hud.FindBelow(name)!.ActiveInHierarchy;

    protected string TextOf(string path) => Hud.FindChild(path)!.GetBelow<Label>()!.Text;
}
