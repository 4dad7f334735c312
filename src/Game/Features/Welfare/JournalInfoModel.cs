namespace Game.Features.Welfare;

/// <summary>Which entries of the game manual the player has unlocked.</summary>
public sealed class JournalInfoModel : IPlayerState
{
    JournalDto? journalDto;

    public static JournalInfoModel instance => Lifetime.Get<JournalInfoModel>();

    /// <summary>The kind of chapters that the player looked at last.</summary>
    public int LastSelectType { get; set; } = Chapter.ChapterType_Chapter;

    public void Take(JournalDto journals) => journalDto = journals;

    public void AddJournal(int journalId) => journalDto?.journals.Add(journalId);

    public bool isJournalOpen(int journalId) => journalDto?.journals.Contains(journalId) is true;
}
