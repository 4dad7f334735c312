using System.Numerics;
using Game.UI;

namespace Game.Battle;

/// <summary>The marker that bobs over a unit that can be chosen.</summary>
public sealed class UIBattleHeadUpHud : Component
{
    const float Bob = 10;

    [FromFile] public Sprite Mark;

    /// <summary>Says who it is, where several look alike.</summary>
    [FromFile] public BattleEnemyPet Card;

    /// <param name="head">In the world; the marker stays there when the unit goes.</param>
    public void Show(Vector3 head, Camera camera, bool isOwn, float height)
    {
        if (LayerManager.getUICamera() is { } overlay)
            Node.Add<Follower>().Follow(head, camera, overlay);
        Mark.SpriteName = isOwn ? "TargetHUD_Player" : "TargetHUD_Enemy";
        // The tutorial points to it by this name.
        Mark.Node.Name = isOwn ? "BattleTargetHUD_Player" : "BattleTargetHUD_Enemy";
        Mark.Node.LocalPosition = Mark.Node.LocalPosition with { Y = height };
        var bob = PositionTween.Begin(Mark.Node, 1, Mark.Node.LocalPosition + new Vector3(0, Bob, 0));
        (bob.Repeat, bob.Easing) = (Repeat.PingPong, Easing.SineInOut);
    }

    public void Introduce(MonsterController enemy) => Card.Show(enemy);

    public void ShowMe() => Node.Active = true;

    public void HideMe() => Node.Active = false;

    /// <summary>Cards that would cover each other move apart; the markers stay over their heads.</summary>
    protected override void OnLateUpdate()
    {
        if (!Card.Node.Active)
            return;
        var (here, size, all) = (Node.Position, Card.Ground.Node.WorldScale, Node.Parent!.Children);
        var (own, fromLeft, fromRight) = (PlaceOf(Node), 0f, 0f);
        foreach (var other in all)
            if (other != Node && IsBeside(other))
            {
                var place = PlaceOf(other);
                var lack = Math.Abs(place - own) * size.X - MathF.Abs(other.Position.X - here.X);
                if (place < own)
                    fromLeft = MathF.Max(fromLeft, lack);
                else
                    fromRight = MathF.Max(fromRight, lack);
            }
        Card.Node.LocalPosition = Card.Node.LocalPosition with { X = (fromLeft - fromRight) / 2 / Node.WorldScale.X };

        bool IsBeside(SceneObject other) => other.Get<UIBattleHeadUpHud>() is { Card.Node.Active: true } && MathF.Abs(other.Position.Y - here.Y) < size.Y;

        // From the left; of two at the same place the older one comes first.
        int PlaceOf(SceneObject node)
        {
            var (place, isOlder) = (0, true);
            foreach (var other in all)
                if (other == node)
                    isOlder = false;
                else if (IsBeside(other) && (other.Position.X < node.Position.X || isOlder && other.Position.X == node.Position.X))
                    place++;
            return place;
        }
    }
}
