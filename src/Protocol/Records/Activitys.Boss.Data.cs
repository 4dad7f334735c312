namespace com.zevazozadu.qv.modules.activitys.boss.data;

/// <summary>What a place among the best attackers earns.</summary>
[Message(702)]
public partial class BossActivityRankBonus
{
    [Field(1)] public int id;
    [Field(2)] public string memo;
    [Field(3)] public int fallItemId;
}

/// <summary>What a boss of this level leaves behind.</summary>
[Message(709)]
public partial class BossGradeReward
{
    [Field(1)] public int id;
    [Field(2)] public string memo;
    [Field(3)] public int fallItemId;
}
