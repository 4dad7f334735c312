using static Game.UI.SwipeEventHandler;

namespace Game.UI;

/// <summary>The rows of a list with pages: made once, and filled anew for each page.</summary>
/// <param name="path">Of the file of a row.</param>
/// <param name="onSwipe">Turns the pages; null where buttons do that alone.</param>
sealed class PageRows<T>(Grid grid, string path, int size, Action<SwipeDirection>? onSwipe = null) where T : Component
{
    readonly CellList<T> _rows = new(grid, path, row =>
    {
        if (onSwipe is not null)
            row.Node.GetOrAdd<SwipeEventHandler>().TurnPages(onSwipe);
    });

    /// <inheritdoc cref="CellList{T}.Shown"/>
    public IEnumerable<T> Shown => _rows.Shown;

    public int PageCountOf(int total) => (total + size - 1) / size;

    /// <inheritdoc cref="CellList{T}.Fill"/>
    public void Fill<TThing>(IEnumerable<TThing> things, Action<T, TThing> show, Func<TThing, object?>? who = null) => _rows.Fill(things.Take(size), show, who);
}
