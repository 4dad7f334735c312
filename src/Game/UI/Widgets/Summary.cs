namespace Game.UI;

/// <summary>Where the player is in a list with pages, which count from 1.</summary>
public sealed class Summary
{
    int _total, _totalPage, _currentPage, _pageSize;

    /// <summary>The first and the last item of a page, counted from 0.</summary>
    public readonly record struct Range(int start, int end);

    public static Summary create(int iTotal, int iTotalPage, int iCurrentPage, int iPageSize) =>
        new() { _total = iTotal, _totalPage = iTotalPage, _currentPage = iCurrentPage, _pageSize = iPageSize };

    /// <summary>Counts the pages anew.</summary>
    public void setTotal(int total) => (_total, _totalPage) = (total, (total + _pageSize - 1) / _pageSize);

    public int getTotalPage() => _totalPage;

    public int getCurrentPage() => _currentPage;

    public void setCurrentPage(int page) => _currentPage = page;

    public bool isFirstPage() => _currentPage < 2;

    public bool isLastPage() => _currentPage >= _totalPage;

    public int getPrevPage() => _currentPage - 1;

    public int getNextPage() => _currentPage + 1;

    /// <summary>Lets the page turn with what the player has chosen when the list changes.</summary>
    /// <param name="item">Counted from 0; below that the open page stays.</param>
    public int PageOf(int item) => item < 0 ? _currentPage : item / _pageSize + 1;

    public Range getRange() => new(_pageSize * (_currentPage - 1), Math.Min(_currentPage * _pageSize, _total) - 1);
}
