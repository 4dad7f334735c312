/*
 * Walks a treasure map from its use in the bag to the digging, with a scripted server and the
 * panel's controller loaded from its prefab. The constructor adds treasure 1 in scene 1340 at (10,
 * -5) with radius 3, puts the hero into the world and enters that scene; Begin then uses a map and
 * has the server assign treasure 1 to it. After that the tests move the hero, change scenes or
 * press buttons, and compare the panel, TreasureManager and the requests sent. Replies and
 * messages are checked only after a Step.
 */
using System.Numerics;
using PracticeServer;

namespace Game.Tests.Features;

/// <summary>A treasure hunt, from the map in the bag to the hole in the ground.</summary>
public class TreasureTests : PetScreenTest
{
    const int TreasureMap = 20032;

    readonly SceneObject _hero;
    readonly TreasureController _hunt;

    public TreasureTests()
    {
        Rows(new Treasure { id = 1, gradeType = 1, sceneId = 1340, x = 10, y = -5, radius = 3 });
        // The world must be put before Go, which relies on worldModel not being null. The same
        // object goes into the view and into _hero, so moving _hero moves the hero that the panel
        // sees.
        WorldManager.Instance.Put(new WorldModel(), new WorldView { heroPlayer = _hero = new SceneObject("hero") });
        Go(1340);
        // The main screen begins with a hidden one.
        _hunt = Layer.AddChild(Resources.Load<SceneObject>("Prefabs/App/TreasurePanel")!).Get<TreasureController>()!;
        Assert.False(_hunt.Node.Active);
    }

    static TreasureManager Maps => TreasureManager.Instance;

    /// <summary>
    /// The first stack of the map in the bag, looked up anew on each use; null when there is none.
    /// </summary>
    static string? OwnMap => PacketModel.Instance.getData()!.Find(static stack => stack.itemId == TreasureMap)?.uniqueId;

    /// <summary>
    /// 48.1 and 48 lie on either side of a limit, and the limit itself belongs to the nearer band.
    /// 3 equals the treasure's radius and counts as arrived, so CheckDistance returns false there.
    /// The place checked is 2 high, which must not count: with height the last row would be about
    /// 3.6 away.
    /// </summary>
    [Theory]
    [InlineData(48.1f, "距藏宝点 很远", 15, "青溪村")]
    [InlineData(48, "距藏宝点 较远", 10, "青溪村")]
    [InlineData(23, "距藏宝点 较近", 5, "青溪村")]
    [InlineData(13, "距藏宝点 很近", 2, "青溪村")]
    [InlineData(3, "已到达藏宝点", 0.2f, "挖宝")]
    public void The_picture_pulses_faster_the_nearer_he_comes(float distance, string description, float pulse, string label)
    {
        var read = "";
        _hunt.onTreasureDistanceDescriptionNotify += text => read = text;
        Begin();
        Assert.Equal(distance > 3, _hunt.CheckDistance(new Vector3(10, 2, -5 - distance)));
        Assert.Equal((description, pulse, label), (read, _hunt._customAnimation.Duration, _hunt._treasureSceneName.Text));
    }

    [Fact]
    public void He_digs_at_the_spot_only()
    {
        Begin();
        Assert.Equal((true, OwnMap), (_hunt.Node.Active, Maps.GetCurrentUsingTreasureItemUniqueId()));
        // In another scene the button only names the place to go to.
        Go(1341);
        _hunt.OnDigUpTreasureButtonClicked();
        Step();
        Assert.True(Reads("宝藏在青溪的青溪村"));
        Go(1340);
        // From z -1.99 to -5 is 3.01, just beyond the radius: the guide opens and nothing is sent.
        _hero.Position = new Vector3(10, 0, -1.99f);
        _hunt.OnDigUpTreasureButtonClicked();
        Assert.True(_hunt._treasureGuide._parentObject.Active);
        Assert.Empty(Asked);
        // This is about 2.94 away and so within reach. The request carries the hero's own place
        // cut towards zero, 10 and -7; rounding would give 11 and -8.
        _hero.Position = new Vector3(10.9f, 0, -7.8f);
        _hunt.OnDigUpTreasureButtonClicked();
        Step();
        Assert.Equal([$"/treasure/digTreasure {OwnMap} 10 -7"], Asked);
    }

    [Fact]
    public void Who_leaves_from_the_very_spot_reads_where_it_was()
    {
        Begin();
        // Arriving turns the label into the one for digging, and leaving the scene has to bring
        // the place name back.
        _hunt.CheckDistance(new Vector3(10, 0, -5));
        Assert.Equal("挖宝", _hunt._treasureSceneName.Text);
        Go(1341);
        Step();
        Assert.Equal("青溪村", _hunt._treasureSceneName.Text);
    }

    [Theory]
    [InlineData(Treasure.Event_Guards, "出现宝藏守卫")]
    [InlineData(Treasure.Event_Gone, "宝藏被别人挖走了")]
    [InlineData(Treasure.Event_Find3, null)]
    public void Whatever_comes_of_it_the_hunt_is_over(int result, string? tip)
    {
        Begin();
        Server.Script("/treasure/shortCut", Answers.Reply(() => new TreasureResultDto { type = result }));
        _hunt.OnTTYButtonClicked();
        Step();
        // Both messages are compared in each row, so a row also fails when the other row's message
        // appears; with a null tip neither may.
        Assert.Equal((tip == "出现宝藏守卫", tip == "宝藏被别人挖走了"), (Reads("出现宝藏守卫"), Reads("宝藏被别人挖走了")));
        // Guards keep their treasure until they are beaten.
        Assert.Equal((false, false, result == Treasure.Event_Guards ? 1 : 0), (_hunt.Node.Active, Maps.TreasureIsUsing(), Maps.GetTreasureIdByUniqueId(OwnMap!)));
    }

    [Fact]
    public void A_second_map_waits_and_a_map_that_is_gone_ends_the_hunt()
    {
        Begin();
        // Begin used the first stack found, so the last one serves as the second map.
        PropUse.Instance.useProp(PacketModel.Instance.getData()!.FindLast(static stack => stack.itemId == TreasureMap)!);
        Step();
        Assert.True(Reads("当前正在使用另外一张藏宝图"));
        var map = PacketModel.Instance.getData()!.Find(static stack => stack.itemId == TreasureMap)!;
        // This deletes the first stack, the one in use, and the hunt must end at once, without a
        // Step.
        PacketModel.Instance.updateItem(new PackItemNotify { updateItems = [], deleteItems = [map.index] });
        Assert.Equal((false, false), (_hunt.Node.Active, Maps.TreasureIsUsing()));
        Assert.False(_hunt.SetTreasure(5, 99));
        Step();
        Assert.True(Reads("藏宝图无效"));
    }

    static void Go(int scene) =>
        WorldManager.Instance.worldModel!.UpdateSceneDto(new SceneDto { id = scene, name = "", playerDtos = [], sceneMap = DataCache.getDtoByCls<SceneMap>(scene) });

    /// <summary>Reads a map; the server would choose any place.</summary>
    void Begin()
    {
        // The use is answered first and the treasure pushed after it, tied to the stack by its
        // unique id. Id 1 is the row from the constructor.
        Server.Script("/backpack/apply", (client, request) =>
        {
            client.Reply(request, new SuccessResponse());
            Server.Push(new PlayerTreasureDto { packItemUniqueId = OwnMap!, treasureId = 1 }, client.Player!);
        });
        PropUse.Instance.useProp(PacketModel.Instance.getData()!.Find(static stack => stack.itemId == TreasureMap)!);
        Step();
        // Reading Asked drops the requests made so far, so that a test sees only what follows
        // Begin.
        _ = Asked;
    }
}
