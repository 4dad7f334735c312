namespace Game.Fx;

/// <summary>Destroys its node some time after it began.</summary>
public sealed class AutoDestroy : Component
{
    /// <summary>In seconds.</summary>
    public float delay = 1;

    protected override void OnStart() => CallLater(Node.Destroy, delay);
}

/// <summary>Destroys its node some time after a clip or another component has armed it.</summary>
public sealed class DelDelayCC : Component
{
    /// <summary>In seconds.</summary>
    public float delayTime = 10;

    bool _startGo;
    float _curTime;

    public void go() => _startGo = true;

    protected override void OnUpdate()
    {
        if (!_startGo)
            return;
        _curTime += Clock.Delta;
        if (delayTime <= _curTime)
            Node.Destroy();
    }
}

/// <summary>Puts something else in the place of its node after some time.</summary>
public sealed class DestroyAndCreate : Component
{
    /// <summary>In seconds.</summary>
    public float destroyTime = 5;

    public SceneObject? go;

    protected override void OnStart() => CallLater(dac, destroyTime);

    void dac() => DestroyAndCreateByUser.Replace(Node, go);
}

/// <summary>Puts something else in the place of its node when a clip calls for it.</summary>
public sealed class DestroyAndCreateByUser : Component
{
    public SceneObject? go;

    public void DestoryAndCreate() => Replace(Node, go);

    internal static void Replace(SceneObject node, SceneObject? template)
    {
        if (template?.Copy() is { } made)
            (made.Position, made.Rotation) = (node.Position, node.Rotation);
        node.Destroy();
    }
}
