using System.Numerics;
using Game.UI;

namespace Game.World;

/// <summary>
/// Takes what the player does to the world: a tap on somebody, a tap on the ground, or a drag, which steers the hero. A joystick
/// appears wherever nobody is touched.
/// </summary>
public sealed class FloatingJoystick : Component
{
    const float ShownAlpha = 0.4f;

    /// <summary>The ring trails a pointer that is farther away, in interface units.</summary>
    const float Radius = 88;

    const float RingPace = 0.6f, SlipPixels = 40, Reach = 500;

    SceneObject? _hit;
    Vector3? _ground;
    Vector2 _pressed, _centre;
    bool _isDragging, _isHeld;

    /// <summary>Told every frame of a drag: the way to go, counter-clockwise from the right, in radians.</summary>
    public event Action<float>? onDragEvent;

    public event Action? onDragEventEnd;

    /// <summary>Somebody was tapped, or the ground.</summary>
    public event Action<SceneObject>? UnitTapped;

    public event Action<Vector3>? GroundTapped;

    static Vector2 Pointer => InterfaceInput.Current.Pointer;

    Sprite? Ring => Node.FindChild("JoystickBackground")?.Get<Sprite>();

    Sprite? Knob => Node.FindChild("Knob")?.Get<Sprite>();

    /// <summary>Shows it at a place of its area, as the tutorial does.</summary>
    public void ShowJoystick(float x, float y)
    {
        Move(Ring, new Vector2(x, y));
        Move(Knob, new Vector2(x, y));
        SetAlpha(ShownAlpha);
    }

    public void ResetJoystick()
    {
        _isDragging = false;
        _isHeld = false;
        _hit = null;
        _ground = null;
        SetAlpha(0);
    }

    /// <summary>While it is off, the world takes neither taps nor drags.</summary>
    public void SetCollider(bool enable)
    {
        if (Node.Get<BoxCollider>() is { } area)
            area.Enabled = enable;
    }

    protected override void OnUpdate()
    {
        if (!_isDragging)
            return;
        var pointer = ToLocal(Pointer);
        var way = pointer - _centre;
        if (way.Length() > Radius)
            _centre = Vector2.Lerp(_centre, pointer - Vector2.Normalize(way) * Radius, RingPace);
        Move(Ring, _centre);
        Move(Knob, pointer);
        onDragEvent?.Invoke(MathF.Atan2(way.Y, way.X));
    }

    void OnPress(bool isDown)
    {
        if (isDown)
            Press();
        else if (_isHeld)
            Release();
    }

    void OnDrag(Vector2 way)
    {
        if (_isHeld && _hit is null)
            _isDragging = true;
    }

    void Press()
    {
        _hit = null;
        _ground = null;
        _pressed = Pointer;
        _centre = ToLocal(_pressed);
        _isHeld = true;
        if (LayerManager.getWorldCamera() is { } camera)
            Touch(camera.RayThrough(_pressed));
        if (_hit is null)
            ShowJoystick(_centre.X, _centre.Y);
    }

    void Touch(Ray ray)
    {
        var unit = Physics.Raycast(ray, Reach, Layers.Mask("UnitLayer", "CustomOverlay"), out var touched) ? touched.Node : null;
        if (unit?.Tag is "PlayerTag" or "Npc" or "NpcDialogueBubble")
            _hit = unit;
        else if (unit?.Tag == "Teleport")
            // Who taps a gate wants to go through it, and not to the ground that is seen behind.
            _ground = unit.Position;
        else if (Physics.Raycast(ray, Reach, Layers.Mask("Terrain"), out var ground))
            _ground = ground.Point;
    }

    void Release()
    {
        var (hit, ground, wasDragging) = (_hit, _ground, _isDragging);
        ResetJoystick();
        if (wasDragging)
            onDragEventEnd?.Invoke();
        else if (hit.IsAlive())
        {
            if (Vector2.Distance(Pointer, _pressed) <= SlipPixels)
                UnitTapped?.Invoke(hit);
        }
        else if (hit is null && ground is { } point)
            GroundTapped?.Invoke(point);
    }

    Vector2 ToLocal(Vector2 pixel)
    {
        if (LayerManager.getUICamera() is not { } camera)
            return Vector2.Zero;
        var local = Node.ToLocal(camera.ToWorld(new Vector3(pixel, 0)));
        return new Vector2(local.X, local.Y);
    }

    void SetAlpha(float alpha)
    {
        if (Ring is { } ring)
            ring.Alpha = alpha;
        if (Knob is { } knob)
            knob.Alpha = alpha;
    }

    static void Move(Sprite? part, Vector2 place)
    {
        if (part is not null)
            part.Node.LocalPosition = new Vector3(place, part.Node.LocalPosition.Z);
    }
}
