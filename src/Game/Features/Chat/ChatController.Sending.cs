using System.Numerics;
using Game.Features.Pets;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Chat;

/// <content>Sends what the player says and shows, and answers clicks on chat lines.</content>
public sealed partial class ChatController
{
    /// <summary>The open panel offers what can be done with a player: the clicked text, its size, his name and his id.</summary>
    public event Action<SceneObject, Vector2, string, string>? onPlayerNameReceive;

    /// <param name="toId">The listener of a private message, else "".</param>
    /// <param name="text">As <see cref="UIChatLabel.ToJson"/> writes it.</param>
    /// <param name="unheard">Nobody has heard it, or nobody knows.</param>
    public void Send(int channelType, string toId, string text, Action? unheard = null) => Ask(ChatService.talk(channelType, toId, text), unheard);

    /// <inheritdoc cref="Send"/>
    public void SendPet(int channelType, string playerPetId, string toId) =>
        Ask(ChatService.channelShow(channelType, ChannelShowProp.ChannelShowType_Pet, playerPetId, toId));

    /// <param name="isProp">False for equipment.</param>
    /// <inheritdoc cref="Send"/>
    public void SendProp(bool isProp, int channgeType, string playerItemId, string toId) =>
        Ask(ChatService.channelShow(channgeType, isProp ? ChannelShowProp.ChannelShowType_Props : ChannelShowProp.ChannelShowType_Equipment, playerItemId, toId));

    /// <summary>A player's name has been clicked. What can be done with him, the panel knows, so it opens first.</summary>
    internal void OfferPlayer(SceneObject clicked, Vector2 size, string name, string id)
    {
        if (onPlayerNameReceive is { } offer)
            offer(clicked, size, name, id);
        else
            OnChatPanelButtonClicked();
    }

    /// <summary>What a click on an equipment in a chat line does, wherever that line stands.</summary>
    internal static void ShowEquipment(EquipmentDto? dto)
    {
        if (PackItemUtils.getPackitemDto(dto) is { } stack)
            ProxyEquipmentExpainPanel.OpenExplainPanel(stack, null, null, LayerManager.Layer_ThreeModule, takeoffStr_: "", changeStr_: "", hideAllBtn: true);
    }

    /// <inheritdoc cref="ShowEquipment"/>
    internal static void ShowProp(ChatShowPropData shown) => ProxyShowPropInfoModule.Open(DataCache.getDtoByCls<GeneralItem>(shown.propId) as QVItem);

    /// <inheritdoc cref="ShowEquipment"/>
    internal static void ShowPet(ChatShowPetData shown)
    {
        if (shown.messageFromMe && PetCageModel.Instance.GetPetDto(shown.playerPetId) is null)
            TellPetIsGone();
        else
            ServiceRequestAction.requestServer(
                PetService.view(shown.playerPetId), I18nMessagesManager.gettext("正在查看妖灵信息..."), ProxyChatShowPetModule.Open, refused: static error =>
                {
                    if (error.errorCode == ErrorResponse.PetIsGone)
                        TellPetIsGone();
                    else
                        TipManager.ShowError(error);
                });
    }

    static void Ask(Request<GeneralResponse> request, Action? unheard = null) =>
        ServiceRequestAction.requestServer(request, I18nMessagesManager.gettext("正在发送消息..."), undo: unheard, refused: static error =>
        {
            if (error is NoAnswer)
                LostRequests.TellUnheard();
            else
                TipManager.AddRedTip(error.errorCode == ErrorResponse.ListenerIsAway ? "该玩家当前不在线" : error.Reason);
        });

    static void TellPetIsGone() => TipManager.AddRedTip(I18nMessagesManager.gettext("妖灵不存在，无法查看"));
}
