using System.Globalization;
using Game.Assets;
using Game.Features.Items;
using Game.Features.Pets;
using Game.Model;
using Game.UI;

namespace Game.Features.Chat;

/// <summary>What a shown pet wears.</summary>
public sealed class ChatShowPetEquipmentInfoContent : BaseTabContentView
{
    const int Parts = 9;
    const string CellPath = "Prefabs/Module/MainView/TabView/TabPacketContent/ItemCellPrefab";

    readonly List<PetEquipmentItem> _places = [];
    PetTextureCell? petCellObj;
    PetDto? _petDto;

    [FromFile] public Label petNameLal;
    [FromFile] public Label petLVLal;
    [FromFile] public SceneObject petCellPos;

    /// <summary>Holds a place for each part that equipment covers, with the name "Part_" and its number.</summary>
    [FromFile] public SceneObject EquipmentBgPanel;

    public void SetPet(PetDto petDto)
    {
        _petDto = petDto;
        if (_places.Count == 0)
            MakePlaces();
        petCellObj ??= PetTextureCell.Make(petCellPos);
        petCellObj?.ShowWhole();
        petCellObj?.setData(petDto);
        petNameLal.Text = Texts.createColorText(I18nMessagesManager.gettext(petDto.name), AppUtils.GetColorByPetQuality(petDto));
        petLVLal.Text = $"Lv {petDto.grade}";
        var parts = DataCache.getDtoByCls<PetPopulation>(petDto.pet?.population ?? 0)?.parts ?? [];
        for (var part = 0; part < _places.Count; part++)
            Fill(_places[part], part, petDto, parts.Contains(part));
    }

    void MakePlaces()
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab(CellPath) is not { } template)
            return;
        for (var part = 0; part < Parts; part++)
        {
            var slot = EquipmentBgPanel.FindChild("Part_" + part.ToString(CultureInfo.InvariantCulture))!;
            var cell = slot.FindChild("Cell")!.AddChild(template);
            _places.Add(new(slot, cell.Get<ItemCell>()!, slot.FindChild("LvLbl")!.Get<Label>()!, slot.FindChild("Lock")!));
        }
    }

    void Fill(PetEquipmentItem place, int part, PetDto pet, bool hasPart)
    {
        place.Slot.Active = hasPart;
        var key = part.ToString(CultureInfo.InvariantCulture);
        var worn = pet.equipmentDtos?.Find(dto => dto.equipment?.partType.Split(',').Contains(key) is true);
        place.Cell.Node.Active = worn is not null;
        if (worn is not null)
            place.Cell.setData(PackItemUtils.getPackitemDto(worn), Explain);
        var isLocked = !PetExperience.JudgeEquipmentIsOpenByPetGrade(pet.grade, part);
        place.LvLbl.Node.Active = place.Lock.Active = isLocked;
        place.LvLbl.Text = $"Lv {PetExperience.GetPetNeedGradeByEquipmentPart(part)}";
    }

    void Explain(PackItemDto? stack)
    {
        if (stack is not null)
            ProxyEquipmentExpainPanel.OpenExplainPanel(
                stack, null, null, ProxyEquipmentExpainPanel.defaultLayerDepath, takeoffStr_: "", changeStr_: "", petDto_: _petDto, hideAllBtn: true);
    }

    sealed record PetEquipmentItem(SceneObject Slot, ItemCell Cell, Label LvLbl, SceneObject Lock);
}
