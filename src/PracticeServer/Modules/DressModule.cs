namespace PracticeServer.Modules;

/// <summary>The hero's clothes. What he takes off goes back into the bag, and its days run on there.</summary>
sealed class DressModule : Module
{
    /// <summary>What covers the body.</summary>
    const int Coat = 1;

    /// <summary>When it was last looked whose clothes have run out. Those of whom the server finds again count no more from the start on.</summary>
    long _lookedAt;

    BackpackModule Bag => Server.Module<BackpackModule>();

    long Now => Server.Time.GetUtcNow().ToUnixTimeMilliseconds();

    /// <param name="index">The slot of the backpack.</param>
    public DataList dressOn(Player player, string index)
    {
        if (!int.TryParse(index, out var slot) || Tables.Find<DressProp>(Bag.Look(player, slot).itemId) is not { } item || Tables.Find<Dress>(item.dressId) is not { } row)
            throw new Refusal("这不是时装");
        CheckFit(player, item.id);
        if (Bag.Look(player, slot).expireAt <= Now)
            throw new Refusal("这件时装已经过期");
        var taken = Bag.TakeOut(player, slot);
        foreach (var old in Wardrobe(player).FindAll(worn => worn.part == row.part))
            TakeOff(player, old);
        var worn = new DressDto { uniqueId = taken.uniqueId, dressPropId = item.id, part = row.part, expireAt = taken.expireAt };
        Wardrobe(player).Add(worn);
        Tell(player, DressUpdateNotify.OP_ON, worn);
        Server.Module<PetModule>().Strengthen(player);
        return new DataList { items = [worn] };
    }

    public void dressOff(Player player, string uniqueIds)
    {
        var worn = Wardrobe(player).Find(dress => dress.uniqueId == uniqueIds) ?? throw new Refusal("您没有穿这件时装");
        TakeOff(player, worn);
        Tell(player, DressUpdateNotify.OP_OFF, worn);
        Server.Module<PetModule>().Strengthen(player);
    }

    /// <summary>Clothes are cut for one of the two heroes; everything else fits both.</summary>
    public bool Fits(Player player, int itemId) =>
        Tables.Find<DressProp>(itemId) is not { dressId: var clothes } || Tables.Find<Dress>(clothes)!.sex == player.Record.gender;

    /// <summary>Says no to clothes that he could never wear.</summary>
    public void CheckFit(Player player, int itemId)
    {
        if (!Fits(player, itemId))
            throw new Refusal("这件时装不适合您");
    }

    /// <summary>
    /// What others see him wear. The server's own people don't all go in the coat with which everybody begins, and boys never do:
    /// it is the hero's. Their clothes are for the eye only.
    /// </summary>
    public PlayerDressDto? SeenOn(Player player)
    {
        var (record, clothes) = (player.Record, new List<DressDto>());
        if (player.Client is not null || record.dress is { dress.Count: > 0 })
            return record.dress;
        // Every second one is a girl.
        var taste = record.uid / 2;
        var choices = Tables.All<DressProp>()
            .Select(item => (Item: item.id, Row: Tables.Find<Dress>(item.dressId)!))
            .Where(item => item.Row.sex == record.gender)
            .GroupBy(static item => item.Row.part);
        foreach (var choice in choices)
        {
            var isHeros = choice.Key == Coat && record.gender == QVPlayerDto.Gender_Male;
            (taste, var kind) = Math.DivRem(taste, choice.Count() + (isHeros ? 0 : 1));
            if (kind < choice.Count())
                clothes.Add(new DressDto { uniqueId = "", dressPropId = choice.ElementAt(kind).Item, part = choice.Key, expireAt = long.MaxValue });
        }
        return new() { dress = clothes };
    }

    protected internal override void Restored(Player player) => Wardrobe(player).RemoveAll(worn => Tables.Find<DressProp>(worn.dressPropId) is null);

    protected internal override void NewDay(Player player, DateOnly last)
    {
        if (last.Year >= WorldClock.Earliest.Year)
            TellOfOld(player, last);
        else if (last != default)
            Renew(player);
    }

    /// <summary>What somebody got before the clock knew the time lasts from today on.</summary>
    void Renew(Player player)
    {
        var stacks = Bag.getBackpack(player).dtos;
        foreach (var worn in Wardrobe(player))
            worn.expireAt = Bag.ExpiryOf(player, Tables.Find<RealItem>(worn.dressPropId)!, stacks);
        foreach (var stack in stacks)
            stack.expireAt = Bag.ExpiryOf(player, Tables.Find<RealItem>(stack.itemId)!, stacks);
        Server.Module<PetModule>().Strengthen(player);
    }

    protected internal override void Start()
    {
        _lookedAt = Now;
        Server.Every(TimeSpan.FromMinutes(1), LookForOld);
    }

    /// <summary>What has run out since the last time no longer makes anybody's pets strong, and does again when a clock that ran ahead is right.</summary>
    void LookForOld()
    {
        var (last, now) = (_lookedAt, Now);
        _lookedAt = now;
        foreach (var player in Server.Players.Where(player => Wardrobe(player).Exists(worn => worn.expireAt > last != worn.expireAt > now)))
        {
            Server.Module<PetModule>().Strengthen(player);
            if (now > last)
                Server.Push(new TextNotify { content = "您身上有时装过期了，妖灵们不再因它变强" }, player);
        }
    }

    /// <summary>Who was away, or has overheard it, finds a letter about what ran out before today.</summary>
    /// <param name="last">All that ran out before this day is in an earlier letter.</param>
    void TellOfOld(Player player, DateOnly last)
    {
        if (Wardrobe(player).Exists(worn => Server.DayOf(DateTimeOffset.FromUnixTimeMilliseconds(worn.expireAt)) is var day && day >= last && day < Today))
            Server.Module<MailModule>().Deliver(player, MailModule.FromPostHouse("时装过期了", "你身上的时装穿满了日子，妖灵们不再因它变强。换一件吧，商城里有新的。"));
    }

    void TakeOff(Player player, DressDto worn)
    {
        Bag.PutBack(player, new() { itemId = worn.dressPropId, count = 1, uniqueId = worn.uniqueId, expireAt = worn.expireAt });
        Wardrobe(player).Remove(worn);
    }

    void Tell(Player player, int what, DressDto dress) =>
        Server.Module<SceneModule>().Tell(player, new DressUpdateNotify { playerId = player.Id, opType = what, dress = dress }, himself: false);

    static List<DressDto> Wardrobe(Player player) => (player.Record.dress ??= new() { dress = [] }).dress;
}
