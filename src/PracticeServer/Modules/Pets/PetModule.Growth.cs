/*
 * Keeps the holes in which pets gain experience and intimacy, each with its own waiting time. The
 * methods reach a player's holes through Hole, which makes a missing one and brings its state up
 * to date on each call. petGrowth checks, pays, changes the pet and starts the wait, which
 * resetPetGrowthHole ends for gold. lastCdTimes is the moment in milliseconds when the hole is
 * ready again, or 0.
 */
namespace PracticeServer.Modules;

/// <content>Stars that gather spirit, under which pets grow.</content>
sealed partial class PetModule
{
    /// <summary>
    /// The first two stand in preHoleId where other rows name the hole that must be open before.
    /// RestorePeriod is in milliseconds, five minutes.
    /// </summary>
    const int ForVips = -1, AlwaysOpen = 0, RestorePeriod = 300_000;
    /// <summary>
    /// Multipliers in the tables count in ten-thousandths, so 15000 is 1.5. As a double it keeps
    /// the division from dropping the fraction.
    /// </summary>
    const double Whole = 10000;

    /// <summary>A player's holes, by their rows.</summary>
    sealed class Holes
    {
        public readonly Dictionary<int, PlayerPetGrowthDto> ById = [];
    }

    long Now => Server.Time.GetUtcNow().ToUnixTimeMilliseconds();

    public PlayerPetGrowthsDto petGrowthEnter(Player player) =>
        new PlayerPetGrowthsDto { growths = [.. Tables.All<PetGrowthHole>().Select(row => Hole(player, row)).OrderBy(static hole => hole.holeId)] };

    public void openPetGrowthHole(Player player, int holeId)
    {
        var row = RowOf(holeId);
        if (Hole(player, row).hasOpen)
            throw new Refusal("已经开启");
        // A hole for VIPs has -1 here and so cannot be bought; one that is open from the start was
        // refused above.
        if (row.preHoleId <= 0 || !Hole(player, RowOf(row.preHoleId)).hasOpen)
            throw new Refusal("还不能开启");
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_GOLD, row.openConsumeGold, Trace.Use);
        Hole(player, row).hasOpen = true;
    }

    public PlayerPetGrowthDto petGrowth(Player player, string playerPetId, int holeId, int toolId)
    {
        var (pet, row, tool) = (Find(player, playerPetId), RowOf(holeId), Tables.Find<PetGrowthTool>(toolId) ?? throw new Refusal("没有这件器物"));
        var hole = Hole(player, row);
        if (!hole.hasOpen || hole.lastCdTimes > Now)
            throw new Refusal("灵气还不充沛");
        if (tool.vip && player.Record.vip!.vipId == 0)
            throw new Refusal("您不是VIP");
        // Stands before the payment, so that a pet that cannot grow costs nothing.
        CheckCanGrow(player, pet);
        Purse.Pay(Server, player, Trace.Use, (QVVirtualItem.VirtualItemEnum_GOLD, tool.consumeGold), (QVVirtualItem.VirtualItemEnum_SLIVER, tool.consumeSilver));
        // Adding 0.5 before the cast rounds to the nearest number: a multiplier of 15000 and an
        // intimate of 5 give 7.5, which becomes 8.
        pet.intimate = Math.Min(Tables.Setting(QVStaticConfigs.PET_INTIMATE_LIMIT), pet.intimate + (int)(tool.intimateMulit / Whole * row.intimate + 0.5));
        // Last, since it may tell of the whole pet.
        GainExp(player, pet, (int)Growth(pet, row, tool));
        hole.lastCdTimes = Now + row.cdTime * 1000L;
        return hole;
    }

    /// <summary>Gold fills a hole at once, so much for each period that has begun.</summary>
    public void resetPetGrowthHole(Player player, int holeId)
    {
        var row = RowOf(holeId);
        var hole = Hole(player, row);
        // Rounds up to whole periods: 300000 ms left is one, 300001 is two. A hole that is ready
        // has none and costs nothing.
        var periods = (Math.Max(0, hole.lastCdTimes - Now) + RestorePeriod - 1) / RestorePeriod;
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_GOLD, periods * row.resetGold, Trace.Use);
        hole.lastCdTimes = 0;
    }

    /// <summary>Period by period, as the pet's level then gives it.</summary>
    long Growth(PetDto pet, PetGrowthHole hole, PetGrowthTool tool)
    {
        // Grade and experience are copies that are played forward here. The pet itself changes
        // only when the caller hands the total to GainExp.
        var (grade, exp, total, period) = (pet.grade, pet.exp, 0L, Tables.Setting(QVStaticConfigs.PET_GROWTH_FACTOR));
        var size = Tables.Find<Pet>(pet.petId)!.population - 1;
        // Rounds up as well: a cdTime of 700 with a period of 300 gives three rounds.
        for (var left = (hole.cdTime + period - 1) / period; left > 0; left--)
        {
            var row = Tables.Find<PetGrade>(grade)!;
            var gain = (long)Math.Ceiling(tool.rateMulit / Whole * (hole.addRateMulit / Whole * row.petGrowBaseExp));
            (total, exp) = (total + gain, exp + gain);
            // One gain can be enough for several grades, hence the loop. The next round then reads
            // the row of the grade reached. At the last grade the experience just piles up.
            while (exp >= Tables.Find<PetGrade>(grade)!.needExp[size] && Tables.Find<PetGrade>(grade + 1) is not null)
                exp -= Tables.Find<PetGrade>(grade++)!.needExp[size];
        }
        return total;
    }

    PetGrowthHole RowOf(int holeId) => Tables.Find<PetGrowthHole>(holeId) ?? throw new Refusal("没有这颗星");

    PlayerPetGrowthDto Hole(Player player, PetGrowthHole row)
    {
        var holes = player.Part(static () => new Holes()).ById;
        if (!holes.TryGetValue(row.id, out var hole))
            holes.Add(row.id, hole = new() { holeId = row.id, hasOpen = row.preHoleId == AlwaysOpen });
        // Set anew on each call, so the hole opens and closes with the player's VIP row and is
        // shut if there is none.
        if (row.preHoleId == ForVips)
            hole.hasOpen = Tables.Find<Vip>(player.Record.vip!.vipId)?.openVipHole ?? false;
        if (Server.TimeTo(DateTimeOffset.FromUnixTimeMilliseconds(hole.lastCdTimes), TimeSpan.FromSeconds(row.cdTime)) == TimeSpan.Zero)
            hole.lastCdTimes = 0;
        return hole;
    }
}
