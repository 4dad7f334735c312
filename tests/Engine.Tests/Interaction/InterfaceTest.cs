/*
 * Gives the interaction tests a root on the UI layer, an orthographic camera that draws it, and
 * helpers that stand for mouse and keyboard. The input helpers only queue events; nothing reaches
 * a node until the loop steps, so several calls before one Step arrive in the same frame. Boxes
 * made here carry a Hearer that writes what it is told into the list Told, which TakeTold reads
 * and empties.
 */
using System.Numerics;

namespace Engine.Tests;

/// <summary>An interface with its camera, and a player's hands.</summary>
public abstract class InterfaceTest : SceneTest
{
    protected InterfaceTest()
    {
        Root = new SceneObject("UI") { Layer = Layers.Of("UI") };
        Root.Add<InterfaceRoot>();
        Camera = (Camera)new SceneObject("Camera", Root).Add(new Camera
        {
            Orthographic = true,
            Near = -10,
            Far = 10,
            DrawsInterface = true,
            LayerMask = Layers.Mask("UI"),
        });
    }

    protected SceneObject Root { get; }

    protected Camera Camera { get; }

    /// <summary>What the nodes with a diary have been told.</summary>
    protected List<string> Told { get; } = [];

    /// <summary>A node with a touch area, in interface units.</summary>
    protected SceneObject Box(string name, Vector3 at = default, float size = 100, SceneObject? parent = null)
    {
        var node = (parent ?? Root).AddChild(name);
        node.LocalPosition = at;
        node.Add<BoxCollider>().Size = new Vector3(size, size, 0);
        node.Add(new Hearer { Told = Told });
        return node;
    }

    /// <summary>
    /// The units are measured in the node's own space, so an offset follows the node's place and
    /// scale before the camera turns it into a pixel.
    /// </summary>
    protected Vector2 PixelOf(SceneObject node, Vector2 units = default)
    {
        var pixel = Camera.ToScreen(node.ToWorld(new Vector3(units, 0)));
        return new Vector2(pixel.X, pixel.Y);
    }

    protected void Press(Vector2 pixel) => Loop.Input.Queue(new InputEvent(InputKind.Press, pixel));

    protected void Move(Vector2 pixel) => Loop.Input.Queue(new InputEvent(InputKind.Move, pixel));

    protected void Release(Vector2 pixel) => Loop.Input.Queue(new InputEvent(InputKind.Release, pixel));

    /// <summary>Clicks a node after a look at what is there.</summary>
    protected void Click(SceneObject node)
    {
        // Makes the interface accept what is there now as seen. Without it, a press on something
        // that has only just come or changed may be void, which is what Tap is for.
        InterfaceInput.Current.Follow(Root);
        Tap(node);
    }

    /// <summary>The same in a hurry.</summary>
    protected void Tap(SceneObject node)
    {
        Press(PixelOf(node));
        Release(PixelOf(node));
        Step();
    }

    protected void Type(string text)
    {
        // Goes by runes, not chars, so a character made of two surrogates arrives as one event.
        foreach (var character in text.EnumerateRunes())
            Loop.Input.Queue(new InputEvent(InputKind.Text, Code: character.Value));
    }

    /// <summary>
    /// Queues the key going down the given number of times but coming up once, as a held key
    /// repeats.
    /// </summary>
    protected void Hit(Key key, int times = 1)
    {
        for (var i = 0; i < times; i++)
            Loop.Input.Queue(new InputEvent(InputKind.KeyDown, Code: (int)key));
        Loop.Input.Queue(new InputEvent(InputKind.KeyUp, Code: (int)key));
    }

    /// <summary>
    /// Empties the list as well, so the next call gives only what was told since this one.
    /// </summary>
    protected string TakeTold()
    {
        var told = string.Join(", ", Told);
        Told.Clear();
        return told;
    }

    public sealed class Hearer : Component
    {
        /// <summary>
        /// Box replaces this list with the test's own, which puts the calls of different nodes into
        /// one common order.
        /// </summary>
        public List<string> Told = [];

        void OnPress(bool isDown) => Add(isDown ? "press" : "release");
        void OnDrag(Vector2 way) => Add($"drag {MathF.Round(way.X)} {MathF.Round(way.Y)}");
        void OnClick() => Add("click");
        void OnDrop(SceneObject node) => Add("drop " + node.Name);
        void OnSelect(bool isSelected) => Add(isSelected ? "select" : "deselect");

        void Add(string what) => Told.Add($"{Node.Name} {what}");
    }
}
