/*
 * Setup loads the hint rows and starts a named cooldown. When it finishes, OnCoolDownFinished
 * shows a randomly picked hint and sets the same cooldown again, so the cycle carries itself on.
 * Setup has to come first, because it fills the list and creates the cooldown that the callback
 * changes.
 */
using Game.Model;

namespace Game.Features.Chat;

/// <summary>Shows a hint in the chat every few minutes.</summary>
public sealed class TimingNoticeManager
{
    const string TimingNoticeCoolDownName = "TimingNoticeManager_CoolDown";
    const int DefaultMinutes = 15;
    const long MinuteInMilliseconds = 60000;

    List<TimingSystemNotice> _systemNotices = [];

    public static TimingNoticeManager Instance => Lifetime.Get<TimingNoticeManager>();

    public long IntervalInMilliseconds { get; private set; }

    /// <summary>Called at each login. Without hints, or with an interval of 0, none will come.</summary>
    public void Setup()
    {
        if (DataCache.getArrayByClsWithoutSort<TimingSystemNotice>() is not { } notices)
        {
            Log.Error("notices == null !!!!!!!!");
            return;
        }
        _systemNotices = [.. notices.OrderByDescending(static notice => notice.id)];
        // The configured value counts minutes, so 15 becomes 900000 milliseconds.
        IntervalInMilliseconds = GameRules.GetStaticConfigValue(QVStaticConfigs.TIMING_SYSTEMINFO_TIME, DefaultMinutes) * MinuteInMilliseconds;
        CoolDownManager.Instance.SetupCoolDown(TimingNoticeCoolDownName, IntervalInMilliseconds, onFinished: OnCoolDownFinished);
    }

    void OnCoolDownFinished()
    {
        // An empty hint is passed over in silence, but the next round is still started below.
        if (PickOneOfTheTimingNoticesByRandom() is { Length: > 0 } hint)
            ChatController.Instance?.ShowTimingSystemNotice(hint);
        CoolDownManager.Instance.ChangeCoolDown(TimingNoticeCoolDownName, IntervalInMilliseconds);
    }

    /// <summary>
    /// Next excludes its upper bound, so the index always fits; the same hint may come twice in a
    /// row.
    /// </summary>
    string? PickOneOfTheTimingNoticesByRandom() => _systemNotices.Count == 0 ? null : _systemNotices[Random.Shared.Next(_systemNotices.Count)].desc;
}
