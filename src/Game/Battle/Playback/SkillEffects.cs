using System.Numerics;
using Game.Assets;
using Game.Fx;
using Game.Model;

namespace Game.Battle;

/// <summary>Puts the effects of skills where they belong, in the size of those on whom they are seen.</summary>
static class SkillEffects
{
    /// <summary>The value by which rows say "on the ground" and "over the whole row".</summary>
    const int Ground = 2, WholeRow = 2;

    const string Folder = "ArtResources/Prefabs/Effect/Skill/", GroundMount = "Mount_Shadow";

    /// <summary>The skill by whose row one looks: another one where it borrows its look, and null when that has no row.</summary>
    public static Skill? LookOf(Skill? skill) => skill is { effectType: not 0 and var look } && look != skill.id ? DataCache.getDtoByCls<Skill>(look) : skill;

    public static MonsterController.MonsterSide Other(MonsterController.MonsterSide side) =>
        side == MonsterController.MonsterSide.Player ? MonsterController.MonsterSide.Enemy : MonsterController.MonsterSide.Player;

    /// <summary>An effect of a skill's animation.</summary>
    /// <param name="injurers">Whom the skill hits.</param>
    public static void Play(NormalEffectNode node, GameVideoGeneralAction action, SkillConfigInfo config, MonsterController unit, bool isAttack,
        List<MonsterController> injurers, BattleController battle)
    {
        if (!SystemSetting.ShowEffect)
            return;
        var row = DeveloperSwitches.SkillConfigMode ? null : LookOf(action.skill);
        var number = action.skillId != Known.Skill.Attack && config.Id != -1 && action.skill is { effectType: not 0 and var look } ? look : action.skillId;
        var name = Rename(node.Name, number);
        var (place, mount) = (node.Target, node.Mount);
        if (isAttack)
        {
            if (node.Flight is { Target: EffectPlace.Unit })
            {
                foreach (var target in injurers)
                    Spawn(name, node, place, mount, unit, target, battle, isHit: false);
                return;
            }
            if (row?.effectPosition == Ground)
                (place, mount) = (EffectPlace.Unit, GroundMount);
            Spawn(name, node, place, mount, unit, unit.skillTarget, battle, isHit: false);
            return;
        }
        if (row?.hitEffectPosition == Ground)
            (place, mount) = (EffectPlace.Unit, GroundMount);
        if (row?.hitEffectScope == WholeRow)
            Spawn(name, node, EffectPlace.OwnRow, mount, unit, unit.skillTarget, battle, isHit: true);
        else if (place == EffectPlace.Unit)
            foreach (var hit in injurers)
                Spawn(name, node, place, mount, hit, hit.skillTarget, battle, isHit: true);
        else
            Spawn(name, node, place, mount, unit, unit.skillTarget, battle, isHit: true);
    }

    /// <summary>
    /// The same animation serves many skills: the second part of an effect's name is the skill that is used. Who makes the
    /// animation wants to see the effect that he has named.
    /// </summary>
    public static string Rename(string name, int skill)
    {
        var parts = name.Split('_');
        if (parts.Length > 1 && !DeveloperSwitches.SkillConfigMode)
            parts[1] = skill.ToString();
        return string.Join('_', parts).ToLowerInvariant();
    }

    /// <param name="node">Null for an effect without an animation's settings.</param>
    /// <param name="unit">Near whom, or near whose row, it is.</param>
    /// <param name="target">To whom it flies.</param>
    /// <param name="isHit">It is on those who are hit, and as large as they are.</param>
    /// <param name="size">Times its own.</param>
    /// <param name="delay">Seconds before it is seen.</param>
    public static void Spawn(string name, NormalEffectNode? node, EffectPlace place, string mount, MonsterController unit, MonsterController? target,
        BattleController battle, bool isHit, float size = 1, float delay = 0)
    {
        if (delay > 0)
            battle.CallLater(Spawn, delay);
        else
            Spawn();

        void Spawn() => ResourcePoolManager.Instance.Spawn(Folder + name, asset =>
        {
            if (asset is not SceneObject effect)
                return;
            if (!unit.IsAlive())
            {
                ResourcePoolManager.Instance.Despawn(effect);
                return;
            }
            AudioManager.Instance.PlayEffectSound(name);
            effect.Position = PlaceOf(place, mount, unit, battle, mount == GroundMount) + (node?.Offset ?? default);
            effect.LocalAngles = node?.Angles ?? default;
            SetTime(effect, node);
            size *= node?.Scale ?? 1;
            if (isHit && node is not { Follow: true } and not { Flight: not null })
                size *= Growth(node?.Target ?? EffectPlace.Unit, unit, battle);
            effect.Get<ParticleScaler>()?.SetscaleMultiple(size);
            if (node is { Follow: true })
                effect.SetParent(unit.Node);
            if (node?.Flight is { } flight)
            {
                var goal = PlaceOf(flight.Target, flight.Mount, flight.Target == EffectPlace.Unit ? target ?? unit : unit, battle, mount == GroundMount) + flight.Offset;
                var motion = effect.MoveTo(goal, flight.Time);
                (motion.Easing, motion.FacesGoal) = (Easing.Linear, true);
            }
        }, ResourcePoolManager.PoolType.DESTROY_NO_REFERENCE);
    }

    static void SetTime(SceneObject effect, NormalEffectNode? node)
    {
        var life = effect.GetOrAdd<EffectTime>();
        if (node is { DelayTime: > 0 })
            life.time = node.DelayTime;
        // One that loops without a number ends with the usual time; nobody else would end it.
        if (node is { Loop: true })
            life.loopCount = Math.Max(1, node.LoopCount);
    }

    static Vector3 PlaceOf(EffectPlace place, string mount, MonsterController unit, BattleController battle, bool isOnGround)
    {
        switch (place)
        {
            case EffectPlace.Centre:
                return Vector3.Zero;
            case EffectPlace.OwnRow:
                return BattlePositionCalculator.GetZonePosition(unit.side, battle.Units);
            case EffectPlace.OtherRow:
                return BattlePositionCalculator.GetZonePosition(Other(unit.side), battle.Units);
            default:
                var point = ((mount == "" ? null : unit.Node.FindBelow(mount)) ?? unit.Node).Position;
                return isOnGround ? point with { Y = 0 } : point;
        }
    }

    /// <summary>A row of larger pets is wider, but not by as much as each of them is larger.</summary>
    static float Growth(EffectPlace place, MonsterController unit, BattleController battle) => place != EffectPlace.Unit
        ? BattlePositionCalculator.GetMaxStrikerMonsterShape(battle.Units, unit.side)
        : unit.GetUnit() switch { 2 => 2.2f, 3 => 3.4f, _ => 1.25f };
}
