/*
 * Declares the story scene requests; ready and end name the record their caller needs, while
 * record and doing take any kind of reply.
 */
namespace com.zevazozadu.qv.services;

/// <summary>Story scenes.</summary>
[Service]
public static partial class PlotService
{
    public static partial Request<GeneralResponse> record(int plotId); // it has been seen
    public static partial Request<GeneralResponse> doing(int plotId);
    public static partial Request<GameVideo> ready(int npcMonsterId);
    public static partial Request<PlotMissionDto> end(int plotId);
}
