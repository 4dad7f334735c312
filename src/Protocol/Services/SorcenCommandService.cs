namespace com.zevazozadu.qv.services;

/// <summary>Battles in which soldiers act one at a time.</summary>
[Service("sorcenBattle")]
public static partial class SorcenCommandService
{
    public static partial GeneralRequest start(string battleConfigId);
    public static partial GeneralRequest command(string battleId, int stepIndex, string commands);
    public static partial GeneralRequest autoCommand(string battleId, int stepIndex, string actorId);
}
