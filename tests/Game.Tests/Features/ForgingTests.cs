/*
 * Works the forge's panes with a backpack from the practice server: picking a piece, raising
 * stars, finding and washing properties, blending and setting gems, melting pieces and moving
 * stars. Open puts one pane on screen with its piece and drops the requests this caused; taps then
 * go by node path, and reading Asked empties it. Server.Dice decides chance, where a Fate of 0
 * succeeds and 0.99 fails. Many waits of half a second are needed because a tap too soon after the
 * last is ignored, and some tests tap early on purpose to prove it.
 */
using Game.Tests.Server;
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Features;

public class ForgingTests : PetScreenTest
{
    const string Forge = "Prefabs/Module/MainView/TabView/TabIntensifyContent/";
    const int Sword = 22101, Spear = 22102, Bow = 22103, Armour = 22105, Mirror = 22106, Ruby = 23011, StarStone = 24105;

    /// <summary>
    /// Searches the client's backpack at each call, so a check made after a reply sees the current
    /// stack. The result is null once the item is gone despite the !, and the last test relies on
    /// that.
    /// </summary>
    static PackItemDto Stack(int item) => PacketModel.Instance.getData()!.Find(stack => stack.itemId == item)!;

    /// <summary>A pane with a piece of the backpack, or with none.</summary>
    T Open<T>(string pane, int item) where T : IntensifyBaseController
    {
        // The piece is set before the first step, so the pane already has it when it first runs.
        // An item of 0 leaves the pane without one.
        var controller = LayerManager.AddScreen(Forge + pane, -10)!.Get<T>()!;
        if (item > 0)
            controller.piece = new(Stack(item));
        Step();
        _ = Asked;
        return controller;
    }

    void TapFirst(Grid list)
    {
        Loop.Click(list.Node.Children[0]);
        Step();
    }

    /// <summary>
    /// Cells in the picker are named by the item id padded to ten digits: 22101 becomes 0000022101.
    /// </summary>
    void Pick(int item)
    {
        Tap($"Table/{item:D10}");
        Tap("CommitButton");
    }

    [Fact]
    public void The_picker_hands_over_a_piece_and_who_holds_it()
    {
        ForgedPiece chosen = default;
        ProxyIntensifyItemSelectModule.Open(piece => chosen = piece);
        Step();
        var cells = Layer.GetBelow<IntensifyItemController>()!._tableEquipmentsObj.Node.Children;
        // Five leading zeros mark the cells that carry a padded item id, ten of them here; the
        // other twelve share one fixed name.
        Assert.Equal((10, 12), (cells.Count(static cell => cell.Name.StartsWith("00000", StringComparison.Ordinal)), cells.Count(static cell => cell.Name == "9999999999")));
        Pick(Sword);
        Assert.Equal(new(Stack(Sword)), chosen);

        // A piece worn by a pet comes back together with its holder, while one from the backpack
        // comes as its stack alone.
        var crane = Named("丹羽鹤");
        ProxyIntensifyItemSelectModule.Open(piece => chosen = piece);
        Step();
        Tap("TabButton_Tab_Intensify_Pet_" + crane.id);
        Pick(22004);
        Assert.Equal(new(crane, crane.equipmentDtos.Find(static piece => piece.equipmentId == 22004)), chosen);
        Assert.Null(Layer.GetBelow<IntensifyItemSelectController>());
    }

    [Fact]
    public void The_forge_says_which_money_is_missing()
    {
        var pane = Open<RisingStarController>("RisingStarContainer", Sword);
        pane.Costs._useCrashCheckbox.IsTicked = true;
        // Both kinds of money are at 0, yet only the silver is reported, so silver is checked
        // first. Then 23 gold is one short of 2 x 12 = 24, and exactly 24 is enough.
        var wealth = PlayerModel.Instance.GetWealth();
        (wealth.silver, wealth.gold) = (0, 0);
        Tap("RisingStarContainer/Forge");
        Assert.True(Reads("您的铜贝不足"));
        // Two stones for 12 each.
        (wealth.silver, wealth.gold) = (1200, 23);
        Tap("RisingStarContainer/Forge");
        Assert.True(Reads("元宝不足，请先充值"));
        Assert.Empty(Asked);
        wealth.gold = 24;
        Tap("RisingStarContainer/Forge");
        Assert.Single(Asked);
    }

    [Fact]
    public void The_window_of_its_own_follows_its_panes()
    {
        List<int> stars = [];
        // The callback collects each star count it is told, so [6] proves that it ran once for the
        // one success. The pane opened next must show the same +6.
        ProxyIntensifyModule.Open(new(Stack(Sword)), piece => stars.Add(piece.equipmentExtraDto!.starId));
        Step();
        Tap("TabButton_Fun_Intensify_Pet_Shengxing");
        Server.Dice = new Fate(0);
        Tap("RisingStarContainer/Forge");
        Tap("TabButton_Fun_Intensify_Pet_MargeStar");
        Assert.Equal([6], stars);
        Assert.Equal(6, (Stack(Sword).extra as EquipmentDto)!.equipmentExtraDto!.starId);
        Assert.True(Reads("当前星级[-] [00FF1E]+6"));
        ProxyIntensifyModule.Close();

        var worn = Named("丹羽鹤").equipmentDtos[0];
        // Without a callback the window must still work.
        ProxyIntensifyModule.Open(new(Named("丹羽鹤"), worn), null);
        Step();
        Tap("TabButton_Fun_Intensify_Pet_Shengxing");
        Tap("RisingStarContainer/Forge");
        // The pet is looked up again because the reply puts a new dto in place of the old one. The
        // worn variable keeps the former star count, hence the + 1.
        Assert.Equal(worn.equipmentExtraDto!.starId + 1, Named("丹羽鹤").equipmentDtos[0].equipmentExtraDto!.starId);
    }

    [Fact]
    public void Stars_are_bought_until_the_forge_smelts()
    {
        // Two stones pay for one attempt. It is made to fail, and the sword drops from 5 to 4.
        Stack(StarStone).count = 2;
        var pane = Open<RisingStarController>("RisingStarContainer", Sword);
        Assert.True(Reads("2个升星石") && Reads("失败降到+4") && Reads("低级附加成功率 +2%"));
        Server.Dice = new Fate(0.99);
        Tap("RisingStarContainer/Forge");
        Assert.True(Reads("升星失败") && Reads("当前星级[-] [00FF1E]+4"));
        // From here gold makes up for the stones that have run out. Five successes take the sword
        // from 4 to 9, where the extra gem hole is announced, and the True at the end of the
        // request is this box.
        pane.Costs._useCrashCheckbox.IsTicked = true;
        Server.Dice = new Fate(0);
        for (var star = 5; star <= 9; star++)
            Tap("RisingStarContainer/Forge");
        Assert.True(Reads("装备升到9星，额外增加1个宝石孔") && Reads("升星成功"));
        Assert.EndsWith("True", Asked[^1]);

        Tap("_equipmentItemPos/ItemCell_22101");
        Pick(Bow);
        Assert.True(Reads("[00FF00]VIP1[-]可进行熔炼"));
        // Server and client each keep their own VIP state, so both are raised: the client's
        // changes the button, the server's lets the request through.
        Server.Player(Collector.Account).Record.vip!.vipId = 1;
        PlayerModel.Instance.UpdateVip(new() { vipId = 1, vip = new Vip { maxRefineCount = 1 } });
        // The button means something else now.
        StepSeconds(0.5);
        Assert.Equal("熔炼", pane._shengXingBtnLabel.Text);
        Tap("RisingStarContainer/Forge");
        Assert.True(Reads("熔炼成功，玄冥落星弓获得了升华，当前星级[00FF1E]+16[-]") && Reads("熔炼次数 (1/1)"));
        // The smelting was the only one allowed, so the button now offers another piece. This tap
        // follows too closely on the change and must not open the picker.
        Tap("RisingStarContainer/Forge");
        Assert.Equal(("更换\n装备", null), (pane._shengXingBtnLabel.Text, Layer.GetBelow<IntensifyItemSelectController>()));
    }

    [Fact]
    public void Properties_are_found_and_washed()
    {
        var found = Open<DetermineController>("DetermineContainer", Spear);
        // Reads the labels afresh at each call, since every find changes them.
        string[] Lines() => [.. found._leftGridObj.Node.GetAllBelow<TextImageItem>().Select(static line => line._label.Text)];
        Assert.Equal(2, Lines().Count(static line => line == "[7E7E7E]未鉴定[-]"));
        Tap("DetermineContainer/Forge");
        found.Costs._useCrashCheckbox.IsTicked = true;
        Tap("DetermineContainer/Forge");
        // The second find has already turned the button into one for changing the piece, so this
        // early tap must neither send anything nor open the picker.
        Tap("DetermineContainer/Forge");
        Assert.DoesNotContain("[7E7E7E]未鉴定[-]", Lines());
        Assert.Equal(("更换\n装备", null), (found._jianDingLabel.Text, Layer.GetBelow<IntensifyItemSelectController>()));
        Assert.Contains($" {Stack(24103).count}/", found.Costs._itemLabel.Text);
        Assert.EndsWith("True", Asked[^1]);
        found.Node.Destroy();

        // He won't miss what he doesn't lock.
        var known = ((EquipmentDto)Stack(Spear).extra!).equipmentExtraDto!.extraPropertyList;
        // The lowest values on the two lines that stay unlocked keep the question about losing a
        // good property from coming up.
        known[1].effect = known[3].effect = 1;
        var washed = Open<BaptizeController>("BaptizeContainer", Spear);
        var lines = washed._leftGridObj.Node.GetAllBelow<TextImageCheckItem>();
        // Each row is clicked twice within a few frames and must still end up locked, so the
        // second click may not undo the first.
        foreach (var line in new[] { lines[0], lines[0], lines[2], lines[2] })
        {
            Loop.Click(line.Node.FindChild("Row")!);
            Step(2);
        }
        Assert.True(Reads("需洗练石:[-] 15/[f1b74c]3[-]"));
        var kept = (lines[0]._label.Text, lines[2]._label.Text);
        var (first, third) = (lines[0].Extra!, lines[2].Extra!);
        // Nothing so good that he is asked comes, but he has yet to see that.
        Server.Dice = new Fate(0);
        Tap("BaptizeContainer/Forge");
        Tap("BaptizeContainer/Forge");
        // Two taps, one request. It carries the ids, effects and times of the locked lines, and
        // False because the gold box is unticked. The stones confirm it: 15 - 3 = 12, not 9.
        Assert.Equal(
            [$"/petEquipment/refresh {(Stack(Spear).extra as EquipmentDto)!.uniqueId} {first.id},{third.id} {first.effect},{third.effect} False {first.time},{third.time}"], Asked);
        Assert.Equal(kept, (lines[0]._label.Text, lines[2]._label.Text));
        Assert.True(Reads("需洗练石:[-] 12/[f1b74c]3[-]"));
        Assert.Equal([false, true, false, true], lines.Select(static line => line.isUnlocked));
    }

    [Fact]
    public void A_property_of_the_best_colour_goes_only_after_a_question()
    {
        // Of all that a piece can hide, one is at its best.
        var piece = (EquipmentDto)Stack(Bow).extra!;
        var rules = Server.Tables.All<PropertyRefresh>().First(rules => piece.equipment!.partType.Contains($"{rules.seat}"));
        // Three properties that fit the piece's seat, with only the middle one at its maximum and
        // the others at their minimum. The question must therefore name the middle one.
        piece.equipmentExtraDto!.extraPropertyList = [.. rules.propertyId.Take(3).Select((id, i) => new ExtraPropertyDto { id = id, index = i, effect = i == 1 ? rules.maxEffect[i] : rules.minEffect[i] })];
        var pane = Open<BaptizeController>("BaptizeContainer", Bow);
        Tap("BaptizeContainer/Forge");
        Assert.Empty(Asked);
        var best = I18nMessagesManager.gettext(Server.Tables.Find<QVProperty>(rules.propertyId[1])!.name);
        Assert.Contains($"洗练后无法找回：[FFA853]{best}+", Layer.Parent!.GetBelow<WindowView>()!.infoLabel.Text);
        Tap("WindowPrefab/Cancel");
        Assert.Empty(Asked);
        // Locking the best line removes the reason to ask, so the next tap goes straight to the
        // server, this time with gold allowed.
        Loop.Click(pane._leftGridObj.Node.GetAllBelow<TextImageCheckItem>()[1].Node.FindChild("Row")!);
        pane.Costs._useCrashCheckbox.IsTicked = true;
        Tap("BaptizeContainer/Forge");
        Assert.Matches("^/petEquipment/refresh .* True ", Assert.Single(Asked));
    }

    [Fact]
    public void What_is_missing_is_told_and_nothing_is_asked()
    {
        Open<DetermineController>("DetermineContainer", Sword);
        // Three talismans with two reported missing means that the sword needs five.
        Stack(24103).count = 3;
        Tap("DetermineContainer/Forge");
        Assert.True(Reads("缺少鉴定符2个,无法鉴定"));
        // Done before the bow is picked, so that the pane finds no item to charge for it and says
        // that it cannot be identified.
        DataCache.getDtoByCls<EquipmentQuality>(6)!.propsId = 0;
        Tap("_equipmentItemPos/ItemCell_22101");
        Pick(Bow);
        Tap("DetermineContainer/Forge");
        Assert.True(Reads("[FF4B4B]此装备无法鉴定[-]"));
        Assert.Empty(Asked);
    }

    [Fact]
    public void Gems_melt_together()
    {
        var pane = Open<BlendController>("BlendContainer", 0);
        // Gives the count in each of the three slots, with 0 for an empty one: four gems in the
        // middle read as 0 4 0.
        string Shown() => string.Join(' ', pane._slots.Select(static slot => slot.gameItem?.Count ?? 0));
        Tap("Gems/BlendItem");
        Tap("Slots/Slot2");
        // Three gems make one of the next level, so four allow a single result. Blending leaves 4
        // - 3 = 1, too few for another go, and the button goes dead.
        Assert.Equal(("0 4 0", "1", "80%"), (Shown(), pane._ResultMaxLimitLabel.Text, pane._ResultSuccessRateLabel.Text));
        Server.Dice = new Fate(0);
        Tap("BlendContainer/Blend");
        Assert.True(Reads("合成成功") && Reads("二级黄宝石"));
        Assert.Equal(("0 1 0", false), (Shown(), pane._BlendButtonObject.IsUsable));
        // What is left in the slot can go back.
        Assert.Contains(pane._leftGridObj.Node.GetAllBelow<NoxStorageSlot>(), static slot => slot.IsEmpty);
        Tap("Gems/BlendItem");
        Tap("Slots/Slot3");
        Assert.True(Reads("只能合成相同等级的宝石"));
        Tap("Slots/Slot2");
        Assert.True(Reads("请先取出此处的宝石"));
        Tap("Gems/BlendItem");

        TapFirst(pane._leftGridObj);
        Tap("Slots/Slot1");
        Assert.Equal("8 1 0", Shown());
        // Gems of different kinds count together: 8 + 1 = 9 gives three results and empties the
        // slots.
        Tap("BlendContainer/All");
        Assert.True(Reads("[F8C460]成功[-]   3 次"));
        Assert.True(Reads("二级红宝石[-]  3个"));
        Assert.Equal(["/petEquipment/compose 23041", "/petEquipment/autoCompose 23011,23041"], Asked);
        Assert.Equal("0 0 0", Shown());
    }

    [Fact]
    public void What_the_fire_makes_joins_the_stack_in_the_hand()
    {
        Server.Module<BackpackModule>().Grow(Server.Player(Collector.Account), PacketModel.Instance.getItemCount());
        var pane = Open<BlendController>("BlendContainer", 0);
        Server.Dice = new Fate(0);
        TapFirst(pane._leftGridObj);
        Tap("Slots/Slot1");
        // Lifts the second-level rubies into the hand before the blend, so the new one has no
        // stack in the list to join. It must be added to the stack being held, and the row must
        // show the sum once that is put back.
        Loop.Click(Row().Node);
        Step();
        var held = NoxStorageSlot.mDraggedItem!.SelfItem!.Count;
        Tap("BlendContainer/Blend");
        Assert.Equal(held + 1, NoxStorageSlot.mDraggedItem!.SelfItem!.Count);
        Tap("Gems/BlendItem");
        Assert.Equal($"{held + 1}", Row()._iconNumberLabel.Text);

        // Searched by label each time, so the check reads the row that is in the list at that
        // moment.
        BlendItem Row() => pane._leftGridObj.Node.GetAllBelow<BlendItem>().Single(static row => row._equipmentLabel!.Text == "二级红宝石");
    }

    [Fact]
    public void Gems_are_set_moved_and_taken_out()
    {
        var pane = Open<EmbedController>("EmbedContainer", Sword);
        TapFirst(pane._leftTableObj);
        Assert.True(Reads("一级红宝石"));
        // The fourth slot does not take the gem, which stays in the hand for the next try.
        Tap("EmbedSlot4");
        Assert.NotNull(NoxStorageSlot.mDraggedItem);
        // The second tap must be ignored; otherwise it would lift the gem straight out again.
        TapTwice("EmbedSlot1");
        Assert.Null(NoxStorageSlot.mDraggedItem);
        StepSeconds(0.5);
        Tap("EmbedSlot1");
        Tap("EmbedSlot3");
        StepSeconds(0.5);
        Tap("EmbedSlot3");
        TapFirst(pane._leftTableObj);
        var id = (Stack(Sword).extra as EquipmentDto)!.uniqueId;
        // The requests count slots from 0, so slots 1 and 3 appear as 0 and 2. The double tap left
        // a single embedGem.
        Assert.Equal([$"/petEquipment/embedGem {id} {Stack(Ruby).index} 0", $"/petEquipment/moveGem {id} 0 2", $"/petEquipment/pickGem {id} 2"], Asked);
        // It is back in its stack, and nothing is left in his hand.
        Assert.Null(NoxStorageSlot.mDraggedItem);
        StepSeconds(0.5);
        Assert.Equal((8, 8), (Stack(Ruby).count, pane._leftTableObj.Node.GetBelow<NoxStorageSlot>()!.gameItem!.Count));

        TapFirst(pane._leftTableObj);
        // A refused gem must not stay on show, so every slot has to be empty again.
        Server.Script("/petEquipment/embedGem", Answers.Error("锤子断了"));
        Tap("EmbedSlot1");
        Assert.True(Reads("锤子断了"));
        Assert.All(pane._rightSlotGroupObj.GetAllBelow<NoxStorageSlot>(), static slot => Assert.True(slot.IsEmpty));

        // His pets win some meanwhile.
        Server.Module<BackpackModule>().Give(Server.Player(Collector.Account), [new() { itemId = Ruby, itemCount = 3 }], 0);
        Step();
        Assert.Equal(Stack(Ruby).count, pane._leftTableObj.Node.GetBelow<NoxStorageSlot>()!.gameItem!.Count);
        // So they do while he takes a gem.
        StepSeconds(0.5);
        var gem = pane._leftTableObj.Node.Children[0];
        // Press and release are sent apart so that an update falls between them; the click must
        // still put the gem in the hand.
        Loop.Touch(gem, InputKind.Press);
        Cage.UpDate();
        Step();
        Loop.Touch(gem, InputKind.Release);
        Step();
        Assert.NotNull(NoxStorageSlot.mDraggedItem);
    }

    [Fact]
    public void A_gem_stays_where_he_puts_it_though_the_server_only_says_yes()
    {
        var pane = Open<EmbedController>("EmbedContainer", Sword);
        // These answers carry no piece, so the client has to work out for itself where the gem now
        // is.
        foreach (var move in new[] { "embedGem", "moveGem", "pickGem" })
            Server.Script("/petEquipment/" + move, Answers.Reply(static () => new SuccessResponse()));
        TapFirst(pane._leftTableObj);
        Tap("EmbedSlot1");
        StepSeconds(0.5);
        Tap("EmbedSlot1");
        Tap("EmbedSlot3");
        // A new pane must still show the gem in slot 3, which proves that the move is not kept in
        // the old pane alone.
        pane.Node.Destroy();
        pane = Open<EmbedController>("EmbedContainer", Sword);
        Assert.False(IsEmpty());
        Tap("EmbedSlot3");
        Tap("Gems/DraggableEquipmentItem");
        // Six seconds later the gem taken out must not have come back to its slot.
        StepSeconds(6);
        Assert.True(IsEmpty());

        // Uses the variable, not its value at this point, so after the reassignment it looks at
        // the new pane.
        bool IsEmpty() => pane._rightSlotGroupObj.FindChild("EmbedSlot3")!.Get<NoxStorageSlot>()!.IsEmpty;
    }

    [Fact]
    public void A_gem_that_never_comes_back_does_not_block_the_others()
    {
        var pane = Open<EmbedController>("EmbedContainer", Sword);
        TapFirst(pane._leftTableObj);
        Tap("EmbedSlot1");
        StepSeconds(0.5);
        TapFirst(pane._leftTableObj);
        // The slot is taken, so the gem stays in the hand and goes into slot 2 instead.
        Tap("EmbedSlot1");
        Assert.True(Reads("您必须先卸下此处的宝石"));
        Tap("EmbedSlot2");
        // Fetched while both gems are set and sent back as the answer to pickGem, so the reply
        // claims that nothing was taken out.
        var piece = (EquipmentDto)Stack(Sword).extra!;
        Server.Script("/petEquipment/pickGem", Answers.Reply(() => piece));
        StepSeconds(0.5);
        Tap("EmbedSlot2");
        Tap("Gems/DraggableEquipmentItem");
        Tap("EmbedSlot1");
        Assert.Null(NoxStorageSlot.mDraggedItem);
        // Until the wait for the missing gem runs out, slot 1 does not give up its own. After six
        // seconds it must.
        Step(6 * GameLoop.FramesPerSecond);
        Tap("EmbedSlot1");
        Assert.NotNull(NoxStorageSlot.mDraggedItem);
    }

    [Fact]
    public void Pieces_melt_and_give_their_stars_away()
    {
        var furnace = Open<DecomposeController>("DecomposeContainer", Sword);
        Tap("DecomposeContainer/Decompose");
        Assert.True(Reads("赤霞披风 +2"));
        TapFirst(furnace._leftGridObj);
        Tap("Slots/Slot5");
        // Slot5 is entry 4 of the array. The id is saved now for the request check, and the same
        // stack becomes the pane's piece, so melting it must also make the pane invalid.
        var melted = (PackItemDto)furnace._slots[4].gameItem!.Data!;
        (var id, furnace.piece) = (melted.uniqueId, new(melted));
        StepSeconds(0.5);
        Tap("DecomposeContainer/Decompose");
        // It has stars.
        Assert.Empty(Asked);
        Assert.True(Reads("赤霞披风 +2"));
        Confirm();
        Assert.Equal(["/petEquipment/decompose " + id], Asked);
        // One of the ten pieces is gone and nine remain.
        Assert.Equal((9, true), (furnace._leftGridObj.Node.Children.Count, furnace._slots[4].IsEmpty));
        Assert.False(furnace.isVaild);
        // This one is purple, and nothing else.
        var mirror = (EquipmentDto)Stack(Mirror).extra!;
        (mirror.equipmentExtraDto!.starId, mirror.equipmentExtraDto.extraPropertyList) = (0, []);
        Loop.Click(furnace._leftGridObj.Node.GetAllBelow<BlendItem>().Single(static row => row._equipmentLabel!.Text.StartsWith("照妖镜", StringComparison.Ordinal)).Node);
        Tap("Slots/Slot5");
        Tap("DecomposeContainer/Decompose");
        Assert.Empty(Asked);
        Confirm();
        Assert.Single(Asked);
        furnace.Node.Destroy();

        var pane = Open<MargeStarController>("MergeStarContainer", Armour);
        Assert.False(pane._mergeButtonObject.IsUsable);
        Tap("MergeStarContainer/_secondaryEquipment");
        // The armour is missing from the choice because it is the piece that receives the stars.
        Assert.Equal([Sword, Spear, Bow, 22104], Layer.GetBelow<ChangeEquipController>()!.Node.GetAllBelow<ItemCell>().Select(static cell => cell.dto!.itemId));
        Tap("ChangeEQButton");
        Assert.True(Reads("需铜贝:[-] 2500"));
        // The scripted error serves one request. The button stays usable after it, and the second
        // tap reaches the server's normal handling.
        Server.Script("/petEquipment/moveStar", Answers.Error("炉火灭了"));
        Tap("MergeStarContainer/Merge");
        Assert.True(Reads("炉火灭了") && pane._mergeButtonObject.IsUsable);
        Tap("MergeStarContainer/Merge");
        // The armour now has the sword's 5 stars and the second place is empty, which disables the
        // button. The sword itself is used up.
        Assert.Equal((5, null, false), (pane.equipmentDto!.equipmentExtraDto!.starId, pane._secondaryEquipment.equipmentDto, pane._mergeButtonObject.IsUsable));
        Assert.Null(Stack(Sword));
    }
}
