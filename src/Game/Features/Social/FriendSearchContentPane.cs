/*
 * Shows random players from the server and sends invitations by nickname. Clicking a row copies
 * its name into the input, which OnInviteFriend reads.
 */
using Game.Net;

namespace Game.Features.Social;

/// <summary>Invites players by name, and names some who are there.</summary>
public sealed class FriendSearchContentPane : FriendListPane
{
    [FromFile] public TextInput playerNameLabel;

    public override void showFriend(FriendRelationDto friend)
    {
        base.showFriend(friend);
        playerNameLabel.Value = friend.player?.nickname ?? "";
    }

    protected override void OnStart() =>
        ServiceRequestAction.requestReadOnly(FriendService.randomPlayers(), I18nMessagesManager.gettext("随机在线玩家"), onRandomPlayersSuccess, owner: this);

    /// <summary>
    /// The server sends bare players, so each is wrapped in a relation that holds nothing else, as
    /// the rows expect. Entries of another type are dropped.
    /// </summary>
    void onRandomPlayersSuccess(DataList players) =>
        Fill(players.items.OfType<ShortQVPlayerDto>().Select(static player => new FriendRelationDto { player = player }));

    void OnInviteFriend()
    {
        if (playerNameLabel.Value != "")
            FriendModel.Instance.inviteByNickname(playerNameLabel.Value);
    }
}
