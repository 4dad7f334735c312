/*
 * Checks how a scene is loaded together with its layout, a JSON file that names models and says
 * where copies of them stand. Install publishes a bundled scene, its layout and two models to the
 * test server, updates, and downloads what is missing; Load then runs the loader and notes its
 * callbacks in _log, whose order is part of what is checked. Other tests write a layout and read
 * it back, feed in broken ones, and load packaged and missing scenes without Install.
 */
using System.Numerics;
using System.Text;

namespace Game.Tests.Assets;

public class SceneTests : AssetTest
{
    const string Scene = """
        <node name="1001">
          <node name="SceneLayer"><node name="Ground"><node name="Houses"/><node name="Walls"/></node></node>
        </node>
        """;

    /// <summary>
    /// Holds irregular entries on purpose: a number where an object is due, an empty list for a
    /// lightmap, an empty text for a sky layer, a node that the scene lacks, and paths with and
    /// without the GameResources prefix. The sound entries beside them must still be built.
    /// </summary>
    const string Layout = """
        {
          "sceneNodeDic": {
            "Houses": { "sceneObjectDataDic": { "1": {
              "objectName": "house", "objectPathName": "GameResources/Models/House",
              "objectTransFormDataList": [
                { "positionX": 1, "scaleX": 2, "scaleY": 2, "scaleZ": 2, "lightmapInfo": { "lightmapIndex": 2, "x": 0.5, "w": 1 } },
                { "positionX": 5.5, "rotationY": 90, "lightmapInfo": [], "subObjects": { "Door": { "lightMapInfo": 5, "transformInfo": { "positionZ": 3 } } } }
              ] }, "2": 5 } },
            "Walls": { "colliderObjectDataDic": { "1": {
              "objectName": "wall", "objectPathName": "Models/Wall", "objectTransFormDataList": [{}] } } },
            "Nowhere": { "sceneObjectDataDic": { "1": { "objectName": "x" } } }
          },
          "sceneID": "村口",
          "skyboxData": { "y": 40, "far": { "local_s_x": 2 }, "near": "" }
        }
        """;

    readonly ReleasePacker _packer = new(1);
    readonly List<string> _log = [];

    /// <summary>
    /// Packs one file into one bundle. Scenes are always written as UTF-8; the encoding matters for
    /// other files only.
    /// </summary>
    void Add(string path, string file, string content, bool isScene = false, Encoding? encoding = null)
    {
        var writer = new BundleWriter();
        if (isScene)
            writer.AddScene(file, Encoding.UTF8.GetBytes(content));
        else
            writer.Add(file, (encoding ?? Encoding.UTF8).GetBytes(content));
        _packer.Add(path, writer.ToArray(), isScene: isScene);
    }

    void Install(string layout = Layout)
    {
        Add("GameResources/Scenes/1001", "1001.xml", Scene, isScene: true);
        // The layout is written in Gbk, so its Chinese sceneID comes out right only if the reader
        // uses that encoding.
        Add("GameResources/ConfigFiles/SceneData/1001_sceneMsg", "layout.json", layout, encoding: TextEncodings.Gbk);
        // Door and Roof stand at 7,7 in the model, so a child that was left where the model had it
        // can be told from one that the layout moved.
        Add("GameResources/Models/House", "house.xml", """<node name="House" component="MeshRenderer"><node name="Door" at="7,7"/><node name="Roof" at="7,7"/></node>""");
        Add("GameResources/Models/Wall", "wall.xml", """<node name="Wall"/>""");
        _packer.Publish(Server);
        Start(1);
        Update(1);
        var isFinished = false;
        // The update alone brings the index. The listed assets are fetched here, so that the scene
        // finds its models on the disk.
        AssetbundleManager.Instance.DownLoadAssets([.. AssetsConfig.Current.Missing.missingAssets.Keys], null, () => isFinished = true);
        StepUntil(() => isFinished);
    }

    /// <summary>
    /// Waits for the first "end" in the log, so the log has to be cleared before a second Load, or
    /// the wait would be over at once.
    /// </summary>
    void Load(string scene, Action<Action>? hook = null)
    {
        ResourceLoader.LoadLevelAsync(scene, load => _log.Add(load is null ? "none" : "load"), () => _log.Add("end"), hook);
        StepUntil(() => _log.Contains("end"));
    }

    [Fact]
    public void A_bundled_scene_gets_its_objects_when_the_caller_is_ready()
    {
        Install();
        AssetbundleManager.Instance.OnSkybox += sky => _log.Add($"sky {sky.y} {sky.far!.local_s_x} {sky.near is null}");
        new SceneObject("old");
        Load("1001", build =>
        {
            // The wall already stands when the hook is called. The loader hands over build, and
            // the hook decides when to call it.
            _log.Add(SceneObject.Find("Wall(Clone)") is null ? "too early" : "ground");
            build();
        });
        Assert.Equal(["load", "sky 40 2 True", "ground", "end"], _log);
        Assert.Null(SceneObject.Find("old"));
        var houses = SceneObject.Find("SceneLayer/Ground/Houses")!.Children;
        Assert.Equal([new(1, 0, 0), new(5.5f, 0, 0)], houses.Select(house => house.LocalPosition));
        Assert.Equal(new Vector3(2), houses[0].LocalScale);
        // Missing numbers of a lightmap count as 0, which gives (0.5, 0, 0, 1). The empty list
        // leaves index -1 and the place (1, 1, 0, 0).
        Assert.Equal([(2, new(0.5f, 0, 0, 1)), (-1, new Vector4(1, 1, 0, 0))], houses.Select(house => house.Get<Renderer>()!).Select(house => (house.LightMapIndex, house.LightMapPlace)));
        Assert.Equal(90, houses[1].LocalAngles.Y, 0.01);
        // Both doors leave 7,7: the second goes to Z 3 as its subObjects entry says, the first to
        // zero, since it has no entry. The roof below is reset in the same way.
        Assert.Equal([Vector3.Zero, new(0, 0, 3)], houses.Select(house => house.FindChild("Door")!.LocalPosition));
        Assert.Equal((Vector3.Zero, Vector3.One), (houses[1].FindChild("Roof")!.LocalPosition, houses[1].FindChild("Roof")!.LocalScale));

        // With the model files gone, the scene still has to end with both houses in place. Errors
        // on the way are allowed and taken off at the end.
        Directory.Delete(Path.Combine(Folders.Persistent, "gameresources/models"), recursive: true);
        _log.Clear();
        Load("1001");
        Assert.Equal(2, SceneObject.Find("Houses")!.ChildCount);
        TakeErrors();
    }

    [Fact]
    public void What_was_laid_out_by_hand_is_read_as_it_stood()
    {
        var sky = new SceneObject("sky") { LocalPosition = new(0, 40, 0) };
        sky.AddChild("skybox_far").LocalScale = new(3);
        var house = new SceneObject("House") { LocalPosition = new(1, 2, 3), LocalAngles = new(0, 90, 0) };
        var place = new SceneObjectTransFormData(house, new SceneObjectLightmapInfo(renderer: null));
        // The sky node stands in for a door here, so its height of 40 must come back as the door's
        // positionY.
        place.subObjects.Add("Door", new SubObject { objectName = "Door", transformInfo = new SubObjectTransformInfo(sky) });
        var node = new SceneNode { nodeName = "Houses" };
        node.sceneObjectDataDic.Add("1", new SceneObjectData { objectName = "house", objectPathName = "Models/House", objectTransFormDataList = [place] });
        var layout = new SceneObjectsInfoSet("1001", sky);
        layout.sceneNodeDic.Add("Houses", node);

        var file = AssetJson.Write(layout);
        var read = AssetJson.Read<SceneObjectsInfoSet>(file);
        // Written, read and written again, the text must be the same, so nothing is lost or
        // changed on the way.
        Assert.Equal(file, AssetJson.Write(read));
        Assert.Equal((40, 3, null), (read.skyboxData!.y, read.skyboxData.far!.local_s_x, read.skyboxData.near));
        var found = read.sceneNodeDic["Houses"].sceneObjectDataDic["1"].objectTransFormDataList[0];
        Assert.Equal((3, 90, -1, 40), (found.positionZ, Math.Round(found.rotationY, 3), found.lightmapInfo!.lightmapIndex, found.subObjects["Door"].transformInfo!.positionY));
    }

    /// <summary>
    /// The first layout breaks off, the second has a text where a number is due. Both cost one
    /// error and the scene still loads.
    /// </summary>
    [Theory]
    [InlineData("{")]
    [InlineData("""{"sceneNodeDic":{"Houses":{"sceneObjectDataDic":{"1":{"objectTransFormDataList":[{"positionX":"1"}]}}}}}""")]
    public void Without_a_sound_layout_the_scene_comes_bare(string layout)
    {
        Install(layout);
        Load("1001");
        Assert.NotNull(SceneObject.Find("SceneLayer"));
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void Packaged_and_missing_scenes_end_too()
    {
        Files.Add("Scenes/GameScene.xml", """<node name="GameScene"><node name="Camera"/></node>""");
        Start(0);
        // Nobody returns this object. Its pool type alone must make it go when the scene changes.
        var spawned = ResourcePoolManager.Instance.SpawnSyn("Scenes/GameScene", ResourcePoolManager.PoolType.DESTROY_CHANGE_SCENE) as SceneObject;
        Load("GameScene");
        Assert.True(spawned!.IsDestroyed);
        Assert.NotNull(SceneObject.Find("Camera"));
        ResourceLoader.LoadLevelAdditiveAsync("nowhere", load => _log.Add(load is null ? "none" : "load"), () => _log.Add("end"));
        // The log already holds an "end" from the first load, so the wait counts entries instead
        // of looking for one.
        StepUntil(() => _log.Count == 4);
        Assert.Equal(["load", "end", "none", "end"], _log);
    }
}
