/*
 * A cell that shows one floor number and hands it to the callback from SetData, which must run
 * before any click because _chosen is null until then.
 */
namespace Game.Features.Activities;

/// <summary>A floor on which a climb can begin.</summary>
public sealed class TowerCountItem : Component
{
    Action<int> _chosen = null!;

    [FromFile] public SceneObject BgSprite;
    [FromFile] public Label TowerLbl;

    public int currTowerCount { get; private set; }

    public void SetData(int floor, Action<int> chosen)
    {
        (currTowerCount, _chosen) = (floor, chosen);
        TowerLbl.Text = $"{floor}";
    }

    public void SetSelect(bool b) => BgSprite.Active = b;

    void OnClick() => _chosen(currTowerCount);
}
