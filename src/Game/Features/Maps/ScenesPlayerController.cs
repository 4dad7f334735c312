using Game.Model;
using Game.UI;
using Game.World;
using static Game.UI.SwipeEventHandler;

namespace Game.Features.Maps;

/// <summary>The other players of the scene, on a panel that slides in from the side.</summary>
public sealed class ScenesPlayerController : Component
{
    const string CellPath = "Prefabs/Module/ScenesNpc/ScenesPlayerCell";
    const int PAGE_COUNT = 20;

    /// <summary>How far the panel stands from the middle, there on the right and gone on the left; and its way in a frame.</summary>
    const float Side = 108, Stride = 36;

    readonly Summary _summary = Summary.create(0, 0, 1, PAGE_COUNT);
    PageRows<ScenesPlayerCell> _rows = null!;
    List<SimpleQVPlayerDto> _players = [];
    List<ScenesPlayerCell> _cells = [];

    // Of this login; another one may have begun when the window closes.
    readonly PlayerModel _self = PlayerModel.Instance;
    WorldModel? _followed;
    bool _follows;
    int _currPage = 1;
    float _stride;

    [FromFile] public Grid playerGroup;
    [FromFile] public Label pageLbl;
    [FromFile] public Button Back;
    [FromFile] public Button On;
    [FromFile] public ScrollView draggablePanel;

    /// <summary>Brings the panel back.</summary>
    [FromFile] public SceneObject showBtn;

    /// <summary>Whose menu is open.</summary>
    string? Chosen => _cells.Find(static cell => cell.playerControlPanel.Active)?.dto.id;

    public void OnShowWin()
    {
        if (_stride != 0)
            return;
        _stride = Stride;
        showBtn.Active = false;
        if (!_follows)
        {
            _follows = true;
            WorldManager.Instance.OnSceneChanged += OnSceneChanged;
            _self.OnScenePlayerChange += ShowAnew;
        }
        OnPlayerSelectionChange();
    }

    public void OnHideWin()
    {
        if (_stride == 0)
            _stride = -Stride;
    }

    public void OnNextBtn() => setPage(_currPage + 1);

    public void OnPreBtn() => setPage(_currPage - 1);

    public void OnSwipe(SwipeDirection direction) => setPage(_currPage + direction.Pages());

    public void OnSceneChanged(SceneDto dto) => OnPlayerSelectionChange();

    /// <summary>Somebody has come or gone.</summary>
    public void OnPlayerSelectionChange()
    {
        Follow(WorldManager.Instance.worldModel);
        _players = PlayerInEscortFirst(_followed?.players ?? []);
        _summary.setTotal(_players.Count);
        var pages = _summary.getTotalPage();
        pageLbl.Text = $"1/{Math.Max(1, pages)}";
        Back.IsUsable = On.IsUsable = false;
        var chosen = Chosen;
        var page = _summary.PageOf(_players.FindIndex(player => player.id == chosen));
        setPage(page > pages ? 1 : page);
    }

    public void setPage(int page)
    {
        // The player may be about to choose something for one of them when others come and go.
        var (stays, chosen) = (page == _currPage && _cells.Count > 0, Chosen);
        var pages = _summary.getTotalPage();
        if (pages == 0)
            _rows.Fill(_players, static (_, _) => { });
        if (page < 1 || page > pages)
            return;
        _currPage = page;
        _summary.setCurrentPage(page);
        pageLbl.Text = $"{page}/{pages}";
        (Back.IsUsable, On.IsUsable) = (page > 1, page < pages);
        _cells = [];
        _rows.Fill(_players.Skip((page - 1) * PAGE_COUNT), (cell, player) =>
        {
            cell.setData(player, setPlayerSelect);
            cell.setSelect(player.id == chosen);
            _cells.Add(cell);
        }, static player => player.id);
        if (!stays)
            draggablePanel.Reset();
    }

    public void setPlayerSelect(ScenesPlayerCell clickCell)
    {
        foreach (var cell in _cells)
            cell.setSelect(cell == clickCell);
    }

    /// <summary>
    /// All others, where goods are escorted those with the cheapest first; elsewhere who escorts some is left out. The player looks
    /// for his friends before anybody else.
    /// </summary>
    public static List<SimpleQVPlayerDto> PlayerInEscortFirst(List<SimpleQVPlayerDto> list)
    {
        var others = list.Where(static player => player.id != PlayerModel.Instance.GetPlayerId()).ToList();
        return
        [
            .. others.Where(static player => player.escortId > 0 && ScenesPlayerCell.IsInEscortScene).OrderBy(static player => player.escortId),
            .. others.Where(static player => player.escortId < 1).OrderByDescending(static player => PlayerModel.Instance.isFriend(player.id)),
        ];
    }

    protected override void OnCreated() => _rows = new(playerGroup, CellPath, PAGE_COUNT, OnSwipe);

    protected override void OnUpdate()
    {
        if (_stride == 0)
            return;
        var place = Node.LocalPosition;
        var x = Math.Clamp(place.X + _stride, -Side, Side);
        Node.LocalPosition = place with { X = x };
        if (MathF.Abs(x) < Side)
            return;
        showBtn.Active = _stride < 0;
        _stride = 0;
    }

    protected override void OnDestroyed()
    {
        Follow(null);
        if (_follows)
        {
            WorldManager.Instance.OnSceneChanged -= OnSceneChanged;
            _self.OnScenePlayerChange -= ShowAnew;
        }
    }

    /// <summary>His row stays where it is, open or not.</summary>
    void ShowAnew(SimpleQVPlayerDto player)
    {
        if (_cells.Find(cell => cell.dto == player) is not { } cell)
            return;
        var isOpen = cell.playerControlPanel.Active;
        cell.setData(player, setPlayerSelect);
        if (isOpen)
            cell.setSelect(true);
    }

    /// <summary>Each scene has its own list.</summary>
    void Follow(WorldModel? model)
    {
        if (model == _followed)
            return;
        _followed?.OnPlayerListUpdate -= OnPlayerSelectionChange;
        _followed = model;
        _followed?.OnPlayerListUpdate += OnPlayerSelectionChange;
    }
}
