/*
 * Sells room in the cage, feeds pets and raises their intimacy. Both ways to enlarge the cage
 * price places with PriceOf and pay before capability changes. Feed changes the pet but takes
 * nothing from the bag itself; its result tells the caller how many items were eaten.
 */
namespace PracticeServer.Modules;

/// <content>Food for a pet, and more room for all of them.</content>
sealed partial class PetModule
{
    public void expandCapability(Player player, int size)
    {
        var cage = Cage(player);
        if (size < 1 || size > cage.maxCapability - cage.capability)
            throw new Refusal("妖笼容量已经是最大");
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_GOLD, PriceOf(cage, cage.capability, size), Trace.Shop);
        cage.capability += size;
    }

    public void autoMaxPetCage(Player player)
    {
        var cage = Cage(player);
        if (cage.capability >= cage.maxCapability)
            throw new Refusal("妖笼容量已经是最大");
        // Places beyond initCapability count towards the flat price: if that is 500 and they cost
        // 120 by PriceOf, he pays 380.
        var price = Tables.Setting(QVStaticConfigs.AUTO_MAX_PET_CAGE_GOLD) - PriceOf(cage, cage.initCapability, cage.capability - cage.initCapability);
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_GOLD, Math.Max(0, price), Trace.Shop);
        cage.capability = cage.maxCapability;
    }

    /// <summary>Feeds a pet with an item of the bag.</summary>
    /// <returns>The pet as it is then, and how much it has eaten: no more than does it any good.</returns>
    public (PetDto Pet, int Eaten) Feed(Player player, string petId, Props food, int count)
    {
        var pet = Find(player, petId);
        if (food.propsParam is PropsParam_25 or PropsParam_42)
            CheckCanGrow(player, pet);
        switch (food.propsParam)
        {
            case PropsParam_25 snack: return (pet, Eat(snack.exp));
            case PropsParam_42 meal: return (pet, Eat(meal.exp));
            case PropsParam_44 evolution:
                // The limit holds over all feedings, and a count that would pass it is refused
                // whole, not cut down as with experience.
                if (pet.evloveItemCount + count > evolution.count)
                    throw new Refusal("这只妖灵不能再进化了");
                pet.evloveItemCount += count;
                pet.initPower = pet.power += count * evolution.powerGrowing;
                pet.initAgility = pet.agility += count * evolution.agilityGrowing;
                pet.initIntelligence = pet.intelligence += count * evolution.intelligenceGrowing;
                pet.initEndurance = pet.endurance += count * evolution.enduranceGrowing;
                pet.initSpirit = pet.spirit += count * evolution.spiritGrowing;
                Strengthen(player, pet);
                return (pet, count);
            default:
                throw new Refusal("妖灵不吃这个");
        }

        int Eat(int exp)
        {
            // Rounds up, so the last item may overshoot: for an appetite of 250, 100 per item and
            // 5 offered, (250 + 99) / 100 gives 3.
            var eaten = (int)Math.Min(count, (AppetiteOf(player, pet) + exp - 1) / exp);
            GainExp(player, pet, exp * eaten);
            return eaten;
        }
    }

    /// <summary>The experience that it can still take.</summary>
    long AppetiteOf(Player player, PetDto pet)
    {
        // Ends one point short of filling the last grade: with 30 exp at grade 9, limit 10 and
        // needs of 100 and 120, it is -31 + 220 = 189. A pet above its limit may still fill its
        // present grade.
        var (appetite, limit) = (-1 - pet.exp, Math.Max(pet.grade, LimitOf(player, pet)));
        for (var grade = pet.grade; grade <= limit && NeedOf(pet, grade) is > 0 and var need; grade++)
            appetite += need;
        return appetite;
    }

    public void Befriend(Player player, string playerPetId, int intimate)
    {
        var pet = Find(player, playerPetId);
        pet.intimate = Math.Min(Tables.Setting(QVStaticConfigs.PET_INTIMATE_LIMIT), Purse.Add(pet.intimate, intimate));
        Server.Push(new PetIntimateNotify { playerPetId = pet.id, intimate = pet.intimate }, player);
    }

    long PriceOf(PetCageDto cage, int capacity, int count)
    {
        var (first, growth) = (Tables.Setting(QVStaticConfigs.PET_CAGE_EXPAND_CAPABILITY_FACTOR_2), Tables.Setting(QVStaticConfigs.PET_CAGE_EXPAND_CAPABILITY_FACTOR_1));
        // Each place is cut to a whole number before the sum. With first 10, growth 5000 and
        // initCapability 20, three places from 22 cost 11 + 11 + 12 = 34.
        return Enumerable.Range(capacity, count).Sum(place => (long)(first + (float)growth * (place - cage.initCapability) / 10000));
    }
}
