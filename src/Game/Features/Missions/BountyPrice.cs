using Game.Features.Recharge;
using Game.Model;
using Game.UI;

namespace Game.Features.Missions;

/// <summary>Asks before gold is spent on bounties. A player may say that he needs no more asking until the game ends.</summary>
sealed class BountyPrice : IPlayerState
{
    /// <summary>What the gold is for: the words before and after the sum.</summary>
    public static readonly (string Before, string After) Refreshing = ("刷新任务需要消耗", "元宝"), Finishing = ("一键提交任务需要消耗", "元宝，是否继续");

    const int PayDepth = -23;

    readonly HashSet<(string, string)> _silent = [];

    public static BountyPrice Current => Lifetime.Get<BountyPrice>();

    public void Pay(int price, (string Before, string After) purpose, Action pay)
    {
        if (PlayerModel.Instance.GetPlayer().wealth!.gold < price)
            WindowManager.openConfirmWindowUserDefault(
                T("需要") + price + T("元宝,您的元宝数量不足，是否立即进行充值？"), T("充值"), static () => ProxyPayModule.Open(PayDepth), T("稍后再说"));
        else if (_silent.Contains(purpose))
            pay();
        else
            WindowManager.openConfirmCheckBoxWindowUserDefault(
                T(purpose.Before) + price + T(purpose.After), T("确定"), pay, T("取消"), default, T("不再提示"), isTicked =>
                {
                    if (isTicked)
                        _silent.Add(purpose);
                    else
                        _silent.Remove(purpose);
                });
    }

    static string T(string text) => I18nMessagesManager.gettext(text, "sum");
}
