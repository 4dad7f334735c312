using System.Globalization;

namespace Game.Battle;

/// <summary>Which way the camera goes with a skill.</summary>
static class SkillCameras
{
    /// <summary>The categories of skills that hit one.</summary>
    static readonly int[] SingleHits = [1, 2, 4, 6, 8, 10];

    /// <summary>A hit is looked at from as far away as the size of those needs who are hit, and a blow from near as the larger of the two needs.</summary>
    /// <returns>Null when there is nobody to look at.</returns>
    public static string? NameFor(string name, Skill? skill, MonsterController unit, bool isAttack, BattleController battle)
    {
        if (name != "ready" && !name.Contains("skill/"))
            name = "skill/" + name;
        var parts = name.Split('_');
        if (DeveloperSwitches.SkillConfigMode || parts.Length < 4)
            return name;
        if (name.Contains("_near_") && unit.skillTarget is { } struck)
        {
            parts[3] = Math.Max(unit.GetUnit(), struck.GetUnit()).ToString(CultureInfo.InvariantCulture);
            return string.Join('_', parts);
        }
        if (!name.Contains("_hit_"))
            return name;
        var row = SkillEffects.LookOf(skill) ?? skill;
        if (row is null || SingleHits.Contains(row.category))
        {
            if ((isAttack ? unit.skillTarget : unit) is not { } hit)
                return null;
            parts[3] = View(hit.GetUnit());
        }
        else
        {
            var side = isAttack ? SkillEffects.Other(unit.side) : unit.side;
            parts[3] = View(battle.Units.GetMonsterList(true, side, true).Select(static hit => hit.GetUnit()).FirstOrDefault(static size => size > 1));
        }
        return string.Join('_', parts);
    }

    static string View(int unit) => unit switch { 3 => "1", 2 => "2", _ => "3" };
}
