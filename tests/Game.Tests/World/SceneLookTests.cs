/*
 * Checks how a scene looks: textures of persons, light maps, lamps, landmarks and the sky. The
 * constructor lays ready the picture files and one sky material, and builds a Skybox with a far
 * and a near part. The tests then call MapLook or the component in question, step where something
 * has to load, and read the result from SceneLook.Current or from the sky's renderers. Light maps
 * and lamps are shared through SceneLook.Current, so within a test the order of calls matters.
 */
using System.Numerics;

namespace Game.Tests.World;

public class SceneLookTests : GameTest
{
    /// <summary>
    /// The same picture serves for all texture files here, since the tests compare names and
    /// objects and not what is painted.
    /// </summary>
    const string Png = "iVBORw0KGgoAAAANSUhEUgAAAAMAAAACCAIAAAASFvFNAAAAC0lEQVR4nGNgwAoAABoAAXRnWfAAAAAASUVORK5CYII=";

    readonly SceneObject _sky;

    public SceneLookTests()
    {
        // The last two characters are the time of day and aren't part of the folder:
        // "BattleScene_11-2" lies under "BattleScene_11". Land 7 has maps for 0 and 2 but none for
        // 1.
        foreach (var map in (string[])["7-0", "7-2", "BattleScene_11-2"])
            Files.Add($"ArtResources/LightMap/{map[..^2]}/LightmapFar-{map}.png", Convert.FromBase64String(Png));
        Files.Add("sky/dusk.material", """{"shader":"Paint/Sky"}""");
        _sky = new SceneObject("Skybox");
        _sky.AddChild("skybox_far").Add<MeshRenderer>();
        _sky.AddChild("skybox_near").Add<MeshRenderer>();
    }

    /// <summary>
    /// The names of the current light maps without their folders, joined by commas; empty when
    /// there are none.
    /// </summary>
    static string Lit => string.Join(',', SceneLook.Current.LightMaps.Select(map => map.Name[(map.Name.LastIndexOf('/') + 1)..]));

    [Fact]
    public void A_person_can_put_on_another_texture_of_his_row()
    {
        Files.Add("ArtResources/Models/Character/NPC/Common/Textures/fisher_03.png", Convert.FromBase64String(Png));
        var person = new SceneObject("person");
        // The name of the material gives the row: from "fisher_01" the numbers 2 and 3 lead to
        // "fisher_02" and "fisher_03", of which just the last has a file.
        var body = (SkinnedMeshRenderer)person.AddChild("body").Add(new SkinnedMeshRenderer { SharedMaterial = new Material("fisher_01", "Paint/Unit") });
        var looks = person.Add<NPCAppearanceSwitcher>();
        Assert.Equal((false, true), (looks.SetTexture(2), looks.SetTexture(3)));
        Assert.EndsWith("fisher_03", body.Material!.GetTexture("_MainTex")!.Name);
    }

    [Fact]
    public void A_scene_has_the_light_map_of_its_time_of_day()
    {
        var map = new MapDataInfo { renderSettingInfos = [new(), new()] };
        // No third setting, yet a third light map.
        foreach (var (change, lit) in new[] { (1, "LightmapFar-7-0"), (2, "LightmapFar-7-2") })
        {
            // The sceneResId of 7 decides which light map is taken, not the id of 99. Further
            // down, where no sceneResId is given, the id itself is used.
            MapLook.SetMapFog(map, new SceneMap { id = 99, sceneResId = 7, dayNightChange = change });
            Step();
            Assert.Equal(lit, Lit);
        }
        // Fetched before the battle, to compare afterwards that it is the same object and hasn't
        // been loaded again.
        var world = LightmapManager.GetLightmapTexture("7", 2);
        MapLook.SetBattleMapFog(map, "BattleScene_11", new SceneMap { dayNightChange = 2 });
        Step();
        Assert.Equal("LightmapFar-BattleScene_11-2", Lit);
        MapLook.SetMapFog(map, new SceneMap { id = 7, dayNightChange = 2 });
        // Kept through the battle, so there at once.
        Assert.Same(world, Assert.Single(SceneLook.Current.LightMaps));
        // Land 8 has no light map, and the one of the land before must not stay behind.
        MapLook.SetMapFog(map, new SceneMap { id = 8 });
        Assert.Empty(SceneLook.Current.LightMaps);
    }

    /// <param name="change">What the land around the battle says: always day, always night, or by the clock.</param>
    [Theory]
    [InlineData(0, 0, 1, 2)]
    [InlineData(1, 0, 0, 0)]
    [InlineData(2, 2, 2, 2)]
    public void A_battle_has_the_hour_of_the_land_around_it(int change, params int[] expected)
    {
        // The lamps of a setting equal its index, so the number read back tells which setting was
        // chosen.
        var map = new MapDataInfo { renderSettingInfos = [new() { lamps = 0 }, new() { lamps = 1 }, new() { lamps = 2 }] };
        var land = new SceneMap { id = 7, dayNightChange = change };
        for (var hour = 0; hour < 3; hour++)
        {
            PlayerModel.Instance.UpdateDayNightIndex(hour);
            MapLook.SetBattleMapFog(map, "BattleScene_11", land);
            Assert.Equal(expected[hour], SceneLook.Current.Lamps);
        }
        // It gets day while they fight.
        PlayerModel.Instance.UpdateDayNightIndex(0);
        // The battle goes on with the same map, so the new hour is taken up without naming map or
        // land again. A land of fixed day or night keeps its setting.
        MapLook.FollowHour();
        Assert.Equal(expected[0], SceneLook.Current.Lamps);
    }

    [Fact]
    public void Scenes_on_the_same_land_have_landmarks_of_their_own()
    {
        Files.Add("Scenes/7.xml", """<node name="7"><node name="SceneLayer"/></node>""");
        Files.Add("ArtResources/Land/9/landmark.xml", """<node name="landmark"><node name="Spring"/></node>""");
        // It has to survive, because the same loader loads three scenes in a row.
        var loader = new SceneObject("Loader") { SurvivesSceneLoads = true }.Add<WorldMapLoader>();
        // The same land 7 with three scenes, of which 9 alone has a landmark file. The zeros
        // afterwards also prove that the spring of the first is gone.
        foreach (var (scene, landmarks) in new[] { (9, 1), (8, 0), (7, 0) })
        {
            loader.LoadMap(7, scene);
            for (var frame = 0; frame < 30 && !loader.IsReady; frame++)
                Step();
            Assert.Equal(landmarks, WorldStage.Current.Land!.AllBelow().Count(static node => node.Name == "Spring"));
        }
    }

    [Fact]
    public void The_sky_is_painted_and_placed_and_comes_back_after_a_battle()
    {
        // The first path is for the near part and the second for the far one. An empty path
        // switches its part off.
        MapLook.UpdateSceneSkybox("", "sky/dusk");
        Step();
        Assert.Equal(("dusk", false), (_sky.Child(0).Get<Renderer>()!.SharedMaterial!.Name, _sky.Child(1).Active));
        var world = Layout(40, new SkyboxItem { local_s_x = 2, local_s_y = 1, local_s_z = 1 });
        MapLook.SetSkyboxBasicInfo(world);
        // A layout without a far part hides it but still sets the height; the layout with one then
        // has to bring it back with its scale.
        MapLook.SetSkyboxBasicInfo(Layout(5, null));
        Assert.Equal((5, false), (_sky.Position.Y, _sky.Child(0).Active));
        MapLook.SetSkyboxBasicInfo(world);
        Assert.Equal((40, true, new Vector3(2, 1, 1)), (_sky.Position.Y, _sky.Child(0).Active, _sky.Child(0).LocalScale));
        MapLook.SetSkyboxBasicInfo(Layout(5, null));
        Assert.Equal(5, _sky.Position.Y);
    }

    [Fact]
    public void A_sky_that_comes_late_does_not_cover_the_next_one()
    {
        Files.Add("sky/dawn.material", """{"shader":"Paint/Sky"}""");
        // The old material needs three frames and the new one doesn't, so the old answers come
        // after the new sky is asked for. Six frames leave time for both.
        LoadLate("sky/dusk", frames: 3);
        LoadLate("sky/missing", frames: 3);
        MapLook.UpdateSceneSkybox("sky/missing", "sky/dusk");
        MapLook.UpdateSceneSkybox("sky/dawn", "sky/dawn");
        Step(6);
        Assert.Equal(("dawn", true), (_sky.Child(0).Get<Renderer>()!.SharedMaterial!.Name, _sky.Child(1).Active));
        TakeErrors();
    }

    /// <summary>
    /// Up to 16:9 the width stays at 2; beyond that it grows with the window. 1950 by 900 is
    /// 2.1667, which is 1.21875 times 16:9, and so 2.4375; 3200 by 1000 is 1.8 times as wide and
    /// gives 3.6.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 2)]
    [InlineData(900, 900, 2)]
    [InlineData(1950, 900, 2.4375)]
    [InlineData(3200, 1000, 3.6)]
    public void The_sky_covers_a_window_that_is_made_wider(int width, int height, float expected)
    {
        MapLook.SetSkyboxBasicInfo(Layout(40, new SkyboxItem { local_s_x = 2, local_s_y = 1, local_s_z = 1 }));
        Loop.Screen.Resize(width, height);
        Step();
        Assert.Equal(new Vector3(expected, 1, 1), _sky.Child(0).LocalScale);
    }

    static SceneSkyboxData Layout(double y, SkyboxItem? far) => new() { y = y, far = far };
}
