/*
 * Requests for the player's own load and for robbing others. Both getEscortDto and refershTools
 * answer an EscortDto, stopEscort answers a result, abandonEscort a plain response, and rob the
 * battle itself.
 */
namespace com.zevazozadu.qv.services;

/// <summary>Bringing loads home, and robbing those of others.</summary>
[Service]
public static partial class EscortService
{
    public static partial Request<EscortDto> getEscortDto();
    [Deed(DeedKind.Repeatable)] public static partial Request<EscortDto> refershTools();
    [Deed(DeedKind.Repeatable)] public static partial Request<GeneralResponse> startEscort(bool isSecure); // isSecure: insured
    public static partial Request<EscortResultDto> stopEscort();
    public static partial Request<GeneralResponse> abandonEscort();
    public static partial Request<GameVideo> rob(string strBeRobPlayerId);
}
