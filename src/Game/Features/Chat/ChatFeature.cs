/*
 * Hands over the listeners for incoming chat messages and ties the chat to events raised
 * elsewhere, some when the game starts and some when a player enters.
 */
using Game.Features.Social;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Chat;

/// <summary>The chat and its announcements.</summary>
sealed class ChatFeature : IFeature
{
    public IEnumerable<BaseDtoListener> Listeners =>
    [
        new ChannelTalkNotifyListener(),
        new ChannelShowPetNotifyListener(),
        new ChannelShowPropNotifyListener(),
        new ChannelShowEquipmentNotifyListener(),
        new ChannelMessageListener(),
    ];

    public void GameStarts()
    {
        UIManager.Instance.RoomNeeded += ProxyChatPanelModule.Close;
        UIManager.Instance.RoomNeeded += ProxyChatShowPetModule.Close;
        SocialNews.Current.TalkWanted += ProxyChatPanelModule.Open;
        // The hub is looked up at each event rather than once here, so what the guild says while
        // there is none is dropped.
        SocialNews.Current.GuildSaid += static text => ChatController.Instance?.AddMessage(ChannelTalk.ChannelType_GuildChannel, text);
    }

    public void PlayerEnters()
    {
        TimingNoticeManager.Instance.Setup();
        PlayerModel.Instance.OnPlayerChangeName += static (playerId, name) => ChatController.Instance?.Rename(playerId, name);
    }
}
