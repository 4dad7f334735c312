using System.Numerics;

namespace Game.Tests;

/// <summary>A player's hand.</summary>
static class Pointer
{
    /// <summary>Clicks the middle of a node after a look at what is there; whatever is in front of it gets the click in the next frame.</summary>
    public static void Click(this GameLoop loop, SceneObject node)
    {
        InterfaceInput.Current.Follow(node.Top());
        loop.Tap(node);
    }

    /// <summary>The same in a hurry: what has only just come there takes no click.</summary>
    public static void Tap(this GameLoop loop, SceneObject node)
    {
        loop.Touch(node, InputKind.Press);
        loop.Touch(node, InputKind.Release);
    }

    /// <summary>Half of a click, where something happens before the other one.</summary>
    public static void Touch(this GameLoop loop, SceneObject node, InputKind half)
    {
        var middle = node.InterfaceCamera()!.ToScreen(node.Position);
        loop.Input.Queue(new InputEvent(half, new Vector2(middle.X, middle.Y)));
    }

    static SceneObject Top(this SceneObject node) => node.Parent?.Top() ?? node;
}
