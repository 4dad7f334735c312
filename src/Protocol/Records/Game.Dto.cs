namespace com.zevazozadu.qv.modules.game.dto;

/// <summary>A shield took the damage.</summary>
[Message(623)]
public partial class AbsorbDamageState : GameVideoTargetState;

/// <summary>Life or magic drawn from another.</summary>
[Message(158)]
public partial class AbsorbState : GameVideoTargetState
{
    [Field(2)] public long hp;
    [Field(3)] public int mp;
}

/// <summary>An ordinary hit.</summary>
[Message(159)]
public partial class ActionState : GameVideoTargetState
{
    [Field(2)] public long hp; // below 0 is a loss
    [Field(3)] public bool block;
    [Field(4)] public bool cirt; // a critical hit
    [Field(5)] public int mp;
}

/// <summary>One hit of several in a row.</summary>
[Message(160)]
public partial class BatterActionState : GameVideoTargetState
{
    [Field(2, Polymorphic = true)] public List<GameVideoTargetState> allTargetState;
}

[Message(705)]
public partial class BossActivityPlayerGameReport : PlayerGameReport
{
    [Field(2)] public int damage;
    [Field(3)] public List<BuffDto> buffs;
}

/// <summary>All buffs of these kinds are gone.</summary>
[Message(464, BaseField = 2)]
public partial class BufferAiTypeClearState : GameVideoTargetState
{
    [Field(1)] public List<int> types;
}

/// <summary>All buffs are gone.</summary>
[Message(161)]
public partial class BufferClearState : GameVideoTargetState;

/// <summary>These buffs are gone.</summary>
[Message(162)]
public partial class BufferRemoveState : GameVideoTargetState
{
    [Field(2)] public List<int> buffId;
}

/// <summary>Whether a pet was caught; if so, the battle is won.</summary>
[Message(163)]
public partial class CatchPetResult : GeneralResponse
{
    [Field(2)] public bool success;
    [Field(3)] public int petId;
    [Field(4)] public string id; // the caught pet itself, petId its species

    [Row] public partial Pet? pet { get; set; }
}

/// <summary>One side of a battle.</summary>
[Message(164)]
public partial class ContingentDto
{
    [Field(1)] public string playerId;
    [Field(2)] public RoundSoldierDto? first;
    [Field(3)] public List<RoundSoldierDto> benchs; // reserves; the first group can be switched in
    [Field(4)] public string style; // the hero's model
    [Field(5)] public string nickname;
    [Field(6)] public int grade;
    [Field(7)] public int gender;
    [Field(8)] public int score;
    [Field(9)] public int stairId;

    [Row] public partial Stair? stair { get; set; }
}

/// <summary>The report of a battle across servers.</summary>
[Message(758)]
public partial class CrossPlayerGameReport : PlayerGameReport;

/// <summary>The blow missed.</summary>
[Message(165)]
public partial class DodgeState : GameVideoTargetState;

/// <summary>Covered rewards to draw from after a battle.</summary>
[Message(640)]
public partial class DrawAction : GameVideoAction
{
    public const int DrawType_UNKNOW = 0;
    public const int DrawType_COPY = 1;
    public const int DrawType_BOSS = 2;
    public const int DrawType_MAZE = 3;
    public const int DrawType_TOWER = 4;

    [Field(2)] public int type;
    [Field(3)] public List<ItemDto> items;
    [Field(4)] public bool refreshable;
    [Field(5)] public int refreshFee;
    [Field(6)] public int fallGroupId;

    [Row] public partial FallGroup? fallGroup { get; set; }
}

/// <summary>What was drawn.</summary>
[Message(166)]
public partial class DrawResult : GameVideoResult
{
    [Field(2)] public List<ItemDto> items;
}

/// <summary>The answer to an attempt to flee.</summary>
[Message(167)]
public partial class FleeDto : GeneralResponse
{
    [Field(2)] public string gameId;
    [Field(3)] public bool success;
    [Field(4)] public GameReport? gameReport; // comes when the battle ends with it
}

[Message(168)]
public partial class FleeNotify
{
    [Field(1)] public ShortQVPlayerDto? playerDto;
    [Field(2)] public string gameId;
}

/// <summary>The server has ended the battle.</summary>
[Message(761)]
public partial class GameDestroyNotify;

/// <summary>A player in the scene is back from a battle.</summary>
[Message(553)]
public partial class GameFinishFocusNotify
{
    [Field(1)] public string gamePlayerId;
}

/// <summary>What each player takes home from a battle.</summary>
[Message(169)]
public partial class GameReport : GameVideoResult
{
    [Field(2, Polymorphic = true)] public List<PlayerGameReport> reports;
}

/// <summary>A player in the scene went into a battle.</summary>
[Message(554)]
public partial class GameStartFocusNotify
{
    [Field(1)] public string gamePlayerId;
}

/// <summary>All is set; the client may ask for the start.</summary>
[Message(170)]
public partial class GameStartNotify;

/// <summary>A whole battle: who fights, and round by round what happened.</summary>
[Message(171)]
public partial class GameVideo : GeneralResponse
{
    [Field(2)] public GameVideoProcess? proccess; // null while the first commands are awaited
    [Field(3)] public string id;
    [Field(4)] public string createId; // the player who began it
    [Field(5)] public ContingentDto? AContingent;
    [Field(6)] public ContingentDto? BContingent;
    [Field(7)] public int gameMapId;
    [Field(8)] public bool auto; // it is fought already and only played back
    [Field(9)] public int maxRound;
    [Field(10)] public int commandTime; // seconds to choose the first commands

    [Row] public partial GameMap? gameMap { get; set; }
}

/// <summary>Something that happened in a round.</summary>
[Message(172)]
public partial class GameVideoAction
{
    [Field(1, Polymorphic = true)] public List<GameVideoTargetState> allTargetState; // what it did to whom, in order
}

[Message(173)]
public partial class GameVideoActionTarget
{
    [Field(1)] public string id;
    [Field(2)] public List<NumberEffectDto> numberEffectDtos;
}

/// <summary>The soldier who acts.</summary>
[Message(174)]
public partial class GameVideoActionTrigger
{
    [Field(1)] public string id;
}

[Message(175)]
public partial class GameVideoApplyItemAction : GameVideoStateAction;

[Message(176)]
public partial class GameVideoBuffAction : GameVideoStateAction;

/// <summary>Somebody throws himself on a pet to catch it.</summary>
[Message(177)]
public partial class GameVideoCatchPetAction : GameVideoAction
{
    [Field(2)] public GameVideoActionTrigger? trigger;
    [Field(3)] public string petId;
}

[Message(178)]
public partial class GameVideoFleeFailedAction : GameVideoAction
{
    [Field(2)] public GameVideoActionTrigger? trigger;
}

/// <summary>A soldier uses a skill.</summary>
[Message(179)]
public partial class GameVideoGeneralAction : GameVideoStateAction
{
    [Field(2)] public GameVideoActionTrigger? trigger;
    [Field(3)] public int skillId;
    [Field(4)] public List<string> originalTargetIdSet; // as aimed; somebody may step in between
    [Field(5)] public int trickSkillId; // a trick that fired along
    [Field(6)] public GameVideoActionTrigger? trickTrigger; // whose trick it was
    [Field(7)] public List<string> originalTargetIdTrickSet;

    [Row] public partial Skill? skill { get; set; }
    [Row] public partial Trick? trickSkill { get; set; }
}

/// <summary>A side sends others to the front.</summary>
[Message(579)]
public partial class GameVideoLineupAction : GameVideoAction
{
    [Field(2)] public ShortContingentDto? shortContingent;
}

/// <summary>A story scene in the midst of a battle.</summary>
[Message(460, BaseField = 2)]
public partial class GameVideoPlotAction : GameVideoAction
{
    [Field(1)] public int plotId;
}

[Message(180)]
public partial class GameVideoProcess
{
    [Field(1)] public List<GameVideoRound> gameVideoRounds;
}

[Message(181)]
public partial class GameVideoPromoteDefenseAction : GameVideoStateAction;

[Message(182)]
public partial class GameVideoReadyTrickAction : GameVideoStateAction;

/// <summary>What comes after the last blow.</summary>
[Message(183)]
public partial class GameVideoResult : GameVideoAction;

/// <summary>A round of a battle.</summary>
[Message(184)]
public partial class GameVideoRound : GeneralResponse
{
    [Field(2)] public int count; // from 1
    [Field(3)] public bool over; // the last one
    [Field(4)] public string winId;
    [Field(5, Polymorphic = true)] public List<GameVideoAction> actions;
}

[Message(185)]
public partial class GameVideoRoundTrickAction : GameVideoStateAction;

/// <summary>Something that is all in what it does to its targets.</summary>
[Message(186)]
public partial class GameVideoStateAction : GameVideoAction;

[Message(187)]
public partial class GameVideoStopAction : GameVideoAction
{
    [Field(2)] public GameVideoActionTrigger? trigger;
}

/// <summary>What happened to one soldier.</summary>
[Message(188)]
public partial class GameVideoTargetState
{
    [Field(1)] public string id;
    [Field(2)] public bool dead; // he falls
}

[Message(767)]
public partial class GameVideoTipsAction : GameVideoAction
{
    [Field(2)] public string tips;
}

[Message(788)]
public partial class GuildBattlePvpGameReport : PlayerGameReport;

/// <summary>A battle that was still on when the player came back.</summary>
[Message(584)]
public partial class LogonPvpGameVideo
{
    [Field(1, Polymorphic = true)] public GameVideo? gameVideo;
}

/// <summary>Magic given back.</summary>
[Message(479, BaseField = 2)]
public partial class MpRevertState : GameVideoTargetState
{
    [Field(1)] public int mp;
}

/// <summary>Several changes of life and magic at once.</summary>
[Message(189)]
public partial class NumberEffectState : GameVideoTargetState
{
    [Field(2)] public List<NumberEffectDto> numberEffectDtos;
}

/// <summary>The blow was parried.</summary>
[Message(190)]
public partial class ParrySuccessState : GameVideoTargetState
{
    [Field(2)] public long hp;
}

/// <summary>What one player takes home from a battle.</summary>
[Message(191)]
public partial class PlayerGameReport
{
    [Field(1)] public ShortQVPlayerDto? playerDto;
    [Field(2)] public List<ItemDto> items;
    [Field(3)] public List<int> petIds; // species of the pets won
    [Field(4)] public bool backupFull; // the bag was full, and items were lost
    [Field(5)] public bool petcageFull; // the cage was full, and pets were lost
    [Field(6)] public bool playerUpgrade;
    [Field(7)] public List<string> playerPetIds; // pets that rose a level
    [Field(8)] public int challengeRank;
}

/// <summary>Another stepped in front.</summary>
[Message(192)]
public partial class ProtectState : GameVideoTargetState
{
    [Field(2)] public string protectId;
}

/// <summary>The damage went back to its sender.</summary>
[Message(193)]
public partial class ReboundState : GameVideoTargetState
{
    [Field(2)] public string reboundId;
    [Field(3)] public int hp;
}

/// <summary>Soldiers who stand together.</summary>
[Message(194)]
public partial class RoundSoldierDto
{
    [Field(1)] public List<SoldierDto> soldiers;
}

[Message(580)]
public partial class ShortContingentDto
{
    [Field(1)] public string playerId;
    [Field(2)] public ShortRoundSoldierDto? first;
    [Field(3)] public List<ShortRoundSoldierDto> benchs;
}

[Message(581)]
public partial class ShortRoundSoldierDto
{
    [Field(1)] public List<ShortSoldierDto> soldiers;
}

[Message(582)]
public partial class ShortSoldierDto
{
    [Field(1)] public string id;
}

/// <summary>A finished battle in short.</summary>
[Message(195)]
public partial class SimpleGameVideo : GeneralResponse
{
    [Field(2)] public string id;
    [Field(3)] public string winId;
    [Field(4)] public string createId;
    [Field(5)] public int gameMapId;
    [Field(6)] public bool auto;
    [Field(7)] public List<GameReport> gameReport;
    [Field(9)] public DrawAction? drawAction;

    [Row] public partial GameMap? gameMap { get; set; }
}

/// <summary>Magic spent on a skill.</summary>
[Message(196)]
public partial class SkillFireMpState : GameVideoTargetState
{
    [Field(2)] public int mp;
}

/// <summary>A fighter, with the values that he enters the battle with.</summary>
[Message(197)]
public partial class SoldierDto
{
    [Field(1)] public string id;
    [Field(2)] public int mp;
    [Field(3)] public long hp;
    [Field(4)] public int phyAttack;
    [Field(5)] public int phyDefense;
    [Field(6)] public int magicAttack;
    [Field(7)] public int magicDefense;
    [Field(8)] public int actionSpeed;
    [Field(9)] public string name;
    [Field(10)] public bool dead;
    [Field(11)] public long maxHp;
    [Field(12)] public int petId; // his species
    [Field(13)] public int skillPoint; // counts for each of his skill series
    [Field(14)] public int maxMp;
    [Field(15)] public List<int> skillSeriesIds;
    [Field(16)] public List<int> trickIds;
    [Field(17)] public int gameAiId;
    [Field(18)] public List<RoundBuffState> buffStates;
    [Field(19)] public int grade;
    [Field(20)] public int monsterId; // 0 for a player's pet
    [Field(21)] public int cultivationId;
    [Field(22)] public int seat;

    [Row] public partial Pet? pet { get; set; }
    [Row] public partial Cultivation? cultivation { get; set; }
}

/// <summary>He struck back.</summary>
[Message(198)]
public partial class SquelchState : GameVideoTargetState
{
    [Field(2)] public string squelchId;
    [Field(3)] public int hp;
}

/// <summary>A trick took effect.</summary>
[Message(577)]
public partial class TrickState : GameVideoTargetState
{
    [Field(2, Polymorphic = true)] public List<GameVideoTargetState> allTargetState;
    [Field(3)] public int trickId;
    [Field(4)] public List<long> trickEffectorIdSet; // whose trick it was

    [Row] public partial Trick? trick { get; set; }
}
