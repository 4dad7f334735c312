namespace Game.Model;

/// <summary>Reckons the values of a pet as the screens show them; in battle the server's own count.</summary>
public static partial class PetPropertyUtils
{
    public const int MAXHP_PropID = Known.QVProperty.Health;
    public const int PHYATTACK_PropID = Known.QVProperty.Attack;
    public const int PHYDEFENSE_PropID = Known.QVProperty.Defence;
    public const int MAGICATTACK_PropID = Known.QVProperty.MagicAttack;
    public const int MAGICDEFENSE_PropID = Known.QVProperty.MagicDefence;
    public const int TREATMENT_PropID = Known.QVProperty.Treatment;
    public const int SPEED_PropID = Known.QVProperty.Speed;

    /// <summary>How much a value grows with each level.</summary>
    const float factor1 = 1.05f;

    /// <summary>The pets' five attributes don't grow with their level.</summary>
    public static int basalProperty(int potential, int petGrade) => potential;

    /// <param name="relatedPropValue">The endurance.</param>
    public static int maxHP(PetDto petDto, int relatedPropValue) =>
        battleProperty1(18, BaseOf(petDto).maxHp, petDto.grade, cal(petDto, MAXHP_PropID), relatedPropValue);

    /// <param name="relatedPropValue">The strength.</param>
    public static int phyAttack(PetDto petDto, int relatedPropValue) =>
        battleProperty2(1, BaseOf(petDto).phyAttack, petDto.grade, cal(petDto, PHYATTACK_PropID), relatedPropValue);

    /// <param name="relatedPropValue">The intelligence.</param>
    public static int magicAttack(PetDto petDto, int relatedPropValue) =>
        battleProperty2(6, BaseOf(petDto).magicAttack, petDto.grade, cal(petDto, MAGICATTACK_PropID), relatedPropValue);

    /// <param name="relatedPropValue">The spirit.</param>
    public static int treatment(PetDto petDto, int relatedPropValue) =>
        battleProperty2(10, BaseOf(petDto).treatment, petDto.grade, cal(petDto, TREATMENT_PropID), relatedPropValue);

    /// <param name="rValue1">The endurance.</param>
    /// <param name="rValue2">The strength.</param>
    /// <param name="rValue3">The agility.</param>
    public static int phyDefense(PetDto petDto, int rValue1, int rValue2, int rValue3) =>
        battleProperty3(13, BaseOf(petDto).phyDefense, petDto.grade, cal(petDto, PHYDEFENSE_PropID), rValue1, rValue2, rValue3);

    /// <param name="relatedPropValue">The spirit.</param>
    public static int magicDefense(PetDto petDto, int relatedPropValue) =>
        battleProperty2(16, BaseOf(petDto).magicDefense, petDto.grade, cal(petDto, MAGICDEFENSE_PropID), relatedPropValue);

    /// <param name="relatedPropValue">The agility.</param>
    public static int speed(PetDto petDto, int relatedPropValue) =>
        battleProperty2(17, BaseOf(petDto).actionSpeed, petDto.grade, cal(petDto, SPEED_PropID), relatedPropValue);

    public static int battleProperty1(int id, long baseValue, int petGrade, int extraValue, int relatedPropValue) =>
        Reckon(id, baseValue, petGrade, extraValue, relatedPropValue, 1);

    public static int battleProperty2(int id, int baseValue, int petGrade, int extraValue, int relatedPropValue) =>
        Reckon(id, baseValue, petGrade, extraValue, relatedPropValue, 1.5f);

    public static int battleProperty3(int id, int baseValue, int petGrade, int extraValue, int rValue1, int rValue2, int rValue3) =>
        Reckon(id, baseValue, petGrade, extraValue, 0.4f * rValue1 + 0.3f * rValue2 + 0.3f * rValue3, 1);

    /// <summary>The one figure that says how strong a pet is.</summary>
    public static int CombatEffectiveness(long hpMax, int phyAttack, int magicAttack, int phyDefense, int magicDefense)
    {
        var weakness = GameRules.GetStaticConfigValue(QVStaticConfigs.FIGHTING_FACTOR_1, 0) - MathF.Sqrt(phyDefense + magicDefense);
        return weakness <= 0
            ? 0
            : Round(MathF.Sqrt(hpMax) * MathF.Sqrt(phyAttack + magicAttack) / weakness * GameRules.GetStaticConfigValue(QVStaticConfigs.FIGHTING_FACTOR_2, 0));
    }

    static SimpleBattlePropertiesDto BaseOf(PetDto pet) => pet.simpleBattlePropertiesDto ??= new();

    /// <param name="related">The attribute that lifts the value.</param>
    /// <param name="share">What is left of the value without that attribute.</param>
    static int Reckon(int id, long baseValue, int grade, int extraValue, float related, float share)
    {
        var value = MathF.Pow(factor1, grade - 1) * baseValue + extraValue;
        if (TryGetGameFactor(id, out var half, out var most))
            value *= (float)Math.Round(most * related / (half + related) + share, 3, MidpointRounding.AwayFromZero);
        return Round(value);
    }

    static int Round(float value) => (int)Math.Round(value, MidpointRounding.ToEven);
}
