using Game.Features.MainWindow;
using Game.Goods;
using Game.Model;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>The altar, where one pet devours others: for experience, or at the end of its stage to reach the next one.</summary>
public sealed partial class GodAltarController : Component
{
    const int advancePetCount = 3, levelupPetCount = 6;

    /// <summary>From the next level on a pet only gains experience.</summary>
    const int LastAdvancingGrade = 69;
    const float LevelHeight = 54;

    readonly List<PetTextureCell> _materialCells = [];
    List<PetDto> _materialPetSelectList = [];
    PetTextureCell? _godTextureCell;

    /// <summary>At most one of them; neither before a pet has been chosen.</summary>
    bool _canAdvanceUp, _canLevelUp;

    long _cost;

    [FromFile] public SceneObject godPos;

    /// <summary>Says that the player is to choose.</summary>
    [FromFile] public SceneObject Hint;

    /// <summary>The pets that can grow, until one of them is on the altar.</summary>
    [FromFile] public PetChoices choices;

    /// <summary>What the chosen pet is and becomes, and the places for what it devours.</summary>
    [FromFile] public SceneObject works;

    [FromFile] public SceneObject rightGroup;
    [FromFile] public Grid petGroup;

    /// <summary>The places for materials.</summary>
    [FromFile] public List<SceneObject> petBgList;

    /// <summary>Says who can be devoured.</summary>
    [FromFile] public Label materialHint;

    [FromFile] public Label materialLabel;
    [FromFile] public Label silverLabel;
    [FromFile] public Label costLabel;
    [FromFile] public Label autoBtnLabel;
    [FromFile] public Label devourBtnLabel;

    /// <summary>Grey while the pet on the altar could make nothing of a meal.</summary>
    [FromFile] public Button Devour;

    /// <summary>The altar shows itself.</summary>
    public static event Action? Opened
    {
        add => Lifetime.Get<Listeners>().Opened += value;
        remove => Lifetime.Get<Listeners>().Opened -= value;
    }

    /// <summary>A pet lies on the altar.</summary>
    public static event Action<PetDto>? PetChosen
    {
        add => Lifetime.Get<Listeners>().PetChosen += value;
        remove => Lifetime.Get<Listeners>().PetChosen -= value;
    }

    PetDto? MainPet => _godTextureCell?.getData();

    int MostMaterials => _canLevelUp ? levelupPetCount : _canAdvanceUp ? advancePetCount : 0;

    /// <summary>The pet has reached the end of its stage, and there is another one.</summary>
    public static bool CanAdvance(PetDto dto) => dto.grade >= StageCap(dto) && dto.grade <= LastAdvancingGrade && dto.level < StageCount(dto);

    /// <summary>It can advance now, as there are enough others that have time to help it.</summary>
    public static bool HasHelpToAdvance(PetDto dto) => CanAdvance(dto) && FreeMaterials(dto, isAdvance: true).Count() >= advancePetCount;

    public void Open()
    {
        silverLabel.Text = I18nMessagesManager.gettext("铜贝:") + AppUtils.SumText(PlayerModel.Instance.GetWealth().silver);
        ShowCost();
    }

    protected override void OnCreated()
    {
        _godTextureCell = PetTextureCell.Make(godPos);
        _godTextureCell?.ShowWhole();
        _godTextureCell?.clear();
        while (_materialCells.Count < levelupPetCount && PetTextureCell.Make(petGroup.Node) is { } cell)
        {
            cell.clear();
            // Nothing but the level stands below such a small pet.
            cell.petName.TextHeight = LevelHeight;
            _materialCells.Add(cell);
        }
        petGroup.IsFlagged = true;
        SelectMaterial([], 0);
        OfferPets();
        PetCageModel.Instance.Inquiry.Tell(this, Renew);
        Purse.Tell(this, Open);
        Lifetime.Get<Listeners>().Opened?.Invoke();
    }

    void OnGodSelect()
    {
        if (PetCageModel.Instance.getGodsWithoutMaxLv().Count == 0)
            TipManager.AddRedTip(I18nMessagesManager.gettext("您没有可进阶的宠物!"));
        else
        {
            choices.Hide();
            ProxyChosePet.OpenGod(SelectGod, MainPet, 0);
        }
    }

    void OfferPets()
    {
        works.Active = rightGroup.Active = MainPet is not null;
        Hint.Active = MainPet is null;
        if (MainPet is null)
            choices.Show(PetCageModel.Instance.getGodsWithoutMaxLv(), pet => SelectGod(pet, 0));
        else
            choices.Hide();
    }

    void SelectGod(PetDto? dto, int page) => Lay(dto, []);

    void Lay(PetDto? dto, List<PetDto> materials)
    {
        if (IsDestroyed)
            return;
        if (dto is null)
        {
            OfferPets();
            return;
        }
        _canAdvanceUp = CanAdvance(dto);
        _canLevelUp = !_canAdvanceUp;
        _godTextureCell?.setData(dto, _ => OnGodSelect(), "");
        OfferPets();
        SelectMaterial(materials, 0);
        Lifetime.Get<Listeners>().PetChosen?.Invoke(dto);
    }

    /// <summary>The cage has been told anew. Who is no longer in it has been devoured, and that answer was lost.</summary>
    void Renew()
    {
        if (effectLockCollider.Active)
            return;
        if (MainPet is not { id: var id })
        {
            if (choices.Node.Active)
                OfferPets();
            return;
        }
        var (pet, materials) = (PetCageModel.Instance.GetPetDto(id), _materialPetSelectList.FindAll(static material => PetCageModel.Instance.GetPetDto(material.id) is { equipmentDtos.Count: 0 }));
        if (pet is not null)
        {
            Lay(pet, materials);
            return;
        }
        _godTextureCell!.clear();
        OfferPets();
        SelectMaterial([], 0);
    }

    void OnMaterialSelect()
    {
        if (MainPet is not { } pet)
            TipManager.AddRedTip(I18nMessagesManager.gettext("请先在左侧选择主妖灵"));
        else if (PetCageModel.Instance.getMaterialPets(pet, IsGod(pet), _canAdvanceUp).Count == 0 && MaterialsInLine(pet) > 0)
            LeadToLineUp();
        else
            ProxyChosePet.OpenMaterial(SelectMaterial, _materialPetSelectList, pet, _canAdvanceUp, MostMaterials);
    }

    void SelectMaterial(List<PetDto>? pets, int page)
    {
        if (IsDestroyed)
            return;
        _materialPetSelectList = [.. (pets ?? []).Take(MostMaterials)];
        var count = _materialPetSelectList.Count;
        for (var i = 0; i < _materialCells.Count; i++)
        {
            petBgList.ElementAtOrDefault(i)?.Active = i < MostMaterials;
            if (i < count)
                _materialCells[i].setData(_materialPetSelectList[i], _ => OnMaterialSelect(), AppUtils.LevelOf(_materialPetSelectList[i].grade));
            else
                _materialCells[i].clear();
        }
        petGroup.IsFlagged = true;
        materialLabel.Text = Texts.toText(I18nMessagesManager.gettext("材料: {}/{}"), Texts.Number(count), Texts.Number(MostMaterials));
        autoBtnLabel.Text = count > 0 && MoreMaterials(MainPet!).Count == 0 ? I18nMessagesManager.gettext("一键清除") : I18nMessagesManager.gettext("一键选择");
        autoBtnLabel.Node.Parent!.Means(autoBtnLabel.Text);
        devourBtnLabel.Text = _canAdvanceUp ? I18nMessagesManager.gettext("开始进阶")
            : _canLevelUp ? I18nMessagesManager.gettext("开始升级")
            : I18nMessagesManager.gettext("升级特技");
        if (MainPet is not { } pet)
            return;
        Devour.IsUsable = !IsFull(pet);
        materialHint.Text = !_canAdvanceUp ? I18nMessagesManager.gettext("点击选择来帮忙的同伴，帮完就回山里去")
            : IsGod(pet) ? I18nMessagesManager.gettext("需要三只同境界的神灵，没有装备，也不在阵容中")
            : Texts.toText(I18nMessagesManager.gettext("需要三只{}阶妖灵，没有装备，也不在阵容中"), Texts.Number(pet.level));
        // New pets go into the line-up by themselves as long as there is room.
        if (_canAdvanceUp && MaterialsInLine(pet) is > 0 and var busy)
            materialHint.Text += Texts.toText(I18nMessagesManager.gettext("（阵容里有{}只）"), Texts.Number(busy));
        SetPetInfoWithMertial(pet);
    }

    /// <summary>Fills the free places with the pets that the player can spare best. When nothing can be added any more it clears them.</summary>
    void OnAutoAllBtn()
    {
        if (MainPet is not { } pet)
            TipManager.AddRedTip(I18nMessagesManager.gettext("请先在左侧选择宠物"));
        else if (MoreMaterials(pet) is [_, ..] more)
            SelectMaterial([.. _materialPetSelectList, .. more], 0);
        else if (_materialPetSelectList.Count > 0)
            SelectMaterial([], 0);
        else if (!IsFull(pet) && MaterialsInLine(pet) > 0)
            LeadToLineUp();
        else
            TipManager.AddRedTip(IsFull(pet) ? PetExperience.GetPetLimitReason(pet) : I18nMessagesManager.gettext("没有更多可以作为材料的妖灵"));
    }

    /// <summary>What fits into the free places. A pet that gains experience gets no more than fills its bar at the end.</summary>
    List<PetDto> MoreMaterials(PetDto pet)
    {
        var (chosen, more) = (_materialPetSelectList, new List<PetDto>());
        var room = _canLevelUp ? PetExperience.GetPetRoom(pet) - chosen.Sum(MaterialChosePanel.GetExp) : long.MaxValue;
        foreach (var other in FreeMaterials(pet, _canAdvanceUp))
        {
            if (room <= 0 || chosen.Count + more.Count >= MostMaterials)
                break;
            if (chosen.Exists(pet => pet.id == other.id))
                continue;
            more.Add(other);
            room -= _canLevelUp ? MaterialChosePanel.GetExp(other) : 0;
        }
        return more;
    }

    /// <summary>Nobody takes his gear along, so who wears any can't help.</summary>
    static IEnumerable<PetDto> FreeMaterials(PetDto pet, bool isAdvance) =>
        PetCageModel.Instance.getMaterialPets(pet, IsGod(pet), isAdvance).Where(static other => other.equipmentDtos.Count == 0);

    int MaterialsInLine(PetDto pet) => PetCageModel.Instance.GetMaterialPetsInLine(pet, IsGod(pet), _canAdvanceUp).Count;

    static void LeadToLineUp() => WindowManager.openConfirmWindowUserDefault(
        I18nMessagesManager.gettext("能帮忙的妖灵都在阵容里，要先请它们下来吗？"), I18nMessagesManager.gettext("去阵容"), static () =>
        {
            ProxyGodAltarModule.Close();
            ProxyMainModule.OpenPetTeam();
        });

    bool IsFull(PetDto pet) => _canLevelUp && PetExperience.GetPetRoom(pet) == 0;

    /// <summary>The highest level before the pet has to advance.</summary>
    static int StageCap(PetDto dto) => (IsGod(dto)
        ? DataCache.getDtoByCls<Cultivation>(dto.cultivationId)?.maxGrade
        : DataCache.getDtoByCls<PetLevel>(dto.level)?.maxGrade) ?? 1;

    static int StageCount(PetDto dto) =>
        (IsGod(dto) ? DataCache.getArrayByCls<Cultivation>()?.Count : DataCache.getArrayByCls<PetLevel>()?.Count) ?? 0;

    static bool HasNextStage(PetDto dto) => IsGod(dto)
        ? DataCache.getDtoByCls<Cultivation>(dto.cultivationId + 1) is not null
        : DataCache.getDtoByCls<PetLevel>(dto.level + 1) is not null;

    static bool IsGod(PetDto dto) => dto.pet?.variety == Pet.VarietyType_God;

    void OnShowHelp() => AppUtils.ShowHelpWindow(Known.HelpDesc.Altar);

    void OnClose() => ProxyGodAltarModule.Close();

    sealed class Listeners
    {
        public Action? Opened;
        public Action<PetDto>? PetChosen;
    }
}
