namespace com.zevazozadu.qv.modules.maze.data;

/// <summary>A spot in a maze where something stands.</summary>
[Message(585)]
public partial class MazeBornPoint
{
    public const int PointType_UNKNOW = 0;
    public const int PointType_BORN = 1;
    public const int PointType_TELEPORTER = 2;
    public const int PointType_BOX = 3;
    public const int PointType_MONSTER = 4;

    [Field(1)] public int id;
    [Field(2)] public int type;
    [Field(3)] public int mapId;
    [Field(4)] public int x;
    [Field(5)] public int y;
    [Field(6)] public int radius;
    [Field(7)] public int shotId;
}

/// <summary>How a maze is made up.</summary>
[Message(586)]
public partial class MazeData
{
    [Field(1)] public int id;
    [Field(2)] public int difficulty;
    [Field(3)] public int duration;
    [Field(4)] public int mazeType;
    [Field(5)] public int minLayer;
    [Field(6)] public int maxLayer;
    [Field(7)] public int minMonsterCount;
    [Field(8)] public int maxMonsterCount;
    [Field(9)] public int bossGroupId;
    [Field(10)] public List<int> monsterGroupIds;

    [Row(nameof(mazeType))] public partial MazeTypeData? mazeTypeInfo { get; set; }
    [Row] public partial MazeMonsterGroupData? bossGroup { get; set; }
}

/// <summary>Monsters that stand together in a maze.</summary>
[Message(587)]
public partial class MazeMonsterGroupData
{
    [Field(1)] public int id;
    [Field(2)] public List<int> monsterIds;
}

/// <summary>A kind of maze and the maps that it is put together from.</summary>
[Message(588)]
public partial class MazeTypeData
{
    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public List<string> prefix;
    [Field(4)] public List<int> mapIds;
    [Field(5)] public int bossMapId;
}
