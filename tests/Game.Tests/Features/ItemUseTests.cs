/*
 * Checks what happens when the player uses an item: which request leaves, what he is told, and
 * which uses are refused beforehand. Everything goes through the one PropUse instance, by useProp
 * for a single item or multiDoPropUse for several. Most tests need no screens; those whose items
 * open or change one call ShowScreens first. Reading Asked or Told empties it, so each check sees
 * what came since the last one.
 */
using Game.App;
using Game.Tests.Model;
using PracticeServer;

namespace Game.Tests.Features;

public class ItemUseTests : ModelTest
{
    static PropUse Use => PropUse.Instance;

    [Fact]
    public void An_item_is_used_once_at_a_time_and_again_after_any_ending()
    {
        Answer("/backpack/apply", new SuccessResponse());
        Use.useProp(Stack(new Props { logicId = 1, applyTip = "真香" }, slot: 1));
        // The first use has not been answered yet, so this one is dropped without a request or a
        // tip.
        Use.useProp(Stack(new Props { logicId = 1 }, slot: 2));
        Step();
        Answer("/backpack/apply", new ErrorResponse { message = "吃不下了" });
        // Requests carry the slot and the count, here 3 and 4. After the server's error its
        // message is told instead of the item's own tip.
        Use.multiDoPropUse(Stack(new Props { logicId = 1, applyTip = "真香" }, slot: 3), 4);
        Step();
        // A cut link also ends the use, and is told as a timeout.
        Answer("/backpack/apply", Answers.CutLink);
        Use.useProp(Stack(new Props { logicId = 1 }, slot: 5));
        Step();
        Use.useProp(Stack(new Props { logicId = 1 }, slot: 6));
        Assert.Equal(["/backpack/apply 1 1", "/backpack/apply 3 4", "/backpack/apply 5 1"], Asked);
        Assert.Equal(["真香", "red: 吃不下了", "red: 请求超时"], Told);
    }

    [Fact]
    public void Some_items_have_to_wait()
    {
        ProxyMainPremiusView.IsInPremiumState = true;
        PlayerModel.Instance.InEscort = true;
        var escape = Stack(new Props { logicId = 34, applyTip = "嗖" });
        // Both obstacles hold here, and the first tip shows that the premium one is checked before
        // the escort.
        Use.useProp(escape);
        ProxyMainPremiusView.IsInPremiumState = false;
        Use.useProp(escape);
        PlayerModel.Instance.InEscort = false;
        Answer("/backpack/apply", new SuccessResponse());
        Use.useProp(escape);
        Use.useProp(Stack(new Equipment()));
        // Clothes can't be used several at a time, so this ends in a tip and sends nothing.
        Use.multiDoPropUse(Stack(new DressProp { itemType = QVItem.ItemType_Dress }), 2);
        Step();
        Assert.Equal(["/backpack/apply 1 1"], Asked);
        Assert.Equal(["red: 此时不能使用此道具", "red: 您现在正在运镖，无法使用遁术", "red: 时装不能叠加使用"], Told);
    }

    [Fact]
    public void An_item_may_let_the_player_choose()
    {
        var screens = ShowScreens();
        // An answer that carries a pet's record is read as a choice: id lists the items and name
        // their counts, paired by place. This gives one of item 11 and five of item 12.
        Answer("/backpack/apply", new PetDto { id = "11,12", name = "1,5", agility = 1, grade = 2, equipmentDtos = [], parentPetId = [] });
        var chest = Stack(new Props { id = 3 });
        Use.multiDoPropUse(chest, 2);
        Step();
        Assert.Equal([(11, 1), (12, 5)], screens.GetAllBelow<ItemCell>().Select(cell => (cell.dto!.itemId, cell.dto.count)));
    }

    [Fact]
    public void Clothes_are_put_on()
    {
        var gown = new DressProp { id = 70, itemType = QVItem.ItemType_Dress, name = "青衫", quality = 3, dress = new Dress { part = 1, texture = "002" } };
        Rows(gown);
        // The hero has to stand in the scene, or there would be no figure to dress.
        Enter(new SceneDto(), Passer(MyId));
        ShowScreens();
        // The backpack must be open for its closing to be counted below.
        ProxyMainModule.OpenPacket();
        Step();
        _ = (Asked, TakeTold());
        var closed = 0;
        ProxyMainModule.MainModuleCloseEvent += (_, _) => closed++;
        var robe = Stack(gown, slot: 9);
        robe.expireAt = long.MaxValue;
        Answer("/dress/dressOn", new ErrorResponse { message = "性别不符" });
        Use.useProp(robe);
        // Sent while the first is under way, so the two lead to a single request.
        Use.useProp(robe);
        Step();
        Answer("/dress/dressOn", new SuccessResponse());
        Use.useProp(robe);
        Step();
        Assert.Equal(["/dress/dressOn 9", "/dress/dressOn 9"], Asked);
        Assert.Equal(["red: 性别不符", "恭喜你，换上了新时装[4cadff]青衫"], Told);
        Assert.Equal([70], FigureOf(MyId).Worn);
        // One closing for two requests: the refused attempt leaves the backpack open, the
        // successful one closes it.
        Assert.Equal((1, 1), (Me.dress!.dress[0].part, closed));
    }

    /// <summary>
    /// The scene is checked as well as the place. At x 30 the hero is 27 away with a radius of 2,
    /// while z 4 is half a unit from the 4.5 asked for.
    /// </summary>
    [Theory]
    [InlineData(8, 3, 4, "此道具需要在 竹林 才能使用")]
    [InlineData(7, 30, 4, "此道具需要在位置x:3 y:4.5才能使用")]
    [InlineData(7, 3, 4, null)]
    public void A_book_is_read_where_its_story_is_set(int scene, float x, float z, string? refusal)
    {
        Rows(new SceneMap { id = 7, name = "竹林" }, new Plot { id = 1101063, type = [], param = [] });
        Enter(new SceneDto { id = scene }, Passer(MyId));
        // The height of 100 must not matter: the distance is taken over the ground, with the
        // book's y compared to the hero's z.
        WorldManager.Instance.GetHeroView()!.Position = new(x, 100, z);
        ShowScreens();
        var opened = new List<string>();
        // Noted as it happens, and the journal is added after the Step, so the list holds both
        // when the book is read and nothing when it is refused.
        SceneStoryManager.Instance.OnPlotFinish += plot => opened.Add("plot " + plot);
        Answer("/backpack/apply", new SuccessResponse());
        Use.useProp(Stack(new Props
        {
            logicId = 35,
            applyTip = "读完了",
            propsParam = new PropsParam_35 { plotId = 1101063, sceneId = 7, x = 3, y = 4.5f, radius = 2 },
        }));
        Step();
        if (SceneObject.FindAny<JournalPrefabController>() is not null)
            opened.Add("journal");
        Assert.Equal([refusal ?? "读完了"], Told);
        Assert.Equal(refusal is null ? ["plot 1101063", "journal"] : [], opened);
    }

    [Theory]
    [InlineData("", 1, null)]
    [InlineData("map", 1, "red: 当前正在使用该藏宝图")]
    [InlineData("other", 1, "red: 当前正在使用另外一张藏宝图")]
    [InlineData("", SceneMap.SceneType_Maze, "red: 当前场景不能使用藏宝图")]
    public void One_treasure_is_sought_at_a_time(string used, int sceneType, string? refusal)
    {
        // An empty text stands for no map in use. The map tried below has the id map, which tells
        // the same map from another one.
        if (used != "")
            TreasureManager.Instance.SetTreasureToUsing(used);
        Enter(new SceneDto { sceneMap = new SceneMap { sceneType = sceneType } });
        var map = Stack(new Props { logicId = 31, name = "藏宝图", propsParam = new PropsParam_31 { disableSceneType = [SceneMap.SceneType_Maze] } });
        map.uniqueId = "map";
        Use.useProp(map);
        Step();
        Assert.Equal(refusal is null ? 1 : 0, Asked.Count);
        // Looks for refusals alone, since the request sent in the first case may lead to other
        // tips.
        Assert.Equal(refusal, Told.FirstOrDefault(tip => tip.StartsWith("red: 当前")));
    }

    [Fact]
    public void An_equal_buff_is_replaced_only_when_the_player_agrees()
    {
        // The buff is there twice, yet the question may come once.
        Me.buffs.AddRange([new PlayerBuffNotify { buffId = 5 }, new PlayerBuffNotify { buffId = 5 }]);
        // Nobody has buff 6, so this is sent without asking and frees the way for the next use.
        Use.multiDoPropUse(Stack(new Props { logicId = 22, propsParam = new PropsParam_22 { buffId = 6 } }, slot: 1), 1);
        Use.multiDoPropUse(Stack(new Props { logicId = 33, propsParam = new PropsParam_33 { buffId = 5 } }, slot: 2), 3);
        Step();
        Assert.Equal(["/backpack/apply 1 1"], Asked);
        Assert.Single(Told, "当前已拥有一个相同的状态,使用该道具后会替换原有的状态");
        Yes!();
        Step();
        Assert.Equal(["/backpack/apply 2 3"], Asked);
        // Something else lies in the slot by now.
        PacketModel.Instance.setDto(new BackpackDto { dtos = [new() { index = 2, itemId = 12 }] });
        // Agreeing late must not spend what has since come into slot 2, so nothing is sent.
        Yes();
        Step();
        Assert.Empty(Asked);
    }

    [Fact]
    public void A_recipe_needs_its_materials()
    {
        Rows(new Props { id = 11, name = "灵草" }, new Props { id = 12, name = "铁" });
        PacketModel.Instance.setDto(new BackpackDto { dtos = [new PackItemDto { itemId = 11, count = 5 }] });
        var recipe = Stack(new Props { logicId = 40, propsParam = new PropsParam_40 { needItemId = [11, 12], needItemCount = [2, 1] } });
        // Three times the recipe takes six of item 11 and there are five, so the first shortage is
        // told and nothing is sent.
        Use.multiDoPropUse(recipe, 3);
        // Once needs two of item 11, which are there, so the missing item 12 is named this time.
        Use.useProp(recipe);
        // Exactly what one use takes, which has to be enough.
        PacketModel.Instance.setDto(new BackpackDto { dtos = [new PackItemDto { itemId = 11, count = 2 }, new PackItemDto { itemId = 12, count = 1 }] });
        Use.useProp(recipe);
        Step();
        Assert.Equal(["red: 材料不足：需要 灵草 x6，当前拥有 5", "red: 材料不足：需要 铁 x1，当前拥有 0"], Told.Take(2));
        Assert.Equal(["/backpack/apply 1 1"], Asked);
    }

    /// <summary>
    /// Puts up the interface for items that open a screen. Resources come first, as the stage and
    /// the features are built on them.
    /// </summary>
    SceneObject ShowScreens()
    {
        Package(new FolderSource(Path.Combine(Folders.Content, "Resources")));
        var screens = InterfaceStage.Build();
        GameFeatures.Start();
        return screens;
    }

    /// <summary>
    /// Carries its item along, so most tests need no table row for it. The count of 9 shows that a
    /// request sends the number used, not the size of the stack.
    /// </summary>
    static PackItemDto Stack(QVItem item, int slot = 1) => new() { index = slot, itemId = item.id, count = 9, item = item };
}
