using Game.Net;

namespace Game.Model;

/// <content>The fairyland, which is open for a while now and then.</content>
public sealed partial class PlayerModel
{
    const string FairylandTimer = "DongTiRemainTimer";

    /// <summary>Which fairyland is open; 0 for none.</summary>
    public int DongTianFuDid { get; private set; }

    /// <summary>Milliseconds that it was still open when the server last said so.</summary>
    public long remainTime { get; private set; }

    /// <param name="updateFinishCallBack">Runs when the server has answered, also with an error, which changes nothing.</param>
    public void UpdateDongtianFd(Action? updateFinishCallBack = null)
    {
        ServiceRequestAction.requestServer(
            FairylandService.enter(),
            I18nMessagesManager.gettext("更新洞天福地信息"),
            Take,
            refused: error =>
            {
                if (updateFinishCallBack is null)
                    return;
                TipManager.ShowError(error);
                updateFinishCallBack();
            });

        void Take(FairylandDto fairyland)
        {
            (DongTianFuDid, remainTime) = (fairyland.id, fairyland.remainTimes);
            if (remainTime > 0)
                CountDown(FairylandTimer, remainTime, Close);
            updateFinishCallBack?.Invoke();
        }

        void Close()
        {
            (DongTianFuDid, remainTime) = (0, 0);
            UpdateDongtianFd();
        }
    }
}
