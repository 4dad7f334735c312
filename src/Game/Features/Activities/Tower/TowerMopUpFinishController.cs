/*
 * Shows the outcome of an automatic climb: the floor reached, the experience and coins, and the
 * pets and goods won. SetMopUpFinishData does it all from one TowerAutoGameDto and tells
 * TowerModel that the prizes have been seen. ExperienceOf builds the text, with a line for each
 * pet in the lineup, where pets on the bench get a share of the full gain.
 */
using System.Globalization;
using System.Text;
using Game.Goods;
using Game.Model;
using Game.UI;

namespace Game.Features.Activities;

/// <summary>What the pets have won in the tower by themselves.</summary>
public sealed class TowerMopUpFinishController : Component
{
    /// <summary>Shares are ten-thousandths.</summary>
    const decimal Whole = 10000;

    [FromFile] public Label rewardLbl;
    [FromFile] public Label towerIdLbl;
    [FromFile] public Grid rewardGoodTable;

    /// <summary>Says that there are no goods.</summary>
    [FromFile] public Label nothing;

    /// <summary>
    /// Pets come before goods, and goods go up by quality. Rewards whose item is not a QVItem get
    /// no cell; ExperienceOf reads the experience and coins from the same list.
    /// </summary>
    public void SetMopUpFinishData(TowerAutoGameDto dto)
    {
        TowerModel.Instance.TellPrizes(wait: false);
        towerIdLbl.Text = $"{I18nMessagesManager.gettext("本次扫到[2aff00]")}{dto.towerId}{I18nMessagesManager.gettext("[-]层:")}";
        rewardLbl.Text = ExperienceOf(dto);
        var cells = new CellList<TrophyItemCell>(rewardGoodTable, "Prefabs/Module/BattleReport/TrophyItemCellPrefab");
        List<object> things =
        [
            .. dto.rewardPets.Select(static id => id.ToString(CultureInfo.InvariantCulture)),
            .. dto.rewardItems.Where(static item => item.item is QVItem).OrderBy(static item => ((QVItem)item.item!).quality),
        ];
        nothing.Node.Active = things.Count == 0;
        // The list mixes two kinds of thing: an ItemDto is a reward item, and the rest must be pet
        // ids as strings, or the cast throws.
        cells.Fill(things, static (cell, thing) =>
        {
            if (thing is ItemDto item)
                cell.setItemData(item);
            else
                cell.setPetData((string)thing);
        });
    }

    static string ExperienceOf(TowerAutoGameDto dto)
    {
        var player = PlayerModel.Instance;
        var experience = player.IsAtTopGrade ? I18nMessagesManager.gettext("等级已达上限") : $"{Count(QVVirtualItem.VirtualItemEnum_EXP)}";
        // A colour opened at the end of one piece is closed by the [-] in a later one, so the
        // pieces have to stay in this order.
        var text = new StringBuilder(I18nMessagesManager.gettext("人物经验:[2aff00] + ")).Append(experience)
            .Append(I18nMessagesManager.gettext("\n[-]获得铜贝: [2aff00] + ")).Append(Count(QVVirtualItem.VirtualItemEnum_SLIVER)).Append("[-]\n");
        if (player.getLineupDto() is not { } lineup)
            return text.ToString();
        // Decimal keeps fractions exact: with a gain of 25 and a share of 5000, a bench pet gets
        // 25 * 5000 / 10000 = 12.5.
        decimal share = GameRules.GetStaticConfigValue(QVStaticConfigs.BENCH_PET_EXP_FACTOR, 0);
        foreach (var pet in lineup.first)
            AddPet(pet.Pet, Count(QVVirtualItem.VirtualItemEnum_PETEXP));
        foreach (var pet in lineup.bench)
            AddPet(pet.Pet, Count(QVVirtualItem.VirtualItemEnum_PETEXP) * share / Whole);
        return text.ToString();

        // A reward that is missing counts as 0; if an item is listed twice, the last entry holds
        // and nothing is added up.
        int Count(int item) => dto.rewardItems.FindLast(entry => entry.itemId == item)?.itemCount ?? 0;

        void AddPet(PetDto? pet, decimal gain)
        {
            // Empty places in the lineup get no line; a pet without room for more experience gets
            // a note in place of the number.
            if (pet is null)
                return;
            text.Append(I18nMessagesManager.gettext(pet.name));
            if (PetExperience.GetPetRoom(pet) == 0)
                text.Append(I18nMessagesManager.gettext(":[2aff00] + 经验已经达到上限[-]\n"));
            else
                text.Append(CultureInfo.InvariantCulture, $":[2aff00] + {gain}[-]\n");
        }
    }

    void OnClickSureBtn() => ProxyTowerModule.CloseMopUpView();
}
