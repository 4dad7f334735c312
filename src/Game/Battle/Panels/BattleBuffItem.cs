using Game.UI;

namespace Game.Battle;

/// <summary>A state of a pet or monster in a battle.</summary>
public sealed class BattleBuffItem : Component
{
    [FromFile] public IconAtlasSprite BuffSprite;

    public void SetData(RoundBuffState buff)
    {
        Node.Active = true;
        BuffSprite.UpdateIcon(buff.buff?.icon);
    }

    public void Hide() => Node.Active = false;
}
