using System.Numerics;

namespace Game.Tests;

/// <summary>A player's hand.</summary>
static class Pointer
{
    /// <summary>Clicks the middle of a node; whatever is in front of it there gets the click in the next frame.</summary>
    public static void Click(this GameLoop loop, SceneObject node)
    {
        // He has read a question before he answers it.
        if (node.GetAbove<DialogView>() is { } question)
            InterfaceInput.Current.Settle(question.Node, -1);
        loop.Tap(node);
    }

    /// <summary>The same without a look at what is there by now.</summary>
    public static void Tap(this GameLoop loop, SceneObject node)
    {
        var middle = node.InterfaceCamera()!.ToScreen(node.Position);
        var pixel = new Vector2(middle.X, middle.Y);
        loop.Input.Queue(new InputEvent(InputKind.Press, pixel));
        loop.Input.Queue(new InputEvent(InputKind.Release, pixel));
    }
}
