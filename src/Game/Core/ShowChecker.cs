namespace Game.Core;

/// <summary>Asks for a unit's model while a camera sees the unit, and gives it up some time after the last one did.</summary>
public sealed class ShowChecker : Component, ISeenByCameras
{
    /// <summary>Game seconds without being seen, and those that a unit gets which is shown before it was seen.</summary>
    const double Patience = 4, Grace = 1, JustNow = 0.05;

    /// <summary>Game seconds after which a unit that waits asks again.</summary>
    const double Turn = 1;

    string _checkerType = "hero";
    double _seen = double.NegativeInfinity, _asked;
    bool _asks, _isShown;
    Action? _show, _hide;
    Func<float>? _rank;

    /// <summary>The lower, the more it matters that the unit is seen.</summary>
    internal float Rank => _rank?.Invoke() ?? 0;

    /// <param name="checkerType">Units of a kind share a budget; see <see cref="GameObjectDisplayManager"/>.</param>
    /// <param name="rank">Who comes first among them, the lowest one; null where all are equal.</param>
    public void Setup(Action newCallBack, Action deleteCallBack, string checkerType, Func<float>? rank = null)
    {
        _show = newCallBack;
        _hide = deleteCallBack;
        _checkerType = checkerType;
        _rank = rank;
    }

    /// <summary>Hides the unit now; it comes back when it is seen.</summary>
    public void RemoveChecker()
    {
        _asks = false;
        _seen = double.NegativeInfinity;
        GameObjectDisplayManager.Instance.DeleteShowCommandItem(this, _checkerType);
    }

    void ISeenByCameras.OnAboutToBeDrawn(Camera camera) => _seen = Clock.Now;

    protected override void OnUpdate()
    {
        var isSeen = Clock.Now - _seen <= Patience;
        if (isSeen == _asks)
        {
            if (_asks && !_isShown && _rank is not null && Clock.Now - _asked >= Turn)
            {
                _asked = Clock.Now;
                GameObjectDisplayManager.Instance.Reconsider(_checkerType);
            }
            return;
        }
        _asked = Clock.Now;
        _asks = isSeen;
        if (isSeen)
            GameObjectDisplayManager.Instance.AddShowCommandItem(this, _checkerType);
        else
            GameObjectDisplayManager.Instance.DeleteShowCommandItem(this, _checkerType);
    }

    protected override void OnDestroyed()
    {
        (_show, _hide) = (null, null);
        RemoveChecker();
    }

    internal void ShowObj()
    {
        if (_isShown)
            return;
        _isShown = true;
        if (Clock.Now - _seen >= JustNow)
            _seen += Grace;
        _show?.Invoke();
    }

    internal void HideObj()
    {
        if (!_isShown)
            return;
        _isShown = false;
        _hide?.Invoke();
    }
}
