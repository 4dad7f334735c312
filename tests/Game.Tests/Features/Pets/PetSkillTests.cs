/*
 * Plays the pet skill pane against the practice server, from learning and resetting skills to
 * studying skill books. Each test puts a pet into Cage.CurrPet before it opens the pane, then taps
 * nodes by name and reads labels, buttons and the bag afterwards. Reading Asked also empties it,
 * so a bare read before a step limits the next check to the requests of that step.
 */
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Features;

public class PetSkillTests : PetScreenTest
{
    [Fact]
    public void Points_buy_one_skill_after_another_and_come_back()
    {
        // The item that a reset uses up. Two confirmed resets below must leave two fewer in the
        // bag.
        const int Powder = 24102;
        Cage.CurrPet = Named("灯芯猫");
        var (pet, powder) = (Cage.CurrPet, PacketModel.Instance.getPropNumByID(Powder));
        var pane = Open<TabPetSkillInfoContent>("PetSkillContent/PetSkillInfo");
        Assert.Equal(("[f8c460]凝神[-]", "[4bff39]2", "[4bff39]12"), (pane.skillName.Text, pane.needSkillPointLbl.Text, pane.remainSkillPointLbl.Text));
        _ = Asked;
        // The scripted refusal serves one request. The second Learn reaches the real module, and
        // 12 points fall to 10, so the refused attempt has cost nothing.
        Server.Script("/pet/allocate", Answers.Error("心不在焉"));
        Learn();
        Assert.True(Reads("心不在焉"));
        _ = Asked;
        Learn();
        Assert.Equal([$"/pet/allocate {pet.id} 2:3,1:1"], Asked);
        Assert.Equal(("[f8c460]燎原[-]", "[4bff39]10"), (pane.skillName.Text, pane.remainSkillPointLbl.Text));

        // For the next but one something is missing.
        Tap("skillItemTable/3");
        // The skill tapped here needs 燎原, which is merely next in line and not yet learnt, so the
        // button gives way to a red line naming it.
        Assert.Equal((false, "[ff4d4d]需要学习技能：燎原"), (pane.learnBtn.Node.Active, pane.canNotLearnSkillLbl.Text));

        Tap("resetBtn");
        Assert.True(Reads("重置妖灵技能系[f8c460]烈火[-]需要消耗一个[f8c460]忘尘散"));
        Confirm();
        // The reset gives back three points, 10 + 3 = 13: the two spent above and one that was in
        // the series before. With nothing left to take back the reset button goes dead.
        Assert.Equal(("[f8c460]朝阳[-]", "[4bff39]13", false), (pane.skillName.Text, pane.remainSkillPointLbl.Text, pane.resetBtn.IsUsable));
        // A reset concerns one series, so the second series still has points to give back and
        // costs a second powder.
        Loop.Click(pane.skillSeriesTable.Node.GetAllBelow<SkillSeriesBtn>()[1].Node);
        Step();
        Tap("resetBtn");
        Confirm();
        Assert.Equal(powder - 2, PacketModel.Instance.getPropNumByID(Powder));
        // Client and server must agree on the points left in each series, not just on what the
        // labels say.
        Assert.Equal(Points(pet), Points(Server.Module<PetModule>().Find(Server.Player(Collector.Account), pet.id)));

        static IEnumerable<int> Points(PetDto pet) => pet.petSkillDto!.skillSeriesDtos.Select(static series => series.skillPoint);

        void Learn()
        {
            Tap("LearnSkill/LearnBtn");
            Confirm();
        }
    }

    [Fact]
    public void Where_nobody_is_asked_first_a_double_click_teaches_one_skill()
    {
        var world = new WorldModel();
        // In this scene the tap sends its request with no question in between, so nothing but the
        // button itself can stop a double click.
        world.SetSceneDto(new SceneDto { id = Known.SceneMap.First, name = "", playerDtos = [] });
        WorldManager.Instance.Put(world);
        Cage.CurrPet = Named("灯芯猫");
        var pane = Open<TabPetSkillInfoContent>("PetSkillContent/PetSkillInfo");
        _ = Asked;
        for (var i = 0; i < 2; i++)
            Tap("LearnSkill/LearnBtn");
        Assert.Single(Asked);
        // The second tap was swallowed although the button never turned pale. Half a second later
        // a tap counts again.
        Assert.True(pane.learnBtn.LooksUsable);
        StepSeconds(0.5);
        Tap("LearnSkill/LearnBtn");
        Assert.Single(Asked);
    }

    [Fact]
    public void Without_points_the_button_is_pale_and_says_why()
    {
        Cage.CurrPet = Named("墨尾狸");
        var pane = Open<TabPetSkillInfoContent>("PetSkillContent/PetSkillInfo");
        // Pale is not dead: the button must go on taking clicks, or the player would never read
        // the reason.
        Assert.False(pane.learnBtn.LooksUsable);
        Tap("LearnSkill/LearnBtn");
        Assert.True(Reads("您的剩余技能点不足"));
    }

    [Fact]
    public void Only_the_chosen_series_has_its_name_in_ink()
    {
        Cage.CurrPet = Named("灯芯猫");
        var buttons = Open<TabPetSkillInfoContent>("PetSkillContent/PetSkillInfo").skillSeriesTable.Node.GetAllBelow<SkillSeriesBtn>();
        // The order is first, second, first again, so a caption must also lose the ink and regain
        // it.
        foreach (var chosen in buttons[..2].Append(buttons[0]))
        {
            Loop.Click(chosen.Node);
            Step();
            Assert.All(buttons[..2], button => Assert.Equal(button == chosen, button.skillSeriesName.Colour == button.ChosenCaptionColour));
        }
    }

    [Fact]
    public void A_book_teaches_a_series_and_a_full_pet_forgets_one()
    {
        Cage.CurrPet = Named("灯芯猫");
        var pane = Open<TabPetSkillInfoContent>("PetSkillContent/PetSkillInfo");
        Tap("Books");
        Study("ItemCell_20041", "该技能已领悟，无需再学");
        Study("ItemCell_20042", "成功领悟技能[-][f8c460]【雷霆】");
        Study("ItemCell_20012", "【生机】");
        Assert.Equal(2, PacketModel.Instance.getPropNumByID(20012));
        var known = Cage.CurrPet.petSkillDto!.skillSeriesDtos.ConvertAll(static series => series.skillSeriesId);
        // The third book finds the pet full: the count stays at three, and the new series 5 stands
        // last in place of a forgotten one.
        Assert.Equal((3, 5), (known.Count, known[^1]));
        // The page behind the window knows it, too.
        Assert.Equal(known, pane.skillSeriesTable.Node.GetAllBelow<SkillSeriesBtn>().Where(static button => button.Node.Active).Select(static button => button.skillSeriesDto!.skillSeriesId));

        void Study(string book, string answer)
        {
            // Something comes into the bag while he presses.
            var cell = Layer.AllBelow().Last(node => node.ActiveInHierarchy && node.Name == book);
            // Press and release are sent apart so that the gift changes the bag between them. The
            // release goes to the node found before the gift, so the cell must outlive the refresh
            // for the click to count.
            Loop.Touch(cell, InputKind.Press);
            Step();
            Server.Module<BackpackModule>().Give(Server.Player(Collector.Account), [new() { itemId = 24102, itemCount = 1 }], Trace.Present);
            Step();
            Loop.Touch(cell, InputKind.Release);
            Step();
            Tap("underStandBtn");
            // A book already known is refused at once, while others may ask first. The question is
            // confirmed only if the answer is not on screen yet.
            if (!Reads(answer))
                Confirm();
            Assert.True(Reads(answer), answer);
        }
    }
}
