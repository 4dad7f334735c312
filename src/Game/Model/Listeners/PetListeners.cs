using Game.Net;

namespace Game.Model;

/// <summary>The player has met a pet or made it his own.</summary>
sealed class PetIllustrationNotifyListener() : PushAction<PetIllustrationNotify>(static record =>
    IllustrationModel.Instance.UpDatePetIllustration(record, isNew: true));

/// <summary>A pet has a new record.</summary>
public sealed class PetDtoNotifyListener : PushListener<PetDto>
{
    Action<PetDto>? _updated;

    /// <summary>The cage has taken a pet's new record.</summary>
    public static event Action<PetDto>? onPetDtoUpdated
    {
        add => Lifetime.Get<PetDtoNotifyListener>()._updated += value;
        remove => Lifetime.Get<PetDtoNotifyListener>()._updated -= value;
    }

    protected override void process(PetDto record)
    {
        PetCageModel.Instance.UpDatePet(record);
        Lifetime.Get<PetDtoNotifyListener>()._updated?.Invoke(record);
    }
}

/// <summary>A pet has grown.</summary>
sealed class SimplePetDtoListener() : PushAction<SimplePetDto>(static record => PetCageModel.Instance.UpdateSimplePet(record));

/// <inheritdoc cref="SimplePetDtoListener"/>
sealed class ShortPetDtoListener() : PushAction<ShortPetDto>(static record => PetCageModel.Instance.UpdateShortPet(record));

/// <summary>A pet likes its master more or less than before.</summary>
sealed class PetIntimateNotifyListener() : PushAction<PetIntimateNotify>(static record => PetCageModel.Instance.upDateIntimate(record));
