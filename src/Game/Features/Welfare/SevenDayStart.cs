/*
 * Draws a star and the rows of what it asks for, both filled by SevenDayActivityController. A star
 * keeps its achievement and a callback; a touch hands the star back, and the controller answers
 * with SetSelect. Show draws the achievement's state and leaves the chosen mark as it is.
 */
namespace Game.Features.Welfare;

/// <summary>One of the seven stars: dull until all that it asks for is done.</summary>
public sealed class SevenDayStart : Component
{
    Action<SevenDayStart>? _onClickStartCallBack;

    [FromFile] public SceneObject finishSprite;
    [FromFile] public SceneObject unFinishSprite;

    /// <summary>Around a star whose reward has been claimed.</summary>
    [FromFile] public SceneObject clickSprite;

    [FromFile] public SceneObject chosenSprite;
    [FromFile] public Label startNameLbl;

    public NewGuyAchievementDto Achievement { get; private set; } = null!;

    public void SetStartData(NewGuyAchievementDto achievement, Action<SevenDayStart> onClickStartCallBack)
    {
        (Achievement, _onClickStartCallBack) = (achievement, onClickStartCallBack);
        Node.Active = true;
        Show();
    }

    public void SetSelect(bool isChosen) => chosenSprite.Active = isChosen;

    /// <summary>
    /// The state is written even when the star is gone, because the achievement is part of the
    /// answer that the controller took, and the main button's glow is worked out from that.
    /// </summary>
    public void SetStateWhenRewarded()
    {
        Achievement.state = NewGuyAchievementDto.NewGuyAchievementStateEnum_REWARDED;
        if (!IsDestroyed)
            Show();
    }

    void Show()
    {
        // A claimed star counts as finished too: NORMAL is dull, FINISH bright, and REWARDED
        // bright with clickSprite around it.
        finishSprite.Active = Achievement.state != NewGuyAchievementDto.NewGuyAchievementStateEnum_NORMAL;
        unFinishSprite.Active = !finishSprite.Active;
        clickSprite.Active = Achievement.state == NewGuyAchievementDto.NewGuyAchievementStateEnum_REWARDED;
        startNameLbl.Text = Texts.createColorText(I18nMessagesManager.gettext(Achievement.achievement?.name), finishSprite.Active ? "ffa853" : "ffffff");
    }

    void OnClick() => _onClickStartCallBack?.Invoke(this);
}

/// <summary>One thing that a star asks for.</summary>
public sealed class SevenDayTargetItem : Component
{
    [FromFile] public Label conditionLbl;

    public void SetTargetData(NewGuyAchievementConditionDto condition, int index)
    {
        var isDone = condition.state == NewGuyAchievementConditionDto.NewGuyAchievementConditionStateEnum_FINISH;
        conditionLbl.Text = Texts.toText(I18nMessagesManager.gettext("{} ) "), $"{index + 1}")
            + I18nMessagesManager.gettext(condition.condition?.memo)
            + I18nMessagesManager.gettext(isDone ? "[f8c460] (已完成)[-]" : "[7e7e7e] (未完成)[-]");
    }
}
