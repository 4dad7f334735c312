using System.Numerics;
using Game.UI;
using Game.World;

namespace Game.Features.Guides;

/// <summary>
/// The tutorial's one pointer. It stands at something of the interface, says in a bubble what that is for, and tells whoever
/// asked for it when the player clicks there, or that it has given up. It can make everything else untouchable meanwhile.
/// </summary>
public sealed class PointToGameObject : Component
{
    /// <summary>Seconds for which a forced target may be out of the player's reach, as while it slides in.</summary>
    const double Patience = 3;

    /// <summary>Depths that differ by less come from rounding.</summary>
    const float SamePlane = 1e-5f;

    /// <summary>How far it stands before its target while a dialog covers both.</summary>
    const float Before = 5;

    /// <summary>Somebody covers the whole screen with it, and his hand shows it better than words.</summary>
    const string Joystick = "VirtualJoystick";

    [FromFile] public GuideTipCtrlScript GuideTip;
    [FromFile] public SceneObject GuideFinger;
    [FromFile] public SceneObject BoxColliderSprite;
    [FromFile] public GuideVeil Veil;

    SceneObject? _target, _pointToObject, _currentGuideStyle;
    ButtonMessage? _guideButtonMessage, _release;
    ClickFinishDelegate? _clickFinishDelegate;
    GuidePauseDelegate? _guidePauseDelegate;
    Vector3 _offset;
    float _bubbleDepth, _depth, _oriDepth;
    bool _forceGuide, _needKeepGuide, _isCovered, _isOfWorld;
    double _reachedAt;
    long _releasedIn;

    /// <summary>The player has clicked what he was shown.</summary>
    public delegate void ClickFinishDelegate();

    /// <summary>It is gone, or the player does not care.</summary>
    public delegate void GuidePauseDelegate();

    /// <summary>Null while there is no main screen.</summary>
    public static PointToGameObject? Instance => UIManager.Instance.Screen?.GuideAnchor is { IsDestroyed: false } anchor ? anchor.Get<PointToGameObject>() : null;

    /// <param name="target">What the player should click.</param>
    /// <param name="pointToObject">What the pointer follows, if that is something else.</param>
    /// <param name="guideTip">"点击这里" when it is empty.</param>
    /// <param name="keepGuide">The pointer waits for a target that is out of sight, and hides while another screen is open.</param>
    /// <param name="forceGuide">Nothing else can be clicked.</param>
    /// <param name="offsetZ">Where the bubble stands before the pointer's layer; 0 for before all windows.</param>
    /// <param name="guideTimeCount">Seconds that are counted; it gives up with the next one, unless it is forced.</param>
    /// <param name="height">Of the bubble, which has room for one line.</param>
    public void PointTo(
        SceneObject? target, ClickFinishDelegate? clickFinishDelegate = null, GuidePauseDelegate? guidePauseDelegate = null,
        SceneObject? pointToObject = null, string guideTip = "", float offsetX = 0, float offsetY = 0, bool keepGuide = false,
        bool forceGuide = false, GuideTipDirection dir = GuideTipDirection.Auto, float offsetZ = 0, int guideTimeCount = 60, int height = 50)
    {
        DoDestroy();
        (_clickFinishDelegate, _guidePauseDelegate) = (clickFinishDelegate, guidePauseDelegate);
        if (!target.IsAlive() || !target.Active)
        {
            PauseGuide();
            return;
        }
        _target = target;
        _pointToObject = pointToObject ?? target;
        _offset = new Vector3(offsetX, offsetY, 0);
        _needKeepGuide = keepGuide;
        _forceGuide = forceGuide;
        _isOfWorld = IsInWorld;
        if (!forceGuide)
            CallLater(PauseGuide, guideTimeCount + 1);
        _currentGuideStyle = target.Name == Joystick ? GuideFinger : GuideTip.Node;
        _currentGuideStyle.Active = true;
        _depth = offsetZ != 0 ? offsetZ : _bubbleDepth;
        FollowTarget();
        _guideButtonMessage = Listen(target, ButtonEvent.Click, nameof(OnGuideButtonClick));
        _release = Listen(target, ButtonEvent.Release, nameof(OnRelease));
        if (forceGuide)
            BeginForce(target);
        GuideTip.UpdateTip(guideTip == "" ? "点击这里" : guideTip, dir, height);
    }

    /// <summary>A screen covers the target for a while.</summary>
    public void HideGuide()
    {
        if (_needKeepGuide)
            ShowMarker(false);
    }

    /// <summary>The main screen is back.</summary>
    public void CheckGuide()
    {
        if (_needKeepGuide)
            ShowMarker(true);
        else
            GuideManager.Instance.CheckRemineGuide();
    }

    public bool IsForceMode() => BoxColliderSprite.ActiveInHierarchy;

    public bool HasPointTo() => _currentGuideStyle is { ActiveInHierarchy: true };

    public bool IsAt(SceneObject? target) => target is not null && target == _target;

    static bool IsInWorld => UIManager.Instance.UIMode == UIManager.UI_MODES.WORLD;

    /// <summary>What it shows of the world waits while a battle or a story shows things of its own, while another place loads, and in the dark.</summary>
    bool IsAway => _isOfWorld && (!IsInWorld || SceneChangeEffect.IsShown || ScreenFadeInOut.Current.Alpha > 0);

    protected override void OnCreated() => _bubbleDepth = GuideTip.Node.LocalPosition.Z;

    protected override void OnLateUpdate()
    {
        if (_target is null)
            return;
        if (_target.IsDestroyed && _releasedIn == Clock.Frame)
        {
            // The click has closed the target's own screen, before anybody else could hear of it.
            OnGuideButtonClick();
            return;
        }
        BoxColliderSprite.Active = Veil.Node.Active = _forceGuide && !IsAway;
        if (IsAway)
        {
            _currentGuideStyle?.Active = false;
            _reachedAt = Clock.RealNow;
            return;
        }
        var isThere = _target is { IsDestroyed: false, ActiveInHierarchy: true };
        if (_target.IsDestroyed || !isThere && !_needKeepGuide || _forceGuide && !IsWithinReach(_target))
        {
            PauseGuide();
            return;
        }
        if (_forceGuide)
            Veil.Spare(_target);
        _currentGuideStyle?.Active = isThere && !_isCovered;
        FollowTarget();
    }

    protected override void OnDestroyed() => DoDestroy();

    void ShowMarker(bool isShown)
    {
        _isCovered = !isShown;
        _currentGuideStyle?.Active = isShown;
    }

    void FollowTarget()
    {
        if (_currentGuideStyle is not { } marker || _pointToObject is not { IsDestroyed: false, ActiveInHierarchy: true })
            return;
        marker.Position = _pointToObject.Position;
        var place = marker.LocalPosition + _offset;
        marker.LocalPosition = place with { Z = WindowManager.Covers(_pointToObject) ? place.Z - Before : _depth };
    }

    /// <summary>Lifts the target over the sheet that takes all other clicks.</summary>
    void BeginForce(SceneObject target)
    {
        _oriDepth = target.LocalPosition.Z;
        _reachedAt = Clock.RealNow;
        Lift(target);
        SetPressOffset(target, false);
        BoxColliderSprite.Active = Veil.Node.Active = true;
        Veil.Spare(target);
    }

    void Lift(SceneObject target) => target.Position = target.Position with { Z = Node.Position.Z };

    /// <summary>A player must never be left with a screen on which nothing can be clicked.</summary>
    bool IsWithinReach(SceneObject target)
    {
        // Layouts and tweens put it back to its own depth.
        Lift(target);
        if (target.Get<BoxCollider>() is { IsActive: true } box && IsSeen(target, target.ToWorld(box.Centre)))
            _reachedAt = Clock.RealNow;
        return Clock.RealNow - _reachedAt < Patience;
    }

    bool IsSeen(SceneObject target, Vector3 place)
    {
        if (target.InterfaceCamera() is not { } camera || target.GetAbove<Panel>()?.Shows(place) is false)
            return false;
        var pixel = camera.ToScreen(place);
        var point = new Vector2(pixel.X, pixel.Y);
        return camera.PixelRect.Contains(point) && !IsCovered(target, point);
    }

    /// <summary>Another screen has opened over the target, and the sheet keeps the player from it. What stands before the sheet he can close.</summary>
    bool IsCovered(SceneObject target, Vector2 point)
    {
        var own = target.LocalPosition with { Z = _oriDepth };
        var (sheet, depth) = (BoxColliderSprite.Position.Z, (target.Parent?.ToWorld(own) ?? own).Z);
        return InterfaceInput.NodeAt(point, node =>
            node.Position.Z > sheet + SamePlane && node.Position.Z < depth - SamePlane && !node.IsWithin(target)) is not null;
    }

    static void SetPressOffset(SceneObject target, bool isOn)
    {
        if (target.Get<PressOffset>() is { } offset)
            offset.Enabled = isOn;
    }

    ButtonMessage Listen(SceneObject target, ButtonEvent what, string operation) =>
        (ButtonMessage)target.Add(new ButtonMessage { Target = Node, When = what, Operation = operation });

    void OnRelease() => _releasedIn = Clock.Frame;

    void OnGuideButtonClick()
    {
        var clicked = _clickFinishDelegate;
        DoDestroy();
        // What the click opens stands by then.
        if (clicked is not null)
            CallLater(() => clicked(), 0);
    }

    void PauseGuide()
    {
        var paused = _guidePauseDelegate;
        DoDestroy();
        paused?.Invoke();
    }

    /// <summary>Lets go of the target and leaves everything as it was.</summary>
    void DoDestroy()
    {
        CancelCalls(nameof(PauseGuide));
        foreach (var hook in (ReadOnlySpan<ButtonMessage?>)[_guideButtonMessage, _release])
            if (hook.IsAlive())
                hook.Node.Destroy(hook);
        if (_currentGuideStyle.IsAlive())
            _currentGuideStyle.Active = false;
        if (_forceGuide && _target.IsAlive())
        {
            _target.LocalPosition = _target.LocalPosition with { Z = _oriDepth };
            SetPressOffset(_target, true);
        }
        if (BoxColliderSprite.IsAlive())
            BoxColliderSprite.Active = Veil.Node.Active = false;
        _target = null;
        _pointToObject = null;
        _currentGuideStyle = null;
        _guideButtonMessage = null;
        _release = null;
        (_clickFinishDelegate, _guidePauseDelegate) = (null, null);
        _forceGuide = _needKeepGuide = _isCovered = false;
    }
}
