namespace Game.Model;

/// <summary>What a pet is worth in a battle by its own attributes, as its panes tell it.</summary>
public readonly record struct PetStrength(int Hp, int Attack, int MagicAttack, int Defence, int MagicDefence, int Speed, int Healing)
{
    public PetStrength(PetDto pet) : this(
        PetPropertyUtils.maxHP(pet, pet.initEndurance),
        PetPropertyUtils.phyAttack(pet, pet.initPower), PetPropertyUtils.magicAttack(pet, pet.initIntelligence),
        PetPropertyUtils.phyDefense(pet, pet.initEndurance, pet.initPower, pet.initAgility), PetPropertyUtils.magicDefense(pet, pet.initSpirit),
        PetPropertyUtils.speed(pet, pet.initAgility), PetPropertyUtils.treatment(pet, pet.initSpirit))
    {
    }

    /// <summary>All in one figure.</summary>
    public int Total => PetPropertyUtils.CombatEffectiveness(Hp, Attack, MagicAttack, Defence, MagicDefence);
}
