namespace com.zevazozadu.qv.modules.mission.data;

/// <summary>What a player needs to be given a mission; each kind is a class of its own.</summary>
[Message(216)]
public partial class AcceptCondition : LogicParamAdapter
{
    [Field(2)] public int id; // the kind, as in the name of the class
}

/// <summary>A level to have reached.</summary>
[Message(217)]
public partial class AcceptCondition_1 : AcceptCondition
{
    [Field(2)] public int minGrade;
}

/// <summary>A level not to have passed.</summary>
[Message(218)]
public partial class AcceptCondition_2 : AcceptCondition
{
    [Field(2)] public int maxGrade;
}

/// <summary>To be in a guild, or not.</summary>
[Message(219)]
public partial class AcceptCondition_3 : AcceptCondition
{
    public const int RequireGuild_No = 0;
    public const int RequireGuild_Yes = 1;

    [Field(2)] public int requireGuild;
}

/// <summary>To carry an item.</summary>
[Message(220)]
public partial class AcceptCondition_4 : AcceptCondition
{
    [Field(2)] public int propsId;
}

/// <summary>To have done the mission before.</summary>
[Message(221)]
public partial class AcceptCondition_5 : AcceptCondition
{
    [Field(2)] public int perMissionId;
}

/// <summary>To be at a place.</summary>
[Message(222)]
public partial class AcceptCondition_6 : AcceptCondition
{
    [Field(2)] public int sceneId;
    [Field(3)] public int x;
    [Field(4)] public int y;
    [Field(5)] public int radius;
}

/// <summary>A level within bounds.</summary>
[Message(512)]
public partial class AcceptCondition_7 : AcceptCondition
{
    [Field(2)] public int maxGrade;
    [Field(3)] public int minGrade;
}

/// <summary>To own pets.</summary>
[Message(811)]
public partial class AcceptCondition_8 : AcceptCondition
{
    [Field(2)] public int petId;
    [Field(3)] public int petCount;
}

[Message(223)]
public partial class AcceptConditions
{
    [Field(1, Polymorphic = true)] public List<AcceptCondition> acceptConditionArray;
}

[Message(224)]
public partial class AcceptRewards
{
    [Field(1)] public List<ItemDto> rewardArray;
}

/// <summary>A mission of a chain that starts anew when it is done.</summary>
[Message(513)]
public partial class CycleMission : Mission
{
    [Field(2)] public int cycleMissionTypeId;
    [Field(3)] public int randomMaxCount;
    [Field(4)] public List<int> randomTargetId;
    [Field(5)] public int submitLogicId;
    [Field(6)] public int randomMinCount;
    [Field(7)] public int refreshType;

    [Row] public partial CycleMissionType? cycleMissionType { get; set; }
}

/// <summary>A chain of missions, and what its rewards grow by.</summary>
[Message(514)]
public partial class CycleMissionType
{
    public const int CycleMissionTypeEnum_NULL = 0;
    public const int CycleMissionTypeEnum_COMMON = 1;
    public const int CycleMissionTypeEnum_GUILD = 2;
    public const int CycleMissionTypeEnum_ACTIVICE = 3;
    public const int CycleMissionTypeEnum_CYCLE_REFRESH = 4;

    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public int maxCount;
    [Field(4)] public int extraRewardCount; // missions in a round
    [Field(5)] public int fallItemId;
    [Field(6)] public string description;
    [Field(7)] public int minGrade;
    [Field(8)] public int maxGrade;
    [Field(9)] public int expFactor1;
    [Field(10)] public int expFactor2;
    [Field(11)] public int silverFactor1;
    [Field(12)] public int silverFactor2;
    [Field(13)] public int contributionFactor1;
    [Field(14)] public int contributionFactor2;
    [Field(15)] public int guildAssetsFactor1;
    [Field(16)] public int guildAssetsFactor2;
    [Field(17)] public int cycleMissionTypeId;
}

/// <summary>Who hands out the bounties of these levels.</summary>
[Message(798)]
public partial class CycleRefreshGradeInterval
{
    [Field(1)] public int id;
    [Field(2)] public int minGrade;
    [Field(3)] public int maxGrade;
    [Field(4)] public int accpetMissionNpcId;
    [Field(5)] public int submitMissionNpcId;
    [Field(6)] public int fallItemId;
}

/// <summary>How well a bounty pays.</summary>
[Message(732)]
public partial class CycleRefreshRewardLevel
{
    public const int RefreshMissionRewardLevel_NOTE = 0;
    public const int RefreshMissionRewardLevel_LOW = 1;
    public const int RefreshMissionRewardLevel_MID = 2;
    public const int RefreshMissionRewardLevel_HIGH = 3;

    [Field(1)] public int id;
    [Field(2)] public int expFactor1;
    [Field(3)] public int expFactor2;
    [Field(4)] public int sliverFactor1;
    [Field(5)] public int sliverFactor2;
    [Field(6)] public int missionId;
    [Field(7)] public int level;
    [Field(8)] public int rate;
    [Field(9)] public int itemConfigId;
}

/// <summary>Something to do for a mission of a chain, with its place.</summary>
[Message(517)]
public partial class CycleSubmitCondition : SubmitCondition
{
    [Field(2)] public int sceneId;
    [Field(3)] public float x;
    [Field(4)] public float y;
}

/// <summary>A mission: who gives it, what it asks, what it pays.</summary>
[Message(225)]
public partial class Mission
{
    public const int MissionType_Newbie = 0;
    public const int MissionType_Trunk = 1;
    public const int MissionType_Branch = 2;
    public const int MissionType_Cycle = 3;
    public const int MissionType_Cycle_Daily_Refresh = 4;

    public const int MissionRepeatType_None = 0;
    public const int MissionRepeatType_Once = 1;
    public const int MissionRepeatType_Daily = 2;
    public const int MissionRepeatType_Cycle = 3;
    public const int MissionRepeatType_Cycle_Daily_Refresh = 4;

    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public int acceptNpcId;
    [Field(4)] public int submitNpcId;
    [Field(5)] public int type;
    [Field(6)] public string description;
    [Field(7)] public int repeatType;
    [Field(9)] public int timeLimist;
    [Field(10)] public AcceptRewards? acceptRewards;
    [Field(11)] public SubmitRewards? submitRewards;
    [Field(12)] public AcceptConditions? acceptConditions;
    [Field(13)] public SubmitConditions? submitConditions;
    [Field(14)] public int sceneId;
    [Field(15)] public float traceX; // where the guide leads; 0, 0 is nowhere
    [Field(16)] public float traceY;
    [Field(17)] public string traceTip; // what the guide says on the way
    [Field(18)] public int nextMissionId;
    [Field(19)] public int autoSubmitGold; // gold to be done with it at once

    [Row(nameof(id))] public partial MissionDialog? missionDialog { get; set; }
    [Row] public partial Npc? acceptNpc { get; set; }
    [Row] public partial Npc? submitNpc { get; set; }
    [Row] public partial Mission? nextMission { get; set; }
}

[Message(226)]
public partial class MissionAcceptCondition;

/// <summary>What is said when a mission begins, goes on and ends. Its id is the mission's.</summary>
[Message(227)]
public partial class MissionDialog
{
    [Field(1)] public int id;
    [Field(2)] public List<string> acceptNpcDialog;
    [Field(3)] public List<string> acceptPlayerDialog;
    [Field(4)] public string progressNpcDialog;
    [Field(5)] public List<string> submitNpcDialog;
    [Field(6)] public List<string> submitPlayerDialog;
}

[Message(228)]
public partial class MissionSubmitCondition;

/// <summary>Something that missions ask to be beaten.</summary>
[Message(229)]
public partial class MissionTarget
{
    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public int npcMonsterId;

    [Row] public partial NpcMonster? npcMonster { get; set; }
}

/// <summary>What a mission asks for; each kind is a class of its own.</summary>
[Message(231)]
public partial class SubmitCondition : LogicParamAdapter
{
    [Field(2)] public int id; // the kind, as in the name of the class
    [Field(3)] public int currentCount; // done so far
    [Field(4)] public int index;
}

/// <summary>Beat a target.</summary>
[Message(232)]
public partial class SubmitCondition_1 : SubmitCondition
{
    [Field(2)] public int missionTargetId;
    [Field(3)] public int missionTargetCount;

    [Row] public partial MissionTarget? missionTarget { get; set; }
}

/// <summary>Bring items.</summary>
[Message(238)]
public partial class SubmitCondition_2 : SubmitCondition
{
    [Field(2)] public int itemId;
    [Field(3)] public int itemCount;

    [Row] public partial QVItem? item { get; set; }
}

/// <summary>Reach a level.</summary>
[Message(239)]
public partial class SubmitCondition_3 : SubmitCondition
{
    [Field(2)] public int grade;
}

/// <summary>Join a guild or found one.</summary>
[Message(240)]
public partial class SubmitCondition_4 : SubmitCondition;

/// <summary>Earn merit in the guild.</summary>
[Message(241)]
public partial class SubmitCondition_5 : SubmitCondition
{
    [Field(2)] public int contribution;
}

/// <summary>Use an item.</summary>
[Message(242)]
public partial class SubmitCondition_6 : SubmitCondition
{
    [Field(2)] public int propsId;
    [Field(3)] public int applyCount;
}

/// <summary>Identify equipment.</summary>
[Message(243)]
public partial class SubmitCondition_7 : SubmitCondition
{
    [Field(2)] public int equipmentId;
    [Field(3)] public int identifyCount;

    [Row] public partial Equipment? equipment { get; set; }
}

/// <summary>Wash equipment.</summary>
[Message(244)]
public partial class SubmitCondition_8 : SubmitCondition
{
    [Field(2)] public int equipmentId;
    [Field(3)] public int refreshCount;

    [Row] public partial Equipment? equipment { get; set; }
}

/// <summary>Set gems into equipment.</summary>
[Message(245)]
public partial class SubmitCondition_9 : SubmitCondition
{
    [Field(2)] public int equipmentId;
    [Field(3)] public int embedGemCount;

    [Row] public partial Equipment? equipment { get; set; }
}

/// <summary>Merge gems.</summary>
[Message(233)]
public partial class SubmitCondition_10 : SubmitCondition
{
    [Field(2)] public int gemId;
    [Field(3)] public int gemCount;
}

/// <summary>Fight a battle.</summary>
[Message(234)]
public partial class SubmitCondition_11 : SubmitCondition
{
    [Field(2)] public int tollgateId;
    [Field(3)] public int tollgateCount;
    [Field(4)] public string tollgateName;
    [Field(5)] public bool autoGuide;
}

/// <summary>Win a battle.</summary>
[Message(235)]
public partial class SubmitCondition_12 : SubmitCondition
{
    [Field(2)] public int tollgateId;
    [Field(3)] public int tollgateWinCount;
    [Field(4)] public string tollgateName;
    [Field(5)] public bool autoGuide;
}

/// <summary>Talk to somebody.</summary>
[Message(236)]
public partial class SubmitCondition_13 : SubmitCondition
{
    [Field(2)] public int npcId;
    [Field(3)] public int talkCount;
    [Field(4)] public bool autoGuide;
}

/// <summary>Go somewhere.</summary>
[Message(237)]
public partial class SubmitCondition_14 : SubmitCondition
{
    [Field(2)] public float x;
    [Field(3)] public float y;
    [Field(4)] public float radius;
    [Field(5)] public int sceneId;
    [Field(6)] public string description;
}

/// <summary>Fight in the arena.</summary>
[Message(446, BaseField = 2)]
public partial class SubmitCondition_15 : SubmitCondition
{
    [Field(1)] public int count;
}

/// <summary>Climb the tower.</summary>
[Message(447, BaseField = 2)]
public partial class SubmitCondition_16 : SubmitCondition
{
    [Field(1)] public int count;
}

/// <summary>Answer questions.</summary>
[Message(457, BaseField = 2)]
public partial class SubmitCondition_17 : SubmitCondition
{
    [Field(1)] public int questionTypeId;

    [Row] public partial QuestionType? questionType { get; set; }
}

/// <summary>Raise stars on equipment.</summary>
[Message(525)]
public partial class SubmitCondition_18 : SubmitCondition
{
    [Field(2)] public int equipmentId;
    [Field(3)] public int starCount;

    [Row] public partial Equipment? equipment { get; set; }
}

/// <summary>Own equipment with so many stars.</summary>
[Message(526)]
public partial class SubmitCondition_19 : SubmitCondition
{
    [Field(2)] public int equipmentId;
    [Field(3)] public int star;

    [Row] public partial Equipment? equipment { get; set; }
}

/// <summary>Bring loads home.</summary>
[Message(527)]
public partial class SubmitCondition_20 : SubmitCondition
{
    [Field(2)] public int escortCount;
}

/// <summary>Become VIP.</summary>
[Message(528)]
public partial class SubmitCondition_21 : SubmitCondition;

/// <summary>Buy gold.</summary>
[Message(529)]
public partial class SubmitCondition_22 : SubmitCondition
{
    [Field(2)] public int gold;
}

/// <summary>In a chain: beat monsters.</summary>
[Message(518)]
public partial class SubmitCondition_23 : CycleSubmitCondition
{
    [Field(2)] public int npcMonsterId;
    [Field(3)] public int winCount;

    [Row] public partial NpcMonster? npcMonster { get; set; }
}

/// <summary>In a chain: gather something.</summary>
[Message(519)]
public partial class SubmitCondition_24 : CycleSubmitCondition
{
    [Field(2)] public int npcCollectionId;
    [Field(3)] public int itemCount;

    [Row] public partial NpcCollection? npcCollection { get; set; }
}

/// <summary>In a chain: bring items.</summary>
[Message(520)]
public partial class SubmitCondition_25 : CycleSubmitCondition
{
    [Field(2)] public int itemId;
    [Field(3)] public int itemCount;

    [Row] public partial QVItem? item { get; set; }
}

/// <summary>In a chain: talk to somebody.</summary>
[Message(521)]
public partial class SubmitCondition_26 : CycleSubmitCondition
{
    [Field(2)] public int npcId;
    [Field(3)] public int talkCount;
}

/// <summary>Gather something.</summary>
[Message(524)]
public partial class SubmitCondition_27 : SubmitCondition
{
    [Field(2)] public int itemCount;
    [Field(3)] public int npcCollectionId;
    [Field(4)] public string description;

    [Row] public partial Npc? npcCollection { get; set; }
}

/// <summary>Own pets of a race.</summary>
[Message(533)]
public partial class SubmitCondition_28 : SubmitCondition
{
    [Field(2)] public int raceId;
    [Field(3)] public int petCount;

    [Row] public partial Race? race { get; set; }
}

/// <summary>Own pets of a rank.</summary>
[Message(534)]
public partial class SubmitCondition_29 : SubmitCondition
{
    [Field(2)] public int level;
    [Field(3)] public int petCount;
}

/// <summary>Learn a skill.</summary>
[Message(535)]
public partial class SubmitCondition_30 : SubmitCondition
{
    [Field(2)] public int skillId;
    [Field(3)] public int skillCount;

    [Row] public partial PetSkill? skill { get; set; }
}

/// <summary>Own a pet with a trick.</summary>
[Message(536)]
public partial class SubmitCondition_31 : SubmitCondition
{
    [Field(2)] public int trickId;

    [Row] public partial Trick? trick { get; set; }
}

/// <summary>Own a certain pet.</summary>
[Message(637)]
public partial class SubmitCondition_32 : SubmitCondition
{
    [Field(2)] public int petId;
    [Field(3)] public int petCount;

    [Row] public partial Pet? pet { get; set; }
}

/// <summary>Use an item at a place.</summary>
[Message(690)]
public partial class SubmitCondition_33 : SubmitCondition
{
    [Field(2)] public float x;
    [Field(3)] public float y;
    [Field(4)] public float radius;
    [Field(5)] public int sceneId;
    [Field(6)] public string description;
    [Field(7)] public int propsId;
    [Field(8)] public int applyCount;
}

/// <summary>In a chain: pass a dungeon.</summary>
[Message(721)]
public partial class SubmitCondition_34 : CycleSubmitCondition
{
    [Field(2)] public int copyId;
    [Field(3)] public int passCount;
}

/// <summary>In a chain: pass a dungeon.</summary>
[Message(741)]
public partial class SubmitCondition_35 : CycleSubmitCondition
{
    [Field(2)] public int copyId;
    [Field(3)] public int passCount;
}

/// <summary>In a chain: identify equipment.</summary>
[Message(742)]
public partial class SubmitCondition_36 : CycleSubmitCondition
{
    [Field(2)] public int equipmentId;
    [Field(3)] public int identifyCount;

    [Row] public partial Equipment? equipment { get; set; }
}

/// <summary>In a chain: wash equipment.</summary>
[Message(743)]
public partial class SubmitCondition_37 : CycleSubmitCondition
{
    [Field(2)] public int equipmentId;
    [Field(3)] public int refreshCount;

    [Row] public partial Equipment? equipment { get; set; }
}

/// <summary>In a chain: raise stars.</summary>
[Message(744)]
public partial class SubmitCondition_38 : CycleSubmitCondition
{
    [Field(2)] public int equipmentId;
    [Field(3)] public int starCount;

    [Row] public partial Equipment? equipment { get; set; }
}

/// <summary>In a chain: bring loads home.</summary>
[Message(745)]
public partial class SubmitCondition_39 : CycleSubmitCondition
{
    [Field(2)] public int escortCount;
}

/// <summary>In a chain: fight in the arena.</summary>
[Message(746)]
public partial class SubmitCondition_40 : CycleSubmitCondition
{
    [Field(2)] public int count;
}

/// <summary>In a chain: win in the arena.</summary>
[Message(747)]
public partial class SubmitCondition_41 : CycleSubmitCondition
{
    [Field(2)] public int winCount;
}

[Message(246)]
public partial class SubmitConditions
{
    [Field(1, Polymorphic = true)] public List<SubmitCondition> submitConditionArray;
}

/// <summary>What a mission pays.</summary>
[Message(247)]
public partial class SubmitRewards : GeneralResponse
{
    [Field(2)] public List<ItemDto> rewardArray;
    [Field(3)] public int petId;
    [Field(4)] public List<ItemDto> maleRewardArray; // for players of gender 1, the other list for all others

    [Row] public partial Pet? pet { get; set; }
}
