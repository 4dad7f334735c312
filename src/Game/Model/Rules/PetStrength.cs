namespace Game.Model;

/// <summary>What a pet is worth in a battle, as its panes tell it.</summary>
public readonly record struct PetStrength(int Hp, int Attack, int MagicAttack, int Defence, int MagicDefence, int Speed, int Healing)
{
    /// <summary>Reckoned for a pet of the player, whose mount and clothes count, too.</summary>
    public PetStrength(PetDto pet) : this(
        PetPropertyUtils.maxHP(pet, pet.initEndurance),
        PetPropertyUtils.phyAttack(pet, pet.initPower), PetPropertyUtils.magicAttack(pet, pet.initIntelligence),
        PetPropertyUtils.phyDefense(pet, pet.initEndurance, pet.initPower, pet.initAgility), PetPropertyUtils.magicDefense(pet, pet.initSpirit),
        PetPropertyUtils.speed(pet, pet.initAgility), PetPropertyUtils.treatment(pet, pet.initSpirit))
    {
    }

    /// <summary>As the server reckons it: only its record of somebody else's pet knows what his mount and his clothes give.</summary>
    public PetStrength(BattlePropertiesDto battle) : this(
        (int)battle.maxHp, battle.phyAttack, battle.magicAttack, battle.phyDefense, battle.magicDefense, battle.actionSpeed, battle.treatment)
    {
    }

    /// <summary>All in one figure.</summary>
    public int Total => PetPropertyUtils.CombatEffectiveness(Hp, Attack, MagicAttack, Defence, MagicDefence);
}
