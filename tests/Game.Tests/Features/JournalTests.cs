/*
 * Drives the journal window against a scripted server and checks which entries can be read, which
 * text is open and how the pages turn. A test lays down its rows, scripts the reply to
 * /journal/getJournals and calls Open, which returns the controller after one step. List then
 * reads the rows back as one string, so a single comparison covers chapters, order and locks.
 */
using PracticeServer;

namespace Game.Tests.Features;

public class JournalTests : PetScreenTest
{
    /// <summary>The chapters with their entries; # for one that is locked.</summary>
    string List => string.Join(' ', Layer.GetAllBelow<Table>().Single(static table => table.Node.Path.Contains("JournalPrefab")).Node.Children.OrderBy(static row => row.Name, StringComparer.Ordinal)
        .Select(static row => row.Get<JournalItem>() is { } entry ? entry.UnAvailable ? "#" : $"{entry.Journal.id}" : row.Get<ChapterItem>()!.Title.Text));

    [Fact]
    public void The_book_opens_at_the_first_entry_that_the_player_may_read()
    {
        // Entry 6 names chapter 99, which has no row, and must not show up anywhere. Chapter 10 is
        // given before chapter 1 but is listed after it.
        Rows(
            new Chapter { id = 10, name = "乙", type = 1 }, new Chapter { id = 1, name = "甲", type = 1 }, new Chapter { id = 2, name = "丙", type = 3 },
            Entry(7, chapter: 10, index: 1), Entry(8, chapter: 10, index: 2), Entry(9, chapter: 1, index: 1), Entry(5, chapter: 2, index: 1), Entry(6, chapter: 99, index: 1));
        Server.Script("/journal/getJournals", Answers.Reply(static () => new JournalDto { journals = [8] }));
        var book = Open();
        Assert.Equal(("甲 # 乙 # 8", 2), (List, book.manualContentPageGroup.GetPageCount()));
        // Folds the chapter: its rows leave the list, while the text and its two pages stay open.
        Tap("chapter_0000000010");
        Assert.Equal(("甲 # 乙", 2), (List, book.manualContentPageGroup.GetPageCount()));
        Assert.True(Reads("8 begins"));
        Server.Push(new JournalNotify { journalId = [9] });
        Step();
        Assert.Equal("甲 9 乙", List);

        Tap("Types/Type3");
        Assert.Equal(("丙 #", 0), (List, book.manualContentPageGroup.GetPageCount()));
        ProxyJournalModule.Close();
        // Entry 8 can be read as well, yet the window comes back at type 3, where it was closed.
        Server.Script("/journal/getJournals", Answers.Reply(static () => new JournalDto { journals = [8, 5] }));
        Open();
        Assert.Equal("丙 5", List);
        Assert.True(Reads("5 begins"));
    }

    [Fact]
    public void Pages_turn_one_by_one()
    {
        var book = Open();
        var pages = book.manualContentGridParent.Node.Children.Select(static page => page.Get<JournalPage>()!).ToList();
        Assert.Equal([true, false, false], pages.Select(static page => page.Card.Active));
        book.manualContentPanel.Press(true);
        book.manualContentPanel.Drag(new(-150, 0));
        book.manualContentPanel.Press(false);
        Step(60);
        Assert.Same(pages[1].Node, book.manualContentCenterOnChild.Centred);
        Assert.Equal([0.5f, 1, 0.5f], book.manualContentPageGroup.Node.GetAllBelow<Sprite>().Select(static dot => dot.Alpha));
    }

    /// <summary>
    /// Two pieces of content make the two pages that the tests count.
    /// </summary>
    static Journal Entry(int id, int chapter, int index) => new() { id = id, chapterId = chapter, index = index, title = $"{id}", content = [$"{id} begins", "missing.jpg"] };

    JournalPrefabController Open()
    {
        ProxyJournalModule.Open();
        Step();
        return SceneObject.FindAny<JournalPrefabController>()!;
    }
}
