using Game.UI;

namespace Game.Features.Social;

static class PageDots
{
    /// <summary>Shows which page of a list is open. Dots that it has had stay.</summary>
    /// <param name="page">From 1.</param>
    public static void Show(this UIPageGroup dots, int page, int count)
    {
        while (dots.GetPageCount() < Math.Min(count, UIPageGroup.MostPages))
            dots.AddPage();
        dots.RefreshLayoutEx();
        dots.SetCurrentPage(Math.Min(page, UIPageGroup.MostPages) - 1);
        // There may be more pages than dots.
        dots.ShowWays(page > 1, page < count);
    }
}
