namespace PracticeServer.Modules;

/// <content>What pets fight with: their own strength, what they wear, and what their master's mount and clothes give to all of them.</content>
sealed partial class PetModule
{
    /// <summary>Puts a pet at a level, with the strength and the skill points that go with it.</summary>
    public void SetGrade(Player player, PetDto pet, int grade)
    {
        pet.grade = grade;
        pet.skillPoint = Tables.Find<PetGrade>(grade)!.skillPoint[Tables.Find<Pet>(pet.petId)!.population - 1];
        Strengthen(player, pet);
    }

    /// <summary>Something has changed that counts for the pet's strength.</summary>
    public void Strengthen(Player player, PetDto pet) => NewPet.SetStrength(
        pet, Tables, property => pet.equipmentDtos.Sum(piece => Server.Module<PetEquipmentModule>().ValueOf(piece, property)) + Shared(player, property));

    /// <summary>How much the pet counts for in a battle, as its card says.</summary>
    public int PowerOf(PetDto pet)
    {
        var values = pet.bpDto!;
        return (int)MathF.Round(MathF.Sqrt(values.maxHp) * MathF.Sqrt(values.phyAttack + values.magicAttack)
            / (Tables.Setting(QVStaticConfigs.FIGHTING_FACTOR_1) - MathF.Sqrt(values.phyDefense + values.magicDefense)) * Tables.Setting(QVStaticConfigs.FIGHTING_FACTOR_2));
    }

    /// <summary>The same for all his pets, of which he hears.</summary>
    public void Strengthen(Player player)
    {
        foreach (var pet in Cage(player).pets)
        {
            Strengthen(player, pet);
            Server.Push(Simple(pet), player);
        }
    }

    /// <summary>What all pets of a player gain by his mount and his clothes.</summary>
    int Shared(Player player, int property)
    {
        var now = Server.Time.GetUtcNow().ToUnixTimeMilliseconds();
        var total = Tables.Find<PetMount>(player.Record.mountDto?.ridingPetId ?? 0) is { } mount
            ? Value(mount.mainPropertyId, mount.mainPropertyValue, mount.factor1, mount.factor2)
            : 0;
        foreach (var worn in player.Record.dress?.dress ?? [])
            if (worn.expireAt > now && Tables.Find<DressProp>(worn.dressPropId) is { } item && Tables.Find<Dress>(item.dressId) is { } row)
                total += Value(row.mainPropertyId, row.mainPropertyValue, row.factor1, row.factor2);
        return total;

        int Value(List<int> properties, List<int> values, List<float> growths, List<float> more) =>
            properties.IndexOf(property) is >= 0 and var i ? (int)MathF.Round(MathF.Pow(growths[i], player.Record.grade - 1) * values[i] + more[i]) : 0;
    }
}
