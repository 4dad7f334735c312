/*
 * Opens the forging window on one piece of armour and checks that its pages keep up with the
 * server without losing what the player has chosen. Open logs in, shows a page and hands back the
 * server's own record of the piece, which the tests then change or compare with what the page
 * shows. Page finds the controller of the page that is showing, while Choose, Chosen and Things
 * make the choices and take snapshots of them. Clicks need frames after them before their outcome
 * can be read, which is why steps stand between action and check.
 */
using PracticeServer.Modules;
using static Game.Features.MainWindow.UITabViewController;

namespace Game.Tests.Links;

public class ForgeAgainTests : LostLinkTest
{
    const int Armour = 22105, Spear = 22102, Ruby = 23011;

    BackpackModule Bag => Play.Server.Module<BackpackModule>();

    /// <summary>
    /// Searched for at each use and not kept, because another tab brings another controller. It
    /// throws when no page is open.
    /// </summary>
    static SceneObject Page => SceneObject.FindAny<IntensifyBaseController>()!.Node;

    [Theory]
    [InlineData(Fun_Intensify_Pet_Jianding)]
    [InlineData(Fun_Intensify_Pet_Shengxing)]
    [InlineData(Fun_Intensify_Pet_Xilian)]
    [InlineData(Fun_Intensify_Pet_Xiangqian)]
    [InlineData(Fun_Intensify_Pet_Hecheng)]
    [InlineData(Fun_Intensify_Pet_Fenjie)]
    [InlineData(Fun_Intensify_Pet_MargeStar)]
    public void What_he_has_chosen_stays_and_what_has_changed_is_shown(string page)
    {
        var forged = Open(page);
        // Taken before Choose, to prove below that the clicks changed something; otherwise keeping
        // the choice would prove nothing.
        var first = Chosen();
        Choose();
        var (chosen, things) = (Chosen(), Things());
        // Holes have nothing to choose from.
        if (page != Fun_Intensify_Pet_Xiangqian)
            Assert.NotEqual(first, chosen);

        Return(Change);
        AssertRenewed(1);
        Change();
        // The second change doesn't go through Return, so the page has to notice it in the running
        // game. This one step gets a whole day, 86400 seconds, as its second argument.
        Loop.Step(1f / GameLoop.FramesPerSecond, (float)TimeSpan.FromDays(1).TotalSeconds);
        Play.Step(100);
        AssertRenewed(2);

        // Changes the server's side only: the record that Open returned, and the bag.
        void Change()
        {
            forged.starId++;
            Bag.Give(Play.Server.Player(Collector.Account), [new() { itemId = Ruby, itemCount = 1 }, new() { itemId = Spear, itemCount = 1 }], 0);
        }

        // Each change gives two things, yet a page's total grows by one, as its list takes in one
        // of the two kinds. With 12 things at first, 13 are expected after one change and 14 after
        // two; a page that had none must still have none.
        void AssertRenewed(int changes)
        {
            Assert.Equal(chosen, Chosen());
            Assert.Equal(things == 0 ? 0 : things + changes, Things());
            Assert.Equal(forged.starId, Page.Get<IntensifyBaseController>()!.equipmentDto!.equipmentExtraDto!.starId);
            if (Page.Get<AnvilPane>() is { } pane)
                Assert.Contains(pane.Anvil.Node.GetAllBelow<Label>(), label => label.Text == $"+{forged.starId}");
        }
    }

    [Fact]
    public void The_next_page_shows_what_has_been_washed_meanwhile()
    {
        var forged = Open(Fun_Intensify_Pet_Xilian);
        Loop.Click(Page.FindChild("Forge")!);
        SceneObject.FindAny<UITabViewController>()!.ShowTab(Fun_Intensify_Pet_Jianding);
        // Read before any further frames, so it holds what the page shows at first. The lines must
        // differ once the 20 frames have brought the washed values.
        var old = Lines();
        Play.Step(20);
        Assert.NotEqual(old, Lines());
        Assert.Equal(Values(forged), Values(Page.Get<DetermineController>()!.equipmentDto!.equipmentExtraDto!));

        static string Lines() => string.Join('\n', Page.GetAllBelow<TextImageItem>().Select(static line => line._label.Text));

        static IEnumerable<int> Values(EquipmentExtraDto piece) => piece.extraPropertyList.Select(static property => property.effect);
    }

    [Fact]
    public void A_gem_in_his_hand_still_gets_into_its_hole()
    {
        var forged = Open(Fun_Intensify_Pet_Xiangqian);
        var gem = Page.Get<EmbedController>()!._leftTableObj.Node.Children[0];
        // A double click picks it up, too.
        Loop.Click(gem);
        Click(gem);
        // The star gives the page something to renew while the gem is in his hand; the label
        // checked below proves that it did.
        Return(() => forged.starId++);
        Assert.NotNull(NoxStorageSlot.mDraggedItem);
        Click(Page.FindBelow("EmbedSlot1")!);
        // This is the server's record, so the gem has really been set there; the two checks after
        // it are about what the page shows.
        Assert.Single(forged.embedGemList);
        Assert.Contains(Page.GetAllBelow<Label>(), label => label.Text == $"+{forged.starId}");
        Assert.False(Page.FindBelow("EmbedSlot1")!.Get<NoxStorageSlot>()!.IsEmpty);
    }

    [Fact]
    public void Another_piece_lies_on_the_anvil_once_the_first_is_melted()
    {
        Open(Fun_Intensify_Pet_Fenjie);
        // Kept by unique id, since other pieces may share the item id, and read now because the
        // page moves on to another piece after the melting.
        var melted = Page.Get<DecomposeController>()!.equipmentDto!.uniqueId;
        Click(Page.GetAllBelow<NoxStorageSlot>().First(slot => slot.gameItem?.Data is PackItemDto stack && stack.uniqueId == melted).Node);
        Click(Page.FindChild("Slots/Slot1")!, Page.FindChild("Decompose")!);
        Click(SceneObject.Find("Ok")!);
        Assert.DoesNotContain(PacketModel.Instance.getData()!, stack => stack.uniqueId == melted);
        SceneObject.FindAny<UITabViewController>()!.ShowTab(Fun_Intensify_Pet_Shengxing);
        Play.Step(20);
        Assert.NotNull(Page.Get<IntensifyBaseController>()!.equipmentDto);
    }

    [Fact]
    public void A_press_on_a_piece_that_is_gone_forges_no_other()
    {
        Open(Fun_Intensify_Pet_Shengxing);
        var gone = Page.Get<RisingStarController>()!.equipmentDto!.uniqueId;
        // Taken out of the server's list directly; the client learns of it only through the update
        // that follows.
        Bag.getBackpack(Play.Server.Player(Collector.Account)).dtos.RemoveAll(stack => stack.uniqueId == gone);
        PacketModel.Instance.update();
        Play.Step(2);
        Assert.NotEqual(gone, Page.Get<RisingStarController>()!.equipmentDto!.uniqueId);
        // Pressed only two frames after another piece has taken the place of the first, when the
        // press may still be meant for the one that is gone. No star request may go out for the
        // newcomer.
        Loop.Tap(Page.FindChild("Forge")!);
        Play.Step(5);
        Assert.DoesNotContain(Play.Asked, static request => request.action == "/petEquipment/star");
    }

    /// <returns>The server's record of the piece on the anvil.</returns>
    EquipmentExtraDto Open(string page)
    {
        // The order matters: the bag is filled by the login, the window needs a frame before its
        // tab controller can be found, and the page needs its frames before anything on it is
        // read. The unique id leads from the client's stack to the server's piece.
        Enter(Collector.Account);
        var armour = PacketModel.Instance.getData()!.Find(static stack => stack.itemId == Armour)!;
        ProxyMainModule.OpenIntensifyEquip(new(armour));
        Play.Step();
        SceneObject.FindAny<UITabViewController>()!.ShowTab(page);
        Play.Step(20);
        return Bag.Piece(Play.Server.Player(Collector.Account), armour.uniqueId).equipmentExtraDto!;
    }

    /// <summary>Ticks every box, locks a line, takes a second piece, puts something into a slot and something else into his hand.</summary>
    void Choose()
    {
        // Slots directly in a grid are the list to take from, unlike those under Slots that are
        // filled. They are gathered before the clicks, so the indices below refer to the list as
        // it was.
        var lists = Page.GetAllBelow<NoxStorageSlot>().Select(static slot => slot.Node).Where(static node => node.Parent!.Get<Grid>() is not null).ToList();
        Click([
            .. Page.GetAllBelow<CheckBox>().Select(static box => box.Node),
            .. Page.GetAllBelow<TextImageCheckItem>().Take(1).Select(static line => line.Node.FindChild("Row")!),
            .. Page.GetAllBelow<EquipmentItem>().Select(static second => second.Node)]);
        if (SceneObject.Find("ChangeEQButton") is { } take)
            Click(take);
        // The first thing goes into the slot, the second is picked up and stays in his hand. A
        // page with such a slot therefore needs at least two entries in its list.
        if (Page.FindChild("Slots/Slot1") is { } slot)
            Click(lists[0], slot, lists[1]);
    }

    /// <summary>
    /// Each click gets 20 frames to take effect, so the next one meets its outcome. The nodes
    /// themselves are all found before the first click.
    /// </summary>
    void Click(params SceneObject[] nodes)
    {
        foreach (var node in nodes)
        {
            Loop.Click(node);
            Play.Step(20);
        }
    }

    /// <summary>
    /// Texts instead of objects, so that two snapshots compare by value even if the page has built
    /// its parts anew. A part that a page lacks adds nothing, but the piece and the hand always
    /// have an entry, null when empty: a page with one ticked box and an empty hand gives the id,
    /// "True" and null.
    /// </summary>
    static List<string?> Chosen() =>
    [
        Page.Get<IntensifyBaseController>()!.equipmentDto?.uniqueId,
        .. Page.GetAllBelow<CheckBox>().Select(static box => $"{box.IsTicked}"),
        .. Page.GetAllBelow<TextImageCheckItem>().Select(static line => $"{line.isUnlocked}"),
        .. Page.GetAllBelow<EquipmentItem>().Select(static second => second.equipmentDto?.uniqueId),
        .. Page.FindChild("Slots")?.GetAllBelow<NoxStorageSlot>().Select(static slot => slot.gameItem?.IconName) ?? [],
        NoxStorageSlot.mDraggedItem?.SelfItem?.IconName,
    ];

    /// <summary>How many lie in the list, in the slots and in his hand.</summary>
    static int Things() => Page.GetAllBelow<NoxStorageSlot>().Sum(static slot => slot.gameItem?.Count ?? 0) + (NoxStorageSlot.mDraggedItem?.SelfItem?.Count ?? 0);
}
