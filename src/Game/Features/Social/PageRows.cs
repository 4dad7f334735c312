using static Game.UI.SwipeEventHandler;

namespace Game.Features.Social;

/// <summary>The rows of a list with pages: made once, and filled anew for each page.</summary>
/// <param name="path">Of the file of a row.</param>
/// <param name="onSwipe">Turns the pages; null where buttons do that alone.</param>
sealed class PageRows<T>(Grid grid, string path, int size, Action<SwipeDirection>? onSwipe = null) where T : Component
{
    List<T>? _cells;

    public int PageCountOf(int total) => (total + size - 1) / size;

    /// <summary>Shows one thing in each row, and hides the rows that are left over.</summary>
    public void Fill<TThing>(IEnumerable<TThing> things, Action<T, TThing> show)
    {
        _cells ??= Make();
        var count = 0;
        foreach (var thing in things.Take(_cells.Count))
        {
            _cells[count].Node.Active = true;
            show(_cells[count++], thing);
        }
        foreach (var cell in _cells.Skip(count))
            cell.Node.Active = false;
        grid.IsFlagged = true;
    }

    List<T> Make()
    {
        List<T> cells = [];
        if (ResourcePoolManager.Instance.SpawnUIPrefab(path) is not { } template)
        {
            GameDebuger.Log("prefab == null", true);
            return cells;
        }
        while (cells.Count < size)
        {
            var cell = grid.Node.AddChild(template).Get<T>()!;
            if (onSwipe is not null)
                cell.Node.GetOrAdd<SwipeEventHandler>().TurnPages(onSwipe);
            cells.Add(cell);
        }
        return cells;
    }
}
