namespace Game.UI;

public static partial class AppUtils
{
    public static bool IsNormalAttackSkill(int id) => id is 1 or 3;

    public static bool IsDefendSkill(int id) => id == 2;
}
