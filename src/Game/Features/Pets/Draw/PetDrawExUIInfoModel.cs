using Game.UI;

namespace Game.Features.Pets;

/// <summary>The gate where pets are drawn. Marked while a draw is free.</summary>
public sealed class PetDrawExUIInfoModel : BaseUIInfo<PlayerPetDrawDto>
{
    public static PetDrawExUIInfoModel Instance => Lifetime.Get<PetDrawExUIInfoModel>();

    /// <summary>The player knows the gate: he has spent one of the free calls with which he began.</summary>
    public bool HasCalled => Record is { } calls
        && (calls.normalRemainFreeTimes < AtFirst(PetDrawEx2Controller.Normal) || calls.advanceRemainFreeTimes < AtFirst(PetDrawEx2Controller.Advance));

    protected override HudPlace Place => HudPlace.PetDraw;

    protected override string WaitText => "";

    protected override bool Waits(PlayerPetDrawDto record) => record.normalRemainFreeTimes > 0;

    protected override int SecondsToNext(PlayerPetDrawDto record) => record.normalFreeCd;

    protected override bool IsOpen(bool showTip) => FunctionPermissionConst.liangYiMen(false);

    protected override Request<PlayerPetDrawDto> MakeRequest() => PetDrawService.enter();

    static int AtFirst(int platform) => DataCache.getDtoByCls<PetCallPlatform>(platform)?.defaultFreeTimes ?? 0;
}
