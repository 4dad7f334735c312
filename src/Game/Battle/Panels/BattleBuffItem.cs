using Game.UI;

namespace Game.Battle;

/// <summary>A state of a pet or monster in a battle.</summary>
public sealed class BattleBuffItem : Component
{
    RoundBuffState? _buff;

    [FromFile] public IconAtlasSprite BuffSprite;

    public void SetData(RoundBuffState buff)
    {
        _buff = buff;
        Node.Active = true;
        BuffSprite.UpdateIcon(buff.buff?.icon);
    }

    public int GetBuffID() => _buff?.buffId ?? 0;

    public void Hide() => Node.Active = false;

    /// <summary>It ends with its bearer.</summary>
    public bool IsDieClear() => _buff?.buff?.clear ?? false;
}
