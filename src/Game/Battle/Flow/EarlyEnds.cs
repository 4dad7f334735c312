/*
 * Lets the player leave a battle early: by fleeing, by having it ended at once, or by no longer
 * watching. Each way sends a request through the battle's network handler. The last two hide their
 * buttons before asking and bring them back in the request's callback.
 */
using Game.Model;
using Game.UI;

namespace Game.Battle;

/// <summary>The buttons with which a player leaves a battle before it has been fought out.</summary>
public sealed class EarlyEnds : BattlePart
{
    /// <summary>About the privileges with which he could end this battle at once.</summary>
    int _question;

    public void Escape()
    {
        if (!Battle.IsChoosing)
            return;
        BattleAnalytics.TellDeed("点击逃跑");
        // Moves on before the request goes out, without waiting for an answer.
        Battle.SetBattleStat(BattleController.BattleSceneStat.ON_PROGRESS);
        Battle.battleNetworkHandler?.RequestEscape();
    }

    /// <summary>Has the battle fought to its end at once, so many times a day.</summary>
    public void OnEndButtonClicked()
    {
        var player = PlayerModel.Instance.GetPlayer();
        // With a limit of 3, a player who has used 2 goes on and one who has used 3 is stopped. A
        // negative limit, or no vip entry, skips the check.
        if (player.vip?.vip is { gameOverTime: >= 0 and var limit } vip && player.gameOverTimes >= limit)
        {
            if (vip.IsHighest)
                TipManager.AddRedTip(I18nMessagesManager.gettext("今日一键结束次数已用完"));
            else
                WindowManager.CloseWithDay(_question = WindowManager.openConfirmWindowUserDefault(
                    I18nMessagesManager.gettext("今日已使用一键结束功能{0}次，剩余次数不足，提升vip等级可获得更多次数").Replace("{0}", player.gameOverTimes.ToString()),
                    I18nMessagesManager.gettext("查看特权"), BattleManager.Instance.TellPrivilegesWanted));
            return;
        }
        // Read before Hide overwrites both flags, so that the callback doesn't reveal a button
        // that was hidden already.
        var (hidesAuto, hidesTactics) = (Panels.Commands?.AlwaysHideTrusteeshipButton is true, Panels.Commands?.AlwaysHideTacticsButton is true);
        Hide(true, true, true);
        Battle.battleNetworkHandler?.RequestBattleEnd(() => Hide(false, hidesAuto, hidesTactics));

        void Hide(bool end, bool auto, bool tactics)
        {
            // Looked up on each call, as the panel may be gone when the callback runs.
            if (Panels.Commands is not { } commands)
                return;
            commands.AlwaysHideEndButton = end;
            commands.AlwaysHideTrusteeshipButton = auto;
            commands.AlwaysHideTacticsButton = tactics;
            commands.ShowEndButton(true);
            commands.ShowConsignmentButton(true);
            commands.ShowTacticsButton(!Battle.isInBattle);
        }
    }

    /// <summary>
    /// The question about privileges must not outlast this battle.
    /// </summary>
    protected override void OnDestroyed() => WindowManager.CloseViewByWindowHandleID(_question);

    public void OnWatchEndClicked()
    {
        Offer(false);
        Battle.battleNetworkHandler?.RequestWatchEnd(() => Offer(true));

        void Offer(bool isOffered)
        {
            if (Panels.Commands is not { } commands)
                return;
            commands.AlwaysHideWacthEndButton = !isOffered;
            commands.ShowWatchBtn(isOffered);
        }
    }
}
