/*
 * Supplies BaseUIInfo with what is particular to the daily activity record: the request that
 * fetches it, the permission check, and the test of whether anything still waits.
 */
using Game.Model;
using Game.UI;

namespace Game.Features.Activities;

/// <summary>What brings activity points today. Marked until the player has them all, or nothing is left to be done.</summary>
public sealed class ActiveEventUIInfoModel : BaseUIInfo<PlayerActiveDto>
{
    const int AllPoints = 100;

    public static ActiveEventUIInfoModel Instance => Lifetime.Get<ActiveEventUIInfoModel>();

    protected override HudPlace Place => HudPlace.Daily;

    protected override string? TabType => ProxySingleDailyMissionContent.type_active;

    protected override string WaitText => "gettingActiveInfo";

    protected override bool Waits(PlayerActiveDto record)
    {
        var grade = PlayerModel.Instance.GetPlayerGrade();
        // A row that the record doesn't list counts as unfinished. At 95 points, one such row
        // within the player's grade gives true; at 100 the rows aren't looked at. Without a table
        // nothing waits.
        return record.point < AllPoints && (DataCache.getArrayByCls<ActiveEvent>() ?? []).Exists(row =>
            row.minGrade <= grade && !record.activeEvents.Exists(known => known.activeEventId == row.id && known.finish));
    }

    protected override bool IsOpen(bool showTip) => FunctionPermissionConst.dailyActive(showTip);

    protected override Request<PlayerActiveDto> MakeRequest() => ActiveService.info();

    protected override void WhenLoaded() => ActiveManager.instance.OnActiveInfoSuccessed();
}
