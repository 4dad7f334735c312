/*
 * Shows one series of skills as a cell that can be ticked or held down. setData binds the series
 * and its two callbacks; clear unbinds and hides the cell. OnPress notes when a press began and
 * OnUpdate watches how long it lasts, while OnClick flips the selection and reports it.
 */
using Game.UI;

namespace Game.Features.Pets;

/// <summary>A series of skills that the new pet may keep. A tap chooses it, a long press explains it.</summary>
public sealed class SkillCell : Component
{
    const double LongPress = 0.5;

    Action<SkillSeriesDto>? _clickCallBackFun;
    Action? _ticked;
    /// <summary>
    /// Null while nothing is pressed, and also once the long press has been reported.
    /// </summary>
    double? _pressedAt;

    [FromFile] public Label nameLabel;
    [FromFile] public Widget selectSprite;
    [FromFile] public Sprite skillIcon;

    public SkillSeriesDto? GetData { get; private set; }

    public bool IsSelected { get; private set; }

    static double Now => GameLoop.Current.Clock.Now;

    /// <param name="clickCallBackFun">Called by a long press.</param>
    /// <param name="ticked">The player has chosen it, or taken it back.</param>
    public void setData(SkillSeriesDto dto, Action<SkillSeriesDto> clickCallBackFun, Action ticked)
    {
        (GetData, _clickCallBackFun, _ticked) = (dto, clickCallBackFun, ticked);
        Node.Active = true;
        if (dto.skillSeries is not { } series)
        {
            nameLabel.Text = I18nMessagesManager.gettext("数据错误:") + dto.skillSeriesId;
            Log.Error($"No series of skills {dto.skillSeriesId}");
        }
        else if (series.skillId.Select(static id => DataCache.getDtoByCls<Skill>(id)).FirstOrDefault(static row => row is not null) is { } skill)
        {
            // Name and icon come from the first skill of the series that the cache knows; ids
            // without a row are skipped.
            nameLabel.Text = I18nMessagesManager.gettext(skill.name);
            skillIcon.Node.GetOrAdd<IconAtlasSprite>().UpdateIcon(skill.icon);
        }
        else
            nameLabel.Text = I18nMessagesManager.gettext(series.name);
        // A newly bound cell starts unselected, and _ticked isn't called for it; only OnClick does
        // that.
        SetSelect(false);
    }

    public void SetSelect(bool isSelected)
    {
        IsSelected = isSelected;
        selectSprite.Alpha = isSelected ? 1 : 0;
    }

    public void clear()
    {
        // With no data OnUpdate does nothing, so a press still under way can't report a series
        // that is gone.
        GetData = null;
        SetSelect(false);
        Node.Active = false;
    }

    protected override void OnUpdate()
    {
        // A press begun at 10.0 is reported by the first update after 10.5.
        if (_pressedAt is not { } begun || Now - begun <= LongPress || GetData is not { } series)
            return;
        // Cleared before the call, so one press is reported once, however long it is held.
        _pressedAt = null;
        _clickCallBackFun?.Invoke(series);
    }

    void OnPress(bool isDown) => _pressedAt = isDown ? Now : null;

    void OnClick()
    {
        SetSelect(!IsSelected);
        _ticked?.Invoke();
    }
}
