namespace com.zevazozadu.qv.services;

/// <summary>Friends.</summary>
[Service]
public static partial class FriendService
{
    public static partial Request<PlayerFriendDto> enter();
    public static partial Request<GeneralResponse> inviteByNickname(string nickname);
    [Deed] public static partial Request<FriendRelationDto> agree(string mailId); // the mail with the invitation
    public static partial Request<GeneralResponse> remove(string friendId);
    public static partial Request<DataList> randomPlayers(); // items: ShortQVPlayerDto
    [Deed] public static partial Request<GeneralResponse> donate(string friendId, int count, bool cash);
    public static partial Request<DataList> charmList(); // items: ShortQVPlayerDto

    // The server offers these too; this client never asks.
    public static partial Request<GeneralResponse> invite(string destId);
}
