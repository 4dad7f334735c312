/*
 * Runs the list side of the journal: picks a kind of chapters, builds its rows and hands the
 * chosen entry to CreateContent. Changing the kind resets folding, selection and pages, then
 * selects an entry by itself. Folding a chapter or receiving new entries only rebuilds the rows
 * through ShowList, so the open pages stay as they are. The rows are thrown away each time; what
 * must outlast them is kept in the fields and in JournalInfoModel.
 */
using System.Globalization;
using Game.Assets;
using Game.Story;

namespace Game.Features.Welfare;

/// <summary>
/// An illustrated book of the world: its chapters with their entries on the left, the pages of the chosen one beside them.
/// </summary>
public sealed partial class JournalPrefabController : Component
{
    const string ItemPath = "Prefabs/Module/Journal/JournalItem", ChapterPath = "Prefabs/Module/Journal/ChapterItem";

    /// <summary>
    /// Ids of the folded chapters; a chapter that is not in here is shown open.
    /// </summary>
    readonly HashSet<int> closeChapterIdList = [];
    /// <summary>
    /// Matches no kind at first, so the call from OnStart gets past the check for an unchanged
    /// kind.
    /// </summary>
    int currentChapterType = -1;
    /// <summary>
    /// Id of the entry whose pages are shown, 0 for none; ShowList needs it to highlight the entry
    /// again on a new row.
    /// </summary>
    int _openEntry;

    [FromFile] public Table manualListTableParent;
    [FromFile] public ScrollView manualListDraggablePanel;

    /// <summary>One for each kind of chapters, from 1 on.</summary>
    [FromFile] public List<CheckBox> typeBtns;

    static JournalInfoModel Model => JournalInfoModel.instance;

    /// <summary>There may be new entries. The player goes on reading.</summary>
    public void Renew()
    {
        // Before the start there is nothing to refresh, as OnStart builds the list itself.
        if (IsStarted)
            ShowList();
    }

    protected override void OnStart()
    {
        manualContentCenterOnChild.Finished += OnDragFinished;
        ShowJournalWithChapterType(Model.LastSelectType);
    }

    void OnType1Btn() => ShowJournalWithChapterType(Chapter.ChapterType_Chapter);

    void OnType2Btn() => ShowJournalWithChapterType(Chapter.ChapterType_Other);

    void OnType3Btn() => ShowJournalWithChapterType(Chapter.ChapterType_Playback);

    void ShowJournalWithChapterType(int type)
    {
        if (type == currentChapterType)
            return;
        currentChapterType = Model.LastSelectType = type;
        typeBtns[type - 1].IsTicked = true;
        closeChapterIdList.Clear();
        _openEntry = 0;
        ClearContent();
        ShowList();
        manualListDraggablePanel.Reset();
        var open = Rows.Where(static row => !row.UnAvailable).ToList();
        // Prefers the first unlocked entry not yet read, then the first unlocked one; if all are
        // locked, the pages stay empty.
        if ((open.Find(static row => !JournalItem.Exists(row.Index)) ?? open.FirstOrDefault()) is not { } first)
            return;
        var rows = manualListTableParent.Node.Children.ToList();
        // Scrolls to the row above the entry: at index 6 of 11 rows this is (6 - 1) / 10 = 0.5,
        // and at index 1 it is 0.
        manualListDraggablePanel.Amount = new(0, (rows.IndexOf(first.Node) - 1f) / (rows.Count - 1));
        OnJournalItemSelected(first, replay: false);
    }

    IEnumerable<JournalItem> Rows => manualListTableParent.Node.Children.Select(static row => row.Get<JournalItem>()).OfType<JournalItem>();

    /// <summary>Names put the rows into their order.</summary>
    void ShowList()
    {
        manualListTableParent.Node.DestroyChildren();
        // Entries whose chapter is not found get a null key, which the filter drops; the later
        // uses of Key rely on that.
        var chapters = (DataCache.getArrayByClsWithoutSort<Journal>() ?? [])
            .GroupBy(static journal => DataCache.getDtoByCls<Chapter>(journal.chapterId))
            .Where(chapter => chapter.Key?.type == currentChapterType);
        foreach (var chapter in chapters)
        {
            var isOpen = !closeChapterIdList.Contains(chapter.Key!.id);
            var name = $"chapter_{Padded(chapter.Key!.id)}";
            AddRow<ChapterItem>(ChapterPath, name)?.Show(chapter.Key, isOpen, OnChapterItemSelected);
            foreach (var journal in isOpen ? chapter : Enumerable.Empty<Journal>())
                AddRow<JournalItem>(ItemPath, $"{name}_{Padded(journal.index)}")?.Show(journal, !Model.isJournalOpen(journal.id), journal.id == _openEntry, OnJournalItemSelected);
        }
        manualListTableParent.LayOut();

        static string Padded(int number) => number.ToString("D10", CultureInfo.InvariantCulture);
    }

    T? AddRow<T>(string path, string name) where T : Component
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab(path) is not { } template)
            return null;
        var row = manualListTableParent.Node.AddChild(template);
        row.Name = name;
        return row.Get<T>();
    }

    void OnChapterItemSelected(int chapterId)
    {
        // Remove tells whether the chapter was folded: if so it is open now, if not it gets
        // folded.
        if (!closeChapterIdList.Remove(chapterId))
            closeChapterIdList.Add(chapterId);
        ShowList();
    }

    /// <param name="replay">Plays the story of the entry, whether or not its pages are open.</param>
    void OnJournalItemSelected(JournalItem item, bool replay)
    {
        if (replay)
        {
            SceneStoryManager.Instance.ReplayStory(item.Journal.plotId);
            return;
        }
        ProxyJournalModule.Count("点击山河志界面左侧任意的问题");
        _openEntry = item.Journal.id;
        foreach (var row in Rows)
            row.Selected = row == item;
        CreateContent(item.Journal);
    }

    void OnCloseButtonClicked() => ProxyJournalModule.Close();
}
