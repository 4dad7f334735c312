/*
 * Keeps one cell for each player that a derived pane adds, and marks the chosen one. OnCreated
 * gets the cell template, addFriend copies it under the grid, and RemoveFriends destroys the cells
 * whose data matches. The list _cells has to match what the grid shows.
 */
using Game.Assets;
using Game.UI;

namespace Game.Features.Social;

/// <summary>A tab with a list of players, one of whom can be chosen.</summary>
public abstract class FriendListPane : BaseTabContentView
{
    const string CellPath = "Prefabs/Module/MainView/TabView/TabMailContent/FriendCellPrefab";

    readonly List<FriendCell> _cells = [];
    SceneObject? _template;

    [FromFile] public Grid friendPane;

    /// <summary>A row has been clicked.</summary>
    public virtual void showFriend(FriendRelationDto friend) =>
        _cells.ForEach(cell => cell.SetSelect(cell.getData()?.player?.id == friend.player?.id));

    protected override void OnCreated() => _template = ResourcePoolManager.Instance.SpawnUIPrefab(CellPath);

    protected void addFriend(FriendRelationDto dto)
    {
        // Without a template no row can be made, so the player is left out.
        if (_template is null)
            return;
        var cell = friendPane.Node.AddChild(_template).Get<FriendCell>()!;
        cell.setData(dto, this);
        _cells.Add(cell);
        friendPane.IsFlagged = true;
    }

    protected void RemoveFriends(Predicate<FriendRelationDto?> isGone)
    {
        // FindAll returns a new list, so removing from _cells inside the loop doesn't disturb it.
        foreach (var cell in _cells.FindAll(cell => isGone(cell.getData())))
        {
            _cells.Remove(cell);
            cell.Node.Destroy();
        }
        friendPane.IsFlagged = true;
    }
}
