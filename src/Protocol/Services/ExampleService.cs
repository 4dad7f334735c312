namespace com.zevazozadu.qv.services;

/// <summary>The battle that every new player begins with.</summary>
[Service]
public static partial class ExampleService
{
    public static partial GeneralRequest ready();
    public static partial GeneralRequest start(string gameId);
}
