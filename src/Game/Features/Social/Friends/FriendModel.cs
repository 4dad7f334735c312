using Game.Model;
using Game.Net;

namespace Game.Features.Social;

/// <summary>The player's friends.</summary>
public sealed class FriendModel : IPlayerState
{
    /// <summary>A whole list has come, somebody new, or a new name.</summary>
    public event Action? OnFriendUpdate;

    public event Action<FriendRelationDto>? OnFriendRemove;

    public static FriendModel Instance => Lifetime.Get<FriendModel>();

    public Inquiry Inquiry { get; } = new();

    public void SetUp() => upDate();

    public void upDate() => Inquiry.Ask(FriendService.enter(), friends =>
    {
        PlayerModel.Instance.Friends = friends;
        OnFriendUpdate?.Invoke();
    });

    /// <summary>Null until the server has sent it.</summary>
    public List<FriendRelationDto>? getFriendList() => PlayerModel.Instance.Friends?.friendRelations;

    public bool isFriend(string id) => PlayerModel.Instance.isFriend(id);

    /// <summary>Who has agreed to an invitation is told of twice, by the reply and by a push.</summary>
    public void addFriend(FriendRelationDto dto)
    {
        if (getFriendList() is not { } friends)
            return;
        var known = friends.FindIndex(friend => friend.player?.id == dto.player?.id);
        if (known < 0)
            friends.Add(dto);
        else
            friends[known] = dto;
        OnFriendUpdate?.Invoke();
    }

    public void inviteByNickname(string nickname)
    {
        if (getFriendList()?.Exists(friend => friend.player?.nickname == nickname) == true)
            TipManager.AddGreenTip(Texts.toText(I18nMessagesManager.gettext("{}已经是您的好友"), nickname));
        else
            ServiceRequestAction.requestServer(FriendService.inviteByNickname(nickname),
                done: _ => TipManager.AddGreenTip(I18nMessagesManager.gettext("成功邀请玩家:") + nickname));
    }

    /// <param name="dto">The letter with the invitation; it goes once it is accepted.</param>
    public void agreeInvite(MailDto dto, Action? SetCurrMailNull) => ServiceRequestAction.requestServer(FriendService.agree(dto.id), done: friend =>
    {
        TipManager.AddGreenTip(Texts.toText(I18nMessagesManager.gettext("同意玩家{}的好友邀请"), dto.fromName));
        SetCurrMailNull?.Invoke();
        MailModel.Instance.delMail(dto, false);
        addFriend(friend);
    });

    /// <summary>Asks the server to end the friendship.</summary>
    public void removeFriend(FriendRelationDto friend)
    {
        if (friend.player is not { } player)
            return;
        ServiceRequestAction.requestServer(FriendService.remove(player.id), I18nMessagesManager.gettext("移除好友"), _ =>
        {
            TipManager.AddGreenTip(I18nMessagesManager.gettext("移除好友:") + player.nickname);
            removeFriend(player.id);
        });
    }

    /// <summary>Somebody is no friend any more.</summary>
    public void removeFriend(string id)
    {
        if (getFriendList()?.Find(friend => friend.player?.id == id) is not { } lost)
            return;
        // A server may list him twice.
        getFriendList()!.RemoveAll(friend => friend.player?.id == id);
        OnFriendRemove?.Invoke(lost);
    }

    public void ChangeFriendsNameInLocal(string _playerId, string _newNickName)
    {
        foreach (var friend in getFriendList() ?? [])
            if (friend.player?.id == _playerId)
                friend.player.nickname = _newNickName;
        OnFriendUpdate?.Invoke();
    }
}
