namespace com.zevazozadu.qv.services;

/// <summary>The player's guild.</summary>
[Service]
public static partial class GuildService
{
    public static partial GeneralRequest getAllGuild(int pageIndex, int pageSize);
    public static partial GeneralRequest getGuildById(string guildId);
    public static partial GeneralRequest createNewGuild(string guildName);
    public static partial GeneralRequest applyJoin(string strGuildId);
    public static partial GeneralRequest guildUpGrade();
    public static partial GeneralRequest updateNotice(string newNotice);
    public static partial GeneralRequest approval(bool isPass, string byPlayerId);
    public static partial GeneralRequest clearApproval();
    public static partial GeneralRequest appointPosition(string byPlayerId, int position);
    public static partial GeneralRequest invite(string byInvitePlayerId);
    public static partial GeneralRequest inviteCallBack(string invitePlayerId, bool isReceive);
    public static partial GeneralRequest expel(string strBeExpelPlayerId);
    public static partial GeneralRequest transferBoss(string strTobeBossId);
    public static partial GeneralRequest dismiss();
    public static partial GeneralRequest leave();
    public static partial GeneralRequest corpsEnter();
    public static partial GeneralRequest leaveGuildScene();
    public static partial GeneralRequest holyTreeDto();
    public static partial GeneralRequest holyTreeUpGrade();
    public static partial GeneralRequest holyTreeGrowth(int itemId); // what to water it with
    public static partial GeneralRequest pickFruit();
    public static partial GeneralRequest ally(string guildId);
    public static partial GeneralRequest approvalAlliance(bool accept, string guildId);
    public static partial GeneralRequest dismissAlliance(string guildId);
    public static partial GeneralRequest getFriendRelation(string playerId);

    // The server offers these too; this client never asks.
    public static partial GeneralRequest donate(int money, string strItems);
}
