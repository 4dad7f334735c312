using System.Globalization;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>
/// The growth holes, eight stars that gather spirit. Under a star that is full a pet grows at once, and the star begins
/// anew. The server decides; here every star has its countdown, and a mark calls the player when one is full.
/// </summary>
public sealed partial class LingxiBeidouManager : IPlayerState
{
    public const int VipHole = 1, HoleCount = 8;
    const string ServerTimeCheckName = "LingxiBeidou_ServerTimeCheck";
    const int CheckPeriod = 60_000;

    const int AlwaysOpen = 0, ForVips = -1;

    readonly Dictionary<int, PlayerPetGrowthDto> mPlayerPetGrowthDict = [];

    public static LingxiBeidouManager Instance => Lifetime.Get<LingxiBeidouManager>();

    public Inquiry Inquiry { get; } = new();

    /// <summary>A hole is full, or none is.</summary>
    public event Action<bool>? Filled;

    /// <summary>The player looks at the holes.</summary>
    public event Action? Opened;

    /// <summary>Hears whether a hole calls for the player.</summary>
    public event Action<bool>? _callBackTipMarkState;

    public bool showTipMark
    {
        get;
        set
        {
            field = value;
            HudNews.Current.Mark(HudPlace.Hub, this, value);
            _callBackTipMarkState?.Invoke(value);
        }
    }

    /// <summary>Some hole is full.</summary>
    public bool isFull => Enumerable.Range(1, HoleCount).Any(IsFull);

    static CoolDownManager CoolDowns => CoolDownManager.Instance;

    static bool IsFunctionOpen => FunctionPermissionConst.lingXiBeiDouWithoutTip();

    /// <summary>Asks for the player's holes.</summary>
    public void AskForHoles() => Inquiry.Ask(PetService.petGrowthEnter(), TakeHoles);

    public bool HasOpen(int holeId) => mPlayerPetGrowthDict.TryGetValue(holeId, out var hole) ? hole.hasOpen : RowOf(holeId) is { preHoleId: AlwaysOpen };

    /// <summary>The player could open it now: one hole leads to the next, and one is for VIPs.</summary>
    public bool CanOpen(int holeId) => RowOf(holeId)?.preHoleId switch
    {
        ForVips => PlayerModel.Instance.isVip(),
        > 0 and var before => HasOpen(before),
        _ => false,
    };

    public bool NextHoleOpen(int currentHoleId) => HasOpen(currentHoleId - 1);

    public bool IsFull(int holeId) => HasOpen(holeId) && !IsCoolDownExist(holeId);

    public static PetGrowthHole? RowOf(int holeId) => DataCache.getDtoByCls<PetGrowthHole>(holeId);

    public static string GetKey(int holeId) => "LingxiBeidou_Hold_" + holeId.ToString(CultureInfo.InvariantCulture);

    public bool IsCoolDownExist(int holeId) => CoolDowns.IsCoolDownExist(GetKey(holeId));

    /// <returns>Milliseconds; -1 when the hole is not gathering.</returns>
    public long GetRemainTime(int holeId) => CoolDowns.GetRemainTime(GetKey(holeId));

    /// <returns>False when there is nothing to wait for, or the hole is gathering already.</returns>
    public bool StartCoolDown(int holeId, long remainTime, Action<long>? onUpdate = null, Action? onFinished = null) =>
        CoolDowns.SetupCoolDown(GetKey(holeId), remainTime, onUpdate, onFinished + (() => SetGuildAndTipMark(true)));

    public void CancelCoolDown(int holeId) => CoolDowns.CancelCoolDown(GetKey(holeId));

    /// <summary>Has a hole's countdown call somebody too, while there is one.</summary>
    public void RegisterCoolDownCallBack(int holeId, Action<long> onUpdate, Action onFinished)
    {
        CoolDowns.AddUpdateHandler(GetKey(holeId), onUpdate);
        CoolDowns.AddFinishedHandler(GetKey(holeId), onFinished);
    }

    public void UnregisterCoolDownCallBack(int holeId, Action<long> onUpdate, Action onFinished)
    {
        CoolDowns.RemoveUpdateHandler(GetKey(holeId), onUpdate);
        CoolDowns.RemoveFinishedHandler(GetKey(holeId), onFinished);
    }

    public void TellOpened() => Opened?.Invoke();

    /// <summary>Looks whether a hole calls for the player.</summary>
    public void CheckHasHolesThatFull()
    {
        if (IsFunctionOpen)
            SetGuildAndTipMark(isFull);
    }

    public void SetGuildAndTipMark(bool b)
    {
        Filled?.Invoke(b);
        showTipMark = b;
    }

    void TakeHoles(PlayerPetGrowthsDto reply)
    {
        foreach (var hole in reply.growths)
            TakeHole(hole);
        CoolDowns.SetupCoolDown(ServerTimeCheckName, CheckPeriod, null, OnCheckFinished);
        CheckHasHolesThatFull();
    }

    void TakeHole(PlayerPetGrowthDto hole)
    {
        mPlayerPetGrowthDict[hole.holeId] = hole;
        if (!hole.hasOpen)
        {
            CancelCoolDown(hole.holeId);
            return;
        }
        var left = hole.lastCdTimes > 0 ? hole.lastCdTimes - SystemTimeManager.time : 0;
        if (!CoolDowns.ResetCoolDownTime(GetKey(hole.holeId), left))
            StartCoolDown(hole.holeId, left);
    }

    /// <summary>The countdowns follow the server's clock, which may have been set right.</summary>
    void OnCheckFinished()
    {
        CoolDowns.ChangeCoolDown(ServerTimeCheckName, CheckPeriod);
        foreach (var hole in mPlayerPetGrowthDict.Values)
            if (hole is { hasOpen: true, lastCdTimes: > 0 })
                CoolDowns.ResetCoolDownTime(GetKey(hole.holeId), hole.lastCdTimes - SystemTimeManager.time);
    }
}
