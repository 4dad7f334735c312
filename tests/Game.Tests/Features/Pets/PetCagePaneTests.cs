/*
 * Tests the pane that lists the pets of the cage, from paging and filters to the marks, the
 * follower and the release of a pet. OpenCage puts the pane into the layer, taps drive it, and
 * Page and Names read back what it shows. Both look the pane or its cells up anew at each use, so
 * they also work after a test has destroyed one pane and opened another. Asked hands over the
 * requests sent since it was last read, which is how the tests see when something is sent.
 */
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Features;

public class PetCagePaneTests : PetScreenTest
{
    string Page => Layer.GetBelow<PetCageNavigatorContent>()!.pageLabel.Text;

    /// <summary>
    /// Cells without a pet are inactive, so counting the names counts the pets on the page: 6 on a
    /// full one, and 3 on the last of 15.
    /// </summary>
    IEnumerable<string> Names => Layer.GetAllBelow<PetTextureCell>().Where(static cell => cell.Node.ActiveInHierarchy).Select(static cell => cell.getData()!.name);

    [Fact]
    public void Pages_and_filters_show_what_there_is()
    {
        var pane = OpenCage();
        Assert.Equal(("1/3 (15只)", 6), (Page, Names.Count()));
        // There is no page before the first. Were this tap to count, the two taps to the right
        // would not end on page 3.
        Tap("/Lhs");
        Tap("/Rhs");
        Tap("/Rhs");
        Assert.Equal(("3/3 (15只)", 3), (Page, Names.Count()));
        pane.Destroy();
        Step();
        pane = OpenCage();
        Assert.Equal("3/3 (15只)", Page);

        Assert.Equal(["全部", "9阶", "8阶", "7阶", "6阶", "5阶", "4阶", "3阶", "2阶", "1阶"], pane.PetGradeFilter.Items);
        pane.PetGradeFilter.Selection = "5阶";
        Assert.Equal(("1/1 (2只)", "品阶：5阶"), (Page, pane.PetGradeFilter.Label!.Text));
        // Both filters hold together: no pet of this race has the fifth grade. With nothing to
        // show the page is 0/0, and there is nothing to sell.
        pane.PetRaceFilter.Selection = "虫灵";
        Assert.Equal(("0/0 (0只)", false), (Page, pane.sellButton.Active));
        pane.PetGradeFilter.Selection = "全部";
        Assert.Equal(["绒灯蛾"], Names);
        pane.PetRaceFilter.Selection = "全部";
        // Hiding the gods takes 2 of the 15 pets away and begins at page 1 again.
        Tap("godHideCheckbox");
        Assert.Equal("1/3 (13只)", Page);
    }

    [Fact]
    public void The_page_turns_with_the_chosen_pet()
    {
        var pane = OpenCage();
        Tap("godHideCheckbox");
        // The last name on the first page is the sixth pet. Three that outgrow it push it to the
        // ninth place, which lies on page 2 with 6 to a page.
        TapPet(Names.Last());
        // Others outgrow it.
        Cage.getPetsWithoutGod()[^3..].ForEach(static pet => pet.grade = 60);
        // The grades were written straight into the pets, so the pane has to be made to look
        // again.
        Cage.Inquiry.Renew();
        Step();
        Assert.Equal(("2/3 (13只)", true), (Page, pane.sellButton.Active));
    }

    [Fact]
    public void Marks_follow_a_line_up_that_changes_on_the_server()
    {
        OpenCage();
        var moth = Named("绒灯蛾");
        // The sprite is kept from before the push, so the same cell has to lose its mark without
        // the pane being opened anew.
        var mark = Layer.GetAllBelow<PetTextureCell>().Find(cell => cell.getData()?.id == moth.id)!.battleLineSprite;
        Assert.True(mark.Node.Active);
        Server.Push(new LineupDto { first = [], bench = [new LineupPetDto { petDto = Named("弦月照影鹿") }] }, Server.Player(Collector.Account));
        Step();
        Assert.False(mark.Node.Active);
    }

    [Fact]
    public void The_follower_is_sent_when_the_pane_closes()
    {
        var pane = OpenCage();
        TapPet("绒灯蛾");
        // By a double click, too.
        Tap("FollowPetBtn");
        Tap("FollowPetBtn");
        // Three taps turn following on, off and on again. None of them is sent; closing the pane
        // sends the final state once.
        Tap("FollowPetBtn");
        Assert.Empty(Asked);
        pane.Destroy();
        Step();
        Assert.Equal(["/pet/follow " + Named("绒灯蛾").id], Asked);

        pane = OpenCage();
        TapPet("绒灯蛾");
        // One tap on the pet that already follows turns it off, so closing sends the opposite
        // request.
        Tap("FollowPetBtn");
        pane.Destroy();
        Step();
        Assert.Equal(["/pet/unFollow"], Asked);
        Assert.Equal("", Cage.GetPetCageDto()!.followPetId);
    }

    [Fact]
    public void A_pet_is_released_after_a_question_unless_it_is_needed()
    {
        OpenCage();
        TapPet("绒灯蛾");
        Tap("sellButton");
        Assert.True(Reads("已上阵的妖灵无法炼魂"));
        TapPet("弦月照影鹿");
        Tap("sellButton");
        Assert.Empty(Asked);
        // The cage is refreshed while the question is open, and the question has to survive that.
        // Until it is answered nothing has been asked of the server.
        Cage.UpDate();
        Step();
        Assert.True(Reads("确认要对弦月照影鹿使用炼魂之术吗？"));
        Tap("sellPane/Ok");
        Assert.Equal(("1/3 (14只)", 14), (Page, Cage.GetPetsCount()));

        // A link that breaks leaves the button usable.
        TapPet("踏浪小雷蛟");
        Tap("sellButton");
        Server.Script("/pet/drop", Answers.CutLink);
        Tap("sellPane/Ok");
        // The question has to open a second time after the broken link. The cage keeps its 14 pets
        // through both tries.
        Tap("sellButton");
        Tap("sellPane/Ok");
        Assert.Equal(14, Cage.GetPetsCount());
        Assert.True(Reads("请求超时"));
    }

    PetCageNavigatorContent OpenCage() => Open<PetCageNavigatorContent>("PetCageNavigatorContentPane");
}
