/*
 * Carries a newcomer's goals and the presents for staying online. PlayerNewGuyAchievementDto lists
 * the goals, each with its conditions, and NewGuyAchievementUpdateNotify reports a new state for
 * one goal. The Row properties have no field number and may be null; each goes with the id field
 * of its name.
 */
namespace com.zevazozadu.qv.modules.activitys.dto;

[Message(681)]
public partial class NewGuyAchievementConditionDto : GeneralResponse
{
    public const int NewGuyAchievementConditionStateEnum_NORMAL = 0;
    public const int NewGuyAchievementConditionStateEnum_FINISH = 1;

    [Field(2)] public int conditionId;
    /// <summary>
    /// A condition knows only 0 and 1; the reward belongs to the whole goal, whose state can also
    /// be 2.
    /// </summary>
    [Field(3)] public int state;

    [Row] public partial NewGuyAchievementCondition? condition { get; set; }
}

[Message(682)]
public partial class NewGuyAchievementDto : GeneralResponse
{
    public const int NewGuyAchievementStateEnum_NORMAL = 0;
    public const int NewGuyAchievementStateEnum_FINISH = 1;
    public const int NewGuyAchievementStateEnum_REWARDED = 2;

    [Field(2)] public int achievementId;
    [Field(3)] public int state;
    [Field(4)] public List<NewGuyAchievementConditionDto> conditions;

    [Row] public partial NewGuyAchievement? achievement { get; set; }
}

[Message(689)]
public partial class NewGuyAchievementUpdateNotify
{
    /// <summary>
    /// The goal's key: conditions aren't sent along, so the entry with this id in
    /// PlayerNewGuyAchievementDto keeps those it has.
    /// </summary>
    [Field(1)] public int achievementId;
    [Field(2)] public int state;

    [Row] public partial NewGuyAchievement? achievement { get; set; }
}

[Message(683)]
public partial class PlayerNewGuyAchievementDto : GeneralResponse
{
    [Field(2)] public List<NewGuyAchievementDto> achievements;
    [Field(3)] public long expireAt; // the end of the first days
}

[Message(764)]
public partial class PlayerOnlineBonusDto : GeneralResponse
{
    [Field(2)] public int onlineBonusDataId;
    [Field(3)] public int remainTime;

    [Row] public partial OnlineBonusData? onlineBonusData { get; set; }
}
