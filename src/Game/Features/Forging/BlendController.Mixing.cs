/*
 * Sends the slotted gems to the server, for a single mix or for all at once. Both buttons go
 * through Request, which checks the slots, silver and room, marks the mix as under way and starts
 * the fire; the button's own callback then reports the reply.
 */
using Game.Assets;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Forging;

/// <content>Asks for a mix. Slots and list follow the backpack.</content>
public sealed partial class BlendController
{
    void OnBlendButtonClicked() => Request(static gems => PetEquipmentService.compose(gems), "正在合成...", result =>
    {
        if (result.success)
            TipManager.AddGreenTip(I18nMessagesManager.gettext("合成成功"));
        else
            TipManager.AddRedTip(I18nMessagesManager.gettext("合成失败"));
        AudioManager.Instance.PlayTune(result.success ? Tunes.Forged : Tunes.Cracked);
        // The tip and the tune come even if the pane has been closed meanwhile; only the animation
        // needs it alive.
        if (!IsDestroyed)
            Fire.PlayBlendResultAnimation(result.success);
    });

    void OnAllInOneBlendButtonClicked() => Request(static gems => PetEquipmentService.autoCompose(gems), "正在一键合成...", static result =>
    {
        if (result.errorMsg != "")
            TipManager.AddRedTip(I18nMessagesManager.gettext(result.errorMsg));
        AudioManager.Instance.PlayTune(result.successTimes > 0 ? Tunes.Forged : Tunes.Cracked);
        ProxyGemMixResultModule.Open(result);
    });

    void Request<TReply>(Func<string, Request<TReply>> ask, string tip, Action<TReply> done) where TReply : GeneralResponse
    {
        if (mBlendRequesting || !Slotted.Any() || !AppUtils.CheckSilverPass(mUpgradeSilverConsume))
            return;
        // Room is asked for one of each different outcome: next ids 12, 12 and 15 need room for
        // one 12 and one 15.
        if (!PacketModel.Instance.HasRoomFor(Slotted.Select(static gem => gem.nextId).Distinct().Select(static gem => (gem, 1))))
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("背包已满,不能合成"));
            return;
        }
        // Keeps a second request from starting and the gems from being picked out of the slots
        // until the request has ended.
        mBlendRequesting = true;
        Fire.PlayBlendProgressAnimation();
        var gems = string.Join(',', Slotted.Select(static gem => gem.id).Distinct());
        ServiceRequestAction.requestServer(ask(gems), I18nMessagesManager.gettext(tip), done, ended: () => mBlendRequesting = false, refused: TipManager.ShowError);
    }
}
