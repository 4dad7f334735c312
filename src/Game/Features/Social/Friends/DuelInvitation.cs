/*
 * Sends a duel invitation and, once the server has accepted it, opens a countdown dialog that can
 * take it back. The invited id and the dialog's id are kept in PvpInviteResultDtoListener.
 */
using Game.Battle;
using Game.Net;
using Game.UI;

namespace Game.Features.Social;

/// <summary>Asks another player for a friendly fight, and waits with a dialog for his answer.</summary>
static class DuelInvitation
{
    public static void Send(string id, string name)
    {
        // Set before the request, so the id is known by the time a reply comes.
        PvpInviteResultDtoListener.Asked = id;
        ServiceRequestAction.requestServer(PvpService.invite(id), I18nMessagesManager.gettext("切磋邀请"), duel => Wait(id, name, duel.remainTime));
    }

    static void Wait(string id, string name, int seconds)
    {
        PvpInviteResultDtoListener.TipsWinID = WindowManager.openTimerWindowUserDefault(
            seconds,
            Texts.toText(I18nMessagesManager.gettext("正在对{}发起切磋请求"), name),
            I18nMessagesManager.gettext("对方拒绝了你的切磋请求"),
            btnCancelLabel: I18nMessagesManager.gettext("取消"),
            callBackCanel: left =>
            {
                // At zero the time has run out and nothing is withdrawn; with 5 left, the
                // invitation is cancelled at the server and the dialog's id cleared.
                if (left <= 0)
                    return;
                ServiceRequestAction.requestServer(PvpService.cancelInvite(id));
                PvpInviteResultDtoListener.TipsWinID = 0;
            });
    }
}
