/*
 * Shows one floor of the tower, with its guard, monsters and drops, beside a glimpse of the floor
 * above. SetDataAndCheckAutoGameState is the way in: SetUp stores the TowerDto in _tower and draws
 * the floor, then the climb's state is picked up and the buttons are drawn. Later changes arrive
 * through events of TowerModel, TowerUIInfoModel and LinkLoss, which OnCreated joins and
 * OnDestroyed leaves. _tower is the caller's own object, not a copy, so what is written to it here
 * is seen by the other tower screens that hold it.
 */
using Game.Assets;
using Game.Features.MainWindow;
using Game.Goods;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Activities;

/// <summary>A floor of the tower with its monsters, and the next one above it. The player fights here, or lets his pets climb by themselves.</summary>
public sealed partial class TowerChallengeViewContent : Component, IActivityScreen
{
    /// <summary>
    /// Floors 5, 10, 15 and so on carry the reward sign.
    /// </summary>
    const int FloorsToReward = 5;

    /// <summary>
    /// Null until the first SetUp; nearly everything else here reads it.
    /// </summary>
    TowerDto _tower = null!;
    CellList<TrophyItemCell> _drops = null!;

    [FromFile] public Label leftTowerCountLbl;
    [FromFile] public Label leftNextCountLbl;
    [FromFile] public Label rightTowerCountLbl;
    [FromFile] public Label npcMonsterLbl;
    [FromFile] public TextureWidget currentPetFace;
    [FromFile] public TextureWidget nextPetFace;
    [FromFile] public SceneObject _curRewardSprite;
    [FromFile] public SceneObject _nextRewardSprte;
    [FromFile] public Grid dropOutTable;
    [FromFile] public ScrollView Drops;

    /// <summary>Shown anew on each floor.</summary>
    [FromFile] public SceneObject effectParentPanel;

    /// <summary>Rows of monsters are named in the difficulties' order.</summary>
    int Row => _tower.difficultyType == Tower.DifficultyType_Hard ? 1 : 0;

    public void SetDataAndCheckAutoGameState(TowerDto _towerDto, int _towerId)
    {
        // On false the player has already been sent back to the entry view, so there is no floor
        // to count down or draw buttons for.
        if (!SetUp(_towerDto, _towerId))
            return;
        // Picks up a climb where it stands: autoGameRemainms holds seconds, so 35 becomes 35,000
        // milliseconds. A climb that has stopped has its report fetched instead.
        if (_tower.towerState == TowerDto.TowerState_AUTOGAME)
            CountDown(_tower.autoGameRemainms * 1000L);
        else if (_tower.towerState == TowerDto.TowerState_STOP)
            ProxyTowerModule.ServiveUpMopUpData();
        ShowState();
    }

    public void CloseAndReturnDofuView()
    {
        ProxyTowerModule.CloseChallengeViewName();
        ProxyMainModule.Open(true);
    }

    protected override void OnCreated()
    {
        // Must exist before the events are joined, because their handlers lead to SetUp, which
        // fills it.
        _drops = new(dropOutTable, "Prefabs/Module/BattleReport/TrophyItemCellPrefab");
        var tower = TowerModel.Instance;
        tower.CallUpdateTowerCount += UpdateTowerCount;
        tower.UpdateTowerLevel += UpdateTowerLevel;
        tower.callBackStopAuto += CallBackStopAuto;
        tower._callBackUpdateTowerState += UpdateTowerGoldState;
        TowerUIInfoModel.Instance.Loaded += Renew;
        LinkLoss.Current.Lost += StopWaiting;
    }

    protected override void OnDestroyed()
    {
        // The models outlive the view, so each subscription made in OnCreated has its counterpart
        // here; one added there needs one here too.
        var tower = TowerModel.Instance;
        tower.CallUpdateTowerCount -= UpdateTowerCount;
        tower.UpdateTowerLevel -= UpdateTowerLevel;
        tower.callBackStopAuto -= CallBackStopAuto;
        tower._callBackUpdateTowerState -= UpdateTowerGoldState;
        TowerUIInfoModel.Instance.Loaded -= Renew;
        LinkLoss.Current.Lost -= StopWaiting;
        // The manager holds the countdowns by name and would go on writing to labels of a
        // destroyed view.
        CoolDownManager.Instance.CancelCoolDown(FloorCountdown);
        CoolDownManager.Instance.CancelCoolDown(WaitCountdown);
    }

    /// <summary>The server has told of the tower anew: the pets may have climbed on while the link was lost.</summary>
    void Renew(TowerDto tower)
    {
        // Floor 0 means that no climb has been begun, so the player has to choose one. Otherwise
        // the whole way in is taken again, which also sets the countdown right.
        if (tower.towerId == 0)
            ProxyTowerModule.OpenEntryView(tower);
        else
            SetDataAndCheckAutoGameState(tower, tower.towerId);
    }

    /// <returns>False when the tower has no such floor; the player then chooses again.</returns>
    bool SetUp(TowerDto tower, int floor)
    {
        _tower = tower;
        // Has to come before tower.tower is read, so that the row belongs to the new floor.
        TowerModel.SetFloor(tower, floor);
        if (tower.tower is not { } row)
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("您已经通关过一次最顶层，请重新选择！"));
            ReturnEntryView();
            return false;
        }
        // Null on the top floor; the upper half then shows only the notice that more floors will
        // come.
        var next = DataCache.getDtoByCls<Tower>(floor + 1);
        leftTowerCountLbl.Text = NameOf(floor);
        rightTowerCountLbl.Text = Texts.toText(I18nMessagesManager.gettext("第{}层"), $"{floor}");
        leftNextCountLbl.Text = next is null ? I18nMessagesManager.gettext("更多层数开放,敬请期待") : NameOf(floor + 1);
        nextPetFace.Node.Active = next is not null;
        // On floor 9 this is off and the next one's sign is on, since 9 % 5 is 4 and 10 % 5 is 0.
        _curRewardSprite.Active = floor % FloorsToReward == 0;
        _nextRewardSprte.Active = next is not null && (floor + 1) % FloorsToReward == 0;
        ShowFace(currentPetFace, row);
        if (next is not null)
            ShowFace(nextPetFace, next);
        ShowMonsters(row);
        effectParentPanel.Active = false;
        effectParentPanel.Active = true;
        return true;
    }

    static string NameOf(int floor) => Texts.toText(I18nMessagesManager.gettext("第 {} 层"), $"{floor}");

    /// <summary>
    /// Only monsters that are pets take a colour, by their quality; the rest keep the label's own.
    /// </summary>
    static string NameOf(Monster monster) =>
        monster.pet is { } species ? Texts.createColorText(I18nMessagesManager.gettext(monster.name), AppUtils.GetColorByPetQuality(species)) : I18nMessagesManager.gettext(monster.name);

    /// <summary>
    /// Row picks the guard for the difficulty. A list too short for it gives id 0 rather than an
    /// exception, and callers must be ready for null.
    /// </summary>
    Npc? GuardOf(Tower row) => DataCache.getDtoByCls<Npc>(row.npcMonsterId.ElementAtOrDefault(Row));

    void ShowFace(TextureWidget face, Tower row)
    {
        // The size is noted before loading and put back afterwards, so that the picture can't
        // change the measures of the widget.
        var (size, guard) = (face.Size, GuardOf(row));
        // The guard's style is text that holds a pet's number; no guard, or a text that is no
        // number, gives 0.
        var pet = int.TryParse(guard?.style, out var style) ? style : 0;
        PetFaceIcon1Loader.LoadToUITexture(face, pet, guard is NpcMonster monster && Chief.Leads(monster, pet));
        face.Size = size;
    }

    /// <summary>Names those who fight on the floor, and what they may leave behind.</summary>
    void ShowMonsters(Tower row)
    {
        // The guard stands for the whole fight: its tollgateId leads to the monsters. With any
        // other kind of Npc both names and drops are emptied, so nothing of the last floor stays.
        var monsters = GuardOf(row) is NpcMonster guard ? SpecialDataHandler.GetMonster(guard.tollgateId) ?? [] : [];
        npcMonsterLbl.Text = string.Join(I18nMessagesManager.gettext(" ", "between names"), monsters.Select(NameOf));
        // An item that several monsters leave is shown once: drops 3, 4 and 4, 5 give 3, 4, 5. The
        // ItemDto is made only to fill a cell, and ids without a known item are left out.
        _drops.Fill(
            monsters.SelectMany(static monster => monster.fallItem?.itemId ?? []).Distinct().Select(static id => new ItemDto { itemId = id }).Where(static item => item.item is not null),
            static (cell, item) => cell.setItemData(item));
        Drops.Reset();
    }

    void ClickChoseAgainBtn()
    {
        // A climb has to be stopped first, for ReturnEntryView sets the floor back to 1.
        if (_tower.towerState == TowerDto.TowerState_AUTOGAME)
            TipManager.AddRedTip(I18nMessagesManager.gettext("正在扫荡无法重新选择"));
        else
            ReturnEntryView();
    }

    void ReturnEntryView()
    {
        TowerModel.SetFloor(_tower, 1);
        ProxyTowerModule.OpenEntryView(_tower);
    }

    void OnClickCloseBtn()
    {
        // A player who came from the window is taken back to it; otherwise closing the floor is
        // enough.
        if (ProxyTowerModule.IsFromWindow)
            CloseAndReturnDofuView();
        else
            ProxyTowerModule.CloseChallengeViewName();
    }

    void OnShowHelp() => AppUtils.ShowHelpWindow(Known.HelpDesc.Tower);

    void OnClickRankBtn() => ProxyTowerModule.OpenRankingView(_tower);
}
