using Game.Net;

namespace Game.Model;

/// <summary>Which of his pets walks beside the player.</summary>
public sealed class PetFollowModel : IPlayerState
{
    public static PetFollowModel Instance => Lifetime.Get<PetFollowModel>();

    /// <summary>Another pet follows him from now on, by its species; 0 for none.</summary>
    public event Action<int>? FollowerChanged;

    /// <summary>The pet chosen in the cage and not yet sent; null for none.</summary>
    public string? CurFollowPetId { get; set; }

    /// <summary>Tells the server which pet the player has chosen.</summary>
    /// <param name="removePetFollow">No choice means that none is to follow.</param>
    public void SetFolloDataToServies(bool removePetFollow)
    {
        if (CurFollowPetId is { } chosen)
        {
            if (chosen != PetCageModel.Instance.GetPetCageDto()?.followPetId)
                ServiceRequestAction.requestServer(
                    PetService.follow(chosen), I18nMessagesManager.gettext("设置跟随宠物中"), _ => OnChosen(chosen), refused: TipManager.ShowError);
        }
        else if (removePetFollow)
            ServiceRequestAction.requestServer(PetService.unFollow(), I18nMessagesManager.gettext("取消宠物跟随"), _ => Follow("", 0), refused: TipManager.ShowError);
    }

    /// <summary>A pet has left the cage, and with it the player's side.</summary>
    public void Lose(string petId)
    {
        if (CurFollowPetId == petId)
            CurFollowPetId = null;
        if (PetCageModel.Instance.GetPetCageDto()?.followPetId == petId)
            Follow("", 0);
    }

    void OnChosen(string chosen)
    {
        if ((PetCageModel.Instance.GetPetDto(chosen) ?? PetCageModel.Instance.CurrPet) is { } pet)
            Follow(pet.id, pet.petId);
        CurFollowPetId = null;
    }

    void Follow(string id, int petId)
    {
        if (PetCageModel.Instance.GetPetCageDto() is { } cage)
            cage.followPetId = id;
        FollowerChanged?.Invoke(petId);
    }
}
