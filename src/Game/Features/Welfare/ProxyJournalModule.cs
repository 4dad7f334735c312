/*
 * Opens the journal and keeps its data and screen in step. Open requests the unlocked entries,
 * stores them in JournalInfoModel and then shows the screen, with a renewal that stores and
 * redraws. Add records single entries and redraws the screen if there is one.
 */
using Game.Net;
using Game.UI;

namespace Game.Features.Welfare;

/// <summary>The journal of what the player has lived through.</summary>
public static class ProxyJournalModule
{
    static readonly Screen<JournalPrefabController> Journal = new("Prefabs/Module/Journal/JournalPrefab");

    public static void Open()
    {
        Count("点击山河志入口按钮");
        ServiceRequestAction.requestReadOnly(JournalService.getJournals(), I18nMessagesManager.gettext("请求山河志数据"), static journals =>
        {
            // Must come before opening, because the rows ask the model which entries are locked.
            JournalInfoModel.instance.Take(journals);
            if (Journal.OpenFull() is { } screen)
                Renewal.Keep(screen, JournalService.getJournals(), journals =>
                {
                    JournalInfoModel.instance.Take(journals);
                    screen.Renew();
                });
        }, owner: UIManager.Instance.Stay);
    }

    /// <summary>Entries have opened, perhaps while he reads.</summary>
    internal static void Add(List<int> journals)
    {
        // Has no effect before the first answer is stored, as the model then has no list to add
        // to.
        journals.ForEach(JournalInfoModel.instance.AddJournal);
        Journal.Found?.Renew();
    }

    /// <summary>Notes what players do with the journal.</summary>
    internal static void Count(string deed) => UmengAnalyticsHelper.onEvent($"{I18nMessagesManager.gettext("新手引导")} {I18nMessagesManager.gettext(deed)}");

    public static void Close() => Journal.Close();
}
