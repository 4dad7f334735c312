using Game.App;

namespace Game.Tests;

/// <summary>The interface as the client builds it, with the packaged screens and a player's hand.</summary>
public abstract class ScreenTest : GameTest
{
    protected ScreenTest()
    {
        Package(new FolderSource(Path.Combine(Folders.Content, "Resources")));
        Layer = InterfaceStage.Build();
        GameFeatures.Start();
    }

    /// <summary>The parent of all screens.</summary>
    protected SceneObject Layer { get; }

    /// <summary>Clicks the middle of a node that the player can see, by its path from the layer.</summary>
    protected void Click(string path)
    {
        Step();
        var node = Layer.Children.Select(screen => screen.ActiveInHierarchy ? screen.FindChild(path) : null).Last(static found => found is { ActiveInHierarchy: true })!;
        Loop.Click(node);
        Step();
    }
}
