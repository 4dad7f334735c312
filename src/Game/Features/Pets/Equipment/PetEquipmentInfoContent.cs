using Game.Assets;
using Game.Features.Items;
using Game.Model;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>What the pet on show wears: a place for each part, some of which its kind lacks and others wait for a higher level.</summary>
public sealed partial class PetEquipmentInfoContent : BaseTabContentView
{
    const string ItemTemplate = "Prefabs/Module/MainView/TabView/TabPacketContent/ItemCellPrefab";
    const int PartCount = 9;

    readonly List<PetEquipmentItem> _places = [];
    string _petId = "";

    [FromFile] public PetFigure petFigure;
    [FromFile] public Label petNameLal;
    [FromFile] public Label petLVLal;
    [FromFile] public Button takeAllBtn;
    [FromFile] public Button takeOffBtn;

    /// <summary>Holds the places.</summary>
    [FromFile] public SceneObject EquipmentBgPanel;

    /// <summary>The player looks at what a pet wears.</summary>
    public static event Action? Opened
    {
        add => Lifetime.Get<Listeners>().Opened += value;
        remove => Lifetime.Get<Listeners>().Opened -= value;
    }

    static PetCageModel Cage => PetCageModel.Instance;

    PetDto? Shown => Cage.GetPetDto(_petId);

    public void SetPet(PetDto? petDto)
    {
        _petId = petDto?.id ?? "";
        petFigure.Show(petDto, () => SetPet(Cage.CurrPet));
        if (petDto is null)
            return;
        petNameLal.Text = Texts.createColorText(I18nMessagesManager.gettext(petDto.name), AppUtils.GetColorByPetQuality(petDto));
        petLVLal.Text = $"Lv {petDto.grade}";
        var own = DataCache.getDtoByCls<PetPopulation>(petDto.pet?.population ?? 0)?.parts ?? [];
        for (var part = 0; part < PartCount; part++)
            _places[part].Node.Active = own.Contains(part);
        ShowWorn(petDto);
    }

    protected override void OnCreated()
    {
        var template = ResourcePoolManager.Instance.SpawnUIPrefab(ItemTemplate);
        for (var part = 0; part < PartCount; part++)
            _places.Add(new(EquipmentBgPanel.FindChild($"Part_{part}")!, template));
        SetPet(Cage.CurrPet);
        Lifetime.Get<Listeners>().Opened?.Invoke();
    }

    void ShowWorn(PetDto pet)
    {
        var open = pet.petGrade?.openEquipmentPart ?? [];
        for (var part = 0; part < PartCount; part++)
        {
            var place = _places[part];
            place._equipmentDto = pet.equipmentDtos.Find(worn => worn.partType == part && worn.equipment is not null);
            place.ItemCell?.Node.Active = place._equipmentDto is not null;
            if (ItemOf(part) is { } item)
                place.ItemCell?.setData(item, _ => OnClickPart(item.partType));
            place.needLock = !open.Contains(part);
            place.lvlLbl.Node.Active = place.lockSprite.Active = place.needLock;
            place.lvlLbl.Text = $"Lv {PetExperience.GetPetNeedGradeByEquipmentPart(part)}";
        }
    }

    /// <summary>What is worn at a place, as item cells and descriptions want it.</summary>
    PackItemDto? ItemOf(int part)
    {
        var item = PackItemUtils.getPackitemDto(_places[part]._equipmentDto);
        item?.partType = part;
        return item;
    }

    void OnClickPart(int part)
    {
        if (ItemOf(part) is { } item)
            ProxyEquipmentExpainPanel.OpenExplainPanel(item, TakeOffEQCallBack, ChangeCallBack, petDto_: Shown);
        else if (_places[part].needLock)
            TipManager.AddRedTip(I18nMessagesManager.gettext("需要达到 ") + PetExperience.GetPetNeedGradeByEquipmentPart(part) + I18nMessagesManager.gettext(" 级才能开启"));
        else
            OpenChooser(part);
    }

    void OnShowHelp() => AppUtils.ShowHelpWindow(12);

    void OnClickWeaponPanel() => OnClickPart(Equipment.PartType_Weapon);

    void OnClickGreenDragon() => OnClickPart(Equipment.PartType_GreenDragon);

    void OnClickWhiteTiger() => OnClickPart(Equipment.PartType_WhiteTiger);

    void OnClickSuzaku() => OnClickPart(Equipment.PartType_Suzaku);

    void OnClicBasaltic() => OnClickPart(Equipment.PartType_Basaltic);

    void OnClickChainPanel() => OnClickPart(Equipment.PartType_Chain);

    void OnClickRingPanel() => OnClickPart(Equipment.PartType_Ring);

    void OnClickKunPanel() => OnClickPart(Equipment.PartType_Kun);

    void OnClickDryPanel() => OnClickPart(Equipment.PartType_Dry);

    /// <summary>A place on the pane.</summary>
    sealed class PetEquipmentItem
    {
        public readonly SceneObject Node, lockSprite;
        public readonly Label lvlLbl;
        public readonly ItemCell? ItemCell;
        public EquipmentDto? _equipmentDto;
        public bool needLock;

        public PetEquipmentItem(SceneObject node, SceneObject? itemTemplate)
        {
            (Node, lockSprite, lvlLbl) = (node, node.FindChild("Lock")!, node.FindChild("LvLbl")!.Get<Label>()!);
            if (itemTemplate is not null)
                ItemCell = node.FindChild("Cell")!.AddChild(itemTemplate).Get<ItemCell>();
        }
    }

    sealed class Listeners
    {
        public Action? Opened;
    }
}
