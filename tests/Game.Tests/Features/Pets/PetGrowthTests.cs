/*
 * Tests how pets grow: feeding others to them at the altar, advancing a tier, pills, riding, and
 * drawing new attributes. Most tests arrange the state on the server or straight in the client's
 * cage, open a window, tap, and compare what it says with what both sides hold afterwards. Where
 * an object of the server is handed to the client it goes through Records.Copy, so that the two
 * sides do not share it. Many buttons ignore a second press that follows at once; the half seconds
 * between taps let the next one count.
 */
using Game.Tests.Server;
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Features;

public class PetGrowthTests : PetScreenTest
{
    GodAltarController OpenAltar(string pet)
    {
        ProxyGodAltarModule.Open();
        Step();
        Tap("godBgSprite");
        // The chooser opens on its first page, and this turns it once at most, so the pet has to
        // be on one of the first two pages.
        if (!Reads(pet))
            Tap("GodChosePanel/Rhs");
        TapPet(pet);
        return Layer.GetBelow<GodAltarController>()!;
    }

    [Fact]
    public void Devoured_pets_are_gone_at_once_and_give_experience()
    {
        var altar = OpenAltar("墨尾狸");
        // No more than bring the pet to the end of its tier.
        Tap("Auto");
        // This press follows too quickly to count. Otherwise it would clear the three that the
        // first one chose.
        Tap("Auto");
        Assert.True(Reads("材料: 3/6") && Reads("一键清除"));
        Assert.Contains("Lv1[-]                [FFFFFF]Lv", altar.tiplbl.Text);
        StepSeconds(0.5);
        // A refresh of the cage must not drop what lies on the altar, or the next press would
        // choose again and not clear.
        Cage.UpDate();
        Step();
        Tap("Auto");
        Assert.True(Reads("材料: 0/6") && Reads("一键选择"));
        StepSeconds(0.5);
        Tap("Auto");
        Tap("Devour");
        // The pets are still there while the question about wasted experience is open; confirming
        // it removes the three, which leaves 12.
        Assert.Equal(15, Cage.GetPetsCount());
        Assert.True(Reads("墨尾狸用不上全部经验"));
        Confirm();
        Assert.Equal(12, Cage.GetPetsCount());
        // The altar is locked while the effect plays, and it has to open again by itself.
        Assert.True(altar.effectLockCollider.Active);
        Step(150);
        Assert.False(altar.effectLockCollider.Active);
        Assert.Equal(Named("墨尾狸").grade, Cage.CurrPet!.grade);
        Assert.InRange(Cage.CurrPet.grade, 2, 12);
    }

    [Fact]
    public void The_offered_pets_stay_where_he_has_scrolled_them_to()
    {
        ProxyGodAltarModule.Open();
        Step();
        var list = Layer.GetBelow<PetChoices>()!.list;
        list.Amount = new(0, 1);
        Step();
        // The new pet makes the list rebuild itself, which must not throw it back to the top.
        Server.Module<PetModule>().Give(Server.Player(Collector.Account), 1001, Trace.Start);
        Step();
        Assert.InRange(list.Amount.Y, 0.5f, 1);
    }

    [Fact]
    public void Pets_devoured_without_an_answer_lie_no_longer_on_the_altar()
    {
        OpenAltar("墨尾狸");
        Tap("Auto");
        Assert.True(Reads("材料: 3/6"));
        var eaten = Layer.GetBelow<GodAltarController>()!.petGroup.Node.Children[0].Get<PetTextureCell>()!.getData()!;
        // The server is told directly, as if the client had asked and never heard back. The
        // refresh then has to take the eaten pet off the altar, leaving 2 of the 3.
        Server.Module<PetModule>().culture(Server.Player(Collector.Account), Named("墨尾狸").id, eaten.id);
        Cage.UpDate();
        Step();
        Assert.True(Reads("材料: 2/6"));
    }

    [Fact]
    public void Filled_places_of_the_altar_can_be_filled_anew()
    {
        var altar = OpenAltar("墨尾狸");
        // Tapping the pet on the altar opens the chooser for it again.
        TapPet("墨尾狸");
        Assert.NotNull(Layer.GetBelow<GodChosePanel>());
        ProxyChosePet.CloseGod();
        StepSeconds(0.5);
        Tap("Auto");
        Loop.Click(altar.petGroup.Node.Children[0]);
        Step();
        var material = Layer.GetBelow<MaterialChosePanel>()!.Node.GetBelow<MaterialPetCell>()!;
        Assert.True(material.SelectSprite.Active);
        // The first press takes the pet off. The second comes at once, as in a double click, and
        // must not choose it again.
        for (var press = 0; press < 2; press++)
        {
            Loop.Click(material.mPetTextureCell!.Node);
            Step();
        }
        Assert.False(material.SelectSprite.Active);
    }

    [Fact]
    public void At_the_end_of_its_tier_a_pet_advances()
    {
        var altar = OpenAltar("笋尖儿");
        Tap("Auto");
        Assert.True(Reads("开始进阶") && Reads("材料: 1/3"));
        // One material of three is not enough, so the press brings a message and nothing is spent.
        Tap("Devour");
        Assert.True(Reads("进阶需要三个同品阶宠物"));
        // The power after the advance is worked out beforehand, because the pet itself changes
        // when it advances.
        var power = Named("笋尖儿").initPower + Server.Tables.Find<Pet>(Named("笋尖儿").petId)!.evolvePowerGrowing;
        Assert.Equal($"[1eff2e]{power}[-]", altar.AttributesUp[0].Text);

        for (var i = 0; i < 2; i++)
            Server.Module<PetModule>().Give(Server.Player(Collector.Account), 1001, Trace.Start);
        // The button has just changed its words.
        StepSeconds(0.5);
        Tap("Auto");
        var friend = Cage.getPets()[^1];
        // A grade above the first makes the friend worth a question, and the question has to name
        // it with that level.
        friend.grade = 9;
        Tap("Devour");
        Assert.True(Reads($"不再回来：[ffffff]{friend.name}[-][FFFFFF]Lv9[-]。") && Reads("仍要进阶吗？"));
        Confirm();
        // 15 pets and 2 given make 17, and the three used up leave 14. The server is counted as
        // well, so that the client cannot have removed them on its own.
        Assert.Equal((2, power, 14), (Named("笋尖儿").level, Named("笋尖儿").initPower, Cage.GetPetsCount()));
        Assert.Equal(14, Server.Module<PetModule>().Count(Server.Player(Collector.Account)));
    }

    /// <summary>
    /// A fresh pet of a low tier goes without a question. One point of experience, a second level
    /// or tier 4 is enough to be asked; tier 3 is not, even for a god.
    /// </summary>
    [Theory]
    [InlineData("梅角羊", 1, 0, 1, false)]
    [InlineData("梅角羊", 1, 1, 1, true)]
    [InlineData("梅角羊", 2, 0, 1, true)]
    [InlineData("梅角羊", 1, 0, 3, false)]
    [InlineData("梅角羊", 1, 0, 4, true)]
    [InlineData("弦月照影鹿", 1, 0, 3, false)]
    [InlineData("弦月照影鹿", 1, 0, 6, true)]
    public void Nobody_whom_the_player_would_miss_goes_for_good_without_a_question(string name, int grade, int exp, int tier, bool isAsked)
    {
        var main = Named("柿子鸮");
        (main.level, main.grade) = (4, 12);
        // An empty line-up keeps the friend free to be chosen as material.
        PlayerModel.Instance.GetPlayer().lineupDto = new() { first = [], bench = [] };
        var friend = Named(name);
        // Main and friend alone remain in the client's cage, so the button can choose nobody else.
        Cage.removePet([.. Cage.getPets().Where(pet => pet != main && pet != friend).Select(static pet => pet.id)]);
        (friend.grade, friend.exp, friend.level) = (grade, exp, tier);
        OpenAltar("柿子鸮");
        Tap("Auto");
        _ = Asked;
        Tap("Devour");
        // The request is sent at once or held back until the question is answered, never both.
        Assert.Equal((isAsked, isAsked ? 0 : 1), (Reads("帮完这一回就回山里去"), Asked.Count));
    }

    [Fact]
    public void Pets_that_are_needed_in_the_line_up_are_told_of()
    {
        OpenAltar("笋尖儿");
        Tap("Auto");
        Assert.True(Reads("材料: 1/3"));
        ProxyGodAltarModule.Close();
        // This is the one pet that would do as material. Putting it into the line-up leaves the
        // altar with nothing to choose freely.
        var friend = Assert.Single(Cage.getMaterialPets(Named("笋尖儿"), isGod: false, isAdvance: true));
        PlayerModel.Instance.GetPlayer().lineupDto!.bench.Add(new() { petDto = friend });
        OpenAltar("笋尖儿");
        Assert.True(Reads("（阵容里有"));
        Tap("Auto");
        // Agreeing leads to the team tab, where the line-up can be changed.
        Confirm();
        Assert.Equal(UITabViewController.Tab_Pet_Team, ProxyMainModule.CurrTabType);
    }

    [Fact]
    public void A_pet_that_is_full_is_fed_nothing()
    {
        var crane = Named("丹羽鹤");
        (crane.level, crane.grade) = (9, 51);
        // One point below the need of level 51 is the most that the pet can hold. Leaving 1200
        // points of room lets the window offer 3 pills at most.
        crane.exp = PetExperience.GetPetNeedExp(crane, 51)!.Value - 1 - 1200;
        ProxyPetAddExpModule.OpenBatchUseAddPetExp(PacketModel.Instance.getData()!.Find(static stack => stack.itemId == 24120)!, crane);
        Step();
        Assert.Equal(("3", true), (Layer.GetBelow<BuyAndSellController>()!.countLabel.Value, Reads("(1 ~ 3)")));
        ProxyShopModule.CloseBuyOrSell();
        // Now a single point of room is left. That still allows one material, although most of its
        // experience would go to waste.
        crane.exp += 1199;
        var altar = OpenAltar("丹羽鹤");
        Tap("Auto");
        Assert.True(altar.Devour.IsUsable && Reads("材料: 1/6"));
        // The last point fills the pet, so the altar has to take nothing and say why.
        crane.exp++;
        ProxyGodAltarModule.Close();
        altar = OpenAltar("丹羽鹤");
        Tap("Auto");
        Assert.True(!altar.Devour.IsUsable && Reads("材料: 0/6") && Reads("妖灵等级太高，请先提升人物等级"));
    }

    /// <summary>
    /// The pill gives 20,000 points, as 9,999 of room lose 10,001. The question comes when more
    /// than half is lost; with 10,000 of room exactly half is, and the pill goes at once.
    /// </summary>
    [Theory]
    [InlineData(9_999, true)]
    [InlineData(10_000, false)]
    public void Who_would_waste_most_of_a_pill_is_asked_first(int room, bool isAsked)
    {
        var crane = Named("丹羽鹤");
        (crane.level, crane.grade) = (9, 51);
        crane.exp = PetExperience.GetPetNeedExp(crane, 51)!.Value - 1 - room;
        Cage.CurrPet = crane;
        ProxyPetAddExpModule.Open();
        Step();
        Loop.Click(Layer.GetAllBelow<ItemCell>().Last(static cell => cell.dto?.itemId == 24121).Node);
        _ = Asked;
        Tap("useBtn");
        Assert.Equal((isAsked, isAsked ? 0 : 1), (Reads("丹羽鹤用不上全部经验，其中10001点会散去"), Asked.Count));
        if (!isAsked)
            return;
        Confirm();
        Assert.Single(Asked, static request => request.StartsWith("/backpack/applyToPet", StringComparison.Ordinal));
        // After the last pill his next press would feed something else.
        var (keeper, bag) = (Server.Player(Collector.Account), Server.Module<BackpackModule>());
        // The server takes the remaining pills away. The choice must not move on to another item,
        // so the use button disappears.
        bag.Take(keeper, 24121, bag.Count(keeper, 24121), 0);
        Step();
        Assert.False(Layer.GetBelow<PetExpAddContent>()!.useBtn.Node.Active);
    }

    /// <summary>
    /// In the first case the tier holds the pet at level 12. In the second the player does: his
    /// grade of 46 and the 5 levels allowed above it make 51.
    /// </summary>
    [Theory]
    [InlineData(1, 12, "灯芯猫品阶提升后可提高等级上限")]
    [InlineData(9, 51, "灯芯猫不能超过人物5级")]
    public void The_player_is_told_why_a_pet_stays_at_its_level(int tier, int grade, string reason)
    {
        var keeper = Server.Player(Collector.Account);
        keeper.Record.grade = 46;
        var pet = Server.Module<PetModule>().Find(keeper, Named("灯芯猫").id);
        pet.level = tier;
        pet.grade = grade;
        pet.exp = 10;
        Cage.UpDatePet(Records.Copy(pet));
        // More experience than the level can hold is given on the server, and both sides must then
        // agree on what was kept.
        Server.Module<PetModule>().GainExp(keeper, pet.id, 1_000_000);
        Step();
        Assert.True(Reads(reason));
        Assert.Equal((pet.grade, pet.exp), (Named("灯芯猫").grade, Named("灯芯猫").exp));
    }

    [Fact]
    public void A_pet_fed_to_a_level_that_there_is_not_costs_no_time()
    {
        var fed = Records.Copy(Named("灯芯猫"));
        (fed.grade, fed.exp) = (int.MaxValue, 0);
        Server.Script("/backpack/applyToPet", Answers.Reply(() => fed));
        var isFed = false;
        PetFood.Give(PacketModel.Instance.getData()![0], 1, Named("灯芯猫"), _ => isFed = true);
        Step();
        Assert.True(isFed);
    }

    [Fact]
    public void Only_the_first_ride_is_to_be_paid_for()
    {
        IllustrationManager.Instance.SetUp();
        Step();
        LayerManager.AddScreen("Prefabs/Module/MainView/TabView/TabPlayerContent/PlayerPetMountContentPane", -10);
        Step();
        Assert.True(Reads("踏浪小雷蛟") && Reads("购买"));
        _ = Asked;
        // The refused ride is asked for but not paid, so the price is asked again at the next try.
        Server.Script("/mount/rideOn", Answers.Error("它不肯"));
        Tap("PetRidingButton");
        Assert.True(Reads("需要花费980元宝"));
        Confirm();
        Assert.Equal(["/mount/rideOn 1011"], Asked);
        Assert.True(Reads("它不肯"));
        var gold = PlayerModel.Instance.GetWealth().gold;
        Tap("PetRidingButton");
        Confirm();
        // One round gets off and the next gets on again. The second tap in a round comes too
        // quickly to send anything, and no question appears, because the mount has been paid for.
        foreach (var _ in (string[])["off", "on"])
        {
            StepSeconds(0.5);
            Tap("PetRidingButton");
            Tap("PetRidingButton");
        }
        Assert.Equal(["/mount/rideOn 1011", "/mount/rideOff", "/mount/rideOn 1011"], Asked);
        // The gold was read after the refusal, so 980 is the price of one purchase over all the
        // rides.
        Assert.Equal(gold - 980, PlayerModel.Instance.GetWealth().gold);
    }

    [Theory]
    [InlineData("踏浪小雷蛟", 0)]
    [InlineData("灯芯猫", 0)]
    [InlineData("云冠雀", 10)]
    [InlineData("梅角羊", 3)]
    public void Nothing_better_than_the_best_is_drawn(string name, int mushrooms)
    {
        var (keeper, pets) = (Server.Player(Collector.Account), Server.Module<PetModule>());
        var pet = pets.Find(keeper, Named(name).id);
        Server.Module<BackpackModule>().Give(keeper, [new() { itemId = 24101, itemCount = 99 }], Trace.Present);
        // The mushrooms are fed on the server, so the copy handed to the cage below already has
        // their effect in it.
        if (mushrooms > 0)
            pets.Feed(keeper, pet.id, Server.Tables.Find<Props>(24122)!, mushrooms);
        Cage.UpDatePet(Records.Copy(pet));
        Cage.CurrPet = Named(name);
        // Dice that roll close to 1 give the highest values, which must not exceed the best that
        // the window names.
        Server.Dice = new Fate(0.999);
        ProxyPetPropertyResetModule.Open();
        Step();
        Tap("Shuffle");
        var window = Layer.GetBelow<PetPropertyResetController>()!;
        // The first of the new labels has no counterpart among the tips. Colour marks are cut
        // away, as the last part after a bracket is the bare value.
        Assert.Equal(window.tipInfoList.Select(static label => label.Text), window.newInfoList.Skip(1).Select(static label => label.Text.Replace("[-]", "").Split(']')[^1]));
    }

    [Fact]
    public void Gold_is_taken_for_missing_pills_when_the_player_knows_the_price()
    {
        const int Pill = 24101, Needed = 5;
        var (keeper, bag) = (Server.Player(Collector.Account), Server.Module<BackpackModule>());
        // Six pills stay in the bag. The first draw takes five, and the one left over makes the
        // next draw short by four.
        bag.Take(keeper, Pill, bag.Count(keeper, Pill) - Needed - 1, Trace.Use);
        Cage.CurrPet = Named("灯芯猫");
        ProxyPetPropertyResetModule.Open();
        Step();
        Tap("checkBox");
        var gold = keeper.Record.wealth!.gold;
        Tap("Shuffle");
        // Four missing pills cost 320, which is 80 for one. With none left it is five times 80, or
        // 400.
        Assert.True(Reads("1[-]/5") && Reads("消耗320元宝"));
        StepSeconds(0.5);
        Tap("Shuffle");
        Assert.True(Reads("再洗一次要花320元宝"));
        Assert.Equal(gold, keeper.Record.wealth.gold);
        Confirm();
        Assert.Equal(gold - 320, keeper.Record.wealth.gold);
        StepSeconds(0.5);
        // The price has changed since he agreed to 320, so he is asked again. The draw after this
        // one costs 400 as well and goes without a question.
        Tap("Shuffle");
        Assert.True(Reads("再洗一次要花400元宝"));
        Confirm();
        StepSeconds(0.5);
        Tap("Shuffle");
        // 320 + 400 + 400 = 1120.
        Assert.Equal(gold - 1120, keeper.Record.wealth.gold);
    }

    /// <summary>
    /// A refusal leaves the drawn attributes on offer, and so does a bare agreement without a
    /// changed pet. When the answer is lost the server may have replaced them or not, and the
    /// window stops offering them.
    /// </summary>
    [Theory]
    [InlineData("Shuffle", "/pet/refreshQualification", "refused", true)]
    [InlineData("Replace", "/pet/replaceQualification", "refused", true)]
    [InlineData("Replace", "/pet/replaceQualification", "agreed", true)]
    [InlineData("Replace", "/pet/replaceQualification", "lost", false)]
    public void New_attributes_stay_unless_nobody_knows_what_the_server_has(string button, string request, string answer, bool stay)
    {
        Cage.CurrPet = Named("灯芯猫");
        ProxyPetPropertyResetModule.Open();
        Step();
        var window = Layer.GetBelow<PetPropertyResetController>()!;
        Tap("Shuffle");
        Server.Script(request, answer switch
        {
            "refused" => Answers.Error("稍后再试"),
            "agreed" => Answers.Reply(static () => new SuccessResponse()),
            _ => Answers.CutLink,
        });
        Tap(button);
        Assert.Equal(stay, window.varContent.Active);
        if (!stay)
            return;
        // Where they stayed, they can still be taken with the next press, which the server answers
        // itself.
        Tap("Replace");
        Assert.False(window.varContent.Active);
    }

    [Fact]
    public void New_attributes_wait_until_they_are_taken()
    {
        Cage.CurrPet = Named("灯芯猫");
        ProxyPetPropertyResetModule.Open();
        Step();
        var window = Layer.GetBelow<PetPropertyResetController>()!;
        Assert.False(window.varContent.Active);
        // He has to see what has come before it goes.
        Tap("Shuffle");
        Tap("Shuffle");
        Assert.True(window.varContent.Active);
        // A draw takes five pills. If the second press had counted, 33 would be left.
        Assert.Equal(38, PacketModel.Instance.getPropNumByID(24101));
        Tap("Replace");
        Assert.False(window.varContent.Active);
        // The taken values have to show as the present ones. The number stands after the first
        // colour mark of the label.
        Assert.Equal(Named("灯芯猫").initPower.ToString(), window.preInfoList[1].Text.Split("[-]")[1]);
    }
}
