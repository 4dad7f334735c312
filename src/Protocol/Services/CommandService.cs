namespace com.zevazozadu.qv.services;

/// <summary>Commands in a battle.</summary>
[Service]
public static partial class CommandService
{
    public static partial GeneralRequest ai(string gameId, int round, string id, int aiId); // round: the one to come
    public static partial GeneralRequest replacePet(string gameId, int round, string commands); // round: the one to come
    public static partial GeneralRequest skillTarget(string gameId, int round, string commands); // round: the one to come
    public static partial GeneralRequest catchPet(string gameId, int round, string id); // id: whom to catch
    public static partial GeneralRequest flee(string gameId);

    // The server offers these too; this client never asks.
    public static partial GeneralRequest applyItem(string gameId, int round, int itemIndex, string commands);
}
