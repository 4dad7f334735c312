namespace com.zevazozadu.qv.services;

/// <summary>What ranks earn.</summary>
[Service]
public static partial class RankService
{
    [Deed] public static partial Request<GeneralResponse> receive(int rankId); // 1 is the arena
}
