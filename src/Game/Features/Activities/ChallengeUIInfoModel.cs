using Game.Model;
using Game.UI;

namespace Game.Features.Activities;

/// <summary>The arena. Marked while the player can challenge somebody at once.</summary>
public sealed class ChallengeUIInfoModel : BaseUIInfo<ChallengeLobby>
{
    const string Countdown = "ChanllengeUIInfoModel";

    /// <summary>The player sees his opponents.</summary>
    public event Action? Opened;

    /// <summary>The player has his reward for yesterday's rank.</summary>
    public event Action? RewardTaken;

    public static ChallengeUIInfoModel Instance => Lifetime.Get<ChallengeUIInfoModel>();

    protected override string WaitText => "进入乾坤斗阵...";

    public void TellOpened() => Opened?.Invoke();

    public void TellRewardTaken() => RewardTaken?.Invoke();

    /// <summary>Begins the countdown to the next challenge, if the player has to wait for it.</summary>
    public override void Judge()
    {
        if (Record?.challengeInfo is { remainCount: > 0, coolTime: > 0 and var seconds })
            BeginSetupTime(seconds * 1000L);
        else
            showTipMark = Record?.challengeInfo is { remainCount: > 0 };
    }

    /// <param name="onUpdate">Gets the time left, in every frame.</param>
    public void BeginSetupTime(long milliseconds, Action<long>? onUpdate = null)
    {
        CoolDownManager.Instance.CancelCoolDown(Countdown);
        CoolDownManager.Instance.SetupCoolDown(Countdown, milliseconds, onUpdate, () =>
        {
            if (Record?.challengeInfo is { } info)
                (info.coolTime, showTipMark) = (0, info.remainCount > 0);
        });
        showTipMark = false;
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

    protected override bool IsOpen(bool showTip) => FunctionPermissionConst.challenge(showTip);

    protected override Request<ChallengeLobby> MakeRequest() => ChallengeService.enter();
}
