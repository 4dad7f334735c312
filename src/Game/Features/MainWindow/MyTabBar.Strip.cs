using System.Numerics;

namespace Game.Features.MainWindow;

/// <content>Where the buttons stand, and how the strip scrolls when there are too many of them.</content>
public sealed partial class MyTabBar
{
    /// <summary>How many buttons can be seen at once.</summary>
    const int Visible = 7;

    TabItem? _asked;
    float _left, _leftArrowWidth, _rightArrowWidth;
    bool _isMoved = true, _isHeld;

    /// <summary>Shown while buttons lie beyond an edge; they take room from the strip.</summary>
    [FromFile] public Widget LeftArrow;

    [FromFile] public Widget RightArrow;

    /// <summary>What can be seen of the strip.</summary>
    [Length] public Vector2 Strip;

    /// <summary>From one button to the next.</summary>
    [Length] public float Pitch;

    /// <summary>Puts the buttons in the middle when there is room for all.</summary>
    public bool CenteredIfFits;

    public float totalWidth => _items.Count * Pitch;

    public bool needMove => totalWidth > Strip.X;

    /// <summary>Lays the buttons out after this frame's updates.</summary>
    public void Reposition() => _isMoved = true;

    public void Press(bool pressed) => _isHeld = pressed && IsActive;

    /// <param name="pixels">How far the pointer has moved.</param>
    public void Drag(Vector2 pixels)
    {
        if (!_isHeld || !needMove)
            return;
        InterfaceInput.Current.AllowSlip();
        MoveRelative(pixels.X * InterfaceRoot.UnitsPerPixelAt(Node));
    }

    public void MoveRelative(float offset)
    {
        if (!needMove)
            return;
        _left += offset;
        if (_left > _leftArrowWidth)
        {
            _left = 0;
            _leftArrowWidth = 0;
            _rightArrowWidth = RightArrow.Size.X;
        }
        else if (_left < Strip.X - totalWidth - _rightArrowWidth)
        {
            _left = Strip.X - totalWidth;
            _leftArrowWidth = LeftArrow.Size.X;
            _rightArrowWidth = 0;
        }
        else if (MathF.Abs(_left) > 0.001f)
            (_leftArrowWidth, _rightArrowWidth) = (LeftArrow.Size.X, RightArrow.Size.X);
        Reposition();
    }

    protected override void OnStart() => _rightArrowWidth = needMove ? RightArrow.Size.X : 0;

    protected override void OnLateUpdate()
    {
        if (!_isMoved)
            return;
        _isMoved = false;
        if (_asked is { } item)
            StartAt(_items.IndexOf(item));
        _asked = null;
        if (!needMove && CenteredIfFits)
            _left = (Strip.X - totalWidth) / 2;
        for (var i = 0; i < _items.Count; i++)
            _items[i].Node.LocalPosition = _items[i].Node.LocalPosition with { X = PlaceOf(i) };
        LeftArrow.Node.Active = _leftArrowWidth > 0;
        RightArrow.Node.Active = _rightArrowWidth > 0;
        var panel = Node.GetOrAdd<Panel>();
        panel.ClipCentre = new Vector2((_leftArrowWidth - _rightArrowWidth) / 2, 0);
        panel.ClipSize = Strip - new Vector2(_leftArrowWidth + _rightArrowWidth, 0);
    }

    float PlaceOf(int index) => _left + Pitch * index - (Strip.X - Pitch) / 2;

    /// <summary>Scrolls so that the function with which the window opens can be seen.</summary>
    void StartAt(int index)
    {
        if (index < 0 || !needMove)
            return;
        _leftArrowWidth = index > 0 ? LeftArrow.Size.X : 0;
        _rightArrowWidth = index < _items.Count - 1 ? RightArrow.Size.X : 0;
        _left = _leftArrowWidth - Math.Max(0, index - Visible + 1) * Pitch;
    }

    void BringIntoView(int index)
    {
        var (place, end) = (PlaceOf(index), (Strip.X - Pitch) / 2);
        // A unit more at the ends brings the arrow there to its end too.
        if (place < -end)
            MoveRelative(-end - place + _leftArrowWidth + (index == 0 ? 1 : 0));
        else if (place > end)
            MoveRelative(end - place - _rightArrowWidth - (index == _items.Count - 1 ? 1 : 0));
    }
}
