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

    [FromFile] public Label materialLabel;
    [FromFile] public Label silverLabel;
    [FromFile] public Label costLabel;
    [FromFile] public Label autoBtnLabel;
    [FromFile] public Label devourBtnLabel;

    /// <summary>The altar shows itself.</summary>
    public static event Action? Opened
    {
        add => Lifetime.Get<Listeners>().Opened += value;
        remove => Lifetime.Get<Listeners>().Opened -= value;
    }

    PetDto? MainPet => _godTextureCell?.getData();

    int MostMaterials => _canLevelUp ? levelupPetCount : _canAdvanceUp ? advancePetCount : 0;

    public void Open()
    {
        PlayerModel.Instance.OnWealthChanged += OnWealthChanged;
        OnWealthChanged(null);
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
        Lifetime.Get<Listeners>().Opened?.Invoke();
    }

    protected override void OnDestroyed() => PlayerModel.Instance.OnWealthChanged -= OnWealthChanged;

    void OnWealthChanged(WealthNotify? notify) =>
        silverLabel.Text = I18nMessagesManager.gettext("铜贝:") + AppUtils.SumText(PlayerModel.Instance.GetWealth().silver);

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
        if (MainPet is null)
            choices.Show(PetCageModel.Instance.getGodsWithoutMaxLv(), pet => SelectGod(pet, 0));
        else
            choices.Hide();
    }

    void SelectGod(PetDto? dto, int page)
    {
        if (IsDestroyed)
            return;
        if (dto is null)
        {
            OfferPets();
            return;
        }
        _canAdvanceUp = dto.grade >= StageCap(dto) && dto.grade <= LastAdvancingGrade && dto.level < StageCount(dto);
        _canLevelUp = !_canAdvanceUp;
        Hint.Active = false;
        _godTextureCell?.setData(dto, _ => OnGodSelect(), "");
        OfferPets();
        SelectMaterial([], 0);
    }

    void OnMaterialSelect()
    {
        if (MainPet is { } pet)
            ProxyChosePet.OpenMaterial(SelectMaterial, _materialPetSelectList, pet, _canAdvanceUp, MostMaterials);
        else
            TipManager.AddRedTip(I18nMessagesManager.gettext("请先在左侧选择主神灵"));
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
        autoBtnLabel.Text = count == 0 || count < MostMaterials ? I18nMessagesManager.gettext("一键选择") : I18nMessagesManager.gettext("一键清除");
        devourBtnLabel.Text = _canAdvanceUp ? I18nMessagesManager.gettext("开始进阶")
            : _canLevelUp ? I18nMessagesManager.gettext("开始升级")
            : I18nMessagesManager.gettext("升级特技");
        if (MainPet is { } pet)
            SetPetInfoWithMertial(pet);
    }

    /// <summary>Fills the free places with the pets that the player can spare best, or clears them all.</summary>
    void OnAutoAllBtn()
    {
        if (MainPet is not { } pet)
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("请先在左侧选择宠物"));
            return;
        }
        var free = MostMaterials - _materialPetSelectList.Count;
        var chosen = _materialPetSelectList;
        if (free <= 0)
        {
            SelectMaterial([], 0);
            return;
        }
        List<PetDto> more = [.. PetCageModel.Instance.getMaterialPets(pet, IsGod(pet), _canAdvanceUp)
            .Where(other => other.equipmentDtos.Count == 0 && !chosen.Exists(pet => pet.id == other.id)).Take(free)];
        if (more.Count == 0)
            TipManager.AddRedTip(I18nMessagesManager.gettext("没有更多可以作为材料的妖灵"));
        else
            SelectMaterial([.. chosen, .. more], 0);
    }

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
    }
}
