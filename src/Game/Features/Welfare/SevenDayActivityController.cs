/*
 * Shows the achievements that ProxySevenDayActivityModule hands to SetData and lets the player
 * claim their rewards. SetData redraws the remaining time, deals the achievements out to the stars
 * and chooses one; choosing fills the conditions, the reward and the button from that star. A
 * successful claim changes the state in the star's achievement, an object that Achievements holds
 * too, so the module finds it there when it closes the window. When the time is up, Expire passes
 * that on to the module.
 */
using System.Globalization;
using Game.Goods;
using Game.Net;
using Game.UI;

namespace Game.Features.Welfare;

/// <summary>Seven stars for a player's first days. Each asks for a few things and brings a reward.</summary>
public sealed class SevenDayActivityController : Component
{
    const string coolDownStr = "sevenDayAchievementTime";
    const long Day = 24 * 60 * 60 * 1000;

    CellList<SevenDayTargetItem> _conditions = null!;
    SevenDayStart? m_SevenDayStart;

    /// <summary>By the ids of the achievements, from 1 on.</summary>
    [FromFile] public List<SevenDayStart> _sevenDayStartArray;

    [FromFile] public Grid conditionTable;
    [FromFile] public ScrollView conditionView;
    [FromFile] public RewardStrip awardTable;
    [FromFile] public Button getAwardBtn;
    [FromFile] public Label remainTimeLbl;
    [FromFile] public Label introduceLbl;

    public PlayerNewGuyAchievementDto? Achievements { get; private set; }

    public void SetData(PlayerNewGuyAchievementDto dto)
    {
        Achievements = dto;
        var remaining = dto.expireAt - SystemTimeManager.time;
        // From a full day on the label tells just the days, so no timer is started for it. Below
        // that a running timer is reset rather than set up twice, as SetData can come again.
        if (remaining is > 0 and < Day && !CoolDownManager.Instance.ResetCoolDownTime(coolDownStr, remaining))
            CoolDownManager.Instance.SetupCoolDown(coolDownStr, remaining, SetRemainTime, Expire);
        SetRemainTime(remaining);
        if (remaining < 1)
            return;
        // He may have claimed its reward, and the answer was lost.
        var (chosen, wasClaimed) = (m_SevenDayStart, m_SevenDayStart?.Achievement.state == NewGuyAchievementDto.NewGuyAchievementStateEnum_REWARDED);
        var achievements = dto.achievements.OrderBy(static achievement => achievement.achievementId).ToList();
        // All are hidden first and SetStartData shows those in the answer again, so further down
        // Node.Active tells whether a star belongs to it.
        foreach (var star in _sevenDayStartArray)
            star.Node.Active = false;
        foreach (var achievement in achievements)
            StarOf(achievement)?.SetStartData(achievement, OnSelectStartItemCallBack);
        // Stays at the chosen star unless this very answer turned it to claimed. Then the finished
        // one with the lowest id takes over, or else the first star: with star 2 just claimed and
        // 3 and 5 finished, 3 is chosen.
        if (chosen is { Node.Active: true } && (wasClaimed || chosen.Achievement.state != NewGuyAchievementDto.NewGuyAchievementStateEnum_REWARDED))
        {
            OnSelectStartItemCallBack(chosen);
            return;
        }
        var finished = achievements.Find(static achievement => achievement.state == NewGuyAchievementDto.NewGuyAchievementStateEnum_FINISH);
        var first = finished is null ? _sevenDayStartArray[0] : StarOf(finished);
        if (first is { Node.Active: true })
            OnSelectStartItemCallBack(first);
    }

    protected override void OnCreated() => _conditions = new(conditionTable, "Prefabs/Module/SevenDayActivityPrefab/SevenDayTargetItem");

    /// <summary>Nothing can be claimed before a star is chosen.</summary>
    protected override void OnStart() => CheckCanClickGetAward();

    protected override void OnDestroyed() => CoolDownManager.Instance.CancelCoolDown(coolDownStr);

    static string Text(string text) => I18nMessagesManager.gettext(text);

    void Expire()
    {
        if (!IsDestroyed)
            ProxySevenDayActivityModule.Expire();
    }

    /// <summary>
    /// Id 1 is at index 0; an id outside the list gives null and is passed over.
    /// </summary>
    SevenDayStart? StarOf(NewGuyAchievementDto achievement) => _sevenDayStartArray.ElementAtOrDefault(achievement.achievementId - 1);

    /// <summary>
    /// Serves the timer as well as SetData. 90,000,000 ms shows 1 day, 5,400,000 shows 01:30, and
    /// the last minute shows 00:00 until less than 1 ms is left.
    /// </summary>
    void SetRemainTime(long milliseconds)
    {
        var left = DateUtil.getTimeSpan(milliseconds);
        if (milliseconds < 1)
            Expire();
        else if (milliseconds >= Day)
            remainTimeLbl.Text = $"{Text("剩余时间:[2aff00] ")}{left.Days}{Text(" [-]天")}";
        else
            remainTimeLbl.Text = string.Format(CultureInfo.InvariantCulture, Text("剩余时间[2aff00]: {0:D2}:{1:D2}"), left.Hours, left.Minutes);
    }

    void OnSelectStartItemCallBack(SevenDayStart star)
    {
        // The answer may be a later one about the same star.
        if (star != m_SevenDayStart)
            conditionView.Reset();
        // Off before on: it may be the same star, and the other order would leave it unmarked.
        m_SevenDayStart?.SetSelect(false);
        m_SevenDayStart = star;
        star.SetSelect(true);
        var achievement = star.Achievement;
        var index = 0;
        _conditions.Fill(achievement.conditions, (row, condition) => row.SetTargetData(condition, index++));
        awardTable.Show(DataCache.getDtoByCls<ItemConfig>(achievement.achievement?.itemConfigId ?? 0));
        introduceLbl.Text = Texts.toText(Text("完成{}星的考验可获得："), I18nMessagesManager.gettext(achievement.achievement?.name) ?? "");
        CheckCanClickGetAward();
    }

    void CheckCanClickGetAward()
    {
        var state = m_SevenDayStart?.Achievement.state;
        getAwardBtn.IsUsable = state == NewGuyAchievementDto.NewGuyAchievementStateEnum_FINISH;
        getAwardBtn.Caption!.Text = Text(state == NewGuyAchievementDto.NewGuyAchievementStateEnum_REWARDED ? "已领取" : "领取");
    }

    void OnClickGetAward()
    {
        if (m_SevenDayStart is not { } star)
            return;
        awardTable.HideTip();
        // Another star may be chosen before the reply comes, so the claimed one is held here,
        // while the button follows the one chosen by then.
        ServiceRequestAction.requestServer(NewGuyAchievementService.reward(star.Achievement.achievementId), "GetNewGuyAchievementAward", _ =>
        {
            star.SetStateWhenRewarded();
            if (!IsDestroyed)
                CheckCanClickGetAward();
        }, refused: TipManager.ShowError);
    }
}
