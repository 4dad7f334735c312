/*
 * Shows a pet's face, name and grade, and what it wears. SetPet goes through Places, where the
 * index of a place is the number of its part, and finds for each the piece of equipment that
 * covers it. A chosen piece goes to Explain, which opens its description with all buttons hidden.
 */
using System.Globalization;
using Game.Features.Pets;
using Game.Goods;
using Game.Model;
using Game.UI;

namespace Game.Features.Chat;

/// <summary>What a shown pet wears.</summary>
public sealed class ChatShowPetEquipmentInfoContent : BaseTabContentView
{
    PetTextureCell? petCellObj;
    PetDto? _petDto;

    [FromFile] public Label petNameLal;
    [FromFile] public Label petLVLal;
    [FromFile] public SceneObject petCellPos;

    /// <summary>One for each part that equipment covers.</summary>
    [FromFile] public List<EquipmentPlace> Places;

    public void SetPet(PetDto petDto)
    {
        _petDto = petDto;
        petCellObj ??= PetTextureCell.Make(petCellPos);
        petCellObj?.ShowWhole();
        petCellObj?.setData(petDto);
        petNameLal.Text = Texts.createColorText(I18nMessagesManager.gettext(petDto.name), AppUtils.GetColorByPetQuality(petDto));
        petLVLal.Text = $"Lv {petDto.grade}";
        // A population that isn't found has no parts, and then each place is hidden.
        var parts = DataCache.getDtoByCls<PetPopulation>(petDto.pet?.population ?? 0)?.parts ?? [];
        foreach (var (part, place) in Places.Index())
        {
            place.Node.Active = parts.Contains(part);
            var key = part.ToString(CultureInfo.InvariantCulture);
            // A piece may cover several parts, as in "1,12", and is then shown at each of them.
            // Splitting first keeps part 2 from being found within "12".
            var worn = petDto.equipmentDtos?.Find(dto => dto.equipment?.partType.Split(',').Contains(key) is true);
            place.Show(worn is null ? null : PackItemUtils.getPackitemDto(worn), Explain);
            place.SetLocked(!PetExperience.JudgeEquipmentIsOpenByPetGrade(petDto.grade, part), part);
        }
    }

    void Explain(PackItemDto? stack)
    {
        if (stack is not null)
            ProxyEquipmentExpainPanel.OpenExplainPanel(
                stack, null, null, ProxyEquipmentExpainPanel.defaultLayerDepath, takeoffStr_: "", changeStr_: "", petDto_: _petDto, hideAllBtn: true);
    }
}
