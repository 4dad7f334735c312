/*
 * Runs one mixing attempt as a chain of server requests. onMixBtn checks the choices and freezes
 * them in an Attempt, TakeOff undresses the parents one after the other, Compose asks for the mix,
 * and OnComposed updates the cage and plays the effect. Success, error and lost link all lead to
 * End, which unlocks the window and queues a Refit for the equipment taken off. A Refit waits in
 * _refits until the backpack holds its pieces, then sends the wear requests.
 */
namespace Game.Features.Pets;

/// <content>
/// Mixes the two. Their equipment comes off first, and goes onto the new pet once it is back in the backpack, or onto its old
/// owners when nothing has come of it.
/// </content>
public sealed partial class PetMixController
{
    const string MixEffect = "Common/Eff_game/Eff_UI_intensify_PetMix";
    const float EffectSeconds = 1.9f;

    readonly List<Refit> _refits = [];
    /// <summary>
    /// Not null while an attempt runs; a second mix, picking a parent and locking are refused until
    /// End clears it.
    /// </summary>
    Attempt? _attempt;

    /// <summary>Covers the window during an attempt.</summary>
    [FromFile] public SceneObject lockGo;

    void onMixBtn()
    {
        if (_attempt is not null || Latest(PositivePet) is not { } yang || Latest(NegativePet) is not { } yin || _resultPet is not { pet: { } species } result)
            return;
        var skills = skillList.Where(static cell => cell is { GetData: not null, IsSelected: true }).Select(static cell => cell.GetData!.skillSeriesId).ToList();
        if (skills.Count == 0)
            TipManager.AddGreenTip(I18nMessagesManager.gettext("请选择技能"));
        else if (skills.Count > MostSkills(species))
            TipManager.AddGreenTip(AppUtils.toText(I18nMessagesManager.gettext("{}只能有{}系技能"), result.name, Number(MostSkills(species))));
        else if (HasRoomFor(yang.equipmentDtos.Count + yin.equipmentDtos.Count))
        {
            lockGo.Active = true;
            // The attempt keeps its own copy of the choices, since the replies come later. The
            // lock is sent only when the chosen result is of the locked pet's species; otherwise
            // it goes out as an empty id.
            _attempt = new(yang, yin, result, string.Join(';', skills), _lockPet?.petId == result.petId ? _lockPet.id : "", _resultNature, intimateCheckbox.IsTicked);
            TakeOff(_attempt, [.. new[] { yang, yin }.Where(static pet => pet.equipmentDtos.Count > 0)]);
        }
    }

    /// <summary>After an attempt that failed a parent wears other things than when it was picked.</summary>
    static PetDto? Latest(PetDto? parent) => parent is null ? null : PetCageModel.Instance.GetPetDto(parent.id);

    /// <summary>
    /// With nothing to take off even a full backpack will do. Otherwise the tip names the
    /// shortfall: 5 pieces with 48 of 50 places used give 5 + 48 - 50 = 3.
    /// </summary>
    static bool HasRoomFor(int pieces) => pieces == 0 || AppUtils.JudgePackct(pieces, AppUtils.toText(
        I18nMessagesManager.gettext("还需要{}格背包空间，以存放卸下来的装备"),
        Number(pieces + PacketModel.Instance.getItemCount() - PacketModel.Instance.getCapability())));

    void TakeOff(Attempt attempt, List<PetDto> dressed)
    {
        // Each success calls this again with the rest of the list, so the mix is requested only
        // once no dressed parent is left. Two bare parents go straight to Compose.
        if (dressed is not [var pet, ..])
        {
            Compose(attempt);
            return;
        }
        // Noted before the request, because the pet's record no longer lists these pieces
        // afterwards and a refit needs their slots.
        var worn = pet.equipmentDtos.ToDictionary(static piece => piece.uniqueId, static piece => piece.partType);
        Send(attempt, PetEquipmentService.takeoff(pet.id, string.Join(',', worn.Keys)), I18nMessagesManager.gettext("脱下装备"), reply =>
        {
            // Recorded only on success. If the second parent's takeoff fails, End gives back just
            // what the first one had worn.
            attempt.TakenOff.Add((pet.id, worn));
            if (reply is PetDto bare)
                PetCageModel.Instance.UpDatePet(bare);
            TakeOff(attempt, dressed[1..]);
        }, _ =>
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("妖灵脱下装备出错,合成失败"));
            End(attempt, null);
        });
    }

    void Compose(Attempt attempt) => Send(
        attempt,
        PetService.petCompose(
            attempt.Yin.id, attempt.Yang.id, attempt.Skills, $"{attempt.Result.petId};{attempt.Result.degree}", attempt.Locked, attempt.Nature, attempt.PaysIntimacy),
        I18nMessagesManager.gettext("妖灵合成"), reply => OnComposed(attempt, reply as PetComposeResultDto), error =>
        {
            TipManager.ShowError(error);
            End(attempt, null);
        });

    void OnComposed(Attempt attempt, PetComposeResultDto? reply)
    {
        // Stays null when the mix fails, and End then dresses the parents again instead of a new
        // pet.
        PetDto? child = null;
        if (reply is { success: true })
        {
            PetCageModel.Instance.removePet(reply.removePlayerPetIds);
            if (reply.addPlayerPets is { } added)
            {
                PetCageModel.Instance.addPet(added.pets);
                child = added.pets.FirstOrDefault();
                added.lineupPets.ForEach(PlayerModel.Instance.addLineupPet);
                PlayerModel.Instance.UpdatePetInfo();
            }
            if (child is not null)
                PetCageModel.Instance.CurrPet = child;
            ProxyPlayEffectModule.PlayEff(MixEffect, () =>
            {
                if (child?.pet is { } species)
                    ProxyPetGetModule.OpenAndStart(species, null);
            }, EffectSeconds, false);
        }
        else
        {
            ProxyPlayEffectModule.PlayEff(MixEffect, static () => { }, EffectSeconds, false);
            TipManager.AddGreenTip(AppUtils.toText(I18nMessagesManager.gettext("合成妖灵[{}]失败"), attempt.Result.name));
        }
        // The material is reported as spent after a failed mix as well. It is read here, before
        // Reset clears the choices.
        if (_itemDto?.item is { } material)
            TipManager.AddRedTip(AppUtils.toText(I18nMessagesManager.gettext("消耗{}x{}"), material.name, Number(_itemCount)));
        End(attempt, child);
        if (!IsDestroyed)
            Reset();
    }

    /// <summary>Ends the attempt when the link breaks, too.</summary>
    void Send(Attempt attempt, GeneralRequest request, string tip, Action<GeneralResponse> onSuccess, Action<ErrorResponse> onError) =>
        ServiceRequestAction.requestServer(request, tip, onSuccess, onError, onLost: () => End(attempt, null));

    /// <param name="child">Wears from now on what its parents wore; without one they get it back.</param>
    void End(Attempt attempt, PetDto? child)
    {
        // Unlocking is tied to this attempt, so a late callback of an older one cannot release a
        // newer one.
        if (_attempt == attempt)
            _attempt = null;
        if (!IsDestroyed)
            lockGo.Active = false;
        if (attempt.TakenOff.Count == 0)
            return;
        _refits.Add(new(attempt.TakenOff, child));
        // Tried at once, since the pieces may already be back; if not, the next backpack update
        // tries again.
        OnPacketItemUpdate();
    }

    /// <summary>Dresses those whose equipment has come back.</summary>
    void OnPacketItemUpdate() => _refits.RemoveAll(static refit => refit.TryDress());

    sealed record Attempt(PetDto Yang, PetDto Yin, PetDto Result, string Skills, string Locked, int Nature, bool PaysIntimacy)
    {
        /// <summary>By pet: the pieces that it wore, and where.</summary>
        public List<(string Pet, Dictionary<string, int> Worn)> TakenOff { get; } = [];
    }

    sealed record Refit(List<(string Pet, Dictionary<string, int> Worn)> TakenOff, PetDto? Child)
    {
        /// <returns>False while pieces are missing.</returns>
        public bool TryDress()
        {
            // Gathers the pieces of both parents by unique id. If 3 and 2 came off and only 4 are
            // back, the refit stays in the queue and nothing is worn yet.
            var pieces = (PacketModel.Instance.getData() ?? []).FindAll(item => item.extra is EquipmentDto piece && TakenOff.Exists(pet => pet.Worn.ContainsKey(piece.uniqueId)));
            if (pieces.Count < TakenOff.Sum(static pet => pet.Worn.Count))
                return false;
            // A new pet takes what PetOutfit.Inherit picks from the whole pile, while old owners
            // get exactly their own pieces in their former slots.
            if (Child is not null)
                Wear(Child.id, PetOutfit.Inherit(Child, pieces));
            else
                foreach (var (pet, worn) in TakenOff)
                    Wear(pet, [.. pieces.Where(item => worn.ContainsKey(item.uniqueId)).Select(item => PetOutfit.Wear(item, worn[item.uniqueId]))]);
            // The refit leaves the queue once its requests are sent, whatever the server answers.
            return true;
        }

        static void Wear(string petId, List<string> places)
        {
            if (places.Count > 0)
                ServiceRequestAction.requestServer(PetEquipmentService.wear(petId, string.Join(',', places)), I18nMessagesManager.gettext("穿上装备"), static reply =>
                {
                    if (reply is PetDto pet)
                        PetCageModel.Instance.UpDatePet(pet);
                });
        }
    }
}
