namespace Game.Battle;

public enum SorcenBattleSide { Player, Enemy }

public enum SorcenControlState { None, Stun, Silence, Frozen }

/// <summary>A fighter in a battle of steps.</summary>
public sealed class SorcenBattleUnit
{
    public string id = "", name = "";
    public SorcenBattleSide side;
    public int maxHp, hp, attack, defense, speed;

    /// <summary>Fills with the speed; whoever has it full acts.</summary>
    public int actionGauge;

    public int formationIndex;
    public bool isLeader;
    public SorcenControlState controlState;
    public List<int> passiveSkillIds = [];

    public bool IsAlive() => hp > 0;

    public SorcenBattleUnit Clone()
    {
        var copy = (SorcenBattleUnit)MemberwiseClone();
        copy.passiveSkillIds = [.. passiveSkillIds];
        return copy;
    }
}
