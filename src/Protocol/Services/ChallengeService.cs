/*
 * Requests around the arena's lobby. The answer to enter is the lobby, and the refresh calls ask
 * for the hero rank, the player's own challenge info or the challenge list one at a time. A battle
 * begun with start or manualStart comes back as the GameVideo of the same request.
 */
namespace com.zevazozadu.qv.services;

/// <summary>The arena.</summary>
[Service]
public static partial class ChallengeService
{
    public static partial Request<ChallengeLobby> enter();
    public static partial Request<GeneralResponse> quit();
    public static partial Request<GameVideo> start(string playerId);
    public static partial Request<ChallengeHeroRank> refreshHeroRank();
    public static partial Request<ChallengeInfo> refreshMineChallenge();
    public static partial Request<ChallengeList> refreshChallengeList();
    public static partial Request<ChallengeList> challengeList();
    [Deed(DeedKind.Repeatable)] public static partial Request<GeneralResponse> speedup();
    /// <summary>
    /// Carries a yes as well as a no, by accept, so declining is also sent.
    /// </summary>
    public static partial Request<GeneralResponse> echoInvite(string targetId, bool accept);
    public static partial Request<GameVideo> manualStart(string targetId);
    [Deed(DeedKind.Repeatable)] public static partial Request<GeneralResponse> bought(); // answers a ChallengeCountNotify

    // The server offers these too; this client never asks.
    public static partial Request<GeneralResponse> invite(string targetId);
    public static partial Request<GeneralResponse> cancelInvite(string targetId);
}
