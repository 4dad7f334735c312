namespace Game.Battle;

/// <summary>A word that rises over a unit and says how it was hit.</summary>
public sealed class UIBattleStatusEffect : RisingWidget
{
    const float From = 70, To = 120, Time = 2;

    public void Show(SceneObject target) => Rise(target, From, To, Time);
}
