/*
 * Carries the state of guilds, their alliances, holy tree and battle, partly as full pictures and
 * partly as notices of change. GuildDto, GuildHolyTreeDto and ResourcePointInfoDto give a full
 * picture; many notices hold little more than an id and the new values, to be matched by guildId,
 * playerId or npcId with what the receiver already has. Ranks and tree levels travel as plain
 * numbers, which the Row properties turn into table rows. Field numbers belong to the message
 * format and count for each class by itself, so a derived class may reuse those of its base.
 */
namespace com.zevazozadu.qv.modules.guild.dto;

/// <summary>A guild has become an ally.</summary>
[Message(770)]
public partial class AddAllianceNotify
{
    [Field(1)] public SimpleGuildDto? guild;
}

/// <summary>A guild asks for an alliance.</summary>
[Message(771)]
public partial class AllyNotify
{
    [Field(1)] public SimpleGuildDto? guild;
}

/// <summary>A guild no longer asks for an alliance.</summary>
[Message(797)]
public partial class AllyRemoveNotify
{
    /// <summary>
    /// Matches the guildId of an entry in GuildDto.approvalAlliances, the guilds that ask;
    /// DismissAllianceNotify concerns GuildDto.alliances instead.
    /// </summary>
    [Field(1)] public string guildId;
}

[Message(772)]
public partial class DismissAllianceNotify
{
    [Field(1)] public string guildId;
}

[Message(201)]
public partial class GuildAddPlayerNotify
{
    /// <summary>
    /// Has the type of the entries in GuildDto.players, so the newcomer can join that list as he
    /// is; GuildRemovePlayerNotify names only an id.
    /// </summary>
    [Field(1)] public GuildPlayerDto? newPlayerDto;
    [Field(2)] public string guildId;
}

/// <summary>Somebody who wants to join the guild.</summary>
[Message(202)]
public partial class GuildApprovalPlayerDto : GeneralResponse
{
    [Field(2)] public string playerId;
    [Field(3)] public string nickName;
    [Field(4)] public int grade;
    [Field(5)] public long approvalTime;
}

[Message(203)]
public partial class GuildBaseDto : GeneralResponse
{
    [Field(2)] public string guildId;
    [Field(3)] public string guildName;
    [Field(4)] public int grade;
    [Field(5)] public int rank;
    [Field(6)] public string bossId;
    [Field(7)] public string bossNickName;
    [Field(8)] public int capacity;
    [Field(9)] public int assets;
    [Field(10)] public string notice;
    [Field(11)] public int guildSceneId;
}

[Message(773)]
public partial class GuildBattleBeginNotify
{
    [Field(1)] public int remainTime;
}

/// <summary>The guild battle is over, and nothing is left of it.</summary>
[Message(795)]
public partial class GuildBattleCleanNotify;

[Message(785)]
public partial class GuildBattleEndNotify;

[Message(774)]
public partial class GuildBattleEnterNotify
{
    [Field(1)] public int remainTime;
}

/// <summary>When the next guild battle begins, and where.</summary>
[Message(775)]
public partial class GuildBattleForecast : GeneralResponse
{
    [Field(2)] public int remainTime;
    [Field(3)] public int sceneId;
}

[Message(776)]
public partial class GuildBattleInfoDto : GeneralResponse
{
    [Field(2)] public string guildId;
    [Field(3)] public string guildName;
    [Field(4)] public int totalRes;
    [Field(5)] public int totalMoney;
}

/// <summary>The battlefield of the guilds.</summary>
[Message(777)]
public partial class GuildBattleSceneDto : SceneDto
{
    /// <summary>
    /// The states count upwards from forecast to end. 0 is also the default of an int, so a state
    /// never set reads as FORECAST.
    /// </summary>
    public const int GuildBattleStateEnum_FORECAST = 0;
    public const int GuildBattleStateEnum_READY = 1;
    public const int GuildBattleStateEnum_IN_PROGRESS = 2;
    public const int GuildBattleStateEnum_END = 3;

    [Field(2)] public int state;
    [Field(3)] public int remainTime;
    [Field(4)] public PlayerGuildBattleInfoDto? playerInfo;
}

[Message(204)]
public partial class GuildDto : GuildBaseDto
{
    /// <summary>
    /// The same names and values as in the table class GuildPosition, whose rows
    /// GuildPlayerDto.position points to, so both sets have to change together.
    /// </summary>
    public const int GuildPositionEnum_None = 0;
    public const int GuildPositionEnum_Boss = 1;
    public const int GuildPositionEnum_Elder = 2;
    public const int GuildPositionEnum_Master_Tang = 3;
    public const int GuildPositionEnum_Master_Xiang = 4;
    public const int GuildPositionEnum_Masses = 5;

    /// <summary>
    /// The numbers start again at 2 although GuildBaseDto uses 2 to 11. They count for this class
    /// alone, and 1 stays free as in other classes with a base.
    /// </summary>
    [Field(2)] public List<GuildPlayerDto> players;
    [Field(3)] public List<GuildApprovalPlayerDto> approvalPlayers; // who wants to join
    [Field(4)] public List<SimpleGuildDto> alliances;
    [Field(5)] public List<SimpleGuildDto> approvalAlliances; // guilds that want to be allies
    /// <summary>
    /// Numbers, whereas SimpleGuildDto.guildId is a string, so one has to be converted before a
    /// guild can be looked up here.
    /// </summary>
    [Field(6)] public List<long> applyAllianceIds; // guilds asked to be allies
}

[Message(656, BaseField = 6)]
public partial class GuildHolyTreeDto : GeneralResponse
{
    /// <summary>
    /// Takes number 1, which other responses leave free. BaseField = 6 gives the base that number
    /// instead, which is why the fields below jump from 5 to 7.
    /// </summary>
    [Field(1)] public string guildId;
    [Field(2)] public string playerId;
    [Field(3)] public int treeGrade;
    [Field(4)] public int currMaturity;
    [Field(5)] public int fruitCount;
    [Field(7)] public int waterCount;
    [Field(8)] public int playerMaturity; // the player's own share

    /// <summary>
    /// A row and not an id, whatever the name says: treeGrade is the key, so grade 3 gives the
    /// GuildHolyTree with id 3. It can be null, so check before reading it.
    /// </summary>
    [Row(nameof(treeGrade))] public partial GuildHolyTree? treeId { get; set; }
}

/// <summary>The holy tree bears fruit.</summary>
[Message(660)]
public partial class GuildHolyTreeMatureNotify
{
    [Field(1)] public string guildId;
    /// <summary>
    /// Fruit that came in this time, to be added to a known count, while
    /// GuildHolyTreeDto.fruitCount is the count itself.
    /// </summary>
    [Field(2)] public int addFruitCount;
}

[Message(662)]
public partial class GuildHolytreeNofity
{
    [Field(1)] public string guildId;
    [Field(2)] public int treeGrade;
    [Field(3)] public int currMaturity;
}

[Message(657)]
public partial class GuildHolyTreeUpGradeNotify
{
    [Field(1)] public string guildId;
    [Field(2)] public int newGrade;
}

/// <summary>An invitation into a guild.</summary>
[Message(205)]
public partial class GuildInvitaDto
{
    [Field(1)] public string invitaPlayerId;
    [Field(2)] public string invitaNickName;
    [Field(3)] public string beInvitaPlayerId;
    [Field(4)] public string invitaGuildId;
    [Field(5)] public string guildName;
}

/// <summary>The answer to an invitation into a guild.</summary>
[Message(206)]
public partial class GuildInvitaResultDto
{
    [Field(1)] public string invitaPlayerId;
    [Field(2)] public string beInvitaPlayerId;
    [Field(3)] public string beInvitaNickName;
    /// <summary>
    /// The answer itself. The ids of both players and of the guild repeat those of GuildInvitaDto,
    /// so the answer can be matched to its invitation.
    /// </summary>
    [Field(4)] public bool receive;
    [Field(5)] public string guildId;
    [Field(6)] public string guildName;
}

/// <summary>A page of the list of all guilds.</summary>
[Message(207)]
public partial class GuildListDto : GeneralResponse
{
    /// <summary>
    /// Only the guilds of this page, so its length isn't the number of all guilds; total and
    /// pageCount describe the whole list.
    /// </summary>
    [Field(2)] public List<GuildDto> list;
    [Field(3)] public int pageCount;
    [Field(4)] public int total;
    [Field(5)] public int pageSize;
    [Field(6)] public int pageIndex;
    [Field(7)] public int offset;
}

[Message(609)]
public partial class GuildPlayerContributionNotify
{
    [Field(1)] public int dayContribution;
    [Field(2)] public int weekContribution;
    /// <summary>
    /// An int here but a long in GuildPlayerDto: it widens by itself when copied there, and needs a
    /// cast the other way.
    /// </summary>
    [Field(3)] public int contributionTotal;
    [Field(4)] public string playerId;
}

[Message(208)]
public partial class GuildPlayerDto : GeneralResponse
{
    [Field(2)] public string playerId;
    [Field(3)] public int grade;
    [Field(4)] public int position;
    [Field(5)] public int dayContribution;
    [Field(6)] public int weekContribution;
    [Field(7)] public long lastLoginTime;
    [Field(8)] public string nickName;
    [Field(9)] public long contributionTotal;
    [Field(10)] public bool hasOnline;
    [Field(11)] public int gender;

    /// <summary>
    /// The key is given by name because it isn't called playerPositionId. Position 2 gives the row
    /// of GuildPositionEnum_Elder with its rights; the row can be null, so check before reading
    /// them.
    /// </summary>
    [Row(nameof(position))] public partial GuildPosition? playerPosition { get; set; }
}

[Message(209)]
public partial class GuildPlayerPositionDto : GeneralResponse
{
    [Field(2)] public string playerId;
    [Field(3)] public int position;

    [Row(nameof(position))] public partial GuildPosition? playerPosition { get; set; }
}

[Message(210)]
public partial class GuildPlayerPositionUpNotify
{
    [Field(1)] public string guildId;
    /// <summary>
    /// One notice can change several members; each entry is matched by playerId with
    /// GuildDto.players.
    /// </summary>
    [Field(2)] public List<GuildPlayerPositionDto> list;
}

[Message(211)]
public partial class GuildRemovePlayerNotify
{
    [Field(1)] public string guildId;
    [Field(2)] public string removePlayerId;
}

/// <summary>What the player gathered on the battlefield of the guilds.</summary>
[Message(796)]
public partial class PlayerCollectResultNotify
{
    [Field(1)] public int resource;
    [Field(2)] public int contribution;
}

[Message(790)]
public partial class PlayerGuildBattleInfoDto : GeneralResponse
{
    [Field(2)] public string playerId;
    [Field(3)] public string nickname;
    [Field(4)] public int winTimes;
    [Field(5)] public int reliveCd; // wait before the next fight
    /// <summary>
    /// A long, unlike the string guildId of the other guild messages, so convert before comparing.
    /// Number 6 is unused, and closing the gap would change the message format.
    /// </summary>
    [Field(7)] public long guildId;
    [Field(8)] public int rank;
    [Field(9)] public string guildName;
}

/// <summary>A player took a seat at a resource point.</summary>
[Message(791)]
public partial class QueueInNotify
{
    /// <summary>
    /// Names the seat together with pos, as in ResourceSeatDto; pos alone doesn't say at which
    /// resource point it is.
    /// </summary>
    [Field(1)] public int npcId;
    [Field(2)] public SeatPlayerInfoDto? playerInfo;
    [Field(3)] public int pos;

    /// <summary>
    /// Found through npcId: without an argument, Row takes the property's name with Id added as its
    /// key.
    /// </summary>
    [Row] public partial NpcVariable? npc { get; set; }
}

/// <summary>A player left his seat at a resource point.</summary>
[Message(792)]
public partial class QueueOutNotify
{
    [Field(1)] public int npcId;
    /// <summary>
    /// Tells which player to take out of ResourceSeatDto.playerInfos, since one seat can list
    /// several.
    /// </summary>
    [Field(2)] public SeatPlayerInfoDto? playerInfo;
    [Field(3)] public int pos;
}

[Message(781)]
public partial class ResourcePointInfoDto : GeneralResponse
{
    [Field(2)] public int npcId;
    [Field(3)] public List<ResourceSeatDto> seats;
    [Field(4)] public int remainResource;
}

[Message(786)]
public partial class ResourcePointUpdateNotify
{
    [Field(1)] public int npcId;
    /// <summary>
    /// What is left, not what was taken, so it replaces ResourcePointInfoDto.remainResource. Seats
    /// don't come with it; QueueInNotify and QueueOutNotify report those.
    /// </summary>
    [Field(2)] public int remainResource;
}

/// <summary>A seat at a resource point, and who waits for it.</summary>
[Message(782)]
public partial class ResourceSeatDto : GeneralResponse
{
    [Field(3)] public List<SeatPlayerInfoDto> playerInfos;
    [Field(4)] public int npcId;
    [Field(5)] public int pos;
}

[Message(793)]
public partial class SeatPlayerInfoDto : GeneralResponse
{
    [Field(2)] public string playerId;
    [Field(3)] public string guildId;
    /// <summary>
    /// The allies travel with the player, so whether he is a friend can be told by comparing ids,
    /// without GuildDto.alliances at hand.
    /// </summary>
    [Field(4)] public List<string> allianceGuildIds;
}

[Message(778)]
public partial class SimpleGuildDto : GeneralResponse
{
    [Field(2)] public string guildId;
    [Field(3)] public string guildName;
    [Field(4)] public int grade;
}
