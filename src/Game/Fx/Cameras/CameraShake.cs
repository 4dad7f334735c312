using System.Numerics;

namespace Game.Fx;

/// <summary>
/// Shakes the picture of a camera: it jumps aside in one frame and back in the next. The camera's own place stays as it
/// is, so that whatever moves it can go on meanwhile.
/// </summary>
public sealed class CameraShake : Component
{
    /// <summary>Metres and degrees for an intensity of 1.</summary>
    const float Reach = 10, Turn = 20;

    float _intensity, _strength, _left;
    bool _isAside;
    List<Camera> _cameras = [];

    /// <summary>The one made last. Where there is none, a shake is seen by nobody.</summary>
    public static CameraShake Instance => Lifetime.Get<CameraShake>();

    /// <summary>The jumps become smaller by so much each time, until they begin anew.</summary>
    public float shakeDecay = 0.002f;

    public bool isRunning { get; private set; }

    /// <summary>The time of a shake is over.</summary>
    public event Action? FinishShaking;

    /// <param name="duration">In seconds.</param>
    /// <param name="intensity">In percent.</param>
    public void Launch(float duration, float intensity)
    {
        _left = duration;
        _strength = _intensity = intensity * 0.01f;
        isRunning = true;
    }

    public void Stop()
    {
        isRunning = false;
        MoveBack();
    }

    protected override void OnCreated() => Lifetime.Set(this);

    /// <summary>Cameras that look along with this one shake along.</summary>
    protected override void OnStart() => _cameras = Node.GetAllBelow<Camera>();

    protected override void OnUpdate()
    {
        if (!isRunning)
            return;
        if (_left <= 0)
        {
            Stop();
            FinishShaking?.Invoke();
            return;
        }
        _left -= Clock.Delta;
        if (_isAside)
        {
            MoveBack();
            return;
        }
        if (_strength <= 0)
            _strength = _intensity;
        if (_strength <= 0)
            return;
        Show(Random.Shared.InUnitBall() * _strength * Reach, Random.Shared.InUnitBall() * _strength * Turn);
        _strength -= shakeDecay;
        _isAside = true;
    }

    protected override void OnDestroyed()
    {
        if (Lifetime.Find<CameraShake>() == this)
            Lifetime.Drop<CameraShake>();
    }

    void MoveBack()
    {
        if (_isAside)
            Show(Vector3.Zero, Vector3.Zero);
        _isAside = false;
    }

    void Show(Vector3 offset, Vector3 angles)
    {
        foreach (var camera in _cameras)
            (camera.ViewOffset, camera.ViewAngles) = (offset, angles);
    }
}
