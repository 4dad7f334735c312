/*
 * Plain numbered records for ranks and the item ids they earn; neither type has logic here.
 */
namespace com.zevazozadu.qv.modules.rank.data;

[Message(539)]
public partial class Rank
{
    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public int count;
}

/// <summary>What a rank earns.</summary>
[Message(540)]
public partial class RankAwards
{
    [Field(1)] public int id;
    [Field(2)] public List<int> itemConfigId;
}
