using Game.Assets;

namespace Game.Fx;

/// <summary>Lets a unit leave pictures of itself behind, one after another.</summary>
public sealed class ShadowMotionGenerator : Component
{
    const string Prefab = "Prefabs/Effect/ShadowMotionPrefab";
    const ResourcePoolManager.PoolType Pool = ResourcePoolManager.PoolType.DESTROY_CHANGE_SCENE;

    SceneObject? _petPrefab, _shadowMotionPrefab;
    Shader? _shader;
    ShadowMotion.BlendMode _blendMode;
    Colour _color;
    float _duration, _scale, _alpha, _generateInterval = 0.05f, _lifeTime, _yRotation, _untilNext;
    bool _generates;

    public bool isRunning { get; private set; }

    /// <param name="petPrefab">The model of which pictures are made.</param>
    /// <param name="time">How long each of them is seen, in seconds.</param>
    /// <param name="colorStr">Six hexadecimal digits.</param>
    /// <param name="alpha">How much of one shows at most.</param>
    /// <param name="blendMode">"add" for one that shines.</param>
    /// <param name="generateInterval">Seconds between two.</param>
    /// <param name="lifeTime">For how long new ones are made.</param>
    /// <param name="yRotation">Where the unit looks, in degrees.</param>
    public void Init(SceneObject? petPrefab, float time, float scale, string? colorStr, float alpha, string? blendMode, float generateInterval,
        float lifeTime, float yRotation)
    {
        if (!petPrefab.IsAlive())
            return;
        _petPrefab = petPrefab;
        _shadowMotionPrefab = ResourcePoolManager.Instance.SpawnSyn(Prefab, Pool, isNotInstance: true) as SceneObject;
        if (_shadowMotionPrefab is null)
            return;
        _blendMode = blendMode == "add" ? ShadowMotion.BlendMode.Additive : ShadowMotion.BlendMode.Normal;
        _shader = Shader.Find(_blendMode == ShadowMotion.BlendMode.Additive ? "Particles/Additive" : "Ondrix/Ondrix_Alpha");
        _color = Colour.TryParse(colorStr, out var colour) ? colour with { A = 1 } : Colour.White;
        _duration = time;
        _scale = scale;
        _alpha = alpha;
        _generateInterval = generateInterval;
        _lifeTime = lifeTime;
        _yRotation = yRotation;
        isRunning = false;
    }

    /// <summary>The first picture is made inside this call.</summary>
    public void Run()
    {
        if (!_petPrefab.IsAlive() || _shadowMotionPrefab is null)
            return;
        isRunning = true;
        (_generates, _untilNext) = (Node.ActiveInHierarchy, 0);
        if (_generates)
            Generate();
    }

    /// <summary>Those that are there fade as they would.</summary>
    public void StopGenerate() => isRunning = false;

    protected override void OnUpdate()
    {
        if (!isRunning)
            return;
        _lifeTime -= Clock.Delta;
        _untilNext -= Clock.Delta;
        if (_lifeTime <= 0 || !_petPrefab.IsAlive())
            isRunning = false;
        else if (_generates && _untilNext <= 1e-4f)
            Generate();
    }

    protected override void OnDisabled() => _generates = false;

    void Generate()
    {
        _untilNext = Math.Max(0, _untilNext + _generateInterval);
        if (ResourcePoolManager.Instance.SpawnSyn(Prefab, Pool) is not SceneObject image)
            return;
        image.Position = Node.Position;
        image.LocalRotation = _petPrefab!.LocalRotation;
        image.LocalScale = Node.WorldScale;
        image.Get<ShadowMotion>()?.Init(_petPrefab, _duration, _scale, _color, _alpha, _blendMode, _shader!, _yRotation);
    }
}
