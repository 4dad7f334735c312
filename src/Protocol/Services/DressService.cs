namespace com.zevazozadu.qv.services;

/// <summary>The hero's clothes.</summary>
[Service]
public static partial class DressService
{
    public static partial Request<DataList> dressOn(string index); // the slot of the backpack, as text; items: DressDto
    public static partial Request<GeneralResponse> dressOff(string uniqueIds);
}
