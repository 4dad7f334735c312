namespace Game.Features.Chat;

/// <summary>Somebody has said something.</summary>
sealed class ChannelTalkNotifyListener : PushListener<ChannelTalk>
{
    public static Action<ChannelTalk>? onChannelTalkNotifyReceive { get => ChatListeners.Current.Talk; set => ChatListeners.Current.Talk = value; }

    protected override void process(ChannelTalk record) => onChannelTalkNotifyReceive?.Invoke(record);
}

/// <summary>The server itself has something to say in a channel.</summary>
sealed class ChannelMessageListener : PushListener<ChannelMessage>
{
    public static Action<ChannelMessage>? onChannelMessageNotifyReceive { get => ChatListeners.Current.Message; set => ChatListeners.Current.Message = value; }

    protected override void process(ChannelMessage record) => onChannelMessageNotifyReceive?.Invoke(record);
}

/// <summary>Somebody shows a pet.</summary>
sealed class ChannelShowPetNotifyListener : PushListener<ChannelShowPet>
{
    protected override void process(ChannelShowPet record) => ChatController.Instance?.HandlePetMessage(record);
}

/// <summary>Somebody shows an item.</summary>
sealed class ChannelShowPropNotifyListener : PushListener<ChannelShowProp>
{
    protected override void process(ChannelShowProp record) => ChatController.Instance?.HandlePropMessage(record);
}

/// <summary>Somebody shows a piece of equipment.</summary>
sealed class ChannelShowEquipmentNotifyListener : PushListener<ChannelShowEquipment>
{
    protected override void process(ChannelShowEquipment record) => ChatController.Instance?.HandleEquipmentMessage(record);
}

sealed class ChatListeners
{
    public Action<ChannelTalk>? Talk;
    public Action<ChannelMessage>? Message;

    public static ChatListeners Current => Lifetime.Get<ChatListeners>();
}
