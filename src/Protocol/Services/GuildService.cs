/*
 * Requests for finding, founding, running and leaving a guild, and for its scene, its holy tree
 * and its alliances. Guilds and players are named by ids passed as text, whatever the parameter is
 * called. Where somebody has to agree, one call asks and another carries the decision as a bool:
 * applyJoin and approval, invite and inviteCallBack, ally and approvalAlliance.
 */
namespace com.zevazozadu.qv.services;

/// <summary>The player's guild.</summary>
[Service]
public static partial class GuildService
{
    public static partial Request<GuildListDto> getAllGuild(int pageIndex, int pageSize);
    public static partial Request<GuildDto> getGuildById(string guildId);
    [Deed(DeedKind.Repeatable)] public static partial Request<GuildDto> createNewGuild(string guildName);
    [Deed] public static partial Request<GeneralResponse> applyJoin(string strGuildId);
    [Deed] public static partial Request<GeneralResponse> guildUpGrade();
    public static partial Request<GeneralResponse> updateNotice(string newNotice);
    /// <summary>
    /// With isPass false it turns the applicant down, so a refusal goes through here too.
    /// </summary>
    public static partial Request<GeneralResponse> approval(bool isPass, string byPlayerId);
    public static partial Request<GeneralResponse> clearApproval();
    public static partial Request<GeneralResponse> appointPosition(string byPlayerId, int position);
    public static partial Request<GeneralResponse> invite(string byInvitePlayerId);
    public static partial Request<GeneralResponse> inviteCallBack(string invitePlayerId, bool isReceive);
    public static partial Request<GeneralResponse> expel(string strBeExpelPlayerId);
    public static partial Request<GeneralResponse> transferBoss(string strTobeBossId);
    public static partial Request<GeneralResponse> dismiss();
    public static partial Request<GeneralResponse> leave();
    /// <summary>
    /// Answers a scene, as leaveGuildScene does, so the caller learns where the hero is after
    /// either.
    /// </summary>
    public static partial Request<SceneDto> corpsEnter();
    public static partial Request<SceneDto> leaveGuildScene();
    public static partial Request<GuildHolyTreeDto> holyTreeDto();
    [Deed] public static partial Request<GeneralResponse> holyTreeUpGrade();
    [Deed(DeedKind.Repeatable)] public static partial Request<GeneralResponse> holyTreeGrowth(int itemId); // what to water it with
    public static partial Request<GeneralResponse> pickFruit();
    public static partial Request<GeneralResponse> ally(string guildId);
    /// <summary>
    /// The decision comes before the id, as in approval, while inviteCallBack takes the id first.
    /// </summary>
    public static partial Request<GeneralResponse> approvalAlliance(bool accept, string guildId);
    public static partial Request<GeneralResponse> dismissAlliance(string guildId);
    public static partial Request<FriendRelationDto> getFriendRelation(string playerId);

    // The server offers these too; this client never asks.
    [Deed] public static partial Request<GeneralResponse> donate(int money, string strItems);
}
