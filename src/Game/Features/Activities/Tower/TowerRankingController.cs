/*
 * Loads the tower's ranking from the server and shows it as coloured rows, with the player's own
 * place in a separate label. GetTowerRankingData starts the request and hands the answer to Show,
 * together with the tower record, which helps to word the place of a player who isn't listed. Each
 * row is a TowerRankingItem that colours itself by rank.
 */
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Activities;

/// <summary>Who has climbed highest, and the player's own place.</summary>
public sealed class TowerRankingController : Component
{
    /// <summary>
    /// Built in OnCreated, which has to come before an answer reaches Show.
    /// </summary>
    CellList<TowerRankingItem> _rows = null!;

    [FromFile] public Label m_RankingLbl;
    [FromFile] public Grid rankingItemTableObj;

    /// <summary>Says why the list is empty.</summary>
    [FromFile] public Label noRankDtoLbl;

    /// <summary>
    /// If the request fails, the label for an empty list says that there is no data.
    /// </summary>
    public void GetTowerRankingData(TowerDto towerDto) => ServiceRequestAction.requestReadOnly(TowerService.topRankList(), "getting towerrankingList",
        list => Show(list.ranks, towerDto), undo: () => noRankDtoLbl.Text = I18nMessagesManager.gettext("暂无数据"), refused: TipManager.ShowError, owner: this);

    protected override void OnCreated() => _rows = new(rankingItemTableObj, "Prefabs/Module/TowerPrefab/TowerRankingItem");

    void Show(List<TowerRankDto> ranks, TowerDto tower)
    {
        noRankDtoLbl.Text = ranks.Count > 0 ? "" : I18nMessagesManager.gettext("暂时无人入榜");
        _rows.Fill(ranks, static (item, rank) => item.SetTowerRankItemData(rank));
        // The player is found by id; an entry without playerDto doesn't match and is passed over.
        var own = ranks.Find(static rank => rank.playerDto?.id == PlayerModel.Instance.GetPlayerId());
        // Four cases: a listed player sees his rank; with an empty list he has none; if others are
        // listed and he has won a floor in some difficulty, he is told that he is beyond 20th
        // place; otherwise he has none.
        m_RankingLbl.Text = own is not null ? I18nMessagesManager.gettext("[549686]我的排名: [ffffff]") + own.rank
            : I18nMessagesManager.gettext(ranks.Count == 0 ? "[549686]我的排名：无"
                : tower.historyTop.Exists(static floor => floor > 0) ? "[549686]我的排名: 20名以后" : "[549686]我的排名: 无");
    }

    void OnCloseBtn() => ProxyTowerModule.CloseRankingView();
}

/// <summary>A climber in the list; the first three have colours of their own.</summary>
public sealed class TowerRankingItem : Component
{
    /// <summary>
    /// The rank itself is the index, and index 0 holds the plain colour for the rest. Rank 2 gets
    /// bc7bff, while rank 4 lies past the end, gives null and falls back to ffffff.
    /// </summary>
    static readonly string[] Colours = ["ffffff", "ffc939", "bc7bff", "4cadff"];

    [FromFile] public Label rankingNum;
    [FromFile] public Label playerNameLbl;
    [FromFile] public Label playerGradeLbl;
    [FromFile] public Label fightingLbl;
    [FromFile] public Label passCountLbl;

    public void SetTowerRankItemData(TowerRankDto rank)
    {
        var colour = Colours.ElementAtOrDefault(rank.rank) ?? Colours[0];
        rankingNum.Text = Texts.createColorText($"{rank.rank}", colour);
        playerNameLbl.Text = Texts.createColorText(rank.playerDto?.nickname ?? "", colour);
        playerGradeLbl.Text = Texts.createColorText($"{rank.playerDto?.grade}", colour);
        fightingLbl.Text = Texts.createColorText($"{rank.combatPower}", colour);
        passCountLbl.Text = Texts.createColorText($"{rank.top}", colour);
    }
}
