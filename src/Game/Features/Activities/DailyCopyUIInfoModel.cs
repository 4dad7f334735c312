using Game.UI;

namespace Game.Features.Activities;

/// <summary>The dungeons of the day. Marked while the player may still go into one.</summary>
public sealed class DailyCopyUIInfoModel : BaseUIInfo<PlayerCopyListDto>
{
    public static DailyCopyUIInfoModel Instance => Lifetime.Get<DailyCopyUIInfoModel>();

    protected override HudPlace Place => HudPlace.Daily;

    protected override string? TabType => ProxySingleDailyMissionContent.type_dailyMission;

    protected override string WaitText => "请求所有副本数据中";

    /// <summary>Whoever goes on with a visit pays nothing.</summary>
    protected override bool Waits(PlayerCopyListDto record) => record.keepCopyId > 0 || record.copys.Exists(static copy => copy.lastTimes > 0
        && DataCache.getDtoByCls<Copy>(copy.copyId) is { } row && new CopyDifficulty(row, Copy.CopyDifficultyType_Easy) is { IsGradeEnough: true, IsPointEnough: true });

    protected override bool IsOpen(bool showTip) => FunctionPermissionConst.dailyInstance(showTip);

    protected override Request<PlayerCopyListDto> MakeRequest() => CopyService.copys();
}
