namespace com.zevazozadu.qv.services;

/// <summary>Riding a pet.</summary>
[Service]
public static partial class MountService
{
    public static partial GeneralRequest rideOn(int petId);
    public static partial GeneralRequest rideOff();
}
