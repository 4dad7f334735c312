using System.Globalization;
using Game.Model;
using Game.Net;

namespace Game.Features.Chat;

/// <content>What the player says goes out: not too often, and in private only to somebody who is known by his id.</content>
public sealed partial class ChatPanelController
{
    const int WorldChannelInterval = 5, BanghuiChannelInterval = 2, SiliaoChannelInterval = 1;
    const int LeastWorldGrade = 8;

    /// <summary>When the player may speak in a channel again, by the real clock.</summary>
    readonly Dictionary<int, double> _freeAt = [];

    /// <summary>Somebody's name is being looked up.</summary>
    bool isSiliaoSendingBusy;

    void OnSendMessageButtonClicked()
    {
        // The click has taken the cursor from the line, but there may be more to say.
        _input.selected = true;
        if (mChatController is not { } hub || !CheckRule(hub))
            return;
        if (hub.BegunLine is not { } text)
            Refuse("消息不能为空");
        else if (!XSocket.IsOnLink)
            // The line stays for later.
            Refuse("发送失败!");
        else if (CheckBusy(hub))
        {
            if (hub is { IsPrivate: true, lastPlayerName: "" } && !isSiliaoSendingBusy)
            {
                Refuse("姓名为空");
                return;
            }
            // The line is away while it is sent, and comes back when nobody hears it.
            var unheard = hub.WayBack(text);
            Say(hub, (channel, toId) => hub.Send(channel, toId, text, () => unheard(toId)), _input.ClearAll, _input.ClearAll, () => unheard(""));
        }
    }

    /// <param name="send">Gets the channel and the id of the only listener, or "".</param>
    /// <param name="sent">It goes out.</param>
    /// <param name="asked">It will, once the listener has been found.</param>
    /// <param name="failed">He has not.</param>
    void Say(ChatController hub, Action<int, string> send, Action sent, Action? asked = null, Action? failed = null)
    {
        var name = hub.lastPlayerName;
        if (!hub.IsPrivate)
            Deliver("");
        else if (isSiliaoSendingBusy)
            Refuse("网络繁忙,请重试");
        else if (name == PlayerModel.Instance.GetPlayer().nickname)
            Refuse("不能对自己说话");
        else if (hub.lastPlayerID is [_, ..] id)
            Deliver(id);
        else
            LookUp();

        void Deliver(string toId)
        {
            var channel = hub.lastSendChannel_Type;
            StartBusyColdDown(channel);
            sent();
            send(channel, toId);
        }

        void LookUp()
        {
            isSiliaoSendingBusy = true;
            asked?.Invoke();
            ServiceRequestAction.requestServer(
                PlayerService.convertPlayerId(name), "player", player => Found(player.id), undo: () => Fail("发送失败!"), refused: static _ => { });
        }

        // The player may have closed the panel meanwhile; his words go out all the same.
        void Found(string id)
        {
            if (id == "")
            {
                Fail("玩家不存在");
                return;
            }
            isSiliaoSendingBusy = false;
            hub.Identify(name, id);
            StartBusyColdDown(ChannelTalk.ChannelType_PrivalChannel);
            send(ChannelTalk.ChannelType_PrivalChannel, id);
        }

        void Fail(string reason)
        {
            isSiliaoSendingBusy = false;
            Refuse(reason);
            failed?.Invoke();
        }
    }

    static bool CheckRule(ChatController hub)
    {
        var refusal = hub.lastSendChannel_Type switch
        {
            ChannelTalk.ChannelType_WorldChannel when PlayerModel.Instance.GetPlayerGrade() < LeastWorldGrade => "8级才能发言",
            ChannelTalk.ChannelType_GuildChannel when !PlayerModel.Instance.hasGuild() => "加入帮会才能发言",
            _ => null,
        };
        if (refusal is not null)
            Refuse(refusal);
        return refusal is null;
    }

    bool CheckBusy(ChatController hub)
    {
        var seconds = (int)Math.Ceiling(_freeAt.GetValueOrDefault(hub.lastSendChannel_Type) - Clock.RealNow);
        if (seconds < 1)
            return true;
        TipManager.AddRedTip(string.Format(CultureInfo.InvariantCulture, I18nMessagesManager.gettext("请{0}秒之后再发送"), seconds));
        return false;
    }

    void StartBusyColdDown(int channel) => _freeAt[channel] = Clock.RealNow + channel switch
    {
        ChannelTalk.ChannelType_WorldChannel => WorldChannelInterval,
        ChannelTalk.ChannelType_GuildChannel => BanghuiChannelInterval,
        _ => SiliaoChannelInterval,
    };
}
