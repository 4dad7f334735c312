/*
 * Shows the day's bounties, what the chosen one pays and whether the reward for all of them waits.
 * Server replies come in through SetData, which keeps the reply, hands it to the mission model and
 * then redraws. ShowMissions fills the items, keeps the countdown going and ends by choosing a
 * bounty, which fills the reward strip and labels. When the countdown runs out, a new request
 * brings the next reply back to SetData. OnCreated must run before the first SetData, because it
 * loads the prefab from which the items are made.
 */
using Game.Assets;
using Game.Goods;
using Game.Model;
using Game.UI;
using Game.World;

namespace Game.Features.Missions;

/// <summary>
/// The board with the bounties of the day. Stars say how well one pays. Who has done enough of them gets a reward for all.
/// </summary>
public sealed partial class BountyMissionsInfoView : Component
{
    /// <summary>
    /// Names the countdown in CoolDownManager; resetting, setting up and cancelling must use the
    /// same key.
    /// </summary>
    const string CountDown = "cycleRefreshMissionDto";
    const string ItemPath = "Prefabs/Module/BountyMissionsPrefab/BountyMissionsItem";

    /// <summary>
    /// Grows to the longest list of missions so far and does not shrink. Surplus items are switched
    /// off and used again later, so go through Shown to reach only those that hold a current
    /// bounty.
    /// </summary>
    readonly List<BountyMissionsItem> _missionItemList = [];
    /// <summary>
    /// The last reply, null until the first one comes. ShowAward treats null as no reward waiting.
    /// </summary>
    CycleRefreshMissonDto? _dto;
    BountyMissionsItem? _chosen;

    /// <summary>The dialog that asks whether he pays for other bounties.</summary>
    int _question;

    SceneObject? _missionItemPrefab;

    [FromFile] public Label countLbl;

    [FromFile] public Label refreshTimeLbl;

    [FromFile] public Label expLbl;

    [FromFile] public Label sliverLbl;

    [FromFile] public Table missionItemTable;

    [FromFile] public RewardStrip rewardTable;

    [FromFile] public Button giveUpBtn;

    [FromFile] public Button awardBtn;

    [FromFile] public Button refreshBtn;

    /// <summary>Glows while the reward for all waits.</summary>
    [FromFile] public SceneObject effectObj;

    static MissionModel Model => MissionManager.Instance.model;

    /// <summary>
    /// Filters anew at each enumeration, so it follows changes to Active. An item is given its
    /// mission right after it is switched on, which is why users of this list take Mission as not
    /// null.
    /// </summary>
    IEnumerable<BountyMissionsItem> Shown => _missionItemList.Where(static item => item.Node.Active);

    static int Done => Model.GetCycleSubmitCount(CycleMissionType.CycleMissionTypeEnum_CYCLE_REFRESH);

    static bool HasDoneAll => Done >= Model.GetCycleRefreshMissionMaxCount();

    /// <summary>A bounty's experience grows with the player's level, and so does its copper.</summary>
    /// <param name="id">Of the row that says how well it pays.</param>
    public static int GetExpInMissionForCycle(int id) =>
        DataCache.getDtoByCls<CycleRefreshRewardLevel>(id) is { } row ? row.expFactor2 + PlayerModel.Instance.GetPlayerGrade() * row.expFactor1 : 0;

    /// <summary>Some of it comes among the things. The player gets one sum.</summary>
    /// <inheritdoc cref="GetExpInMissionForCycle"/>
    public static int GetSliverInMissionForCycle(int id) => DataCache.getDtoByCls<CycleRefreshRewardLevel>(id) is { } row
        ? row.sliverFactor2 + PlayerModel.Instance.GetPlayerGrade() * row.sliverFactor1 + ThingsOf(row).Where(IsCopper).Sum(static thing => thing.Count)
        : 0;

    /// <summary>All else that it pays.</summary>
    /// <inheritdoc cref="GetExpInMissionForCycle"/>
    public static IEnumerable<(int Item, int Count)> GetThingsInMissionForCycle(int id) =>
        DataCache.getDtoByCls<CycleRefreshRewardLevel>(id) is { } row ? ThingsOf(row).Where(static thing => !IsCopper(thing)) : [];

    public void SetData(CycleRefreshMissonDto dto)
    {
        _dto = dto;
        refreshBtn.Node.Means(dto);
        // The model takes the reply first, since the count and the buttons below are worked out
        // from the model.
        Model.UpdateCycleRefreshMissonDto(dto);
        // Without any missions in the reply the items stay as they are. ShowMissions relies on
        // there being at least one, as it falls back to the first item.
        if (dto.missions is [_, ..])
            ShowMissions(dto);
        ShowAward();
    }

    protected override void OnCreated()
    {
        _missionItemPrefab = ResourcePoolManager.Instance.SpawnUIPrefab(ItemPath);
        Model.Changed += MissionUpdate;
        PlayerModel.Instance.OnPlayerUpgrade += OnPlayerUpgrade;
    }

    protected override void OnDestroyed()
    {
        // The countdown lives in a manager that outlasts this view. Left running, it would go on
        // calling ShowTime and at its end send a request for a board that is gone.
        CoolDownManager.Instance.CancelCoolDown(CountDown);
        Model.Changed -= MissionUpdate;
        PlayerModel.Instance.OnPlayerUpgrade -= OnPlayerUpgrade;
    }

    /// <summary>The chosen bounty stays chosen, unless another one has taken its place.</summary>
    void ShowMissions(CycleRefreshMissonDto dto)
    {
        // Read before the loop, because items are reused by position and SetData overwrites the
        // mission of the chosen one.
        var chosen = _chosen?.Mission?.missionId;
        // Runs to the longer of the two lists. With 3 missions and 5 items the last two items are
        // hidden; with 5 missions and 3 items two more are made.
        for (var i = 0; i < Math.Max(dto.missions.Count, _missionItemList.Count); i++)
        {
            if (i == _missionItemList.Count)
                _missionItemList.Add(missionItemTable.Node.AddChild(_missionItemPrefab!).Get<BountyMissionsItem>()!);
            var item = _missionItemList[i];
            item.Node.Active = i < dto.missions.Count;
            if (!item.Node.Active)
                continue;
            item.Node.Name = dto.missions[i].orderId.ToString();
            item.SetData(dto.missions[i], CallBackSelectMissionItem);
        }
        missionItemTable.IsFlagged = true;
        ShowCount();
        // A running countdown is only given the new time. If there is none to reset, one is set up
        // with the callbacks for each step and for the end.
        if (dto.remainRefreshTimes < 1)
            refreshTimeLbl.Text = "";
        else if (!CoolDownManager.Instance.ResetCoolDownTime(CountDown, dto.remainRefreshTimes))
            CoolDownManager.Instance.SetupCoolDown(CountDown, dto.remainRefreshTimes, ShowTime, () =>
            {
                refreshTimeLbl.Text = "";
                // Other ones come by themselves now.
                WindowManager.CloseViewByWindowHandleID(_question);
                AskAnew();
            });
        // Looks for the earlier bounty by its id, as it may now stand in another item. On the
        // first call, or if it has gone, the first item is chosen.
        CallBackSelectMissionItem(Shown.FirstOrDefault(item => item.Mission!.missionId == chosen) ?? _missionItemList[0]);
    }

    void ShowTime(long left)
    {
        // The time left is in milliseconds: 3725000 becomes 01:02:05.
        var time = TimeSpan.FromMilliseconds(left);
        // Nobody waits for more than he can take.
        refreshTimeLbl.Text = Model.HasTakenAllBounties() ? "" : $"{time.Hours:D2}:{time.Minutes:D2}:{time.Seconds:D2}";
    }

    void ShowCount() => countLbl.Text = $"{I18nMessagesManager.gettext("[549686]揭榜次数：[-] ")}{Done}/{Model.GetCycleRefreshMissionMaxCount()}";

    void ShowAward()
    {
        // The reward waits only when enough bounties are done and the last reply, or the player's
        // own claim since then, does not say that it was taken.
        var waits = HasDoneAll && _dto is { rewarded: false };
        awardBtn.IsUsable = effectObj.Active = waits;
        refreshBtn.IsUsable = !HasDoneAll;
        // Only the button of an untaken bounty is blocked, and only once no more can be taken.
        // Bounties under way can still be finished or handed in.
        foreach (var item in Shown)
            item.immedFinishBtn.IsUsable = item.Mission!.status != PlayerMissionDto.PlayerMissionStatus_Acceptable || !Model.HasTakenAllBounties();
    }

    void CallBackSelectMissionItem(BountyMissionsItem item)
    {
        // The old item is cleared before the new one is marked, so choosing the same item twice
        // leaves it marked.
        _chosen?.SetSelect(false);
        _chosen = item;
        item.SetSelect(true);
        giveUpBtn.Node.Means(item.Mission!.missionId);
        ShowGiveUp(item.Mission.status);
        if (DataCache.getDtoByCls<CycleRefreshRewardLevel>(item.Mission.rewardLevel) is not { } level)
            return;
        rewardTable.Show(GetThingsInMissionForCycle(level.id));
        expLbl.Text = I18nMessagesManager.gettext("[549686]经验: [-]") + (PlayerModel.Instance.IsAtTopGrade ? 0 : GetExpInMissionForCycle(level.id));
        // The pattern tests the sum and keeps it in one step; a sum of 0 leaves the label empty.
        sliverLbl.Text = GetSliverInMissionForCycle(level.id) is not 0 and var copper ? I18nMessagesManager.gettext("[549686]铜贝: [-]") + copper : "";
    }

    /// <summary>
    /// Pairs items and counts by position: items 5 and 7 with counts 2 and 3 give (5, 2) and (7,
    /// 3). Zip stops at the shorter list, and a missing row or list gives nothing.
    /// </summary>
    static IEnumerable<(int Item, int Count)> ThingsOf(CycleRefreshRewardLevel level) =>
        DataCache.getDtoByCls<ItemConfig>(level.itemConfigId) is { itemId: { } items, itemCount: { } counts } ? items.Zip(counts) : [];

    static bool IsCopper((int Item, int Count) thing) => thing.Item == QVVirtualItem.VirtualItemEnum_SLIVER;

    void ShowGiveUp(int status) =>
        giveUpBtn.Node.Active = status is PlayerMissionDto.PlayerMissionStatus_Progress or PlayerMissionDto.PlayerMissionStatus_Submitable;

    void HideTip() => rewardTable.HideTip();
}
