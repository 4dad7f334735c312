using Game.UI;

namespace Game.Features.Activities;

/// <summary>The tower. Marked while the player may still enter it today.</summary>
public sealed class TowerUIInfoModel : BaseUIInfo<TowerDto>
{
    public static TowerUIInfoModel Instance => Lifetime.Get<TowerUIInfoModel>();

    protected override string WaitText => "获取延维塔数据";

    protected override bool Waits(TowerDto record) => record.remainCount > 0;

    /// <summary>Tells of what the pets have won while the player was away.</summary>
    protected override void WhenLoaded()
    {
        if (Record is { towerState: TowerDto.TowerState_STOP })
            TowerModel.Instance.TellPrizes(wait: true);
    }

    protected override bool IsOpen(bool showTip) => FunctionPermissionConst.tower(showTip);

    protected override Request<TowerDto> MakeRequest() => TowerService.info();
}
