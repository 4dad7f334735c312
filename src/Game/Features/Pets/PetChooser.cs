using System.Globalization;
using Game.Assets;
using Game.Model;
using Game.UI;
using static Game.UI.SwipeEventHandler;

namespace Game.Features.Pets;

/// <summary>What the windows have in common in which the player picks pets: eight of them to a page, turned by swipes.</summary>
/// <typeparam name="TCell">Shows one pet.</typeparam>
public abstract class PetChooser<TCell> : Component where TCell : Component
{
    public const int PAGE_COUNT = 8;

    protected readonly List<TCell> _cells = [];
    protected Summary _summary = Summary.create(0, 0, 1, PAGE_COUNT);
    protected List<PetDto> _petList = [];

    /// <summary>Holds the cells.</summary>
    [FromFile] public Grid contentPanel;

    [FromFile] public Label pageLabel;
    [FromFile] public Button Lhs;
    [FromFile] public Button Rhs;

    /// <summary>The room below the cells, where pages turn too.</summary>
    [FromFile] public SwipeEventHandler bottomSwipeHandler;

    [FromFile] public Label tipslbl;

    /// <summary>The page last seen while the window offered the whole cage; each kind of window has its own.</summary>
    public int CurrPage
    {
        get => Lifetime.Get<PetPages>().Last.GetValueOrDefault(GetType(), 1);
        private set => Lifetime.Get<PetPages>().Last[GetType()] = value;
    }

    bool ShowsWholeCage => _petList.Count == PetCageModel.Instance.GetPetsCount();

    protected void MakeCells(string path)
    {
        bottomSwipeHandler.TurnPages(OnSwipe);
        if (ResourcePoolManager.Instance.SpawnUIPrefab(path) is not { } template)
            return;
        while (_cells.Count < PAGE_COUNT)
        {
            var cell = contentPanel.Node.AddChild(template).Get<TCell>()!;
            SwipedNode(cell).GetOrAdd<SwipeEventHandler>().TurnPages(OnSwipe);
            Clear(cell);
            _cells.Add(cell);
        }
        contentPanel.IsFlagged = true;
    }

    /// <param name="page">To begin with, unless it is the whole cage, which comes back as it was left.</param>
    /// <param name="emptyPages">What stands for their number while there are no pages.</param>
    protected void ShowList(List<PetDto> pets, int page, int emptyPages)
    {
        _petList = pets;
        _summary = Summary.create(pets.Count, 0, 1, PAGE_COUNT);
        _summary.setTotal(pets.Count);
        var pages = _summary.getTotalPage();
        pageLabel.Text = $"1/{(pages == 0 ? emptyPages : pages)}";
        Lhs.IsUsable = Rhs.IsUsable = false;
        if (ShowsWholeCage)
            page = CurrPage;
        setPage(page >= 1 && page <= pages ? page : 1);
    }

    protected virtual void setPage(int page)
    {
        if (_petList.Count == 0)
            _cells.ForEach(Clear);
        if (page < 1 || page > _summary.getTotalPage())
            return;
        _summary.setCurrentPage(page);
        (Lhs.IsUsable, Rhs.IsUsable) = (!_summary.isFirstPage(), !_summary.isLastPage());
        if (ShowsWholeCage)
            CurrPage = page;
        var (first, last) = _summary.getRange();
        for (var i = 0; i < _cells.Count; i++)
            if (first + i <= last)
                Fill(_cells[i], _petList[first + i]);
            else
                Clear(_cells[i]);
        pageLabel.Text = string.Create(CultureInfo.InvariantCulture, $"{page}/{_summary.getTotalPage()}");
        contentPanel.IsFlagged = true;
    }

    protected abstract void Fill(TCell cell, PetDto pet);

    protected abstract void Clear(TCell cell);

    /// <summary>What the player's finger meets.</summary>
    protected virtual SceneObject SwipedNode(TCell cell) => cell.Node;

    void OnSwipe(SwipeDirection direction) => setPage(_summary.getCurrentPage() + direction.Pages());

    void OnLhsBtn() => setPage(_summary.getPrevPage());

    void OnRhsBtn() => setPage(_summary.getNextPage());
}

/// <summary>The pages on which the player left the lists of his pets.</summary>
sealed class PetPages : IPlayerState
{
    public Dictionary<Type, int> Last { get; } = [];
}
