namespace com.zevazozadu.qv.services;

/// <summary>Activity points.</summary>
[Service]
public static partial class ActiveService
{
    public static partial GeneralRequest info();
    public static partial GeneralRequest receive(int activeProcessId);
}
