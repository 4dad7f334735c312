using Game.Net;

namespace Game.Features.Welfare;

/// <summary>Which entries of the game manual the player has unlocked.</summary>
public sealed class JournalInfoModel : IPlayerState
{
    JournalDto? journalDto;

    public static JournalInfoModel instance => Lifetime.Get<JournalInfoModel>();

    /// <summary>The kind of chapters that the player looked at last.</summary>
    public int LastSelectType { get; set; } = Chapter.ChapterType_Chapter;

    /// <summary>Calls back when the entries are known; after a failure it doesn't.</summary>
    /// <param name="owner">Decides whether they are still wanted.</param>
    public void GetData(Action callback, ILiving owner) => ServiceRequestAction.requestReadOnly(JournalService.getJournals(), I18nMessagesManager.gettext("请求山河志数据"), journals =>
    {
        journalDto = journals;
        callback();
    }, owner: owner);

    public void AddJournal(int journalId) => journalDto?.journals.Add(journalId);

    public bool isJournalOpen(int journalId) => journalDto?.journals.Contains(journalId) is true;
}
