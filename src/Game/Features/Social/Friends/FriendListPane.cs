/*
 * Fills a grid with players and remembers the chosen one by id. Derived panes call Fill with their
 * list, and a click comes back through showFriend.
 */
using Game.UI;

namespace Game.Features.Social;

/// <summary>A tab with a list of players, one of whom can be chosen.</summary>
public abstract class FriendListPane : BaseTabContentView
{
    const string CellPath = "Prefabs/Module/MainView/TabView/TabMailContent/FriendCellPrefab";

    CellList<FriendCell> _cells = null!;
    string? _chosenId;

    [FromFile] public Grid friendPane;

    /// <summary>A row has been clicked.</summary>
    public virtual void showFriend(FriendRelationDto friend)
    {
        _chosenId = friend.player?.id;
        foreach (var cell in _cells.Shown)
            Mark(cell);
    }

    protected override void OnCreated() => _cells = new(friendPane, CellPath);

    protected void Fill(IEnumerable<FriendRelationDto> players) => _cells.Fill(players, (cell, player) =>
    {
        cell.setData(player, this);
        // Marks while filling, so the choice survives a refill even if the player lands in another
        // cell.
        Mark(cell);
    }, static player => player.player?.id);

    /// <summary>
    /// Without the null test, a row with no player would count as chosen before anything is
    /// clicked.
    /// </summary>
    void Mark(FriendCell cell) => cell.SetSelect(_chosenId is not null && cell.getData()?.player?.id == _chosenId);
}
