using Game.Net;

namespace Game.Model;

/// <content>The fairyland, which is open for a while now and then.</content>
public sealed partial class PlayerModel
{
    /// <summary>Runs as long as <see cref="remainTime"/>.</summary>
    public const string FairylandTimer = "DongTiRemainTimer";

    /// <summary>Which fairyland is open; 0 for none.</summary>
    public int DongTianFuDid { get; private set; }

    /// <summary>Milliseconds that it was still open when the server last said so; with none open, those until the next one.</summary>
    public long remainTime { get; private set; }

    /// <summary>Why the server doesn't say which one is open; null when it does.</summary>
    public string? FairylandRefusal { get; private set; }

    /// <param name="updateFinishCallBack">
    /// Runs when the server has answered, also with an error: then none is open. The player waits for it, and hears why there is no
    /// answer.
    /// </param>
    public void UpdateDongtianFd(Action? updateFinishCallBack = null)
    {
        var isAwaited = updateFinishCallBack is not null;
        ServiceRequestAction.requestReadOnly(
            FairylandService.enter(),
            isAwaited ? I18nMessagesManager.gettext("更新洞天福地信息") : "",
            Take,
            refused: error =>
            {
                if (error is not NoAnswer)
                {
                    (DongTianFuDid, FairylandRefusal) = (0, error.message);
                    FairylandChanged?.Invoke();
                }
                if (isAwaited)
                    TipManager.ShowError(error);
                updateFinishCallBack?.Invoke();
            });

        void Take(FairylandDto fairyland)
        {
            (DongTianFuDid, remainTime, FairylandRefusal) = (fairyland.id, fairyland.remainTimes, null);
            if (remainTime > 0)
                CountDown(FairylandTimer, remainTime, Close);
            FairylandChanged?.Invoke();
            updateFinishCallBack?.Invoke();
        }

        void Close()
        {
            (DongTianFuDid, remainTime) = (0, 0);
            UpdateDongtianFd();
        }
    }
}
