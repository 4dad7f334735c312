/*
 * Feeds pets, raises their intimacy and sells room in the cage. Both ways to more room check the
 * limit, pay and only then raise capability, with PriceOf giving the worth of single places. Feed
 * picks the effect by the type of propsParam and reports how many portions were eaten; it takes
 * nothing out of the bag itself.
 */
namespace PracticeServer.Modules;

/// <content>Food for a pet, and more room for all of them.</content>
sealed partial class PetModule
{
    public void expandCapability(Player player, int size)
    {
        var cage = Cage(player);
        // Compares with the room that is left instead of adding size to capability, which could
        // overflow for a huge size.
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
        // The fixed price for a full cage, less the worth of the places beyond initCapability that
        // it already has. With a fixed price of 1000 and places worth 300, it is 700. If they are
        // worth more than the fixed price, the rest costs 0.
        var price = Tables.Setting(QVStaticConfigs.AUTO_MAX_PET_CAGE_GOLD) - PriceOf(cage, cage.initCapability, cage.capability - cage.initCapability);
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_GOLD, Math.Max(0, price), Trace.Shop);
        cage.capability = cage.maxCapability;
    }

    /// <summary>Feeds a pet with an item of the bag.</summary>
    /// <param name="count">How many it gets; it leaves what it can make nothing of.</param>
    /// <returns>The pet as it is then, and how many it has eaten.</returns>
    public (PetDto Pet, int Eaten) Feed(Player player, string petId, Props food, int count)
    {
        var pet = Find(player, petId);
        // Only food that gives experience needs a pet that can still grow; the evolution item does
        // not.
        if (food.propsParam is PropsParam_25 or PropsParam_42)
            CheckCanGrow(player, pet);
        switch (food.propsParam)
        {
            case PropsParam_25 snack:
                return Eat(snack.exp);
            case PropsParam_42 meal:
                return Eat(meal.exp);
            case PropsParam_44 evolution:
                // All or nothing, unlike experience food: with a limit of 10 and 8 already eaten,
                // 3 more are refused and not cut to 2.
                if (pet.evloveItemCount + count > evolution.count)
                    throw new Refusal("这只妖灵不能再进化了");
                pet.evloveItemCount += count;
                // Runs from right to left: power grows first, then initPower takes the new total.
                // The four lines below work the same way.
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

        (PetDto, int) Eat(int exp)
        {
            // May be less than count, and only the portions eaten give experience.
            var eaten = PortionsFor(player, pet, exp, count);
            GainExp(player, pet, exp * eaten);
            return (pet, eaten);
        }
    }

    /// <summary>How much of a food for all does any good. The bench counts only when nobody who fights can eat.</summary>
    public int PortionsFor(Player player, int exp, int count)
    {
        var lineup = player.Record.lineupDto!;
        var most = Most(lineup.first, exp);
        if (most == 0)
            most = Most(lineup.bench, BenchShare(exp));
        // Nobody can eat, so the first fighter is checked for the sake of the refusal that names
        // the reason. If the check passes, the answer is 0.
        if (most == 0 && lineup.first is [var first, ..])
            CheckCanGrow(player, first.petDto!);
        return most;

        // The pet that can use the most decides, and an empty line gives 0.
        int Most(List<LineupPetDto> line, int share) => line.Select(place => PortionsFor(player, place.petDto!, share, count)).DefaultIfEmpty().Max();
    }

    public void Befriend(Player player, string playerPetId, int intimate)
    {
        var pet = Find(player, playerPetId);
        pet.intimate = Math.Min(Tables.Setting(QVStaticConfigs.PET_INTIMATE_LIMIT), Purse.Add(pet.intimate, intimate));
        Server.Push(new PetIntimateNotify { playerPetId = pet.id, intimate = pet.intimate }, player);
    }

    /// <summary>
    /// Each place beyond initCapability costs a little more than the one before, and each price
    /// loses its fraction. With first 10 and growth 5000, the first three cost 10, 10 (from 10.5)
    /// and 11, together 31.
    /// </summary>
    long PriceOf(PetCageDto cage, int capacity, int count)
    {
        var (first, growth) = (Tables.Setting(QVStaticConfigs.PET_CAGE_EXPAND_CAPABILITY_FACTOR_2), Tables.Setting(QVStaticConfigs.PET_CAGE_EXPAND_CAPABILITY_FACTOR_1));
        return Enumerable.Range(capacity, count).Sum(place => (long)(first + (float)growth * (place - cage.initCapability) / 10000));
    }
}
