/*
 * Shows the first of the player's buffs in the hunt and sells more of it for gold. OnAddPowerBtn
 * refuses when the hunt is over or the blessing is full, and otherwise asks for consent before
 * Inspire sends the request. The label isn't touched by the answer: it changes when BossModel
 * reports new player info and calls SetData.
 */
using System.Globalization;
using Game.Features.Recharge;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Activities;

/// <summary>The blessing that the player's pets carry against the world's boss, and more of it for gold.</summary>
public sealed class BossLeftController : Component
{
    /// <summary>
    /// Buying is refused above 9, so a blessing of size 9 can still grow to 10. A buffValue of 1000
    /// reads as 1000 / 100 = 10%.
    /// </summary>
    const int MostBlessings = 9, ValueUnit = 100;

    [FromFile] public Label effectLabel;

    /// <summary>
    /// Null without a hunt, without player info, or with a buff list that is missing or empty;
    /// further buffs in the list are ignored.
    /// </summary>
    static BuffDto? Blessing => BossModel.Instance.activityInfo?.playerInfo?.buffs is [var first, ..] ? first : null;

    static int Price => (int)GameRules.getBaseFactor(QVStaticConfigs.BOSS_ACTIVITY_INSPIRE_FEE, 0);

    /// <summary>
    /// When the buff's own data is missing, its id stands in for the name.
    /// </summary>
    public void SetData() => effectLabel.Text = Blessing is { } buff
        ? $"{I18nMessagesManager.gettext(buff.buff?.name ?? buff.buffId.ToString(CultureInfo.InvariantCulture))}: {buff.buffValue / ValueUnit}%"
        : I18nMessagesManager.gettext("无激励效果");

    protected override void OnCreated()
    {
        BossModel.Instance.OnPlayerBossActivityInfoUpdateNotify += SetData;
        I18nMessagesManager.LabelsTranslated += SetData;
    }

    protected override void OnDestroyed()
    {
        BossModel.Instance.OnPlayerBossActivityInfoUpdateNotify -= SetData;
        I18nMessagesManager.LabelsTranslated -= SetData;
    }

    void OnAddPowerBtn()
    {
        if (BossModel.Instance.IsOver)
            TipManager.AddRedTip(I18nMessagesManager.gettext("活动已经结束"));
        else if (Blessing?.size > MostBlessings)
            TipManager.AddGreenTip(I18nMessagesManager.gettext("已经叠加了10层"));
        else
            GoldCheck.Ask(
                nameof(BossLeftController), Price,
                Texts.toText(I18nMessagesManager.gettext("花费{}元宝，使宠物的物理、法术伤害提升10%，最多可叠加10次，活动结束后消除"), $"{Price}"),
                Inspire, I18nMessagesManager.gettext("确认"));
    }

    static void Inspire()
    {
        if (GoldCheck.Covers(Price, I18nMessagesManager.gettext("元宝不足，是否充值"), static () => ProxyPayModule.OpenShop()))
            ServiceRequestAction.requestServer(BossActivityService.inspire(), I18nMessagesManager.gettext("激励"),
                static _ => TipManager.AddGreenTip(I18nMessagesManager.gettext("激励成功")));
    }
}
