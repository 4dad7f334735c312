/*
 * Draws what one pet wears and decides what a click on a place does. SetPet remembers the pet's
 * id, draws its figure, name and level, hides the places its kind lacks and lets ShowWorn fill the
 * others. OnClickPart then explains a worn piece, tells the level a locked place needs, or opens
 * the chooser for an empty one. The numbers of the parts are also the positions in Places, and the
 * whole class relies on that.
 */
using Game.Goods;
using Game.Model;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>What the pet on show wears: a place for each part, some of which its kind lacks and others wait for a higher level.</summary>
public sealed partial class PetEquipmentInfoContent : BaseTabContentView
{
    /// <summary>
    /// Only the id is kept, so Shown finds the cage's current record even after a change has
    /// replaced it.
    /// </summary>
    string _petId = "";

    [FromFile] public PetFigure petFigure;
    [FromFile] public Label petNameLal;
    [FromFile] public Label petLVLal;
    [FromFile] public Button takeAllBtn;
    [FromFile] public Button takeOffBtn;

    /// <summary>One for each part that equipment covers.</summary>
    [FromFile] public List<EquipmentPlace> Places;

    /// <summary>The player looks at what a pet wears.</summary>
    public static event Action? Opened
    {
        // The subscribers live in an object from Lifetime and not in a static field, so adding,
        // removing and raising must all go through it.
        add => Lifetime.Get<Listeners>().Opened += value;
        remove => Lifetime.Get<Listeners>().Opened -= value;
    }

    static PetCageModel Cage => PetCageModel.Instance;

    PetDto? Shown => Cage.GetPetDto(_petId);

    public void SetPet(PetDto? petDto)
    {
        _petId = petDto?.id ?? "";
        // The figure gets a callback that switches this view to the cage's current pet.
        petFigure.Show(petDto, () => SetPet(Cage.CurrPet));
        if (petDto is null)
            return;
        petNameLal.Text = Texts.createColorText(I18nMessagesManager.gettext(petDto.name), AppUtils.GetColorByPetQuality(petDto));
        petLVLal.Text = $"Lv {petDto.grade}";
        // When the pet's kind can't be found it has no parts, and all places are hidden.
        var own = DataCache.getDtoByCls<PetPopulation>(petDto.pet?.population ?? 0)?.parts ?? [];
        foreach (var (part, place) in Places.Index())
            place.Node.Active = own.Contains(part);
        ShowWorn(petDto);
    }

    protected override void OnCreated()
    {
        // Shows what the cage holds now; the next line repeats it whenever the cage's inquiry
        // reports.
        SetPet(Cage.CurrPet);
        Cage.Inquiry.Tell(this, () => SetPet(Cage.CurrPet));
        PacketModel.Instance.Inquiry.Insist();
        Lifetime.Get<Listeners>().Opened?.Invoke();
    }

    void ShowWorn(PetDto pet)
    {
        // Opening is separate from having: if the kind has parts 1, 2 and 3 and the grade opens 1
        // and 2, place 3 is visible but locked.
        var open = pet.petGrade?.openEquipmentPart ?? [];
        foreach (var (part, place) in Places.Index())
        {
            place.Show(ItemOf(pet, part), _ => OnClickPart(part));
            place.SetLocked(!open.Contains(part), part);
        }
    }

    /// <summary>What is worn at a place, as item cells and descriptions want it.</summary>
    static PackItemDto? ItemOf(PetDto? pet, int part)
    {
        // A piece without its equipment row counts as not worn.
        var item = PackItemUtils.getPackitemDto(pet?.equipmentDtos.Find(worn => worn.partType == part && worn.equipment is not null));
        // ChangeCallBack reads this number to open the chooser for the same place.
        item?.partType = part;
        return item;
    }

    void OnClickPart(int part)
    {
        // Asked before the lock, so a worn piece can be looked at even in a locked place.
        if (ItemOf(Shown, part) is { } item)
            ProxyEquipmentExpainPanel.OpenExplainPanel(item, TakeOffEQCallBack, ChangeCallBack, petDto_: Shown);
        else if (Places[part].IsLocked)
            TipManager.AddRedTip(I18nMessagesManager.gettext("需要达到 ") + PetExperience.GetPetNeedGradeByEquipmentPart(part) + I18nMessagesManager.gettext(" 级才能开启"));
        else
            OpenChooser(part);
    }

    void OnShowHelp() => AppUtils.ShowHelpWindow(Known.HelpDesc.PetEquipment);

    /// <summary>
    /// This and the handlers below tie each button to its part number, which must be a valid
    /// position in Places.
    /// </summary>
    void OnClickWeaponPanel() => OnClickPart(Equipment.PartType_Weapon);

    void OnClickGreenDragon() => OnClickPart(Equipment.PartType_GreenDragon);

    void OnClickWhiteTiger() => OnClickPart(Equipment.PartType_WhiteTiger);

    void OnClickSuzaku() => OnClickPart(Equipment.PartType_Suzaku);

    void OnClicBasaltic() => OnClickPart(Equipment.PartType_Basaltic);

    void OnClickChainPanel() => OnClickPart(Equipment.PartType_Chain);

    void OnClickRingPanel() => OnClickPart(Equipment.PartType_Ring);

    void OnClickKunPanel() => OnClickPart(Equipment.PartType_Kun);

    void OnClickDryPanel() => OnClickPart(Equipment.PartType_Dry);

    sealed class Listeners
    {
        public Action? Opened;
    }
}
