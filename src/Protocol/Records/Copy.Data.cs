/*
 * Describes a dungeon as one flat row. Name, entrance and exit are shared, while layers,
 * teleports, passing pets, fall groups, showcase and points come once per difficulty. The
 * difficulty number chooses among sibling fields by their prefix, so 2 leads to hard, hardTeleport
 * and hardFallGroupId.
 */
namespace com.zevazozadu.qv.modules.copy.data;

/// <summary>A dungeon with three difficulties.</summary>
[Message(141)]
public partial class Copy
{
    /// <summary>
    /// Equals the default of an int, so a difficulty left unset reads as unknown and not as easy.
    /// </summary>
    public const int CopyDifficultyType_Unknown = 0;
    public const int CopyDifficultyType_Easy = 1;
    public const int CopyDifficultyType_Hard = 2;
    public const int CopyDifficultyType_Hell = 3;

    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public string description;
    [Field(4)] public int minGrade;
    [Field(5)] public int maxCount;
    [Field(8)] public List<int> easy; // its layers as scenes, the last one at the end
    [Field(9)] public List<int> hard;
    [Field(10)] public int exitSceneId; // where the player stands afterwards
    [Field(11)] public float x;
    [Field(12)] public float y;
    [Field(13)] public float radius;
    [Field(14)] public List<int> easyTeleport;
    [Field(15)] public List<int> hardTeleport;
    /// <summary>
    /// Bears no prefix but goes with easy, since hard and hell have hardPassPets and hellPassPets.
    /// </summary>
    [Field(16)] public List<int> passPets;
    [Field(17)] public int toSceneId; // the scene that it is entered through
    [Field(18)] public int easyFallGroupId;
    [Field(19)] public int hardFallGroupId;
    [Field(22)] public List<int> easyItemIdShowcase;
    [Field(23)] public List<int> hardItemIdShowcase;
    [Field(24)] public int minHardGrade;
    [Field(25)] public List<int> hardPassPets;
    [Field(26)] public int easyPoint;
    [Field(27)] public int hardPoint;
    /// <summary>
    /// A level is only one condition, as PlayerCopyDto.hasPassedHardBase also guards this
    /// difficulty.
    /// </summary>
    [Field(28)] public int minHellGrade;
    [Field(29)] public int hellFallGroupId;
    [Field(30)] public List<int> hell;
    [Field(31)] public List<int> hellTeleport;
    [Field(32)] public List<int> hellPassPets;
    [Field(33)] public List<int> hellItemIdShowcase;
    [Field(34)] public int hellPoint;
}
