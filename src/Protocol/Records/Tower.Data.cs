/*
 * Describes one floor as a row that TowerDto points to by towerId; monsters and fall groups are
 * lists of ids.
 */
namespace com.zevazozadu.qv.modules.tower.data;

/// <summary>A floor of the tower.</summary>
[Message(437)]
public partial class Tower
{
    public const int DifficultyType_Unknown = 0;
    public const int DifficultyType_Easy = 1;
    public const int DifficultyType_Hard = 2;

    [Field(1)] public int id;
    [Field(2)] public bool open;
    [Field(3)] public List<int> npcMonsterId;
    [Field(4)] public List<int> fallGroupId;
}
