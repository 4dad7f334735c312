using Game.Net;

namespace Game.Model;

/// <summary>The player has met a pet or made it his own.</summary>
sealed class PetIllustrationNotifyListener : PushListener<PetIllustrationNotify>
{
    protected override void process(PetIllustrationNotify record) => IllustrationModel.Instance.UpDatePetIllustration(record, isNew: true);
}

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
sealed class SimplePetDtoListener : PushListener<SimplePetDto>
{
    protected override void process(SimplePetDto record) => PetCageModel.Instance.UpdateSimplePet(record);
}

/// <inheritdoc cref="SimplePetDtoListener"/>
sealed class ShortPetDtoListener : PushListener<ShortPetDto>
{
    protected override void process(ShortPetDto record) => PetCageModel.Instance.UpdateShortPet(record);
}

/// <summary>A pet likes its master more or less than before.</summary>
sealed class PetIntimateNotifyListener : PushListener<PetIntimateNotify>
{
    protected override void process(PetIntimateNotify record) => PetCageModel.Instance.upDateIntimate(record);
}
