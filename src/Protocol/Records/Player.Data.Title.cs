/*
 * Defines the titles and the conditions that earn them. A Title carries a logicId and, in
 * titleUnlockCondition, an object of the class with the same number: logicId 5, PVP_WIN_STREAK,
 * goes with TitleUnlockCondition_5 and its winStreak. The two have to change together, or a cast
 * to the expected class fails.
 */
namespace com.zevazozadu.qv.modules.player.data.title;

/// <summary>A title to wear above one's head.</summary>
[Message(364)]
public partial class Title
{
    public const int TitleNotifyOpType_Unknown = 0;
    public const int TitleNotifyOpType_Add = 1;
    public const int TitleNotifyOpType_Update = 2;
    public const int TitleNotifyOpType_Remove = 3;

    public const int TitleLogicType_NULL = 0;
    public const int TitleLogicType_PLAYER_GRADE = 1;
    public const int TitleLogicType_DEPOSIT_TOTAL = 2;
    public const int TitleLogicType_PETS_TOTAL = 3;
    public const int TitleLogicType_MISSION_SUBMIT = 4;
    public const int TitleLogicType_PVP_WIN_STREAK = 5;
    public const int TitleLogicType_ESCORT_ROB_SUCCESS = 6;
    public const int TitleLogicType_ESCORT_TIMES = 7;
    public const int TitleLogicType_CHECK_IN = 8;
    public const int TitleLogicType_PET_DRAW = 9;
    public const int TitleLogicType_PROP_USE = 10;
    /// <summary>
    /// The numbered conditions below go up to 10, so this kind and the next, 11 and 12, have none
    /// among them; expect no matching class when casting by number.
    /// </summary>
    public const int TitleLogicType_GUILD_ADD = 11;
    public const int TitleLogicType_GUILD_BATTLE_TOP_KILLER = 12;

    public const int TitleType_General = 0;
    public const int TitleType_CROSS = 1;
    public const int TitleType_GUILD = 2;

    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public string description;
    [Field(4)] public int orderNo;
    [Field(5)] public int logicId;
    [Field(6, Polymorphic = true)] public TitleUnlockCondition? titleUnlockCondition;
    [Field(7)] public int titleType;
}

/// <summary>What earns a title; each kind is a class of its own.</summary>
[Message(365)]
public partial class TitleUnlockCondition : LogicParamAdapter
{
    /// <summary>
    /// The derived classes use 2 again for their own value, so field numbers are counted per class
    /// and not down the chain of inheritance.
    /// </summary>
    [Field(2)] public int id;
}

[Message(366)]
public partial class TitleUnlockCondition_1 : TitleUnlockCondition
{
    [Field(2)] public int playerGrade;
}

[Message(367)]
public partial class TitleUnlockCondition_2 : TitleUnlockCondition
{
    [Field(2)] public int deposit;
}

[Message(368)]
public partial class TitleUnlockCondition_3 : TitleUnlockCondition
{
    [Field(2)] public int petsTotal;
}

[Message(613)]
public partial class TitleUnlockCondition_4 : TitleUnlockCondition
{
    [Field(2)] public int missionId;
}

[Message(614)]
public partial class TitleUnlockCondition_5 : TitleUnlockCondition
{
    [Field(2)] public int winStreak;
}

[Message(615)]
public partial class TitleUnlockCondition_6 : TitleUnlockCondition
{
    /// <summary>
    /// Goes with ESCORT_ROB_SUCCESS, and not with the PVP wins that winStreak stands for.
    /// </summary>
    [Field(2)] public int winTimes;
}

[Message(616)]
public partial class TitleUnlockCondition_7 : TitleUnlockCondition
{
    [Field(2)] public int times;
}

[Message(617)]
public partial class TitleUnlockCondition_8 : TitleUnlockCondition
{
    [Field(2)] public int continueCheckInTimes;
}

[Message(618)]
public partial class TitleUnlockCondition_9 : TitleUnlockCondition
{
    [Field(2)] public int level;
}

[Message(612)]
public partial class TitleUnlockCondition_10 : TitleUnlockCondition
{
    /// <summary>
    /// This class is message 612, while conditions 4 to 9 are 613 to 618, so a message number can't
    /// be worked out from the class number.
    /// </summary>
    [Field(2)] public int propId;
}
