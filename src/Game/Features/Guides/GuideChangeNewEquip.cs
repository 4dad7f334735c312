using Game.Features.MainWindow;
using Game.Features.Pets;
using Game.Model;
using static Game.Features.Guides.GuideTargets;

namespace Game.Features.Guides;

/// <summary>The player has got a piece of equipment that one of his pets should wear.</summary>
public sealed class GuideChangeNewEquip : BaseGuideIconTipAction
{
    PackItemDto? _equip;
    bool _isWaiting = true;

    static PetCageModel Pets => PetCageModel.Instance;

    /// <summary>The pet that gains most from a piece: one of the line-up without such a piece, else with a worse one, else any other without.</summary>
    public static PetDto? GetGuidePetDto(PackItemDto item)
    {
        if (item.item is not Equipment row || PlayerModel.Instance.GetPlayer().lineupDto is not { } lineup)
            return null;
        var (first, bench) = (PetsOf(lineup.first), PetsOf(lineup.bench));
        PetDto? chosen = null;
        foreach (var part in row.partType.Split(','))
        {
            if (!int.TryParse(part, out var place))
                continue;
            var grade = PetExperience.GetPetNeedGradeByEquipmentPart(place);
            chosen = first.Find(IsBare) ?? chosen ?? bench.Find(IsBare) ?? first.Find(IsWorse) ?? bench.Find(IsWorse) ?? Pets.getOffLinePets().Find(IsBare);

            bool IsBare(PetDto pet) => Gains(pet) && !FindPartType(pet, item);
            bool IsWorse(PetDto pet) => Gains(pet) && CheckBetterEquip(pet, item);
            // The button to which he is led has to do something.
            bool Gains(PetDto pet) => pet.grade >= grade && PetOutfit.Choose(pet, [item]).Count > 0;
        }
        return chosen;
    }

    /// <summary>The pet wears something where the piece belongs.</summary>
    public static bool FindPartType(PetDto pet, PackItemDto item) => WornLike(pet, item) is not null;

    /// <summary>The piece is better than what the pet wears there.</summary>
    public static bool CheckBetterEquip(PetDto pet, PackItemDto item) => item.item is Equipment row && WornLike(pet, item) is { } worn
        && (row.levelLowerLimit, row.quality).CompareTo((worn.levelLowerLimit, worn.quality)) > 0;

    public void SetGuideEquip(PackItemDto item) => _equip = item;

    /// <summary>The pane to which the guide has brought the player itself does not end it.</summary>
    public override void DestroyIt()
    {
        RemoveIcon();
        if (_isWaiting)
            Finish();
    }

    protected override void DoExcute() => AddGuideTip("GuideChangeEquipButton", nameof(OnGuideChangeEquip));

    static List<PetDto> PetsOf(List<LineupPetDto> team) => [.. team.Select(static place => place.Pet).OfType<PetDto>()];

    static Equipment? WornLike(PetDto pet, PackItemDto item) =>
        pet.equipmentDtos.Find(worn => worn.equipment?.partType == (item.item as Equipment)?.partType)?.equipment;

    void OnGuideChangeEquip() => Open(PutOn, stays: true);

    void PutOn()
    {
        // It may have been sold or put on since, and others may have come.
        var pieces = (PacketModel.Instance.getData() ?? []).OrderByDescending(piece => piece.itemId == _equip?.itemId);
        if (pieces.Select(GetGuidePetDto).FirstOrDefault(static pet => pet is not null) is not { } pet)
        {
            TipManager.AddGreenTip(I18nMessagesManager.gettext("您的妖宠暂不需要更换装备"));
            Finish();
            return;
        }
        _isWaiting = false;
        Pets.CurrPet = pet;
        ProxyMainModule.OpenPetEquipment();
        End(Buttons.PutOnEquipment, "点击更换更好的装备");
    }
}
