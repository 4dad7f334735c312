namespace com.zevazozadu.qv.modules.treasure.data;

/// <summary>A place where treasure lies.</summary>
[Message(441)]
public partial class Treasure
{
    // What comes of digging.
    public const int Event_Gone = 0; // somebody was faster
    public const int Event_Chest = 1;
    public const int Event_Guards = 2; // it stays theirs until they are beaten
    public const int Event_Find3 = 3; // other servers tell of these two themselves
    public const int Event_Find4 = 4;

    [Field(1)] public int id;
    [Field(2)] public int gradeType;
    [Field(3)] public int sceneId;
    [Field(4)] public int x;
    [Field(5)] public int y;
    [Field(6)] public int radius;
    [Field(7)] public List<int> eventRate;
    [Field(8)] public List<int> eventId; // an "Event_…" for each of the rates

    [Row] public partial SceneMap? scene { get; set; }
}
