namespace Game.UI;

/// <summary>Shows a label or a picture once a list has been empty for a moment. One that is still loading is empty too, and says nothing yet.</summary>
public sealed class EmptyListHint : Component
{
    const double Patience = 0.6;

    double _emptySince;
    bool _wasEmpty;

    [FromFile] public SceneObject list;
    [FromFile] public Widget hint;

    protected override void OnUpdate()
    {
        var isEmpty = !HasRows();
        if (isEmpty && (!_wasEmpty || hint.Alpha == 0 && (QuietWaits.AreAny || RequestLoadingTip.Current.IsShown)))
            _emptySince = Clock.RealNow;
        _wasEmpty = isEmpty;
        hint.Alpha = isEmpty && Clock.RealNow - _emptySince >= Patience ? 1 : 0;
    }

    bool HasRows()
    {
        foreach (var row in list.Children)
            if (row.Active)
                return true;
        return false;
    }
}
