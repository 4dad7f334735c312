namespace com.zevazozadu.qv.modules.debris.data;

/// <summary>Pieces of items, and the level from which on they can be won.</summary>
[Message(144)]
public partial class DebrisItem
{
    [Field(1)] public int id;
    [Field(2)] public int openGrade;
    [Field(3)] public List<int> debrisId;
    [Field(4)] public List<int> debrisRate; // in step with the pieces
}

/// <summary>What a battle for pieces earns.</summary>
[Message(145)]
public partial class DebrisPvpReward
{
    [Field(1)] public int id;
    [Field(2)] public List<int> itemId;
    [Field(3)] public List<int> itemCount;
    [Field(4)] public int playerExp;
    [Field(5)] public int petExp;
    [Field(6)] public int silver;
}
