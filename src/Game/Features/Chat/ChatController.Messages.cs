using Game.Model;
using Game.World;

namespace Game.Features.Chat;

/// <content>Makes lines of what the server pushes, and keeps the latest ones.</content>
public sealed partial class ChatController
{
    const int maxPlayerEntries = 40, maxSystemEntries = 40;

    /// <summary>The open panel listens here: to new lines, and to how many old ones are gone.</summary>
    public event Action<ChatRecord>? onSystemMessageReceive;

    /// <inheritdoc cref="onSystemMessageReceive"/>
    public event Action<ChatRecord>? onPlayerMessageReceive;

    /// <inheritdoc cref="onSystemMessageReceive"/>
    public event Action<int>? onSystemNeedRemoveNotify;

    /// <inheritdoc cref="onSystemMessageReceive"/>
    public event Action<int>? onPlayerNeedRemoveNotify;

    /// <summary>The open panel listens here: to the id of somebody who has another name now, and to that name.</summary>
    public event Action<string, string>? onPlayerRenamed;

    /// <returns>Null for what is no chat message.</returns>
    public static ChatRecord? ParseJson(string? text, bool messageFromMe) => ChatJson.Read(text, messageFromMe);

    /// <summary>Adds a text of the game's own to a channel, in the player's language.</summary>
    public void AddMessage(int channelType, string content) => AddPart(new() { channelType = channelType }, Broadcast.Text(content));

    public void HandlePetMessage(ChannelShowPet shown) => AddPart(shown.ct, new ChatShowPetData
    {
        petId = shown.petId,
        playerPetId = shown.playerPetId,
        fighting = shown.fighting,
        petGrade = shown.petGrade,
        cultivationId = shown.cultivationId,
    });

    public void HandlePropMessage(ChannelShowProp shown) => AddPart(shown.ct, new ChatShowPropData { propId = shown.propId });

    public void HandleEquipmentMessage(ChannelShowEquipment shown) =>
        AddPart(shown.channelTalk, new ChatShowEquipmentData { equipmentDto = shown.equipmentDto });

    /// <summary>Whoever takes the old name of a player has said none of his lines, and is to hear none that are for him.</summary>
    internal void Rename(string playerId, string name)
    {
        model.Rename(playerId, name);
        FollowListener(playerId, name);
        latestMessageBoard.label.Rebuild();
        onPlayerRenamed?.Invoke(playerId, name);
    }

    /// <summary>A notice among what the players say, in white.</summary>
    void AddMessageToPlayer(ChatRecord record)
    {
        (record.UseSpecifiedColor, record.SpecifiedColor) = (true, Colour.White);
        AddPlayerRecord(record);
    }

    void AddMessageToSystem(ChatRecord record)
    {
        model.AddSystemRecord(record);
        if (model.SystemMessageCount - maxSystemEntries is > 0 and var surplus)
        {
            model.RemoveSystemMessage(surplus);
            onSystemNeedRemoveNotify?.Invoke(surplus);
        }
        onSystemMessageReceive?.Invoke(record);
    }

    void HearMessages()
    {
        ChannelTalkNotifyListener.onChannelTalkNotifyReceive += OnReceivePlayerMessage;
        ChannelMessageListener.onChannelMessageNotifyReceive += OnReceiveChannelMessage;
        WorldNotifyListener.onSystemMessageReceive += OnReceiveSystemMessage;
    }

    void IgnoreMessages()
    {
        ChannelTalkNotifyListener.onChannelTalkNotifyReceive -= OnReceivePlayerMessage;
        ChannelMessageListener.onChannelMessageNotifyReceive -= OnReceiveChannelMessage;
        WorldNotifyListener.onSystemMessageReceive -= OnReceiveSystemMessage;
    }

    void OnReceivePlayerMessage(ChannelTalk dto)
    {
        if (ParseJson(dto.message, IsMine(dto)) is not { } record)
        {
            // What players say to each other is theirs.
            Log.Error($"error message: channel {dto.channelType}");
            return;
        }
        record.ChannelTalk = dto;
        dto.message = "";
        AddPlayerRecord(record);
    }

    void OnReceiveChannelMessage(ChannelMessage msg) =>
        AddPart(new() { channelType = msg.channelType }, new ChatGeneralData { Content = msg.message });

    void AddPart(ChannelTalk? talk, ChatData part)
    {
        part.messageFromMe = IsMine(talk);
        var record = new ChatRecord { ChannelTalk = talk };
        record.AddData(part);
        AddPlayerRecord(record);
    }

    void AddPlayerRecord(ChatRecord record)
    {
        model.AddPlayerRecord(record);
        HearWhisper(record.ChannelTalk);
        if (model.PlayerMessageCount - maxPlayerEntries is > 0 and var surplus)
        {
            model.RemovePlayerMessage(surplus);
            onPlayerNeedRemoveNotify?.Invoke(surplus);
        }
        if (onPlayerMessageReceive is not null)
            onPlayerMessageReceive(record);
        else
            AddLastItemToMessageBoard(record);
    }

    internal static bool IsMine(ChannelTalk? talk) => talk?.sayerId is { Length: > 0 } sayer && sayer == PlayerModel.Instance.GetPlayerId();
}
