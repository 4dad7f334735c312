namespace com.zevazozadu.qv.services;

/// <summary>Friends.</summary>
[Service]
public static partial class FriendService
{
    public static partial GeneralRequest enter();
    public static partial GeneralRequest inviteByNickname(string nickname);
    public static partial GeneralRequest agree(string mailId); // the mail with the invitation
    public static partial GeneralRequest remove(string friendId);
    public static partial GeneralRequest randomPlayers();
    public static partial GeneralRequest donate(string friendId, int count, bool cash);
    public static partial GeneralRequest charmList();

    // The server offers these too; this client never asks.
    public static partial GeneralRequest invite(string destId);
}
