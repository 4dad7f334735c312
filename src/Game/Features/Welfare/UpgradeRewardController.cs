using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Welfare;

/// <summary>Knows for which level the player has claimed a reward last, and so which one comes next.</summary>
public sealed class UpgradeRewardController : IPlayerState
{
    bool _isKnown;

    public static UpgradeRewardController Instance => Lifetime.Get<UpgradeRewardController>();

    /// <summary>The server has told what was claimed.</summary>
    public event Action? OnInitUpgradeRewardEvent;

    public int RewardGrade { get; private set; }

    public bool Enable => _isKnown && IsOpen;

    static bool IsOpen => FunctionPermissionConst.checkFunctionPermission(Known.FunctionOpen.GradeReward);

    /// <summary>Called for each login.</summary>
    public void Setup() => PlayerModel.Instance.OnPlayerUpgrade += (_, _) =>
    {
        if (!_isKnown)
            Load();
    };

    /// <summary>Asks what was claimed. After a failure the next level asks again.</summary>
    public void Load()
    {
        if (IsOpen)
            ServiceRequestAction.requestReadOnly(GradeRewardService.myGradeRewardDto(), done: record =>
            {
                (_isKnown, RewardGrade) = (true, record.grade);
                OnInitUpgradeRewardEvent?.Invoke();
            });
    }

    /// <returns>Null when everything has been claimed.</returns>
    public GradeReward? FindNextReward() => DataCache.getArrayByCls<GradeReward>()?.Find(row => row.id > RewardGrade);

    /// <returns>Whether the item is in a reward that the player has reached and not claimed yet.</returns>
    public bool HasReady(int item) => Enable && DataCache.getArrayByCls<GradeReward>()?.Exists(row =>
        row.id > RewardGrade && row.id <= PlayerModel.Instance.GetPlayerGrade() && DataCache.getDtoByCls<ItemConfig>(row.itemConfigId)?.itemId?.Contains(item) is true) is true;

    /// <summary>The next reward has been claimed.</summary>
    public void UpdateGrade() => RewardGrade = FindNextReward()?.id ?? RewardGrade;
}
