namespace PracticeServer.Battles;

/// <summary>
/// What a skill would do to somebody as both stand now. The round strikes by it, and whoever chooses a skill weighs it by the same.
/// </summary>
readonly record struct Blow(Fighter User, Skill Skill, Fighter Target)
{
    public const double CriticalDamage = 1.5, BlockedDamage = 0.5;

    const double DefendedDamage = 0.25;

    /// <summary>Chances in ten-thousandths. Who sleeps can't get out of the way.</summary>
    public double HitRate => Target.Has(Known.Buffer.Asleep) ? Fighter.Whole
        : Skill.IsMagic ? User.Strength.magicHitRate - Target.Strength.magicDodgeRate : User.Strength.phyHitRate - Target.Strength.phyDodgeRate;

    /// <inheritdoc cref="HitRate"/>
    public double CriticalRate => Skill.IsMagic ? User.Strength.magicCritRate : User.Strength.phyCritRate;

    /// <inheritdoc cref="HitRate"/>
    public double BlockRate => Skill.IsMagic ? 0 : Target.Strength.blockRate;

    /// <summary>What one hit costs that lands, and is neither critical nor blocked.</summary>
    public double Damage => Skill.Damage(User.Attack(Skill.IsMagic), Target.Defence(Skill.IsMagic)) * User.Courage * (Target.IsDefending ? DefendedDamage : 1);

    /// <summary>What all hits cost on average.</summary>
    public double Expected => Skill.Hits * Damage * Chance(HitRate) * (1 + Chance(CriticalRate) * (CriticalDamage - 1)) * (1 - Chance(BlockRate) * (1 - BlockedDamage));

    static double Chance(double rate) => Math.Clamp(rate / Fighter.Whole, 0, 1);
}
