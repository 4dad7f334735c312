/*
 * Shows what TreasureController reports through its two events: the angle turns the arrow, the
 * description fills the label. It listens only while enabled. Show and Hide also record the wish
 * in isHide, which OnEnabled obeys, whereas CancelAll switches the display off without touching
 * it.
 */
using System.Numerics;

namespace Game.Features.Maps;

/// <summary>An arrow that turns towards the treasure, and how far it is. Over the spot it points down.</summary>
public sealed class TreasureGuide : Component
{
    static readonly Vector3 OnHisWay = new(0, 4, 0), Arrived = new(0, -20, 0);

    TreasureController? _hunt;

    /// <summary>The arrow is parked.</summary>
    bool mCantRotate;

    [FromFile] public SceneObject _arrowTrans;

    /// <summary>What the arrow turns over.</summary>
    [FromFile] public SceneObject _tutengTrans;

    [FromFile] public SceneObject _parentObject;
    [FromFile] public Label _tipLabel;

    /// <summary>The player does not want to see it.</summary>
    public bool isHide { get; set; }

    public void Show() => (isHide, _parentObject.Active) = (false, true);

    public void Hide() => (isHide, _parentObject.Active) = (true, false);

    public void OnCloseButtonClicked() => Hide();

    public void CancelAll() => _parentObject.Active = false;

    public void OnTreasureAngleUpdate(float angle, bool shouldRotate)
    {
        // True only when the state changes, as the two flags are opposites. On arrival
        // shouldRotate is false and mCantRotate still false, so the arrow is parked once; the next
        // frame finds true against false and skips this.
        if (mCantRotate == shouldRotate)
        {
            mCantRotate = !shouldRotate;
            _tutengTrans.LocalPosition = shouldRotate ? OnHisWay : Arrived;
            _arrowTrans.LocalAngles = Vector3.Zero;
        }
        if (shouldRotate)
            _arrowTrans.LocalAngles = new Vector3(0, 0, angle);
    }

    public void OnTreasureDescriptionNotify(string description) => _tipLabel.Text = description;

    protected override void OnCreated()
    {
        _tipLabel.Text = "";
        CancelAll();
    }

    protected override void OnEnabled()
    {
        // Kept in a field so that OnDisabled leaves the same controller it joined, even if
        // Instance has changed since.
        _hunt = TreasureController.Instance;
        _hunt?.onTreasureAngleUpdate += OnTreasureAngleUpdate;
        _hunt?.onTreasureDistanceDescriptionNotify += OnTreasureDescriptionNotify;
        if (isHide)
            CancelAll();
    }

    protected override void OnDisabled()
    {
        _hunt?.onTreasureAngleUpdate -= OnTreasureAngleUpdate;
        _hunt?.onTreasureDistanceDescriptionNotify -= OnTreasureDescriptionNotify;
        _hunt = null;
    }
}
