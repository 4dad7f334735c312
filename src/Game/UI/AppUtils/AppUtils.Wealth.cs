using System.Globalization;
using Game.Model;
using Game.Net;

namespace Game.UI;

/// <content>What is asked before something that costs money or room, with the offer to buy what is missing.</content>
public static partial class AppUtils
{
    /// <summary>Above this, sums are counted in ten thousands.</summary>
    const int MostInFull = 1_000_000, TenThousand = 10_000;

    /// <summary>What the player has of a currency, written alike on all screens.</summary>
    public static string SumText(long sum) => sum > MostInFull
        ? string.Format(CultureInfo.InvariantCulture, I18nMessagesManager.gettext("{0}万"), sum / TenThousand, sum / 1000)
        : sum.ToString("N0", CultureInfo.InvariantCulture);

    /// <summary>Runs from one sum to another before the player's eyes.</summary>
    public static void CountTo(Label label, int from, int sum)
    {
        var seconds = from == sum || !label.Node.ActiveInHierarchy ? 0 : Pace.Count;
        FactorTween.Begin(label.Node, seconds, share => label.Text = SumText(from + (int)((sum - (double)from) * share))).Easing = Pace.Curve;
    }

    /// <summary>What the player has of something and what he needs, written alike on all screens: red while it is too little.</summary>
    public static string StockText(long has, long needs)
    {
        var stock = SumText(has);
        return (has < needs ? Texts.createColorText(stock, 0xFF4B4B) : stock) + "/" + SumText(needs);
    }

    /// <summary>A price, red while the player can't pay it.</summary>
    public static string PriceText(long price, long has) => has < price ? Texts.createColorText(SumText(price), 0xFF4B4B) : SumText(price);

    /// <summary>What something costs, to stand behind its words.</summary>
    public static string GoldNeeded(int price) => I18nMessagesManager.gettext("（需{0}元宝）").Replace("{0}", Texts.Number(price), StringComparison.Ordinal);

    /// <summary>Tells nobody; <see cref="GoldCheck.Covers(int, string?)"/> does.</summary>
    public static bool HasGold(int gold) => PlayerModel.Instance.GetWealth().gold >= gold;

    /// <summary>Tells the player when he has too little silver, or offers him some where gold is sold.</summary>
    public static bool CheckSilverPass(int silver)
    {
        if (PlayerModel.Instance.GetWealth().silver >= silver)
            return true;
        var itemId = GameRules.GetStaticConfigValue(QVStaticConfigs.DIRECT_SILVER_ITEM_ID, 0);
        if (Version.IsInAppPurchase && DataCache.getDtoByCls<GeneralItem>(itemId) is QVItem item)
            OfferSilver(item);
        else
            TipManager.AddRedTip(I18nMessagesManager.gettext("您的铜贝不足"));
        return false;
    }

    /// <summary>The backpack has so many free slots.</summary>
    /// <param name="tip">Says what can't be done without them; taking off equipment when there is none.</param>
    public static bool JudgePackct(int goodsCount, string? tip = null)
    {
        var hasRoom = PacketModel.Instance.getCapability() >= goodsCount + PacketModel.Instance.getItemCount();
        if (!hasRoom)
            TipManager.AddRedTip(tip ?? I18nMessagesManager.gettext("背包空位不足，无法卸装"));
        return hasRoom;
    }

    static void OfferSilver(QVItem item) => WindowManager.openConfirmWindowUserDefault(
        $"{I18nMessagesManager.gettext("您的铜贝不足，需要购买道具[")}{PackItemUtils.GetColorByItemQualityToString(item.quality)}]{I18nMessagesManager.gettext(item.name)}"
            + $"({item.buyPrice}{I18nMessagesManager.gettext("元宝)")}{I18nMessagesManager.gettext("[-]快速获取吗？")}",
        I18nMessagesManager.gettext("购买"),
        () =>
        {
            if (GoldCheck.Covers(item.buyPrice, I18nMessagesManager.gettext("元宝不足，请先充值")))
                ServiceRequestAction.requestServer(ShopService.buyAndSold(1), I18nMessagesManager.gettext("购买中"));
        });
}
