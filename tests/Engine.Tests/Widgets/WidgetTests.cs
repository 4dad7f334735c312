/*
 * Checks what the interface draws, in which order, how large and where. The constructor builds an
 * InterfaceRoot with an orthographic camera below it, and NewNode and NewSprite hang widgets under
 * that camera unless told otherwise. Drawn steps the loop once and lists the names of the drawn
 * nodes from back to front; clips, opacities and drawing calls are read from the same WidgetPass.
 * Other tests read bounds without a step, follow a target in the world, stack messages and load
 * screens from packaged files.
 */
using System.Numerics;

namespace Engine.Tests;

public class WidgetTests : SceneTest
{
    const string OnePixel = "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==";

    readonly WidgetPass _widgets;
    readonly SceneObject _root;
    readonly Camera _camera;
    readonly Atlas _atlas = new("Common", new Texture("common", 64, 64));

    public WidgetTests()
    {
        _widgets = Loop.Get<DrawSystem>().Widgets;
        _root = new SceneObject("UI");
        _root.Add<InterfaceRoot>();
        _camera = new SceneObject("Camera", _root).Add<Camera>();
        _camera.Orthographic = true;
        // A negative near plane lets the camera also see widgets at its own z and behind it, where
        // many tests put them.
        _camera.Near = -10;
        _camera.Far = 10;
        _camera.DrawsInterface = true;
        _atlas.Add("dot", new Rect(0, 0, 16, 8));
        _atlas.Add("frame", new Rect(16, 0, 32, 32), new Border(8, 8, 8, 8));
    }

    /// <summary>
    /// Reading this has an effect: it advances the game by one step, so changes made just before
    /// are in the list and fades move on.
    /// </summary>
    string Drawn
    {
        get
        {
            Step();
            return string.Join(' ', _widgets.DrawnBy(_camera).ToArray().Select(drawn => drawn.Source.Node.Name));
        }
    }

    [Fact]
    public void A_message_to_all_roots_reaches_whoever_is_below_them()
    {
        var listener = new SceneObject("listener", new SceneObject("screen", _root)).Add<MessageHearer>();
        InterfaceRoot.Broadcast(nameof(MessageHearer.Hear));
        InterfaceRoot.Broadcast(nameof(MessageHearer.Hear), "rain");
        // Null is given as an argument, so it must not reach the Hear without one. Heard stays at
        // two entries and one error is told.
        InterfaceRoot.Broadcast(nameof(MessageHearer.Hear), null);
        Assert.Equal(["nothing", "rain"], listener.Heard);
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void The_size_of_a_widget_is_its_nodes_scale()
    {
        var sprite = NewSprite("a");
        sprite.Size = new Vector2(200, 50);
        // Size is kept in the node's scale, which is why the tween on the scale below resizes the
        // sprite.
        Assert.Equal(new Vector3(200, 50, 1), sprite.Node.LocalScale);
        ScaleTween.Begin(sprite.Node, 1, new Vector3(100, 100, 1));
        StepSeconds(1.1);
        Assert.Equal(new Vector2(100, 100), sprite.Size);
        sprite.MakePixelPerfect();
        // The natural size is that of "dot" in the atlas, 16 by 8.
        Assert.Equal(new Vector2(16, 8), sprite.Size);
    }

    [Fact]
    public void A_closed_screen_fades_in_its_place()
    {
        NewSprite("a");
        var screen = _camera.Node.AddChild("Screen");
        NewSprite("b", screen);
        NewSprite("c");
        Assert.Equal("a b c", Drawn);
        // The picture must be left before the screen is destroyed. It then stands in the drawing
        // order where the screen stood, between a and c.
        Afterimage.Leave(screen);
        screen.Destroy();
        Step();
        Assert.Equal("a Afterimage c", Drawn);
        Assert.InRange(_widgets.DrawnBy(_camera)[1].PanelAlpha, 0.1f, 0.9f);
        StepSeconds(0.2);
        Assert.Equal("a c", Drawn);
    }

    /// <summary>
    /// The units are the height of the view. At 16:9 it is 1760 × 990. A narrower screen keeps the
    /// width: 1760 × 768 / 1024 = 1320. A wider one keeps the height of 990 and shows more at the
    /// sides.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 990)]
    [InlineData(1024, 768, 1320)]
    [InlineData(2340, 1080, 990)]
    public void The_interface_keeps_its_width_until_the_screen_is_wider_than_usual(int width, int height, int units)
    {
        Loop.Screen.Resize(width, height);
        Step();
        // The root is scaled so that the units fill a height of 2 in the world.
        Assert.Equal(2f / units, _root.LocalScale.Y);
        Assert.Equal((float)units / height, InterfaceRoot.UnitsPerPixelAt(_camera.Node));
    }

    [Fact]
    public void Widgets_draw_by_z_then_by_depth_then_as_in_the_tree_and_panels_as_one()
    {
        var near = NewSprite("near", z: -5);
        NewSprite("second");
        NewSprite("third");
        NewSprite("first").Depth = -1;
        var panel = NewNode("panel", z: -2).Add<Panel>();
        NewSprite("inFront", panel.Node, z: -9);
        NewSprite("behind", panel.Node, z: 9);
        // A smaller z is nearer and drawn later; at the same z the lower depth comes first. The
        // panel counts as one widget at z -2, so its children at 9 and -9 are sorted only among
        // themselves, between "third" at 0 and "near" at -5.
        Assert.Equal("first second third behind inFront near", Drawn);
        near.Node.LocalPosition = new Vector3(0, 0, 5);
        panel.Depth = -7;
        panel.Node.LocalPosition = Vector3.Zero;
        // Now "near" is farthest at z 5, and the panel shares z 0 with the others, where its depth
        // of -7 puts it before "first" with -1.
        Assert.Equal("near behind inFront first second third", Drawn);
        // Without the inner panel its widgets mix with those around them.
        panel.Node.Destroy(panel);
        // Only the component is gone, so each child sorts by its own z: 9, 5, three times 0, then
        // -9.
        Assert.Equal("behind near first second third inFront", Drawn);
    }

    [Fact]
    public void A_model_stands_among_widgets_as_one_by_its_roots_z()
    {
        NewSprite("near", z: -5);
        NewSprite("far");
        var model = NewNode("model", z: -2);
        // The AnimationPlayer makes the model one thing in the order: body and sword keep together
        // at the root's z of -2 in spite of their own 9 and -9.
        model.Add<AnimationPlayer>();
        NewNode("body", model, z: 9).Add<MeshRenderer>();
        NewNode("sword", model, z: -9).Add<MeshRenderer>();
        // The render queue goes before z: at z 0 the effect is still drawn after "near" at -5.
        NewNode("effect").Add<MeshRenderer>().SharedMaterial = new Material("effect", "Particles/Additive") { RenderQueue = 3001 };
        Assert.Equal("far body sword near effect", Drawn);
    }

    [Fact]
    public void What_does_not_show_is_not_drawn()
    {
        NewSprite("shown");
        NewSprite("off").Enabled = false;
        NewSprite("clear").Alpha = 0;
        NewSprite("inactive").Node.Active = false;
        // The view reaches 880 units to each side, so 2000 is well outside.
        NewSprite("outside").Node.LocalPosition = new Vector3(2000, 0, 0);
        NewSprite("otherLayer").Node.Layer = Layers.Of("Hidden");
        // A scale of 0 in z only makes the sprite flat, and it must still be drawn.
        NewSprite("flat").Node.LocalScale = new Vector3(10, 10, 0);
        _camera.LayerMask = ~Layers.Mask("Hidden");
        var panel = NewNode("panel").Add<Panel>();
        NewSprite("faded", panel.Node);
        panel.Alpha = 0;
        Assert.Equal("shown flat", Drawn);
        panel.Alpha = 0.5f;
        Assert.Equal("shown flat faded", Drawn);
        // The panel's opacity travels beside the widget's own.
        Assert.Equal(0.5f, _widgets.DrawnBy(_camera)[2].PanelAlpha);
    }

    [Fact]
    public void An_unknown_sprite_draws_nothing_and_its_name_reads_back()
    {
        var sprite = NewSprite("a");
        Assert.Equal("a", Drawn);
        sprite.SpriteName = "nope";
        Assert.Equal("", Drawn);
        // The name is kept even though the atlas lacks it, and asking for it must not add it to
        // the atlas.
        Assert.Equal("nope", sprite.SpriteName);
        Assert.False(_atlas.Holds("nope"));
        sprite.SpriteName = "frame";
        Assert.Equal("a", Drawn);
    }

    [Fact]
    public void Bounds_are_right_in_the_same_step()
    {
        var holder = NewNode("holder");
        holder.LocalPosition = new Vector3(100, 0, 0);
        var label = NewNode("label", holder).Add<Label>();
        label.Text = "一二";
        label.TextHeight = 20;
        label.Pivot = Pivot.Left;
        // Two characters of 20 make 40, counted from the left pivot. The box is in the holder's
        // own space, so the holder's place at 100 does not show.
        AssertBox(0, -10, 40, 10, holder.BoundsOfWidgets());
        label.Text = "一二三";
        // No step lies between the change and the question, so the bounds must measure the new
        // text at once.
        AssertBox(0, -10, 60, 10, holder.BoundsOfWidgets());
        // Asked relative to the camera's node, the holder's 100 is added.
        AssertBox(100, -10, 160, 10, holder.BoundsOfWidgets(_camera.Node));
        var sprite = NewSprite("sprite", holder);
        sprite.Size = new Vector2(10, 50);
        // The sprite of 10 × 50 lies around the holder's centre and widens the box to -5 on the
        // left and 25 up and down.
        AssertBox(-5, -25, 60, 25, holder.BoundsOfWidgets());
        // The node itself may be hidden, what is hidden below it does not count.
        holder.Active = false;
        label.Text = "一二三四";
        AssertBox(-5, -25, 80, 25, holder.BoundsOfWidgets());
        sprite.Node.Active = false;
        AssertBox(0, -10, 80, 10, holder.BoundsOfWidgets());
        // Names in the world hang below holders without any thickness.
        holder.LocalScale = new Vector3(0.5f, 0.5f, 0);
        // A scale of 0 in z can't be inverted, so the way into the holder's space must not rest on
        // inverting the whole matrix.
        AssertBox(0, -10, 80, 10, holder.BoundsOfWidgets());
        // At half scale the 80 become 40, from 100 to 140.
        AssertBox(100, -5, 140, 5, holder.BoundsOfWidgets(_camera.Node));
        label.Text = "";
        Assert.True(holder.BoundsOfWidgets().IsEmpty);
        // The text is filled again, so that the empty bounds below come from the destruction,
        // which must count without a step.
        label.Text = "一";
        label.Node.Destroy();
        Assert.True(holder.BoundsOfWidgets().IsEmpty);
    }

    [Fact]
    public void An_inner_panel_is_cut_by_the_outer_one()
    {
        // The whole view is 1760 × 990 units.
        var outer = NewNode("outer").Add<Panel>();
        outer.ClipSize = new Vector2(880, 990);
        var inner = NewNode("inner", outer.Node).Add<Panel>();
        (inner.ClipCentre, inner.ClipSize) = (new Vector2(220, 0), new Vector2(880, 495));
        NewSprite("row", inner.Node);
        var far = NewSprite("far", inner.Node);
        // At 600 the sprite is within the inner clip, which ends at 220 + 440 = 660, but beyond
        // the outer one, which ends at 440.
        far.Node.LocalPosition = new Vector3(600, 0, 0);
        Assert.Equal("row", Drawn);
        var clip = _widgets.DrawnBy(_camera)[0].Clip!.Value;
        // The clip is in fractions of the view. Across, the outer one spans 0.25 to 0.75 and the
        // inner 0.375 to 0.875, which leaves 0.375 to 0.75. In height only the inner one cuts,
        // with 495 of 990.
        AssertBox(0.375f, 0.25f, 0.75f, 0.75f, new Bounds(new Vector3(clip.X, clip.Y, 0), new Vector3(clip.X + clip.Width, clip.Y + clip.Height, 0)));
        Assert.False(inner.Shows(far.Node.Position));
        inner.Node.Destroy(inner);
        Assert.Equal("row", Drawn);
        // With the inner panel gone only the outer clip is left: 880 of 1760 is 0.5.
        Assert.Equal(0.5f, _widgets.DrawnBy(_camera)[0].Clip!.Value.Width, 4);
    }

    [Fact]
    public void Texts_and_sprites_share_drawing_calls()
    {
        for (var i = 0; i < 100; i++)
        {
            // Sprites and labels alternate in the tree at the same z, so one call is reached only
            // if both kinds can be drawn together.
            NewSprite("icon").Node.LocalPosition = new Vector3(i, 0, 0);
            NewNode("label").Add<Label>().Text = "妖灵 " + i;
        }
        Step();
        Assert.Equal(1, _widgets.CallsFor(_camera));
    }

    [Fact]
    public void Steady_frames_take_no_memory()
    {
        for (var i = 0; i < 50; i++)
        {
            NewSprite("icon").Size = new Vector2(30, 30);
            var label = NewNode("label").Add<Label>();
            (label.Text, label.TextHeight) = ("墨尾狸 Lv " + i, 28);
        }
        // The first steps may still build up what later frames reuse; only the ten after them are
        // measured.
        Step(3);
        Assert.Equal(0, MemoryFor(() => Step(10)));
    }

    [Fact]
    public void A_follower_stands_where_its_target_is_seen()
    {
        var world = new SceneObject("World").Add<Camera>();
        var target = new SceneObject("Unit") { Position = new Vector3(2, 1, 10) };
        var holder = NewNode("holder", z: -7);
        var follower = holder.Add<Follower>();
        follower.Follow(target, world, _camera);
        // Checked before any step: Follow must place the holder at once.
        AssertFollows();
        target.Position = new Vector3(-3, 0, 12);
        Step();
        AssertFollows();
        // This is behind the world camera. Projected without care such a point can land within the
        // view, so the follower has to leave the screen.
        target.Position = new Vector3(0, 0, -10);
        Step();
        Assert.False(new Rect(0, 0, 1280, 720).Contains(Seen(_camera, holder)));

        void AssertFollows()
        {
            // The two cameras differ, so the places are compared in pixels, rounded to one
            // decimal.
            Assert.Equal(0, Vector2.Distance(Seen(world, target), Seen(_camera, holder)), 1);
            // Following moves the holder across the screen only; its z keeps its rank among the
            // widgets.
            Assert.Equal(-7, holder.LocalPosition.Z);
        }

        static Vector2 Seen(Camera camera, SceneObject node) => camera.ToScreen(node.Position) is var seen ? new Vector2(seen.X, seen.Y) : default;
    }

    [Fact]
    public void Messages_push_each_other_up_and_go()
    {
        var node = NewNode("tips");
        var text = node.Add<HudText>();
        // Line is the pattern for the messages. It stays inactive, so the searches below, which
        // skip inactive nodes, count the messages only.
        text.Line = NewNode("Line", node);
        text.Line.Add<Label>().TextHeight = 20;
        text.Line.Active = false;
        text.Add("one", Colour.White, 1);
        StepSeconds(0.5);
        text.Add("two", Colour.White, 1);
        var labels = node.GetAllBelow<Label>(withInactive: false);
        Assert.Equal(["one", "two"], labels.Select(label => label.Text));
        // The newer message stands at 0 and has pushed the older one up by at least one line of
        // 20.
        Assert.True(labels[0].Node.LocalPosition.Y >= 20);
        Assert.Equal(0, labels[1].Node.LocalPosition.Y);
        // Messages run on while the clock is held. After 1.3 seconds "one" has gone, while "two",
        // 0.8 old, is still there.
        Loop.Clock.Scale = 0;
        StepSeconds(0.8);
        Assert.Equal("two", Assert.Single(node.GetAllBelow<Label>(withInactive: false)).Text);
        text.Clear();
        Assert.Empty(node.GetAllBelow<Label>(withInactive: false));
    }

    [Fact]
    public void A_copied_widget_draws_for_itself()
    {
        var label = NewNode("label").Add<Label>();
        (label.Text, label.TextHeight) = ("一", 20);
        Step();
        var copy = label.Node.Copy(_camera.Node).Get<Label>()!;
        copy.Text = "一二三";
        // The new text of the copy must leave the first label at one character's width.
        Assert.Equal(1, label.UnitSize.X);
        Assert.Equal("label label(Clone)", Drawn);
    }

    [Fact]
    public void Screen_files_name_sprites_by_atlas_and_name()
    {
        // The atlas and its picture share a path. A sprite is then named by that path and its own
        // name, as in "Ui/Common/panel".
        Package(new MemorySource
        {
            { "Ui/Common.atlas", """{"width":64,"height":64,"sprites":{"panel":{"x":2,"y":4,"w":40,"h":20,"border":[8,6,8,6]}}}""" },
            { "Ui/Common.png", Convert.FromBase64String(OnePixel) },
            { "Window.xml", """<node units="800"><sprite sprite="Ui/Common/panel" size="200,100"/><label size="32" text="标题" colour="ffc939" pivot="left"/></node>""" },
            { "Broken.xml", """<sprite sprite="Ui/Common/pannel"/>""" },
        });
        var window = Resources.Load<SceneObject>("Window")!;
        var sprite = window.GetBelow<Sprite>()!;
        // The file names no kind: the border in the atlas makes the sprite sliced.
        Assert.Equal(("panel", SpriteKind.Sliced, new Vector2(200, 100)), (sprite.SpriteName, sprite.Kind, sprite.Size));
        // The window counts 800 units where the screen has 1760, so a pixel of the picture is 1 /
        // 2.2 of its units.
        Assert.Equal(1 / 2.2f, sprite.PixelSize, 4);
        var label = window.GetBelow<Label>()!;
        Assert.Equal((32, Colour.Parse("ffc939"), Pivot.Left), (label.TextHeight, label.Colour, label.Pivot));
        Assert.Null(Resources.Load("Broken"));
        Assert.Contains("there is no AtlasSprite \"Ui/Common/pannel\"", Assert.Single(TakeErrors()));
    }

    /// <summary>
    /// A parent of null means the camera's node. A lower z brings the node nearer.
    /// </summary>
    SceneObject NewNode(string name, SceneObject? parent = null, float z = 0) =>
        new(name, parent ?? _camera.Node) { LocalPosition = new Vector3(0, 0, z) };

    Sprite NewSprite(string name, SceneObject? parent = null, float z = 0)
    {
        var sprite = NewNode(name, parent, z).Add<Sprite>();
        sprite.Atlas = _atlas;
        sprite.SpriteName = "dot";
        sprite.Size = new Vector2(10, 10);
        return sprite;
    }

    static void AssertBox(float left, float bottom, float right, float top, Bounds bounds)
    {
        // The four edges are compared by the sum of their differences, which must stay below 0.01;
        // z is left out.
        var difference = Vector4.Abs(new Vector4(left, bottom, right, top) - new Vector4(bounds.Min.X, bounds.Min.Y, bounds.Max.X, bounds.Max.Y));
        Assert.True(Vector4.Dot(difference, Vector4.One) < 0.01f, $"{bounds.Min} to {bounds.Max}");
    }

    /// <summary>
    /// The two forms of Hear let a test tell whether a message came with an argument or without.
    /// </summary>
    sealed class MessageHearer : Component
    {
        public List<string> Heard { get; } = [];

        public void Hear() => Heard.Add("nothing");

        public void Hear(string what) => Heard.Add(what);
    }
}
