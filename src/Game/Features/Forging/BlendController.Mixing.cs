using Game.Assets;
using Game.Goods;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Forging;

/// <content>Asks for a mix. Slots and list follow the backpack as long as the answer is awaited.</content>
public sealed partial class BlendController
{
    void OnBlendButtonClicked() => Request(static gems => PetEquipmentService.compose(gems), "正在合成...", result =>
    {
        if (result.success)
            TipManager.AddGreenTip(I18nMessagesManager.gettext("合成成功"));
        else
            TipManager.AddRedTip(I18nMessagesManager.gettext("合成失败"));
        AudioManager.Instance.PlayTune(result.success ? Tunes.Forged : Tunes.Cracked);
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
        if (PacketModel.Instance.IsFull())
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("背包已满,不能合成"));
            return;
        }
        mBlendRequesting = true;
        PacketModel.Instance.onPacketItemUpdateNotify += OnPacketItemUpdateNotify;
        Fire.PlayBlendProgressAnimation();
        var gems = string.Join(',', Slotted.Select(static gem => gem.id).Distinct());
        ServiceRequestAction.requestServer(ask(gems), I18nMessagesManager.gettext(tip), done, ended: UnregisterPacketUpdateCallback, refused: TipManager.ShowError);
    }

    void UnregisterPacketUpdateCallback()
    {
        mBlendRequesting = false;
        PacketModel.Instance.onPacketItemUpdateNotify -= OnPacketItemUpdateNotify;
    }

    /// <summary>The backpack still has its old counts at this moment.</summary>
    void OnPacketItemUpdateNotify(PackItemNotify notify)
    {
        if (notify.traceType?.code is not ("GEM_MIX_LOST" or "GEM_MIX_GAIN"))
            return;
        foreach (var slot in notify.deleteItems)
            if (PacketModel.Instance.GetPackItemDto(slot) is { } stack)
                Lose(stack.itemId, stack.count);
        foreach (var stack in notify.updateItems)
        {
            var gained = stack.count - (PacketModel.Instance.GetPackItemDto(stack.index)?.count ?? 0);
            if (gained > 0)
                Gain(stack.itemId, gained);
            else
                Lose(stack.itemId, -gained);
        }
    }

    /// <summary>Takes gems out of the slots, from the first one on.</summary>
    void Lose(int itemId, int count)
    {
        foreach (var slot in Slots.Where(slot => IdOf(slot.gameItem) == itemId))
        {
            var taken = Math.Min(count, slot.gameItem!.Count);
            count -= taken;
            slot.Unequip(taken);
        }
    }
}
