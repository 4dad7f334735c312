using Game.Net;

namespace Game.Model;

/// <summary>Which pets of the handbook the player has met or owns, and which of them are news to him.</summary>
public sealed class IllustrationModel : IPlayerState
{
    readonly Dictionary<int, HashSet<int>> _newPets = [];
    DataList _dataList = new() { items = [] };
    bool _isKnown;

    public static IllustrationModel Instance => Lifetime.Get<IllustrationModel>();

    public int ReceivedPetCount { get; private set; }

    public int MetPetCount() => _dataList.items.Count;

    public Inquiry Inquiry { get; } = new();

    /// <summary>Asks for the handbook.</summary>
    public void Start() => Inquiry.Ask(IllustrationService.pets(), OnListResponse);

    /// <summary>A pet that he has met counts as owned from the level on that unlocks it.</summary>
    public bool hasPet(int petId) => Find(petId) is { } entry
        && (entry.status == PetIllustrationNotify.IllustrationStatus_Own || DataCache.getDtoByCls<Pet>(petId) is { } pet && IsUnlocked(pet));

    public bool petHasMet(int petId) =>
        Find(petId) is { status: PetIllustrationNotify.IllustrationStatus_Meet or PetIllustrationNotify.IllustrationStatus_Own };

    /// <summary>Takes what has become of a pet.</summary>
    /// <param name="isNew">A pet met for the first time gets a mark until he looks at it.</param>
    public void UpDatePetIllustration(PetIllustrationNotify petNotify, bool isNew)
    {
        if (petNotify.pet is not { } pet)
        {
            Log.Error("can not find pet,pet id = " + petNotify.id);
            return;
        }
        if (isNew)
            Inquiry.Renew();
        var entry = Find(pet.id);
        if (petNotify.status == PetIllustrationNotify.IllustrationStatus_Own && entry?.status != PetIllustrationNotify.IllustrationStatus_Own)
            ReceivedPetCount++;
        if (entry is not null)
        {
            entry.status = petNotify.status;
            return;
        }
        if (isNew)
            MarkNew(pet);
        _dataList.items.Add(petNotify);
    }

    /// <summary>Makes every pet his own that his level unlocks.</summary>
    public void UnlockPets(bool isNew)
    {
        foreach (var pet in DataCache.getArrayByCls<Pet>() ?? [])
            if (IsUnlocked(pet))
                UpDatePetIllustration(new PetIllustrationNotify { id = pet.id, pet = pet, status = PetIllustrationNotify.IllustrationStatus_Own }, isNew);
    }

    public int NewPetCountInRace(int raceId) => _newPets.GetValueOrDefault(raceId)?.Count ?? 0;

    public bool IsNewPet(int raceId, int petId) => _newPets.GetValueOrDefault(raceId)?.Contains(petId) is true;

    /// <summary>He has looked at it.</summary>
    public void RemovePetInRace(int raceId, int petId) => _newPets.GetValueOrDefault(raceId)?.Remove(petId);

    void OnListResponse(DataList pets)
    {
        // Those that he has met while the link was lost are news to him.
        foreach (var entry in _isKnown ? pets.items.OfType<PetIllustrationNotify>() : [])
            if (entry.pet is { } pet && Find(entry.id) is null)
                MarkNew(pet);
        (_dataList, _isKnown) = (pets, true);
        ReceivedPetCount = _dataList.items.Count(item => item is PetIllustrationNotify { status: PetIllustrationNotify.IllustrationStatus_Own });
        UnlockPets(isNew: false);
    }

    void MarkNew(Pet pet)
    {
        if (!_newPets.TryGetValue(pet.raceId, out var ofRace))
            _newPets.Add(pet.raceId, ofRace = []);
        ofRace.Add(pet.id);
    }

    PetIllustrationNotify? Find(int petId)
    {
        foreach (var item in _dataList.items)
            if (item is PetIllustrationNotify entry && entry.id == petId)
                return entry;
        return null;
    }

    static bool IsUnlocked(Pet pet) => pet.unlockGrade > 0 && PlayerModel.Instance.GetPlayerGrade() >= pet.unlockGrade;
}
