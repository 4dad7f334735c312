/*
 * Shows the boss's name, its life and the player's wait for revival, with a button that ends the
 * wait for gold. SetData draws everything; after that BossModel's events redraw the life or the
 * wait, and a tick each second runs the wait down. The numbers live in BossModel's activityInfo,
 * which this bar also changes: OnTime lowers reliveCd, and ShowHp can set remainTime, which
 * BossRightController displays.
 */
using Game.Features.Recharge;
using Game.Model;
using Game.Net;
using Game.UI;
using Game.World;

namespace Game.Features.Activities;

/// <summary>Above the world's boss: who it is, what life it has left, and when the player may fight it again.</summary>
public sealed class BossBarController : Component
{
    /// <summary>From that share of its life on it is dying.</summary>
    const int LastShare = 10;

    const int UsualRelivePrice = 5;

    [FromFile] public Label nameLbl;
    [FromFile] public Slider hpBar;
    [FromFile] public Label hpLbl;
    [FromFile] public Label resurrectionLbl;

    /// <summary>Gets the player up at once, for gold.</summary>
    [FromFile] public Button speedUpBtn;

    static BossModel Model => BossModel.Instance;

    static int RelivePrice => (int)GameRules.getBaseFactor(QVStaticConfigs.BOSS_ACTIVITY_RELIVE_FEE, UsualRelivePrice);

    public void SetData()
    {
        if (Model.activityInfo?.bossInfo is not { } boss)
            return;
        nameLbl.Text = I18nMessagesManager.gettext(boss.bossName)
            + Texts.createColorText($" {I18nMessagesManager.gettext("难度")}{boss.bossGrade}", "F8C460");
        ShowHp();
        ShowRelive();
    }

    protected override void OnCreated()
    {
        Model.OnBossUpdateNotify += ShowHp;
        Model.OnPlayerBossActivityInfoUpdateNotify += ShowRelive;
        // The name and the texts for life and waiting are translated, so a change of language
        // draws them all again.
        I18nMessagesManager.LabelsTranslated += SetData;
        CallEverySecond(OnTime, atOnce: true);
    }

    protected override void OnDestroyed()
    {
        Model.OnBossUpdateNotify -= ShowHp;
        Model.OnPlayerBossActivityInfoUpdateNotify -= ShowRelive;
        I18nMessagesManager.LabelsTranslated -= SetData;
    }

    void ShowHp()
    {
        if (Model.activityInfo is not { bossInfo: { } boss } info)
            return;
        // With 1000 life the boss is dying from 100 down. A life of 0 passes this test too, which
        // is why death is asked for first below.
        var isDying = boss.bossHp <= boss.bossMaxHp / LastShare;
        hpLbl.Text = boss.bossHp == 0 ? I18nMessagesManager.gettext("死亡") : isDying ? I18nMessagesManager.gettext("濒死") : $"{boss.bossHp}/{boss.bossMaxHp}";
        // The bar is empty as soon as the boss is dying, though some life is left. At its death
        // the remaining time drops to 0 until the server tells of the end, so BossRightController
        // doesn't go on counting a fight that is won.
        hpBar.Value = isDying ? 0 : (float)boss.bossHp / boss.bossMaxHp;
        // Once the end is told, the time is that until everybody goes home.
        if (boss.bossHp == 0)
            info.remainTime = Model.IsOver ? info.remainTime : 0;
        else if (isDying && WorldManager.Instance.GetNpcView()?.GetNpcUnit(boss.npcMonsterId) is MonsterUnit unit)
            unit.DoAction("pant");
    }

    void ShowRelive()
    {
        // There is nothing left to get up for when all is over.
        var seconds = Model.IsOver ? 0 : Model.activityInfo?.playerInfo?.reliveCd ?? 0;
        // The text and the button go together: both show from 1 second up and vanish at 0.
        resurrectionLbl.Text = seconds < 1 ? "" : I18nMessagesManager.gettext("等待复活:") + DateUtil.getTimeString(seconds, true);
        speedUpBtn.Node.Active = seconds > 0;
    }

    void OnTime()
    {
        if (Model.activityInfo?.playerInfo is not { } own)
            return;
        // Shown first and lowered afterwards, so a wait of 3 reads 3, 2, 1 and then vanishes. The
        // count is shared, so a second bar ticking at the same time would make it run twice as
        // fast.
        ShowRelive();
        own.reliveCd = Math.Max(0, own.reliveCd - 1);
    }

    void OnSpeedUpBtn() => WindowManager.openConfirmWindowUserDefault(
        Texts.toText(I18nMessagesManager.gettext("清除复活cd需要消耗{}元宝"), $"{RelivePrice}"), I18nMessagesManager.gettext("确认"), () =>
        {
            if (GoldCheck.Covers(RelivePrice, I18nMessagesManager.gettext("元宝不足，是否充值"), static () => ProxyPayModule.OpenShop()))
                ServiceRequestAction.requestServer(BossActivityService.relive(), I18nMessagesManager.gettext("复活"), _ =>
                {
                    TipManager.AddGreenTip(I18nMessagesManager.gettext("复活成功"));
                    // Looked up again, because news from the server may have put another
                    // playerInfo in place since the click. The wait is cleared even if the bar is
                    // gone by then.
                    if (Model.activityInfo?.playerInfo is { } own)
                        own.reliveCd = 0;
                    if (!IsDestroyed)
                        ShowRelive();
                });
        });
}
