namespace Game.Tests.Features;

/// <summary>The tutorial on the main screen of a player with fifteen pets.</summary>
public abstract class GuideTest : PetScreenTest
{
    protected GuideTest()
    {
        // All that stands on the screen from login to logout, without the steps of a login.
        foreach (var piece in Resources.Load<SceneObject>("Prefabs/App/AppManager")!.Children)
            piece.Copy(Layer, piece.Name).SetLayerBelow(Layer.Layer);
        Hud = SceneObject.Find("MainUIObject")!;
        Root = SceneObject.Find("GuideManager")!;
        Row = SceneObject.Find("GuideUIAnchor")!;
        TestScreen.Gather();
        new GuideFeature().PlayerEnters();
        Step(60);
    }

    protected static GuideManager Guides => GuideManager.Instance;

    protected static PointToGameObject Pointer => PointToGameObject.Instance!;

    /// <summary>What the pointer says, "" while it can't be seen.</summary>
    protected static string Tip => Pointer.HasPointTo() ? Pointer.GuideTip.tipLabel.Text : "";

    protected SceneObject Hud { get; }

    /// <summary>Carries the guides that are on.</summary>
    protected SceneObject Root { get; }

    protected SceneObject Row { get; }

    protected SceneObject Button(string path) => Hud.FindChild(path)!;

    protected new void StepSeconds(double seconds) => Step((int)Math.Round(seconds * GameLoop.FramesPerSecond));
}
