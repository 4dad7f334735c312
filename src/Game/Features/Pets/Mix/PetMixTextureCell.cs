using Game.Goods;

namespace Game.Features.Pets;

/// <summary>A pet in the window where two become one: a parent, or what may come of the two.</summary>
public sealed class PetMixTextureCell : Component
{
    PetTextureCell? _cell;
    Action<PetDto>? _showClickCallBack;

    /// <summary>Marks a species that the player has never owned.</summary>
    [FromFile] public SceneObject newSprite;

    public PetDto? GetData => _cell?.getData();

    /// <param name="isMaterial">One of the parents.</param>
    /// <param name="showClickCallBack">Called by the button that explains the pet.</param>
    public void SetPetMixCell(PetDto dto, bool isMaterial, Action<PetDto?> petClickCallBack, Action<PetDto> showClickCallBack)
    {
        Node.Active = true;
        _showClickCallBack = showClickCallBack;
        newSprite.Active = !isMaterial && !IllustrationManager.Instance.GetIllustrationModel().hasPet(dto.petId);
        _cell?.setData(dto, petClickCallBack);
        SetSelect(false);
    }

    /// <summary>The pet is to have the nature that is chosen, whatever its kind is born with.</summary>
    public void SetNature(int nature)
    {
        if (GetData is not { } dto)
            return;
        dto.nature = nature;
        _cell?.ShowMixMark(dto);
    }

    public void SetSelect(bool isSelect) => _cell?.SetSelect(isSelect);

    public void Clear()
    {
        _cell?.clear();
        Node.Active = false;
    }

    /// <summary>Shows the whole pet from now on.</summary>
    public PetMixTextureCell AsFigure()
    {
        _cell?.ShowWhole();
        return this;
    }

    protected override void OnCreated() => _cell = PetTextureCell.Make(Node);

    void OnShow()
    {
        if (GetData is { } dto)
            _showClickCallBack?.Invoke(dto);
    }
}
