using Game.Goods;
using Game.Model;
using Game.UI;

namespace Game.Features.Forging;

/// <summary>
/// Base of the forge's panes, and of the window that shows them apart from the main one. It knows the piece that is being
/// forged and who holds it.
/// </summary>
public abstract class IntensifyBaseController : UIViewController, IHoldsPiece
{
    /// <summary>What is being forged, and who holds it.</summary>
    public ForgedPiece piece { get; set; }

    /// <summary>The pet that wears the piece, or the piece's slot in the backpack.</summary>
    public object? extraObject => (object?)piece.Wearer ?? piece.Slot;

    /// <summary>The piece.</summary>
    public EquipmentDto? extraObjectForEquip => piece.Equipment;

    /// <summary>Of the pet that wears the piece; null for one in the backpack.</summary>
    public string? petId => piece.Wearer?.id;

    /// <summary>The window around the pane, when it is not the main one.</summary>
    public IntensifyBaseController? parent { get; set; }

    public bool isVaild => piece.IsHeld;

    public EquipmentDto? equipmentDto => piece.Equipment;

    /// <summary>Who holds the piece.</summary>
    public string EquipmentTypeName => piece.Wearer is { } pet
        ? Texts.createColorText(I18nMessagesManager.gettext(pet.name), AppUtils.GetColorByPetQuality(pet))
        : I18nMessagesManager.gettext("背包");

    /// <summary>Takes in what the forge has made of a piece.</summary>
    public void UpdateEquipmentDto(EquipmentDto? dto_)
    {
        if (dto_ is null)
        {
            Log.Error("dto_ == null!!");
            return;
        }
        if (parent.IsAlive())
            parent.UpdateEquipmentDto(dto_);
        else
            PacketModel.Instance.getData()?.Find(item => item.uniqueId == dto_.uniqueId && item.extra is EquipmentDto)?.extra = dto_;
        // By now the pane may be gone or have another piece on the anvil.
        if (IsDestroyed || equipmentDto?.uniqueId != dto_.uniqueId)
            return;
        piece = piece with { Equipment = dto_ };
        OnEquipmentDtoUpdate();
    }

    /// <summary>
    /// Takes pieces off the anvil that the forge has used up. What held them stays, since the pane that melts pieces down
    /// opens with nothing in it when there is no holder.
    /// </summary>
    protected void Forget(List<string> lost)
    {
        if (parent.IsAlive())
            parent.Forget(lost);
        if (equipmentDto is { } forged && lost.Contains(forged.uniqueId))
            piece = piece with { Equipment = null };
    }

    /// <summary>The piece has changed.</summary>
    protected virtual void OnEquipmentDtoUpdate() { }

    protected override void Init() => PetDtoNotifyListener.onPetDtoUpdated += OnPetDtoUpdated;

    protected override void OnDestroyed() => PetDtoNotifyListener.onPetDtoUpdated -= OnPetDtoUpdated;

    void OnPetDtoUpdated(PetDto? dto_)
    {
        if (dto_ is not null && dto_.id == petId)
            piece = piece with { Wearer = dto_ };
    }
}
