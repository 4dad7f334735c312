using Game.UI;

namespace Game.Battle;

/// <summary>A state of a pet or monster in a battle.</summary>
public sealed class BattleBuffItem : Component
{
    [FromFile] public IconAtlasSprite BuffSprite;

    /// <summary>Whether it helps or harms.</summary>
    [FromFile] public Sprite Sign;

    public void SetData(RoundBuffState buff)
    {
        Node.Active = true;
        BuffSprite.UpdateIcon(buff.buff?.icon);
        Sign.SpriteName = buff.buff?.skillAiType == Buffer.BufferSkillAiType_Increase ? "helps" : "harms";
    }

    public void Hide() => Node.Active = false;
}
