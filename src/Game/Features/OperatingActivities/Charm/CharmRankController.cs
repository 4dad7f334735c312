/*
 * Shows a ranking in pages of PAGE_COUNT rows and lets the player befriend those listed. Open
 * stores the list and builds the summary, which holds the current page. Swipes and the page
 * buttons go through setPage, which checks the page before ShowPage fills the rows. OnCreated must
 * have run before Open, because it creates the cells that Open counts pages with.
 */
using System.Globalization;
using Game.Features.Social;
using Game.Model;
using Game.UI;
using static Game.UI.SwipeEventHandler;

namespace Game.Features.OperatingActivities;

/// <summary>The most charming players, page by page.</summary>
public sealed class CharmRankController : Component
{
    const int PAGE_COUNT = 20;

    PageRows<CharmRankCell> cells = null!;
    List<ShortQVPlayerDto> items = [];
    Summary summary = Summary.create(0, 0, 1, PAGE_COUNT);

    [FromFile] public Grid rankGroup;
    [FromFile] public ScrollView List;
    [FromFile] public Label pageLbl;
    [FromFile] public Button Back;
    [FromFile] public Button On;

    /// <param name="showPlayerCount">How many places are shown at most.</param>
    public void Open(DataList list, int showPlayerCount)
    {
        items = [.. list.items.OfType<ShortQVPlayerDto>().Take(showPlayerCount)];
        var pages = cells.PageCountOf(items.Count);
        // Keeps the player's page when a renewed list comes in: from page 3 with only 2 pages left
        // he lands on 2. An empty list has 0 pages, but the inner Max keeps the page at 1.
        summary = Summary.create(items.Count, pages, Math.Clamp(summary.getCurrentPage(), 1, Math.Max(1, pages)), PAGE_COUNT);
        ShowPage();
    }

    protected override void OnCreated()
    {
        cells = new(rankGroup, "Prefabs/Module/PresentModule/CharmRankCell", PAGE_COUNT, OnSwipe);
        PlayerModel.Instance.OnPlayerChangeName += OnPlayerChangeName;
    }

    protected override void OnDestroyed() => PlayerModel.Instance.OnPlayerChangeName -= OnPlayerChangeName;

    /// <summary>Friends are invited by their names, and whoever takes an old one isn't meant.</summary>
    void OnPlayerChangeName(string playerId, string name)
    {
        if (items.Find(player => player.id == playerId) is not { } player)
            return;
        // Changes the entry held in items, so the new name also lasts when pages are turned.
        player.nickname = name;
        ShowPage();
    }

    void setPage(int page)
    {
        // Swipes at either end ask for a page outside the range and are ignored here; with 0 pages
        // every request is.
        if (page < 1 || page > summary.getTotalPage())
            return;
        summary.setCurrentPage(page);
        ShowPage();
        List.Reset();
    }

    void ShowPage()
    {
        // An empty list reads 1/1, and both buttons are off.
        pageLbl.Text = string.Create(CultureInfo.InvariantCulture, $"{summary.getCurrentPage()}/{Math.Max(1, summary.getTotalPage())}");
        (Back.IsUsable, On.IsUsable) = (summary.getCurrentPage() > 1, summary.getCurrentPage() < summary.getTotalPage());
        var range = summary.getRange();
        // Index comes before Skip, so places count through the whole list: with a start of 20 the
        // first row shows 21.
        cells.Fill(items.Index().Skip(range.start), static (cell, place) => cell.SetData(place.Index + 1, place.Item), static place => place.Item.id);
    }

    void OnSwipe(SwipeDirection direction) => setPage(summary.getCurrentPage() + direction.Pages());

    void OnPreBtn() => setPage(summary.getPrevPage());

    void OnNextBtn() => setPage(summary.getNextPage());

    void OnShowRankReward()
    {
        OnClose();
        ProxyOperatingActivitiesModule.OpenCharm();
    }

    void OnClose() => ProxyCharmModule.Close();
}

/// <summary>A player and his place. Who is no friend yet can be asked to become one.</summary>
public sealed class CharmRankCell : Component
{
    /// <summary>
    /// Set by SetData, and read when the button invites the player by his nickname.
    /// </summary>
    ShortQVPlayerDto dto = null!;

    [FromFile] public Label RankLabel;
    [FromFile] public Label NameLabel;
    [FromFile] public Label LvLabel;
    [FromFile] public Label CharmLabel;
    [FromFile] public SceneObject AddFriendBtn;

    public void SetData(int index, ShortQVPlayerDto player)
    {
        dto = player;
        RankLabel.Text = index.ToString(CultureInfo.InvariantCulture);
        NameLabel.Text = player.nickname;
        LvLabel.Text = AppUtils.LevelOf(player.grade);
        CharmLabel.Text = player.charm.ToString(CultureInfo.InvariantCulture);
        // Hidden on the player's own row and for friends. It is worked out only here, so a new
        // friendship shows when the row is next filled.
        AddFriendBtn.Active = player.id != PlayerModel.Instance.GetPlayerId() && !FriendModel.Instance.isFriend(player.id);
    }

    void OnAddFriendBtn() => FriendModel.Instance.inviteByNickname(dto.nickname);
}
