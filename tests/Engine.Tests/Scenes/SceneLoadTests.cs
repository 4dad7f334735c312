/*
 * Checks how Engine.Scenes finds, loads and replaces scenes. The constructor registers factories
 * under names; a test then calls Load, which returns null for an unknown name and otherwise a load
 * that only makes headway as the loop steps. A load counts as done when it has failed too, so a
 * test reads IsDone together with HasFailed. Place is the direct way: it puts the children of a
 * template among the loop's roots without a load.
 */
namespace Engine.Tests;

public class SceneLoadTests : SceneTest
{
    public SceneLoadTests()
    {
        // AddChild returns the new child, so this factory hands back the node "below", yet the
        // tests expect its root "First" among the loop's roots.
        Engine.Scenes.Add("first", () => new SceneObject("First").AddChild("below"));
        Engine.Scenes.Add("second", () => new SceneObject("Second"));
        Engine.Scenes.Add("faulty", () => throw new InvalidOperationException("no"));
    }

    [Fact]
    public void A_scene_loaded_alone_replaces_all_but_the_surviving_roots()
    {
        new SceneObject("shell") { SurvivesSceneLoads = true }.AddChild("window");
        new SceneObject("old");
        var load = Engine.Scenes.Load("first")!;
        Assert.False(load.IsDone);
        // Load alone changes nothing yet: the old root must stay until the loop has stepped.
        Assert.NotNull(SceneObject.Find("old"));
        while (!load.IsDone)
            Step();
        Assert.Equal(1, load.Progress);
        Assert.Equal(["shell", "First"], Loop.Roots.Select(root => root.Name));
        Assert.NotNull(SceneObject.Find("shell/window"));

        // With alone: false the present roots stay, and the new ones follow in the order of the
        // calls.
        var loads = new[] { Engine.Scenes.Load("second", alone: false)!, Engine.Scenes.Load("first", alone: false)! };
        Step(2);
        Assert.All(loads, load => Assert.True(load.IsDone));
        Assert.Equal(["shell", "First", "Second", "First"], Loop.Roots.Select(root => root.Name));
    }

    class Guide : Component
    {
        public SceneObject? Goal;
        public string WayThere = "";

        /// <summary>
        /// The paths are taken at creation, so they prove that Goal is set by then and that the
        /// template's own name "1001" is no part of a path.
        /// </summary>
        protected override void OnCreated() => WayThere = $"{Node.Path} to {Goal!.Path}";
    }

    [Fact]
    public void The_roots_of_a_scene_s_template_keep_their_references()
    {
        var template = SceneObject.NewTemplate("1001");
        var guide = template.AddChild("SceneLayer").Add<Guide>();
        guide.Goal = template.AddChild("Camera").AddChild("Pivot");
        Engine.Scenes.Place(template);
        Assert.Equal(["SceneLayer", "Camera"], Loop.Roots.Select(root => root.Name));
        Assert.Equal("SceneLayer to Camera/Pivot", SceneObject.FindAny<Guide>()!.WayThere);
    }

    [Fact]
    public void An_unknown_scene_gives_none_and_a_faulty_one_ends()
    {
        Package(new MemorySource { { "Scenes/text.txt", "no scene" } });
        Assert.Null(Engine.Scenes.Load("nowhere"));
        var writer = new BundleWriter();
        writer.AddScene("assets/scenes/battlescene_11.txt", "no scene"u8);
        var bundle = Bundle.Open(writer.ToArray());
        // The bundle holds the path in lower case with folder and ending; the bare name in other
        // letter case must find it, and only as long as the bundle is open.
        Assert.NotNull(Engine.Scenes.Load("BattleScene_11"));
        Assert.NotNull(Engine.Scenes.Load(bundle.ScenePaths[0]));
        bundle.Close();
        Assert.Null(Engine.Scenes.Load("BattleScene_11"));
        new SceneObject("old");
        // That the content is no scene comes out while stepping, so Load still gives a load here,
        // and the failure leaves the old root in place.
        var text = Engine.Scenes.Load("text")!;
        Step(2);
        Assert.True(text is { IsDone: true, HasFailed: true });
        Assert.NotNull(SceneObject.Find("old"));
        var faulty = Engine.Scenes.Load("faulty")!;
        Step(2);
        Assert.True(faulty is { IsDone: true, HasFailed: true });
        // Errors are taken only here, so the four are those of the whole test.
        Assert.Equal(4, TakeErrors().Count);
    }
}
