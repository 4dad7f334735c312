using Game.Features.Social;
using Game.Model;

namespace Game.Features.Shop;

/// <summary>What one piece costs in a shop, named by the currency's picture.</summary>
public readonly record struct ShopPrice(string Sprite, int Amount)
{
    public const string Silver = "tongbei", Gold = "yuanbao";

    const string Copper = "lyq", Contribution = "contribution", Letter = "letter";

    /// <summary>How many the player can pay.</summary>
    public int Affordable => Amount > 0 ? (int)Math.Min(int.MaxValue, Held / Amount) : 0;

    public string LackTip => I18nMessagesManager.gettext(Sprite switch
    {
        Copper => "凌云签不足，无法购买物品",
        Contribution => "帮会贡献不足，无法购买物品",
        Letter => "凭虚笺不足，无法购买物品",
        Gold => "元宝不足，无法购买物品",
        _ => "铜贝不足，无法购买物品",
    });

    static WealthNotify Wealth => PlayerModel.Instance.GetWealth();

    long Held => Sprite switch
    {
        Copper => Wealth.copper,
        Contribution => GuildContribution ?? 0,
        Letter => Wealth.letter,
        Gold => Wealth.gold,
        _ => Wealth.silver,
    };

    /// <summary>Null without a guild.</summary>
    static long? GuildContribution => PlayerModel.Instance.hasGuild() ? GuildModel.Instance.getSelf()?.contributionTotal : null;

    public static ShopPrice Of(ShopItem row) => row switch
    {
        { copper: > 0 } => new(Copper, row.copper),
        { guildContribution: > 0 } => new(Contribution, row.guildContribution),
        { letter: > 0 } => new(Letter, row.letter),
        _ => new(Silver, row.silver),
    };

    /// <summary>The same for somebody who may have no guild, and pays in another way then.</summary>
    public static ShopPrice ToPay(ShopItem row) => row switch
    {
        { copper: > 0 } => Of(row),
        { guildContribution: > 0 } when GuildContribution is not null => Of(row),
        { letter: > 0 } => new(Letter, row.letter),
        _ => new(Silver, row.silver),
    };

    /// <summary>The currency that a shop takes besides silver, with all that the player has of it; null when there is none.</summary>
    /// <param name="currencyId">The id of the currency's row.</param>
    public static ShopPrice? Extra(int currencyId)
    {
        var sprite = currencyId switch
        {
            QVVirtualItem.VirtualItemEnum_COPPER => Copper,
            QVVirtualItem.VirtualItemEnum_GUILD_CONTRIBUTION when GuildContribution is not null => Contribution,
            QVVirtualItem.VirtualItemEnum_LETTER => Letter,
            _ => null,
        };
        return sprite is null ? null : new ShopPrice(sprite, new ShopPrice(sprite, 1).Affordable);
    }
}
