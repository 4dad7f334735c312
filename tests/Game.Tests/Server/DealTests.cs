/*
 * Throws seeded random requests at one player's server and compares what he owns before and after.
 * Both theories start from Begin, which ties server, player, link and dice together, and both put
 * purse and bag into a known state again after each fifty turns. The first looks for refusals that
 * change his belongings and for accepted requests that cost money without being deeds; the second
 * repeats a circle of requests and looks for one that keeps on paying. Findings gather in sets and
 * are asserted after the loop, so a failing run lists each distinct culprit once instead of
 * stopping at the first.
 */
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Server;

/// <summary>Thousands of odd requests by somebody who has much to lose. With TIMES=40 in the environment there are so many times more.</summary>
public class DealTests : ServerTest
{
    /// <summary>What ends his game, and the console, which gives what it is asked for.</summary>
    static readonly string[] Others = ["GmService.execute", "PlayerService.newLogin", "PlayerService.uidLogin", "PlayerService.relogin", "PlayerService.logout"];

    /// <summary>
    /// Begin hands its Add to the server as the Faulted callback. xUnit makes a new instance for
    /// each case, so the faults of one seed don't show up in another.
    /// </summary>
    readonly List<Exception> _faults = [];

    /// <summary>He is now poor and now rich, and often his bag is full.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Whoever_is_refused_has_lost_nothing_and_only_deeds_cost(int seed)
    {
        var (server, player, link, dice) = Begin(seed);
        var requests = new OddRequests(server, player, dice, Others);
        HashSet<string> lost = [], undeclared = [];
        // Empty means that no snapshot is valid and one must be taken before the next request.
        // Belongings can't return it, as it joins many pieces with spaces.
        var before = "";
        for (var i = 0; i < Times(10_000); i++)
        {
            if (i % 50 == 0)
            {
                var wealth = player.Record.wealth!;
                wealth.gold = dice.Next(3) * 300;
                wealth.silver = dice.Next(3) * 30_000;
                wealth.point = dice.Next(2) * 100;
                wealth.pact = dice.Next(2) * 100;
                Fill(server, player, isFull: dice.Next(2) == 0);
                // Lets between 0 and 299 frames go by, so that requests also meet things that
                // depend on time.
                Loop.Step(1f / GameLoop.FramesPerSecond, dice.Next(300));
                before = "";
            }
            if (before == "")
                before = Belongings(server, player);
            // Both are taken before the request is sent, since the purse is what the result is
            // compared with.
            var (request, purse) = (requests.Next(), Purse(player));
            if (link.Ask(request) is not ErrorResponse error)
            {
                before = "";
                // Compares coin by coin: silver that falls from 30,000 to 29,900 is reported
                // unless the request counts as a deed, even if gold has risen meanwhile.
                if (!requests.IsDeed(request) && Purse(player).Zip(purse).Any(static sum => sum.First < sum.Second))
                    undeclared.Add(request.action);
            }
            else if (Belongings(server, player) is var after && after != before)
            {
                // Any difference counts here, a gain as well as a loss. The new state becomes the
                // snapshot, or the refusals that follow would be blamed for the same change.
                lost.Add($"{request.action}: {error.message}");
                before = after;
            }
        }
        Assert.True(lost.Count == 0, string.Join('\n', lost));
        Assert.True(undeclared.Count == 0, string.Join('\n', undeclared));
        Assert.True(_faults.Count == 0, string.Join('\n', _faults));
    }

    /// <summary>A mission that is taken and given up, a thing that is bought and sold: it must not pay to do it for ever.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Whoever_goes_in_circles_has_won_nothing(int seed)
    {
        const int Rounds = 120;
        var (server, player, link, dice) = Begin(seed);
        var requests = new OddRequests(server, player, dice, Others);
        HashSet<string> sources = [];
        for (var i = 0; i < Times(2_500); i++)
        {
            if (i % 50 == 0)
            {
                var wealth = player.Record.wealth!;
                // Plenty of everything, so that a circle isn't cut short for want of money.
                wealth.gold = 100_000;
                wealth.silver = 100_000;
                wealth.point = 1000;
                wealth.pact = 1000;
                Fill(server, player, isFull: false);
                Loop.Step(1f / GameLoop.FramesPerSecond, dice.Next(300));
            }
            var circle = requests.Circle();
            // Goes on while at most two rounds have brought nothing. With no gain at all, the
            // check after round three finds 0 < 3 - 2 and stops; only a circle that gets through
            // all 120 rounds is reported.
            var (worth, round, gains) = (Worth(server, player), 0, 0);
            // Rewards end, and so do the stocks and the chances of a day.
            for (; round < Rounds && gains >= round - 2; round++)
            {
                circle.ForEach(request => link.Ask(request));
                // Measured against the round before and not against the start: after 1000, 900 and
                // 950 the last step counts as a gain.
                gains += Worth(server, player) is var now && now > worth ? 1 : 0;
                worth = now;
            }
            if (round == Rounds)
                sources.Add(string.Join(' ', circle.Select(static request => request.action)));
        }
        Assert.True(sources.Count == 0, string.Join('\n', sources));
        Assert.True(_faults.Count == 0, string.Join('\n', _faults));
    }

    /// <summary>
    /// Without a whole number in TIMES the usual count stands; with 40, 10,000 becomes 400,000.
    /// </summary>
    static int Times(int usual) => int.TryParse(Environment.GetEnvironmentVariable("TIMES"), out var times) ? usual * times : usual;

    (GameServer, Player, QuickLink, Random) Begin(int seed)
    {
        // Test and server draw from the same dice, so a seed repeats the whole run, but one more
        // draw anywhere shifts all that follow.
        var dice = new Random(seed);
        var server = new GameServer(Tables.Sample, Loop.Clock) { MakesHeroes = true, Dice = dice, Faulted = _faults.Add };
        _ = new Society(server);
        var player = server.Player(Collector.Account);
        return (server, player, new QuickLink(server, player.Token), dice);
    }

    /// <summary>Fills the bag with armour, or takes out what has come into it.</summary>
    static void Fill(GameServer server, Player player, bool isFull)
    {
        const int Cloak = 22013, FirstSlots = 45;
        var bag = server.Module<BackpackModule>();
        // FindAll copies the matches into a new list, so pieces can be taken out while the loop
        // runs.
        foreach (var stack in bag.getBackpack(player).dtos.FindAll(static stack => stack.index > FirstSlots))
            bag.TakePiece(player, stack.uniqueId, Trace.Present);
        if (isFull)
            bag.Give(player, [new() { itemId = Cloak, itemCount = bag.FreeSlots(player) }], Trace.Present);
    }

    /// <summary>
    /// Without wealth the array is empty, and Zip then finds nothing to compare.
    /// </summary>
    static long[] Purse(Player player) => player.Record.wealth is { } wealth ? [wealth.gold, wealth.silver, wealth.copper, wealth.letter] : [];

    /// <summary>All that somebody owns, as a text that two moments can be compared by.</summary>
    static string Belongings(GameServer server, Player player)
    {
        var (wealth, cage, bag) = (player.Record.wealth!, server.Module<PetModule>().enterCage(player), server.Module<BackpackModule>().getBackpack(player));
        // The order of stacks and pets is part of the text, so a mere change of order reads as a
        // difference too.
        return string.Join(' ',
        [
            wealth.gold, wealth.silver, wealth.copper, wealth.letter, wealth.point, wealth.pact, server.Module<GuildModule>().EntryOf(player)?.contributionTotal, bag.capability, cage.capability,
            .. bag.dtos.Select(static stack => (stack.uniqueId, stack.count)),
            .. cage.pets.Select(static pet => (pet.id, pet.grade, pet.exp, pet.equipmentDtos.Count)),
            .. player.Record.dress?.dress.Select(static worn => worn.uniqueId) ?? [],
        ]);
    }

    /// <summary>What his goods would bring, counted in silver.</summary>
    static long Worth(GameServer server, Player player)
    {
        const long Gold = 100, Favour = 10;
        var wealth = player.Record.wealth!;
        // Goods without a price count as one silver apiece, so that piling them up still shows as
        // a gain. 100,000 gold, 100,000 silver and 1000 points alone make 10,110,000.
        return wealth.gold * Gold + wealth.silver + Favour * (wealth.copper + wealth.letter + wealth.point) + Gold * (server.Module<GuildModule>().EntryOf(player)?.contributionTotal ?? 0)
            + server.Module<BackpackModule>().getBackpack(player).dtos.Sum(stack => Math.Max(1L, server.Tables.Find<RealItem>(stack.itemId)!.salePrice) * stack.count);
    }
}
