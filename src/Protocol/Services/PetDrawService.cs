namespace com.zevazozadu.qv.services;

/// <summary>Drawing and summoning pets.</summary>
[Service]
public static partial class PetDrawService
{
    public static partial Request<PlayerPetDrawDto> enter();
    public static partial Request<GeneralResponse> exit();
    [Deed] public static partial Request<GeneralResponse> call(int platformId); // 1 plain, 2 advanced, 3 ten at once; answers a PetCallResultDto

    // The server offers these too; this client never asks.
    [Deed] public static partial Request<GeneralResponse> draw();
    [Deed] public static partial Request<GeneralResponse> advanceRefresh();
    [Deed] public static partial Request<GeneralResponse> superRefresh();
}
