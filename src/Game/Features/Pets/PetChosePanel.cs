using Game.Goods;
using Game.Model;

namespace Game.Features.Pets;

/// <summary>Lets the player pick one pet out of those that the opener offers.</summary>
public sealed class PetChosePanel : PetChooser<PetTextureCell>
{
    Action<PetDto?, int>? _OnPetSelect;
    List<PetDto> _originPetList = [];
    bool _showSkillTipMark;
    bool _isPetMix;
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
        (_isPetMix, _petMixDto) = (true, petDto);
        handlePetMixSelectTips();
    }

    protected override void setPage(int page)
    {
        base.setPage(page);
        handlePetMixSelectTips();
    }

    protected override void Fill(PetTextureCell cell, PetDto pet)
    {
        cell.setData(pet, OnPetClick, PetCageModel.Instance.CurrPet?.id == pet.id, _showSkillTipMark);
        // The tutorial looks for a species.
        cell.Node.Name = "PetTextureCellPrefab_" + pet.petId;
    }

    protected override void Clear(PetTextureCell cell) => cell.clear();

    void showPet(int page) =>
        ShowList(godCheckbox.IsTicked ? _originPetList.FindAll(static pet => pet.variety != Pet.VarietyType_God) : _originPetList, page, emptyPages: 0);

    void handlePetMixSelectTips()
    {
        if (!_isPetMix || _petMixDto is not { petId: var partner })
            return;
        foreach (var pair in DataCache.getArrayByCls<PetSpecialPetCompose>() ?? [])
        {
            if (pair.petId1 == partner)
                Mark(pet => pet.petId == pair.petId2);
            if (pair.petId2 == partner)
                Mark(pet => pet.petId == pair.petId1);
        }
        foreach (var pair in DataCache.getArrayByCls<PetSpecialRaceCompose>() ?? [])
            if (pair.petId == partner)
                Mark(pet => pet.raceId == pair.raceId);
    }

    void Mark(Func<PetDto, bool> isMeant)
    {
        foreach (var cell in _cells)
            if (cell.getData() is { } pet && isMeant(pet))
                cell.SetSelect(true);
    }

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
