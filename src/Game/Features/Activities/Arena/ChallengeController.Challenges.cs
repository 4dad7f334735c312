/*
 * Carries a challenge from the tap on an opponent to the battle, and sells what may stand in its
 * way: a cooldown or a lack of attempts. A cell calls start, which either refuses, offers to clear
 * the cooldown, or passes a request to Fight. Purchases change the shared Info only once the
 * server has replied, then let the model judge its mark again, and touch labels only if the view
 * still exists. The lines about past battles gather in _records, which the standing's redraw
 * clears and refills.
 */
using Game.Battle;
using Game.Features.MainWindow;
using Game.Features.Recharge;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Activities;

/// <content>Challenging somebody, what stands in the way of it, and how the last battles ended.</content>
public sealed partial class ChallengeController
{
    const int SecondsOfMinute = 60, ShownRecords = 3, Whole = 10000;

    /// <summary>The latest ones, the oldest first.</summary>
    readonly List<string> _records = [];

    /// <summary>The player has chosen an opponent who may be challenged.</summary>
    internal void start(ShortQVPlayerDto player)
    {
        // Attempts are checked before the cooldown, so nobody is offered a paid speed-up while no
        // attempt is left to use it on.
        if (Info.remainCount == 0)
            TipManager.AddRedTip(I18nMessagesManager.gettext("您的挑战次数已用尽"));
        else if (Info.coolTime > 0)
            onSpeedUpBtn();
        else
            Fight(ChallengeService.start(player.id));
    }

    /// <summary>
    /// Static because the reply closes the arena before the battle plays, so nothing in it may rely
    /// on this view. An accepted invitation comes through here too, without the checks in start.
    /// </summary>
    static void Fight(Request<GameVideo> challenge) => ServiceRequestAction.requestServer(challenge, I18nMessagesManager.gettext("挑战玩家"), static battle =>
    {
        ProxyChallengeModule.Close();
        ProxyMainModule.Open(false);
        BattleManager.Instance.PlayBattle(battle);
        Model.TakeChallenge();
    });

    void onSpeedUpBtn()
    {
        // One gold buys so many minutes.
        var minutes = Math.Max(1, GameRules.GetStaticConfigValue(QVStaticConfigs.VIP_SPECIAL_CALCULATE_MIN, 0));
        // A started block of minutes costs a whole gold: with 2 minutes per gold, 121 seconds left
        // give 121 / 120, rounded up to 2. The lower bound of 1 minute keeps the divisor from
        // being zero when the setting is missing.
        var cost = (int)Math.Ceiling(Info.coolTime / (double)(minutes * SecondsOfMinute));
        WindowManager.openSingleGoldWindow(
            Texts.toText(I18nMessagesManager.gettext("清除乾坤斗阵挑战CD需要花费{}元宝,成为VIP后可以免费清除"), $"{cost}"),
            I18nMessagesManager.gettext("清除CD"), cost, SpeedUp, I18nMessagesManager.gettext("关闭"));
    }

    void SpeedUp(int cost)
    {
        if (CanPay(cost))
            ServiceRequestAction.requestServer(ChallengeService.speedup(), I18nMessagesManager.gettext("加速"), _ =>
            {
                Info.coolTime = 0;
                Model.Judge();
                if (!IsDestroyed)
                    onCdTimeUpdate();
            });
    }

    void OnAddCountBtn()
    {
        if (Info.remainCount >= Info.maxCount)
        {
            TipManager.AddGreenTip(I18nMessagesManager.gettext("次数充裕，无须购买"));
            return;
        }
        if (!Model.IsSure(_dto))
            return;
        // The price rises with each purchase, and the multiplication comes before the integer
        // division, which drops fractions. With a base of 10, a step factor of 50000 and one
        // purchase made, it is 10 + 50000 * 2 / 10000 = 20.
        var cost = (int)GameRules.getBaseFactor(QVStaticConfigs.CHALLENGE_COUNT_BOUGHT_FACTOR_2, 0)
            + (int)GameRules.getBaseFactor(QVStaticConfigs.CHALLENGE_COUNT_BOUGHT_FACTOR_1, 0) * (Info.buyCount + 1) / Whole;
        WindowManager.CloseWithDay(WindowManager.openConfirmWindowUserDefault(
            Texts.toText(I18nMessagesManager.gettext("消耗{}元宝购买1次挑战次数，是否确定？"), $"{cost}"), I18nMessagesManager.gettext("确认"), () => BuyChallenge(cost)));
    }

    void BuyChallenge(int cost)
    {
        if (CanPay(cost))
            ServiceRequestAction.requestServer(ChallengeService.bought(), I18nMessagesManager.gettext("购买挑战次数"), reply =>
            {
                TipManager.AddGreenTip(I18nMessagesManager.gettext("购买成功"));
                if (reply is ChallengeCountNotify count)
                    TakeCount(count);
            }, undo: Model.Doubt);
    }

    void TakeCount(ChallengeCountNotify count)
    {
        // The server's totals replace the old ones instead of being added, so a reply and a push
        // with the same numbers leave the same state. The new buyCount also sets the next price.
        Info.buyCount = count.buyCount;
        Info.maxCount = count.maxCount;
        Info.remainCount = count.remainCount;
        Model.Judge();
        if (!IsDestroyed)
            ShowCount();
    }

    static bool CanPay(int cost) =>
        GoldCheck.Covers(cost, I18nMessagesManager.gettext("元宝不足，是否充值"), static () => ProxyPayModule.Open(LayerManager.Layer_SubModule));

    void addRecord(ChallengeRecordDto record)
    {
        // After a fourth line the oldest goes, so A, B, C and D leave B, C and D. Only the shown
        // lines are trimmed, not Info.recordDtos.
        _records.Add(ChallengeStory.Of(record));
        if (_records.Count > ShownRecords)
            _records.RemoveAt(0);
        resultLbl.Text = string.Concat(_records);
        noResultLbl.Active = false;
    }
}
