using Game.Goods;
using Game.Model;

namespace Game.Features.Pets;

/// <summary>Lets the player pick one pet out of those that the opener offers.</summary>
public sealed class PetChosePanel : PetChooser<PetTextureCell>
{
    Action<PetDto?, int>? _OnPetSelect;
    List<PetDto> _originPetList = [];
    bool _showSkillTipMark;
    PetDto? _petMixDto;

    /// <summary>Holds the check box that hides gods.</summary>
    [FromFile] public SceneObject checkGroup;

    [FromFile] public CheckBox godCheckbox;

    public void Show(List<PetDto> petDtoList, Action<PetDto?, int> selectDelegate, bool isShowCheckGroup, string tips, int page, bool showSkillTipMark)
    {
        checkGroup.Active = isShowCheckGroup;
        tipslbl.Text = tips;
        _showSkillTipMark = showSkillTipMark;
        MakeCells(PetTextureCell.Template);
        (_OnPetSelect, _originPetList) = (selectDelegate, petDtoList);
        showPet(page);
    }

    /// <summary>From now on marks the pets that make something special with this one.</summary>
    public void SetPetMixSelectTips(PetDto? petDto)
    {
        _petMixDto = petDto;
        setPage(_summary.getCurrentPage());
    }

    protected override void Fill(PetTextureCell cell, PetDto pet)
    {
        var isMarked = PetCageModel.Instance.CurrPet?.id == pet.id || _petMixDto is { } partner && PetMixRule.IsSpecial(partner, pet);
        cell.setData(pet, OnPetClick, isMarked, _showSkillTipMark);
        // The tutorial looks for a species.
        cell.Node.Name = "PetTextureCellPrefab_" + pet.petId;
    }

    protected override void Clear(PetTextureCell cell) => cell.clear();

    void showPet(int page) =>
        ShowList(godCheckbox.IsTicked ? _originPetList.FindAll(static pet => pet.variety != Pet.VarietyType_God) : _originPetList, page, emptyPages: 0);

    void OnHideGod(bool isTicked) => showPet(CurrPage);

    void OnPetClick(PetDto? pet)
    {
        var answer = _OnPetSelect;
        _OnPetSelect = null;
        answer?.Invoke(pet, _summary.getCurrentPage());
        ProxyChosePet.Close();
    }

    void ClosePanel() => OnPetClick(null);
}
