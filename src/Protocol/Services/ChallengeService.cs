namespace com.zevazozadu.qv.services;

/// <summary>The arena.</summary>
[Service]
public static partial class ChallengeService
{
    public static partial GeneralRequest enter();
    public static partial GeneralRequest quit();
    public static partial GeneralRequest start(string playerId);
    public static partial GeneralRequest refreshHeroRank();
    public static partial GeneralRequest refreshMineChallenge();
    public static partial GeneralRequest refreshChallengeList();
    public static partial GeneralRequest challengeList();
    public static partial GeneralRequest speedup();
    public static partial GeneralRequest cancelInvite(string targetId);
    public static partial GeneralRequest echoInvite(string targetId, bool accept);
    public static partial GeneralRequest manualStart(string targetId);
    public static partial GeneralRequest bought();

    // The server offers these too; this client never asks.
    public static partial GeneralRequest invite(string targetId);
}
