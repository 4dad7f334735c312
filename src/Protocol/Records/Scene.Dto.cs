namespace com.zevazozadu.qv.modules.scene.dto;

[Message(650)]
public partial class AreaMapDto : GeneralResponse
{
    [Field(2)] public List<AreaMapSceneDto> scenes;
    [Field(3)] public bool showTransmit;
    [Field(4)] public int transmitCd;
    [Field(5)] public int areaMapId;
    [Field(6)] public int sceneId;
    [Field(7)] public int transimitTimes; // jumps made today

    [Row] public partial AreaMap? areaMap { get; set; }
}

[Message(651)]
public partial class AreaMapSceneDto : GeneralResponse
{
    [Field(2)] public int sceneId;
    [Field(3)] public bool explored;
}

/// <summary>The sun rises or sets.</summary>
[Message(421)]
public partial class DayNightNotify
{
    [Field(1)] public bool night;
}

/// <summary>The player of another client came into the hero's scene.</summary>
[Message(422)]
public partial class EnterSceneNotify
{
    [Field(1)] public ShortSceneDto? scene;
    [Field(2)] public SimpleQVPlayerDto? player;
}

/// <summary>A gate of the guilds, and who waits at it.</summary>
[Message(794)]
public partial class GateNpcStateDto : NpcStateDto
{
    [Field(2)] public List<SeatPlayerInfoDto> queue;
}

/// <summary>A player was put out of the hero's scene.</summary>
[Message(423)]
public partial class KickoutSceneNotify
{
    [Field(1)] public ShortSceneDto? scene;
    [Field(2)] public ShortQVPlayerDto? player;
}

/// <summary>A player left the hero's scene.</summary>
[Message(424)]
public partial class LeaveSceneNotify
{
    [Field(1)] public ShortSceneDto? scene;
    [Field(2)] public ShortQVPlayerDto? player;
}

/// <summary>Somebody appears in the scene.</summary>
[Message(425)]
public partial class NpcAppearNotify
{
    [Field(1)] public int sceneId;
    [Field(2, Polymorphic = true)] public NpcStateDto? npcState;
}

/// <summary>Monsters began or ended a battle.</summary>
[Message(426)]
public partial class NpcBusyNotify
{
    [Field(1)] public int npcMonsterId;
    [Field(3)] public bool busy;

    [Row] public partial NpcVariable? npcMonster { get; set; }
}

/// <summary>Somebody is gone from the scene.</summary>
[Message(427)]
public partial class NpcDisappearNotify
{
    [Field(1)] public int sceneId;
    [Field(2)] public int npcId;
}

/// <summary>Somebody who stands in the scene right now.</summary>
[Message(428)]
public partial class NpcStateDto
{
    [Field(1)] public int npcId;
    [Field(2)] public float x;
    [Field(3)] public float y;
    [Field(4)] public bool busy; // in a battle

    [Row] public partial Npc? npc { get; set; }
}

[Message(429)]
public partial class NpcTalkDto : GeneralResponse
{
    [Field(2, Polymorphic = true)] public List<PlayerMissionDto> acceptables;
    [Field(3, Polymorphic = true)] public List<PlayerMissionDto> acceptedmissions;
}

/// <summary>A player sets out for a point.</summary>
[Message(430)]
public partial class PlanWalkPointNotify
{
    [Field(1)] public int sceneId;
    [Field(2)] public float x;
    [Field(3)] public float y;
    [Field(4)] public float moveSpeed;
    [Field(5)] public List<int> playerId; // his id in two pieces, to be read as one text
}

/// <summary>What the end of a story scene brought.</summary>
[Message(444, BaseField = 3)]
public partial class PlotMissionDto : GeneralResponse
{
    [Field(1, Polymorphic = true)] public PlayerMissionDto? acceptMission; // a new mission
    [Field(2)] public SubmitRewards? submitMissionReward; // for the one that ended with it
}

/// <summary>A player stands elsewhere.</summary>
[Message(474)]
public partial class PointChangeNotify
{
    [Field(1)] public float x;
    [Field(2)] public float y;
    [Field(3)] public int shotId;
    [Field(4)] public string playerId;
}

/// <summary>A player was put elsewhere.</summary>
[Message(431)]
public partial class PointResetNotify
{
    [Field(1)] public string playerId;
    [Field(2)] public int sceneId;
    [Field(3)] public float x;
    [Field(4)] public float y;
    [Field(5)] public int moveSpeed;
}

[Message(432)]
public partial class RandomNpcStateDto
{
    [Field(1)] public int npcId;
    [Field(2)] public bool acceptable;
    [Field(3)] public bool progress;
    [Field(4)] public bool submitable;
    [Field(5)] public int x;
    [Field(6)] public int y;

    [Row] public partial Npc? npc { get; set; }
}

/// <summary>A resource point of the guilds, and who sits at it.</summary>
[Message(783, BaseField = 3)]
public partial class ResourceNpcStateDto : NpcStateDto
{
    [Field(1)] public int remainResources;
    [Field(2)] public List<ResourceSeatDto> seats;
}

/// <summary>A world boss: up, or back when.</summary>
[Message(717)]
public partial class SceneBossDto : GeneralResponse
{
    public const int SceneBossStatusEnum_Unknown = 0;
    public const int SceneBossStatusEnum_Alive = 1;
    public const int SceneBossStatusEnum_Killed = 2;
    public const int SceneBossStatusEnum_Ranaway = 3;

    [Field(2)] public int sceneId;
    [Field(3)] public int status;
    [Field(4)] public long refreshTimeRemain; // 0 when it is up
    [Field(5)] public int sceneBossId;
    [Field(7)] public string killedById;
    [Field(8)] public string killedByName;
    [Field(9)] public long bossRefreshTime;
}

/// <summary>The scene that the hero is in.</summary>
[Message(433)]
public partial class SceneDto : GeneralResponse
{
    [Field(2)] public int id;
    [Field(3)] public string name;
    [Field(4)] public int maxPlayerSize;
    [Field(5)] public int weatherId;
    [Field(6)] public List<SimpleQVPlayerDto> playerDtos; // the others
    [Field(7, Polymorphic = true)] public List<NpcStateDto> personalNpcStates; // whom only this player sees
    [Field(8, Polymorphic = true)] public List<NpcStateDto> commonNpcStates;
    [Field(9)] public bool explored;

    [Row(nameof(id))] public partial SceneMap? sceneMap { get; set; }
    [Row] public partial SceneWeather? weather { get; set; }
}

/// <summary>The weather turns, and some come or go with it.</summary>
[Message(434)]
public partial class SceneWeatherNotify
{
    [Field(1)] public int weatherId;
    [Field(2)] public int sceneId;
    [Field(3, Polymorphic = true)] public List<NpcStateDto> addNpcStates;
    [Field(4)] public List<int> removeNpcStates;

    [Row] public partial SceneWeather? weather { get; set; }
}

[Message(435)]
public partial class ShortSceneDto
{
    [Field(1)] public int id;
    [Field(2)] public string name;
}

[Message(462, BaseField = 4)]
public partial class WorldMapDto : GeneralResponse
{
    [Field(1)] public List<WorldMapSceneDto> scenes;
    [Field(2)] public bool showTransmit;
    [Field(3)] public int transmitCd;
    [Field(5)] public int areaMapId;
    [Field(6)] public int sceneId;

    [Row] public partial AreaMap? areaMap { get; set; }
}

[Message(463, BaseField = 3)]
public partial class WorldMapSceneDto : GeneralResponse
{
    [Field(1)] public int sceneId;
    [Field(2)] public bool explored;
}

/// <summary>Whether one can jump by the world map.</summary>
[Message(472)]
public partial class WorldMapShowTransmitNotify
{
    [Field(1)] public bool showTransmit;
}
