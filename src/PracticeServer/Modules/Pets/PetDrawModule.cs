/*
 * Draws pets by weight from the list of a platform and takes a free draw, a charm or gold for
 * them. Each player has one Visits, which Visit creates and completes from the platform table,
 * with a FreeDraws for each platform. Free draws come back in Refill, which runs every second for
 * connected players at the gate, and also on entering and before paying, so nobody depends on the
 * timer. A call checks for room, picks the pets, pays, and only then hands them over.
 */
namespace PracticeServer.Modules;

/// <summary>
/// The gate where pets are drawn: on one stage, on a better one, or ten at once. A free draw that is spent comes back after
/// a while, and whoever stands at the gate is told.
/// </summary>
sealed class PetDrawModule : Module
{
    const int Super = 3, DrawsAtOnce = 10, Gifts = 2;

    protected internal override void Start() => Server.Every(TimeSpan.FromSeconds(1), () =>
    {
        foreach (var player in Server.Players)
            if (player.Client is not null && Visit(player) is { IsHere: true } visit && visit.Free.Values.Count(Refill) > 0)
                Server.Push(new PlayerPetDrawUpdateNotify
                {
                    normalRemainFreeTimes = visit.Free[1].Left,
                    normalFreeCd = Wait(visit.Free[1]),
                    advanceRemainFreeTimes = visit.Free[2].Left,
                    advanceFreeCd = Wait(visit.Free[2]),
                }, player);
    });

    protected internal override void Left(Player player) => exit(player);

    public PlayerPetDrawDto enter(Player player)
    {
        var visit = Visit(player);
        visit.IsHere = true;
        foreach (var free in visit.Free.Values)
            Refill(free);
        return new PlayerPetDrawDto
        {
            petDrawId = 1,
            petDrawInfo = new() { remainTime = GameServer.Seconds(TimeSpan.FromDays(1) - Server.Time.GetLocalNow().TimeOfDay), grandPrizes = [], firstPrizes = [], secondPrizes = [] },
            records = new() { records = [] },
            normalRemainFreeTimes = visit.Free[1].Left,
            normalFreeCd = Wait(visit.Free[1]),
            advanceRemainFreeTimes = visit.Free[2].Left,
            advanceFreeCd = Wait(visit.Free[2]),
        };
    }

    public static int BestTierOf(Player player) => player.Known<Visits>()?.BestTier ?? 0;

    public void exit(Player player) => Visit(player).IsHere = false;

    public PetCallResultDto call(Player player, int platformId)
    {
        var platform = Tables.Find<PetCallPlatform>(platformId) ?? throw new Refusal("两仪门里没有这座灵台");
        var (pets, count) = (Server.Module<PetModule>(), platformId == Super ? DrawsAtOnce : 1);
        if (!pets.HasRoom(player, count))
            throw new Refusal("妖笼已满");
        var free = Visit(player).Free[platformId];
        // Who comes soon by himself needn't be called.
        var awaited = Server.Module<MissionModule>().Awaited(player);
        var callable = platform.petIds.FindAll(species => species != awaited);
        // Each draw is independent, so one species may come several times among ten.
        var drawn = Enumerable.Range(0, count).Select(_ => Any(callable)).ToList();
        // The first who comes is somebody new.
        if (!Visit(player).HasCalled && callable.FindAll(species => !Server.Module<IllustrationModule>().Owns(player, species) && !IsGod(species)) is [_, ..] strangers)
            drawn[0] = Any(strangers);
        Visit(player).HasCalled = true;
        // Among ten there is always a god.
        if (platformId == Super && !drawn.Exists(IsGod))
            drawn[Server.Dice.Next(count)] = platform.petIds.Find(IsGod);
        List<ItemDto> goods = platform.goodsIds.Count == 0
            ? []
            : [.. Enumerable.Range(0, Gifts).Select(_ => new ItemDto { itemId = Server.Dice.Pick(platform.goodsIds, platform.goodsRates), itemCount = 1 })];
        Pay(player, platform, free, goods);
        drawn.ForEach(species => pets.Give(player, species, Trace.Summon));
        // A free call counts as one with the charm.
        Server.Module<MissionModule>().Used(player, platform.propId, 1);
        Visit(player).BestTier = Math.Max(Visit(player).BestTier, drawn.Max(species => Tables.Find<Pet>(species)!.level));
        Server.Module<PlayerModule>().Honour(player);
        return new PetCallResultDto
        {
            petItems = drawn.ConvertAll(static species => new PetItem { petId = species, petCount = 1 }),
            goodsItem = goods,
            remainFreeTimes = free.Left,
            freeTimesCd = Wait(free),
        };

        // Rates belong to positions in petIds, so they are looked up there and not by the position
        // in the filtered list. With petIds 7, 8, 9, rates 50, 30, 20 and 8 left out, the weights
        // are 50 and 20.
        int Any(List<int> species) => Server.Dice.Pick(species, species.ConvertAll(one => platform.rates[platform.petIds.IndexOf(one)]));
    }

    /// <summary>A free draw goes first, then a charm, then gold.</summary>
    /// <param name="goods">What comes with the pets.</param>
    void Pay(Player player, PetCallPlatform platform, FreeDraws free, List<ItemDto> goods)
    {
        Refill(free);
        var hasCharm = platform.propId != 0 && Server.Module<BackpackModule>().Count(player, platform.propId) > 0;
        // One price covers the whole call, also for ten pets. A propId of 0 means that the
        // platform takes no charm.
        ReadOnlySpan<(int, long)> price = free.Left > 0 ? [] : hasCharm ? [(platform.propId, 1)] : [(QVVirtualItem.VirtualItemEnum_GOLD, platform.param)];
        // Checked before the goods are given, so that somebody who can't pay gets none; the price
        // is taken after them, so if giving them throws, nothing has been paid.
        Purse.Check(Server, player, price);
        Server.Module<BackpackModule>().Give(player, goods, Trace.Summon);
        Purse.Pay(Server, player, Trace.Use, price);
        // Left hasn't changed since the price was chosen, so a draw is used up exactly when the
        // price was empty. Only the last one starts the wait: from 3 left, the first two calls
        // leave Next alone.
        if (free.Left > 0 && --free.Left == 0)
            free.Next = Server.Time.GetUtcNow().AddSeconds(platform.restoreInterval);
    }

    /// <returns>Whether there is another free draw now.</returns>
    bool Refill(FreeDraws free)
    {
        // Nothing is refilled while a draw is left, so free draws don't pile up however long he
        // stays away.
        if (free.Left > 0 || Tables.Find<PetCallPlatform>(free.PlatformId) is not { restorePerTimes: > 0 } platform || Wait(free) > 0)
            return false;
        free.Left = platform.restorePerTimes;
        return true;
    }

    /// <summary>
    /// Zero also when the platform's row is gone from the table, as a stored entry may outlive it;
    /// Refill refuses such an entry by itself.
    /// </summary>
    int Wait(FreeDraws free) => free.Left > 0 || Tables.Find<PetCallPlatform>(free.PlatformId) is not { } platform ? 0
        : GameServer.Seconds(Server.TimeTo(free.Next, TimeSpan.FromSeconds(platform.restoreInterval)));

    bool IsGod(int species) => Tables.Find<Pet>(species)!.variety == Pet.VarietyType_God;

    Visits Visit(Player player)
    {
        var visit = player.Part(static () => new Visits());
        // Runs at every visit, so a platform that is new in the table gets its entry, while TryAdd
        // leaves the draws and waits of known ones as they are.
        foreach (var row in Tables.All<PetCallPlatform>())
            visit.Free.TryAdd(row.id, new() { PlatformId = row.id, Left = row.defaultFreeTimes });
        return visit;
    }

    sealed class Visits
    {
        public readonly Dictionary<int, FreeDraws> Free = [];
        public bool HasCalled;

        /// <summary>Of those who have come.</summary>
        public int BestTier;

        [Passing] public bool IsHere;
    }

    sealed class FreeDraws
    {
        public required int PlatformId;
        public int Left;
        /// <summary>
        /// Counts only while Left is 0.
        /// </summary>
        public DateTimeOffset Next;
    }
}
