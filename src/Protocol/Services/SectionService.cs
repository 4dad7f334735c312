namespace com.zevazozadu.qv.services;

/// <summary>Rewards for downloading parts of the game.</summary>
[Service]
public static partial class SectionService
{
    [Deed] public static partial Request<GeneralResponse> reward(int sectionId);
}
