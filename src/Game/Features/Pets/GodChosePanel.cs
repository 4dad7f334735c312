using Game.Goods;
using Game.Model;

namespace Game.Features.Pets;

/// <summary>Lets the player pick the pet that the god altar is to raise.</summary>
public sealed class GodChosePanel : PetChooser<PetTextureCell>
{
    Action<PetDto?, int>? _OnPetSelect;
    PetDto? _currPet;

    [FromFile] public CheckBox hideGodCheckbox;

    /// <summary>The list itself comes with the check box, which reports its state when the window starts.</summary>
    public void Show(Action<PetDto?, int> selectDelegate, PetDto? currPet, int page)
    {
        MakeCells(PetTextureCell.Template);
        (_OnPetSelect, _currPet) = (selectDelegate, currPet);
    }

    protected override void Fill(PetTextureCell cell, PetDto pet) => cell.setData(pet, OnPetClick, _currPet?.id == pet.id, false);

    protected override void Clear(PetTextureCell cell) => cell.clear();

    void OnHideLowerGod(bool isTicked) => ShowList(PetCageModel.Instance.getGodsWithoutMaxLv(), CurrPage, emptyPages: 1);

    void OnPetClick(PetDto? pet)
    {
        var answer = _OnPetSelect;
        _OnPetSelect = null;
        answer?.Invoke(pet, _summary.getCurrentPage());
        ProxyChosePet.CloseGod();
    }

    void ClosePanel() => OnPetClick(null);
}
