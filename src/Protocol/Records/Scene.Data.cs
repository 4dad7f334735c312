namespace com.zevazozadu.qv.modules.scene.data;

/// <summary>A part of the world as a picture; a hero is drawn at x · xa + xb, z · ya + yb.</summary>
[Message(461)]
public partial class AreaMap
{
    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public string description;
    [Field(5)] public int leftAreaMapId;
    [Field(6)] public int rightAreaMapId;
    [Field(7)] public float xa;
    [Field(8)] public float xb;
    [Field(9)] public float ya;
    [Field(10)] public float yb;

    [Row] public partial AreaMap? leftAreaMap { get; set; }
    [Row] public partial AreaMap? rightAreaMap { get; set; }
}

/// <summary>Where a world boss can appear; the lists run in step.</summary>
[Message(583)]
public partial class BrushBoss
{
    [Field(1)] public int id;
    [Field(2)] public List<int> sceneId;
    [Field(3)] public List<float> x;
    [Field(4)] public List<float> y;
    [Field(5)] public string region;
}

/// <summary>Whoever or whatever stands in the world; each kind is a class of its own.</summary>
[Message(402)]
public partial class Npc
{
    public const int NpcType_Unknown = 0;
    public const int NpcType_Monster = 1;
    public const int NpcType_General = 2;
    public const int NpcType_Random = 3;
    public const int NpcType_Ornament = 4;
    public const int NpcType_Collection = 5;
    public const int NpcType_DoubleTeleport = 6;
    public const int NpcType_SingleTeleport = 7;
    public const int NpcType_Plot = 8;
    public const int NpcType_Maze = 9;
    public const int NpcType_CycleMission = 10;
    public const int NpcType_Collision = 11;
    public const int NpcType_GuildBattleResourceCollect = 12;
    public const int NpcType_GuildBattleGate = 13;

    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public string description;
    [Field(4)] public int sceneId;
    [Field(5)] public float x;
    [Field(6)] public float y;
    [Field(7)] public float z;
    [Field(8)] public float radius;
    [Field(9)] public int type;
    [Field(10)] public string style; // the model
    [Field(11)] public bool miniable;
    [Field(12)] public string icon;
    [Field(13)] public float rotateY; // degrees
    [Field(14)] public bool hideable;
}

/// <summary>Something to gather.</summary>
[Message(403)]
public partial class NpcCollection : NpcVariable
{
    public const int NpcCollectionLogicType_Unkonwn = 0;
    public const int NpcCollectionLogicType_Item = 1;
    public const int NpcCollectionLogicType_Battle = 2;
    public const int NpcCollectionLogicType_Npc = 3;

    [Field(3)] public int waitTime;
    [Field(4)] public int logicId; // what it yields; the class of its parameters goes by it
    [Field(5, Polymorphic = true)] public NpcCollectionParam? logicParam;
    [Field(6)] public string collectContent;
    [Field(7)] public bool missionLimit; // only for players whose mission asks for it
}

/// <summary>What gathering yields; each kind is a class of its own.</summary>
[Message(508)]
public partial class NpcCollectionParam : LogicParamAdapter;

/// <summary>An item.</summary>
[Message(509)]
public partial class NpcCollectionParam_1 : NpcCollectionParam
{
    [Field(3)] public int itemId;
    [Field(4)] public int fallItemId;

    [Row] public partial QVItem? item { get; set; }
    [Row] public partial FallItem? fallItem { get; set; }
}

/// <summary>A battle.</summary>
[Message(510)]
public partial class NpcCollectionParam_2 : NpcCollectionParam;

/// <summary>Somebody who appears.</summary>
[Message(511)]
public partial class NpcCollectionParam_3 : NpcCollectionParam;

/// <summary>Somebody who hands out a chain of missions.</summary>
[Message(516)]
public partial class NpcCycleMission : Npc
{
    [Field(2)] public int cycleMissionTypeId;
}

/// <summary>A gate to another scene and back.</summary>
[Message(404)]
public partial class NpcDoubleTeleport : Npc
{
    [Field(2)] public int toSceneId;
    [Field(3)] public float toX;
    [Field(4)] public float toY;
    [Field(5)] public float toRadius;
    [Field(6)] public int missionId;
    [Field(7)] public int grade;

    [Row] public partial Mission? mission { get; set; }
    [Row(nameof(toSceneId))] public partial SceneMap? sceneMap { get; set; }
}

/// <summary>Something that can be asked of a person.</summary>
[Message(405)]
public partial class NpcFunction
{
    public const int NpcFunctionType_Unknown = 0;
    public const int NpcFunctionType_Shop = 1;
    public const int NpcFunctionType_ESCORT_INIT = 2;
    public const int NpcFunctionType_ESCORT_FINIAH = 3;
    public const int NpcFunctionType_Copy = 4;
    public const int NpcFunctionType_AUTHCODE = 5;
    public const int NpcFunctionType_Guild = 6;
    public const int NpcFunctionType_GuildRank = 7;
    public const int NpcFunctionType_HolyTree = 8;
    public const int NpcFunctionType_DailyQuestion = 9;
    public const int NpcFunctionType_Cycle_refresh_daily = 10;
    public const int NpcFunctionType_SPECIFIC_SCENE_ENTER = 11;

    [Field(1)] public int id;
    [Field(2)] public string description;
    [Field(3)] public int param; // the shop or the scene meant
    [Field(4)] public string name;
    [Field(5)] public int type;
}

/// <summary>A gate on the battlefield of the guilds.</summary>
[Message(787)]
public partial class NpcGate : NpcVariable
{
    [Field(2)] public int groupId; // its faces have one, and share their queue
    [Field(3)] public int toX;
    [Field(4)] public int toY;

    /// <summary>It brings players nearer to where everybody comes in.</summary>
    public bool LeadsOut(SceneMap scene) => float.Hypot(toX - scene.x, toY - scene.y) < float.Hypot(x - scene.x, z - scene.y);
}

/// <summary>Somebody to talk to.</summary>
[Message(406)]
public partial class NpcGeneral : Npc
{
    [Field(2)] public List<int> npcFunctionId; // what can be asked of him, in order
}

/// <summary>Leads on within a maze; the lists run in step.</summary>
[Message(480, BaseField = 4)]
public partial class NpcMaze : Npc
{
    [Field(1)] public List<float> toX;
    [Field(2)] public List<float> toY;
    [Field(3)] public List<float> toRadius;
    [Field(5)] public List<int> toShotId;
}

/// <summary>Monsters that walk about and start a battle.</summary>
[Message(407)]
public partial class NpcMonster : NpcVariable
{
    public const int DisplayType_Directly = 0;
    public const int DisplayType_Fade = 1;

    public const int DayNightType_All = 0;
    public const int DayNightType_Day = 1;
    public const int DayNightType_Night = 2;

    [Field(2)] public int grade;
    [Field(3)] public int tollgateId;
    [Field(4)] public int aiId;
    [Field(5)] public int visualRadius; // where they notice the hero; 0 is 4
    [Field(6)] public int followRadius; // where they give up; 0 is 6
    [Field(7)] public int followSpeed;
    [Field(8)] public bool collideable;
    [Field(9)] public int displayType;
    [Field(11)] public int firstKillItemConfigId;
    [Field(15)] public int fallGroupId;
    [Field(16)] public List<int> buffId;
    [Field(17)] public List<int> buffValue;
    [Field(18)] public int scale; // ten-thousandths; 0 is natural size
    [Field(19)] public int fallRare;

    [Row] public partial Tollgate? tollgate { get; set; }
}

/// <summary>Something to look at.</summary>
[Message(408)]
public partial class NpcOrnament : Npc;

/// <summary>Somebody who belongs to a story scene.</summary>
[Message(409)]
public partial class NpcPlot : Npc;

/// <summary>Leads on within a maze.</summary>
[Message(410)]
public partial class NpcRandom : Npc;

/// <summary>A resource point on the battlefield of the guilds.</summary>
[Message(780)]
public partial class NpcResourceCollect : NpcVariable
{
    [Field(2)] public int resourceId;

    [Row] public partial GuildBattleResourceConfig? resource { get; set; }
}

/// <summary>A gate out of a scene; the lists run in step, and the first way counts.</summary>
[Message(411)]
public partial class NpcSingleTeleport : Npc
{
    [Field(2)] public List<int> toSceneId;
    [Field(3)] public List<float> toX;
    [Field(4)] public List<float> toY;
    [Field(5)] public List<float> toRadius;
    [Field(6)] public List<int> missionId;
    [Field(7)] public List<int> grade;
}

/// <summary>Whoever comes and goes with time, weather or daylight.</summary>
[Message(412)]
public partial class NpcVariable : Npc
{
    public const int VariableType_Personal = 0;
    public const int VariableType_Common = 1;

    public const int NpcVariableType_Default = 0;
    public const int NpcVariableType_World_Boss = 1;
    public const int NpcVariableType_Activity_Boss = 2;
    public const int NpcVariableType_World_Activity_Boss = 3;

    [Field(2)] public List<int> weatherId;
    [Field(3)] public int dayNightType;
    [Field(4)] public int refreshCycle;
    [Field(5)] public int lifeTime;
    [Field(6)] public int variableType;
    [Field(7)] public bool broadcast;
    [Field(8)] public int brushBossId;
    [Field(10)] public int npcVariableType;

    [Row] public partial BrushBoss? brushBoss { get; set; }
}

/// <summary>A story scene: what starts it, and what follows it.</summary>
[Message(413)]
public partial class Plot
{
    public const int PlotEndType_Unknown = 0;
    public const int PlotEndType_Battle = 1;
    public const int PlotEndType_AcceptMission = 2;
    public const int PlotEndType_SubmitMission = 3;
    public const int PlotEndType_GainPorps = 4;
    public const int PlotEndType_OpenWindow = 5;

    public const int PlotTriggerType_Unknown = 0;
    public const int PlotTriggerType_FirstEnter = 1;
    public const int PlotTriggerType_AcceptMission = 2;
    public const int PlotTriggerType_SubmitMission = 3;
    public const int PlotTriggerType_BattleWin = 4;
    public const int PlotTriggerType_BattleFail = 5;

    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public string description;
    [Field(4)] public List<int> param; // in step with the types of what follows
    [Field(5)] public List<int> type;
    [Field(6)] public bool ignoreable;
    [Field(7)] public int triggerType;
    [Field(8)] public int triggerParam;
    [Field(9)] public bool play;
    [Field(10)] public string plotScene; // where the hero is taken afterwards; empty for nowhere
}

/// <summary>A province and the area that it lies in.</summary>
[Message(629)]
public partial class ProvinceMap
{
    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public int areaMapId;
    [Field(4)] public int entranceSceneId;
    [Field(5)] public bool showable;

    [Row] public partial AreaMap? areaMap { get; set; }
    [Row] public partial SceneMap? entranceScene { get; set; }
}

[Message(515)]
public partial class RandomPoint
{
    [Field(1)] public int id;
    [Field(2)] public int sceneId;
    [Field(3)] public float x;
    [Field(4)] public float y;
    [Field(5)] public float radius;
    [Field(6)] public int minGrade;
    [Field(7)] public int maxGrade;
}

/// <summary>Battles that one can run into.</summary>
[Message(414)]
public partial class RandomTollgate
{
    [Field(1)] public int id;
    [Field(7)] public List<int> tollgateRandomMonsterId;
}

/// <summary>A spot where one can run into a battle.</summary>
[Message(415)]
public partial class RandomTollgateInfo
{
    [Field(1)] public float x;
    [Field(2)] public float y;
    [Field(3)] public float radius;
    [Field(4)] public int radmonTollgateId;
    [Field(5)] public int rate;
    [Field(6)] public int addRate;
    [Field(7)] public float distance;
    [Field(8)] public int interval;
    [Field(9)] public List<RandomTollgateMissionInfo> randomTollgateMissionInfos;
}

[Message(416)]
public partial class RandomTollgateMissionInfo
{
    [Field(1)] public int missionID;
    [Field(2)] public List<int> monsterIds;
}

/// <summary>Who may be met there, by weather and daylight.</summary>
[Message(452)]
public partial class RandomTollgateMonster
{
    [Field(1)] public int id;
    [Field(2)] public List<int> npcMonsterId;
    [Field(3)] public List<int> randomRate;
    [Field(4)] public List<int> weatherId;
    [Field(5)] public int dayNightType;
}

/// <summary>A scene of the world.</summary>
[Message(417)]
public partial class SceneMap
{
    public const int SceneType_Unknown = 0;
    public const int SceneType_Trunk = 1;
    public const int SceneType_Branch = 2;
    public const int SceneType_Duplication = 3;
    public const int SceneType_School = 4;
    public const int SceneType_Guild = 5;
    public const int SceneType_Area = 6;
    public const int SceneType_Maze = 7;
    public const int SceneType_Escort = 8;
    public const int SceneType_WorldBossActivity = 9;
    public const int SceneType_GuildBattlefield = 10;
    public const int SceneType_ActivityScene = 11;

    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public int maxPlayerSize;
    [Field(4)] public int sceneType;
    [Field(5)] public int width;
    [Field(6)] public int weatherPercentId;
    [Field(8)] public int loginSceneId;
    [Field(9)] public float x;
    [Field(10)] public float y;
    [Field(11)] public float radius;
    [Field(12)] public int height;
    [Field(13)] public int gridSize;
    [Field(14)] public int gameMapId;
    [Field(15)] public List<RandomTollgateInfo> randomTollgateInfo;
    [Field(16)] public int sceneResId; // another scene whose map it uses
    [Field(17)] public string description;
    [Field(18)] public string dayMusic;
    [Field(19)] public string nightMusic;
    [Field(21)] public float toX;
    [Field(22)] public float toY;
    [Field(23)] public float toRadius;
    [Field(25)] public int toSceneId;
    [Field(26)] public int loadingPic;
    [Field(27)] public int toShotId;
    [Field(29)] public int provinceMapId;
    [Field(30)] public int grade;
    [Field(31)] public string gradeDescription;
    [Field(32)] public int dayNightChange; // 1 is always day, 2 always night
    [Field(33)] public int enterNeedPropId;
    [Field(34)] public int enterNeedPropCount;

    [Row] public partial ProvinceMap? provinceMap { get; set; }
}

[Message(418)]
public partial class SceneWeather
{
    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public long time;
}

/// <summary>How often each weather comes.</summary>
[Message(419)]
public partial class SceneWeatherPercent
{
    public const int DayNight_Unknown = 0;
    public const int DayNight_Day = 1;
    public const int DayNight_Night = 2;

    [Field(1)] public int id;
    [Field(2)] public string description;
    [Field(3)] public List<int> percent;
}

/// <summary>A battle against monsters.</summary>
[Message(420)]
public partial class Tollgate
{
    [Field(1)] public int id;
    [Field(2)] public int grade;
    [Field(3)] public int reliveSceneId; // where the defeated wake up
    [Field(4)] public float reliveX;
    [Field(5)] public float reliveY;
    [Field(8)] public int fleeRate; // 0: there is no way out
    [Field(9)] public int minGrade;
    [Field(10)] public int maxGrade;
    [Field(11)] public bool catchable; // its monsters can be caught
    [Field(12)] public int firstPopu;
    [Field(13)] public List<int> benchPopu;
    [Field(14)] public int gameMapId;
    [Field(16)] public int point;
    [Field(17)] public string style;
    [Field(18)] public int tollgateOverGuideId;
    [Field(19)] public TollgateEvents? tollgateEvents;
    [Field(20)] public float reliveRadius;
    [Field(21)] public string battleMusic;
    [Field(22)] public int reliveShotId;
    [Field(23)] public List<int> firstMonsterId;
    [Field(24)] public int alertRate;
    [Field(25)] public string benchMonsterId;

    [Row] public partial GameMap? gameMap { get; set; }
    [Row] public partial TollgateOverGuide? tollgateOverGuide { get; set; }
}

/// <summary>Something that happens during a battle.</summary>
[Message(458)]
public partial class TollgateEvent
{
    public const int CondType_None = 0;
    public const int CondType_GameReady = 1;
    public const int CondType_GameRound = 2;
    public const int CondType_GameSoldierDead = 3;
    public const int CondType_GameEnd = 4;

    public const int EventType_None = 0;
    public const int EventType_GamePlot = 1;
    public const int EventType_GameEnd = 2;
    public const int EventType_GameBuffPlayer = 3;
    public const int EventType_GameBuffNpc = 4;
    public const int EventType_GameBuffAll = 5;
    public const int EventType_GameBuffMonster = 6;
    public const int EventType_Tips = 7;
    public const int EventType_GameFailOut = 8;
    public const int EventType_GameEndCutTimes = 9;
    public const int EventType_GameEndRandomPoint = 10;
    public const int EventType_GameWinBuffGold = 11;
    public const int EventType_GameWinBuffMoveSpeed = 12;

    [Field(1)] public int condId; // CondType_: when
    [Field(2)] public int condRound;
    [Field(3)] public int condMonsterId;
    [Field(4)] public int evtId; // EventType_: what
    [Field(8)] public List<int> evtParams;
    [Field(9)] public string strParam;
}

[Message(459)]
public partial class TollgateEvents
{
    [Field(1)] public List<TollgateEvent> pveEvents;
}

/// <summary>A hint for those who lost.</summary>
[Message(451)]
public partial class TollgateOverGuide
{
    [Field(1)] public int id;
    [Field(2)] public string failTip;
}
