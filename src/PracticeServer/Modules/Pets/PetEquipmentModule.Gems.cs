/*
 * Sets, moves and takes out the gems of a piece of equipment, and mixes gems of one grade into the
 * next. The three methods for holes find the piece and its wearer, change embedGemList and return
 * what Forged gives. Mixing goes from Begin, which checks and builds a GemMix, through Try, which
 * changes that object alone, to End, which moves the gems and the silver. A refusal in Begin
 * therefore costs the player nothing.
 */
namespace PracticeServer.Modules;

/// <content>Gems: three become one of the next grade, and each fits into the hole of a piece.</content>
sealed partial class PetEquipmentModule
{
    /// <param name="position">The hole.</param>
    public EquipmentDto embedGem(Player player, string playerEquipmentId, int index, int position)
    {
        var (piece, wearer) = Find(player, playerEquipmentId);
        var gem = Tables.Find<Gem>(Bag.Look(player, index).itemId) ?? throw new Refusal("这不是宝石");
        // Both checks come before TakeOne, so a refusal leaves the gem in the bag.
        CheckHole(piece, position);
        Bag.TakeOne(player, index, Trace.GemSet);
        piece.equipmentExtraDto!.embedGemList.Add(new()
        {
            gemId = gem.id,
            position = position,
            extraProperty = new() { id = gem.mainPropertyId, effect = gem.mainPropertyEffect },
        });
        Server.Module<MissionModule>().SetGem(player, piece.equipmentId);
        return Forged(player, piece, wearer);
    }

    public EquipmentDto moveGem(Player player, string playerEquipmentId, int fromPosition, int toPosition)
    {
        var (piece, wearer) = Find(player, playerEquipmentId);
        var gem = GemIn(piece, fromPosition);
        // The gem still counts at its old position here, so a move onto its own hole is refused
        // like one onto any other filled hole.
        CheckHole(piece, toPosition);
        gem.position = toPosition;
        return Forged(player, piece, wearer);
    }

    public EquipmentDto pickGem(Player player, string playerEquipmentId, int position)
    {
        var (piece, wearer) = Find(player, playerEquipmentId);
        var gem = GemIn(piece, position);
        // Give comes first: if it throws, the gem is still in its hole.
        Bag.Give(player, [new() { itemId = gem.gemId, itemCount = 1 }], Trace.GemPicked);
        piece.equipmentExtraDto!.embedGemList.Remove(gem);
        return Forged(player, piece, wearer);
    }

    public GemMixResultDto compose(Player player, string itemIds)
    {
        var mix = Begin(player, itemIds);
        // Begin has made sure of the gems and the silver for this one try. A failed try is no
        // refusal: End still takes its gem and its silver.
        mix.Try(Server.Dice);
        End(player, mix);
        return new GemMixResultDto { success = mix.Made.Count > 0 };
    }

    /// <summary>Goes on until the gems or the silver are used up.</summary>
    public GemAutoMixResultDto autoCompose(Player player, string itemIds)
    {
        var (mix, silver) = (Begin(player, itemIds), player.Record.wealth!.silver);
        // Silver is what the tries so far cost, so the sum includes the next one. At 100 a try,
        // 250 silver allows two: 200 + 100 is too much.
        while (mix.HasEnough && mix.Silver + mix.Grade.upgradeSilverConsume <= silver)
            mix.Try(Server.Dice);
        End(player, mix);
        // The loop stops for one of two reasons. If enough gems are left it was the silver, and
        // only then is there a message.
        return new GemAutoMixResultDto
        {
            items = [.. mix.Made.CountBy(static gem => gem).Select(static made => new ItemDto { itemId = made.Key, itemCount = made.Value })],
            successTimes = mix.Made.Count,
            failTimes = mix.Failures,
            silverConsume = mix.Silver,
            errorMsg = mix.HasEnough ? "铜贝不足" : "",
        };
    }

    /// <summary>
    /// The ids name kinds, not single gems: "5,5" is the same as "5", and every gem of the named
    /// kinds in the bag joins the mix.
    /// </summary>
    GemMix Begin(Player player, string itemIds)
    {
        var gems = Numbers.Read(itemIds, ',').Distinct().Select(id => Tables.Find<Gem>(id) ?? throw new Refusal("这不是宝石")).ToList();
        if (gems.Select(static gem => gem.grade).Distinct().Count() > 1)
            throw new Refusal("只能合成相同等级的宝石");
        if (Tables.Find<GemGradeData>(gems[0].grade) is not { nextGrade: > 0 } grade)
            throw new Refusal("宝石已达到最大等级");
        // Which kinds come out is not known before the dice fall, so this asks for room for one of
        // each that can.
        if (!Bag.HasRoomFor(player, gems.Select(static gem => gem.nextId).Distinct().Select(static gem => new ItemDto { itemId = gem, itemCount = 1 })))
            throw new Refusal("背包已满,不能合成");
        // Covers a single try; autoCompose watches the cost of further ones itself.
        Purse.Check(Server, player, (QVVirtualItem.VirtualItemEnum_SLIVER, grade.upgradeSilverConsume));
        // Of several kinds, chance decides which become what.
        var all = gems.SelectMany(gem => Enumerable.Repeat(gem, Bag.Count(player, gem.id))).ToArray();
        Server.Dice.Shuffle(all);
        var mix = new GemMix(all, grade, Tables.Setting(QVStaticConfigs.GEN_MIX_NEED_COUNT), Tables.Find<Vip>(player.Record.vip!.vipId)!.gemMixRate);
        return mix.HasEnough ? mix : throw new Refusal("宝石数量不足");
    }

    /// <summary>
    /// Settles all tries at once, with one call for each kind of gem. Used holds the gems of
    /// failures as well as those of successes, so it must be taken even when nothing was made.
    /// </summary>
    void End(Player player, GemMix mix)
    {
        if (mix.Made.Count > 0)
            Bag.Give(player, [.. mix.Made.CountBy(static gem => gem).Select(static made => new ItemDto { itemId = made.Key, itemCount = made.Value })], Trace.GemMade);
        foreach (var used in mix.Used.CountBy(static gem => gem))
            Bag.Take(player, used.Key, used.Value, Trace.GemsMixed);
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_SLIVER, mix.Silver, Trace.Forge);
        Server.Module<MissionModule>().MadeGems(player, mix.Made);
        Server.PushNow();
    }

    /// <summary>
    /// CheckHole keeps two gems from sharing a position, so the first match is the only one.
    /// </summary>
    static EmbedGemProertyDto GemIn(EquipmentDto piece, int position) =>
        piece.equipmentExtraDto!.embedGemList.Find(gem => gem.position == position) ?? throw new Refusal("这里没有宝石");

    /// <summary>
    /// Positions count from 0: a piece with holeCount 3 has the holes 0, 1 and 2.
    /// </summary>
    static void CheckHole(EquipmentDto piece, int position)
    {
        var extra = piece.equipmentExtraDto!;
        if (position < 0 || position >= extra.holeCount || extra.embedGemList.Exists(gem => gem.position == position))
            throw new Refusal("这里不能镶嵌宝石");
    }

    /// <summary>Gems of one grade on their way to the next. Nothing leaves the bag before it is over.</summary>
    sealed class GemMix(IEnumerable<Gem> gems, GemGradeData grade, int need, int bonus)
    {
        /// <summary>
        /// A gem leaves the queue when a try uses it, so no later try can count it again.
        /// </summary>
        readonly Queue<Gem> _left = new(gems);

        public GemGradeData Grade => grade;

        public List<int> Used { get; } = [];

        public List<int> Made { get; } = [];

        public int Failures { get; private set; }

        /// <summary>
        /// Success and failure cost the same: two made and three failed at 100 each come to 500.
        /// </summary>
        public int Silver => grade.upgradeSilverConsume * (Made.Count + Failures);

        /// <summary>
        /// Must be true before each Try, since taking from an empty queue throws.
        /// </summary>
        public bool HasEnough => _left.Count >= need;

        /// <summary>A failure costs one gem.</summary>
        public void Try(Random dice)
        {
            if (!dice.Happens(grade.upgradeRate + bonus))
            {
                Failures++;
                Used.Add(_left.Dequeue().id);
                return;
            }
            // The result follows one of the gems used, picked by chance. With need 3 and the kinds
            // A, A and B, it is the next of A in two cases of three.
            List<Gem> used = [];
            while (used.Count < need)
                used.Add(_left.Dequeue());
            Used.AddRange(used.Select(static gem => gem.id));
            Made.Add(used[dice.Next(need)].nextId);
        }
    }
}
