/*
 * Converts the server's records field by field: ToContext and ToUnit build new objects, Update
 * refreshes a unit already in the battle, and ToDamage yields what a step did to a target. A
 * missing unit list becomes an empty one. Enums are cast by number, so the order of their members
 * must match what the server sends.
 */
namespace Game.Battle;

/// <summary>Takes the server's records over into a battle of steps.</summary>
static class SorcenBattleRecords
{
    public static SorcenBattleContext ToContext(SorcenBattleContextDto? dto) => dto is null ? new() : new()
    {
        battleId = dto.battleId,
        stepIndex = dto.stepIndex,
        timelineTime = dto.timelineTime,
        phase = (SorcenBattlePhase)dto.phase,
        orb = new() { current = dto.orb, max = dto.maxOrb },
        units = [.. (dto.units ?? []).Select(ToUnit)],
    };

    public static SorcenBattleUnit ToUnit(SorcenBattleUnitDto dto) => new()
    {
        id = dto.id,
        name = dto.name,
        side = (SorcenBattleSide)dto.side,
        formationIndex = dto.formationIndex,
        isLeader = dto.leader,
        maxHp = SafeLongToInt(dto.maxHp),
        hp = SafeLongToInt(dto.hp),
        attack = dto.attack,
        defense = dto.defense,
        speed = dto.speed,
        actionGauge = dto.actionGauge,
        controlState = (SorcenControlState)dto.controlState,
    };

    /// <summary>
    /// Takes over health, gauge and control only; name, side, attack, defense and speed stay as
    /// ToUnit set them.
    /// </summary>
    public static void Update(SorcenBattleUnit unit, SorcenBattleUnitDto dto)
    {
        unit.hp = SafeLongToInt(dto.hp);
        unit.maxHp = SafeLongToInt(dto.maxHp);
        unit.actionGauge = dto.actionGauge;
        unit.controlState = (SorcenControlState)dto.controlState;
    }

    public static SorcenBattleDamage ToDamage(SorcenBattleDamageDto dto) => new()
    {
        sourceId = dto.sourceId,
        targetId = dto.targetId,
        value = SafeLongToInt(dto.value),
        critical = dto.critical,
        targetDead = dto.targetDead,
    };

    /// <summary>
    /// Too large a value stops at the nearest int. A plain cast would turn 3000000000 into
    /// -1294967296, and a living unit would count as dead.
    /// </summary>
    static int SafeLongToInt(long value) => (int)Math.Clamp(value, int.MinValue, int.MaxValue);
}
