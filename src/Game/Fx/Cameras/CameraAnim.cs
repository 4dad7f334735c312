using System.Numerics;

namespace Game.Fx;

/// <summary>Keeps a camera beside somebody, and lets it hop in small movements with keys.</summary>
public sealed class CameraAnim : Component
{
    const int None = -1;

    readonly Dictionary<int, Time2Pos[]> _cameraAnim = new()
    {
        [0] = [new(0, 0), new(0.02f, 0.8f), new(0.06f, 0), new(0.09f, 0), new(0.11f, 0.5f), new(0.13f, 0), new(0.15f, 0.1f), new(0.2f, 0)],
    };

    Vector3 _cameraOffset;
    SceneObject? _player;
    int _curPlaying = None, _num;
    float _curCalTime, _offy;

    /// <param name="time">Seconds since the movement began.</param>
    /// <param name="posy">The height above the camera's usual place.</param>
    readonly record struct Time2Pos(float time, float posy);

    public void SetPlayer(SceneObject p) => _player = p;

    public void SetCameraOffset(Vector3 pos) => _cameraOffset = pos;

    public void playAnim(int which)
    {
        if (_cameraAnim.ContainsKey(which))
        {
            _curPlaying = which;
            _curCalTime = 0;
            _num = 0;
            _offy = 0;
        }
    }

    protected override void OnUpdate()
    {
        if (!_player.IsAlive())
            return;
        if (_curPlaying != None)
            Hop(_player.Position + _cameraOffset);
        else
            Follow(_player.Position + _cameraOffset);
    }

    /// <summary>Takes one key a frame at most.</summary>
    void Hop(Vector3 place)
    {
        var keys = _cameraAnim[_curPlaying];
        _curCalTime += Clock.Delta;
        if (_curCalTime < keys[_num].time)
            return;
        Node.Position = place + new Vector3(0, keys[_num].posy - _offy, 0);
        _offy = keys[_num].posy;
        if (++_num == keys.Length)
            _curPlaying = None;
    }

    void Follow(Vector3 place)
    {
        Node.Position = place;
        var cameras = Camera.Active;
        for (var i = 0; i < cameras.Count; i++)
            if (cameras[i].Node.Tag == "SecondCamera")
                cameras[i].Node.Position = place;
    }
}

/// <summary>Lets the world's camera hop when an effect begins.</summary>
public sealed class CameraAnimOnStart : Component
{
    public int id;

    protected override void OnStart() => Play(id);

    internal static void Play(int id)
    {
        foreach (var camera in Camera.Active)
            camera.Node.Get<CameraAnim>()?.playAnim(id);
    }
}

/// <summary>Lets the world's camera hop again and again.</summary>
public sealed class CameraAnimInvTime : Component
{
    public int id;

    /// <summary>For how long, and how often, in seconds.</summary>
    public float maxTime = 2, invTime = 1;

    float _curTime, _allTime;

    protected override void OnUpdate()
    {
        if (_allTime >= maxTime)
            return;
        _curTime += Clock.Delta;
        if (invTime <= _curTime)
        {
            CameraAnimOnStart.Play(id);
            _curTime -= invTime;
        }
        _allTime += Clock.Delta;
    }
}

/// <summary>Lets the world's camera hop when a clip says that an effect ends.</summary>
public sealed class CameraAnimOnDestroy : Component
{
    public int id;

    public void OnDetroy() => CameraAnimOnStart.Play(id);
}
