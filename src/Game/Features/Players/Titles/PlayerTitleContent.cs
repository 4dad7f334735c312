/*
 * Cuts the list of titles into pages of nine and shows one of them. Buttons, swipes and changes of
 * the worn title end in setPage, which checks the number, remembers it and redraws label, buttons
 * and cells. The number is kept in LastPage, outside the pane, so it outlives the pane.
 */
using System.Globalization;
using Game.Model;
using Game.UI;
using static Game.UI.SwipeEventHandler;

namespace Game.Features.Players;

/// <summary>All titles of the game, of which the player wears one that he has earned.</summary>
public sealed class PlayerTitleContent : BaseTabContentView
{
    public const int PAGE_COUNT = 9;

    PageRows<TitleCell>? _cells;
    List<Title> titleList = [];
    Summary summary = Summary.create(0, 0, 1, PAGE_COUNT);

    [FromFile] public Label pageLbl;
    [FromFile] public Grid uiGird;
    [FromFile] public SwipeEventHandler bottomSwipeHandler;
    [FromFile] public Button Lhs;
    [FromFile] public Button Rhs;

    /// <summary>Where the player has been last; the pane opens there again.</summary>
    public static int CurrPage { get => Lifetime.Get<LastPage>().Number; set => Lifetime.Get<LastPage>().Number = value; }

    static QVPlayerDto Me => PlayerModel.Instance.GetPlayer();

    public override void UpDateView()
    {
        titleList = DataCache.getArrayByClsWithoutSort<Title>() ?? [];
        summary.setTotal(titleList.Count);
        // The remembered page may lie beyond the end of the list just read; then the first one
        // opens.
        setPage(CurrPage >= 1 && CurrPage <= summary.getTotalPage() ? CurrPage : 1);
    }

    public void setPage(int page)
    {
        // Callers add or subtract without checking, so a turn past either end stops here and
        // changes nothing.
        if (page < 1 || page > summary.getTotalPage())
            return;
        CurrPage = page;
        summary.setCurrentPage(page);
        pageLbl.Text = string.Create(CultureInfo.InvariantCulture, $"{page} / {summary.getTotalPage()}");
        (Lhs.IsUsable, Rhs.IsUsable) = (page > 1, page < summary.getTotalPage());
        // Page 3 skips 18 titles and begins with the 19th. No end is set here; the cells were
        // given PAGE_COUNT when they were created.
        _cells?.Fill(titleList.Skip((page - 1) * PAGE_COUNT), (cell, title) =>
            cell.setData(title, Me.titleIds.Contains(title.id), title.id == Me.titleId));
    }

    protected override void OnCreated()
    {
        bottomSwipeHandler.TurnPages(OnSwipe);
        // Needed before UpDateView, as setPage passes over missing cells and would show a page
        // number without titles.
        _cells = new(uiGird, "Prefabs/Module/MainView/TabView/TabPlayerContent/Title/TitleCellPrefab", PAGE_COUNT, OnSwipe);
        UpDateView();
        PlayerModel.Instance.OnPlayerChangeTitle += OnTitleChanged;
    }

    protected override void OnDestroyed()
    {
        PlayerModel.Instance.OnPlayerChangeTitle -= OnTitleChanged;
        base.OnDestroyed();
    }

    /// <summary>
    /// The arguments are not needed: redrawing the page reads the earned and worn titles afresh
    /// from the player.
    /// </summary>
    void OnTitleChanged(string playerId, Title? title, int type) => setPage(CurrPage);

    void OnSwipe(SwipeDirection direction) => setPage(CurrPage + direction.Pages());

    void OnLhsBtn() => setPage(CurrPage - 1);

    void OnRhsBtn() => setPage(CurrPage + 1);

    sealed class LastPage : IPlayerState
    {
        public int Number = 1;
    }
}
