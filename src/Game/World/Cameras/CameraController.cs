using System.Numerics;
using Game.UI;

namespace Game.World;

/// <summary>Looks at the map in one of the ways that it offers, and changes from one to another by a glide or a cut.</summary>
public sealed class CameraController : Component
{
    /// <summary>A hero who is followed stands a little below the middle, so that more is seen of what lies before him.</summary>
    const float Ahead = 2.5f;

    const float LeadDelay = 0.5f, FadeTime = 0.6f;

    static readonly Vector3 Chest = new(0, 0.8f, 0);

    Orbit _orbit, _from, _to;
    CameraConfigInfo? _goal;
    double _glideStart;

    /// <summary>How the map is being looked at.</summary>
    public CameraConfigInfo? camInfo { get; private set; }

    public SceneObject? heroGO { get; set; }

    /// <summary>The box that the hero is in; other boxes wait until he has left it.</summary>
    public MapCameraTrigger? Box { get; set; }

    CameraMove Pivot => Node.Parent!.GetOrAdd<CameraMove>();

    /// <summary>Looks at a map that has just come, or at the place to which the hero was moved.</summary>
    public void Enter(CameraConfigInfo info)
    {
        WorldView.NoteCamera(info);
        Switch(info, glides: false);
        CallLater(LeadOn, LeadDelay);
    }

    /// <summary>Cuts to where the server has put the hero, even if the view stays the same.</summary>
    public void MoveHero(Vector3 place, CameraConfigInfo info)
    {
        camInfo = null;
        WorldView.NoteCamera(info);
        setCamera(info, new CameraTriggerInfo { initPersonPoint = place });
    }

    /// <summary>Changes the view because the hero has come into one of its boxes.</summary>
    public void setCamera(CameraConfigInfo info, CameraTriggerInfo? triggerInfo)
    {
        StopCameraSlerp();
        if (info == camInfo)
            return;
        if (info.movieFrameTime == 0)
        {
            PlayerView.StopStepSound();
            if (NpcView.EnableTrigger)
                ScreenFadeInOut.FadeIn(null, FadeTime);
        }
        PutHero(triggerInfo);
        Switch(info, glides: info.movieFrameTime > 0);
    }

    /// <summary>Looks at what a story shows, and after it as before. The hero stays where he is.</summary>
    public void Show(CameraConfigInfo info)
    {
        StopCameraSlerp();
        if (info != camInfo)
            Switch(info, glides: info.movieFrameTime > 0 && UIManager.Instance.UIMode == UIManager.UI_MODES.STORY);
    }

    /// <summary>Ends a glide where it was going.</summary>
    public void StopCameraSlerp()
    {
        if (_goal is not { } goal)
            return;
        _goal = null;
        Apply(goal);
    }

    /// <summary>The scene goes, and its hero with it.</summary>
    public void Forget()
    {
        _goal = null;
        camInfo = null;
        heroGO = null;
        Pivot.Follow(null);
    }

    /// <summary>A battle looks through the same camera.</summary>
    protected override void OnDisabled() => Node.Get<Camera>()?.Focus = null;

    protected override void OnLateUpdate()
    {
        if (Pivot.Enabled)
            Node.Get<Camera>()!.Focus = heroGO.IsAlive() && UIManager.Instance.UIMode == UIManager.UI_MODES.WORLD ? heroGO.Position + Chest : null;
        if (_goal is null)
            return;
        var share = (float)((Clock.Now - _glideStart) / _goal.movieFrameTime);
        if (share >= 1)
            StopCameraSlerp();
        else
            Place(Orbit.Between(_from, _to, share));
    }

    void PutHero(CameraTriggerInfo? box)
    {
        if (heroGO?.Get<PlayerView>() is not { } hero)
            return;
        if (box is null || box.initPersonPoint == default)
            hero.StopAndIdle();
        else
        {
            hero.StopWalk(box.initPersonPoint);
            WorldManager.Instance.VerifyWalk(box.initPersonPoint.X, box.initPersonPoint.Z, WorldView.CurrentCameraId);
        }
        CallLater(LeadOn, LeadDelay);
    }

    static void LeadOn()
    {
        if (NpcView.EnableTrigger)
            MissionGuidePathFinder.Instance.LeadOn();
    }

    void Switch(CameraConfigInfo info, bool glides)
    {
        _goal = null;
        if (UIManager.Instance.UIMode != UIManager.UI_MODES.STORY)
            WeatherController.Instance?.IgnoreWeather(info.overpassWeather);
        if (!glides || info.follow)
        {
            Apply(info);
            return;
        }
        Pivot.Follow(null);
        _from = _orbit with { LookAt = Pivot.Node.Position };
        _to = Orbit.Of(info);
        _goal = info;
        _glideStart = Clock.Now;
    }

    void Apply(CameraConfigInfo info)
    {
        camInfo = info;
        var follows = info.follow && heroGO.IsAlive();
        Place(follows ? Orbit.Of(info) with { LookAt = heroGO!.Position } : Orbit.Of(info), follows ? Ahead : 0);
        Pivot.Follow(follows ? heroGO : null);
    }

    void Place(Orbit orbit, float ahead = 0)
    {
        _orbit = orbit;
        Pivot.Node.Position = orbit.LookAt;
        var (sin, cos) = MathF.SinCos(orbit.Pan * MathF.PI / 180);
        var back = new Vector3(sin, 0, cos);
        Node.LocalPosition = orbit.Offset;
        Node.LookAt(Node.Parent!.Position);
        Node.LocalPosition -= back * ahead;
    }

    /// <summary>A place around a point: the angles in degrees, the distance in metres.</summary>
    readonly record struct Orbit(Vector3 LookAt, float Pan, float Tilt, float Distance)
    {
        public Vector3 Offset
        {
            get
            {
                var (pan, tilt) = (Pan * MathF.PI / 180, Tilt * MathF.PI / 180);
                return Distance * new Vector3(MathF.Cos(tilt) * MathF.Sin(pan), MathF.Sin(tilt), MathF.Cos(tilt) * MathF.Cos(pan));
            }
        }

        public static Orbit Of(CameraConfigInfo info) => new(info.lookAtPosition, info.panAngle, info.tiltAngle, info.distance);

        public static Orbit Between(Orbit from, Orbit to, float share) => new(
            Vector3.Lerp(from.LookAt, to.LookAt, share),
            float.Lerp(from.Pan, to.Pan, share),
            float.Lerp(from.Tilt, to.Tilt, share),
            float.Lerp(from.Distance, to.Distance, share));
    }
}
