namespace PracticeServer.Modules;

/// <content>Clothes, which leave the bag while they are worn.</content>
sealed partial class BackpackModule
{
    /// <summary>Hands over one of what lies in a slot.</summary>
    public PackItemDto TakeOut(Player player, int slot)
    {
        var taken = Records.Copy(Find(player, slot, 1));
        Take(player, Find(player, slot, 1), 1, Trace.Moved);
        return taken;
    }

    /// <summary>Puts something into a free slot.</summary>
    public void PutBack(Player player, PackItemDto stack)
    {
        var bag = Bag(player);
        if (FreeSlots(player) < 1)
            throw new Refusal("背包已满");
        stack.index = FirstFree(bag.dtos);
        bag.dtos.Add(stack);
        Server.Push(new PackItemNotify { updateItems = [stack], deleteItems = [], traceTypeId = Trace.Moved }, player);
    }

    /// <summary>
    /// The last moment in which something new can be worn; 0 for what lasts for ever. Its days begin when those of its like are over
    /// that the player has already.
    /// </summary>
    /// <param name="stacks">What lies in his bag.</param>
    public long ExpiryOf(Player player, RealItem row, List<PackItemDto> stacks)
    {
        if (row is not DressProp)
            return 0;
        var others = stacks.Where(stack => stack.itemId == row.id).Select(static stack => stack.expireAt)
            .Concat((player.Record.dress?.dress ?? []).Where(worn => worn.dressPropId == row.id).Select(static worn => worn.expireAt));
        var begin = others.Append(Server.Time.GetUtcNow().ToUnixTimeMilliseconds()).Max();
        return begin + (long)TimeSpan.FromMinutes(row.applyTime).TotalMilliseconds;
    }
}
