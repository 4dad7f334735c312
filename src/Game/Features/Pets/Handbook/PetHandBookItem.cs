namespace Game.Features.Pets;

/// <summary>A species in the handbook: bright when the player owns it, dim when he has only met it, else unknown.</summary>
public sealed class PetHandBookItem : PetIcon
{
    [FromFile] public SceneObject _newSprite;
    [FromFile] public Label petName;

    public bool HasMet { get; private set; }

    public bool HasOwned { get; private set; }

    public bool IsNew { get; private set; }

    public void Show(int raceId, int petId)
    {
        var book = IllustrationManager.Instance.GetIllustrationModel();
        PetId = petId;
        HasMet = book.petHasMet(petId);
        HasOwned = book.hasPet(petId);
        IsNew = book.IsNewPet(raceId, petId);
        UpdateView();
    }

    /// <summary>What he looks at is no news any more.</summary>
    public override void SetChosen(bool isChosen)
    {
        base.SetChosen(isChosen);
        if (!isChosen || !IsNew)
            return;
        IsNew = false;
        UpdateView();
    }

    public override void UpdateView()
    {
        _newSprite.Active = HasMet && IsNew;
        var pet = DataCache.getDtoByCls<Pet>(PetId);
        ShowIcon(HasMet, HasOwned ? Colour.White : Pale, pet is null ? 1 : GetPetQuality(pet));
        petName.Text = HasMet && pet is not null ? I18nMessagesManager.gettext(pet.name) : "???";
    }

    static int GetPetQuality(Pet pet) => pet.variety == Pet.VarietyType_Ghost
        ? QualityOf(pet.level)
        : pet.initCultivationId switch { < 4 => 2, < 7 => 3, < 10 => 4, < 13 => 5, < 16 => 6, _ => 7 };
}
