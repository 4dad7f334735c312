/*
 * Declares stepwise battle requests, with sorcenBattle given to the Service attribute in place of
 * the class's own name; command and autoCommand both take battleId and stepIndex and share one
 * result type.
 */
namespace com.zevazozadu.qv.services;

/// <summary>Battles in which soldiers act one at a time.</summary>
[Service("sorcenBattle")]
public static partial class SorcenCommandService
{
    public static partial Request<SorcenBattleContextDto> start(string battleConfigId);
    public static partial Request<SorcenBattleStepResultDto> command(string battleId, int stepIndex, string commands);
    public static partial Request<SorcenBattleStepResultDto> autoCommand(string battleId, int stepIndex, string actorId);
}
