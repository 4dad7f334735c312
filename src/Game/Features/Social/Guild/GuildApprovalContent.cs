/*
 * Shows the players who ask to join, five to a page, and lets an officer accept or refuse them.
 * InitView subscribes to the model, asks for a fresh guild record and draws what is known so far.
 * Changes and answers arrive in InitPage, page turns in TurnBy, and both end in setPage. The cells
 * and the button that refuses everybody leave the work to GuildModel and pass InitPage along to
 * receive the new list.
 */
using System.Globalization;
using Game.UI;

namespace Game.Features.Social;

/// <summary>The tab with the players who want to join the guild.</summary>
public sealed class GuildApprovalContent : BaseTabContentView
{
    const string CellPath = "Prefabs/Module/MainView/TabView/TabGuildContent/Cell/GuildMemberApprovalCell";
    const int PAGE_COUNT = 5;

    PageRows<GuildMemberApprovalCell> _rows = null!;
    /// <summary>
    /// Counts from 1; the 0 it starts with is clamped away in InitPage. With 11 players, page 3
    /// holds one, and after he is answered the 10 left fill two pages, so page 2 is shown.
    /// </summary>
    int _currPage;

    [FromFile] public UIPageGroup mPageGroup;
    [FromFile] public Grid container;
    [FromFile] public Button allRefuseBtn;

    public override void InitView(string tabType)
    {
        _rows = new(container, CellPath, PAGE_COUNT, direction => TurnBy(direction.Pages()));
        GuildModel.Instance.OnGuildApprovalPlayerChange += OnGuildApprovalPlayerChange;
        GuildModel.Instance.Inquiry.Tell(this, OnGuildApprovalPlayerChange);
        // Nobody tells whom another officer has refused.
        GuildModel.Instance.upDateGuildInfo(null);
        OnGuildApprovalPlayerChange();
    }

    /// <summary>
    /// The model is shared and would otherwise go on calling a closed tab. One handler is taken off
    /// here, so InitView may add only one.
    /// </summary>
    protected override void OnDestroyed() => GuildModel.Instance.OnGuildApprovalPlayerChange -= OnGuildApprovalPlayerChange;

    /// <summary>Shows who asks now. The page stays, or the next press would meet somebody else.</summary>
    internal void InitPage(List<GuildApprovalPlayerDto> players)
    {
        // An answer may come when the tab has closed.
        if (!IsDestroyed)
            setPage(players, Math.Clamp(_currPage, 1, Math.Max(1, _rows.PageCountOf(players.Count))));
    }

    void OnGuildApprovalPlayerChange() => InitPage(GuildModel.Instance.getApprovalPlayers());

    void setPage(List<GuildApprovalPlayerDto> players, int page)
    {
        _currPage = page;
        allRefuseBtn.Node.Active = players.Count > 0;
        _rows.Fill(players.Skip(PAGE_COUNT * (page - 1)), (cell, player) => cell.setData(player, this), static player => player.playerId);
        var pages = _rows.PageCountOf(players.Count);
        // When pages have gone, the group is cleared before Show gets the new count; an equal or
        // greater count goes straight to Show.
        if (mPageGroup.GetPageCount() > pages)
            mPageGroup.ClearPage();
        mPageGroup.Show(page, pages);
    }

    void TurnBy(int pages)
    {
        var players = GuildModel.Instance.getApprovalPlayers();
        // A turn that would leave the range does nothing: on page 1, -1 gives 0 and is ignored.
        // The count comes from the model's present list, not from the one last drawn.
        if (_currPage + pages >= 1 && _currPage + pages <= _rows.PageCountOf(players.Count))
            setPage(players, _currPage + pages);
    }

    void OnPreBtn() => TurnBy(-1);

    void OnNextBtn() => TurnBy(1);

    void OnAllRefuseBtn() => GuildModel.Instance.refuseAll(InitPage);
}

/// <summary>Somebody who wants to join.</summary>
public sealed class GuildMemberApprovalCell : Component
{
    GuildApprovalPlayerDto _playerDto = null!;
    GuildApprovalContent _parent = null!;

    [FromFile] public Label namelbl;
    [FromFile] public Label lvlbl;

    public void setData(GuildApprovalPlayerDto playerDto, GuildApprovalContent parent)
    {
        (_playerDto, _parent) = (playerDto, parent);
        (namelbl.Text, lvlbl.Text) = (playerDto.nickName, playerDto.grade.ToString(CultureInfo.InvariantCulture));
    }

    void OnAgreeBtn() => GuildModel.Instance.approval(true, _playerDto.playerId, _parent.InitPage);

    void OnRefuseBtn() => GuildModel.Instance.approval(false, _playerDto.playerId, _parent.InitPage);
}
