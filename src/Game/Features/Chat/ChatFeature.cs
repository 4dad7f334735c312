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
    }

    public void PlayerEnters() => TimingNoticeManager.Instance.Setup();
}
