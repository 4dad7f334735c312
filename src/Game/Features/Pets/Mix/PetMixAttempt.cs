using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>
/// One attempt to make a pet out of two. Their equipment comes off first, and goes onto the new pet once it is back in the
/// backpack, or onto its old owners when nothing has come of it. It goes on when the window has closed.
/// </summary>
/// <param name="plan">Names both parents and the result.</param>
/// <param name="skills">The ids of the series that the result keeps.</param>
/// <param name="whenOver">Called once, however it ends; true when the server has tried, so that the parents may be gone.</param>
sealed class PetMixAttempt(PetMixPlan plan, IEnumerable<int> skills, Action<bool> whenOver)
{
    const string MixEffect = "Common/Eff_game/Eff_UI_intensify_PetMix";
    const float EffectSeconds = 1.9f;

    readonly PetDto _yang = plan.Yang!, _yin = plan.Yin!, _result = plan.Result!;

    /// <summary>Reckoned before it goes.</summary>
    readonly List<(string Name, int Count)> _used = PetMixCosts.UsedBy(plan);

    /// <summary>By pet: the pieces that it wore, and where. Noted before they come off, as that answer may get lost.</summary>
    readonly List<(string Pet, Dictionary<string, int> Worn)> _takenOff = [];

    /// <summary>As it was when they were to be put on. The next one that comes whole, as after a lost link, tells which of them there are.</summary>
    BackpackDto? _backpack;

    /// <summary>The new pet; null when nothing has come of it.</summary>
    PetDto? _child;

    public void Begin() => TakeOff([.. new[] { _yang, _yin }.Where(static pet => pet.equipmentDtos.Count > 0)]);

    void TakeOff(List<PetDto> dressed)
    {
        if (dressed is not [var pet, ..])
        {
            Compose();
            return;
        }
        var worn = pet.equipmentDtos.ToDictionary(static piece => piece.uniqueId, static piece => piece.partType);
        _takenOff.Add((pet.id, worn));
        ServiceRequestAction.requestServer(PetEquipmentService.takeoff(pet.id, string.Join(',', worn.Keys)), I18nMessagesManager.gettext("脱下装备"), bare =>
        {
            PetCageModel.Instance.UpDatePet(bare);
            TakeOff(dressed[1..]);
        }, undo: GiveUp, refused: error =>
        {
            if (error is not NoAnswer)
                _takenOff.RemoveAt(_takenOff.Count - 1);
            TipManager.AddRedTip(I18nMessagesManager.gettext("妖灵脱下装备出错,合成失败"));
        });
    }

    void Compose() => ServiceRequestAction.requestServer(
        PetService.petCompose(
            _yin.id, _yang.id, string.Join(';', skills), $"{_result.petId};{_result.degree}", plan.KeepsLocked ? plan.Locked!.id : "", plan.Nature, plan.PaysIntimacy),
        I18nMessagesManager.gettext("妖灵合成"), OnComposed, undo: GiveUp, refused: TipManager.ShowError);

    void OnComposed(PetComposeResultDto reply)
    {
        if (reply.success)
        {
            PetCageModel.Instance.removePet(reply.removePlayerPetIds);
            if (reply.addPlayerPets is { } added)
            {
                PetCageModel.Instance.addPet(added.pets);
                _child = added.pets.FirstOrDefault();
                added.lineupPets.ForEach(PlayerModel.Instance.addLineupPet);
            }
            if (_child is not null)
                PetCageModel.Instance.CurrPet = _child;
            ProxyPlayEffectModule.PlayEff(MixEffect, () =>
            {
                if (_child is { pet: not null })
                    ProxyPetGetModule.Present(_child, null);
            }, EffectSeconds, false);
        }
        else
        {
            ProxyPlayEffectModule.PlayEff(MixEffect, static () => { }, EffectSeconds, false);
            TipManager.AddGreenTip(Texts.toText(I18nMessagesManager.gettext("合成妖灵[{}]失败"), I18nMessagesManager.gettext(_result.name)));
        }
        foreach (var (name, count) in _used)
            TipManager.AddLoss(Texts.toText(I18nMessagesManager.gettext("消耗{}x{}"), name, Texts.Number(count)));
        End(isTried: true);
    }

    void GiveUp() => End(isTried: false);

    void End(bool isTried)
    {
        if (_takenOff.Count > 0)
            Dress();
        whenOver(isTried);
    }

    void Dress()
    {
        _backpack = PacketModel.Instance.GetBackpackDto();
        PacketModel.Instance.OnPacketItemUpDate -= DressLater;
        if (!TryDress())
            PacketModel.Instance.OnPacketItemUpDate += DressLater;
    }

    void DressLater()
    {
        if (TryDress())
            PacketModel.Instance.OnPacketItemUpDate -= DressLater;
    }

    /// <returns>False without a link, and while pieces are still to come into the backpack.</returns>
    bool TryDress()
    {
        if (!XSocket.IsOnLink)
            return false;
        var pieces = (PacketModel.Instance.getData() ?? []).FindAll(item => item.extra is EquipmentDto piece && _takenOff.Exists(pet => pet.Worn.ContainsKey(piece.uniqueId)));
        if (pieces.Count < _takenOff.Sum(static pet => pet.Worn.Count) && PacketModel.Instance.GetBackpackDto() == _backpack)
            return false;
        if (_child is not null)
            Wear(_child.id, PetOutfit.Choose(_child, pieces));
        else
            foreach (var (pet, worn) in _takenOff.Where(static pet => PetCageModel.Instance.GetPetDto(pet.Pet) is not null))
                Wear(pet, [.. pieces.Where(item => worn.ContainsKey(item.uniqueId)).Select(item => PetOutfit.Wear(item, worn[item.uniqueId]))]);
        return true;
    }

    void Wear(string petId, List<string> places)
    {
        if (places.Count > 0)
            ServiceRequestAction.requestServer(
                PetEquipmentService.wear(petId, string.Join(',', places)), I18nMessagesManager.gettext("穿上装备"), static pet => PetCageModel.Instance.UpDatePet(pet), undo: () =>
                {
                    if (!XSocket.IsOnLink)
                        Dress();
                });
    }
}
