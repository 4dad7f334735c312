namespace com.zevazozadu.qv.services;

/// <summary>The battle that every new player begins with.</summary>
[Service]
public static partial class ExampleService
{
    public static partial Request<GameVideo> ready();
    public static partial Request<GeneralResponse> start(string gameId); // answers the next GameVideoRound
}
