using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Hud;

/// <summary>A state of the hero that ends after a while, or when the player ends it.</summary>
public sealed class BuffItem : TimedIcon
{
    int _dialog;

    [FromFile] public IconAtlasSprite BuffSprite;

    public PlayerBuffNotify? Buff { get; private set; }

    public void SetData(PlayerBuffNotify notify)
    {
        Buff = notify;
        Node.Active = true;
        BuffSprite.UpdateIcon(notify.buff?.icon);
        CountDown("buff" + notify.buffId, notify.remainTime);
    }

    public override void Stop()
    {
        base.Stop();
        WindowManager.CloseViewByWindowHandleID(_dialog);
    }

    /// <summary>The server tells of the end a little later, if its word arrives.</summary>
    protected override void WhenTimesUp() =>
        PlayerModel.Instance.UpdateBuff(new() { buffId = Buff!.buffId, opType = PlayerBuffNotify.PlayerBuffOpType_Remove, effect = Buff.effect });

    static bool CanDeleteBuff(int id) => id is not (1002 or 1003);

    void OnClick()
    {
        var text = I18nMessagesManager.gettext(Buff?.buff?.description)?.Replace("(T)", TimeInWords) ?? "";
        _dialog = CanDeleteBuff(Buff!.buffId)
            ? WindowManager.openConfirmWindowUserDefault(
                text + I18nMessagesManager.gettext("\n是否确认取消该状态?"),
                I18nMessagesManager.gettext("取消状态"), Cancel, I18nMessagesManager.gettext("关闭窗口"))
            : WindowManager.openRoundWindowUserDefault("", text);
    }

    /// <summary>The player waits for the end, though the server tells of it by itself.</summary>
    void Cancel() => ServiceRequestAction.requestServer(
        Buff!.buffId == Known.Buffer.Escort ? EscortService.abandonEscort() : PlayerService.removeBuff(Buff.buffId), done: static _ => { });
}
