namespace com.zevazozadu.qv.services;

/// <summary>Ways through the maze.</summary>
[Service]
public static partial class MazeService
{
    public static partial GeneralRequest deliver();
    public static partial GeneralRequest quit();
    public static partial GeneralRequest delay();
    public static partial GeneralRequest directDeliver();
}
