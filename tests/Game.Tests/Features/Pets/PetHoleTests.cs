/*
 * Checks the star holes where a pet gains experience and intimacy: using a hole, paying to end its
 * wait, opening the next one, and the limits on what a pet can reach. Most tests call OpenHoles,
 * tap a hole, a pet and a tool, and then compare labels, requests and the player's goods. Some
 * turn to the practice server directly, either to see its own state or to change it without the
 * client knowing. The last theory needs no window and works out experience from rows that it lays
 * down itself.
 */
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Features;

public class PetHoleTests : PetScreenTest
{
    /// <summary>
    /// The ids that requests carry run against the numbers of the nodes: Hole1 sends 8, Hole2 sends
    /// 7, and Hole3 is the one below.
    /// </summary>
    const int Yaoguang = 8, Kaiyang = 7;

    /// <summary>
    /// The client's clock is set from the clock of the loop, in milliseconds, so that countdowns
    /// and steps agree.
    /// </summary>
    public PetHoleTests() => SystemTimeManager.UpdateTime(Loop.Clock.GetUtcNow().ToUnixTimeMilliseconds());

    static LingxiBeidouManager Holes => LingxiBeidouManager.Instance;

    LingxiBeidouController Window => Layer.GetBelow<LingxiBeidouController>()!;

    string Status(string hole) => Window.Node.FindChild(hole)!.Get<LingxiBeidouHole>()!.statusLabel.Text;

    /// <summary>
    /// The holes are asked for and get a step to arrive before the window opens. The last read
    /// empties Asked, so a test sees none of these requests among its own.
    /// </summary>
    void OpenHoles()
    {
        Holes.AskForHoles();
        Step();
        ProxyLingxiBeidouModule.Open();
        Step();
        _ = Asked;
    }

    /// <summary>
    /// No tool is tapped, so the request carries tool 1.
    /// </summary>
    void Grow(string hole, string pet)
    {
        Tap(hole);
        TapPet(pet);
        Tap("ToolParent/ConfirmButton");
    }

    [Fact]
    public void A_pet_grows_at_once_and_the_star_gathers_anew()
    {
        OpenHoles();
        Assert.Equal(("灵气充沛", true), (Status("Hole1"), Holes.showTipMark));
        var (sheep, wealth) = (Named("梅角羊"), PlayerModel.Instance.GetWealth());
        // Plain numbers are taken now, because the pet and the purse are read again after the
        // growth.
        var (exp, intimate, gold, silver) = (sheep.exp, sheep.intimate, wealth.gold, wealth.silver);
        Tap("Hole1");
        // The choice changes before it is confirmed. The request must name the pet tapped last and
        // not the first one.
        TapPet("丹羽鹤");
        StepSeconds(0.5);
        TapPet("丹羽鹤");
        TapPet("梅角羊");
        // Index 1 is the second tool, which is the 2 at the end of the request and costs the 1000
        // silver checked below.
        Loop.Click(Layer.GetAllBelow<PetGrowthToolItem>()[1].Node);
        Tap("ToolParent/ConfirmButton");
        Assert.Equal([$"/pet/petGrowth {sheep.id} 8 2"], Asked);
        // Twelve periods at level 44.
        Assert.Equal((exp + 12 * 1056, intimate + 6, silver - 1000), (Named("梅角羊").exp, Named("梅角羊").intimate, PlayerModel.Instance.GetWealth().silver));
        Assert.Equal((false, false), (Holes.isFull, Holes.showTipMark));
        Step(GameLoop.FramesPerSecond);
        Assert.EndsWith("\n00 : 59 : 58", Status("Hole1"));

        // The countdown goes on without the screen, which shows it again.
        ProxyLingxiBeidouModule.Close();
        ProxyLingxiBeidouModule.Open();
        Step();
        Tap("Hole1");
        Assert.True(Reads("需要花费\n24元宝"));
        Confirm();
        Step();
        Assert.Equal(("灵气充沛", true, gold - 24), (Status("Hole1"), Holes.showTipMark, PlayerModel.Instance.GetWealth().gold));
        // Asks the server past the client: the wait must be over there too, not just on the label.
        Assert.Equal(0, Server.Module<PetModule>().petGrowthEnter(Server.Player(Collector.Account)).growths.Find(static hole => hole.holeId == Yaoguang)!.lastCdTimes);
    }

    [Fact]
    public void Who_comes_from_the_valley_is_back_there_afterwards()
    {
        // At this grade the tower in the valley is still covered. The player's real grade, put
        // back below, takes the cover away.
        const int BeforeTower = 17;
        var player = PlayerModel.Instance.GetPlayer();
        (var grade, player.grade) = (player.grade, BeforeTower);
        ProxyMainModule.OpenDongfu();
        Step();
        // The star window is opened from the valley here, so closing it must bring
        // DongfuController back, or the next lookup finds nothing.
        Tap("lxbd_button");
        Tap("CloseButton");
        var tower = Layer.GetBelow<DongfuController>()!.syt_button;
        Assert.True(tower.Closed.ActiveInHierarchy);
        // The mist clears before his eyes.
        player.grade = grade;
        // The player already has the new grade, and the call is given the one he came from.
        PlayerModel.Instance.UpdateGrade(BeforeTower);
        Assert.False(tower.Closed.Active);
    }

    [Theory]
    [InlineData(1, 12, "这是它这一阶的最高等级")]
    [InlineData(9, 51, "妖灵不能超过人物5级")]
    public void No_star_promises_a_level_that_a_pet_cannot_reach(int tier, int grade, string reason)
    {
        // The two cases meet different limits: tier 1 ends at grade 12, while the pet of tier 9 is
        // held back by the level of its owner.
        var pet = Named("灯芯猫");
        (pet.level, pet.grade, pet.intimate) = (tier, grade, 999);
        // One point short of the next grade, so any gain would lift the pet past its limit if
        // nothing held it.
        pet.exp = PetExperience.GetPetNeedExp(pet, grade)!.Value - 1;
        OpenHoles();
        Assert.Equal("灯芯猫", LingxiBeidouPetController.GrowingPets()[^1].name);
        Tap("Hole1");
        // The pet is the last of the list and may stand on a later page, which is turned to when
        // its name cannot be read yet.
        if (!Reads("灯芯猫"))
            Tap("PetChosePanel/Rhs");
        TapPet("灯芯猫");
        var window = Layer.GetBelow<LingxiBeidouPetController>()!;
        Assert.Equal(("Lv " + grade, false), (window.toLevelLabel.Text, window.ConfirmButton.IsUsable));
        Assert.True(Reads(reason));
        // Intimacy starts at 999 and a gain of 1 is promised. The end of the pattern keeps a 1
        // that begins a longer number from passing.
        Assert.Matches("获得亲密度 1(\n|$)", window.petResultLabel.Text);
    }

    [Fact]
    public void One_star_leads_to_the_next()
    {
        OpenHoles();
        Tap("Hole3");
        Assert.True(Reads("需先开启开阳星"));
        Tap("Hole2");
        Assert.True(Reads("开启开阳星需要消耗50元宝"));
        // The scripted error serves one request: the second try below is answered normally and
        // costs the 50 gold.
        Server.Script("/pet/openPetGrowthHole", Answers.Error("云遮住了星"));
        Confirm();
        Assert.True(Reads("云遮住了星"));
        Tap("Hole2");
        var gold = PlayerModel.Instance.GetWealth().gold;
        Confirm();
        // With hole 7 open, hole 6 can be opened, which was refused at the start of the test.
        Assert.Equal((true, true, gold - 50), (Holes.HasOpen(Kaiyang), Holes.CanOpen(Kaiyang - 1), PlayerModel.Instance.GetWealth().gold));
        Assert.True(Window.Node.FindChild("Hole1")!.Get<LingxiBeidouNormalHole>()!.linkCompleteSprite!.Active);
        Tap("VipSlot");
        Assert.True(Reads("需要VIP2才可以开启"));
        Tap("WindowPrefab/Cancel");
        PlayerModel.Instance.UpdateVip(new() { vipId = 2 });
        Assert.Equal("灵气充沛", Status("VipSlot"));

        // A link that breaks leaves the stars usable.
        Server.Script("/pet/petGrowth", Answers.CutLink);
        Grow("Hole2", "丹羽鹤");
        Assert.EndsWith(" 7 1", Asked[^1]);
        Grow("Hole1", "丹羽鹤");
        Assert.True(Reads("请求超时"));
    }

    [Fact]
    public void Holes_that_did_not_come_at_the_login_come_with_the_screen()
    {
        // The first request for the holes fails, so the client knows none when the window opens.
        Server.Script("/pet/petGrowthEnter", Answers.Error("稍后再试"));
        Holes.AskForHoles();
        Step();
        // The server starts a wait that the client is not told of. Hole1 can show a countdown only
        // if opening the window asks for the holes again.
        Server.Module<PetModule>().petGrowth(Server.Player(Collector.Account), Named("丹羽鹤").id, Yaoguang, 1);
        ProxyLingxiBeidouModule.Open();
        Step();
        Assert.StartsWith("[549686]灵气补充中:[-]", Status("Hole1"));
    }

    /// <summary>
    /// A period is 300 seconds and a rate of 10000 stands for one. 3600 seconds are 12 periods and
    /// 12 * 7 = 84; one second more begins a 13th and gives 91. 299 seconds count as one period,
    /// and 7 * 1.5 = 10.5 comes out as 11. In the last case 2 * 100 * 1.5 = 300.
    /// </summary>
    [Theory]
    [InlineData(3600, 10000, 10000, 7, 84)]
    [InlineData(3601, 10000, 10000, 7, 91)]
    [InlineData(299, 15000, 10000, 7, 11)]
    [InlineData(600, 10000, 15000, 100, 300)]
    public void Every_period_that_has_begun_counts(int seconds, int toolRate, int holeRate, int perPeriod, int exp)
    {
        Rows(new PetGrade { id = 1, needExp = [1_000_000], petGrowBaseExp = perPeriod }, new StaticConfig { id = QVStaticConfigs.PET_GROWTH_FACTOR, value = "300" });
        Assert.Equal(exp, PetGrowth.ExpOf(new PetDto { grade = 1 }, new() { cdTime = seconds, addRateMulit = holeRate }, new() { rateMulit = toolRate }));
    }
}
