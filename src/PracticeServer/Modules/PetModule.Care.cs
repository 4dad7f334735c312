namespace PracticeServer.Modules;

/// <content>Food for a pet, and more room for all of them.</content>
sealed partial class PetModule
{
    public void expandCapability(Player player, int size)
    {
        var cage = Cage(player);
        if (size < 1 || cage.capability + size > cage.maxCapability)
            throw new Refusal("妖笼容量已经是最大");
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_GOLD, PriceOf(cage, cage.capability, size), Trace.Shop);
        cage.capability += size;
    }

    public void autoMaxPetCage(Player player)
    {
        var cage = Cage(player);
        if (cage.capability >= cage.maxCapability)
            throw new Refusal("妖笼容量已经是最大");
        var price = Tables.Setting(QVStaticConfigs.AUTO_MAX_PET_CAGE_GOLD) - PriceOf(cage, cage.initCapability, cage.capability - cage.initCapability);
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_GOLD, Math.Max(0, price), Trace.Shop);
        cage.capability = cage.maxCapability;
    }

    /// <returns>The pet as it is now.</returns>
    public PetDto Feed(Player player, string petId, int exp)
    {
        var pet = Find(player, petId);
        GainExp(player, pet, exp);
        return pet;
    }

    long PriceOf(PetCageDto cage, int capacity, int count)
    {
        var (first, growth) = (Tables.Setting(QVStaticConfigs.PET_CAGE_EXPAND_CAPABILITY_FACTOR_2), Tables.Setting(QVStaticConfigs.PET_CAGE_EXPAND_CAPABILITY_FACTOR_1));
        return Enumerable.Range(capacity, count).Sum(place => (long)(first + (float)growth * (place - cage.initCapability) / 10000));
    }
}
