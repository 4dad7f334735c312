using System.Numerics;

namespace Game.Features.Guides;

/// <summary>Dims the whole screen but for one button, wherever that is drawn, so that one sees what can be clicked.</summary>
public sealed class GuideVeil : Component
{
    /// <summary>Between the button and the dark.</summary>
    const float Margin = 5;

    /// <summary>To the screen's edges from anywhere on it.</summary>
    const float Far = 3000;

    [FromFile] public Sprite Left, Right, Above, Below;

    public void Spare(SceneObject target)
    {
        if (target.Get<BoxCollider>() is not { } button)
            return;
        var one = Node.ToLocal(target.ToWorld(button.Centre - button.Size / 2));
        var other = Node.ToLocal(target.ToWorld(button.Centre + button.Size / 2));
        var (low, high) = (Vector3.Min(one, other) - new Vector3(Margin), Vector3.Max(one, other) + new Vector3(Margin));
        Cover(Left, -Far, low.X, -Far, Far);
        Cover(Right, high.X, Far, -Far, Far);
        Cover(Above, low.X, high.X, high.Y, Far);
        Cover(Below, low.X, high.X, -Far, low.Y);
    }

    static void Cover(Sprite piece, float left, float right, float bottom, float top)
    {
        piece.Size = new Vector2(right - left, top - bottom);
        piece.Node.LocalPosition = new Vector3((left + right) / 2, (bottom + top) / 2, 0);
    }
}
