using static Game.UI.SwipeEventHandler;

namespace Game.Features.Activities;

/// <summary>The best of all servers, twenty a page. A swipe over the rows turns it.</summary>
public sealed class CrossPvpRankingController : Component
{
    const int PAGE_COUNT = 20;
    const float SwipeDistance = 20;

    CellList<CrossPvPRinkingCell>? _cells;
    List<CrossPlayerScoreRankDto> _rankList = [];
    Summary? _summary;

    [FromFile] public Grid rinkingGroup;
    [FromFile] public Label pageLbl;
    [FromFile] public ScrollView List;

    public void Show()
    {
        Node.Active = true;
        ServiceRequestAction.requestServer(CrossService.scoreRank(), I18nMessagesManager.gettext("玩家排名"), reply =>
        {
            if (IsDestroyed || reply is not CrossPlayerScoreRankList ranking)
                return;
            _rankList = ranking.rankList;
            _summary = Summary.create(0, 0, 1, PAGE_COUNT);
            _summary.setTotal(_rankList.Count);
            pageLbl.Text = $"1/{Math.Max(1, _summary.getTotalPage())}";
            setPage(1);
        });
    }

    void setPage(int page)
    {
        if (_summary is null || page < 1 || page > _summary.getTotalPage())
            return;
        _summary.setCurrentPage(page);
        pageLbl.Text = $"{page}/{_summary.getTotalPage()}";
        var (start, end) = _summary.getRange();
        _cells ??= new(rinkingGroup, "Prefabs/Module/CrossPvPModuel/CrossPvPRinkingCell");
        _cells.Fill(_rankList[start..(end + 1)], (cell, entry) =>
        {
            if (cell.Node.Get<SwipeEventHandler>() is null)
            {
                var swipe = cell.Node.Add<SwipeEventHandler>();
                (swipe.validDirections, swipe.minDistance) = (SwipeDirection.Horizontal, SwipeDistance);
                swipe.onSwipe += OnSwipe;
            }
            cell.SetData(entry);
        });
        List.Reset();
    }

    void OnSwipe(SwipeDirection direction)
    {
        if (direction == SwipeDirection.Right)
            OnPreBtn();
        else if (direction == SwipeDirection.Left)
            OnNextBtn();
    }

    void OnNextBtn() => setPage((_summary?.getCurrentPage() ?? 0) + 1);

    void OnPreBtn() => setPage((_summary?.getCurrentPage() ?? 0) - 1);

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
        _dto = dto;
        rinkingLbl.Text = getColorText($"{dto.rank}");
        nameLbl.Text = getColorText(dto.playerDto?.nickname ?? "");
        stairLbl.Text = getColorText(CrossScore.NameOf(dto.stair));
        scoreLbl.Text = getColorText($"{dto.score}");
        rewardLbl.Text = CrossScore.RewardOf(dto.score);
    }

    string getColorText(string text) => _dto.rank switch
    {
        1 => AppUtils.createColorText(text, "FFC939"),
        2 => AppUtils.createColorText(text, "B275F1"),
        3 => AppUtils.createColorText(text, "4CADFF"),
        _ => text,
    };
}
