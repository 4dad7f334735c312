namespace com.zevazozadu.qv.services;

/// <summary>Commands in a battle.</summary>
[Service]
public static partial class CommandService
{
    public static partial Request<GeneralResponse> ai(string gameId, int round, string id, int aiId); // round: the one to come
    public static partial Request<GeneralResponse> replacePet(string gameId, int round, string commands); // round: the one to come
    public static partial Request<GeneralResponse> skillTarget(string gameId, int round, string commands); // round: the one to come
    public static partial Request<GeneralResponse> catchPet(string gameId, int round, string id); // id: whom to catch; answers a CatchPetResult, or the next GameVideoRound after a failure
    public static partial Request<GeneralResponse> flee(string gameId); // answers a FleeDto

    // The server offers these too; this client never asks.
    [Deed] public static partial Request<GeneralResponse> applyItem(string gameId, int round, int itemIndex, string commands);
}
