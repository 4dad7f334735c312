namespace Game.Features.Pets;

/// <summary>A pet that can be ridden: bright once it has been paid for, grey before, unknown while the player doesn't own it.</summary>
public sealed class PetMountItem : PetIcon
{
    /// <summary>Marks the one that he rides now.</summary>
    [FromFile] public SceneObject _rideIconSprite;

    public bool HasOwned { get; set; }

    /// <summary>He has ridden it before, so it costs nothing any more.</summary>
    public bool HasMounted { get; set; }

    public bool isRiding { get; set; }

    public override void UpdateView()
    {
        ShowIcon(HasOwned, HasMounted ? Colour.White : Pale, QualityOf(DataCache.getDtoByCls<Pet>(PetId)?.level ?? 0));
        UpdateRideIcon();
    }

    public void UpdateRideIcon() => _rideIconSprite.Active = HasOwned && isRiding;
}
