/*
 * Members water their guild's shared tree, pick its fruit and raise its grade. Grade and maturity
 * belong to the guild, while waterings and unpicked fruit sit in each player's Membership. A
 * watering is paid for, rewards the player and ends in Ripen, which hands out fruit once the tree
 * is mature; pickFruit later turns that fruit into experience, contribution and guild assets.
 */
namespace PracticeServer.Modules;

/// <content>The tree that all members water. When it is ripe, each of them finds fruit.</content>
sealed partial class GuildModule
{
    public GuildHolyTreeDto holyTreeDto(Player player)
    {
        var guild = GuildOf(player) ?? throw new Refusal("您当前没有加入帮会");
        return new GuildHolyTreeDto
        {
            guildId = guild.Id,
            playerId = player.Id,
            treeGrade = guild.TreeGrade,
            currMaturity = guild.TreeMaturity,
            fruitCount = Of(player).Fruit,
            waterCount = WateringsLeft(player),
        };
    }

    /// <param name="itemId">The way: 1 with gold, 2 with silver.</param>
    public void holyTreeGrowth(Player player, int itemId)
    {
        var guild = GuildOf(player) ?? throw new Refusal("您当前没有加入帮会");
        var way = Tables.Find<GuildHolyTreeGrowth>(itemId) ?? throw new Refusal("不能这样浇灌");
        // Every refusal of this method's own comes before the payment, so a failed check costs
        // nothing.
        if (WateringsLeft(player) < 1)
            throw new Refusal("您今天已经浇灌过了!");
        // The same itemId picks the row of GuildHolyTreeGrowth and names the currency to pay in.
        Purse.Pay(Server, player, itemId, way.consume, Trace.Use);
        var watered = Of(player).Watered;
        // The first watering of a tree day restarts the count at 1; later ones raise it and keep
        // the stored day.
        Of(player).Watered = GameServer.IsNewDay(TreeDay, watered.Day) ? (1, TreeDay) : (watered.Count + 1, watered.Day);
        var (grade, people) = (player.Record.grade, Server.Module<PlayerModule>());
        // Experience grows with the player's grade: with factors 10 and 100, grade 30 yields 100 +
        // 10 * 30 = 400.
        people.Gain(player, QVVirtualItem.VirtualItemEnum_EXP, way.playerExpFactor2 + way.playerExpFactor1 * grade, Trace.Use);
        people.Gain(player, QVVirtualItem.VirtualItemEnum_PETEXP, way.petExpFactor2 + way.petExpFactor1 * grade, Trace.Use);
        Server.Module<PetModule>().TellExp(player);
        Contribute(player, way.contribution);
        Ripen(guild, way.treeMaturity);
    }

    public void pickFruit(Player player)
    {
        var guild = GuildOf(player) ?? throw new Refusal("您当前没有加入帮会");
        var fruit = Of(player).Fruit;
        if (fruit < 1)
            throw new Refusal("圣树还没有成熟");
        // All fruit goes at once; the local copy still holds the number that the rewards below
        // multiply.
        Of(player).Fruit = 0;
        var people = Server.Module<PlayerModule>();
        people.Gain(player, QVVirtualItem.VirtualItemEnum_EXP, fruit * Tables.Setting(QVStaticConfigs.GUILD_HOLY_TREE_FRUIT_PLAYER_EXP), Trace.Use);
        people.Gain(player, QVVirtualItem.VirtualItemEnum_PETEXP, fruit * Tables.Setting(QVStaticConfigs.GUILD_HOLY_TREE_FRUIT_PET_EXP), Trace.Use);
        Server.Module<PetModule>().TellExp(player);
        Contribute(player, fruit * Tables.Setting(QVStaticConfigs.GUILD_HOLY_TREE_FRUIT_GUILD_CONTRUBUTION));
        Earn(guild, fruit * Tables.Setting(QVStaticConfigs.GUILD_HOLY_TREE_FRUIT_GUILD_ASSETS));
    }

    public void holyTreeUpGrade(Player player)
    {
        var guild = Allowed(player, static rights => rights.isHolyTreeUpGrade);
        // A row whose assets are zero or less marks the highest grade, from which there is no
        // upgrade.
        if (TreeOf(guild) is not { assets: > 0 } tree)
            throw new Refusal("圣树已经长到最高了");
        // The price comes from the old grade's row, so it is spent before the grade changes.
        // Maturity then starts again from 0.
        Spend(guild, tree.assets);
        (guild.TreeGrade, guild.TreeMaturity) = (guild.TreeGrade + 1, 0);
        Tell(guild, guild.Base);
        Tell(guild, new GuildHolyTreeUpGradeNotify { guildId = guild.Id, newGrade = guild.TreeGrade });
    }

    public void Ripen(Guild guild, int maturity)
    {
        var tree = TreeOf(guild);
        guild.TreeMaturity += maturity;
        if (guild.TreeMaturity >= tree.maturity)
        {
            // What exceeds the threshold carries over: at 95 of 100, a gain of 10 leaves 5.
            guild.TreeMaturity -= tree.maturity;
            foreach (var member in guild.Record.players)
            {
                var membership = Of(Server.WithId(member.playerId));
                // Storage is capped: with 4 fruit, 3 more and room for 5, a member holds 5.
                membership.Fruit = Math.Min(membership.Fruit + tree.fruitCount, tree.storageFruitCount);
            }
            Tell(guild, new GuildHolyTreeMatureNotify { guildId = guild.Id, addFruitCount = tree.fruitCount });
        }
        Tell(guild, new GuildHolytreeNofity { guildId = guild.Id, treeGrade = guild.TreeGrade, currMaturity = guild.TreeMaturity });
    }

    GuildHolyTree TreeOf(Guild guild) => Tables.Find<GuildHolyTree>(guild.TreeGrade)!;

    /// <summary>
    /// The daily limit comes from the player's VIP row; the floor of 0 covers a count above that
    /// limit.
    /// </summary>
    int WateringsLeft(Player player) => Math.Max(0, Tables.Find<Vip>(player.Record.vip!.vipId)!.maxWaterCount - WateringsOf(player));

    /// <summary>The tree's day begins some hours after midnight.</summary>
    DateOnly TreeDay => DateOnly.FromDateTime(Server.Time.GetLocalNow().DateTime.AddHours(-Tables.Setting(QVStaticConfigs.GUILD_HOLY_TREE_WATER_DAY_NUM)));

    /// <summary>
    /// A count from an earlier tree day reads as 0 without being overwritten; the next watering
    /// stores the new day.
    /// </summary>
    int WateringsOf(Player player) => GameServer.IsNewDay(TreeDay, Of(player).Watered.Day) ? 0 : Of(player).Watered.Count;
}
