using System.Globalization;

namespace com.zevazozadu.qv.modules.player.data;

/// <content>What its numbers come to in a battle, at both ends.</content>
public partial class Skill
{
    /// <summary>Those of this category hit one enemy several times, and never as hard as one hit alone.</summary>
    const int Combo = 10, ComboHits = 3;

    const double ComboPower = 0.5;

    /// <summary>It uses its owner's magic, and not his attack.</summary>
    public bool IsMagic => vocationType == VocationType_Master;

    /// <summary>It reaches a whole row.</summary>
    public bool IsForAll => targetCount > 1;

    public int Hits => category == Combo ? ComboHits : 1;

    /// <summary>What each hit does to life, as a multiple of its owner's strength: above 0 it heals, below it hurts. Other servers have formulas there.</summary>
    public double Power => double.TryParse(targetHp, CultureInfo.InvariantCulture, out var power) ? power * (Hits > 1 ? ComboPower : 1) : 0;

    /// <summary>What each hit costs whom it strikes, when nothing else comes in between; 0 for skills that don't hurt.</summary>
    public double Damage(double attack, double defence) => Math.Max(0, -Power) * attack * attack / (attack + defence);

    /// <summary>What it costs others who are just like its owner, as many as it reaches.</summary>
    /// <param name="row">How many stand in a row.</param>
    public double DamageToEquals(BattlePropertiesDto strength, int row) => Hits * (IsForAll ? row : 1)
        * (IsMagic ? Damage(strength.magicAttack, strength.magicDefense) : Damage(strength.phyAttack, strength.phyDefense));
}
