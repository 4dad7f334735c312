/*
 * Shows the guilds one page at a time. OnStart asks GuildModel for page 1, and OnGetAllGuild puts
 * the answer into the rows and the page marks; swipes and the two buttons meet in OnSwipe, which
 * asks for the neighbouring page.
 */
using Game.UI;
using static Game.UI.SwipeEventHandler;

namespace Game.Features.Social;

/// <summary>A guild in a list.</summary>
public abstract class GuildRow : Component
{
    public abstract void SetData(GuildDto dto);
}

/// <summary>All guilds, the best first, page by page.</summary>
public sealed class GuildRankList : Component
{
    PageRows<GuildRow> _rows = null!;

    /// <summary>The page shown.</summary>
    int _currPage;

    [FromFile] public Grid guildContainer;
    [FromFile] public ScrollView draggablePanel;

    /// <summary>The file of a row.</summary>
    [FromFile] public string row;

    [FromFile] public UIPageGroup mPageGroup;

    protected override void OnCreated() => _rows = new(guildContainer, row, GuildModel._pageSize, OnSwipe);

    protected override void OnStart() => GuildModel.Instance.GetAllGuild(1, OnGetAllGuild, this);

    void OnGetAllGuild(GuildListDto dto)
    {
        // The page changes with the answer, not with the swipe: two quick swipes on page 2 both
        // ask for page 3.
        _currPage = dto.pageIndex;
        _rows.Fill(dto.list, static (cell, guild) => cell.SetData(guild), static guild => guild.guildId);
        mPageGroup.Show(dto.pageIndex, dto.pageCount);
    }

    void OnSwipe(SwipeDirection direction)
    {
        var page = _currPage + direction.Pages();
        // A direction that turns no page, or one that leads past either end, asks for nothing and
        // leaves the scroll position alone.
        if (page == _currPage || page < 1 || page > GuildModel.Instance.GetPageCount())
            return;
        draggablePanel.Reset();
        GuildModel.Instance.GetAllGuild(page, OnGetAllGuild, this);
    }

    void OnPreBtn() => OnSwipe(SwipeDirection.Right);

    void OnNextBtn() => OnSwipe(SwipeDirection.Left);
}
