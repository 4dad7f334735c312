using System.Globalization;
using Game.Model;

namespace Game.Features.Welfare;

/// <summary>A chapter in the list of the game manual. A touch folds it or opens it again.</summary>
public sealed class ChapterItem : Component
{
    Action<int>? onChapterItemSelected;
    int _id;

    [FromFile] public Label Title;

    /// <summary>What points down while the entries are to be seen, and what points at them while they are not.</summary>
    [FromFile] public SceneObject Opened, Folded;

    public void Show(Chapter chapter, bool isOpen, Action<int> whenSelected)
    {
        (_id, onChapterItemSelected) = (chapter.id, whenSelected);
        I18nMessagesManager.SetRuntimeLabelText(Title, chapter.name);
        (Opened.Active, Folded.Active) = (isOpen, !isOpen);
    }

    void OnClick() => onChapterItemSelected?.Invoke(_id);
}

/// <summary>An entry of the game manual. Before the player has unlocked it nobody can read its name.</summary>
public sealed class JournalItem : Component
{
    static readonly Colour SelectedColour = Colour.Parse("ffaa4e");

    Action<JournalItem, bool>? onJournalItemSelected;

    [FromFile] public SceneObject Chosen;
    [FromFile] public Label IndexLabel;
    [FromFile] public Label Title;
    [FromFile] public SceneObject Lock;

    /// <summary>Plays the story of the entry.</summary>
    [FromFile] public SceneObject PlayIcon;

    public Journal Journal { get; private set; } = null!;

    public int Index => Journal.index;

    public bool UnAvailable { get; private set; }

    public bool Selected
    {
        set
        {
            Chosen.Active = value;
            IndexLabel.Colour = Title.Colour = value ? SelectedColour : Colour.White;
        }
    }

    /// <summary>The player has read the entry before.</summary>
    public static bool Exists(int index) => Preferences.Has(string.Create(CultureInfo.InvariantCulture, $"GameManual_{PlayerModel.Instance.GetPlayerId()}_{index}"));

    public void Show(Journal journal, bool isLocked, bool isSelected, Action<JournalItem, bool> whenSelected)
    {
        Journal = journal;
        UnAvailable = isLocked;
        onJournalItemSelected = whenSelected;
        Selected = isSelected;
        IndexLabel.Node.Active = Title.Node.Active = !isLocked;
        Lock.Active = isLocked;
        PlayIcon.Active = !isLocked && journal.plotId != 0;
        IndexLabel.Text = I18nMessagesManager.gettext("{0}、").Replace("{0}", journal.index.ToString(CultureInfo.InvariantCulture));
        I18nMessagesManager.SetRuntimeLabelText(Title, journal.title);
    }

    void OnClick()
    {
        if (UnAvailable)
            TipManager.AddRedTip(I18nMessagesManager.gettext("尚未解锁"));
        else
            onJournalItemSelected?.Invoke(this, false);
    }

    void OnReplayButtonClicked() => onJournalItemSelected?.Invoke(this, true);
}

/// <summary>A page of an entry.</summary>
public sealed class JournalPage : Component
{
    [FromFile] public Label Text;
    [FromFile] public SceneObject Card;
    [FromFile] public TextureWidget Picture;

    public void Show(string content, Texture? picture)
    {
        Card.Active = picture is not null;
        Text.Node.Active = picture is null;
        Picture.Texture = picture;
        if (picture is null)
            I18nMessagesManager.SetRuntimeLabelText(Text, content);
    }
}
