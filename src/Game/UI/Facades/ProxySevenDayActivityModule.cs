namespace Game.UI;

/// <summary>What new players can achieve in their first days.</summary>
public sealed class ProxySevenDayActivityModule : IPlayerState
{
    const string NAME = "Prefabs/Module/SevenDayActivityPrefab/SevenDayActivityPrefab";

    PlayerNewGuyAchievementDto? _achievements;

    static ProxySevenDayActivityModule Current => Lifetime.Get<ProxySevenDayActivityModule>();

    public static void Open()
    {
        if (Screens.Open(NAME) is not { } window)
            return;
        ServiceRequestAction.requestServer(
            NewGuyAchievementService.myAchievement(),
            "getMyAchievement",
            reply =>
            {
                Current._achievements = reply as PlayerNewGuyAchievementDto;
                if (Current._achievements is { } achievements && !window.IsDestroyed)
                    window.GetBelow<ISevenDayActivityController>()?.SetData(achievements);
            },
            TipManager.ShowError);
    }

    public static void Close()
    {
        Screens.Close(NAME);
        if (Current._achievements is { } achievements)
            ShowOnButton(achievements);
        Current._achievements = null;
    }

    /// <summary>Asks whether the main screen's button is needed.</summary>
    public static void CheckNewGuyAciviement() => ServiceRequestAction.requestReadOnly(
        NewGuyAchievementService.myAchievement(),
        "",
        static reply =>
        {
            if (reply is PlayerNewGuyAchievementDto achievements)
                ShowOnButton(achievements);
            else
                SetMainNewGuyAchievementBtn(false, false);
        },
        static error =>
        {
            TipManager.AddRedTip(error.message);
            SetMainNewGuyAchievementBtn(false, false);
        });

    /// <param name="effectActive">The button glows.</param>
    public static void SetMainNewGuyAchievementBtn(bool btnActive, bool effectActive) =>
        UIManager.Instance.GetMainUIObj()?.GetBelow<IPlayerInfoPane>()?.SetNewGuyAchievementSprite(btnActive, effectActive);

    /// <summary>It glows while a reward waits.</summary>
    static void ShowOnButton(PlayerNewGuyAchievementDto achievements) => SetMainNewGuyAchievementBtn(
        true, achievements.achievements.Exists(static achievement => achievement.state == NewGuyAchievementDto.NewGuyAchievementStateEnum_FINISH));
}

interface ISevenDayActivityController
{
    void SetData(PlayerNewGuyAchievementDto dto);
}

/// <summary>The player's own corner of the main screen.</summary>
interface IPlayerInfoPane
{
    void SetNewGuyAchievementSprite(bool btnActive, bool effectActive);
}
