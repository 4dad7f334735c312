using System.Globalization;

namespace Game.UI;

/// <summary>The row of dots below a list with pages; the dot of the page that is shown stands out.</summary>
public sealed class UIPageGroup : Component
{
    /// <summary>As many as fit below a list.</summary>
    public const int MostPages = 40;

    const float Faded = 0.5f;
    const int Pitch = 25;

    readonly List<Sprite> _pages = [];
    int _current = -1;

    [FromFile] public Atlas atlas;

    /// <summary>Leads to the page before; null where pages are turned by other means.</summary>
    [FromFile] public Button? Back;

    /// <summary>Leads to the next page.</summary>
    [FromFile] public Button? On;

    public void AddPage()
    {
        var dot = Node.AddChild((_pages.Count + 1).ToString("0000000000", CultureInfo.InvariantCulture)).Add<Sprite>();
        dot.Atlas = atlas;
        dot.SpriteName = "C_4";
        dot.Alpha = Faded;
        dot.MakePixelPerfect();
        _pages.Add(dot);
    }

    public int GetPageCount() => _pages.Count;

    /// <param name="page">From 0; there is no change when there is no such page.</param>
    public void SetCurrentPage(int page)
    {
        if (page < 0 || page >= _pages.Count)
            return;
        if (_current >= 0)
            _pages[_current].Alpha = Faded;
        _pages[page].Alpha = 1;
        _current = page;
        ShowWays(page > 0, page < _pages.Count - 1);
    }

    /// <summary>An arrow that leads nowhere is grey.</summary>
    public void ShowWays(bool back, bool on)
    {
        Back?.IsUsable = back;
        On?.IsUsable = on;
    }

    public void ClearPage()
    {
        foreach (var dot in _pages)
            dot.Node.DestroyNow();
        _pages.Clear();
        _current = -1;
    }

    /// <summary>Lays the dots out and puts the middle of the row at the node's place.</summary>
    public void RefreshLayout()
    {
        LayOut();
        MoveTo(-Node.BoundsOfWidgets(Node.Parent).Size.X / 2);
    }

    /// <summary>The same for dots that stand 25 apart.</summary>
    public void RefreshLayoutEx()
    {
        if (_pages.Count == 0)
            return;
        LayOut();
        MoveTo(-(Pitch * (_pages.Count - 1) / 2));
    }

    void LayOut()
    {
        var grid = Node.Get<Grid>()!;
        grid.Sorted = true;
        grid.LayOut();
    }

    void MoveTo(float x) => Node.LocalPosition = Node.LocalPosition with { X = x };
}
