/*
 * Shows random players from the server and invites whoever is named in the input. A clicked row
 * fills in the name. The players are kept in _found, so that a change of name can be written there
 * and the rows filled again.
 */
using Game.Model;
using Game.Net;

namespace Game.Features.Social;

/// <summary>Invites players by name, and names some who are there.</summary>
public sealed class FriendSearchContentPane : FriendListPane
{
    List<FriendRelationDto> _found = [];

    [FromFile] public TextInput playerNameLabel;

    public override void showFriend(FriendRelationDto friend)
    {
        base.showFriend(friend);
        playerNameLabel.Value = friend.player?.nickname ?? "";
    }

    protected override void OnStart()
    {
        PlayerModel.Instance.OnPlayerChangeName += OnPlayerChangeName;
        ServiceRequestAction.requestReadOnly(FriendService.randomPlayers(), I18nMessagesManager.gettext("随机在线玩家"), onRandomPlayersSuccess, owner: this);
    }

    protected override void OnDestroyed() => PlayerModel.Instance.OnPlayerChangeName -= OnPlayerChangeName;

    void onRandomPlayersSuccess(DataList players) =>
        Fill(_found = [.. players.items.OfType<ShortQVPlayerDto>().Select(static player => new FriendRelationDto { player = player })]);

    /// <summary>Whoever takes the old name isn't the one who was chosen.</summary>
    void OnPlayerChangeName(string playerId, string name)
    {
        // Until the reply has come _found is empty, so a change of name does nothing.
        if (_found.Find(found => found.player?.id == playerId)?.player is not { } player)
            return;
        // Must run before the nickname is overwritten: if the input says "Ann" and Ann becomes
        // "Eve", it now says "Eve". Other text is left alone.
        if (playerNameLabel.Value == player.nickname)
            playerNameLabel.Value = name;
        player.nickname = name;
        Fill(_found);
    }

    void OnInviteFriend()
    {
        // The pattern needs at least one character after trimming: " Ann " invites "Ann", while
        // blanks alone send nothing.
        if (playerNameLabel.Value.Trim() is [_, ..] name)
            FriendModel.Instance.inviteByNickname(name);
    }
}
