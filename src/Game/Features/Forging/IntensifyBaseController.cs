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
    public ForgedPiece piece
    {
        get;
        set
        {
            field = value;
            // Another one may come by itself, in place of a piece that is gone.
            Node.Means(value.Equipment?.uniqueId);
        }
    }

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
        PacketModel.Instance.getData()?.Find(item => item.uniqueId == dto_.uniqueId && item.extra is EquipmentDto)?.extra = dto_;
        Lifetime.Get<News>().Tell(this, dto_);
    }

    /// <summary>Takes pieces off the anvil that the forge has used up.</summary>
    protected void Forget(List<string> lost)
    {
        if (parent.IsAlive())
            parent.Forget(lost);
        if (equipmentDto is { } forged && lost.Contains(forged.uniqueId))
            piece = default;
    }

    /// <summary>The forge has worked on the piece.</summary>
    protected virtual void OnEquipmentDtoUpdate() { }

    /// <summary>The piece may have another record than it was shown with. What the player has chosen stays.</summary>
    protected virtual void Renew() { }

    protected override void Init()
    {
        PetDtoNotifyListener.onPetDtoUpdated += OnPetDtoUpdated;
        Lifetime.Get<News>().Forged += OnForged;
        PlayerModel.Instance.OnVipChanged += OnVipChanged;
        PetCageModel.Instance.Inquiry.Tell(this, CatchUp);
        PacketModel.Instance.Inquiry.Tell(this, CatchUp);
    }

    protected override void OnDestroyed()
    {
        PetDtoNotifyListener.onPetDtoUpdated -= OnPetDtoUpdated;
        Lifetime.Get<News>().Forged -= OnForged;
        PlayerModel.Instance.OnVipChanged -= OnVipChanged;
    }

    /// <summary>By now the pane that asked may be gone or have another piece on the anvil, and the one in its place have this one.</summary>
    void OnForged(IntensifyBaseController asked, EquipmentDto forged)
    {
        if (equipmentDto?.uniqueId != forged.uniqueId)
            return;
        piece = piece with { Equipment = forged };
        if (asked == this || asked.parent == this)
            OnEquipmentDtoUpdate();
        else
            Renew();
    }

    /// <summary>The server has told anew what the player has.</summary>
    void CatchUp()
    {
        var now = piece.Renewed();
        piece = now.IsHeld ? now : ForgedPiece.First();
        Renew();
    }

    /// <summary>A VIP may do more here, and has better chances.</summary>
    void OnVipChanged(VipDto vip) => Renew();

    void OnPetDtoUpdated(PetDto? dto_)
    {
        if (dto_ is not null && dto_.id == petId)
            piece = piece with { Wearer = dto_ };
    }

    sealed class News : IPlayerState
    {
        /// <summary>Gets who asked for it, and the piece.</summary>
        public event Action<IntensifyBaseController, EquipmentDto>? Forged;

        public void Tell(IntensifyBaseController asked, EquipmentDto forged) => Forged?.Invoke(asked, forged);
    }
}
