using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Activities;

/// <summary>Whether the player has signed in today. The board itself is a tab of the daily window.</summary>
public sealed class ProxySignBoardModule : IPlayerState
{
    PlayerCheckInDto? _record;
    Action<bool>? _signInWaits;
    Action? _loaded;

    /// <summary>Something waits on the board, or nothing does any more.</summary>
    public static event Action<bool>? SignInWaits
    {
        add => Lifetime.Get<ProxySignBoardModule>()._signInWaits += value;
        remove => Lifetime.Get<ProxySignBoardModule>()._signInWaits -= value;
    }

    /// <summary>The record is new.</summary>
    public static event Action? Loaded
    {
        add => Lifetime.Get<ProxySignBoardModule>()._loaded += value;
        remove => Lifetime.Get<ProxySignBoardModule>()._loaded -= value;
    }

    /// <summary>As the server told it last; the board keeps it up to date.</summary>
    public static PlayerCheckInDto? checkInfoDto
    {
        get => Lifetime.Get<ProxySignBoardModule>()._record;
        private set => Lifetime.Get<ProxySignBoardModule>()._record = value;
    }

    /// <param name="whenLoaded">Called when the record is there.</param>
    /// <param name="onError">Without it a failure is only logged.</param>
    public static void Load(Action? whenLoaded = null, Action<ErrorResponse>? onError = null)
    {
        // The clock may jump while nobody is logged in.
        if (!XSocket.IsOnLink || PlayerModel.Instance.dto is null)
            return;
        ServiceRequestAction.requestReadOnly(CheckInService.myCheckIn(), done: record =>
        {
            checkInfoDto = record;
            JudgeIsNeedToShowSignBtnSprite();
            Lifetime.Get<ProxySignBoardModule>()._loaded?.Invoke();
            whenLoaded?.Invoke();
        }, refused: onError ?? (static _ => { }));
    }

    /// <summary>Looks whether something waits for the player on the board.</summary>
    public static void JudgeIsNeedToShowSignBtnSprite()
    {
        if (checkInfoDto is { } record && FunctionPermissionConst.dailySign(false))
            Lifetime.Get<ProxySignBoardModule>()._signInWaits?.Invoke(
                !record.receiveDaily || !record.receiveVip && PlayerModel.Instance.isVip() || (DataCache.getArrayByCls<CheckInAccumulate>() ?? []).Exists(row => IsDue(record, row)));
    }

    /// <summary>The player has signed in often enough for a reward that he has not taken yet.</summary>
    public static bool IsDue(PlayerCheckInDto record, CheckInAccumulate row) => row.id <= record.accumulateCount && !record.receiveAccumulateDays.Contains(row.id);
}
