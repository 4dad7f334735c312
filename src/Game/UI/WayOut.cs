using System.Numerics;

namespace Game.UI;

/// <summary>
/// Belongs on a button that leaves its screen without a choice, and on a veil that closes what lies before it: Escape presses
/// it, as long as nothing else lies over it.
/// </summary>
public sealed class WayOut : Component
{
    /// <summary>False where there is nothing to leave, as for a note at the edge of the main screen.</summary>
    public bool TakesEscape { get; set; } = true;

    /// <summary>Leaves the screen that lies on top.</summary>
    /// <returns>False when the player has none open that he could leave.</returns>
    public static bool Leave()
    {
        if (LayerManager.getUILayer()?.GetAllBelow<WayOut>(withInactive: false).Find(static way => way.TakesEscape && way.IsInReach) is not { } way)
            return false;
        // What has just come isn't what he wanted to leave.
        if (InterfaceInput.Current.Knows(way.Node))
            InterfaceInput.Current.Click(way.Node);
        return true;
    }

    bool IsInReach
    {
        get
        {
            if (Node.InterfaceCamera()?.ToScreen(Node.Position) is not { } middle)
                return false;
            // What a veil closes covers its middle; only veils reach into the screen's corner.
            return IsSeenAt(new Vector2(middle.X, middle.Y)) || IsSeenAt(Vector2.One);
        }
    }

    bool IsSeenAt(Vector2 point) => InterfaceInput.NodeAt(point, static _ => true) == Node;
}
