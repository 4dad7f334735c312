namespace Game.Battle;

/// <summary>Brings units into the first row before a round's actions.</summary>
public sealed class CheckBattleMonsterAction : GameVideoAction
{
    public List<string> battleIds { get; set; } = [];
}
