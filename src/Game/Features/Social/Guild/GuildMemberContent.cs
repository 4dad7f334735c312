/*
 * Shows the guild's members in pages of 20, sorted by the column the player picks. Changes in
 * GuildModel arrive at OnGuildPlayerChange and refill the current page through setPage, while the
 * player's own turning and sorting go through TurnTo, which also closes the options panel and
 * resets the scrolling. Page and order are kept in View and not in the component, so a tab opened
 * later finds them again.
 */
using Game.UI;
using static Game.UI.SwipeEventHandler;

namespace Game.Features.Social;

/// <summary>The tab with the guild's members, in the order and on the page last chosen.</summary>
public sealed class GuildMemberContent : BaseTabContentView
{
    const string CellPath = "Prefabs/Module/MainView/TabView/TabGuildContent/Cell/GuildMemberCell";
    const int PAGE_COUNT = 20;

    PageRows<GuildMemberCell> _rows = null!;

    [FromFile] public UIPageGroup mPageGroup;
    [FromFile] public Grid container;
    [FromFile] public ScrollView draggablePanel;

    /// <summary>Stands under the column by which the members are sorted.</summary>
    [FromFile] public SceneObject selectEffect;

    /// <summary>What can be done with a member of lower rank.</summary>
    [FromFile] public GuildOptPanel guildOptPane;

    public static int CurrPage { get => Lifetime.Get<View>().Page; private set => Lifetime.Get<View>().Page = value; }

    public static int SortType { get => Lifetime.Get<View>().Sort; private set => Lifetime.Get<View>().Sort = value; }

    /// <summary>
    /// Only the number of members counts here, so the list is asked for without sorting it.
    /// </summary>
    int PageCount => _rows.PageCountOf(GuildModel.Instance.getPlayers(GuildModel.GuildMember_Sort_Null).Count);

    public override void InitView(string tabType)
    {
        _rows = new(container, CellPath, PAGE_COUNT, OnSwipe);
        PlaceMark();
        GuildModel.Instance.OnGuildPlayerChange += OnGuildPlayerChange;
        GuildModel.Instance.Inquiry.Tell(this, OnGuildPlayerChange);
        // Draws at once what the model already holds; later changes come through the event.
        OnGuildPlayerChange();
    }

    /// <summary>
    /// The event would otherwise go on calling a tab that has been destroyed.
    /// </summary>
    protected override void OnDestroyed() => GuildModel.Instance.OnGuildPlayerChange -= OnGuildPlayerChange;

    void OnGuildPlayerChange()
    {
        guildOptPane.Follow();
        // When members have gone and the page with them, the list starts again: on page 3 with
        // only 2 left, page 1 is shown.
        setPage(CurrPage > PageCount ? 1 : CurrPage);
    }

    void setPage(int page)
    {
        // A step before the first or past the last page changes neither the rows nor the stored
        // page.
        if (page < 1 || page > PageCount)
            return;
        CurrPage = page;
        // The player may be about to choose something for one of them, wherever he stands now.
        var chosen = _rows.Shown.Select(static cell => cell.Chosen).ToHashSet();
        // The whole list is sorted first and cut afterwards, so page 3 skips 40 members and begins
        // with the 41st. The open rows were noted by member id beforehand, because setData
        // overwrites the cells; a member who has moved to another row of the page keeps his
        // actions open there.
        _rows.Fill(GuildModel.Instance.getPlayers(SortType).Skip(PAGE_COUNT * (page - 1)),
            (cell, player) => cell.setData(player, guildOptPane, chosen.Contains(player.playerId)), static player => player.playerId);
        mPageGroup.Show(page, PageCount);
    }

    void TurnTo(int page)
    {
        guildOptPane.Close();
        setPage(page);
        draggablePanel.Reset();
    }

    void OnSwipe(SwipeDirection direction) => TurnTo(CurrPage + direction.Pages());

    void OnPreBtn() => TurnTo(CurrPage - 1);

    void OnNextBtn() => TurnTo(CurrPage + 1);

    void OnSortLv() => Sort(GuildModel.GuildMember_Sort_Lv);

    void OnSortPosition() => Sort(GuildModel.GuildMember_Sort_Position);

    void OnSortWeekContribution() => Sort(GuildModel.GuildMember_Sort_WeekContribution);

    void OnSortLastLoginTime() => Sort(GuildModel.GuildMember_Sort_LastLoginTime);

    void Sort(int type)
    {
        // A second click on the same column keeps the page he is on.
        if (type == SortType)
            return;
        SortType = type;
        PlaceMark();
        TurnTo(1);
    }

    void PlaceMark()
    {
        // Offsets of the columns; the last login has no case of its own and takes the default,
        // 112.
        float x = SortType switch
        {
            GuildModel.GuildMember_Sort_Lv => -193,
            GuildModel.GuildMember_Sort_Position => -100,
            GuildModel.GuildMember_Sort_WeekContribution => 0,
            _ => 112,
        };
        selectEffect.LocalPosition = selectEffect.LocalPosition with { X = x };
    }

    void OnShowHelp() => AppUtils.ShowHelpWindow(Known.HelpDesc.GuildMembers);

    sealed class View : IPlayerState
    {
        public int Page = 1, Sort = GuildModel.GuildMember_Sort_Position;
    }
}
