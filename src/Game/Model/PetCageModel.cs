using Game.Net;

namespace Game.Model;

/// <summary>The player's pets. The records are shared with the line-up and the screens.</summary>
public sealed partial class PetCageModel : IPlayerState
{
    readonly Dictionary<string, PetDto> _petMaps = [];
    PetCageDto? _petCageDto;
    string _currPetId = "", _grownId = "";

    public static PetCageModel Instance => Lifetime.Get<PetCageModel>();

    /// <summary>The pet on show has a new record.</summary>
    public event Action? OnCurrPetUpDate;

    /// <summary>The player has got a pet in a way that deserves a show.</summary>
    public event Action<PetDto>? PetWon;

    /// <summary>A pet has reached a level; gets its id.</summary>
    public event Action<string>? PetGrew;

    /// <summary>A pet that has just grown can learn a skill. It is the current one now, unless the player looks at another.</summary>
    public event Action? SkillInReach;

    /// <summary>The pages that show the current pet. What the player does there is for this one, whoever grows meanwhile.</summary>
    public Holds Viewers { get; } = new();

    /// <summary>The pet that the pet screens show, the first one until they choose; null for an empty cage.</summary>
    public PetDto? CurrPet
    {
        get => GetPetDto(_currPetId) ?? _petCageDto?.pets.FirstOrDefault();
        set => _currPetId = value?.id ?? "";
    }

    /// <summary>A pet that can learn a skill: the one that grew last, if it still can, else the first of all. Null when none can.</summary>
    public PetDto? Learner
    {
        get
        {
            var learners = getPets().FindAll(PetUpgradeNotifyListener.GetPetCanLearnSkillNeedPoint);
            return learners.Find(pet => pet.id == _grownId) ?? learners.FirstOrDefault();
        }
    }

    public PetCageDto? GetPetCageDto() => _petCageDto;

    public PetDto? GetPetDto(string id) => _petMaps.GetValueOrDefault(id);

    public Inquiry Inquiry { get; } = new();

    public int GetPetsCount() => _petMaps.Count;

    /// <summary>How many pets of a species there are.</summary>
    public int GetPetCount(int petId) => _petMaps.Values.Count(pet => pet.petId == petId);

    /// <summary>What is known now of a pet that somebody shows. Others than the player's own stay as they are.</summary>
    public PetDto? Latest(PetDto? shown) => shown?.id is { } id ? GetPetDto(id) ?? shown : shown;

    public bool isFull() => _petCageDto is not null && _petMaps.Count >= _petCageDto.capability;

    public int getInitCapability() => _petCageDto?.initCapability ?? 0;

    public int getCapability() => _petCageDto?.capability ?? 0;

    public int getMaxCapability() => _petCageDto?.maxCapability ?? 0;

    public bool isMaxCapability() => getCapability() >= getMaxCapability();

    public void setCapability(int capability)
    {
        if (_petCageDto is not null)
            _petCageDto.capability = capability;
    }

    public void UpDate() => Inquiry.Ask(PetService.enterCage(), OnUpDate);

    /// <summary>Takes the cage that the server sends, in place of the old one.</summary>
    public void OnUpDate(PetCageDto cage)
    {
        _petCageDto = cage;
        _petMaps.Clear();
        foreach (var pet in cage.pets)
            _petMaps[pet.id] = pet;
        PlayerModel.Instance.DropLostPets();
    }

    public void TellPetWon(PetDto pet) => PetWon?.Invoke(pet);

    public void TellPetGrew(string petId) => PetGrew?.Invoke(petId);

    public void TellSkillInReach(PetDto pet)
    {
        _grownId = pet.id;
        if (!Viewers.IsHeld)
            CurrPet = pet;
        SkillInReach?.Invoke();
    }

    public void addPet(List<PetDto> addPlayerPets)
    {
        foreach (var pet in addPlayerPets)
            if (!Replace(pet))
            {
                _petMaps.Add(pet.id, pet);
                _petCageDto?.pets.Add(pet);
            }
        Inquiry.Renew();
    }

    public void removePet(List<string> removePlayerPetIds) => removePlayerPetIds.ForEach(removePet);

    /// <summary>Takes a pet out of the cage and out of the line-up.</summary>
    public void removePet(string petId)
    {
        if (_petMaps.Remove(petId, out var pet))
            _petCageDto?.pets.Remove(pet);
        PlayerModel.Instance.RemovePetInfo(petId);
        PetFollowModel.Instance.Lose(petId);
    }

    /// <summary>Takes a pet's new record and shows what has changed.</summary>
    /// <param name="before">What the pet was worth when the player did something for it; a push may have raised its level since.</param>
    public void UpDatePet(PetDto dto, IReadOnlyList<(string, int, bool)>? before = null)
    {
        if (GetPetDto(dto.id) is { } old)
            PetValues.ShowPetUpgradeInfo(old, dto, before);
        Replace(dto);
        if (CurrPet?.id == dto.id)
            OnCurrPetUpDate?.Invoke();
    }

    public void UpdateShortPet(ShortPetDto updatePetDto)
    {
        if (GetPetDto(updatePetDto.id) is { } pet)
            PetExperience.UpdatePetDtoInfoWithShortPet(pet, updatePetDto);
        Inquiry.Renew();
    }

    public void UpdateSimplePet(SimplePetDto updatePetDto)
    {
        if (GetPetDto(updatePetDto.id) is { } pet)
            PetExperience.UpdatePetDtoInfo(pet, updatePetDto);
        Inquiry.Renew();
    }

    public void AddPetExp(string petId, int addExp) => PetExperience.AddPetExp(GetPetDto(petId), addExp);

    public void upDateIntimate(PetIntimateNotify notify)
    {
        if (GetPetDto(notify.playerPetId) is { } pet)
            pet.intimate = notify.intimate;
        Inquiry.Renew();
    }

    /// <summary>Takes the records that a line-up brings for the pets of the cage.</summary>
    public void UpdatePetDtoWhenTowerInAutoGame(LineupDto lineupDto)
    {
        foreach (var entry in lineupDto.first.Concat(lineupDto.bench))
            if (entry.petDto is { } pet)
                Replace(pet);
        Inquiry.Renew();
    }

    /// <returns>False when the cage has no such pet.</returns>
    bool Replace(PetDto pet)
    {
        if (!_petMaps.TryGetValue(pet.id, out var old))
            return false;
        _petMaps[pet.id] = pet;
        if (_petCageDto?.pets.IndexOf(old) is >= 0 and var place)
            _petCageDto.pets[place] = pet;
        return true;
    }
}
