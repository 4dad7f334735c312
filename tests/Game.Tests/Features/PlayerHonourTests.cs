/*
 * Checks three screens on which a player's standing is shown and changed. Title and talent panes
 * are loaded by OpenPane from their prefabs, the VIP window through its proxy. The tests set up
 * the shared PlayerModel, WorldManager and UITalentManger first, then tap and compare labels.
 * Cells and PageOf fold a whole screen into one short string, so that a single comparison covers
 * both text and state.
 */
using PracticeServer;

namespace Game.Tests.Features;

/// <summary>Titles, VIP levels and talents of a player at level 46.</summary>
public class PlayerHonourTests : PetScreenTest
{
    const string PlayerPanes = "Prefabs/Module/MainView/TabView/TabPlayerContent/";

    static QVPlayerDto Me => PlayerModel.Instance.GetPlayer();

    static UITalentManger Talents => UITalentManger.Instance;

    /// <summary>
    /// Steps once before it hands out the component, so callers can read the labels right away.
    /// </summary>
    T OpenPane<T>(string name) where T : Component
    {
        var pane = LayerManager.AddScreen(PlayerPanes + name, -10)!;
        Step();
        return pane.Get<T>()!;
    }

    /// <summary>
    /// Lists the active title cells in order, with the selected one in brackets, as in "初入山河 [妖灵之友]
    /// 青溪恩人". Hidden cells are left out.
    /// </summary>
    string Cells => string.Join(' ', Layer.GetAllBelow<TitleCell>().Where(static cell => cell.Node.Active)
        .Select(static cell => cell.selecteSprite.Active ? $"[{cell.titleLabe.Text}]" : cell.titleLabe.Text));

    /// <summary>
    /// The name must match exactly and the cell must be active; otherwise the search finds nothing
    /// and the test breaks off here.
    /// </summary>
    void TapTitle(string name)
    {
        Loop.Click(Layer.GetAllBelow<TitleCell>().Find(cell => cell.Node.Active && cell.titleLabe.Text == name)!.Node);
        Step();
    }

    [Fact]
    public void One_earned_title_is_worn()
    {
        WorldManager.Instance.Put(new WorldModel());
        // Puts the player into the world without titles, so that the world's own record of him can
        // be checked later as well.
        WorldManager.Instance.worldModel!.UpdateSceneDto(new() { playerDtos = [new() { id = Me.id, titleIds = [] }] });
        var pane = OpenPane<PlayerTitleContent>("PlayerTitleContentPane");
        TapTitle("妖灵之友");
        // One refusal: the bracket has to stay on 初入山河, since a title is not worn before the
        // server agrees.
        Server.Script("/player/selectTitle", Answers.Error("先歇会儿"));
        Tap("RoundWindowPrefab/Ok");
        Assert.StartsWith("[初入山河] 妖灵之友", Cells);
        TapTitle("妖灵之友");
        Tap("RoundWindowPrefab/Ok");
        Assert.StartsWith("初入山河 [妖灵之友] 青溪恩人", Cells);
        // Wearing a title must reach two places, the player himself and his entry in the world.
        Assert.Equal((2, "妖灵之友"), (Me.titleId, WorldManager.Instance.worldModel.GetSimpleQVPlayerDto(Me.id)!.title!.name));

        // The same title and the same button again take it off, which leaves titleId at 0.
        TapTitle("妖灵之友");
        Tap("RoundWindowPrefab/Ok");
        Assert.DoesNotContain("[", Cells);
        Assert.Equal(0, Me.titleId);

        // An answer may come late, when he has opened the pane anew.
        PlayerModel.Instance.WearTitle(DataCache.getDtoByCls<Title>(2));
        Assert.StartsWith("初入山河 [妖灵之友]", Cells);

        _ = Asked;
        TapTitle("青溪恩人");
        // For a title not yet earned the window tells how to get it and has no Ok, so no request
        // can go out.
        Assert.True(Reads("解开山雨欲来之谜"));
        Assert.DoesNotContain(Layer.AllBelow(), static node => node.ActiveInHierarchy && node.Path.EndsWith("RoundWindowPrefab(Clone)/Ok", StringComparison.Ordinal));
        Assert.Empty(Asked);
        pane.Destroy();
    }

    [Fact]
    public void Titles_open_on_the_page_that_was_left()
    {
        var pane = OpenPane<PlayerTitleContent>("PlayerTitleContentPane");
        Tap("Lhs");
        Tap("Rhs");
        Tap("Rhs");
        Tap("Rhs");
        var (page, titles) = (pane.pageLbl.Text, Cells);
        // The backreference wants the same number on both sides, as in "3 / 3", so the pane stands
        // on its last page, however many there are.
        Assert.Matches(@"^(\d+) / \1$", page);
        pane.Destroy();
        Step();
        Assert.Equal((page, titles), (OpenPane<PlayerTitleContent>("PlayerTitleContentPane").pageLbl.Text, Cells));
    }

    /// <summary>
    /// The level is taken from vipId and not from the sum paid. At level 1, 150 of 300 leaves 150
    /// to pay and fills half the bar. At level 2, 1200 of 980 would leave less than nothing, so the
    /// rest is held at 0 and the bar at 1. Level 3 is the last and has no next page.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "再充值60", "0/60", 0, "VIP1 >")]
    [InlineData(1, 150, "再充值150", "150/300", 0.5f, "VIP1 >")]
    [InlineData(2, 1200, "再充值0", "1200/980", 1, "< VIP2 >")]
    [InlineData(3, 1200, "已达到最高的VIP等级", "满级", 1, "< VIP3")]
    public void The_way_to_the_next_level_is_told(int level, int paid, string way, string sum, float share, string page)
    {
        (Me.vip, Me.newDepositTotal) = (new() { vipId = level }, paid);
        ProxyVipModule.Open(-40);
        Step();
        var window = Layer.GetBelow<VipModuleController>()!;
        Assert.True(Reads(way));
        Assert.Equal((sum, share, level < 3), (window.vipExpLbl.Text, window.vipBarSprite.Value, window.nextVipLvGroup.Active));
        Assert.Equal(page, PageOf(window));
        Tap("Pay");
        Assert.True(Reads("此版本暂不支持充值"));
        // Where paying is not supported, the button explains itself and leaves the window open.
        Assert.False(window.IsDestroyed);
    }

    [Fact]
    public void Levels_are_turned_like_pages()
    {
        ProxyVipModule.Open(-40);
        Step();
        var window = Layer.GetBelow<VipModuleController>()!;
        // The window opens on VIP1. Either button turns one page, so the two together reach VIP3
        // and their counterparts lead back. Both ends have vip2 as their neighbour.
        Tap("/nextBtn");
        Tap("topNextBtn");
        Assert.Equal(("< VIP3", "vip2"), (PageOf(window), window.preBtnLvSprite.SpriteName));
        Tap("/preBtn");
        Tap("topPreBtn");
        Assert.Equal(("VIP1 >", "vip2"), (PageOf(window), window.nextBtnLvSprite.SpriteName));
    }

    /// <summary>
    /// Writes the page as the player sees it, with an arrow on each side where he can go on: "&lt;
    /// VIP2 &gt;" in the middle, "VIP1 &gt;" at the start.
    /// </summary>
    static string PageOf(VipModuleController window) =>
        (window.preBtn.Active ? "< " : "") + window.vipLvSprite.SpriteName.ToUpperInvariant() + (window.nextBtn.Active ? " >" : "");

    [Fact]
    public void Points_are_spent_on_talents_and_taken_back()
    {
        // In whatever order the server has them.
        Rows([.. DataCache.getArrayByCls<Talent>()!.AsEnumerable().Reverse()]);
        // Comes after the rows are replaced, so that the talents are built from the reversed
        // order.
        Talents.Setup();
        var grade = Me.grade;
        // None is for him.
        Me.grade = 0;
        var pane = OpenPane<UITalentController>("TalentUI/TalentContainer");
        Tap("Upgrade");
        Assert.True(Reads("请选择一个天赋"));
        pane.Node.Destroy();
        Me.grade = grade;
        pane = OpenPane<UITalentController>("TalentUI/TalentContainer");
        Assert.True(Reads("强身 (3/5)") && Reads("蛮力 (0/5)"));
        // Points left, then points in all: 9 less the 4 already spent, three of them in 强身.
        Assert.Equal("5/9", pane._talentLabel.Text);

        var items = pane._talentTable.Node.GetAllBelow<TalentItem>();
        // The table is sorted by talent id although the rows came in reverse.
        Assert.Equal(items.Select(static item => item.talentId).Order(), items.Select(static item => item.talentId));
        Loop.Click(items[1].Node);
        Step();
        // Colours are part of the text. At 0 of 5 each level is still ahead, so all five are grey
        // and name their price of one point.
        Assert.Equal(
            "[FF9700]拳脚爪牙更有分量。[-]" + string.Concat(new[] { 2, 4, 6, 9, 12 }.Select(static share => $"\n[797979]所有妖灵物理攻击提高{share}%[-] [FF0000]（需1点）[-]")),
            pane._talentDetailDescListLabel.Text);
        // Five points are left and the talent has five levels, so the last round uses up both at
        // once.
        for (var i = 0; i < 5; i++)
        {
            Assert.True(pane.Upgrade.LooksUsable);
            Tap("Upgrade");
            Confirm();
        }
        Assert.Equal(("蛮力 (5/5)", "0/9"), (pane._talentName.Text, pane._talentLabel.Text));
        // The button turns pale but still answers a tap with the reason.
        Assert.False(pane.Upgrade.LooksUsable);
        Tap("Upgrade");
        Assert.True(Reads("天赋点不足"));

        // The first reset is free. With all nine points back a second has nothing to do and is
        // refused; once a point is spent again it is offered, now at a price.
        Tap("Reset");
        Assert.True(Reads("（本次免费）"));
        Confirm();
        Assert.Equal(("蛮力 (0/5)", "9/9"), (pane._talentName.Text, pane._talentLabel.Text));
        Tap("Reset");
        Assert.True(Reads("天赋点已满,无需重置"));
        Tap("Upgrade");
        Confirm();
        Tap("Reset");
        Assert.True(Reads("（需1元宝）"));

        // He rises while he looks at them.
        Me.expGrade = new() { talentPoint = 10 };
        // The last reset was not confirmed, so one point is still spent: of the new total of 10, 9
        // are left. The open pane must take this up by itself.
        Talents.OnPlayerUpgrade(Me, grade);
        Step();
        Assert.Equal("9/10", pane._talentLabel.Text);
    }

    /// <summary>
    /// Grade and points decide together, and so does the grade before. At grade 9 even nine points
    /// don't call. Coming from grade 10 to 12, three points call and two don't, while two are
    /// enough coming from grade 9.
    /// </summary>
    [Theory]
    [InlineData(9, 9, false)]
    [InlineData(10, 0, false)]
    [InlineData(10, 1, true)]
    [InlineData(12, 3, true)]
    [InlineData(12, 2, false)]
    [InlineData(12, 2, true, 9)] // He has leapt over the level at which it begins.
    public void Unspent_points_call_for_the_tutorial(int grade, int points, bool isCalled, int before = 10)
    {
        (Me.grade, Me.expGrade) = (grade, new() { talentPoint = points });
        var called = false;
        // The listener has to be there before the two calls below; it doesn't matter which of them
        // raises the event.
        Talents.PointsLeft += () => called = true;
        Talents.HandlePlayerGradeUpdate();
        Talents.OnPlayerUpgrade(Me, before);
        Assert.Equal(isCalled, called);
    }

    [Fact]
    public void A_chain_of_grades_that_leads_back_into_itself_ends()
    {
        // Each row names the other as its next, so following nextId alone would never end. The
        // chain must stop at the first row it has met before and give each row once.
        Rows(new TalentGrade { id = 7, nextId = 8 }, new TalentGrade { id = 8, nextId = 7 });
        Assert.Equal([7, 8], UITalentManger.ChainOf(new Talent { gradeId = 7 }).Select(static row => row.id));
    }
}
