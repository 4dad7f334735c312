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

    public override void Judge()
    {
        var grade = PlayerModel.Instance.GetPlayerGrade();
        showTipMark = Record?.copys.Exists(copy => copy.lastTimes > 0 && DataCache.getDtoByCls<Copy>(copy.copyId)?.minGrade <= grade) ?? false;
    }

    /// <summary>A visit is over.</summary>
    public void TakeVisit(int copyId)
    {
        if (Find(copyId) is not { } copy)
            return;
        copy.lastTimes--;
        Judge();
    }

    /// <summary>The player has left a dungeon and can come back to it. Those who have nothing left there can't.</summary>
    /// <param name="copyId">0 for none.</param>
    public void UpdateKeepCopyId(int copyId)
    {
        if (Record is not null && (copyId == 0 || Find(copyId) is not null))
            Record.keepCopyId = copyId;
    }

    protected override bool IsOpen(bool showTip) => FunctionPermissionConst.dailyInstance(showTip);

    protected override Request<PlayerCopyListDto> MakeRequest() => CopyService.copys();

    PlayerSimpleCopyDto? Find(int copyId) => Record?.copys.Find(copy => copy.copyId == copyId);
}
