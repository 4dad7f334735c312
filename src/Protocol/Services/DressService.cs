namespace com.zevazozadu.qv.services;

/// <summary>The hero's clothes.</summary>
[Service]
public static partial class DressService
{
    [Deed] public static partial Request<GeneralResponse> dressOn(string index); // the slot of the backpack, as text; answers a DataList of what is worn now, DressDto
    [Deed] public static partial Request<GeneralResponse> dressOff(string uniqueIds);
}
