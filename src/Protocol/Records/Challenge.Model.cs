namespace com.zevazozadu.qv.modules.challenge.model;

/// <summary>A battle of the arena.</summary>
[Message(140)]
public partial class ChallengeGameVideo : PvpGameVideo;
