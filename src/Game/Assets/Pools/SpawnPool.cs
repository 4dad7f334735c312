/*
 * Holds one TemplatePool per asset path, all under the same rules, and decides when each goes.
 * ResourcePoolManager calls Add only after Find has missed; the pool it gets then hands out and
 * takes back objects itself. The timer started in OnCreated drops pools that are over and culls
 * the waiting objects of the rest.
 */
namespace Game.Assets;

/// <summary>The templates of one kind of life, by path. It looks after them once a second.</summary>
sealed class SpawnPool : Component
{
    readonly Dictionary<string, TemplatePool> _templates = [];
    SceneObject _waitingRoom = null!;

    public required PoolRules Rules { get; init; }

    public TemplatePool? Find(string path) => _templates.GetValueOrDefault(path);

    public TemplatePool Add(string path, object template)
    {
        var pool = new TemplatePool(template, Rules, _waitingRoom);
        // Throws on a path that is already held, so callers must try Find first.
        _templates.Add(path, pool);
        if (Rules.PreloadFrames > 0)
            StartRoutine(Preload(path, pool));
        else
            pool.Preload(Rules.PreloadAmount);
        return pool;
    }

    public string Describe() => string.Join('\n', from template in _templates
                                                  where template.Value.Count > 0
                                                  select $"{template.Value.OutCount}/{template.Value.Count} {Path.GetFileName(template.Key)}");

    /// <summary>Lets go of all templates and destroys their objects.</summary>
    public void DestroyAll()
    {
        foreach (var pool in _templates.Values)
            pool.DestroyAll();
        _templates.Clear();
    }

    protected override void OnCreated()
    {
        _waitingRoom = new SceneObject("Waiting", Node) { Active = false };
        CallLater(DropUnneeded, 1, 1);
    }

    IEnumerator<Wait?> Preload(string path, TemplatePool pool)
    {
        yield return Wait.Seconds(Rules.PreloadDelay);
        var frames = Math.Min(Rules.PreloadFrames, Rules.PreloadAmount);
        // Stops once the path is dropped or has another pool, so that a discarded pool makes no
        // more objects.
        for (var frame = 1; frame <= frames && Find(path) == pool; frame++)
        {
            // A running total, not a share: 10 objects over 4 frames give 2, 5, 7, 10.
            pool.Preload(Rules.PreloadAmount * frame / frames);
            yield return null;
        }
    }

    void DropUnneeded()
    {
        foreach (var (path, pool) in _templates)
            if (pool.IsOver(Clock.Now))
            {
                pool.DestroyAll();
                // Dictionary permits removal while it is enumerated; an Add here would make the
                // loop throw.
                _templates.Remove(path);
            }
            else
                pool.Cull(Clock.Now);
    }
}
