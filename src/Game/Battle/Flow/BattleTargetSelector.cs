using Game.UI;

namespace Game.Battle;

/// <summary>The skill that a pet is to use, whom it may hit, and whom it is to hit.</summary>
public sealed class BattleTargetSelector(Skill skill)
{
    string? _monsterSource;
    string _monsterTargets = "";

    public enum TargetType { ALL, PLAYER, ENEMY, NONE }

    enum LifeState { ALL, ALIVE, DEAD }

    enum SelfType { ALL, SELF, NOTSELF }

    public Skill GetSkill() => skill;

    public bool IsSingleTarget() => skill.targetCount == 1;

    public TargetType getTargetType() => (TargetType)skill.targetType;

    /// <param name="source">Who acts.</param>
    /// <param name="targets">One soldier or several, joined by ":"; "" for none.</param>
    public void SetTargets(string source, string targets) => (_monsterSource, _monsterTargets) = (source, targets);

    /// <summary>A skill that defends takes no target.</summary>
    public bool CanSetTarget(MonsterController actor, MonsterController target) =>
        !AppUtils.IsDefendSkill(skill.id)
        && IsTargetTypeMatch(target)
        && IsLifeStateMatch(target)
        && IsSelfTypeMatch(actor, target)
        && target.GetMP() >= skill.mp; // which is negative in the rows

    /// <summary>The command as the server reads it: who, which skill, and whom; null before there is one.</summary>
    public string? getSelectParam() => _monsterSource is null ? null : $"{_monsterSource}:{skill.id}:{_monsterTargets}";

    bool IsTargetTypeMatch(MonsterController target) => getTargetType() switch
    {
        TargetType.ALL => true,
        TargetType.PLAYER => target.side == MonsterController.MonsterSide.Player,
        TargetType.ENEMY => target.side == MonsterController.MonsterSide.Enemy,
        _ => false,
    };

    bool IsLifeStateMatch(MonsterController target) => (LifeState)skill.targetSelectType switch
    {
        LifeState.ALL => true,
        LifeState.ALIVE => !target.IsDead(),
        LifeState.DEAD => target.IsDead(),
        _ => false,
    };

    bool IsSelfTypeMatch(MonsterController actor, MonsterController target) =>
        (SelfType)skill.selfType != SelfType.NOTSELF || actor.monsterData.petId != target.monsterData.petId;
}
