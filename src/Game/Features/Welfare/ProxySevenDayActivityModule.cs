using Game.Net;
using Game.UI;

namespace Game.Features.Welfare;

/// <summary>What new players can achieve in their first days.</summary>
public static class ProxySevenDayActivityModule
{
    const string LastDay = "SevenDayEnd";

    static readonly Screen<SevenDayActivityController> Tab = new("Prefabs/Module/SevenDayActivityPrefab/SevenDayActivityPrefab");

    public static void Open()
    {
        if (Tab.Open() is not null)
            ServiceRequestAction.requestReadOnly(NewGuyAchievementService.myAchievement(), "getMyAchievement", Take, refused: TipManager.ShowError);
    }

    public static void Close()
    {
        var achievements = Tab.Found?.Achievements;
        Tab.Close();
        if (achievements is not null)
            ShowOnButton(achievements);
    }

    /// <summary>The days are over. What was still shining on the button can't be claimed any more.</summary>
    public static void Expire()
    {
        ProxyNewBiePanel.Close();
        Close();
        SetMainNewGuyAchievementBtn(false, false);
        TipManager.AddRedTip(I18nMessagesManager.gettext("活动已过期"));
    }

    /// <summary>A reward waits. If he looks at the stars, one of them has to shine; it does already when a server tells it again.</summary>
    public static void OnCompleted(NewGuyAchievementUpdateNotify news)
    {
        SetMainNewGuyAchievementBtn(true, true);
        if (Tab.Found is { } stars && stars.Achievements?.achievements.Exists(known => (known.achievementId, known.state) == (news.achievementId, news.state)) is not true)
            ServiceRequestAction.requestReadOnly(NewGuyAchievementService.myAchievement(), done: Take, refused: static _ => { });
    }

    /// <summary>Asks whether the main screen's button is needed.</summary>
    public static void CheckNewGuyAciviement() => ServiceRequestAction.requestReadOnly(
        NewGuyAchievementService.myAchievement(), done: Take, undo: static () => SetMainNewGuyAchievementBtn(false, false));

    /// <param name="effectActive">The button glows.</param>
    public static void SetMainNewGuyAchievementBtn(bool btnActive, bool effectActive)
    {
        ProxyNewBiePanel.sevenDayTabToggle = btnActive;
        ProxyNewBiePanel.rewardFlags[1] = effectActive;
        HudNews.Current.Tell();
    }

    static void Take(GeneralResponse reply)
    {
        CoolDownManager.Instance.CancelCoolDown(LastDay);
        if (reply is PlayerNewGuyAchievementDto achievements)
        {
            // They may end while he plays.
            CoolDownManager.Instance.SetupCoolDown(LastDay, achievements.expireAt - SystemTimeManager.time, onFinished: CheckNewGuyAciviement);
            ShowOnButton(achievements);
            Tab.Found?.SetData(achievements);
        }
        else if (Tab.Found is not null)
            Expire();
        else
            SetMainNewGuyAchievementBtn(false, false);
    }

    /// <summary>It glows while a reward waits.</summary>
    static void ShowOnButton(PlayerNewGuyAchievementDto achievements) => SetMainNewGuyAchievementBtn(
        true, achievements.achievements.Exists(static achievement => achievement.state == NewGuyAchievementDto.NewGuyAchievementStateEnum_FINISH));
}
