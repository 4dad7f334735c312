/*
 * Tests what pets wear: changing single pieces, the button that changes all of them, the strength
 * and tricks that follow from the pieces, and the rule that picks better ones. The first three
 * tests go through OpenPane and the server; Better_equipment_is_found calls PetOutfit.Choose
 * directly with pieces written as short strings. Worn turns what a pet wears into text ordered by
 * part, so that a whole outfit is compared at once.
 */
using PracticeServer;

namespace Game.Tests.Features;

public class PetEquipmentTests : PetScreenTest
{
    PetEquipmentInfoContent OpenPane(string pet)
    {
        // The current pet has to be set before the pane opens, because Open is not told which pet
        // is meant.
        Cage.CurrPet = Named(pet);
        return Open<PetEquipmentInfoContent>("PetEquipment/PetEquipmentInfoContent");
    }

    string Worn(string pet) => string.Join(' ', Named(pet).equipmentDtos.OrderBy(static piece => piece.partType).Select(static piece => $"{piece.partType}:{piece.equipment!.name}"));

    [Fact]
    public void Pieces_are_worn_changed_and_taken_off_one_by_one()
    {
        var pane = OpenPane("灯芯猫");
        Tap("Part_3");
        Assert.True(Reads("赤霞披风"));
        // The refusal holds for one request. The same taps succeed afterwards, so a refused change
        // must leave the pane ready for another.
        Server.Script("/petEquipment/wear", Answers.Error("天太热"));
        Tap("ChangeEQButton");
        Assert.True(Reads("天太热"));
        Assert.Equal("", Worn("灯芯猫"));
        Tap("Part_3");
        Tap("ChangeEQButton");
        Assert.Equal("3:赤霞披风", Worn("灯芯猫"));

        Tap("Part_3");
        Tap("Buttons/TakeOff");
        Assert.Equal("", Worn("灯芯猫"));
        Assert.Null(Layer.GetBelow<PetEquipmentExplain>());
        Tap("Part_0");
        // The second entry path of the list is tapped to wear a chosen piece and not the one that
        // was offered first.
        Tap("Table/0000000002");
        Tap("ChangeEQButton");
        Assert.Equal("0:破阵枪", Worn("灯芯猫"));

        Cage.CurrPet = Named("墨尾狸");
        pane.SetPet(Cage.CurrPet);
        Step();
        Tap("Part_3");
        Assert.True(Reads("需要达到 5 级才能开启"));
    }

    [Fact]
    public void All_at_once_is_better_than_before_and_comes_off_again()
    {
        const int Belt = 22014;
        var pane = OpenPane("丹羽鹤");
        var belts = PacketModel.Instance.getPropNumByID(Belt);
        _ = Asked;
        Tap("OneKeyChangeBtn");
        // All the pieces travel in a single request, although eight places are filled.
        Assert.StartsWith($"/petEquipment/wear {Named("丹羽鹤").id} ", Assert.Single(Asked));
        Assert.Equal("0:点苍笔 1:玄铁护腕 2:踏浪战衣 3:赤霞披风 4:照妖镜 5:银月耳坠 6:碧水戒 8:护身符", Worn("丹羽鹤"));
        // The pet already wore a belt. The better one takes its place, and the old one comes back
        // to the bag, which therefore has one more.
        Assert.Equal(belts + 1, PacketModel.Instance.getPropNumByID(Belt));
        Tap("OneKeyChangeBtn");
        Assert.True(Reads("没有适合更换的装备"));
        // One piece comes off by itself first, so that the button for all has to cope with an
        // empty place.
        Tap("Part_3");
        Tap("Buttons/TakeOff");
        Assert.Equal("0:点苍笔 1:玄铁护腕 2:踏浪战衣 4:照妖镜 5:银月耳坠 6:碧水戒 8:护身符", Worn("丹羽鹤"));
        Tap("takeOffBtn");
        Assert.Equal("", Worn("丹羽鹤"));

        // A link that breaks leaves the button usable.
        Server.Script("/petEquipment/wear", Answers.CutLink);
        Tap("OneKeyChangeBtn");
        Assert.True(pane.takeAllBtn.IsUsable);
        Assert.Equal("", Worn("丹羽鹤"));
    }

    /// <summary>Gems, stars, hidden properties, a mount and clothes count too.</summary>
    [Fact]
    public void A_pet_fights_with_what_its_pane_says()
    {
        // The client's clock is set to that of the test loop before anything that may depend on
        // the time is compared.
        SystemTimeManager.UpdateTime(Loop.Clock.GetUtcNow().ToUnixTimeMilliseconds());
        var gem = PacketModel.Instance.getPacketItemListByItemType(QVItem.ItemType_Gem)![0];
        ServiceRequestAction.requestServer(PetEquipmentService.embedGem(Named("丹羽鹤").equipmentDtos[0].uniqueId, gem.index, 0), "");
        Step();
        Compare();
        // This copy is made before its pet is dressed, and before the player rides and wears
        // clothes, so its bpDto has none of that in it.
        var strange = Records.Copy(Named("灯芯猫"));
        OpenPane("灯芯猫");
        Tap("OneKeyChangeBtn");
        var mount = Named("负松龟").petId;
        // The client mounts the pet in the callback, after the server has agreed.
        ServiceRequestAction.requestServer(MountService.rideOn(mount), "", _ => PetRidingModel.Instance.Mount(mount));
        PropUse.Instance.useProp(PacketModel.Instance.getData()!.Find(static stack => stack.item is DressProp)!);
        Step(30);
        Compare();
        Assert.True(PetRidingModel.Instance.isRiding && PetPropertyUtils.GetDressProperty(PetPropertyUtils.MAXHP_PropID) > 0);
        Tap("takeOffBtn");
        Compare();

        // Whose master has neither gains nothing by those of who looks at it.
        ProxyChatShowPetModule.Open(strange);
        // The player who looks now rides and wears clothes. The life shown must still be that of
        // the copied bpDto, without a bonus from him.
        Step();
        Assert.True(Reads($"]{strange.bpDto!.maxHp}["));

        // The strength worked out from the pet itself has to equal the one in its bpDto, for all
        // pets of the cage and not just the dressed one.
        static void Compare() => Assert.All(Cage.getPets(), static pet => Assert.Equal(new PetStrength(pet), new PetStrength(pet.bpDto!)));
    }

    /// <summary>Each piece is "parts type quality star", and the level that it takes if any; the same for what is worn.</summary>
    [Theory]
    [InlineData("better quality", "1 2 3 0", "1 2 4 0", "0_1")]
    [InlineData("one star more", "1 2 3 0", "1 2 3 1", "0_1")]
    [InlineData("just as good", "1 2 3 1", "1 2 3 1", "")]
    [InlineData("for everybody", "1 0 5 9", "1 2 1 0", "0_1")]
    [InlineData("of another kind", "1 0 1 0", "1 1 5 0", "")]
    [InlineData("in place of another kind", "1 1 5 0", "1 0 1 0", "0_1")]
    [InlineData("a weapon of another kind", "", "0,1 1 5 0", "")]
    [InlineData("one piece for two places", "", "1,2 2 5 0;1,2 2 4 0", "0_1,1_2")]
    [InlineData("a place that is not open", "", "3 2 5 0", "")]
    [InlineData("one that is not for grown pets", "", "1 2 5 0 30;1 2 3 0 8", "1_1")]
    public void Better_equipment_is_found(string what, string worn, string bag, string chosen)
    {
        // The first argument names the case and has no part in the result.
        Assert.NotEmpty(what);
        var pet = new PetDto
        {
            grade = 8,
            pet = new Pet { population = 1, type = Pet.PetType_Phy },
            petGrade = new PetGrade { openEquipmentPart = [0, 1, 2] },
            equipmentDtos = worn == "" ? [] : [Piece(worn)],
        };
        // The slot is the position in the string. Item and extra are built from the same text, so
        // type and quality agree with the star.
        List<PackItemDto> stock = [.. bag.Split(';').Select(static (text, slot) => new PackItemDto { index = slot, item = Piece(text).equipment, extra = Piece(text) })];
        // An answer is written as slot and part. For "1,2 2 5 0;1,2 2 4 0" the better piece, slot
        // 0, takes part 1, and slot 1 takes part 2, giving "0_1,1_2". A piece made for the pet's
        // kind beats one for everybody even with quality 1 against 5, and a worn piece of the
        // wrong kind gives way to whatever suits.
        Assert.Equal(chosen, string.Join(',', PetOutfit.Choose(pet, stock)));

        static EquipmentDto Piece(string text)
        {
            var values = text.Split(' ');
            return new()
            {
                equipment = new Equipment { partType = values[0], type = int.Parse(values[1]), quality = int.Parse(values[2]), levelLowerLimit = values.Length > 4 ? int.Parse(values[4]) : 0 },
                equipmentExtraDto = new() { starId = int.Parse(values[3]) },
            };
        }
    }

    [Fact]
    public void Suited_equipment_raises_tricks_except_those_it_brings()
    {
        Cage.CurrPet = Named("灯芯猫");
        var pet = Cage.CurrPet;
        // Trick 99 has no row, and one grade is given for three tricks. Both gaps have to show as
        // an empty name or a grade of 0, with the order of the places kept.
        pet.petSkillDto!.trickId = [1, 99, 2];
        pet.petSkillDto.trickGrade = [3];
        // Races decide whether a piece suits, and an empty list suits everybody. The first piece
        // adds 1, the second 2 + 1 and the third nothing, so trick 1 rises from 3 to 7. Trick 2 is
        // brought by the second piece itself and is not raised.
        pet.equipmentDtos = [Gear([1], [], ["1", "5"]), Gear([2, 1], [2], []), Gear([9], [], ["2"])];
        var pane = Open<PetTrickContent>("PetTrickContent");
        Assert.Equal([("灵巧", 7), ("", 0), ("厚皮", 0), ("", 0)], pane.TrickItemArray.Take(4).Select(static place => (place.GetTrick()?.name ?? "", place.GetGrade())));
        Assert.Equal("[f8c460]灵巧[-] Lv7", pane.trickNameLbl.Text);
        ProxyChatShowPetModule.Open(pet);
        Tap("TabButton_3");
        Assert.Equal(pane.trickNameLbl.Text, Layer.GetBelow<ChatShowPetTrickContent>()!.trickNameLbl.Text);
        // A server may tell none of somebody else's pet; it has those of its kind.
        pet.petSkillDto = null;
        // Without skill data the tricks come from the pet's table row.
        Assert.Equal(pet.pet!.trickId, PetTrickContent.TricksOf(pet).Select(static entry => entry.Trick!.id));

        static EquipmentDto Gear(List<int> grades, List<int> tricks, List<string> races) =>
            new() { equipment = new Equipment { increaseGrade = grades, fallItemId = tricks, raceCollection = races, petCollection = [] } };
    }
}
