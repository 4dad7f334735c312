namespace com.zevazozadu.qv.modules.cross.data;

/// <summary>What a score in the battles across servers earns.</summary>
[Message(751)]
public partial class Score
{
    [Field(1)] public int id;
    [Field(2)] public List<int> itemConfigId;
}

/// <summary>A rank in the battles across servers.</summary>
[Message(752)]
public partial class Stair
{
    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public int minScore;
    [Field(4)] public int minJoinCount;
}
