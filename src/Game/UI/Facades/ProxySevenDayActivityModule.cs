/*
 * Shows the newcomers' achievements and keeps the matching button on the main screen in step with
 * them. Open shows the window at once and fills it when the server replies. Close takes the
 * achievements back from the window and redraws the button from them without another request,
 * while CheckNewGuyAciviement redraws it from a fresh reply and needs no window.
 */
namespace Game.UI;

/// <summary>What new players can achieve in their first days.</summary>
public static class ProxySevenDayActivityModule
{
    const string NAME = "Prefabs/Module/SevenDayActivityPrefab/SevenDayActivityPrefab";

    public static void Open()
    {
        if (Screens.Open(NAME) is not { } window)
            return;
        ServiceRequestAction.requestServer(
            NewGuyAchievementService.myAchievement(),
            "getMyAchievement",
            reply =>
            {
                // The request starts after the window has opened, so the window can be gone when
                // the reply comes; a destroyed one is left alone.
                if (reply is PlayerNewGuyAchievementDto achievements && !window.IsDestroyed)
                    window.GetBelow<ISevenDayActivityController>()?.SetData(achievements);
            },
            TipManager.ShowError);
    }

    public static void Close()
    {
        // Read before the window closes, because the controller is looked up through it. Null, as
        // when no reply has arrived yet, leaves the button unchanged.
        var achievements = Screens.Find<ISevenDayActivityController>(NAME)?.Achievements;
        Screens.Close(NAME);
        if (achievements is not null)
            ShowOnButton(achievements);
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
            // A failed request hides the button just as a reply without achievements does, and
            // also shows the error's message.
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
    /// <summary>Null until the server has told them.</summary>
    PlayerNewGuyAchievementDto? Achievements { get; }

    void SetData(PlayerNewGuyAchievementDto dto);
}

/// <summary>The player's own corner of the main screen.</summary>
interface IPlayerInfoPane
{
    void SetNewGuyAchievementSprite(bool btnActive, bool effectActive);
}
