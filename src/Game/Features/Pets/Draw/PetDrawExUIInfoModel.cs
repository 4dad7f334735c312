using Game.UI;

namespace Game.Features.Pets;

/// <summary>The gate where pets are drawn. Marked while a draw is free.</summary>
public sealed class PetDrawExUIInfoModel : BaseUIInfo<PlayerPetDrawDto>
{
    const string Countdown = "PetDrawStrUIInfoModel";

    public static PetDrawExUIInfoModel Instance => Lifetime.Get<PetDrawExUIInfoModel>();

    /// <summary>The player knows the gate: he has spent one of the free calls with which he began.</summary>
    public bool HasCalled => Record is { } calls
        && (calls.normalRemainFreeTimes < AtFirst(PetDrawEx2Controller.Normal) || calls.advanceRemainFreeTimes < AtFirst(PetDrawEx2Controller.Advance));

    protected override HudPlace Place => HudPlace.PetDraw;

    protected override bool CanBeMarked => Record is not { normalRemainFreeTimes: 0 };

    protected override string WaitText => "";

    public override void Judge() => showTipMark = Record is { normalRemainFreeTimes: > 0 };

    /// <summary>A free draw is spent; the next one comes after this time.</summary>
    /// <param name="onUpdate">Gets the time left, in every frame.</param>
    public void BeginSetupTime(long milliseconds, Action<long>? onUpdate = null)
    {
        CoolDownManager.Instance.CancelCoolDown(Countdown);
        CoolDownManager.Instance.SetupCoolDown(Countdown, milliseconds, onUpdate, () => showTipMark = true);
        showTipMark = false;
    }

    protected override bool IsOpen(bool showTip) => FunctionPermissionConst.liangYiMen(false);

    protected override Request<PlayerPetDrawDto> MakeRequest() => PetDrawService.enter();

    protected override void WhenRefused() => showTipMark = false;

    static int AtFirst(int platform) => DataCache.getDtoByCls<PetCallPlatform>(platform)?.defaultFreeTimes ?? 0;
}
