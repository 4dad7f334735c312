/*
 * Sets up the chat corner for tests that derive from it: the constructor gives the player a guild
 * and loads the corner into the layer. Talk builds messages as the server would send them, and
 * Text turns a shown line back into a string, with sprites as <name> and rows parted by bars.
 */
using System.Numerics;

namespace Game.Tests.Features;

/// <summary>The chat's corner of the main screen, with a player who may speak everywhere.</summary>
public abstract class ChatTest : ItemScreenTest
{
    protected ChatTest()
    {
        Me.guildId = "9";
        Corner = Layer.AddChild(Resources.Load<SceneObject>("Prefabs/App/BottomRightAnchor")!);
        Step();
    }

    protected SceneObject Corner { get; }

    protected static ChatController Hub => ChatController.Instance!;

    /// <summary>
    /// The text goes into the JSON as it stands, so a quote or backslash in it must come escaped.
    /// </summary>
    protected static ChannelTalk Talk(int channel, string text, string sayer = "苏小满", string sayerId = "8", string listenerId = "", string listener = "") => new()
    {
        channelType = channel,
        message = """{"content":[{"type":1,"text":"TEXT"}]}""".Replace("TEXT", text),
        sayerName = sayer,
        sayerId = sayerId,
        listenerId = listenerId,
        listenerName = listener,
    };

    /// <summary>What a line shows: its rows, one below the other.</summary>
    protected static string Text(UIChatLabel label) => string.Join('|', label.Node.Children
        .GroupBy(static piece => MathF.Round(piece.LocalPosition.Y))
        .Select(static row => string.Concat(row.Select(static piece => piece.Get<Label>()?.Text ?? $"<{piece.Name}>"))));

    protected static Vector2 PlaceOf(SceneObject piece) => new(piece.LocalPosition.X, piece.LocalPosition.Y);
}
