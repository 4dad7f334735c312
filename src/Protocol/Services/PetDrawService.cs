namespace com.zevazozadu.qv.services;

/// <summary>Drawing and summoning pets.</summary>
[Service]
public static partial class PetDrawService
{
    public static partial Request<PlayerPetDrawDto> enter();
    public static partial Request<GeneralResponse> exit();
    public static partial Request<GeneralResponse> call(int platformId); // 1 plain, 2 advanced, 3 ten at once; answers a PetCallResultDto

    // The server offers these too; this client never asks.
    public static partial Request<GeneralResponse> draw();
    public static partial Request<GeneralResponse> advanceRefresh();
    public static partial Request<GeneralResponse> superRefresh();
}
