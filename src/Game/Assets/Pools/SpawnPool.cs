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
        _templates.Add(path, pool);
        return pool;
    }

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

    void DropUnneeded()
    {
        foreach (var (path, pool) in _templates)
            if (pool.IsOver(Clock.Now))
            {
                pool.DestroyAll();
                _templates.Remove(path);
            }
    }
}
