/*
 * Fills the page area of the journal with one entry and keeps the page marker in step with
 * dragging. CreateContent clears the old pages, clones the template once per string of the entry
 * and starts at the first page. OnDragFinished, hooked up in OnStart, then moves the marker to the
 * page that has come to the centre.
 */
using System.Globalization;
using Game.Assets;
using Game.UI;

namespace Game.Features.Welfare;

/// <content>The pages of an entry, side by side: each a text or a picture.</content>
public sealed partial class JournalPrefabController
{
    const string Picture = ".jpg";

    [FromFile] public ScrollView manualContentPanel;
    [FromFile] public Grid manualContentGridParent;
    [FromFile] public CentreOnChild manualContentCenterOnChild;
    [FromFile] public UIPageGroup manualContentPageGroup;

    void CreateContent(Journal journal)
    {
        ClearContent();
        if (ResourcePoolManager.Instance.SpawnUIPrefab("Prefabs/Module/Journal/JournalPage") is not { } template)
            return;
        for (var i = 0; i < journal.content.Count; i++)
        {
            var page = manualContentGridParent.Node.AddChild(template);
            // Padding keeps text order equal to number order: "10" would sort before "2", but
            // "0000000010" sorts after "0000000002".
            page.Name = (i + 1).ToString("D10", CultureInfo.InvariantCulture);
            // Pages count from 1 here and from 0 in the page group, so OnDragFinished subtracts
            // one: page 3 selects 2.
            page.GetOrAdd<UIPageInfo>().page = i + 1;
            page.Get<JournalPage>()!.Show(I18nMessagesManager.gettext(journal.content[i]), PictureOf(journal.content[i]));
            manualContentPageGroup.AddPage();
        }
        manualContentPageGroup.RefreshLayout();
        manualContentPageGroup.SetCurrentPage(0);
        manualContentGridParent.IsFlagged = true;
    }

    /// <summary>Null for a text, and for a picture that is missing.</summary>
    static Texture? PictureOf(string content) => content.LastIndexOf(Picture, StringComparison.Ordinal) is >= 0 and var end
        ? ResourceLoader.Load<Texture>($"ArtResources/Images/GameManual/{content[..end]}")
        : null;

    void OnDragFinished()
    {
        if (manualContentCenterOnChild.Centred?.Get<UIPageInfo>() is { } info)
            manualContentPageGroup.SetCurrentPage(info.page - 1);
    }

    void ClearContent()
    {
        // Loops over a copy, because destroying a page changes the list of children.
        foreach (var page in manualContentGridParent.Node.Children.ToArray())
            page.DestroyNow();
        manualContentPageGroup.ClearPage();
        manualContentPanel.Stop();
        manualContentPanel.Reset();
    }
}
