/*
 * Carries activities and announcements as numbered fields, with no logic here. ActivityListDto
 * holds ActivityDto entries, and each of those nests its reward steps and its ranked players;
 * AnnouncementList holds its announcements directly. The notify types bring only id numbers, so
 * whoever handles one has to find the matching entry by that number.
 */
namespace com.zevazozadu.qv.modules.receive.dto;

/// <summary>An activity that the operators run for a time.</summary>
[Message(548, BaseField = 17)]
public partial class ActivityDto : GeneralResponse
{
    public const int ActivityLogicEnum_NONE = 0;
    public const int ActivityLogicEnum_FIRST_PAY = 1;
    public const int ActivityLogicEnum_SINGLE_PAY = 2;
    public const int ActivityLogicEnum_MULTI_PAY = 3;
    public const int ActivityLogicEnum_DAILY_COMSUME = 4;
    public const int ActivityLogicEnum_PLAYER_GRADE_RANK = 5;
    public const int ActivityLogicEnum_LOGIN_GAME = 6;
    public const int ActivityLogicEnum_PVE_GAME = 7;
    public const int ActivityLogicEnum_PVE_GAME_BY_WEATHER = 8;
    public const int ActivityLogicEnum_PLAYER_ONLINE = 9;
    public const int ActivityLogicEnum_REFRESH_BOSS = 10;
    public const int ActivityLogicEnum_MULIT_COMSUME = 11;
    public const int ActivityLogicEnum_DONATE_FLOWER = 12;
    public const int ActivityLogicEnum_RANDOM_REFRESH_BOSS = 13;
    public const int ActivityLogicEnum_CROSS_REWARD = 14;
    public const int ActivityLogicEnum_PLAYER_UPGRADE = 15;
    public const int ActivityLogicEnum_PET_UPGRADE = 16;

    [Field(1)] public int id;
    [Field(2)] public string subject;
    [Field(3)] public int type;
    [Field(4)] public string summary;
    [Field(5)] public string descs;
    [Field(7)] public int logicId; // ActivityLogicEnum_
    /// <summary>
    /// Running and paying out have separate time spans, so the end of the activity need not be the
    /// end of its rewards.
    /// </summary>
    [Field(8)] public long activityBeginTime;
    [Field(9)] public long activityEndTime;
    [Field(10)] public long rewardBeginTime;
    [Field(11)] public long rewardEndTime;
    [Field(12)] public string remarks;
    [Field(13)] public bool hasCompleted;
    /// <summary>
    /// The numbering jumps from 13 to 18 and leaves 17 free, which BaseField claims for the base
    /// class.
    /// </summary>
    [Field(18)] public List<ActivityRewardItemDto> rewardItemDto; // its steps
    [Field(19)] public List<ActivityPlayerRankDto> activityPlayerRanks;
}

/// <summary>An activity is over.</summary>
[Message(549)]
public partial class ActivityExpiredNotify
{
    [Field(1)] public int id;
}

[Message(550, BaseField = 2)]
public partial class ActivityListDto : GeneralResponse
{
    /// <summary>
    /// It takes number 1, so BaseField moves the base class to 2; the two must differ.
    /// </summary>
    [Field(1)] public List<ActivityDto> activities;
}

[Message(594)]
public partial class ActivityPlayerRankDto
{
    [Field(1)] public int rank;
    /// <summary>
    /// Can be null, so check it before showing the rank.
    /// </summary>
    [Field(2)] public ShortQVPlayerDto? player;
}

/// <summary>A step of an activity and what it pays; the lists run in step.</summary>
[Message(563)]
public partial class ActivityRewardItemDto : GeneralResponse
{
    public const int ActivityRewardStateEnum_NULL = 0;
    public const int ActivityRewardStateEnum_ABLE_RECEIVE = 1;
    public const int ActivityRewardStateEnum_RECEIVED = 2;

    [Field(2)] public int rank;
    /// <summary>
    /// An index joins this list to itemCount: itemId[1] is paid itemCount[1] times, so both need
    /// the same length and order.
    /// </summary>
    [Field(3)] public List<int> itemId;
    [Field(4)] public List<int> itemCount;
    /// <summary>
    /// Takes an ActivityRewardStateEnum_ value: 1 can be fetched, 2 has been fetched already.
    /// </summary>
    [Field(6)] public int receiveState;
}

/// <summary>There is something to fetch.</summary>
[Message(558)]
public partial class ActivityRewardReceiveNotify
{
    [Field(2)] public int activityId;
    [Field(3)] public int logicId;
}

/// <summary>An activity has something new to show.</summary>
[Message(670)]
public partial class ActivityUIShowNotify
{
    /// <summary>
    /// No activity id comes with it, so activities that share a logicId can't be told apart by this
    /// notice.
    /// </summary>
    [Field(1)] public int logicId;
}

[Message(545)]
public partial class AnnouncementDto
{
    [Field(1)] public int id;
    [Field(2)] public string subject;
    [Field(3)] public string body;
    [Field(4)] public string signature;
    [Field(5)] public string remark;
    [Field(6)] public long startTime;
    [Field(7)] public long endTime;
}

/// <summary>An announcement is taken down.</summary>
[Message(546)]
public partial class AnnouncementExpiredNotify
{
    /// <summary>
    /// Matches the id of an AnnouncementDto.
    /// </summary>
    [Field(1)] public int id;
}

[Message(547)]
public partial class AnnouncementList : GeneralResponse
{
    [Field(2)] public List<AnnouncementDto> announcements;
}
