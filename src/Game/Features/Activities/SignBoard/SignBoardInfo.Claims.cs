using Game.Features.MainWindow;
using Game.Model;
using Game.Net;
using Game.Platform;

namespace Game.Features.Activities;

/// <content>
/// Signing in, the extra reward and days that were missed. What fails because the line is down is sent again when it is back,
/// as long as the board is open.
/// </content>
public sealed partial class SignBoardInfo
{
    const double RetryPause = 2, LongestWait = 30;

    static readonly string[] NetworkWords = ["超时", "timeout", "网络", "network", "连接", "connect"];

    static readonly Claim Daily = new(
        static _ => CheckInService.dailyReward(), "dailyReward", "签到奖励领取成功！", static record => record.receiveVip ? 2 : record.receiveDaily ? 1 : 0, static record =>
        {
            record.receiveDaily = true;
            record.receiveVip |= PlayerModel.Instance.isVip();
            if (!record.checkInDays.Contains(Today.Day))
                (record.accumulateCount, record.checkInDays) = (record.accumulateCount + 1, [.. record.checkInDays, Today.Day]);
        });

    static readonly Claim Share = new(
        static _ => CheckInService.dailyShareReward(), "shareReward", "额外奖励领取成功！", static record => record.receiveShare ? 1 : 0, static record => record.receiveShare = true);

    static readonly Claim ReSign = new(
        static isWatched => isWatched ? CheckInService.fillAd() : CheckInService.fillBuff(), "ResetSginBoard", "补签成功！", static record => record.fallCheckInDays.Count, static record =>
        {
            if (MissedDay(record) is not { } day)
                return;
            record.fallCheckInDays.Add(day);
            record.accumulateCount++;
        });

    /// <summary>Under way.</summary>
    readonly HashSet<Claim> _sent = [];

    /// <summary>Failed for want of a line: since when, how much the player had been given before, and whether he has watched a video for it.</summary>
    readonly Dictionary<Claim, (double Since, int Given, bool IsWatched)> _waiting = [];

    /// <param name="Ask">Takes whether he has watched a video for it.</param>
    /// <param name="Given">Grows when the server has heard the claim.</param>
    /// <param name="Note">Writes down what it has done then.</param>
    sealed record Claim(Func<bool, Request<GeneralResponse>> Ask, string Tip, string Thanks, Func<PlayerCheckInDto, int> Given, Action<PlayerCheckInDto> Note);

    static double Now => GameLoop.Current.Clock.RealNow;

    static int? MissedDay(PlayerCheckInDto record) =>
        Enumerable.Range(1, Today.Day - 1).Cast<int?>().FirstOrDefault(day => !record.checkInDays.Contains(day!.Value) && !record.fallCheckInDays.Contains(day.Value));

    static bool IsNetworkError(ErrorResponse error) => error is NoAnswer || NetworkWords.Any(word => error.message.Contains(word, StringComparison.OrdinalIgnoreCase));

    void ClickDailyBtn()
    {
        HideTip();
        if (HasRoom(static row => [Record is { receiveDaily: true } ? 0 : row.itemConfigId, PlayerModel.Instance.isVip() ? row.vipItemConfigId : 0]))
            Send(Daily);
    }

    void ClickShareBtn()
    {
        HideTip();
        if (!HasRoom(static row => [row.shareItemConfigId]) || !_sent.Add(Share))
            return;
        Refresh();
        RewardAdManager.GoOnWithBlessing(isWatched => Send(Share, isWatched), () => End(Share));
    }

    void ReSignBoard()
    {
        if (Record is not { } record)
            return;
        if (MissedDay(record) is null)
            TipManager.AddRedTip(I18nMessagesManager.gettext("当前已经签完可签的天数"));
        else if (_sent.Add(ReSign))
            RewardAdManager.GoOnWithBlessing(isWatched => Send(ReSign, isWatched), () => End(ReSign));
    }

    /// <summary>Without room for the rewards, shows the player his bag; then he comes back to the board.</summary>
    /// <param name="packages">What he would get of a day's row.</param>
    bool HasRoom(Func<CheckInDaily, int[]> packages)
    {
        if (DataCache.getDtoByCls<CheckInDaily>(_chosenDay) is not { } row || PacketModel.Instance.HasRoomFor(packages(row).SelectMany(ThingsOf)))
            return true;
        TipManager.AddWhiteTip(I18nMessagesManager.gettext("背包已满，整理下背包再领取奖励"));
        ProxySingleDailyMissionContent.Close();
        ProxyMainModule.OpenPackSackWithHideBottomTabBar();
        ProxyMainModule.MainModuleCloseEvent += ComeBack;
        return false;

        static IEnumerable<(int, int)> ThingsOf(int package) => DataCache.getDtoByCls<ItemConfig>(package) is { } row ? row.itemId.Zip(row.itemCount) : [];

        static void ComeBack(string function, string tab)
        {
            ProxyMainModule.MainModuleCloseEvent -= ComeBack;
            // A battle closes the bag too.
            ProxySingleDailyMissionContent.OpenDailySignIn();
        }
    }

    void Send(Claim claim, bool isWatched = false)
    {
        _sent.Add(claim);
        Refresh();
        var isRefused = false;
        ServiceRequestAction.requestServer(claim.Ask(isWatched), claim.Tip, _ =>
        {
            if (Record is { } record)
                claim.Note(record);
            Thank(claim);
        }, undo: () =>
        {
            if (!isRefused)
                Wait(claim, isWatched);
        }, ended: () => End(claim), refused: error =>
        {
            isRefused = !IsNetworkError(error);
            if (!isRefused)
                return;
            _waiting.Remove(claim);
            TipManager.ShowError(error);
        });
    }

    void Thank(Claim claim)
    {
        _waiting.Remove(claim);
        ProxySignBoardModule.JudgeIsNeedToShowSignBtnSprite();
        TipManager.AddWhiteTip(I18nMessagesManager.gettext(claim.Thanks));
    }

    void Wait(Claim claim, bool isWatched)
    {
        if (IsDestroyed || Record is not { } record)
            return;
        if (!_waiting.ContainsKey(claim))
            TipManager.AddWhiteTip(I18nMessagesManager.gettext("网络连接失败，已保存请求，网络恢复后自动重试"));
        _waiting[claim] = (Now, claim.Given(record), isWatched);
    }

    void End(Claim claim)
    {
        _sent.Remove(claim);
        Refresh();
    }

    void Retry()
    {
        if (_waiting.Count == 0 || _sent.Count > 0 || !XSocket.IsOnLink)
            return;
        foreach (var (claim, (since, _, _)) in _waiting.ToArray())
            if (Now - since > LongestWait)
            {
                _waiting.Remove(claim);
                TipManager.AddWhiteTip(I18nMessagesManager.gettext("奖励领取超时，请重新尝试"));
            }
        if (_waiting.Count > 0)
            ProxySignBoardModule.Load(SendAgain);
    }

    /// <summary>The server may have heard a claim although its answer was lost. Sent twice, it could make up for two days.</summary>
    void SendAgain()
    {
        if (IsDestroyed || Record is not { } record)
            return;
        foreach (var (claim, (_, given, isWatched)) in _waiting.ToArray())
            if (claim.Given(record) > given)
                Thank(claim);
            else if (!_sent.Contains(claim))
                Send(claim, isWatched);
        Refresh();
    }
}
