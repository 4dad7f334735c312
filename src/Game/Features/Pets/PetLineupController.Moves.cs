using Game.Model;

namespace Game.Features.Pets;

/// <content>What the player's clicks do to the lines.</content>
public sealed partial class PetLineupController
{
    /// <summary>What has been clicked first, and stays marked until the next move.</summary>
    LineupBox? _selected;

    void OnPetLineupCellClicked(string? petId, int index, bool isFirst)
    {
        if (index == -1)
        {
            Log.Error("index_ == -1 ");
            return;
        }
        var box = new LineupBox(isFirst ? mFirst : mBench, index, isFirst);
        if (_selected is { } selected)
        {
            if (petId is null || petId != selected.Element.petId)
            {
                selected.Exchange(box);
                Commit();
            }
        }
        else if (petId is null)
            ChoosePet(box, freed: 0, pet => Fill(box, pet, isReplaced: false));
        else
        {
            _selected = box;
            board.Mark(box.Element.volume, index, isFirst);
        }
    }

    /// <param name="freed">The boxes that become free with the choice.</param>
    void ChoosePet(LineupBox box, int freed, Action<PetDto> choose)
    {
        if (box.Line.totalVolume - freed >= LineupEntries.Room)
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("人口已满,不能在有妖灵上阵"));
            return;
        }
        var before = box.Element;
        ProxyChosePet.Open(
            Cage.getPets().FindAll(pet => !IsExistInPetLineup(pet.id)),
            (pet, _) =>
            {
                // Meanwhile the server may have put another pet there, or this one elsewhere.
                if (pet is not null && !IsDestroyed && box.Element == before && !IsExistInPetLineup(pet.id))
                    choose(pet);
            },
            true, I18nMessagesManager.gettext("点击头像上阵"));
    }

    void Fill(LineupBox box, PetDto pet, bool isReplaced)
    {
        if (CheckPetGold(pet) && !(isReplaced && SpeciesOf(box.Element) == pet.petId))
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("已经有一个同名神灵上阵了"));
            return;
        }
        var population = pet.pet?.population ?? 1;
        if (isReplaced)
            box.Line.Replace(pet.id, population, box.Index);
        else
            box.Line.Place(pet.id, population, box.Index);
        Commit();
    }

    void OnClickChangeBtn()
    {
        if (Chosen() is { } selected)
            ChoosePet(selected, selected.Element.volume, pet => Fill(selected, pet, isReplaced: true));
    }

    void OnCancelPetButtonClicked()
    {
        if (Chosen() is not { } selected)
            return;
        if (selected.IsFirst && mFirst.totalVolume == selected.Element.volume)
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("首发不能是空"));
            ClearExchangeData();
            return;
        }
        selected.Line.Remove(selected.Index);
        Commit();
    }

    /// <summary>The pet that a button is to move. Who has chosen none is told to.</summary>
    LineupBox? Chosen()
    {
        if (_selected is null)
            TipManager.AddRedTip(I18nMessagesManager.gettext("请选择宠物"));
        return _selected;
    }

    /// <summary>There may be only one god of a kind.</summary>
    bool CheckPetGold(PetDto petdto) =>
        petdto.pet is { variety: Pet.VarietyType_God } && mFirst.elements.Concat(mBench.elements).Any(element => SpeciesOf(element) == petdto.petId);

    static int SpeciesOf(PetLineupElement element) => element.petId is { } id ? Cage.GetPetDto(id)?.petId ?? 0 : 0;

    void ClearExchangeData()
    {
        _selected = null;
        board.Mark(0);
    }
}
