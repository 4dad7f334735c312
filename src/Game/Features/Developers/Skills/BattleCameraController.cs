using System.Numerics;
using Game.World;

namespace Game.Features.Developers;

/// <summary>
/// Turns a camera freely around a point: the middle button moves the point, with Alt the camera around it, and the wheel goes
/// nearer.
/// </summary>
public sealed class BattleCameraController : Component
{
    public const int STATE_FREE = 0, STATE_FIRST_PERSON = 1;
    const int MiddleButton = 2;
    const float Jump = 100, Turn = 0.2f, Pan = 0.004f, UsualDistance = 50;

    Vector2 _mouseOldPosition;
    bool _worldLookAtChange;
    CameraConfigInfo? _camInfo;
    Vector3 _lookAtPosition;
    float _panAngle, _tiltAngle = 90, _distance = UsualDistance;
    (float Pan, float Tilt, float Distance)? _current;
    bool eidtMode;

    public float MouseWheelSensitivity { get; set; } = 10;

    /// <summary>The camera stands still in any other state than the free one.</summary>
    public int _curState { get; set; } = STATE_FREE;

    /// <summary>Keeps the point that is looked at on the ground.</summary>
    public bool LockY { get; set; } = true;

    public SceneObject? cameraObj { get => field.IsAlive() ? field : null; private set; }

    /// <summary>The view that is looked at.</summary>
    public CameraConfigInfo? camInfo
    {
        get => _camInfo;
        set
        {
            _camInfo = value;
            _current = null;
            if (value is not null)
            {
                _lookAtPosition = value.lookAtPosition;
                _panAngle = value.panAngle;
                _tiltAngle = value.tiltAngle;
                _distance = value.distance;
            }
        }
    }

    public void setCamera(SceneObject cameObj, CameraConfigInfo? info)
    {
        if (info is not null && info == _camInfo)
            return;
        cameraObj = cameObj;
        if (info is not null)
            camInfo = info;
    }

    /// <summary>Lets <see cref="updateCameraInfo"/> change the view's record. Nothing in this client keeps a view yet.</summary>
    public void setEditMode(bool flag) => eidtMode = flag;

    /// <summary>Writes into the record where the camera has been taken.</summary>
    public void updateCameraInfo()
    {
        if (eidtMode && _camInfo is { } view)
            (view.lookAtPosition, view.panAngle, view.tiltAngle, view.distance) = (_lookAtPosition, _panAngle, _tiltAngle, _distance);
    }

    protected override void OnUpdate()
    {
        if (_curState != STATE_FREE || cameraObj is not { ActiveInHierarchy: true } eye || eye.Get<Camera>() is null)
            return;
        var input = GameLoop.Current.Input;
        var way = input.Pointer - _mouseOldPosition;
        if (input.IsHeld(MiddleButton))
        {
            // The pointer has come back from elsewhere.
            if (way.Length() > Jump && !input.WentDown(MiddleButton))
                return;
            if (!input.WentDown(MiddleButton))
                Drag(eye, way, input.IsHeld(Key.LeftAlt) || input.IsHeld(Key.RightAlt));
        }
        else if (input.Wheel != 0 && InterfaceInput.Current.UnderPointer?.Name is null or "Stage")
        {
            _distance = Math.Max(0, _distance + input.Wheel * MouseWheelSensitivity * (_distance / UsualDistance));
            _worldLookAtChange = true;
        }
        _mouseOldPosition = input.Pointer;
        Place(eye);
    }

    void Drag(SceneObject eye, Vector2 way, bool turns)
    {
        if (turns)
            (_panAngle, _tiltAngle) = (_panAngle + Turn * way.X, _tiltAngle - Turn * way.Y);
        else
        {
            var right = Vector3.Transform(Vector3.UnitX, eye.Rotation);
            var up = Vector3.Transform(Vector3.UnitY, eye.Rotation);
            _lookAtPosition -= (up * way.Y + right * way.X) * _distance * Pan;
            if (LockY)
                _lookAtPosition.Y = 0;
        }
        _worldLookAtChange = true;
    }

    void Place(SceneObject eye)
    {
        var wanted = (_panAngle, _tiltAngle, _distance);
        if (_current == wanted && !_worldLookAtChange)
            return;
        (_current, _worldLookAtChange) = (wanted, false);
        var (panSine, panCosine) = MathF.SinCos(_panAngle * MathF.PI / 180);
        var (tiltSine, tiltCosine) = MathF.SinCos(_tiltAngle * MathF.PI / 180);
        eye.Position = _lookAtPosition + _distance * new Vector3(panSine * tiltCosine, tiltSine, panCosine * tiltCosine);
        eye.LookAt(_lookAtPosition);
    }
}
