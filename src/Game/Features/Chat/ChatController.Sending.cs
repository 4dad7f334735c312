using System.Numerics;

namespace Game.Features.Chat;

/// <content>Sends what the player says and shows, and answers clicks on chat lines.</content>
public sealed partial class ChatController
{
    const int ListenerIsAway = 120, PetIsGone = 1011;

    /// <summary>The open panel offers what can be done with a player: the clicked text, its size, his name and his id.</summary>
    public Action<SceneObject, Vector2, string, string>? onPlayerNameReceive { get; set; }

    /// <param name="toId">The listener of a private message, else "".</param>
    /// <param name="text">As <see cref="UIChatLabel.ToJson"/> writes it.</param>
    public void Send(int channelType, string toId, string text) => Ask(ChatService.talk(channelType, toId, text));

    /// <inheritdoc cref="Send"/>
    public void SendPet(int channelType, string playerPetId, string toId) =>
        Ask(ChatService.channelShow(channelType, ChannelShowProp.ChannelShowType_Pet, playerPetId, toId));

    /// <param name="isProp">False for equipment.</param>
    /// <inheritdoc cref="Send"/>
    public void SendProp(bool isProp, int channgeType, string playerItemId, string toId) =>
        Ask(ChatService.channelShow(channgeType, isProp ? ChannelShowProp.ChannelShowType_Props : ChannelShowProp.ChannelShowType_Equipment, playerItemId, toId));

    static void Ask(GeneralRequest request) => ServiceRequestAction.requestServer(request, I18nMessagesManager.gettext("正在发送消息..."), onError: static error =>
        TipManager.AddRedTip(error.errorCode == ListenerIsAway ? "该玩家当前不在线" : error.message));

    void HearClicks()
    {
        var clicks = ChatClicks.Current;
        clicks.onPlayerNameClicked = OnPlayerNameClicked;
        clicks.onSystemEquipmentClicked = OnSystemEquipmentClicked;
        clicks.onShowPetClicked = OnShowPetClicked;
        clicks.onShowPropClicked = static shown => ProxyShowPropInfoModule.Open(DataCache.getDtoByCls<GeneralItem>(shown.propId) as QVItem);
        clicks.onShowEquipmentClicked = static shown => Explain(shown.equipmentDto);
    }

    void OnPlayerNameClicked(SceneObject clicked, Vector2 size, string name, string id)
    {
        onPlayerNameReceive?.Invoke(clicked, size, name, id);
    }

    static void OnSystemEquipmentClicked(EquipmentDto? dto)
    {
        Explain(dto);
    }

    static void Explain(EquipmentDto? dto)
    {
        if (PackItemUtils.getPackitemDto(dto) is { } stack)
            ProxyEquipmentExpainPanel.OpenExplainPanel(stack, null, null, LayerManager.Layer_ThreeModule, takeoffStr_: "", changeStr_: "", hideAllBtn: true);
    }

    static void OnShowPetClicked(ChatShowPetData shown)
    {
        if (shown.messageFromMe && PetCageModel.Instance.GetPetDto(shown.playerPetId) is null)
        {
            TellPetIsGone();
            return;
        }
        ServiceRequestAction.requestServer(
            PetService.view(shown.playerPetId),
            I18nMessagesManager.gettext("正在查看妖灵信息..."),
            static reply => ProxyChatShowPetModule.Open(reply as PetDto),
            static error =>
            {
                if (error.errorCode == PetIsGone)
                    TellPetIsGone();
            },
            static () => TipManager.AddRedTip(I18nMessagesManager.gettext("请求超时")));
    }

    static void TellPetIsGone() => TipManager.AddRedTip(I18nMessagesManager.gettext("妖灵不存在，无法查看"));
}
