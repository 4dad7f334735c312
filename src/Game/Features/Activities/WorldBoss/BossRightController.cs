/*
 * Shows the hunt's remaining time, the number of players, the player's own attacks and damage, and
 * the best of the others. SetData draws it all and arms the starting effect; BossModel's events
 * then renew single parts. OnTime counts remainTime down in the shared activityInfo, which
 * BossModel sets anew at each change of state and BossBarController sets to 0 when the boss dies.
 */
using System.Globalization;
using Game.Net;
using Game.UI;
using Game.World;

namespace Game.Features.Activities;

/// <summary>How the hunt for the world's boss goes: its time, who is there, who has done most, and the way out.</summary>
public sealed class BossRightController : Component
{
    const int MostRows = 8;

    /// <summary>The last seconds before the fight are counted by an effect.</summary>
    const int LastSeconds = 3;

    CellList<PlayerBossRankCell> _cells = null!;

    /// <summary>The effect has still to come.</summary>
    bool _playEff;

    [FromFile] public Label expirelbl;
    [FromFile] public Label numberLbl;
    [FromFile] public Label myAttackTimesLbl;
    [FromFile] public Label myTotalDamageLbl;
    [FromFile] public Grid playerGroup;

    static BossModel Model => BossModel.Instance;

    public void SetData()
    {
        if (Model.activityInfo is not { } info)
            return;
        // Arms the effect for this hunt; until SetData has run with one, OnTime can't play it.
        _playEff = true;
        expirelbl.Text = DateUtil.getTimeString(info.remainTime, true);
        ShowCount();
        // The first display has one decimal place; later news goes through ShowOwn() and has two.
        ShowOwn("N1");
        ShowBest();
    }

    protected override void OnCreated()
    {
        _cells = new(playerGroup, "Prefabs/Module/BossModulePrefab/PlayerBossRankCell");
        Model.OnBossActivityPlayerCountUpdateNotify += ShowCount;
        Model.OnBossActivityTopListUpdateNotify += ShowBest;
        Model.OnPlayerBossActivityInfoUpdateNotify += ShowOwn;
        // The count stands beside a translated word and needs this; the time is written anew each
        // second, and the player's own labels hold just numbers.
        I18nMessagesManager.LabelsTranslated += ShowCount;
        CallEverySecond(OnTime, atOnce: true);
    }

    protected override void OnDestroyed()
    {
        Model.OnBossActivityPlayerCountUpdateNotify -= ShowCount;
        Model.OnBossActivityTopListUpdateNotify -= ShowBest;
        Model.OnPlayerBossActivityInfoUpdateNotify -= ShowOwn;
        I18nMessagesManager.LabelsTranslated -= ShowCount;
        // The effect takes all clicks while it plays, so it must not stay behind when this pane
        // goes.
        ProxyPlayEffectModule.Hide();
    }

    /// <summary>
    /// The cast comes first, so the product and the quotient are floats: 250 damage of 1000 life
    /// gives 25.00% with N2. Without a boss, or with a full life of 0, the text is empty and
    /// nothing is divided by 0.
    /// </summary>
    internal static string ShareOf(PlayerBossActivityInfoDto player, string format) => Model.activityInfo?.bossInfo is { bossMaxHp: > 0 and var life }
        ? ((float)player.totalDamage * 100 / life).ToString(format, CultureInfo.InvariantCulture) + "%"
        : "";

    void ShowCount() => numberLbl.Text = I18nMessagesManager.gettext("参加人数:") + (Model.activityInfo?.playerCount ?? 0);

    void ShowOwn() => ShowOwn("N2");

    void ShowOwn(string format)
    {
        if (Model.activityInfo?.playerInfo is not { } own)
            return;
        myAttackTimesLbl.Text = own.attackTimes.ToString(CultureInfo.InvariantCulture);
        myTotalDamageLbl.Text = ShareOf(own, format);
    }

    /// <summary>
    /// The server's order is kept and cut after 8 rows; a missing list leaves the grid empty.
    /// </summary>
    void ShowBest() => _cells.Fill((Model.activityInfo?.topList ?? []).Take(MostRows), static (cell, player) => cell.SetData(player));

    void OnTime()
    {
        if (Model.activityInfo is not { } info)
            return;
        var isReady = info.status == BossActivityInfoDto.BossActivityState_READY;
        // At 0 the text depends on the state: before the fight it says that the start is near, in
        // the other states that the hunt is over.
        expirelbl.Text = info.remainTime > 0 ? DateUtil.getTimeString(info.remainTime, true) : I18nMessagesManager.gettext(isReady ? "准备开始" : "活动结束");
        // The count falls by one each tick and so meets 3 exactly; _playEff keeps the effect from
        // starting again if the time is set back.
        if (isReady && info.remainTime == LastSeconds && _playEff)
        {
            _playEff = false;
            // Somebody has to wait for its end: the player's screen takes all clicks until then.
            ProxyPlayEffectModule.PlayEff("Common/Eff_game/eff_game_BossStart", static () => { }, null, hasBg: false, effTime: 4, scale: 160);
        }
        // Lowered after it was shown, and stopped at 0 so that the texts above stay until the
        // server sends a new time.
        info.remainTime = Math.Max(0, info.remainTime - 1);
    }

    void OnLeaveBtn() => WindowManager.openConfirmWindowUserDefault(
        I18nMessagesManager.gettext("您确定要退出Boss战吗？"), I18nMessagesManager.gettext("退出"),
        static () => ServiceRequestAction.requestServer(BossActivityService.quit(), I18nMessagesManager.gettext("离开"), static _ => ProxyPlayEffectModule.Hide()),
        callBackCanel: SecondButton.Leaves(MissionGuidePathFinder.Instance.StayHere));
}
