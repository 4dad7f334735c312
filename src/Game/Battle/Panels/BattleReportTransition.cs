using System.Numerics;

namespace Game.Battle;

/// <summary>A stroke of ink wipes the battle away.</summary>
public sealed class BattleReportTransition : Component
{
    const float Time = 0.25f;

    /// <summary>How far the stroke reaches beyond the screen, at both ends together and in height.</summary>
    const float EndRoom = 300, HeightRoom = 100;

    /// <summary>Grows from its left end.</summary>
    [FromFile] public Sprite transitionSprite;

    public void Dotransition(Action backDestroy)
    {
        var screen = GameLoop.Current.Screen.Size * InterfaceRoot.UnitsPerPixelAt(Node);
        var stroke = transitionSprite.Node;
        stroke.LocalPosition = new Vector3(-(screen.X + EndRoom) / 2, stroke.LocalPosition.Y, 0);
        stroke.LocalScale = stroke.LocalScale with { Y = screen.Y + HeightRoom };
        ScaleTween.Begin(stroke, Time, stroke.LocalScale with { X = screen.X + EndRoom }).WhenFinished = backDestroy;
    }
}
