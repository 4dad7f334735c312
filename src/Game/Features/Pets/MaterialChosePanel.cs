/*
 * Lists the pets that another pet may consume and collects the player's picks. Show takes the
 * opener's callback and list; each cell then reports its clicks through AddPetSelect and
 * RemovePetSelect, which change that shared list and refresh the totals. OnSelectMaterial hands
 * the opener the list and the current page and closes the window, and ClosePanel does the same
 * with the list emptied first.
 */
using Game.Model;

namespace Game.Features.Pets;

/// <summary>Lets the player pick the pets that another one is to devour.</summary>
public sealed class MaterialChosePanel : PetChooser<MaterialPetCell>
{
    Action<List<PetDto>, int>? _OnPetSelect;
    List<PetDto> _petSelectList = [];
    PetDto? _withoutPet;
    int _maxCount;
    bool _isAdvance;

    [FromFile] public CheckBox hideMaterialCheckbox;
    [FromFile] public Label materialLabel;
    [FromFile] public Label spiritualPowerLabel;

    /// <param name="materialPetSelectList">The opener's own list, which follows every change.</param>
    public void Show(Action<List<PetDto>, int> selectDelegate, List<PetDto>? materialPetSelectList, PetDto withoutPet, bool isAdvance, int maxCount)
    {
        MakeCells(MaterialPetCell.Template);
        (_OnPetSelect, _petSelectList) = (selectDelegate, materialPetSelectList ?? []);
        _withoutPet = withoutPet;
        _isAdvance = isAdvance;
        _maxCount = maxCount;
        // A god advances with gods alone. Whoever only gains experience takes all.
        hideMaterialCheckbox.IsTicked = isAdvance && withoutPet.pet?.variety == Pet.VarietyType_God;
        hideMaterialCheckbox.Node.Active = isAdvance;
        // The list depends on _withoutPet and _isAdvance, so both have to be set by now.
        if (!isAdvance)
            OnHideHighMaterial(false);
        ShowSelection();
    }

    /// <summary>
    /// Checks neither the limit nor duplicates; MaterialPetCell does so before it calls.
    /// </summary>
    public void AddPetSelect(PetDto dto)
    {
        _petSelectList.Add(dto);
        ShowSelection();
    }

    public void RemovePetSelect(PetDto dto)
    {
        // Compared by id, so another object for the same pet matches too.
        _petSelectList.RemoveAll(pet => pet.id == dto.id);
        ShowSelection();
    }

    public int PetSelectCount() => _petSelectList.Count;

    public bool HasPet(PetDto dto) => _petSelectList.Exists(pet => pet.id == dto.id);

    /// <summary>What a pet gives to the one that devours it.</summary>
    public static long GetExp(PetDto dto) => (long)((GameRules.getBaseFactor(QVStaticConfigs.PET_DEVOUR_EXP_FACTOR, 0) + 1) * (dto.pet?.eatExp ?? 0));

    /// <summary>
    /// Each pet's share is cut to a whole number before adding: two shares of 151.5 give 302, not
    /// 303.
    /// </summary>
    public long GetSpiritualPowers() => _petSelectList.Sum(GetExp);

    protected override void Fill(MaterialPetCell cell, PetDto pet) => cell.setData(pet, _maxCount);

    protected override void Clear(MaterialPetCell cell) => cell.clear();

    protected override SceneObject SwipedNode(MaterialPetCell cell) => cell.mPetTextureCell?.Node ?? cell.Node;

    void ShowSelection()
    {
        materialLabel.Text = Texts.toText(I18nMessagesManager.gettext("材料数量：{}/{}"), Texts.Number(_petSelectList.Count), Texts.Number(_maxCount));
        spiritualPowerLabel.Text = _isAdvance ? "" : I18nMessagesManager.gettext("获得经验：") + Texts.Number(GetSpiritualPowers());
    }

    void OnHideHighMaterial(bool isTicked)
    {
        // Before the first Show there is no pet to feed, and nothing is listed.
        if (_withoutPet is not null)
            ShowList(PetCageModel.Instance.getMaterialPets(_withoutPet, isTicked, _isAdvance), CurrPage, emptyPages: 1);
    }

    void OnSelectMaterial()
    {
        var answer = _OnPetSelect;
        // Taken out before the call, so that one Show is answered at most once.
        _OnPetSelect = null;
        answer?.Invoke(_petSelectList, _summary.getCurrentPage());
        ProxyChosePet.CloseMaterial();
    }

    void ClosePanel()
    {
        // Empties the opener's own list too if it passed one, so the answer is that nothing is
        // picked.
        _petSelectList.Clear();
        OnSelectMaterial();
    }
}
