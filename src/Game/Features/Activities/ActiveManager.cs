using Game.Net;

namespace Game.Features.Activities;

/// <summary>The player's activity points of today, what has brought them, and the four boxes that they open.</summary>
public sealed class ActiveManager : IPlayerState
{
    public static ActiveManager instance => Lifetime.Get<ActiveManager>();

    /// <summary>All is new.</summary>
    public event Action? onActiveInfoSuccessNotify;

    /// <summary>The player has come further in something.</summary>
    public event Action<ActiveEventNotify>? onActiveEventChangedNotify;

    /// <summary>A box can be opened, or none can, or the player looks at them already.</summary>
    public event Action<bool>? BoxesWait;

    /// <summary>Null while the function is closed to the player.</summary>
    public PlayerActiveDto? mPlayerActiveDto => ActiveEventUIInfoModel.Instance.Record;

    public int Point => mPlayerActiveDto?.point ?? 0;

    /// <summary>A box can be opened.</summary>
    public bool HasActiveGuide =>
        (DataCache.getArrayByCls<ActiveProcess>() ?? []).Exists(box => mPlayerActiveDto is not null && Point >= box.needPoint && !ActiveProcessIsAlreadyReceived(box.id));

    public void RequestActiveInfo() => ActiveEventUIInfoModel.Instance.SendRequestToService(null, showTip: false);

    /// <summary>All is new.</summary>
    public void OnActiveInfoSuccessed() => TellOrGuide(onActiveInfoSuccessNotify);

    public ActiveEventNotify? GetActiveEventNotify(int activeEventId) =>
        mPlayerActiveDto?.activeEvents.Find(known => known.activeEventId == activeEventId);

    public bool ActiveProcessIsAlreadyReceived(int activeProcessId) =>
        mPlayerActiveDto?.activeProcesses.Exists(box => box.activeProcessId == activeProcessId && box.received) ?? false;

    /// <summary>Opens a box.</summary>
    /// <param name="whenDone">Called once, whatever comes of it.</param>
    /// <returns>False when the player can't have it, or not again.</returns>
    public bool ReceiveActiveProcess(int activeProcessId, Action whenDone)
    {
        if (ActiveProcessIsAlreadyReceived(activeProcessId) || DataCache.getDtoByCls<ActiveProcess>(activeProcessId) is not { } box || Point < box.needPoint)
            return false;
        ServiceRequestAction.requestServer(ActiveService.receive(activeProcessId), "Receive", _ => NoteReceived(activeProcessId), refused: TipManager.ShowError, ended: whenDone);
        return true;
    }

    /// <summary>The server has counted something that the player did.</summary>
    public void OnActiveEventChanged(ActiveEventNotify notify)
    {
        if (mPlayerActiveDto is not { } record)
            return;
        var known = record.activeEvents.FindIndex(entry => entry.activeEventId == notify.activeEventId);
        if (known < 0)
            record.activeEvents.Add(notify);
        else
            record.activeEvents[known] = notify;
        if (notify.finish)
            record.point += notify.activeEvent?.point ?? 0;
        ActiveEventUIInfoModel.Instance.Judge();
        TellOrGuide(onActiveEventChangedNotify is { } told ? () => told(notify) : null);
    }

    public void TellBoxes(bool wait) => BoxesWait?.Invoke(wait);

    /// <summary>While the points are on screen, the player needs no hint at them.</summary>
    void TellOrGuide(Action? tell)
    {
        if (tell is not null)
            tell();
        else
            TellBoxes(HasActiveGuide);
    }

    void NoteReceived(int activeProcessId)
    {
        if (mPlayerActiveDto is not { } record)
            return;
        if (record.activeProcesses.Find(box => box.activeProcessId == activeProcessId) is { } known)
            known.received = true;
        else
            record.activeProcesses.Add(new() { activeProcessId = activeProcessId, received = true });
    }
}
