using Game.Net;
using Game.UI;
using Game.World;

namespace Game.Features.Guides;

/// <summary>Another player wants to fight this one, who has some seconds to answer.</summary>
public abstract class GuideInvitation(string picture) : BaseGuideIconTipAction
{
    ShortQVPlayerDto? _inviter;
    double _end;

    static bool IsEscorting => MissionGuidePathFinder.Instance.InEscortMark;

    static HeroView? Hero => WorldManager.Instance.GetHeroView()?.Get<HeroView>();

    /// <summary>The latest invitation is the one that counts.</summary>
    /// <param name="seconds">0 for an invitation that waits as long as it takes.</param>
    private protected void Take(ShortQVPlayerDto? inviter, int seconds)
    {
        (_inviter, _end) = (inviter, Clock.RealNow + seconds);
        CancelCalls(nameof(CountDown));
        if (seconds > 0)
            CallEverySecond(CountDown);
    }

    /// <summary>The question, with the inviter's name.</summary>
    private protected abstract string Ask(ShortQVPlayerDto inviter);

    private protected abstract Request<GeneralResponse> Answer(string inviterId, bool accepts);

    private protected void Open()
    {
        if (IsEscorting)
            TipManager.AddRedTip(I18nMessagesManager.gettext("问途中无法参战"));
        else if (_inviter is { } inviter)
            Open(() =>
            {
                Hero?.HoldUp();
                WindowManager.openConfirmWindowUserDefault(
                    Ask(inviter),
                    // He waits for the battle, though it comes by itself, and goes on without one.
                    I18nMessagesManager.gettext("应战"), () => ServiceRequestAction.requestServer(Answer(inviter.id, true), undo: GoOn, owner: UIManager.Instance.Stay),
                    I18nMessagesManager.gettext("拒绝"), SecondButton.Leaves(() =>
                    {
                        ServiceRequestAction.requestServer(Answer(inviter.id, false));
                        GoOn();
                    }));
            });
    }

    static void GoOn() => Hero?.GoOn();

    void CountDown()
    {
        if (Clock.RealNow >= _end)
            DestroyIt();
        else if (Picture is { } shown)
            shown.SpriteName = IsEscorting ? picture + "_gray" : picture;
    }
}

/// <summary>In the arena.</summary>
public sealed class GuideChallenge() : GuideInvitation("guide_challenge")
{
    public void setData(ChallengeInviteNotify notify) => Take(notify.inviter, notify.remainTime);

    protected override void DoExcute() => AddGuideTip("GuideChallengeButton", nameof(OnGuideChallenge));

    private protected override string Ask(ShortQVPlayerDto inviter) =>
        Texts.toText(I18nMessagesManager.gettext("{}(Lv{})在乾坤斗阵向你发出了手动挑战请求"), inviter.nickname, $"{inviter.grade}");

    private protected override Request<GeneralResponse> Answer(string inviterId, bool accepts) => ChallengeService.echoInvite(inviterId, accepts);

    void OnGuideChallenge() => Open();
}

/// <summary>For practice, wherever they are.</summary>
public sealed class GuideLearn() : GuideInvitation("guide_learn")
{
    public void setData(PvpInviteNotify notify) => Take(notify.inviter, notify.remainTime);

    protected override void DoExcute() => AddGuideTip("GuideLearnButton", nameof(OnGuideLearn));

    private protected override string Ask(ShortQVPlayerDto inviter) =>
        Texts.toText(I18nMessagesManager.gettext("{}向你发出了切磋申请,是否迎战？"), inviter.nickname);

    private protected override Request<GeneralResponse> Answer(string inviterId, bool accepts) => PvpService.echoInvite(inviterId, accepts);

    void OnGuideLearn() => Open();
}

/// <summary>Somebody wants to practise with the player.</summary>
sealed class PvpInviteNotifyListener : PushListener<PvpInviteNotify>
{
    protected override void process(PvpInviteNotify record)
    {
        GuideManager.Instance.ActiveLearn(true, record);
        TipManager.AddGreenTip(I18nMessagesManager.gettext("你收到了一条切磋邀请，快去应战吧！"));
    }
}

/// <summary>Somebody wants to fight the player in the arena.</summary>
sealed class ChallengeInviteNotifyListener : PushListener<ChallengeInviteNotify>
{
    protected override void process(ChallengeInviteNotify record)
    {
        GuideManager.Instance.ActiveGuideChallenge(true, record);
        TipManager.AddGreenTip(I18nMessagesManager.gettext("你收到了一条手动挑战邀请，快去应战吧！"));
    }
}

/// <summary>The player has just logged in, and may have won something in the arena meanwhile.</summary>
sealed class LogonNotifyListener() : PushAction<LogonNotify>(static record =>
    GuideManager.Instance.ActiveChallengeAwards(record.challengeRankReward));
