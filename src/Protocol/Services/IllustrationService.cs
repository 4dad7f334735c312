namespace com.zevazozadu.qv.services;

/// <summary>The handbook of pets.</summary>
[Service]
public static partial class IllustrationService
{
    public static partial Request<DataList> pets(); // items: PetIllustrationNotify
}
