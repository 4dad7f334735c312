/*
 * Follows the pointer of the guides from PointTo until its target is clicked or given up. Point
 * sets it on a target with two callbacks that note "clicked" or "paused" in _told. Told hands out
 * these notes and empties the list, so an expected text covers just what has happened since the
 * last reading. A forced target is moved to the depth of the pointer and has to be back at its own
 * depth when the guide is over.
 */
namespace Game.Tests.Features;

public class GuidePointerTests : GuideTest
{
    readonly List<string> _told = [];

    SceneObject Draw => Button("TopRightAnchor/TopRightFuncBtnGrid/PetDrawBtn");

    [Fact]
    public void A_forced_target_is_all_that_can_be_clicked_and_comes_back_to_its_place()
    {
        var menu = Button("BottomLeftAnchor/MainBtn/OpenGroup");
        // Forcing changes the depth of the button itself, so the old one is noted first. The tap
        // on the menu button must then do nothing, which shows in the menu staying open.
        var depth = Draw.Position.Z;
        Point(Draw, isForced: true);
        Step();
        Tap("MainBtn/Button");
        Assert.True(menu.Active);
        Assert.Equal((true, Pointer.Node.Position.Z), (Pointer.IsForceMode(), Draw.Position.Z));
        Tap("PetDrawBtn");
        Assert.Equal(("clicked", false, depth), (Told, Pointer.IsForceMode(), Draw.Position.Z));
        Assert.NotNull(SceneObject.Find("PetDrawEx2Prefab(Clone)"));

        // One target after the other, without a click.
        ProxyPetDrawModule.Close();
        Point(Draw, isForced: true);
        Point(Button("BottomLeftAnchor/MainBtn/Button"));
        Step();
        Assert.Equal((false, depth), (Pointer.IsForceMode(), Draw.Position.Z));
    }

    [Fact]
    public void The_veil_leaves_a_forced_target_bright()
    {
        Point(Draw, isForced: true);
        Step();
        var (veil, button) = (Pointer.Veil.Node, Draw.Get<BoxCollider>()!.Box);
        // The order of the names fixes the indexes used below: 0 left, 1 right, 2 below, 3 above.
        // Pieces and button corners are both measured in the space of the veil, or they could not
        // be compared.
        var room = Array.ConvertAll(["Left", "Right", "Below", "Above"], name => veil.FindChild(name)!.BoundsOfWidgets(veil));
        var (low, high) = (veil.ToLocal(button.Centre - button.Extents), veil.ToLocal(button.Centre + button.Extents));
        Assert.True(room[0].Max.X < low.X && room[1].Min.X > high.X && room[2].Max.Y < low.Y && room[3].Min.Y > high.Y, string.Join("; ", room) + $" {low} {high}");
    }

    /// <summary>
    /// A target that is hidden or destroyed is given up within one step. One that is still there
    /// but out of reach is given up only after three seconds.
    /// </summary>
    [Theory]
    [InlineData("is hidden", 0)]
    [InlineData("is destroyed", 0)]
    [InlineData("takes no clicks", 3)]
    [InlineData("is off the screen", 3)]
    [InlineData("is covered by a talk", 3)]
    public void A_forced_target_out_of_reach_sets_the_player_free(string what, double patience)
    {
        Point(Draw, isForced: true);
        Step();
        switch (what)
        {
            case "is hidden": Draw.Parent!.Active = false; break;
            case "is destroyed": Draw.Destroy(); break;
            case "takes no clicks": Draw.Get<BoxCollider>()!.Enabled = false; break;
            case "is off the screen": Draw.Parent!.LocalPosition += new System.Numerics.Vector3(4000, 0, 0); break;
            case "is covered by a talk": Cover(LayerManager.Layer_Dialogue); break;
        }
        StepSeconds(patience);
        Step();
        Assert.Equal(("paused", false, ""), (Told, Pointer.IsForceMode(), Tip));
    }

    /// <summary>As when the link is lost.</summary>
    [Fact]
    public void A_question_can_be_answered_before_a_forced_target()
    {
        Point(Draw, isForced: true);
        var answer = "";
        WindowManager.openConfirmWindowUserDefault("网络中断了", "尝试重连", () => answer = "again", "重新游戏", SecondButton.Acts(() => answer = "login"));
        // Four seconds are more than the three after which a talk over the target ends the guide,
        // yet under a question the target stays forced.
        StepSeconds(4);
        Confirm();
        Assert.Equal(("again", "", true), (answer, Told, Pointer.IsForceMode()));
        Tap("PetDrawBtn");
        Assert.Equal(("clicked", false), (Told, Pointer.IsForceMode()));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_hint_lies_behind_a_question(bool isForced)
    {
        Point(Draw, isForced: isForced);
        Step();
        var depth = Pointer.GuideTip.Node.Position.Z;
        WindowManager.showMessageBox("您的账号已在别处登录");
        Step();
        var (hint, question) = (Pointer.GuideTip.Node.Position.Z, SceneObject.FindAny<RoundWindowView>()!.Node.Position.Z);
        // A smaller Z lies nearer to the player, so the hint has its place between the question
        // and the button.
        Assert.True(hint > question && hint < Draw.Position.Z, $"{hint} {question}");
        WindowManager.CleanAllView();
        Step(2);
        Assert.Equal((depth, "点击这里"), (Pointer.GuideTip.Node.Position.Z, Tip));
    }

    [Fact]
    public void Neither_a_battle_nor_a_logout_leaves_the_sheet_behind()
    {
        var depth = Draw.LocalPosition.Z;
        Point(Draw, isForced: true);
        UIManager.Instance.EnterBattleMode();
        Step();
        Assert.False(Pointer.IsForceMode());
        // A battle that teaches something shows the pointer, not what it had to say about the world.
        UIManager.Instance.ShowPointerInBattle();
        Step();
        Assert.Equal(("", false), (Tip, Pointer.IsForceMode()));
        // Time in the battle does not count against the target: neither callback is called, and
        // the target is forced again once the battle is over.
        StepSeconds(4);
        UIManager.Instance.ExitBattleMode(needStartWorld: false);
        Step();
        Assert.Equal(("", true), (Told, Pointer.IsForceMode()));

        var sheet = Pointer.BoxColliderSprite;
        // The target must not stay at the depth of a pointer that is gone. Destroying the node
        // takes the sheet along and puts the button back, and the later click on it is no longer
        // reported.
        Pointer.Node.Destroy();
        Step();
        Assert.Equal((false, depth), (sheet.IsAlive(), Draw.LocalPosition.Z));
        Tap("PetDrawBtn");
        Assert.Equal(("", true), (Told, SceneObject.Find("PetDrawEx2Prefab(Clone)") is not null));
    }

    [Fact]
    public void A_hint_gives_up_after_its_seconds_and_a_kept_one_waits_behind_a_screen()
    {
        Point(Draw, seconds: 3);
        // A guide of 3 seconds still shows after 3.5 and is gone after 3.5 + 0.7 = 4.2, so the
        // check leaves some room on both sides.
        StepSeconds(3.5);
        Assert.Equal(("点击这里", ""), (Tip, Told));
        StepSeconds(0.7);
        Assert.Equal(("", "paused"), (Tip, Told));

        Point(Draw, isKept: true);
        Pointer.HideGuide();
        Step();
        Assert.Equal("", Tip);
        Pointer.CheckGuide();
        Step();
        Assert.Equal("点击这里", Tip);
        Tap("PetDrawBtn");
        Assert.Equal("clicked", Told);
        // A kept guide outlasts its click. It is still there to be paused when the pointer is sent
        // to nothing.
        Point(null);
        Assert.Equal("paused", Told);

        // What the click itself takes away has been clicked all the same.
        Point(SceneObject.Find("PetDrawEx2Prefab(Clone)")!.FindBelow("CloseButton"));
        Tap("CloseButton");
        Assert.Equal(("clicked", true), (Told, SceneObject.Find("PetDrawEx2Prefab(Clone)") is null));
    }

    /// <summary>A screen may not be open to the player, or not be there at all.</summary>
    [Fact]
    public void No_guide_holds_a_player_who_can_not_follow_it()
    {
        Hud.FindChild("TopRightAnchor")!.Active = Hud.FindChild("TopLeftAnchor")!.Active = Hud.FindChild("BottomLeftAnchor")!.Active = false;
        Lines.Clear();
        // Reflection finds the concrete guides, so a new subclass is tried here without further
        // work, but it needs a public constructor without parameters. With the three anchors
        // hidden, force must have ended after 8 seconds and the tip after 8 + 62 = 70.
        foreach (var kind in typeof(BaseGuideAction).Assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(BaseGuideAction)) && !type.IsAbstract))
        {
            var guide = (BaseGuideAction)Root.Add((Component)Activator.CreateInstance(kind)!);
            guide.Excute();
        }
        StepSeconds(8);
        Assert.False(Pointer.IsForceMode());
        StepSeconds(62);
        Assert.Equal("", Tip);
        Assert.DoesNotContain(Lines, static line => line.Contains("GuideManager", StringComparison.Ordinal));
    }

    string Told
    {
        get
        {
            var told = string.Join(' ', _told);
            _told.Clear();
            return told;
        }
    }

    void Cover(int depth)
    {
        var screen = new SceneObject("Talk", Layer) { LocalPosition = new(0, 0, depth) };
        // The sheet needs the layer of the other pieces to be hit in their place. Its collider of
        // 6000 by 6000 then takes the clicks meant for what lies behind it.
        screen.SetLayerBelow(Layer.Layer);
        screen.Add(new BoxCollider { Size = new(6000, 6000, 1) });
    }

    void Point(SceneObject? target, bool isForced = false, bool isKept = false, int seconds = 60) =>
        Pointer.PointTo(target, () => _told.Add("clicked"), () => _told.Add("paused"), forceGuide: isForced, keepGuide: isKept, guideTimeCount: seconds);
}
