/*
 * Passes what the server pushes on to the chat. The listeners for talk and for server messages
 * offer static events, whose handlers are kept in the instance that Lifetime hands out. Those for
 * pets, items and equipment give the record straight to ChatController.Instance, and drop it while
 * there is none.
 */
using Game.Net;

namespace Game.Features.Chat;

/// <summary>Somebody has said something.</summary>
sealed class ChannelTalkNotifyListener : PushListener<ChannelTalk>
{
    Action<ChannelTalk>? _received;

    public static event Action<ChannelTalk>? onChannelTalkNotifyReceive
    {
        // The handlers are in a field of an instance, not in a static one, so adding, removing and
        // raising must all ask Lifetime for the same listener.
        add => Lifetime.Get<ChannelTalkNotifyListener>()._received += value;
        remove => Lifetime.Get<ChannelTalkNotifyListener>()._received -= value;
    }

    protected override void process(ChannelTalk record) => Lifetime.Get<ChannelTalkNotifyListener>()._received?.Invoke(record);
}

/// <summary>The server itself has something to say in a channel.</summary>
sealed class ChannelMessageListener : PushListener<ChannelMessage>
{
    Action<ChannelMessage>? _received;

    public static event Action<ChannelMessage>? onChannelMessageNotifyReceive
    {
        add => Lifetime.Get<ChannelMessageListener>()._received += value;
        remove => Lifetime.Get<ChannelMessageListener>()._received -= value;
    }

    /// <summary>
    /// Asks Lifetime rather than using its own field, where no handler would be found if the record
    /// came to another instance.
    /// </summary>
    protected override void process(ChannelMessage record) => Lifetime.Get<ChannelMessageListener>()._received?.Invoke(record);
}

/// <summary>Somebody shows a pet.</summary>
sealed class ChannelShowPetNotifyListener() : PushAction<ChannelShowPet>(static record => ChatController.Instance?.HandlePetMessage(record));

/// <summary>Somebody shows an item.</summary>
sealed class ChannelShowPropNotifyListener() : PushAction<ChannelShowProp>(static record => ChatController.Instance?.HandlePropMessage(record));

/// <summary>Somebody shows a piece of equipment.</summary>
sealed class ChannelShowEquipmentNotifyListener() : PushAction<ChannelShowEquipment>(static record =>
    ChatController.Instance?.HandleEquipmentMessage(record));
