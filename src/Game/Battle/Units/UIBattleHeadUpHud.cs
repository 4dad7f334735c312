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
        var motion = Mark.Node.MoveTo(Mark.Node.LocalPosition + new Vector3(0, Bob, 0), 1, local: true);
        (motion.Repeat, motion.Easing) = (Repeat.PingPong, Easing.SineInOut);
    }

    public void Introduce(MonsterController enemy) => Card.Show(enemy);

    public void ShowMe() => Node.Active = true;

    public void HideMe() => Node.Active = false;
}
