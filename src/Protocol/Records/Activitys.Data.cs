namespace com.zevazozadu.qv.modules.activitys.data;

/// <summary>A goal for the first days of a player.</summary>
[Message(679)]
public partial class NewGuyAchievement
{
    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public int itemConfigId;
}

/// <summary>One thing that a newcomer's goal asks for.</summary>
[Message(680)]
public partial class NewGuyAchievementCondition
{
    public const int VERSION_1 = 1;

    [Field(1)] public int id;
    [Field(2)] public int achievementId;
    [Field(3)] public string memo;
    [Field(4)] public int logicId; // what kind of thing
    [Field(5)] public List<float> logicParams;
    [Field(6)] public int version;
}

/// <summary>A present for staying online.</summary>
[Message(763)]
public partial class OnlineBonusData
{
    [Field(1)] public int id;
    [Field(2)] public int onlineTime;
    [Field(3)] public int itemConfigId;
    [Field(4)] public string memo;
}
