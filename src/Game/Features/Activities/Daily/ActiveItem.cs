/*
 * Shows one source of activity points with its progress and reward, and passes a touch on to
 * ActiveWays as long as the task isn't finished. Show has to run before a touch can be answered,
 * since it stores the row.
 */
namespace Game.Features.Activities;

/// <summary>Something that brings activity points; a touch takes the player to where it is done.</summary>
public sealed class ActiveItem : Component
{
    ActiveEvent _row = null!;

    [FromFile] public Label _nameLabel;
    [FromFile] public Label _progressLabel;
    [FromFile] public Label _rewardLabel;
    [FromFile] public SceneObject _finishedFlagPanel;

    /// <summary>There is a way there.</summary>
    [FromFile] public SceneObject Arrow;

    /// <summary>
    /// Read back from the flag on the screen, so Show must set the flag before it picks the colour
    /// and the arrow.
    /// </summary>
    bool IsFinished => _finishedFlagPanel.Active;

    public void Show(ActiveEvent row, ActiveEventNotify? progress)
    {
        _row = row;
        // Held at the row's own count: 7 of 5 is shown as 5/5 and counts as finished. No progress
        // yet means 0.
        var done = Math.Min(progress?.count ?? 0, row.count);
        _nameLabel.Text = I18nMessagesManager.gettext(row.name);
        _rewardLabel.Text = $"+{row.point}";
        _finishedFlagPanel.Active = done == row.count;
        _progressLabel.Text = $"[{(IsFinished ? "00FF00" : "FFFFFF")}]{done}/{row.count}[-]";
        Arrow.Active = !IsFinished && ActiveWays.Leads(row);
    }

    void OnClick()
    {
        if (!IsFinished)
            ActiveWays.Go(_row);
    }
}
