/*
 * Sends the typed gift code, trimmed of outer spaces, when Enter goes down or OnGain is called
 * otherwise.
 */
using Game.Net;

namespace Game.Features.OperatingActivities;

/// <summary>Takes a gift code. What it brings comes like any other gain.</summary>
public sealed class AuthcodeWinController : Component
{
    [FromFile] public TextInput strAuthcode;

    protected override void OnUpdate()
    {
        if (GameLoop.Current.Input.WentDown(Key.Enter))
            OnGain();
    }

    void OnGain()
    {
        ServiceRequestAction.requestServer(AuthcodeService.gain(strAuthcode.Value.Trim()),
            done: static _ => TipManager.AddGreenTip(I18nMessagesManager.gettext("领取礼品成功")));
        // Closes whatever the answer will be; the done callback is static and needs nothing from
        // this window.
        OnClose();
    }

    void OnClose() => ProxyAuthcodeModule.Close();
}
