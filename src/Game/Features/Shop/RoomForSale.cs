/*
 * Puts the backpack and the pet cage behind one set of members, so that code selling room needs no
 * cases for the two. Both singletons ask their model for the current and the largest size on each
 * read, take prices from the game rules and hand purchases to their own service. PriceOf adds up
 * single places, each priced by the kind's PriceAt from the number of places before it.
 */
using Game.Model;

namespace Game.Features.Shop;

/// <summary>The room of the backpack or of the pet cage, and what more of it costs in gold.</summary>
abstract class RoomForSale
{
    /// <summary>More than anybody has, whatever the server says.</summary>
    const int MostPlaces = 10_000;

    public static readonly RoomForSale Backpack = new BackpackRoom(), PetCage = new PetCageRoom();

    public abstract int Capacity { get; }

    public abstract int MaxCapacity { get; }

    /// <summary>Before any purchase.</summary>
    public abstract int FirstCapacity { get; }

    public abstract int PriceOfAll { get; }

    /// <summary>How many places there are after all have been bought.</summary>
    public abstract int SizeOfAll { get; }

    public abstract string FullTip { get; }

    public abstract string ExpandedTip { get; }

    public abstract string ExpandAllTip { get; }

    public abstract string AllExpandedTip { get; }

    /// <summary>What it costs to buy this many places one after the other.</summary>
    /// <param name="capacity">Before the first of them.</param>
    public long PriceOf(int capacity, int count)
    {
        // For capacity 50 and count 3 this adds PriceAt(50), PriceAt(51) and PriceAt(52). A count
        // of 0 or less costs 0, and a count above MostPlaces is priced as MostPlaces, which bounds
        // the loop.
        long price = 0;
        for (var i = 0; i < Math.Min(count, MostPlaces); i++)
            price += PriceAt(capacity + i);
        return price;
    }

    public abstract Request<GeneralResponse> Expand(int count);

    public abstract Request<GeneralResponse> ExpandAll();

    /// <summary>Takes the new size over where the server doesn't send it.</summary>
    public virtual void Grow(int capacity) { }

    protected abstract int PriceAt(int capacity);

    /// <summary>
    /// Rules are floats, so the members that return whole numbers cut off any fraction with their
    /// cast.
    /// </summary>
    protected static float Rule(int id) => GameRules.getBaseFactor(id, 0);

    sealed class BackpackRoom : RoomForSale
    {
        public override int Capacity => PacketModel.Instance.getCapability();
        public override int MaxCapacity => PacketModel.Instance.getMaxCapability();
        public override int FirstCapacity => (int)Rule(QVStaticConfigs.BACKPACK_INIT_CAPABILITY);
        public override int PriceOfAll => (int)Rule(QVStaticConfigs.AUTO_MAX_BACKPACK_GOLD);
        public override int SizeOfAll => (int)Rule(QVStaticConfigs.BACKPACK_MAX_CAPABILITY);
        public override string FullTip => "背包空间已达上限，无法再扩充。";
        public override string ExpandedTip => "背包成功扩充容量";
        public override string ExpandAllTip => "一键扩充背包";
        public override string AllExpandedTip => "一键扩充背包成功";
        public override Request<GeneralResponse> Expand(int count) => BackpackService.expandCapability(count);
        public override Request<GeneralResponse> ExpandAll() => BackpackService.autoMaxBackpack();

        /// <summary>
        /// The price is a straight line from the initial size, rounded up. With FACTOR_2 = 5,
        /// FACTOR_1 = 5000 and an initial size of 50, the place after 53 costs 5 + 3 * 5000 / 10000
        /// = 6.5, so 7.
        /// </summary>
        protected override int PriceAt(int capacity) => (int)MathF.Ceiling(
            Rule(QVStaticConfigs.BACKPACK_FACTOR_2) + (capacity - Rule(QVStaticConfigs.BACKPACK_INIT_CAPABILITY)) * Rule(QVStaticConfigs.BACKPACK_FACTOR_1) / 10000);
    }

    sealed class PetCageRoom : RoomForSale
    {
        public override int Capacity => PetCageModel.Instance.getCapability();
        public override int MaxCapacity => PetCageModel.Instance.getMaxCapability();
        public override int FirstCapacity => PetCageModel.Instance.getInitCapability();
        public override int PriceOfAll => (int)Rule(QVStaticConfigs.AUTO_MAX_PET_CAGE_GOLD);
        public override int SizeOfAll => (int)Rule(QVStaticConfigs.PET_CAGE_MAX_CAPABILITY);
        public override string FullTip => "妖笼空间已达上限，无法再扩充。";
        public override string ExpandedTip => "妖笼成功扩充容量";
        public override string ExpandAllTip => "一键扩充妖笼";
        public override string AllExpandedTip => "一键扩充妖笼成功";
        public override Request<GeneralResponse> Expand(int count) => PetService.expandCapability(count);
        public override Request<GeneralResponse> ExpandAll() => PetService.autoMaxPetCage();
        public override void Grow(int capacity) => PetCageModel.Instance.setCapability(capacity);

        /// <summary>
        /// The same kind of line as for the backpack, but the cast cuts the fraction off: 6.5
        /// becomes 6 here, not 7. The starting size comes from the model instead of a rule. Sharing
        /// one formula between the two kinds would change prices.
        /// </summary>
        protected override int PriceAt(int capacity) => (int)(
            Rule(QVStaticConfigs.PET_CAGE_EXPAND_CAPABILITY_FACTOR_2)
            + Rule(QVStaticConfigs.PET_CAGE_EXPAND_CAPABILITY_FACTOR_1) * (capacity - FirstCapacity) / 10000);
    }
}
