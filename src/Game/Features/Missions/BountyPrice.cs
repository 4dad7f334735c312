using Game.Features.Recharge;
using Game.Model;
using Game.UI;

namespace Game.Features.Missions;

/// <summary>Asks before gold is spent on bounties.</summary>
static class BountyPrice
{
    /// <summary>What the gold is for: the words before and after the sum.</summary>
    public static readonly (string Before, string After) Refreshing = ("刷新任务需要消耗", "元宝"), Finishing = ("一键提交任务需要消耗", "元宝，是否继续");

    const int PayDepth = -23;

    /// <returns>The question's handle, or 0.</returns>
    public static int Pay(int price, (string Before, string After) purpose, Action pay) => PlayerModel.Instance.GetWealth().gold < price
        ? WindowManager.openConfirmWindowUserDefault(
            T("需要") + price + T("元宝,您的元宝数量不足，是否立即进行充值？"), T("充值"), static () => ProxyPayModule.Open(PayDepth), T("稍后再说"))
        : GoldCheck.Ask(purpose.Before, price, T(purpose.Before) + price + T(purpose.After), pay);

    static string T(string text) => I18nMessagesManager.gettext(text, "sum");
}
