/*
 * Lists places on three levels, of which one is shown at a time, and sends the hero to the one
 * clicked. Each Set method calls Show to empty all levels, adds a cell per place, lays them out
 * and sets title and return button. The levels share worldAreaMapId, which has to hold the region
 * before provinces or scenes are listed. Clicks come back through the handler names that Add gives
 * to the cells. On start the list opens where the player is.
 */
using System.Numerics;
using Game.Assets;
using Game.World;

namespace Game.Features.Maps;

/// <summary>
/// Where the hero can walk by himself: first the regions, then the provinces of one, then the scenes of one in the order of the way there.
/// </summary>
public sealed class ScenePanelController : Component
{
    const string Folder = "Prefabs/Module/ScenesNpc/";

    /// <summary>Where the scenes stand, and the window through which they are seen.</summary>
    static readonly Vector3 ZonePlace = new(40, -120, 0);
    static readonly Vector2 ZoneCentre = new(170, 0), ZoneSize = new(420, 160);

    [FromFile] public Table WorldScenePanel;
    [FromFile] public Table AreaScenePanel;
    [FromFile] public Grid ZoneScenePanel;
    [FromFile] public Label ZoneNameLabel;
    [FromFile] public SceneObject MyPositionButton;
    [FromFile] public SceneObject ReturnButton;

    /// <summary>These two belong to the scenes.</summary>
    [FromFile] public SceneObject ZoneSceneLine;
    [FromFile] public SceneObject ScrollBar;

    /// <summary>The region whose provinces and scenes are listed.</summary>
    public int worldAreaMapId { get; private set; } = 1700;

    static SceneDto? Current => WorldManager.Instance.worldModel?.sceneDto;

    static List<AreaMap> Areas => DataCache.getArrayByClsWithoutSort<AreaMap>() ?? [];

    /// <summary>
    /// Opens the list that fits the player's place: provinces when he stands on a region's own
    /// land, else the scenes of his province. In a scene of type SceneType_Duplication, or one
    /// without a province, neither branch runs and the list stays as it is.
    /// </summary>
    public void OnClickMyPositionButton()
    {
        if (Current is not { } scene)
            return;
        if (isAreaAreaMap(scene))
        {
            // A region's land has the region's number, so the scene's id serves as the region's
            // id.
            worldAreaMapId = scene.id;
            SetAreaScene();
        }
        else if (scene.sceneMap is { provinceMap: { } province, sceneType: not SceneMap.SceneType_Duplication } map)
        {
            worldAreaMapId = province.areaMapId;
            SetZoneScene(map);
        }
    }

    /// <summary>One level up.</summary>
    public void OnClickReturnButton()
    {
        // Relies on Show having left just one level active: scenes lead back to provinces, and
        // anything else to the regions.
        if (ZoneScenePanel.Node.Active)
            SetAreaScene();
        else
            SetWorldScene();
    }

    public void SetWorldScene()
    {
        Show(WorldScenePanel);
        foreach (var area in Areas)
            Add<WorldSceneButtonCell>(WorldScenePanel, "WorldSceneButtonCell", nameof(OnWorldceneButtonClick))?.SetData(area);
        WorldScenePanel.LayOut();
        ZoneNameLabel.Text = I18nMessagesManager.gettext("世界地图");
        ReturnButton.Active = false;
    }

    public void SetAreaScene()
    {
        Show(AreaScenePanel);
        foreach (var province in DataCache.getArrayByClsWithoutSort<ProvinceMap>() ?? [])
            if (province.showable && province.areaMapId == worldAreaMapId)
                Add<AreaSceneButtonCell>(AreaScenePanel, "AreadSceneButtonCell", nameof(OnAreaSceneButtonClick))?.SetData(province);
        AreaScenePanel.LayOut();
        // The title comes from the SceneMap with the region's number; without one it is looked up
        // as "".
        ZoneNameLabel.Text = I18nMessagesManager.gettext(DataCache.getDtoByCls<SceneMap>(worldAreaMapId)?.name ?? "");
        ReturnButton.Active = true;
    }

    public void SetZoneScene(SceneMap sceneMap)
    {
        var panel = ZoneScenePanel.Node.GetOrAdd<Panel>();
        ZoneScenePanel.Node.LocalPosition = ZonePlace;
        (panel.ClipCentre, panel.ClipSize) = (ZoneCentre, ZoneSize);
        Show(ZoneScenePanel);
        // The region's own land goes in first, then the scenes of sceneMap's province: region 1700
        // with scenes 1701 and 1702 gives [1700, 1701, 1702]. Without a province only the region's
        // number is passed on.
        List<int> scenes = [worldAreaMapId, .. (DataCache.getArrayByClsWithoutSort<SceneMap>() ?? [])
            .Where(scene => sceneMap.provinceMap is { id: var province } && scene.provinceMapId == province).Select(static scene => scene.id)];
        foreach (var id in MissionGuidePathFinder.Instance.GetMapPathList(scenes))
            if (DataCache.getDtoByCls<SceneMap>(id) is { } scene)
                Add<ZoneSceneButtonCell>(ZoneScenePanel, "ZoneSceneButtonCell", nameof(OnZoneSceneButtonClick))?.SetData(scene);
        ZoneScenePanel.LayOut();
        // Comes after the layout, so that the view is reset with the new cells already in place.
        ZoneScenePanel.Node.Get<ScrollView>()?.Reset();
        ZoneNameLabel.Text = I18nMessagesManager.gettext(sceneMap.provinceMap?.name ?? "", "place");
        ReturnButton.Active = true;
    }

    /// <summary>Whether a scene is the land between the scenes of a region, which has the region's number.</summary>
    public static bool isAreaAreaMap(SceneDto sceneDto) => Areas.Exists(area => area.id == sceneDto.id);

    protected override void OnStart() => OnClickMyPositionButton();

    /// <summary>
    /// Empties all three levels, the one to be shown included. Callers must therefore add their
    /// cells afterwards, and listing the same level twice does not double it.
    /// </summary>
    void Show(ChildLayout level)
    {
        foreach (var other in new ChildLayout[] { WorldScenePanel, AreaScenePanel, ZoneScenePanel })
        {
            other.Node.DestroyChildren();
            other.Node.Active = other == level;
        }
        ZoneSceneLine.Active = ScrollBar.Active = level == ZoneScenePanel;
    }

    /// <summary>
    /// Returns null when the prefab cannot be had; callers then skip SetData for that place and go
    /// on with the next.
    /// </summary>
    T? Add<T>(ChildLayout level, string file, string handler) where T : Component
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab(Folder + file) is not { } template)
            return null;
        var cell = level.Node.AddChild(template);
        // The click is sent to this node by method name, so the handler has to be a method of this
        // class that takes the clicked button.
        cell.Add(new ButtonMessage { Target = Node, Operation = handler });
        return cell.Get<T>();
    }

    void OnWorldceneButtonClick(SceneObject button)
    {
        var area = button.Get<WorldSceneButtonCell>()!.map;
        // The region already held in worldAreaMapId opens its provinces; for another the hero
        // walks to its land, and worldAreaMapId stays as it is.
        if (area.id == worldAreaMapId)
            SetAreaScene();
        else
            WalkTo(DataCache.getDtoByCls<SceneMap>(area.id));
    }

    void OnAreaSceneButtonClick(SceneObject button)
    {
        // The entrance matters only for its province, whose scenes are listed; without an entrance
        // the click does nothing.
        if (button.Get<AreaSceneButtonCell>()!.map.entranceScene is { } entrance)
            SetZoneScene(entrance);
    }

    void OnZoneSceneButtonClick(SceneObject button)
    {
        var scene = button.Get<ZoneSceneButtonCell>()!.map;
        if (scene.id == Current?.id)
            TipManager.AddGreenTip(I18nMessagesManager.gettext("您已经在此场景了"));
        else
            WalkTo(scene);
    }

    static void WalkTo(SceneMap? scene)
    {
        // Returns before the window is closed, so an unknown scene leaves the list open.
        if (scene is null)
            return;
        ProxyMapAndScenesModule.Close();
        MissionGuidePathFinder.Instance.FindScene(scene);
    }
}
