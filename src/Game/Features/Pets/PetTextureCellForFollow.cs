using Game.Goods;
using Game.Model;

namespace Game.Features.Pets;

/// <summary>A pet of the cage, marked when it is the one that follows the player.</summary>
public sealed class PetTextureCellForFollow : Component
{
    public const string Template = "Prefabs/Module/MainView/TabView/TabPetContent/PetCage/PetTextureCellForFollow";

    /// <summary>In front of the cell.</summary>
    const float Front = -3;

    /// <summary>The card has more room than the cells of other lists.</summary>
    const float NameWidth = 452;

    [FromFile] public SceneObject? followSelect;

    /// <summary>Null when the cell's file is missing.</summary>
    public PetTextureCell? mPetTextureCell { get; private set; }

    public PetDto? petDto => mPetTextureCell?.getData();

    public void SetPetTextureForFollowData(PetDto _petDto, Action<PetDto?> onPetClick)
    {
        mPetTextureCell?.setData(_petDto, onPetClick);
        mPetTextureCell?.SetSelect(PetCageModel.Instance.CurrPet?.id == _petDto.id);
        mPetTextureCell?.HideDetails();
        SetFollowSelect();
    }

    /// <summary>Shows or hides the mark after the player's latest choice.</summary>
    public void SetFollowSelect()
    {
        if (petDto is null || petDto.id != PetFollowModel.Instance.CurFollowPetId)
            SetAllFollowSelectFalse();
        else if (petDto.pet is { followScale: not 0 })
            Mark(true);
    }

    public void SetAllFollowSelectFalse() => Mark(false);

    protected override void OnCreated()
    {
        mPetTextureCell = PetTextureCell.Make(Node);
        mPetTextureCell?.Node.LocalPosition = new(0, 0, -1);
        mPetTextureCell?.petName.LineWidth = NameWidth;
        Mark(false);
    }

    void Mark(bool isShown)
    {
        if (followSelect is null)
            return;
        followSelect.LocalPosition = followSelect.LocalPosition with { Z = isShown ? Front : 0 };
        followSelect.Active = isShown;
    }
}
