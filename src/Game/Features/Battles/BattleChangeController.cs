/*
 * Exchanges places in the line-up by pairs of clicks and sends the result to the battle. The board
 * reports clicks to OnPetLineupCellClicked: the first on a pet is kept in _from, the second swaps
 * both places in mFirst and mBench and redraws. OnClickChangeSite checks the first row against the
 * running battle, sends both rows and closes; OnClickCancel closes without sending.
 */
using Game.Battle;
using Game.Features.Pets;
using Game.Model;

namespace Game.Features.Battles;

/// <summary>Lets the player's pets take each other's places during a battle. Nothing counts before he confirms it.</summary>
public sealed class BattleChangeController : Component
{
    /// <summary>The pet that was clicked first.</summary>
    LineupBox? _from;

    [FromFile] public PetLineupBoard board;

    public PetLineupModel mFirst { get; private set; } = PetLineupModel.Of(null);

    public PetLineupModel mBench { get; private set; } = PetLineupModel.Of(null);

    static PetCageModel Cage => PetCageModel.Instance;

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
            // An empty place is a valid second click, but the same pet again changes nothing and
            // stays selected.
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

    public void OnClickChangeSite()
    {
        var battle = BattleController.Current;
        // A pet without a unit in the battle doesn't count as alive. Without a battle nothing
        // matches, so battle can't be null further down.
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
        // Each row falls back to the stored line-up on its own when the model has no list for it.
        var (lineup, stored) = (BattleChangeModel.instance, PlayerModel.Instance.getLineupDto());
        (mFirst, mBench) = (PetLineupModel.Of(lineup.firstLineUpList ?? stored?.first), PetLineupModel.Of(lineup.secondLineUpList ?? stored?.bench));
        board.Clicked = OnPetLineupCellClicked;
        board.Layout(mFirst, mBench);
    }

    void Commit()
    {
        _from = null;
        board.Mark(0);
        board.Layout(mFirst, mBench);
    }

    /// <summary>
    /// Empty places and pets unknown to the cage are left out, but positions keep the gaps: pets in
    /// places 0 and 2 are sent as 0 and 2.
    /// </summary>
    static List<LineupPetDto> RowOf(PetLineupModel line) =>
    [
        .. from place in line.elements.Index()
           let pet = place.Item.petId is { } id ? Cage.GetPetDto(id) : null
           where pet is not null
           select new LineupPetDto { petDto = pet, position = place.Index, aiId = pet.aiId },
    ];
}
