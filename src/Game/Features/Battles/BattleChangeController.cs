using Game.Battle;
using Game.Features.Pets;
using Game.Model;

namespace Game.Features.Battles;

/// <summary>
/// Lets the player's pets take each other's places during a battle, and others of his cage theirs. Nothing counts before he
/// confirms it.
/// </summary>
public sealed class BattleChangeController : Component
{
    /// <summary>The pet that was clicked first.</summary>
    LineupBox? _from;

    bool _isChoosing;

    [FromFile] public PetLineupBoard board;

    public PetLineupModel mFirst { get; private set; } = PetLineupModel.Of(null);

    public PetLineupModel mBench { get; private set; } = PetLineupModel.Of(null);

    static PetCageModel Cage => PetCageModel.Instance;

    IEnumerable<PetLineupElement> Elements => mFirst.elements.Concat(mBench.elements);

    public void OnPetLineupCellClicked(string? petId, int index, bool isFirst)
    {
        if (index == -1)
        {
            Log.Error("index_ == -1 ");
            return;
        }
        var box = new LineupBox(isFirst ? mFirst : mBench, index, isFirst);
        if (_from is { } from)
        {
            if (petId is null || petId != from.Element.petId)
            {
                from.Exchange(box);
                Commit();
            }
        }
        else if (petId is not null)
        {
            _from = box;
            board.Mark(box.Element.volume, index, isFirst);
        }
    }

    /// <summary>Offers the pets of the cage that have room in the place of the chosen one.</summary>
    public void OnClickChangeBtn()
    {
        if (_from is not { } chosen)
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("请选择宠物"));
            return;
        }
        var room = chosen.Element.volume - chosen.Line.totalVolume + LineupEntries.Room;
        var tips = room switch
        {
            1 => I18nMessagesManager.gettext("能选择小型妖灵上阵"),
            2 => I18nMessagesManager.gettext("能选择小型,中型妖灵上阵"),
            _ => I18nMessagesManager.gettext("能选择小型,中型,大型妖灵上阵"),
        };
        _isChoosing = true;
        ProxyChosePet.Open(
            Cage.getPets().FindAll(pet => Population(pet) <= room && !mFirst.Holds(pet.id) && !mBench.Holds(pet.id)), (pet, _) => Replace(chosen, pet), true, tips);
    }

    public void OnClickChangeSite()
    {
        var battle = BattleController.Current;
        if (!Array.Exists(mFirst.elements, element => element.petId is { } id && battle?.Units.GetMonsterFromSoldierID(id) is { } unit && !unit.IsDead()))
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("首发妖灵不能全部死亡"));
            return;
        }
        battle!.Lineups.SendSwitchPetRequest(RowOf(mFirst), RowOf(mBench), PetLineupManager.TextOf(mFirst, mBench));
        ProxyBattleChangeModule.Close();
    }

    public void OnClickCancel() => ProxyBattleChangeModule.Close();

    protected override void OnCreated()
    {
        var (lineup, stored) = (BattleChangeModel.instance, PlayerModel.Instance.getLineupDto());
        (mFirst, mBench) = (PetLineupModel.Of(lineup.firstLineUpList ?? stored?.first), PetLineupModel.Of(lineup.secondLineUpList ?? stored?.bench));
        board.Clicked = OnPetLineupCellClicked;
        board.Layout(mFirst, mBench);
    }

    /// <summary>The battle may go on while the player still looks for a pet.</summary>
    protected override void OnDestroyed()
    {
        if (_isChoosing)
            ProxyChosePet.Close();
    }

    void Replace(LineupBox old, PetDto? pet)
    {
        _isChoosing = false;
        if (IsDestroyed || pet is null)
            return;
        if (pet.pet is { variety: Pet.VarietyType_God } && Elements.Any(element => element.petId is { } id && Cage.GetPetDto(id)?.petId == pet.petId))
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("已经有一个同名神灵上阵了"));
            return;
        }
        Substitute(old.Line.elements, old.Index, PetLineupElement.Of(pet.id, Population(pet)));
        Commit();
    }

    /// <summary>
    /// Puts a pet where another one was. Larger ones take the free boxes of the line, smaller ones leave some; all others
    /// stay.
    /// </summary>
    internal static void Substitute(PetLineupElement[] line, int index, PetLineupElement pet)
    {
        if (line[index].petId == pet.petId || line.Where(static element => element.HoldsPet).Sum(static element => element.volume) - line[index].volume + pet.volume > LineupEntries.Room)
            return;
        line[index] = pet;
        var boxes = line.Where(static element => element.status != PetLineupElement.Status_CanNotBePlaced).ToList();
        while (boxes.Sum(static element => element.volume) > LineupEntries.Room)
            boxes.RemoveAt(boxes.FindLastIndex(static element => !element.HoldsPet));
        while (boxes.Sum(static element => element.volume) < LineupEntries.Room)
            boxes.Add(PetLineupElement.Empty);
        for (var i = 0; i < line.Length; i++)
            line[i] = i < boxes.Count ? boxes[i] with { position = i } : PetLineupElement.Covered;
    }

    void Commit()
    {
        _from = null;
        board.Mark(0);
        board.Layout(mFirst, mBench);
    }

    static int Population(PetDto pet) => pet.pet?.population ?? 1;

    static List<LineupPetDto> RowOf(PetLineupModel line) =>
    [
        .. from place in line.elements.Index()
           let pet = place.Item.petId is { } id ? Cage.GetPetDto(id) : null
           where pet is not null
           select new LineupPetDto { petDto = pet, position = place.Index, aiId = pet.aiId },
    ];
}
