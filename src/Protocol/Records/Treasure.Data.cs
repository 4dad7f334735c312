namespace com.zevazozadu.qv.modules.treasure.data;

/// <summary>A place where treasure lies.</summary>
[Message(441)]
public partial class Treasure
{
    [Field(1)] public int id;
    [Field(2)] public int gradeType;
    [Field(3)] public int sceneId;
    [Field(4)] public int x;
    [Field(5)] public int y;
    [Field(6)] public int radius;
    [Field(7)] public List<int> eventRate;
    [Field(8)] public List<int> eventId;

    [Row] public partial SceneMap? scene { get; set; }
}
