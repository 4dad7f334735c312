namespace com.zevazozadu.qv.modules.mount.data;

/// <summary>The looks of a mount.</summary>
[Message(251)]
public partial class MountMould
{
    public const int MouldType_GROW = 0;
    public const int MouldType_ACTIVITY = 1;

    [Field(1)] public int id;
    [Field(2)] public string mould;
    [Field(3)] public int type;
    [Field(4)] public string name;
    [Field(5)] public int validTime;
    [Field(6)] public int logicId;
    [Field(7, Polymorphic = true)] public MountMouldUnlockCondition? mountMouldUnlockCondition;
}

/// <summary>What unlocks the looks of a mount; each kind is a class of its own.</summary>
[Message(252)]
public partial class MountMouldUnlockCondition : LogicParamAdapter
{
    [Field(2)] public int id;
}

[Message(253)]
public partial class MountMouldUnlockCondition_1 : MountMouldUnlockCondition
{
    [Field(2)] public int minGrade;
}

/// <summary>A mount's level: what it takes, costs and gives.</summary>
[Message(254)]
public partial class MountUpGrade
{
    [Field(1)] public int id;
    [Field(2)] public int needExp;
    [Field(3)] public int feedIncreaseExp;
    [Field(4)] public int feedDecreaseSilver;
    [Field(5)] public int feedOccurCritRate;
    [Field(6)] public int teachIncreaseExp;
    [Field(7)] public int teachDecreaseGold;
    [Field(8)] public int teachDecreasePropId;
    [Field(9)] public int teachOccurCritRate;
    [Field(10)] public int addMoveSpeed;
    [Field(11)] public int power;
    [Field(12)] public int agility;
    [Field(13)] public int intelligence;
    [Field(14)] public int endurance;
    [Field(15)] public int spirit;
}
