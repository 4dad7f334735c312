/*
 * Keeps for each player the grade reached in each talent, and works out the free points anew each
 * time instead of storing them. A grade is a row of TalentGrade that points to the next one by
 * nextId, where 0 ends the chain. Both upgrade and BestFor follow that chain, and reset gives all
 * points back simply by clearing the list.
 */
namespace PracticeServer.Modules;

/// <summary>What players have learned for the points that come with their levels.</summary>
sealed class TalentModule : Module
{
    public PlayerTalentDto enter(Player player) => Of(player);

    public PlayerTalentBodyDto upgrade(Player player, int talendId)
    {
        if (Tables.Find<Talent>(talendId) is not { } talent || talent.playerGarde > player.Record.grade)
            throw new Refusal("还不能学习这个天赋");
        var learned = Of(player).talents.Find(known => known.id == talendId);
        // A talent not learned yet starts from its own gradeId, so the first upgrade already leads
        // to the grade after that one.
        var next = Tables.Find<TalentGrade>(learned?.gradeId ?? talent.gradeId)!.nextId;
        if (next == 0)
            throw new Refusal("天赋等级已达到上限");
        if (PointsOf(player) <= 0)
            throw new Refusal("天赋点不足");
        if (learned is null)
            Of(player).talents.Add(learned = new() { id = talendId });
        learned.gradeId = next;
        return learned;
    }

    /// <summary>What serves most players next: pets that bear more, then those that strike harder, each in its own way. Null when nothing can be learned.</summary>
    public int? BestFor(Player player)
    {
        var isMagic = player.Record.lineupDto!.first is [var first, ..] && Tables.Find<Pet>(first.petDto!.petId)!.type == Pet.PetType_Magic;
        int[] order = isMagic ? [Known.Talent.Health, Known.Talent.Magic, Known.Talent.Attack] : [Known.Talent.Health, Known.Talent.Attack, Known.Talent.Magic];
        // The cast to int? makes FirstOrDefault yield null instead of 0 when none can rise.
        return PointsOf(player) > 0 ? order.Cast<int?>().FirstOrDefault(talent => CanRise(player, Tables.Find<Talent>(talent!.Value)!)) : null;
    }

    /// <summary>Free of charge for the first time.</summary>
    public void reset(Player player)
    {
        var record = Of(player);
        // Paying comes first, so that a refusal leaves the talents untouched.
        if (record.count > 0)
            Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_GOLD, PriceOf(record.count), Trace.Use);
        record.talents.Clear();
        record.count++;
    }

    /// <summary>
    /// PointsOf and upgrade rely on each stored grade being in the table.
    /// </summary>
    protected internal override void Restored(Player player) => player.Known<PlayerTalentDto>()?.talents.RemoveAll(known => Tables.Find<TalentGrade>(known.gradeId) is null);

    int PointsOf(Player player) => Tables.Find<ExpGrade>(player.Record.grade)!.talentPoint - Of(player).talents.Sum(known => Tables.Find<TalentGrade>(known.gradeId)!.grade);

    bool CanRise(Player player, Talent talent) =>
        talent.playerGarde <= player.Record.grade && Tables.Find<TalentGrade>(Of(player).talents.Find(known => known.id == talent.id)?.gradeId ?? talent.gradeId)!.nextId > 0;

    /// <summary>
    /// The second reset costs FACTOR_2 alone; each later one adds FACTOR_1 / 10000, with the
    /// fraction of the sum cut off.
    /// </summary>
    int PriceOf(int resets) =>
        Tables.Setting(QVStaticConfigs.TALENT_RESET_FACTOR_2) + Tables.Setting(QVStaticConfigs.TALENT_RESET_FACTOR_1) * (resets - 1) / 10000;

    PlayerTalentDto Of(Player player) => player.Part(() => new PlayerTalentDto
    {
        talents = player.Token == Collector.Account ? [new() { id = 1, gradeId = 103 }, new() { id = 4, gradeId = 401 }] : [],
    });
}
