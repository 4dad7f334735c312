using System.Numerics;
using Game.Assets;
using Game.Model;
using Game.Net;
using Game.World;

namespace Game.Features.Maps;

/// <summary>The page with the large maps: the whole world, or one of its regions with the hero on it.</summary>
public sealed partial class WorldMapPanelController : Component
{
    const string Folder = "Prefabs/Module/WorldMap/Map/";

    /// <summary>Nearer to an end than the first the map is scrolled all the way; nearer than the second the button that leads there goes.</summary>
    const float EndOfMap = 0.2f, EndOfWay = 0.05f;

    /// <summary>Where nobody sees the hero's mark, and where the map covers it.</summary>
    static readonly Vector3 Away = new(10000, 10000, -8), Covered = new(20, -20, 8);

    MapAndScenesWinController _window = null!;

    /// <summary>Counts the maps that the player has turned to; a reply that comes after the next one is late.</summary>
    int _turn;

    [FromFile] public Grid mapView;
    [FromFile] public ScrollBar mapVScrollBar;
    [FromFile] public ScrollBar mapHScrollBar;

    /// <summary>To the region on the left, and on the right.</summary>
    [FromFile] public SceneObject LBtn;
    [FromFile] public SceneObject RBtn;

    [FromFile] public SceneObject topBtn;
    [FromFile] public SceneObject bottomBtn;

    /// <summary>Changes between the world and the region.</summary>
    [FromFile] public SceneObject mapChange;

    [FromFile] public Label mapChangeLbl;
    [FromFile] public Sprite mapChangeSprite;
    [FromFile] public SceneObject worldSprite;
    [FromFile] public SceneObject areaSprite;

    /// <summary>The hero on the map, and where it waits while there is no map for it.</summary>
    [FromFile] public Sprite selfSprite;
    [FromFile] public SceneObject leftGroup;

    /// <summary>The next region is not scrolled to the hero, since the tutorial points at a place near its top.</summary>
    internal static bool KeepsTop { get => Lifetime.Get<Scrolling>().KeepsTop; set => Lifetime.Get<Scrolling>().KeepsTop = value; }

    /// <summary>The map that is shown now.</summary>
    public SceneObject? currMap { get => field.IsAlive() ? field : null; private set; }

    public List<SceneButtonCell> sceneViews { get; private set; } = [];

    /// <summary>The last region that the server has told of, also while the world is shown.</summary>
    public AreaMapDto? dto { get; private set; }

    /// <summary>A region is shown, not only asked for.</summary>
    public bool isInAreaMap { get; private set; }

    public void Init(MapAndScenesWinController mapAndScenesWinController)
    {
        _window = mapAndScenesWinController;
        mapVScrollBar.Changed += OnScrollBarChange;
        PlayerModel.Instance.OnVipChanged += OnVipChanged;
        // Nothing leads away from a map that is yet to come; the tabs do.
        topBtn.Active = bottomBtn.Active = LBtn.Active = RBtn.Active = mapChange.Active = false;
        handleTransmitCd();
    }

    public void OpenWorldMap()
    {
        isInAreaMap = false;
        showWorldMap();
    }

    public void OpenAreaMap(int id) => UpdateAreaMap(id);

    /// <param name="id">0 for the region in which the player is.</param>
    public void UpdateAreaMap(int id)
    {
        var (turn, isShown) = (++_turn, false);
        ServiceRequestAction.requestReadOnly(SceneService.areaMap(id), done: area =>
        {
            if (turn != _turn)
                return;
            var place = (mapHScrollBar.Value, mapVScrollBar.Value);
            OnWorldMap(area);
            // A later answer leaves the player where he looks.
            if (isShown)
                (mapHScrollBar.Value, mapVScrollBar.Value) = place;
            isShown = true;
        }, owner: this);
    }

    public void showWorldMap()
    {
        _turn++;
        topBtn.Active = bottomBtn.Active = LBtn.Active = RBtn.Active = false;
        mapChangeLbl.Text = Texts.createColorText(I18nMessagesManager.gettext("区域地图"), "FFFFFF");
        mapChangeSprite.SpriteName = "A_9";
        mapChange.Active = true;
        (worldSprite.Active, areaSprite.Active) = (false, true);
        clearCurrMap();
        handleTransmitCd();
        if (ShowMap("WorldMapPrefab") is not { } map)
            return;
        var here = WorldManager.Instance.worldModel?.sceneDto?.sceneMap?.provinceMap?.areaMapId;
        foreach (var cell in map.GetAllBelow<WorldButtonCell>())
            cell.SetData(cell.AreaId == here, OnClickWorldMap);
    }

    public void OnWorldMap(AreaMapDto reply)
    {
        mapChangeLbl.Text = I18nMessagesManager.gettext("世界地图");
        mapChangeSprite.SpriteName = "A_8";
        mapChange.Active = true;
        (worldSprite.Active, areaSprite.Active) = (true, false);
        isInAreaMap = true;
        clearCurrMap();
        dto = reply;
        if (ShowMap($"MapGroupPrefab_{reply.areaMapId}") is not { } map)
            return;
        sceneViews = map.GetAllBelow<SceneButtonCell>();
        var follows = !KeepsTop;
        KeepsTop = false;
        foreach (var cell in sceneViews)
        {
            var isHere = cell.SceneId == reply.sceneId;
            cell.SetData(reply.scenes.Find(scene => scene.sceneId == cell.SceneId), isHere, reply.showTransmit, reply);
        }
        if (follows && (sceneViews.Find(static cell => cell.isHere) ?? sceneViews.FirstOrDefault()) is { Node.LocalPosition: var place })
            setMapScrollBar(place.X, place.Y);
        AddSelfToAreaMap(map, follows);
        handleTransmitCd();
        ShowNeighbour(LBtn, reply.areaMap?.leftAreaMap);
        ShowNeighbour(RBtn, reply.areaMap?.rightAreaMap);
        OnScrollBarChange(mapVScrollBar);
    }

    /// <summary>The tabs turn with the map, so that they always tell which one is shown.</summary>
    public void OnMapChange()
    {
        if (isInAreaMap)
            _window.OnWorldMapBtn();
        else
            _window.OnAreaMapBtn();
    }

    public void OnClickWorldMap(int id)
    {
        _window.OpenAreaMap();
        UpdateAreaMap(id);
    }

    public void OnLBtn()
    {
        if (dto?.areaMap is { id: not 0, leftAreaMapId: var id })
            UpdateAreaMap(id);
    }

    public void OnRBtn()
    {
        if (dto?.areaMap is { id: not 0, rightAreaMapId: var id })
            UpdateAreaMap(id);
    }

    public void OnTopBtn() => ScrollTo(0);

    public void OnBottomBtn() => ScrollTo(1);

    public void OnScrollBarChange(ScrollBar sb)
    {
        if (!isInAreaMap)
            return;
        topBtn.Active = sb.Value > EndOfWay;
        bottomBtn.Active = sb.Value < 1 - EndOfWay;
    }

    public void StopFlicker()
    {
        foreach (var cell in sceneViews)
            cell.Stop();
    }

    public void Distory()
    {
        mapVScrollBar.Changed -= OnScrollBarChange;
        PlayerModel.Instance.OnVipChanged -= OnVipChanged;
        StopFlicker();
    }

    void ScrollTo(float end)
    {
        mapVScrollBar.Value = end;
        OnScrollBarChange(mapVScrollBar);
    }

    SceneObject? ShowMap(string name)
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab(Folder + name) is not { } template)
            return null;
        currMap = mapView.Node.AddChild(template);
        mapView.LayOut();
        return currMap;
    }

    void clearCurrMap()
    {
        PlaceSelf(leftGroup, Away);
        StopFlicker();
        sceneViews = [];
        currMap?.Destroy();
        currMap = null;
        mapVScrollBar.Value = 0;
    }

    /// <summary>Only the land between a region's scenes lies on its map as it is; elsewhere the scene's own button tells where he is.</summary>
    void AddSelfToAreaMap(SceneObject map, bool follows)
    {
        var world = WorldManager.Instance;
        if (dto!.areaMap is not { } area || world.worldModel?.mapInfo?.id != dto.areaMapId || world.GetHeroView() is not { LocalPosition: var hero })
        {
            PlaceSelf(map, Covered);
            return;
        }
        var place = new Vector3(hero.X * area.xa + area.xb, hero.Z * area.ya + area.yb, -8);
        PlaceSelf(map, place);
        sceneViews.Find(static cell => cell.isHere)?.Flag.Active = false;
        if (follows)
            setMapScrollBar(place.X, place.Y);
    }

    void PlaceSelf(SceneObject parent, Vector3 place)
    {
        selfSprite.Node.SetParent(parent, keepWorldPlace: false);
        selfSprite.Node.LocalPosition = place;
    }

    /// <summary>Scrolls to a place on the map, whose picture begins at its upper left corner.</summary>
    void setMapScrollBar(float x, float y)
    {
        if (currMap?.FindBelow("MapSprite") is not { LocalScale: { X: not 0, Y: not 0 } size })
            return;
        mapHScrollBar.Value = Whole(MathF.Abs(x / size.X));
        mapVScrollBar.Value = Whole(MathF.Abs(y / size.Y));

        static float Whole(float share) => share < EndOfMap ? 0 : share > 1 - EndOfMap ? 1 : share;
    }

    static void ShowNeighbour(SceneObject button, AreaMap? area)
    {
        button.Active = area is not null;
        button.GetBelow<Label>()?.Text = I18nMessagesManager.gettext(area?.name ?? "");
    }

    sealed class Scrolling : IPlayerState
    {
        public bool KeepsTop;
    }
}
