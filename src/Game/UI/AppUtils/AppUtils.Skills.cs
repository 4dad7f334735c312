/*
 * Sorts skills by id: Attack and Push are normal attacks, Defend isn't.
 */
namespace Game.UI;

public static partial class AppUtils
{
    public static bool IsNormalAttackSkill(int id) => id is Known.Skill.Attack or Known.Skill.Push;

    public static bool IsDefendSkill(int id) => id == Known.Skill.Defend;
}
