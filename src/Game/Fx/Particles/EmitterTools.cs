namespace Game.Fx;

/// <summary>Lets an effect run dry, and destroys it when the last particles have had their time.</summary>
public sealed class StopEmitterDelayDel : Component
{
    /// <summary>Seconds until it stops, and as many again until it is gone.</summary>
    public float delDelay = 2;

    public List<SceneObject> trans = [];

    List<ParticleSystem> _particleSystems = [];

    protected override void OnStart()
    {
        _particleSystems = ScaleEmitter.SystemsOf(trans);
        CallLater(P_StopEmitter, delDelay);
    }

    void P_StopEmitter()
    {
        foreach (var system in _particleSystems)
            system.Emits = false;
        CallLater(delSelf, delDelay);
    }

    void delSelf() => Node.Destroy();
}

/// <summary>Lets a clip make an effect larger or smaller step by step.</summary>
public sealed class ScaleEmitter : Component
{
    public List<SceneObject> trans = [];

    List<ParticleSystem> _cachedParticleSystems = [];

    public void P_ScaleEmitter(float per)
    {
        Node.LocalScale *= per;
        foreach (var system in _cachedParticleSystems)
            if (system.IsAlive())
                system.Size = system.Size.Times(per);
    }

    protected override void OnCreated() => _cachedParticleSystems = SystemsOf(trans);

    internal static List<ParticleSystem> SystemsOf(List<SceneObject> nodes) =>
        [.. nodes.Where(static node => node.IsAlive()).SelectMany(static node => node.GetAllBelow<ParticleSystem>())];
}

/// <summary>Lets a clip start all emitters of an effect anew.</summary>
public sealed class TurnOn : Component
{
    List<SceneObject> _children = [];

    public void TurnOnEffect()
    {
        foreach (var child in _children)
            if (child != Node && child.IsAlive())
                child.Get<EmitController>()?.doReset();
    }

    protected override void OnStart() => _children = Node.AllBelow(withInactive: false);
}

/// <summary>Shows parts of an effect that only fast devices can afford.</summary>
public sealed class par_set_change : Component
{
    public List<SceneObject> gos = [];

    public void change()
    {
        foreach (var node in gos)
            node.Active = true;
    }

    protected override void OnStart()
    {
        if (GameLoop.Current.Get<DrawSystem>().Painting > Painting.Light)
            change();
    }
}
