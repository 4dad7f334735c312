namespace com.zevazozadu.qv.services;

/// <summary>The hero's clothes.</summary>
[Service]
public static partial class DressService
{
    public static partial GeneralRequest dressOn(string index); // the slot of the backpack, as text
    public static partial GeneralRequest dressOff(string uniqueIds);
}
