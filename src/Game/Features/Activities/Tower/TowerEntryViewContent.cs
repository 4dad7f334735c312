/*
 * Lets the player pick a difficulty and a starting floor, then asks the server for entry, or
 * offers a VIP another entry for gold when none is left. OnCreated has to run before SetUp,
 * because Choose fills the floor list that it builds, and SetUp has to hand over the record that
 * the event handlers read. Choose and SetTowerCountItem keep the choice in _difficulty and _floor,
 * which Enter sends. News from TowerModel, TowerUIInfoModel and PlayerModel ends in ShowCounts.
 * Both requests lock the challenge button and pass UnlockButton to free it.
 */
using Game.Features.MainWindow;
using Game.Features.Recharge;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Activities;

/// <summary>The foot of the tower: how hard the way up is to be, and on which floor it begins.</summary>
public sealed class TowerEntryViewContent : Component
{
    const string TowerItemName = "Prefabs/Module/TowerPrefab/Toweritem";

    /// <summary>A climb begins on every fifth floor from the first on, as far up as the player has been.</summary>
    const int Flight = 5;

    /// <summary>The bar ends there, and its pointer has gone so far for each floor.</summary>
    const float BarFloors = 100, distanceCount = 20;

    /// <summary>
    /// Renew replaces this record as a whole, while UpdateTowerCount and the answers to Enter and
    /// BuyEntry change it in place.
    /// </summary>
    TowerDto _tower = null!;
    CellList<TowerCountItem> _floors = null!;
    /// <summary>
    /// What Enter will ask for. A change of difficulty puts the floor back to 1, since each
    /// difficulty has a best floor of its own.
    /// </summary>
    int _difficulty, _floor;

    /// <summary>Before the player last asked to go up.</summary>
    int _entriesBefore;

    [FromFile] public Label remainCountLbl;
    [FromFile] public Label historyTopLbl;

    /// <summary>How often a VIP has bought another entry today.</summary>
    [FromFile] public Label vipLbl;

    [FromFile] public CheckBox CommonBtn;
    [FromFile] public CheckBox HardBtn;
    [FromFile] public Button BeginChallengeBtn;
    [FromFile] public Sprite Jdt;
    [FromFile] public SceneObject pointing;

    /// <summary>One for every fifth floor, along the bar.</summary>
    [FromFile] public List<TowerMark> TowerCountObj;

    /// <summary>Where the climb begins; opens the list of floors.</summary>
    [FromFile] public Label CurrentTowerCountLbl;

    [FromFile] public SceneObject DropOutPanel;
    [FromFile] public ScrollView DropList;
    [FromFile] public Grid Floors;

    /// <summary>Null for players who are none.</summary>
    static Vip? OwnVip => PlayerModel.Instance.isVip() ? PlayerModel.Instance.GetPlayer().vip?.vip : null;

    /// <summary>
    /// The price of the next purchase, hence the + 1: with A = 10, B = 5 and two entries bought,
    /// the third costs 10 + 5 * 3 = 25.
    /// </summary>
    int Price => GameRules.GetStaticConfigValue(QVStaticConfigs.VIP_SPECIAL_BUY_TOWER_CHALLENGE_FACTOR_A, 0)
        + GameRules.GetStaticConfigValue(QVStaticConfigs.VIP_SPECIAL_BUY_TOWER_CHALLENGE_FACTOR_B, 0) * (_tower.boughtChallengeTime + 1);

    public void SetUp(TowerDto towerDto)
    {
        _tower = towerDto;
        ShowCounts();
        Choose(Tower.DifficultyType_Easy);
    }

    protected override void OnCreated()
    {
        _floors = new(Floors, TowerItemName);
        TowerModel.Instance.CallUpdateTowerCount += UpdateTowerCount;
        TowerUIInfoModel.Instance.Loaded += Renew;
        PlayerModel.Instance.OnVipChanged += OnVipChanged;
    }

    protected override void OnDestroyed()
    {
        // Each subscription from OnCreated needs its counterpart here, or the models would go on
        // calling a view that is gone.
        TowerModel.Instance.CallUpdateTowerCount -= UpdateTowerCount;
        TowerUIInfoModel.Instance.Loaded -= Renew;
        PlayerModel.Instance.OnVipChanged -= OnVipChanged;
    }

    void OnVipChanged(VipDto vip) => ShowCounts();

    /// <summary>
    /// The server has told of the tower anew. The player is up there already when an entry was spent and that answer was lost; the
    /// record alone doesn't tell, as it names his last floor also while he chooses another one.
    /// </summary>
    void Renew(TowerDto tower)
    {
        // The chosen difficulty and floor stay as they are; just the counts are drawn again.
        _tower = tower;
        ShowCounts();
        // If there were 2 entries when he asked and the new record has 1, the entry was spent and
        // the climb opens at once. Until the first request _entriesBefore is 0, so no count of 0
        // or more passes this test.
        if (tower.towerId != 0 && tower.remainCount < _entriesBefore)
            ProxyTowerModule.OpenChallengeViewName(tower, tower.towerId);
    }

    void UpdateTowerCount(TowerNotify notify)
    {
        _tower.remainCount = notify.remainCount;
        ShowCounts();
    }

    void ShowCounts()
    {
        remainCountLbl.Text = $"{_tower.remainCount}";
        vipLbl.Text = OwnVip is { } vip
            ? $"{Texts.toText(I18nMessagesManager.gettext("【{}】当前购买次数 "), I18nMessagesManager.gettext(vip.name))}{_tower.boughtChallengeTime}/{vip.buyTowerChallengeTime}"
            : I18nMessagesManager.gettext("成为【Vip】可获得额外购买次数资格");
    }

    void OnClickEasyBtn() => Choose(Tower.DifficultyType_Easy);

    void OnClickHardBtn() => Choose(Tower.DifficultyType_Hard);

    void Choose(int difficulty)
    {
        _difficulty = difficulty;
        (difficulty == Tower.DifficultyType_Easy ? CommonBtn : HardBtn).IsTicked = true;
        // BestFloor gives 0 for a difficulty without a record and cuts off anything above the top
        // floor.
        var best = TowerModel.BestFloor(_tower, difficulty);
        historyTopLbl.Text = best == 0 ? I18nMessagesManager.gettext("没有记录") : $"{best}";
        var reached = Math.Max(best, 1);
        // A best of 12 gives (12 - 1) / 5 + 1 = 3 entries, for floors 1, 6 and 11; a best of 5
        // still gives just floor 1. Without a record, reached is 1, so that floor 1 can be chosen.
        _floors.Fill(Enumerable.Range(0, (reached - 1) / Flight + 1), (item, flight) => item.SetData(1 + flight * Flight, SetTowerCountItem));
        // Comes after Fill, because it goes through the items shown to mark the selected one.
        SetTowerCountItem(1);
        Jdt.FillAmount = best / BarFloors;
        // At a best of 12 the bar is filled to 0.12 and the pointer stands at 240; from floor 100
        // on it stays at 2000.
        pointing.LocalPosition = pointing.LocalPosition with { X = Math.Min(best, BarFloors) * distanceCount };
        // The first mark stands for floor 5 and the second for floor 10, so a best of 12 lights
        // two.
        foreach (var (i, floor) in TowerCountObj.Index())
            floor.SetReached(best >= (i + 1) * Flight);
    }

    void ShowDropList()
    {
        DropOutPanel.Active = !DropOutPanel.Active;
        DropList.Reset();
    }

    void SetTowerCountItem(int floor)
    {
        _floor = floor;
        CurrentTowerCountLbl.Text = $"{floor}";
        // Picking a floor closes the list as well, since its items call this method.
        DropOutPanel.Active = false;
        foreach (var item in _floors.Shown)
            item.SetSelect(item.currTowerCount == floor);
    }

    void OnClickChallengeBtn()
    {
        // Entries left are used up first; buying comes up when there are none, and players without
        // VIP are pointed to the VIP screen instead.
        if (_tower.remainCount > 0)
            Enter();
        else if (OwnVip is { } vip)
            OfferEntry(vip);
        else
            WindowManager.CloseWithDay(WindowManager.openConfirmWindowUserDefault(I18nMessagesManager.gettext("需要成为VIP才可以继续购买，是否现在[6bff5c]购买VIP[-]"), callBack: () =>
            {
                ProxyVipModule.Open(LayerManager.Layer_Module);
                ProxyTowerModule.CloseEntryView();
            }));
    }

    void Enter()
    {
        BeginChallengeBtn.IsUsable = false;
        _entriesBefore = _tower.remainCount;
        // Copied so that a choice changed while the request is under way doesn't alter what the
        // answer writes into the record.
        var (difficulty, floor) = (_difficulty, _floor);
        ServiceRequestAction.requestServer(TowerService.enter(difficulty, floor), "", _ =>
        {
            // The record is brought up to date even when the view has been closed meanwhile; just
            // the opening of the next view depends on this one still being there.
            _tower.difficultyType = difficulty;
            TowerModel.SetFloor(_tower, floor);
            if (IsDestroyed)
                return;
            ProxyTowerModule.OpenChallengeViewName(_tower, floor);
        }, ended: UnlockButton);
    }

    void OfferEntry(Vip vip)
    {
        if (!TowerUIInfoModel.Instance.IsSure(_tower))
            return;
        if (_tower.boughtChallengeTime < vip.buyTowerChallengeTime)
        {
            // Fixed before the window opens, so that BuyEntry checks the same sum that the player
            // agreed to.
            var price = Price;
            WindowManager.CloseWithDay(WindowManager.openConfirmWindowUserDefault(
                I18nMessagesManager.gettext("延维塔"), Texts.toText(I18nMessagesManager.gettext("可花费{}元宝增加1次挑战机会"), $"{price}"),
                I18nMessagesManager.gettext("增加"), () => BuyEntry(price)));
        }
        else if (!vip.IsHighest)
            WindowManager.CloseWithDay(WindowManager.openConfirmWindowUserDefault(
                Texts.toText(I18nMessagesManager.gettext("今日已购买延维塔次数{}次,购买次数不足,提升VIP等级可获得更多次数"), $"{_tower.boughtChallengeTime}"),
                I18nMessagesManager.gettext("查看特权"), static () => ProxyVipModule.Open(LayerManager.Layer_ThreeModule)));
        else
            TipManager.AddRedTip(I18nMessagesManager.gettext("【Vip】用户每天只能购买 ") + vip.buyTowerChallengeTime + I18nMessagesManager.gettext(" 次"));
    }

    void BuyEntry(int price)
    {
        if (!GoldCheck.Covers(price))
            return;
        BeginChallengeBtn.IsUsable = false;
        ServiceRequestAction.requestServer(TowerService.buyChannengeTime(), "", _ =>
        {
            // The new count has come before, as news.
            _tower.boughtChallengeTime++;
            // Judge runs after the count has been raised, and also when the view is gone, as the
            // model outlives it.
            TowerUIInfoModel.Instance.Judge();
            if (!IsDestroyed)
                ShowCounts();
        }, undo: TowerUIInfoModel.Instance.Doubt, ended: UnlockButton);
    }

    void UnlockButton()
    {
        if (!IsDestroyed)
            BeginChallengeBtn.IsUsable = true;
    }

    void OnClickCloseBtn()
    {
        // IsFromWindow was noted by TowerModel before it hid the main screen, which therefore
        // comes back just for those who came from it.
        ProxyTowerModule.CloseEntryView();
        if (ProxyTowerModule.IsFromWindow)
            ProxyMainModule.Open(false);
    }

    void OnShowHelp() => AppUtils.ShowHelpWindow(Known.HelpDesc.Tower);
}
