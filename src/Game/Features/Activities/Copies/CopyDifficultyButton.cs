namespace Game.Features.Activities;

/// <summary>One of the three ways through a dungeon.</summary>
public sealed class CopyDifficultyButton : Component
{
    /// <summary>Marks the chosen one.</summary>
    [FromFile] public SceneObject Chosen;

    [FromFile] public SceneObject Lock;

    [FromFile] public Label GradeLbl;

    internal CopyDifficulty Way { get; private set; }

    /// <summary>The player has passed the easier one.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>He may go that way.</summary>
    internal bool IsAllowed => IsOpen && Way.IsGradeEnough;

    internal void Show(CopyDifficulty way, bool isOpen)
    {
        (Way, IsOpen) = (way, isOpen);
        Lock.Active = !IsAllowed;
        GradeLbl.Text = Texts.createColorText(Texts.toText(I18nMessagesManager.gettext("{}级"), $"{way.MinGrade}"), way.IsGradeEnough ? "b9ad92" : "ff4d4d");
    }

    public void Mark(bool isChosen) => Chosen.Active = isChosen;
}
