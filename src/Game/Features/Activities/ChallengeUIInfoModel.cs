using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Activities;

/// <summary>The arena. Marked while the player can challenge somebody at once.</summary>
public sealed class ChallengeUIInfoModel : BaseUIInfo<ChallengeLobby>
{
    (DateTime Day, bool Waits) _reward;

    /// <summary>The player sees his opponents.</summary>
    public event Action? Opened;

    /// <summary>A reward waits for the player's rank, or none does any more. Told anew each day: he may only have looked at the last one.</summary>
    public event Action<bool>? RewardWaits;

    public static ChallengeUIInfoModel Instance => Lifetime.Get<ChallengeUIInfoModel>();

    protected override string WaitText => "进入乾坤斗阵...";

    public void TellOpened() => Opened?.Invoke();

    /// <summary>To be called when the reward may have come or gone.</summary>
    public void TellReward()
    {
        var reward = (SystemTimeManager.GetDateTime().Date, Record?.challengeInfo is { status: ChallengeInfo.PlayerRankStatus_Receiveable });
        if (reward != _reward)
            RewardWaits?.Invoke((_reward = reward).Waits);
    }

    /// <summary>The player has challenged somebody. Only VIPs need no rest after that.</summary>
    public void TakeChallenge()
    {
        if (Record?.challengeInfo is not { } info)
            return;
        info.remainCount--;
        if (!PlayerModel.Instance.isVip() && DataCache.getDtoByCls<Vip>(0) is { } row)
            info.coolTime = row.challengeCd;
        Judge();
    }

    protected override bool Waits(ChallengeLobby record) => record.challengeInfo is { remainCount: > 0, coolTime: < 1 };

    protected override int SecondsToNext(ChallengeLobby record) => record.challengeInfo is { remainCount: > 0 } info ? info.coolTime : 0;

    protected override void WhenLoaded() => TellReward();

    protected override bool IsOpen(bool showTip) => FunctionPermissionConst.challenge(showTip);

    protected override Request<ChallengeLobby> MakeRequest() => ChallengeService.enter();
}
