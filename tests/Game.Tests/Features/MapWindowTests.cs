/*
 * Tests the window with the world map, the region maps and the list of routes, for a hero who
 * stands in the village. The constructor enters the village on the server and in the client, then
 * drops the requests this made. Tests open the window through Open, act with Tap or Choose, and
 * read the result from Map, from the look of the tabs and from Asked. Stand moves the hero in the
 * client alone, which the tests use to put him on the land between the scenes.
 */
using System.Numerics;
using PracticeServer;

namespace Game.Tests.Features;

/// <summary>The large maps, before a player who stands in the village.</summary>
public class MapWindowTests : PetScreenTest
{
    const int South = 1700, North = 1800, Village = 1340, TeaHill = 1341;

    /// <summary>
    /// The server learns of the village by the request, the client by Stand; neither tells the
    /// other. Reading Asked at the end lets each test start with an empty list of requests.
    /// </summary>
    public MapWindowTests()
    {
        ServiceRequestAction.requestServer(SceneService.enter(Village));
        Stand(Village);
        Step();
        _ = Asked;
    }

    /// <summary>
    /// Looked up anew at each use, so it follows a window that was closed and opened again. With no
    /// window open it is null in spite of the mark, so tests for a closed window call FindAny
    /// themselves.
    /// </summary>
    static WorldMapPanelController Map => SceneObject.FindAny<WorldMapPanelController>()!;

    [Fact]
    public void The_window_opens_at_the_page_that_was_shown_last()
    {
        Open();
        // The first request names region 0, and the reply brings 1700, the region of the village.
        Assert.Equal(["/scene/areaMap 0"], Asked);
        Assert.Equal((South, true, "button-a"), (Map.dto!.areaMapId, Map.sceneViews.Find(static cell => cell.SceneId == Village)!.isHere, LookOf("2_AreaMapButton")));
        Tap("2_AreaMapButton");
        // The region is on show already, so its tab asks for nothing.
        Assert.Empty(Asked);

        Tap("1_WorldMapButton");
        Tap("CloseButton");
        // The world page was open when the window closed, so it comes back, again without a
        // request.
        Open();
        Assert.Equal(("button-a", "1700h"), (LookOf("1_WorldMapButton"), Map.currMap!.GetAllBelow<WorldButtonCell>().Find(static cell => cell.isHere)!.Node.GetBelow<Sprite>()!.SpriteName));
        Assert.Empty(Asked);
        Tap("WorldMapPrefab/1800");
        Assert.Equal(["/scene/areaMap 1800"], Asked);
        Assert.Equal((North, "button-a"), (Map.dto!.areaMapId, LookOf("2_AreaMapButton")));
        // A scene that is hidden has its fog in its place.
        Assert.Equal((false, true), (Map.sceneViews.Find(static cell => cell.SceneId == 1801)!.Node.Active, SceneObject.Find("Fog_1801") is not null));
        Assert.Equal(("昆仑", "江南"), (Map.LBtn.GetBelow<Label>()!.Text, Map.RBtn.GetBelow<Label>()!.Text));
        Tap("LBtn");
        Assert.Equal((1500, false, "朔北"), (Map.dto!.areaMapId, Map.LBtn.Active, Map.RBtn.GetBelow<Label>()!.Text));

        // A reply that comes too late changes nothing.
        Map.UpdateAreaMap(South);
        // The region was asked for in the line above, but its reply arrives only with the step,
        // after the page has turned to the world. It must neither turn the page back nor replace
        // region 1500.
        Map.OnMapChange();
        Step();
        Assert.Equal(("button-a", 1500), (LookOf("1_WorldMapButton"), Map.dto!.areaMapId));
        Tap("2_AreaMapButton");

        // The button on the map and the tabs agree on what is shown.
        Tap("mapChange");
        Assert.Equal("button-a", LookOf("1_WorldMapButton"));
        Tap("mapChange");
        // Ends at the region where the player stands, not at 1500, which was shown before.
        Assert.Equal((South, "button-a"), (Map.dto!.areaMapId, LookOf("2_AreaMapButton")));
    }

    [Fact]
    public void A_map_that_is_long_in_coming_keeps_nobody_and_brings_its_buttons_along()
    {
        // The reply is held back, so the window has to work without a map: its buttons stay
        // hidden, its tabs can be used and it closes.
        Delay = 60;
        Open();
        Assert.DoesNotContain((SceneObject[])[Map.LBtn, Map.RBtn, Map.topBtn, Map.bottomBtn, Map.mapChange, Map.transmitPanel], static button => button.Active);
        Tap("3_CurrSceneButton");
        Assert.NotNull(SceneObject.FindAny<ScenePanelController>());
        Tap("CloseButton");
        Assert.Null(SceneObject.FindAny<MapAndScenesWinController>());
        // Lets the late reply come in while no window is there to take it. The next window has its
        // map buttons after a single step, though the delay still holds.
        Step(60);
        ProxyMapAndScenesModule.CurrTabType = 2;
        Open();
        Assert.True(Map.LBtn.Active && Map.mapChange.Active && Map.mapChangeLbl.Text == "世界地图");
    }

    [Theory]
    [InlineData("2_AreaMapButton")]
    [InlineData("mapChange")]
    [InlineData("WorldMapPrefab/1800")]
    public void A_region_that_was_refused_can_be_asked_for_again(string button)
    {
        Open();
        Tap("1_WorldMapButton");
        // The error answers one request. After it the window is still on the world page, and each
        // of the three ways must lead to a region.
        Server.Script("/scene/areaMap", Answers.Error("稍后再试"));
        Tap("WorldMapPrefab/1800");
        Assert.False(Map.isInAreaMap);
        Tap(button);
        Assert.True(Map.isInAreaMap);
    }

    /// <summary>
    /// What is left is the free jumps less the used ones, but not below 0: 3 and 1 give 2/3, 3 and
    /// 8 give 0/3. A free count of -1 means no limit. With none left the tip turns red and the
    /// price shows.
    /// </summary>
    [Theory]
    [InlineData(-1, 9, "今天免费次数： 无限", "免费", true)]
    [InlineData(3, 1, "今天免费次数： 2/3", "免费", true)]
    [InlineData(3, 3, "[FF0000]今天免费次数： 0/3[-]", "100", false)]
    [InlineData(3, 8, "[FF0000]今天免费次数： 0/3[-]", "100", false)]
    [InlineData(0, 0, "[FF0000]今天免费次数： 0/0[-]", "100", true)]
    public void Jumps_cost_silver_when_the_free_ones_are_used(int free, int used, string tip, string price, bool goes)
    {
        // One less than the price of 100, so a player whose three free jumps are used up can't pay
        // for another.
        PlayerModel.Instance.GetWealth().silver = 99;
        Open();
        // Written straight into the reply, which redraws nothing; the tip changes only with the
        // VIP update that follows.
        Map.dto!.transimitTimes = used;
        // Also for who becomes a VIP while he looks at it.
        PlayerModel.Instance.UpdateVip(new() { vipId = 99, vip = new Vip { freeTransmitTimes = free } });
        Assert.Equal((true, tip, price), (Map.transmitPanel.Active, Map.transmitTip.Text, Map.transmitCd.Text));
        _ = Asked;
        Choose(TeaHill);
        Confirm();
        Assert.Equal(goes, Asked.Contains("/scene/transmit 1341"));
        Assert.Equal(goes, SceneObject.FindAny<WorldMapPanelController>() is null);
    }

    [Fact]
    public void Who_can_not_jump_reads_why()
    {
        Open();
        // The scene where he stands is refused only after the confirmation, while an escort is
        // refused at the click.
        Choose(Village);
        Confirm();
        Assert.True(Reads("您已经在该场景中"));
        MissionGuidePathFinder.Instance.InEscortMark = true;
        Choose(TeaHill);
        Assert.True(Reads("您现在正在运镖，无法使用遁术"));
        // The escort mark is still set, so the message below also shows that the missing skill is
        // checked first.
        Map.dto!.showTransmit = false;
        Map.OnWorldMap(Map.dto);
        Choose(TeaHill);
        Assert.True(Reads("当前还没学会遁地术"));
        Assert.False(Map.transmitPanel.Active);
        Assert.DoesNotContain(Asked, static request => request.StartsWith("/scene/transmit", StringComparison.Ordinal));
    }

    [Fact]
    public void The_hero_is_marked_where_he_stands_between_the_scenes()
    {
        Open();
        // Inside a scene the mark has a fixed offset.
        Assert.Equal(new Vector3(20, -20, 8), Map.selfSprite.Node.LocalPosition);
        Stand(South, new Vector3(10, 0, -4));
        Map.OnWorldMap(Map.dto!);
        // On the open land the place counts: x is 10 * 12 + 450 = 570 and y is -4 * 12 - 342 =
        // -390. The scroll bars follow at 570 of 900 and 390 of 576, about 0.63 and 0.68.
        Assert.Equal(new Vector3(10 * 12 + 450, -4 * 12 - 342, -8), Map.selfSprite.Node.LocalPosition);
        Assert.DoesNotContain(Map.sceneViews, static cell => cell.Flag.Active);
        Assert.Equal((570 / 900f, 390 / 576f), (Map.mapHScrollBar.Value, Map.mapVScrollBar.Value), (a, b) => MathF.Abs(a.Item1 - b.Item1) + MathF.Abs(a.Item2 - b.Item2) < 0.01f);
        Tap("bottomBtn");
        Assert.Equal((true, false), (Map.topBtn.Active, Map.bottomBtn.Active));

        // The tutorial points at a place near the top.
        WorldMapPanelController.KeepsTop = true;
        // The hero has not moved, so without the flag the bar would go to about 0.68 again.
        Map.OnWorldMap(Map.dto!);
        Step();
        Assert.Equal(0, Map.mapVScrollBar.Value);
    }

    [Fact]
    public void Every_region_has_a_picture_with_all_of_its_scenes()
    {
        // Scenes reach their region through their province. Both lists are sorted and compared
        // whole, so a missing, a surplus and a doubled button all fail. A new region needs a
        // prefab with its id, and each scene in it a button and a fog.
        Assert.All(Tables.Sample.All<AreaMap>(), static area =>
        {
            var scenes = Tables.Sample.All<SceneMap>().Where(scene => Tables.Sample.Find<ProvinceMap>(scene.provinceMapId)?.areaMapId == area.id).Select(static scene => scene.id);
            var picture = Resources.Load<SceneObject>($"Prefabs/Module/WorldMap/Map/MapGroupPrefab_{area.id}")!;
            Assert.Equal(scenes.Order(), picture.GetAllBelow<SceneButtonCell>().Select(static cell => cell.SceneId).Order());
            Assert.All(scenes, scene => Assert.NotNull(picture.FindChild($"Fog_{scene}")));
        });
        var world = Resources.Load<SceneObject>("Prefabs/Module/WorldMap/Map/WorldMapPrefab")!;
        Assert.Equal(Tables.Sample.All<AreaMap>().Select(static area => area.id).Order(), world.GetAllBelow<WorldButtonCell>().Select(static cell => cell.AreaId).Order());
    }

    [Fact]
    public void Ways_lead_from_regions_to_provinces_and_scenes()
    {
        Open();
        Tap("3_CurrSceneButton");
        var routes = SceneObject.FindAny<ScenePanelController>()!;
        Assert.Equal(("青溪", "江南道,青溪村"), (routes.ZoneNameLabel.Text, Names(routes.ZoneScenePanel.Node)));
        Tap("ZoneScenePanel/ZoneSceneButtonCell");
        Assert.True(Reads("您已经在此场景了"));
        // Return climbs one level at a time, from province to region to world, where the button
        // disappears.
        Tap("ReturnButton");
        Assert.Equal(("江南道", "青溪,云阶,听松,桃源"), (routes.ZoneNameLabel.Text, Names(routes.AreaScenePanel.Node)));
        Tap("ReturnButton");
        Assert.Equal(("世界地图", "江南,昆仑,朔北,东海", false), (routes.ZoneNameLabel.Text, Names(routes.WorldScenePanel.Node), routes.ReturnButton.Active));
        Assert.Equal("江南", routes.WorldScenePanel.Node.GetAllBelow<WorldSceneButtonCell>().Single(static cell => cell.selectSprite.Active).map.name);
        Tap("MyPositionButton");
        Assert.Equal("青溪", routes.ZoneNameLabel.Text);

        // In the land between the scenes the provinces are listed at once.
        Stand(North);
        // The hero is in no province here, so the list stops at the region instead of going down
        // to a province as before.
        routes.OnClickMyPositionButton();
        Assert.Equal(("朔北道", "雁回"), (routes.ZoneNameLabel.Text, Names(routes.AreaScenePanel.Node)));
        Tap("AreadSceneButtonCell");
        Tap("ZoneScenePanel/ZoneSceneButtonCell");
        Assert.Null(SceneObject.FindAny<ScenePanelController>());
    }

    /// <summary>
    /// Up to five levels below the scene the text stays white: 35 for a scene of 40. At 34 it is
    /// red, and at 50 green.
    /// </summary>
    [Theory]
    [InlineData(40, 50, "[00ff00]40+[-]")]
    [InlineData(40, 36, "[ffffff]40+[-]")]
    [InlineData(40, 35, "[ffffff]40+[-]")]
    [InlineData(40, 34, "[ff0000]40+[-]")]
    public void Scenes_tell_for_whom_they_are(int scene, int player, string text)
    {
        PlayerModel.Instance.GetPlayer().grade = player;
        var cell = Layer.AddChild(Resources.Load<SceneObject>("Prefabs/Module/ScenesNpc/ZoneSceneButtonCell")!).Get<ZoneSceneButtonCell>()!;
        cell.SetData(new SceneMap { id = 9, name = "远山", grade = scene, gradeDescription = "40+" });
        Assert.Equal(text, cell.lvLabel.Text);
    }

    [Fact]
    public void A_province_has_the_name_of_the_place_where_its_word_means_more()
    {
        I18nMessagesManager.SetLanguage("en");
        var cell = Layer.AddChild(Resources.Load<SceneObject>("Prefabs/Module/ScenesNpc/AreadSceneButtonCell")!).Get<AreaSceneButtonCell>()!;
        // The language has to be set before this call, which writes the label.
        cell.SetData(new ProvinceMap { name = "云阶" });
        Assert.Equal("[ffffff]Cloud Tea Hill[-]", cell.nameLabel.Text);
    }

    /// <summary>Puts the hero into a scene, without its land.</summary>
    static void Stand(int scene, Vector3 place = default)
    {
        // Only the client's world is replaced, and no request goes out.
        var world = new WorldModel();
        world.SetSceneDto(new SceneDto { id = scene, name = "", playerDtos = [], sceneMap = DataCache.getDtoByCls<SceneMap>(scene) });
        WorldManager.Instance.Put(world, new WorldView { heroPlayer = new SceneObject("hero") { LocalPosition = place } });
    }

    void Open()
    {
        ProxyMapAndScenesModule.Open();
        Step();
    }

    /// <summary>Clicks a scene on the map, wherever the map is scrolled to.</summary>
    void Choose(int scene)
    {
        // The click goes to the node itself, since a scene outside the visible part could not be
        // hit by its position.
        InterfaceInput.Current.Click(Map.sceneViews.Find(cell => cell.SceneId == scene)!.Node);
        Step();
    }

    /// <summary>
    /// The tab whose page is shown has the look button-a. If several nodes share the name, the last
    /// one counts.
    /// </summary>
    string LookOf(string tab) => Layer.AllBelow().Last(node => node.Name == tab).GetBelow<Sprite>()!.SpriteName;

    /// <summary>
    /// Takes the text between the colour tags: [ffffff]青溪[-] splits into an empty part, ffffff, 青溪,
    /// - and another empty part, so index 2 is the name. A label without tags would throw here.
    /// </summary>
    static string Names(SceneObject list) => string.Join(',', list.Children.ToArray().Select(static cell => cell.FindChild("nameLabel")!.Get<Label>()!.Text.Split(']', '[')[2]));
}
