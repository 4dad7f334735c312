using Game.Model;
using Game.UI;

namespace Game.Features.Activities;

/// <summary>The dungeons of the day. Marked while the player may still go into one.</summary>
public sealed class DailyCopyUIInfoModel : BaseUIInfo<PlayerCopyListDto>
{
    public static DailyCopyUIInfoModel Instance => Lifetime.Get<DailyCopyUIInfoModel>();

    protected override HudPlace Place => HudPlace.Daily;

    protected override string? TabType => ProxySingleDailyMissionContent.type_dailyMission;

    protected override string WaitText => "请求所有副本数据中";

    protected override bool Waits(PlayerCopyListDto record)
    {
        var grade = PlayerModel.Instance.GetPlayerGrade();
        return record.copys.Exists(copy => copy.lastTimes > 0 && DataCache.getDtoByCls<Copy>(copy.copyId)?.minGrade <= grade);
    }

    protected override bool IsOpen(bool showTip) => FunctionPermissionConst.dailyInstance(showTip);

    protected override Request<PlayerCopyListDto> MakeRequest() => CopyService.copys();
}
