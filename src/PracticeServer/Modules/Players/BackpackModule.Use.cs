/*
 * Turns things in the bag into what they do: journeys, buffs, plots, experience, other items or
 * food for a pet; it also sells more room. A use starts with Find, which vouches for the slot and
 * the number, and what is consumed goes through UseUp, which takes it and tells missions and
 * titles. Things that yield items go through Exchange, which checks the room first. A box with a
 * choice takes two calls: apply only shows the content, and applyNew consumes the box.
 */
namespace PracticeServer.Modules;

/// <content>What comes of the things that a player uses, and more room for them.</content>
sealed partial class BackpackModule
{
    /// <summary>What he has ever used.</summary>
    sealed class Uses
    {
        public readonly HashSet<int> Items = [];
    }

    /// <summary>
    /// Asks without creating a record; a player who has none counts as not having used the item.
    /// </summary>
    public static bool HasUsed(Player player, int itemId) => player.Known<Uses>()?.Items.Contains(itemId) is true;

    /// <returns>For a box that gives one of several things, the choice: a pet's record with its fields put to other uses.</returns>
    public GeneralResponse? apply(Player player, int itemIndex, int count)
    {
        var stack = Find(player, itemIndex, count);
        if (Tables.Find<Props>(stack.itemId) is not { useScope: QVItem.UseScope_Backpack } item)
            throw new Refusal("这件物品不能在背包中使用");
        // A player of too low a grade falls through to the refusal below.
        if (item.propsParam is PropsParam_31 treasure && player.Record.grade >= item.levelLowerLimit)
        {
            // It stays in the bag until the player has dug.
            Server.Module<TreasureModule>().Read(player, stack, treasure);
            return null;
        }
        if (player.Record.grade < item.levelLowerLimit)
            throw new Refusal($"需要达到等级{item.levelLowerLimit}");
        if (item.propsParam is PropsParam_24 && Tables.Find<ExpGrade>(player.Record.grade)!.needExp == 0)
            throw new Refusal("您已经满级，用不上它了");
        if (item.propsParam is PropsParam_45 box)
            return Choice(itemIndex, count, Tables.Find<ItemConfig>(box.itemConfigId)!);
        // Only the portions that do any good are used, and the rest stays in the bag: if 10 are
        // asked for and 4 are of use, the count is 4 from here on.
        count = item.propsParam switch
        {
            PropsParam_24 pill => Server.Module<PlayerModule>().PortionsFor(player, pill.exp, count),
            PropsParam_25 food => Server.Module<PetModule>().PortionsFor(player, food.exp, count),
            _ => count,
        };
        // The effect comes before UseUp, so a thing whose effect is refused isn't lost. The
        // default case returns by itself because Exchange has already used up the stack; going on
        // would take it twice.
        switch (item.propsParam)
        {
            case PropsParam_34 way: Travel(player, way); break;
            case PropsParam_22 spell: Server.Module<PlayerModule>().GiveBuff(player, spell.buffId, spell.buffTime, spell.rate); break;
            case PropsParam_33 spell: Server.Module<PlayerModule>().GiveBuff(player, spell.buffId, spell.buffTime); break;
            case PropsParam_35 book: Server.Module<PlotModule>().record(player, book.plotId); break;
            default:
                Exchange(player, stack, count, Gains(item, count));
                Server.Module<PetModule>().TellExp(player);
                return null;
        }
        UseUp(player, stack, count);
        return null;
    }

    /// <summary>Opens a box that gives one of several things.</summary>
    /// <param name="getItemId">The one that the player has chosen.</param>
    public void applyNew(Player player, int itemIndex, int count, int getItemId)
    {
        var stack = Find(player, itemIndex, count);
        if (Tables.Find<Props>(stack.itemId)?.propsParam is not PropsParam_45 box)
            throw new Refusal("这件物品没有可选的奖励");
        var content = Tables.Find<ItemConfig>(box.itemConfigId)!;
        // The place in itemId is also the place of the number in itemCount, so two boxes with 3 of
        // the chosen item give 6.
        if (content.itemId.IndexOf(getItemId) is not (>= 0 and var place))
            throw new Refusal("匣中没有这件物品");
        Exchange(player, stack, count, [new() { itemId = getItemId, itemCount = content.itemCount[place] * count }]);
    }

    /// <summary>Feeds a pet; its record comes back grown.</summary>
    public PetDto applyToPet(Player player, int itemIndex, int count, string petId)
    {
        var stack = Find(player, itemIndex, count);
        var food = Tables.Find<Props>(stack.itemId) ?? throw new Refusal("妖灵不吃这个");
        // Feed decides how many portions are eaten, and only those leave the bag. If it refuses,
        // the food is still there.
        var (pet, eaten) = Server.Module<PetModule>().Feed(player, petId, food, count);
        UseUp(player, stack, eaten);
        return pet;
    }

    public void expandCapability(Player player, int size)
    {
        var bag = Bag(player);
        // Compared with the room that is left, so that a huge size can't overflow a sum. At 60 of
        // 100 places, 40 pass and 41 don't.
        if (size < 1 || size > bag.maxCapability - bag.capability)
            throw new Refusal("背包容量已经是最大");
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_GOLD, PriceOf(bag.capability, size), Trace.Shop);
        Grow(player, bag.capability + size);
    }

    public void autoMaxBackpack(Player player)
    {
        var (bag, first) = (Bag(player), Tables.Setting(QVStaticConfigs.BACKPACK_INIT_CAPABILITY));
        if (bag.capability >= bag.maxCapability)
            throw new Refusal("背包容量已经是最大");
        // The places added so far count towards the fixed price: at 1000 for all and 300 for
        // those, 700 remain. Where they come to more than the fixed price, it costs nothing.
        var price = Tables.Setting(QVStaticConfigs.AUTO_MAX_BACKPACK_GOLD) - PriceOf(first, bag.capability - first);
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_GOLD, Math.Max(0, price), Trace.Shop);
        Grow(player, bag.maxCapability);
    }

    /// <summary>What comes out of a thing may lie where that has lain.</summary>
    void Exchange(Player player, PackItemDto stack, int count, List<ItemDto> gains)
    {
        // A slot comes free only if the whole stack goes and its item takes up room at all: using
        // 3 of 3 frees one, 2 of 3 none.
        var leavesSlot = stack.count == count && !Tables.Find<RealItem>(stack.itemId)!.ignoreCapacity;
        if (!HasRoomFor(player, gains, leavesSlot ? 1 : 0))
            throw new Refusal("背包已满");
        UseUp(player, stack, count);
        Give(player, gains, Trace.Use);
    }

    /// <summary>What he has used is gone, and whoever asked for it knows.</summary>
    void UseUp(Player player, PackItemDto stack, int count)
    {
        Take(player, stack, count, Trace.Use);
        player.Part(static () => new Uses()).Items.Add(stack.itemId);
        Server.Module<MissionModule>().Used(player, stack.itemId, count);
        Server.Module<PlayerModule>().Honour(player);
    }

    /// <summary>
    /// Slot and count travel in agility and grade, the items and their numbers as lists in id and
    /// name. Two boxes with 1 and 5 inside give the name "2,10".
    /// </summary>
    static PetDto Choice(int itemIndex, int count, ItemConfig content) => new()
    {
        agility = itemIndex,
        grade = count,
        id = string.Join(',', content.itemId),
        name = string.Join(',', content.itemCount.Select(number => number * count)),
        equipmentDtos = [],
        parentPetId = [],
    };

    /// <summary>By a pearl or a scroll that knows the place.</summary>
    void Travel(Player player, PropsParam_34 way)
    {
        if (Tables.Find<SceneMap>(way.toSceneId) is { sceneType: SceneMap.SceneType_Maze })
            Server.Module<MazeModule>().Open(player);
        else
            Server.Push(Server.Module<SceneModule>().Bring(player, way.toSceneId, way.toX, way.toY), player);
    }

    /// <summary>
    /// Zero and negative counts are refused here, so callers needn't check them. The result is the
    /// bag's own record, not a copy.
    /// </summary>
    PackItemDto Find(Player player, int itemIndex, int count) =>
        Bag(player).dtos.Find(stack => stack.index == itemIndex) is { } stack && count > 0 && stack.count >= count
            ? stack
            : throw new Refusal("没有这么多物品");

    /// <summary>
    /// A box without its row in ItemConfig ends at the refusal, like any kind not named here.
    /// Exchange gets this list as an argument, so that refusal comes before anything is taken.
    /// </summary>
    List<ItemDto> Gains(Props item, int count) => item.propsParam switch
    {
        PropsParam_18 box when Tables.Find<ItemConfig>(box.itemConfigId) is { } content =>
            [.. content.itemId.Zip(content.itemCount, (id, number) => new ItemDto { itemId = id, itemCount = number * count })],
        PropsParam_24 pill => [new() { itemId = QVVirtualItem.VirtualItemEnum_EXP, itemCount = pill.exp * count }],
        PropsParam_25 food => [new() { itemId = QVVirtualItem.VirtualItemEnum_PETEXP, itemCount = food.exp * count }],
        PropsParam_37 meal => [new() { itemId = QVVirtualItem.VirtualItemEnum_POINT, itemCount = meal.point * count }],
        PropsParam_41 seal => [new() { itemId = QVVirtualItem.VirtualItemEnum_PACT, itemCount = seal.pact * count }],
        _ => throw new Refusal("这件物品现在还用不上"),
    };

    /// <summary>Each place costs a little more than the one before.</summary>
    long PriceOf(int capacity, int count)
    {
        var (first, growth, start) = (Tables.Setting(QVStaticConfigs.BACKPACK_FACTOR_2), Tables.Setting(QVStaticConfigs.BACKPACK_FACTOR_1), Tables.Setting(QVStaticConfigs.BACKPACK_INIT_CAPABILITY));
        // Each place is rounded up by itself, so buying in parts costs the same as buying at once.
        // With a start of 50, a first price of 10 and a growth of 5000, four places cost 10 + 11 +
        // 11 + 12 = 44.
        return Enumerable.Range(capacity, count).Sum(place => (long)MathF.Ceiling(first + (place - start) * (float)growth / 10000));
    }

    /// <summary>
    /// Takes the new total, not the increase, and checks neither payment nor maximum; that is up to
    /// the caller.
    /// </summary>
    internal void Grow(Player player, int capability)
    {
        Bag(player).capability = capability;
        Server.Push(new BackpackCapabillityNotify { newCapability = capability }, player);
    }
}
