/*
 * Drives the pet handbook, its summon button and the pedigree and formula windows in a running
 * client with the practice server behind it, and holds the table of parentage against the mixing
 * rule. The constructor opens the handbook, so a test begins on its first page and goes on by
 * tapping nodes, stepping the loop and reading labels. Some tests also change what the client or
 * the server holds to bring about a shortage or a full cage. Asked is emptied by reading it, which
 * is why it is read and thrown away before a tap whose requests matter.
 */
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Features;

public class PetHandbookTests : PetScreenTest
{
    /// <summary>
    /// The test runner builds a new instance for each test, so this runs before every one of them
    /// and no test inherits a page that another has turned to.
    /// </summary>
    public PetHandbookTests()
    {
        IllustrationManager.Instance.SetUp();
        Step();
        ProxyPetHandbookModule.Open();
        Step();
    }

    /// <summary>
    /// Looked up on each use and not kept, because one of the tests closes the window and opens a
    /// new one.
    /// </summary>
    PetHandBookController Window => Layer.GetBelow<PetHandBookController>()!;

    [Fact]
    public void Races_are_leafed_through()
    {
        // Species whose guideOrder is 0 have no part in the total after the slash.
        var species = DataCache.getArrayByCls<Pet>()!.Count(static pet => pet.guideOrder != 0);
        Assert.Equal(("墨尾狸", $"{IllustrationModel.Instance.ReceivedPetCount} / {species}"), (Window._petNameLabel.Text, Window._hasReceivedLabel.Text));
        Tap("Race2");
        Assert.Equal(("柿子鸮", "1 / 1"), (Window._petNameLabel.Text, Window._pageController._pageInfoLabel.Text));
        // Index counts from 0, so 1 is added to get the number of the tab. The whole list is
        // compared: a sixth active tab would fail as well as a missing one.
        Assert.Equal([1, 2, 3, 4, 5], Window._raceCheckboxes.Index().Where(static tab => tab.Item.Node.Active).Select(static tab => tab.Index + 1));
    }

    [Fact]
    public void On_a_page_of_strangers_there_is_nothing_to_press()
    {
        // The nodes are collected once and read again after each change of page, so the expected
        // flags follow this order.
        SceneObject[] buttons = [Window.Pedigree, Window.petPathFindBtn, Window.getPetBtn.Node];
        // The first of all has no parents.
        Assert.Equal([false, true, true], buttons.Select(static button => button.Active));
        // The page of 1003 has parents to show, so all three buttons must be there before the
        // empty answer takes them away.
        Window._pageController.LookAt(1003);
        Step();
        Assert.All(buttons, static button => Assert.True(button.Active));
        // From here on the server says that no species was received. Start and the step after it
        // come before the tap, so that the next page is drawn from the empty list.
        Server.Script("/illustration/pets", Answers.Reply(static () => new DataList { items = [] }));
        IllustrationModel.Instance.Start();
        Step();
        Tap("Race2");
        Assert.Equal("???", Window._petNameLabel.Text);
        Assert.All(buttons, static button => Assert.False(button.Active));
    }

    [Fact]
    public void Who_cannot_pay_for_a_summon_reads_what_he_lacks()
    {
        // Both ways of paying are closed: no charm is left, and 3 gold are far from the 120 that
        // two missing charms cost.
        PacketModel.Instance.getData()!.RemoveAll(static stack => stack.itemId == 20004);
        PlayerModel.Instance.GetWealth().gold = 3;
        _ = Asked;
        Tap("GetPetButton");
        Assert.True(Reads("召唤墨尾狸还需2个召灵符") && Reads("元宝不足"));
        Assert.Empty(Asked);
    }

    /// <summary>Two charms for each, or 60 gold for a charm.</summary>
    [Fact]
    public void Who_wants_no_more_questions_is_asked_when_it_gets_dearer()
    {
        // The loop below summons six pets, two for each number of charms. Room is made on the
        // client and on the server, since both keep a cage.
        Cage.setCapability(99);
        Server.Module<PetModule>().autoMaxPetCage(Server.Player(Collector.Account));
        // The charms go down, so each round is dearer than the one whose question was ticked away:
        // nothing, then 60 gold, then 120. That is what brings the question back.
        foreach (var (charms, question) in new (int, string)[] { (2, "确定消耗2个召灵符"), (1, "可花费60元宝完成本次召唤"), (0, "可花费120元宝完成本次召唤") })
        {
            Have(charms);
            // A tick beside a no agrees to nothing.
            foreach (var answer in (string[])["CancelButton", "Ok"])
            {
                _ = Asked;
                Tap("GetPetButton");
                Assert.True(Reads(question));
                Assert.Empty(Asked);
                Tap("WindowCheckBoxPrefab/checkbox");
                Tap("WindowCheckBoxPrefab/" + answer);
            }
            Assert.Contains("/pet/call 1001", Asked);
            Have(charms);
            // Charms and price are the same as at the tick, so the request goes out without a
            // question. Asked was emptied by the check above and must hold this one call alone.
            Tap("GetPetButton");
            Assert.Equal(["/pet/call 1001"], Asked);
        }

        void Have(int charms)
        {
            // A summoned species rests for a minute, so 61 seconds pass before the next try.
            // Otherwise the button would still be locked.
            Step(61 * GameLoop.FramesPerSecond);
            // The old stacks go first, so the count is exactly the one given, even when it is 0.
            PacketModel.Instance.getData()!.RemoveAll(static stack => stack.itemId == 20004);
            PacketModel.Instance.getData()!.Add(new() { itemId = 20004, count = charms });
        }
    }

    [Fact]
    public void A_summoned_species_needs_rest()
    {
        var (pets, charms) = (Cage.GetPetsCount(), PacketModel.Instance.getPropNumByID(20004));
        Tap("GetPetButton");
        Assert.True(Reads("确定消耗2个召灵符，召唤墨尾狸吗？"));
        Tap("WindowCheckBoxPrefab/Ok");
        Assert.Equal((pets + 1, charms - 2, false), (Cage.GetPetsCount(), PacketModel.Instance.getPropNumByID(20004), Window.getPetBtn.IsUsable));
        Step(5 * GameLoop.FramesPerSecond);
        // Sixty seconds of rest less the five that were stepped.
        Assert.Equal("0分55秒", Window._coolTimeLabel.Text);
        // The wait outlives the window.
        ProxyPetHandbookModule.Close();
        ProxyPetHandbookModule.Open();
        Step();
        Assert.False(Window.getPetBtn.IsUsable);
        // Whoever sets his clock right need not wait until it is as late again.
        Loop.Clock.Start = Loop.Clock.Start.AddHours(-8);
        Step();
        Assert.Equal((true, "召 唤"), (Window.getPetBtn.IsUsable, Window._coolTimeLabel.Text));
    }

    /// <summary>
    /// Mixing may offer several children, so it is enough that the species of the row is among
    /// them. The four ancestry columns must repeat what the rows of the two fathers say about their
    /// own parents.
    /// </summary>
    [Fact]
    public void The_parents_in_the_book_make_the_child()
    {
        // Rows without a first father have nothing to mix. The check for an empty list is needed
        // because Assert.All passes when there is nothing to look at.
        var families = DataCache.getArrayByCls<PetGenealogy>()!.FindAll(static family => family.father1Id != 0);
        Assert.NotEmpty(families);
        Assert.All(families, static family =>
        {
            Assert.Contains(PetMixRule.mix(PetMixRule.createPetDto(family.father1!), PetMixRule.createPetDto(family.father2!)), child => child.petId == family.id);
            Assert.Equal(ParentsOf(family.father1Id), (family.ancestry1Id, family.ancestry2Id));
            Assert.Equal(ParentsOf(family.father2Id), (family.ancestry3Id, family.ancestry4Id));
        });

        // A species without a row yields (0, 0), so the ancestry columns of its child must be 0
        // too.
        static (int, int) ParentsOf(int species) => DataCache.getDtoByCls<PetGenealogy>(species) is { } family ? (family.father1Id, family.father2Id) : default;
    }

    [Fact]
    public void A_pedigree_shows_the_parents_of_what_the_player_owns()
    {
        // The pedigree is opened with a species from the tables, the formula below with a pet that
        // the player owns.
        ProxyPedigreeModule.Open(DataCache.getDtoByCls<Pet>(1003)!);
        Step();
        var view = Layer.GetBelow<PedigreeController>()!;
        Assert.Equal((1f, 1f, false), (view.parentItem1.petName.Alpha, view.grandParentItem2_1.petName.Alpha, view.grandParents1.Active));
        ProxyFormulaModule.Open(Named("负松龟"));
        Step();
        Assert.Equal(3, Layer.GetBelow<FormulaController>()!.Node.GetAllBelow<PetTextureCell>().Count);
    }
}
