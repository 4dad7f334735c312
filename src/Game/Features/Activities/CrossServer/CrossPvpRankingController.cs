/*
 * Shows the ranking across servers page by page. Show asks the server for the whole list once;
 * buttons and swipes then only move through the copy in _rankList. They all pass through setPage,
 * which checks the range, and ShowPage draws the rows and sets the buttons. Pages count from 1.
 */
using Game.Net;
using Game.UI;
using static Game.UI.SwipeEventHandler;

namespace Game.Features.Activities;

/// <summary>The best of all servers, twenty a page. A swipe over the rows turns it.</summary>
public sealed class CrossPvpRankingController : Component
{
    const int PAGE_COUNT = 20;

    /// <summary>
    /// Null until OnCreated; PageCount and ShowPage depend on it.
    /// </summary>
    PageRows<CrossPvPRinkingCell> _rows = null!;
    List<CrossPlayerScoreRankDto> _rankList = [];
    int _page;

    [FromFile] public Grid rinkingGroup;
    [FromFile] public Label pageLbl;
    [FromFile] public Button Back;
    [FromFile] public Button On;
    [FromFile] public ScrollView List;

    /// <summary>
    /// At least 1, so an empty ranking reads 1/1 and page 1 stays valid.
    /// </summary>
    int PageCount => Math.Max(1, _rows.PageCountOf(_rankList.Count));

    public void Show()
    {
        Node.Active = true;
        // Both stay off until the answer is there; ShowPage turns them on again as the page
        // allows.
        Back.IsUsable = On.IsUsable = false;
        _page = 1;
        List.Reset();
        ServiceRequestAction.requestReadOnly(CrossService.scoreRank(), I18nMessagesManager.gettext("玩家排名"), ranking =>
        {
            _rankList = ranking.rankList;
            // A swipe can still turn the pages of the earlier list while the request runs. If he
            // has reached page 5 and the new list has 3, he lands on 3.
            _page = Math.Min(_page, PageCount);
            ShowPage();
        }, owner: this);
    }

    protected override void OnCreated() => _rows = new(rinkingGroup, "Prefabs/Module/CrossPvPModuel/CrossPvPRinkingCell", PAGE_COUNT, OnSwipe);

    void setPage(int page)
    {
        // Swipes aren't held back by the state of the buttons, so a step beyond either end is
        // dropped here.
        if (page < 1 || page > PageCount)
            return;
        _page = page;
        ShowPage();
        List.Reset();
    }

    void ShowPage()
    {
        pageLbl.Text = $"{_page}/{PageCount}";
        (Back.IsUsable, On.IsUsable) = (_page > 1, _page < PageCount);
        // Page 3 skips 40 entries and begins with the 41st. The rest of the list is handed over
        // whole; _rows was given the size of a page.
        _rows.Fill(_rankList.Skip(PAGE_COUNT * (_page - 1)), static (cell, entry) => cell.SetData(entry));
    }

    void OnSwipe(SwipeDirection direction) => setPage(_page + direction.Pages());

    void OnNextBtn() => setPage(_page + 1);

    void OnPreBtn() => setPage(_page - 1);

    void OnClose() => Node.Active = false;
}

/// <summary>A player in the ranking; the first three have colours of their own.</summary>
public sealed class CrossPvPRinkingCell : Component
{
    CrossPlayerScoreRankDto _dto = null!;

    [FromFile] public Label rinkingLbl;
    [FromFile] public Label nameLbl;
    [FromFile] public Label stairLbl;
    [FromFile] public Label scoreLbl;
    [FromFile] public Label rewardLbl;

    public void SetData(CrossPlayerScoreRankDto dto)
    {
        // Must come first, as getColorText takes the rank from it.
        _dto = dto;
        rinkingLbl.Text = getColorText($"{dto.rank}");
        nameLbl.Text = getColorText(dto.playerDto?.nickname ?? "");
        stairLbl.Text = getColorText(CrossScore.NameOf(dto.stair));
        scoreLbl.Text = getColorText($"{dto.score}");
        rewardLbl.Text = CrossScore.RewardOf(dto.score);
    }

    string getColorText(string text) => _dto.rank switch
    {
        1 => Texts.createColorText(text, "FFC939"),
        2 => Texts.createColorText(text, "B275F1"),
        3 => Texts.createColorText(text, "4CADFF"),
        _ => text,
    };
}
