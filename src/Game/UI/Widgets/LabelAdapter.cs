using System.Numerics;

namespace Game.UI;

/// <summary>Makes the sprites around a text as high as its lines. Only the gallery shows one.</summary>
public sealed class LabelAdapter : Component
{
    const float Width = 200;

    /// <summary>Above and below the text, together.</summary>
    public float offset = 10;

    public static void AdaptToLabel(SceneObject parent, float offset)
    {
        if (parent.GetBelow<Label>() is not { } label)
            return;
        var size = new Vector2(Width, label.TextHeight * (GetLine(label.WrappedText) + 1) + offset);
        foreach (var sprite in parent.GetAllBelow<Sprite>())
            sprite.Size = size;
    }

    public static int GetLine(string? text) => 1 + (text ?? "").Count(static letter => letter == '\n');

    /// <summary>The label speaks the player's language by then.</summary>
    protected override void OnStart() => AdaptToLabel(Node, offset);
}
