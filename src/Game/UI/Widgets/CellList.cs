using Game.Assets;

namespace Game.UI;

/// <summary>The cells of a list: made of one file when they are needed, and kept for what the list shows next.</summary>
/// <param name="path">Of a cell's file.</param>
/// <param name="made">Gets each new cell once, before it shows anything.</param>
public sealed class CellList<T>(Grid grid, string path, Action<T>? made = null) where T : Component
{
    readonly List<T> _cells = [];
    readonly List<object?> _things = [];
    int _count;
    bool _hasBegun;

    /// <summary>Those that are shown, in their order.</summary>
    public IEnumerable<T> Shown => _cells.Take(_count);

    /// <summary>Shows each thing in a cell, and hides the cells that are left over.</summary>
    /// <param name="who">
    /// For cells whose clicks do something for one person: his id, as his record may be a new one. The
    /// player has to see who has come before he can click him.
    /// </param>
    public void Fill<TThing>(IEnumerable<TThing> things, Action<T, TThing> show, Func<TThing, object?>? who = null)
    {
        _count = 0;
        foreach (var thing in things)
            if (CellAt(_count) is { } cell)
            {
                var now = who is null ? thing : who(thing);
                if (!Equals(_things[_count], now))
                    QuietWaits.Forget(cell.Node);
                if (who is not null)
                    cell.Node.Means(now);
                _things[_count++] = now;
                cell.Node.Active = true;
                show(cell, thing);
            }
        foreach (var cell in _cells.Skip(_count))
            cell.Node.Active = false;
        grid.IsFlagged = true;
    }

    /// <summary>Turns a list that has just opened to the first cell with something for the player. Later he turns it himself.</summary>
    public void BeginWith(Predicate<T> waits)
    {
        if (!_hasBegun && _cells.FindIndex(0, _count, waits) is > 0 and var first)
            grid.Node.GetAbove<ScrollView>()?.Amount = new((float)first / (_count - 1));
        _hasBegun |= _count > 0;
    }

    T? CellAt(int index)
    {
        if (index < _cells.Count)
            return _cells[index];
        if (ResourcePoolManager.Instance.SpawnUIPrefab(path) is not { } template)
            return null;
        var cell = grid.Node.AddChild(template).Get<T>()!;
        _cells.Add(cell);
        _things.Add(null);
        made?.Invoke(cell);
        return cell;
    }
}
