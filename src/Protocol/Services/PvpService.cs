/*
 * Declares the duel requests. Invitations go by player id: invite and cancelInvite take the
 * opponent's, echoInvite the sender's along with the decision, whereas start takes a game id.
 */
namespace com.zevazozadu.qv.services;

/// <summary>Duels.</summary>
[Service]
public static partial class PvpService
{
    public static partial Request<GeneralResponse> start(string gameId);
    public static partial Request<GameVideo> pvp(string strOpponentId);
    public static partial Request<PvpInviteResultDto> invite(string strOpponentId);
    public static partial Request<GeneralResponse> cancelInvite(string strOpponentId);
    public static partial Request<GeneralResponse> echoInvite(string strSrcId, bool accept);
}
