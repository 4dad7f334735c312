/*
 * Checks the pools behind ResourcePoolManager, which hand out copies of a loaded template and take
 * them back for reuse. The tests spawn by path and pool type, return objects with Despawn and
 * compare identity, state, limits and lifetime; one test drives a SpawnPool directly to reach its
 * preload and cull rules. The pool type decides what happens when a pool is full, when the scene
 * changes and when nothing uses the template. The tests go through one static manager and refer to
 * the small template that the constructor puts into Files, so that entry must exist before the
 * first Spawn.
 */
using static Game.Assets.ResourcePoolManager.PoolType;

namespace Game.Tests.Assets;

public class ResourcePoolTests : GameTest
{
    public ResourcePoolTests() => Files.Add("fx/hit.xml", """<node name="hit"/>""");

    static ResourcePoolManager Pools => ResourcePoolManager.Instance;

    /// <summary>
    /// Gives null when the pool refuses, and would also give null for an asset that is no
    /// SceneObject, so a null here is read as a refusal for this template.
    /// </summary>
    static SceneObject? Spawn(ResourcePoolManager.PoolType type) => Pools.SpawnSyn("fx/hit", type) as SceneObject;

    [Fact]
    public void What_comes_back_is_handed_out_again_as_new()
    {
        var first = Spawn(DONT_DESTROY)!;
        // The suffix counts copies made: first was spawned one line earlier and is 001, so the
        // copy made inside this check is 002.
        Assert.Equal(["hit(Clone)001", "hit(Clone)002"], [first.Name, Spawn(DONT_DESTROY)!.Name]);
        first.LocalPosition = new(1, 2, 3);
        first.LocalScale = new(4);
        first.SetParent(new SceneObject("hand") { LocalScale = new(3) });
        Pools.Despawn(first);
        Assert.False(first.ActiveInHierarchy);
        // Two copies exist and one has come back, hence 1/2. The pool of the other type has made
        // nothing and reports an empty text.
        Assert.Equal(("1/2 hit", ""), (Pools.GetSpawnedSituation(DONT_DESTROY), Pools.GetSpawnedSituation(DESTROY_CHANGE_SCENE)));
        // Returning the same object twice costs one error. It must not be listed as idle twice, or
        // two later users would share it.
        Pools.Despawn(first);
        Assert.Single(TakeErrors());
        Assert.Same(first, Spawn(DONT_DESTROY));
        Assert.True(first is { Position: { X: 0, Y: 0, Z: 0 }, LocalScale: { X: 1 }, ActiveInHierarchy: true });
        // A copy made outside the pool is unknown to it, so Despawn destroys it instead of keeping
        // it. Null is accepted without an exception.
        var stranger = first.Copy();
        Pools.Despawn(stranger);
        Pools.Despawn(null);
        Assert.True(stranger.IsDestroyed);
    }

    [Fact]
    public void A_model_keeps_nothing_of_its_last_user()
    {
        Files.Add("fox.xml", """<node name="fox"><mesh name="body"/></node>""");
        var fox = (SceneObject)Pools.SpawnSyn("fox", DONT_DESTROY)!;
        var body = fox.Child(0);
        body.Tag = "Pet";
        body.Layer = 3;
        body.LocalScale = new(2);
        body.Add<BoxCollider>();
        var paint = body.Get<MeshRenderer>()!;
        (paint.SharedMaterial, paint.Enabled) = (new Material("ink", "Paint/Blob"), false);
        // These sparks belong to another pool but hang below the fox when it goes back. They have
        // to return to their own pool, or they would come along with the next fox.
        var sparks = Spawn(DONT_DESTROY)!;
        sparks.SetParent(body);
        body.Active = false;

        Pools.Despawn(fox);
        Assert.Same(sparks, Spawn(DONT_DESTROY));
        Assert.Same(fox, Pools.SpawnSyn("fox", DONT_DESTROY));
        // The added BoxCollider is gone, while the renderer that belongs to the template stays
        // with its own material and switch restored.
        Assert.True(body is { Tag: "Untagged", Layer: 0, LocalScale.X: 1, ActiveInHierarchy: true, ChildCount: 0, Components: [MeshRenderer { SharedMaterial: null, Enabled: true }] });
    }

    [Fact]
    public void At_the_limit_a_spawn_gives_none_or_the_oldest()
    {
        // This pool type holds 30 objects and refuses the 31st with null.
        var kept = Enumerable.Range(0, 30).Select(_ => Spawn(DONT_DESTROY)!).ToList();
        Assert.Null(Spawn(DONT_DESTROY));
        // An object destroyed behind the pool's back must free its place, or the pool would stay
        // full for good.
        kept[3].Destroy();
        Assert.NotNull(Spawn(DONT_DESTROY));

        // This type holds 20 and reuses instead of refusing. Object 0 goes back and out again,
        // which makes it the newest, so the next spawn takes object 1, now the oldest in use.
        var passing = Enumerable.Range(0, 20).Select(_ => Spawn(DESTROY_CHANGE_SCENE)!).ToList();
        Pools.Despawn(passing[0]);
        Assert.Same(passing[0], Spawn(DESTROY_CHANGE_SCENE));
        Assert.Same(passing[1], Spawn(DESTROY_CHANGE_SCENE));
        Pools.DespawnChangeScene();
        Assert.True(passing.TrueForAll(spawned => spawned.IsDestroyed) && !kept[0].IsDestroyed);
    }

    [Fact]
    public void Unneeded_templates_go_with_their_objects_and_used_ones_stay()
    {
        var (used, idle) = (Spawn(DESTROY_NO_REFERENCE)!, Spawn(DESTROY_NO_REFERENCE)!);
        Pools.Despawn(idle);
        used.Destroy();
        // The template is dropped between 19 and 21 seconds after its last user went, and its idle
        // copy goes with it.
        StepSeconds(19);
        Assert.False(idle.IsDestroyed);
        StepSeconds(2);
        Assert.True(idle.IsDestroyed);

        used = Spawn(DESTROY_NO_REFERENCE)!;
        idle = Spawn(DESTROY_NO_REFERENCE)!;
        Pools.Despawn(idle);
        // One copy in use keeps the template, so the idle one survives too, however far past the
        // 21 seconds above.
        StepSeconds(400);
        Assert.True(!used.IsDestroyed && !idle.IsDestroyed);
    }

    [Fact]
    public void A_pool_may_make_objects_ahead_and_drop_too_many()
    {
        Files.Add("fx/spark.xml", """<node name="spark" component="BlobShadow"/>""");
        var template = Resources.Load("fx/spark")!;
        var pool = ((SpawnPool)new SceneObject("Pool").Add(new SpawnPool
        {
            Rules = new PoolRules(Limit: 8) { PreloadAmount = 9, PreloadFrames = 2, PreloadDelay = 1, CullAbove = 4, CullDelay = 10, CullMaxPerPass = 3 },
        })).Add("fx/spark", template);
        // The preload waits one second: nothing is there at 0.9, and at 1.4 both frames of it are
        // done. Nine are wished for, but the limit of 8 wins.
        StepSeconds(0.9);
        Assert.Equal(0, pool.Count);
        StepSeconds(0.5);
        Assert.Equal((0, 8), (pool.OutCount, pool.Count));
        Assert.False(SceneObject.FindAny<BlobShadow>().IsAlive());

        var used = Enumerable.Range(0, 8).Select(_ => (SceneObject)pool.Spawn()!).ToList();
        Assert.Null(pool.Spawn());
        foreach (var spark in used.Skip(1))
            pool.Despawn(spark.Get<PoolMember>()!);
        StepSeconds(9);
        Assert.Equal(8, pool.Count);
        StepSeconds(2.5);
        // The first culling pass comes between 9 and 11.5 seconds after the return and takes three
        // idle objects. Object 0 is still out and is spared.
        Assert.Equal([false, true, true, true, false, false, false, false], used.Select(static spark => spark.IsDestroyed));
        StepSeconds(30);
        // Eight became five in the first pass, and a later pass takes one more, because culling
        // stops at CullAbove, which is 4.
        Assert.Equal(4, pool.Count);
    }

    [Fact]
    public void Objects_that_went_with_their_scene_do_not_count()
    {
        // Thirty fill the pool. The scene change destroys them without any Despawn, and the last
        // check fails if they still count.
        for (var i = 0; i < 30; i++)
            Spawn(DONT_DESTROY);
        Scenes.Add("next", () => new SceneObject("next"));
        ResourceLoader.LoadLevelAsync("next");
        Step(3);
        Assert.NotNull(Spawn(DONT_DESTROY));
    }

    [Fact]
    public void Assets_that_are_no_scene_objects_and_templates_come_as_they_are()
    {
        Files.Add("text.txt", "text");
        Assert.Same(Resources.Load("text"), Pools.SpawnSyn("text", DONT_DESTROY));
        Assert.Same(Resources.Load("fx/hit"), Pools.SpawnUIPrefab("fx/hit"));
        // What SpawnUIPrefab gave is the template itself, not a copy. Despawning it must leave it
        // usable, which the next spawn shows.
        Pools.Despawn(Pools.SpawnUIPrefab("fx/hit"));
        Assert.NotSame(Resources.Load("fx/hit"), Spawn(DESTROY_CHANGE_SCENE));
        var answers = new List<object?>();
        Pools.Spawn("nowhere", answers.Add, DONT_DESTROY);
        Pools.Spawn("fx/hit", answers.Add, DONT_DESTROY);
        Assert.True(answers is [null, SceneObject]);
    }

    [Fact]
    public void A_screen_gives_back_all_its_objects()
    {
        var table = new SceneObject("table") { LocalScale = new(2) };
        var cells = Enumerable.Range(0, 3).Select(_ => Pools.SpawnUIGameObject("fx/hit", "bag", table)!).ToList();
        Assert.All(cells, cell => Assert.Equal((table, 1f), (cell.Parent, cell.LocalScale.X)));
        // Objects are kept by path and by the screen's name, so another screen finds nothing, and
        // a second return for "bag" finds nothing left.
        Assert.False(Pools.DesSpawnSynObject("fx/hit", "shop"));
        Assert.True(Pools.DesSpawnSynObject("fx/hit", "bag"));
        Assert.False(Pools.DesSpawnSynObject("fx/hit", "bag"));
        // A screen that is closing may still hear news and switch its cells on.
        cells[1].Active = true;
        // A cell that is switched on after its return still isn't active in the hierarchy, so
        // whatever holds idle objects must itself be inactive.
        Assert.True(table.ChildCount == 0 && cells.TrueForAll(cell => !cell.ActiveInHierarchy));
        // Idle objects come out in the order in which they went in, the first returned being the
        // first reused.
        Assert.All(cells, cell => Assert.True(cell == Spawn(DESTROY_NO_REFERENCE) && cell.ActiveInHierarchy));
    }
}
