/*
 * Drives interface pieces on a headless layer and checks the drawings they use. The widget tests
 * build a small node tree under Layer, add the component, let time pass with Step or StepSeconds,
 * and read back text, alpha or position. The picture tests open no screen: they walk the sample
 * tables or the prefab XML and look the icons up in the atlases. A new table row or prefab button
 * can therefore fail here without any change to the code.
 */
using System.Numerics;
using System.Xml.Linq;
using Game.App;
using PracticeServer;

namespace Game.Tests.UI;

public class WidgetTests : ScreenTest
{
    /// <summary>
    /// Collects what the callbacks report, in order, so that both their number and their timing can
    /// be compared.
    /// </summary>
    readonly List<string> _calls = [];

    [Fact]
    public void A_text_is_typed_and_can_be_finished_at_once()
    {
        var label = Layer.AddChild("text").Add<Label>();
        // The callback notes the label's text at the moment it runs, which shows whether the text
        // was complete by then.
        var text = new Distext(label, 0.1f, () => _calls.Add(label.Text));
        var other = new Distext(Layer.AddChild("other").Add<Label>(), 0.1f);
        text.Play("山海经");
        other.Play("一");
        // At 0.1 seconds a character, 0.25 seconds show two of the three; after 0.35 the text is
        // finished. The second text runs alongside and must not disturb the first.
        StepSeconds(0.25);
        Assert.Equal("山海", label.Text);
        StepSeconds(0.1);
        Assert.False(text.IsPlaying());
        text.Play("契印山河");
        // No time passes from here to Destroy. The expected list holds the text that was cut short
        // and the empty one, but not the last, which is destroyed before its first character is
        // due.
        text.GotoEnd();
        text.Play("");
        text.Play("又");
        text.Destroy();
        StepSeconds(0.2);
        Assert.Equal(["山海经", "契印山河", ""], _calls);
    }

    /// <summary>
    /// Ranges count from 0 and include their end. With 23 items at 10 a page, page 3 starts at 20
    /// and stops at 22, the last item, rather than at 29.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 9, true, false)]
    [InlineData(2, 10, 19, false, false)]
    [InlineData(3, 20, 22, false, true)]
    public void Pages_know_their_items(int page, int start, int end, bool isFirst, bool isLast)
    {
        var pages = Summary.create(0, 0, page, 10);
        pages.setTotal(23);
        Assert.Equal((3, new Summary.Range(start, end)), (pages.getTotalPage(), pages.getRange()));
        Assert.Equal((isFirst, isLast), (pages.isFirstPage(), pages.isLastPage()));
    }

    [Fact]
    public void Dots_show_the_page_and_stand_in_the_middle()
    {
        var node = Layer.AddChild("dots");
        node.Add<Grid>().CellSize = new Vector2(25, 25);
        var dots = node.Add<UIPageGroup>();
        dots.atlas = Resources.Load<Atlas>("Common")!;
        for (var i = 0; i < 4; i++)
            dots.AddPage();
        dots.SetCurrentPage(1);
        // Pages count from 0, so 4 is past the last of four dots. The call must change nothing:
        // the second dot stays lit.
        dots.SetCurrentPage(4);
        dots.RefreshLayoutEx();
        Assert.Equal([0.5f, 1, 0.5f, 0.5f], node.GetAllBelow<Sprite>().Select(static dot => dot.Alpha));
        // Four cells of 25 put the last dot 75 from the first. The row moves left by half of that,
        // 37.5 without its fraction, to stand in the middle.
        Assert.Equal((-37, "0000000004", 75), (node.LocalPosition.X, node.Child(3).Name, node.Child(3).LocalPosition.X));
        dots.ClearPage();
        // No step lies in between, so ClearPage has to take the children away at once.
        Assert.Equal((0, 0), (dots.GetPageCount(), node.ChildCount));
    }

    /// <summary>
    /// The number picks the atlas, and a file ending is dropped before the sprite is looked up. An
    /// empty icon falls back to sprite 0 of the base atlas.
    /// </summary>
    [Theory]
    [InlineData("6003.png", "ItemIconAtlas", "6003")]
    [InlineData("3000", "SkillIconAtlas", "3000")]
    [InlineData("1001", "PetIconAtlas", "1001")]
    [InlineData("", "BaseIconAtlas", "0")]
    public void An_icon_comes_from_the_atlas_of_its_number(string icon, string atlas, string name)
    {
        var sprite = Layer.AddChild("icon").Add<Sprite>();
        sprite.Node.Add<IconAtlasSprite>().UpdateIcon(icon);
        Assert.Equal((atlas, name), (sprite.Atlas!.Name, sprite.SpriteName));
    }

    [Fact]
    public void Somebody_has_drawn_the_icon_of_each_thing_and_skill()
    {
        // Only states may lack an icon and are then left out. An empty icon on an item, skill or
        // trick is looked up like the others.
        var rows = Tables.Sample;
        (string Name, string Icon)[] shown =
        [
            .. rows.All<GeneralItem>().Select(static thing => (thing.name, thing.icon)),
            .. rows.All<Skill>().Select(static skill => (skill.name, skill.icon)),
            .. rows.All<Trick>().Select(static trick => (trick.name, trick.icon)),
            .. rows.All<Buffer>().Select(static buffer => (buffer.name, buffer.icon)).Where(static buffer => buffer.icon != ""),
        ];
        var missing = shown.Where(static row => !Resources.Load<Atlas>("Atlas/icon/" + AppUtils.GetIconAtlas(row.Icon))!.Holds(row.Icon)).ToList();
        // The message lists each missing pair of name and icon, so one run shows them all.
        Assert.True(missing.Count == 0, string.Join('\n', missing));
    }

    [Fact]
    public void No_two_skills_that_pets_learn_share_a_picture()
    {
        // Not even those of two series: books bring any two of them together.
        var skills = Tables.Sample.All<SkillSeries>().SelectMany(static series => series.skillId).Select(static id => Tables.Sample.Find<Skill>(id)!);
        Assert.Empty(skills.GroupBy(static skill => skill.icon, static skill => skill.name).Where(static twins => twins.Count() > 1).Select(static twins => string.Join(" = ", twins)));
    }

    [Fact]
    public void A_state_that_helps_looks_like_none_that_harms()
    {
        // The key is true for states that increase something and false for the other known kinds.
        // States of the unknown kind or without an icon are left out, as nobody could confuse
        // them.
        var states = Tables.Sample.All<Buffer>().Where(static state => state.icon != "" && state.skillAiType != Buffer.BufferSkillAiType_Unknonw)
            .ToLookup(static state => state.skillAiType == Buffer.BufferSkillAiType_Increase, static state => state.icon);
        Assert.Empty(states[true].Intersect(states[false]));
    }

    [Fact]
    public void A_picture_stands_on_buttons_for_one_thing()
    {
        // These lead to the same, or say the same.
        string[] alike = ["背包 背包满", "帮战榜 排行", "技能 学技能", "离开 退出观战 出关"];
        var buttons = Resources.Source!.Files.Where(static file => file.StartsWith("Prefabs/", StringComparison.Ordinal) && file.EndsWith(".xml", StringComparison.Ordinal))
            .SelectMany(static file => XDocument.Load(new MemoryStream(Resources.Source.Read(file))).Descendants())
            .Select(static node => (Icon: (string?)node.Attribute("icon"), Name: (string?)node.Attribute("text"))).Where(static button => button is { Icon: not null, Name: not (null or "") });
        // Drawings that look the same lie at one place of their atlas.
        var twins = buttons.GroupBy(static button => PictureOf(button.Icon!), button => alike.FirstOrDefault(names => names.Split(' ').Contains(button.Name)) ?? button.Name)
            .Select(static names => names.Distinct()).Where(static names => names.Count() > 1).Select(static names => string.Join(" = ", names));
        Assert.Empty(twins);

        static (string Atlas, object Area) PictureOf(string icon)
        {
            // An icon is written as atlas path, slash, sprite name. The last slash parts them, so
            // an icon without one throws here.
            var atlas = icon[..icon.LastIndexOf('/')];
            return (atlas, Resources.Load<Atlas>(atlas)!.Find(icon[(atlas.Length + 1)..])!.Area);
        }
    }

    [Fact]
    public void A_banner_comes_in_by_its_steps()
    {
        var banner = Layer.AddChild("banner");
        var show = banner.Add<UIShowUp>();
        // With no start given, the scale begins at zero, which is why it is about 1 halfway
        // through. The steps run one after the other, so the move waits for this one to end.
        banner.Add(new TweenNode { to = new Vector3(2), time = 1 });
        banner.Add(new TweenNode { type = TweenNode.TweenType.MOVE, from = new Vector3(100, 0, 0), time = 1, easeType = Easing.QuadIn });
        show.Show(() => _calls.Add("shown"));
        StepSeconds(0.5);
        Assert.Equal(1, banner.LocalScale.X, 0.1f);
        StepSeconds(1);
        Assert.Equal(2, banner.LocalScale.X);
        // After 1.5 seconds the move is half done. QuadIn makes that 0.5 × 0.5 = 0.25 of the way
        // from 100 to 0, which is 75.
        Assert.Equal(75, banner.LocalPosition.X, 5f);
        StepSeconds(0.6);
        Assert.Equal(["shown"], _calls);
        Assert.True(banner.IsDestroyed);
    }

    [Fact]
    public void What_follows_a_check_box_changes_with_it()
    {
        var box = Layer.AddChild("box").Add<CheckBox>();
        var sprite = Layer.AddChild("sprite").Add<Sprite>();
        box.Node.Add(new UICheckboxControlledSprite { target = sprite, activeSpriteName = "on", deactiveSpriteName = "off" });
        // Inverse turns the rule round: the sprite is visible while the box is empty and gone once
        // it is ticked.
        box.Node.Add(new UICheckboxControlledWidget { target = sprite, inverse = true });
        Step();
        Assert.Equal(("off", 1), (sprite.SpriteName, sprite.Alpha));
        // The followers answer to the change itself; no step is needed before they are read.
        box.IsTicked = true;
        Assert.Equal(("on", 0), (sprite.SpriteName, sprite.Alpha));
    }

    [Fact]
    public void A_tooltip_goes_after_its_time_or_with_a_click()
    {
        Tooltip.ShowMessageBox("点击头像上阵", 1);
        // Without the anchor node there is nowhere to hang the tooltip, and the call shows nothing
        // instead of failing.
        Assert.Null(Layer.GetBelow<Tooltip>());
        Layer.AddChild("Anchor-Top-Left");
        Tooltip.ShowMessageBox("点击头像", 5);
        Tooltip.ShowMessageBox("点击头像上阵", 1);
        StepSeconds(0.9);
        // The second message replaces the first, along with its 5 seconds.
        Assert.Equal("点击头像上阵", Assert.Single(Layer.GetAllBelow<Tooltip>()).label.Text);
        StepSeconds(0.2);
        Assert.Null(Layer.GetBelow<Tooltip>());
        // A time of 0 sets no end: after 5 seconds the tooltip is still there to be clicked away.
        Tooltip.ShowMessageBox("点击头像上阵", 0);
        StepSeconds(5);
        Click("TooltipPanel/Hint/Face");
        Assert.Null(Layer.GetBelow<Tooltip>());
    }

    [Theory]
    [InlineData(1280, 720, false, 0)]
    [InlineData(2340, 1080, false, 0)]
    [InlineData(2340, 1080, true, 192.5f)]
    [InlineData(1024, 768, true, 0)]
    public void Groups_at_the_edges_move_out_on_wide_screens(int width, int height, bool isOn, float offset)
    {
        Loop.Screen.Resize(width, height);
        var screen = Layer.AddChild("Screen");
        var left = screen.AddChild("TopLeftAnchor").Add<Anchor>();
        var plain = screen.AddChild("TopRightAnchor");
        screen.Add(new UIScreenEdgeAdapter { enableEdgeOffset = isOn });
        Step(3);
        var moved = left.Node.LocalPosition.X;
        // Place puts the anchor back where it belongs without the offset, so the difference
        // between both positions is the shift alone. The node without an Anchor must not move at
        // all.
        left.Place();
        Assert.Equal((-offset, 0), (moved - left.Node.LocalPosition.X, plain.LocalPosition.X));
    }

    [Fact]
    public void Cameras_fill_the_window_whatever_its_shape()
    {
        WorldStage.Build();
        var world = WorldStage.Current.Camera!;
        Layer.Add<AspectRuntimeGuard>();
        Step();
        // Half a window is set on purpose; by the next step the guard has to have spread the
        // camera over the whole again.
        world.Viewport = new Rect(0, 0, 0.5f, 1);
        Step();
        Assert.Equal(new Rect(0, 0, 1, 1), world.Viewport);
        Loop.Screen.Resize(2340, 1080);
        Step();
        Assert.Contains(Lines, line => line.StartsWith("[AspectRuntimeGuard] reason=ResolutionChanged screen=2340x1080 aspect=2.167", StringComparison.Ordinal));
    }
}
