/*
 * Describes a kind of activity as a plain record, with constants that number the kinds of logic
 * from 0 to 16. ActivityDto repeats the same names and numbers for its logicId, so a change to one
 * list has to be made in the other too.
 */
namespace com.zevazozadu.qv.modules.receive.data;

/// <summary>A kind of activity that the operators can run.</summary>
[Message(557)]
public partial class ActivityLogicType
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
    [Field(2)] public string name;
    [Field(3)] public string subject;
    [Field(4)] public string summary;
    [Field(5)] public string lable;
    /// <summary>
    /// The field numbers skip 6, so they can't be found by counting: this is the sixth field, yet
    /// its number is 7.
    /// </summary>
    [Field(7)] public string prefabPath;
    [Field(8)] public bool show;
}
