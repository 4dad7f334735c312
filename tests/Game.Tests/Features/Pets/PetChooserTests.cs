/*
 * Tests the window in which a pet, or several as material, is chosen for a caller. Choose opens it
 * with a callback that writes the name and the page into _answers, so the order and number of the
 * entries show how often the caller was told. Marked and Names read the cells that the window
 * shows.
 */
namespace Game.Tests.Features;

public class PetChooserTests : PetScreenTest
{
    readonly List<string> _answers = [];

    [Fact]
    public void The_caller_hears_once_of_the_choice_and_its_page()
    {
        Choose(Cage.getPets());
        Tap("/Rhs");
        TapPet("笋尖儿");
        Assert.Equal(["笋尖儿 2"], _answers);
        // The whole cage comes back as it was left, another list begins where the caller says.
        Choose(Cage.getPets());
        Tap("CloseButton");
        // Page 5 is asked for here, yet the answer names page 1. Closing without a choice gives a
        // null pet, which leaves the name before the page empty.
        Choose(Cage.getPetsWithoutGod(), page: 5);
        Tap("CloseButton");
        Choose([]);
        Assert.True(Reads("1/0"));
        // An empty list has no page to turn to, so the answer still says page 1.
        Tap("/Rhs");
        Tap("CloseButton");
        Assert.Equal(["笋尖儿 2", " 2", " 1", " 1"], _answers);
        Assert.Empty(Layer.GetAllBelow<PetChosePanel>());
    }

    [Fact]
    public void Gods_can_be_hidden_and_mates_are_marked()
    {
        // One row pairs pet 1001 with another pet, the other pairs it with a race, so both kinds
        // of mates are there to be marked.
        Rows(new PetSpecialPetCompose { id = 1, petId1 = 1001, petId2 = 1014 }, new PetSpecialRaceCompose { id = 1, petId = 1001, raceId = 2 });
        Cage.CurrPet = Named("参娃");
        Choose(Cage.getPets());
        ProxyChosePet.SetPetMixSelectTips(Named("墨尾狸"));
        Assert.Equal(["丹羽鹤", "灯芯猫"], Marked());
        Assert.Contains("弦月照影鹿", Names());
        // Hiding the gods lays the cells out anew, and the marks have to stay with the same pets.
        Tap("godCheckbox");
        Assert.DoesNotContain("弦月照影鹿", Names());
        Assert.Equal(["丹羽鹤", "灯芯猫"], Marked());
    }

    [Fact]
    public void Material_is_limited_and_given_up_with_the_window()
    {
        List<PetDto> chosen = [];
        ProxyChosePet.OpenMaterial((pets, _) => _answers.Add(string.Join(' ', pets.Select(static pet => pet.name))), chosen, Named("踏浪小雷蛟"), false, 2);
        Step();
        // The equipment is put on after the window has opened, so it has to be checked at the tap.
        Named("参娃").equipmentDtos = [new EquipmentDto()];
        // The first is refused for its equipment, the next two fill both places, and the fourth is
        // one too many. The second tap on 云冠雀 takes it out again, which makes room for 蕈山熊.
        foreach (var name in (ReadOnlySpan<string>)["参娃", "云冠雀", "笋尖儿", "蕈山熊", "云冠雀", "蕈山熊"])
            TapPet(name);
        Assert.True(Reads("不能选择有装备的宠物"));
        Assert.True(Reads("最多只能选择2个材料"));
        Assert.True(Reads("材料数量：2/2"));
        Assert.Equal(["笋尖儿", "蕈山熊"], chosen.Select(static pet => pet.name));
        Tap("CloseButton");
        // Closing reports an empty choice and also clears the caller's own list, which the window
        // had been filling.
        Assert.Equal([""], _answers);
        Assert.Empty(chosen);
    }

    void Choose(List<PetDto> pets, int page = 0)
    {
        ProxyChosePet.Open(pets, (pet, from) => _answers.Add($"{pet?.name} {from}"), true, "", page);
        Step();
    }

    IEnumerable<string> Marked() =>
        Layer.GetAllBelow<PetTextureCell>().Where(static cell => cell.Node.ActiveInHierarchy && cell.selectSprite.Active).Select(static cell => cell.getData()!.name);

    IEnumerable<string> Names() => Layer.GetAllBelow<PetTextureCell>().Select(static cell => cell.getData()?.name ?? "");
}
