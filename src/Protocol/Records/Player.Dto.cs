/*
 * Defines messages about players as plain data: their stats, gear, chat, purchases, titles and
 * wealth. The numbers in Message and Field identify a message and its members, so a changed number
 * changes the format for both ends, while a new field needs a free number. A class that inherits
 * from another leaves one number to the inherited part, which is 1 unless BaseField names another.
 * Row properties are not sent; they give the table row for an id that was. That id is the field
 * called like the property plus Id, unless nameof names a different one, so renaming either side
 * breaks the link.
 */
namespace com.zevazozadu.qv.modules.player.dto;

/// <summary>What a gift code turned out to be.</summary>
[Message(779)]
public partial class AuthcodeResponse : GeneralResponse
{
    /// <summary>
    /// Own numbers start at 2 because the GeneralResponse part takes 1 when no BaseField is given.
    /// </summary>
    [Field(2)] public int codeTypeId;
    [Field(3)] public string serverFlag;
    [Field(4)] public int channelId;
    [Field(5)] public string comeFrom;
    [Field(6)] public long createTime;
    [Field(7)] public long authTime;
    [Field(8)] public long validTime;
}

/// <summary>All values that a pet fights with.</summary>
[Message(374)]
public partial class BattlePropertiesDto
{
    /// <summary>
    /// Hit points are long while the other values are int, so copying hp or maxHp into an int can
    /// overflow above 2,147,483,647.
    /// </summary>
    [Field(1)] public long hp;
    [Field(2)] public long maxHp;
    [Field(3)] public int mp;
    [Field(4)] public int maxMp;
    [Field(5)] public int weapon;
    [Field(6)] public int phyAttack;
    [Field(7)] public int phyDefense;
    [Field(8)] public int phyCritRate;
    [Field(9)] public int phyHitRate;
    [Field(10)] public int phyDodgeRate;
    [Field(11)] public int magicAttack;
    [Field(12)] public int magicDefense;
    [Field(13)] public int magicCritRate;
    [Field(14)] public int magicHitRate;
    [Field(15)] public int magicDodgeRate;
    [Field(16)] public int batterRate;
    [Field(17)] public int treatment;
    [Field(18)] public int blockRate;
    [Field(19)] public int parryRate;
    [Field(20)] public int actionSpeed;
    [Field(21)] public int squelchRate;
    [Field(22)] public int squelchStrengthen;
    [Field(23)] public int reoundPercent;
    [Field(24)] public int absorbPercent;
    /// <summary>
    /// Four elements follow in groups of three: the value itself, its Deepen and its Defense. Ice
    /// takes 25 to 27, fire 28 to 30, thunder 31 to 33 and toxin 34 to 36.
    /// </summary>
    [Field(25)] public int ice;
    [Field(26)] public int iceDeepen;
    [Field(27)] public int iceDefense;
    [Field(28)] public int fire;
    [Field(29)] public int fireDeepen;
    [Field(30)] public int fireDefense;
    [Field(31)] public int thunder;
    [Field(32)] public int thunderDeepen;
    [Field(33)] public int thunderDefense;
    [Field(34)] public int toxin;
    [Field(35)] public int toxinDeepen;
    [Field(36)] public int toxinDefense;
    /// <summary>
    /// From here on the values stand alone, without Deepen or Defense partners.
    /// </summary>
    [Field(37)] public int phy;
    [Field(38)] public int chaos;
    [Field(39)] public int lethargy;
    [Field(40)] public int frantic;
    [Field(41)] public int petrifaction;
    [Field(42)] public int demon;
    /// <summary>
    /// Separate from batterRate, which has number 16; mixing up the two still compiles because both
    /// are int.
    /// </summary>
    [Field(43)] public int batter;
    [Field(44)] public int critDamage;
}

/// <summary>Somebody shows his equipment in the chat.</summary>
[Message(601)]
public partial class ChannelShowEquipment
{
    /// <summary>
    /// The same channel values are declared again in ChannelShowPet, ChannelShowProp and
    /// ChannelTalk, so a change must be made in all four. This class has no channel field of its
    /// own; the channel is in channelTalk.
    /// </summary>
    public const int ChannelType_CurrentChannel = 0;
    public const int ChannelType_WorldChannel = 1;
    public const int ChannelType_SystemChannel = 2;
    public const int ChannelType_GuildChannel = 3;
    public const int ChannelType_TeamChannel = 4;
    public const int ChannelType_PrivalChannel = 5;

    /// <summary>
    /// These do not follow the order of the message numbers. Equipment is message 601 but show type
    /// 1, a pet is 602 but 2, and an item is 603 but 0, so one cannot be computed from the other by
    /// subtraction.
    /// </summary>
    public const int ChannelShowType_Props = 0;
    public const int ChannelShowType_Equipment = 1;
    public const int ChannelShowType_Pet = 2;

    [Field(1)] public EquipmentDto? equipmentDto;
    /// <summary>
    /// Tells who shows the item and in which channel. It can be null, so check it before reading
    /// the sayer or the channel.
    /// </summary>
    [Field(3)] public ChannelTalk? channelTalk;
}

/// <summary>Somebody shows his pet in the chat.</summary>
[Message(602)]
public partial class ChannelShowPet
{
    public const int ChannelType_CurrentChannel = 0;
    public const int ChannelType_WorldChannel = 1;
    public const int ChannelType_SystemChannel = 2;
    public const int ChannelType_GuildChannel = 3;
    public const int ChannelType_TeamChannel = 4;
    public const int ChannelType_PrivalChannel = 5;

    public const int ChannelShowType_Props = 0;
    public const int ChannelShowType_Equipment = 1;
    public const int ChannelShowType_Pet = 2;

    [Field(1)] public int fighting;
    [Field(2)] public int petId;
    /// <summary>
    /// Plays the same part as channelTalk in ChannelShowEquipment under a shorter name, so a search
    /// for one name misses the other.
    /// </summary>
    [Field(4)] public ChannelTalk? ct;
    /// <summary>
    /// A string that names this one pet of the player, whereas petId is an int; the two are not
    /// interchangeable.
    /// </summary>
    [Field(6)] public string playerPetId;
    [Field(7)] public int petGrade;
    [Field(8)] public int cultivationId;

    /// <summary>
    /// Found through cultivationId. There is no such property for petId, so the row of the pet
    /// itself has to be fetched separately.
    /// </summary>
    [Row] public partial Cultivation? cultivation { get; set; }
}

/// <summary>Somebody shows an item in the chat.</summary>
[Message(603)]
public partial class ChannelShowProp
{
    public const int ChannelType_CurrentChannel = 0;
    public const int ChannelType_WorldChannel = 1;
    public const int ChannelType_SystemChannel = 2;
    public const int ChannelType_GuildChannel = 3;
    public const int ChannelType_TeamChannel = 4;
    public const int ChannelType_PrivalChannel = 5;

    public const int ChannelShowType_Props = 0;
    public const int ChannelShowType_Equipment = 1;
    public const int ChannelShowType_Pet = 2;

    /// <summary>
    /// Only the number of the item is sent, and this class offers no row property for it.
    /// </summary>
    [Field(1)] public int propId;
    [Field(3)] public ChannelTalk? ct;
}

/// <summary>Something that somebody said.</summary>
[Message(375)]
public partial class ChannelTalk
{
    public const int ChannelType_CurrentChannel = 0;
    public const int ChannelType_WorldChannel = 1;
    public const int ChannelType_SystemChannel = 2;
    public const int ChannelType_GuildChannel = 3;
    public const int ChannelType_TeamChannel = 4;
    public const int ChannelType_PrivalChannel = 5;

    [Field(1)] public string sayerId;
    [Field(2)] public string sayerName;
    [Field(3)] public string message;
    /// <summary>
    /// One of the ChannelType_ values above, so 3 means the guild channel. An int left unset is 0,
    /// which reads as the current channel.
    /// </summary>
    [Field(4)] public int channelType;
    [Field(5)] public string listenerId;
    [Field(6)] public string listenerName;
    /// <summary>
    /// From here the sayer and listener fields alternate, so sayerVipId is 7 and listenerVipId is
    /// 8, unlike the ids and names, which stand apart at 1, 2 and 5, 6.
    /// </summary>
    [Field(7)] public int sayerVipId;
    [Field(8)] public int listenerVipId;
    [Field(9)] public bool sayerGm;
    [Field(10)] public bool listenerGm;
    [Field(11)] public bool sayerGuide;
    [Field(12)] public bool listenerGuide;
}

[Message(677)]
public partial class CharmUpdateNotify
{
    [Field(1)] public int charm; // the new total
    [Field(2)] public int traceTypeId;

    [Row] public partial TraceType? traceType { get; set; }
}

[Message(376)]
public partial class CheckInResultDto
{
    [Field(1)] public bool success;
}

/// <summary>Gold was bought.</summary>
[Message(805)]
public partial class DepositNotify
{
    [Field(1)] public int depositTotal;
    [Field(2)] public int newDepositTotal;
}

[Message(663)]
public partial class DressDto : GeneralResponse
{
    /// <summary>
    /// Identifies this one garment, while dressPropId names its kind and leads to dressProp.
    /// </summary>
    [Field(2)] public string uniqueId;
    [Field(3)] public int dressPropId;
    [Field(4)] public int part;
    /// <summary>
    /// A moment in time, not a remaining span like remainTime in PlayerBuffNotify.
    /// </summary>
    [Field(5)] public long expireAt;

    [Row] public partial DressProp? dressProp { get; set; }
}

/// <summary>Somebody changed clothes.</summary>
[Message(665)]
public partial class DressUpdateNotify
{
    /// <summary>
    /// The values start at 1, so an opType left at the int default of 0 matches neither of them.
    /// </summary>
    public const int OP_ON = 1;
    public const int OP_OFF = 2;

    [Field(1)] public int opType;
    [Field(2)] public DressDto? dress;
    /// <summary>
    /// Needed beside dress because DressDto does not say who owns the garment.
    /// </summary>
    [Field(3)] public string playerId;
}

/// <summary>A gem set into equipment.</summary>
[Message(377)]
public partial class EmbedGemProertyDto
{
    [Field(1)] public ExtraPropertyDto? extraProperty;
    [Field(3)] public int position;
    [Field(4)] public int gemId;

    [Row] public partial Gem? gem { get; set; }
}

/// <summary>A piece of equipment with its history.</summary>
[Message(378)]
public partial class EquipmentDto : GeneralResponse
{
    [Field(2)] public string uniqueId;
    /// <summary>
    /// Stars, holes, gems and extra properties are reached only through this part, which can be
    /// null even when the equipment itself is there.
    /// </summary>
    [Field(3)] public EquipmentExtraDto? equipmentExtraDto;
    [Field(4)] public int equipmentId;
    [Field(5)] public int partType; // where it is worn

    [Row] public partial Equipment? equipment { get; set; }
}

[Message(379)]
public partial class EquipmentExtraDto : GeneralResponse
{
    /// <summary>
    /// Properties come in two ways: directly in this list, and inside the entries of embedGemList,
    /// each of which has an extraProperty that may be null. Code that wants all of them has to walk
    /// both lists.
    /// </summary>
    [Field(2)] public List<ExtraPropertyDto> extraPropertyList;
    [Field(3)] public List<EmbedGemProertyDto> embedGemList;
    [Field(4)] public int starId;
    [Field(5)] public int highStar;
    [Field(6)] public int lowStar;
    [Field(7)] public int holeCount;
    /// <summary>
    /// Number 8 is skipped after holeCount. Closing the gap would renumber this field and those
    /// after it.
    /// </summary>
    [Field(9)] public int refineCount;
    [Field(10)] public int nimbus;
    [Field(11)] public int moveStarRefineCount;

    /// <summary>
    /// The key follows the name of the property, not its type: star leads to starId, although the
    /// type is EquipmentStar.
    /// </summary>
    [Row] public partial EquipmentStar? star { get; set; }
}

[Message(380)]
public partial class ExtraPropertyDto
{
    [Field(1)] public int id;
    [Field(2)] public int effect;
    [Field(3)] public long time;
    [Field(4)] public int index;

    /// <summary>
    /// The key has to be named here because the default would be propertyId, and this class calls
    /// it id.
    /// </summary>
    [Row(nameof(id))] public partial QVProperty? property { get; set; }
}

[Message(381)]
public partial class FashionNotify
{
    [Field(1)] public string playerFashionId;
    [Field(2)] public int opType;
    [Field(3)] public int mountId;
}

/// <summary>The first purchase of gold.</summary>
[Message(592)]
public partial class FirstDepositDto;

/// <summary>A title that comes with a position in a guild.</summary>
[Message(710)]
public partial class GuildTitleNofity : TitleNotify
{
    /// <summary>
    /// TitleNotify uses the numbers 1 to 3 itself and this class uses 2 to 4, so the inherited
    /// fields do not share this range; they sit together under 1. The title and the player
    /// therefore come from the inherited part.
    /// </summary>
    [Field(2)] public string guildId;
    [Field(3)] public string guildName;
    [Field(4)] public int position;

    /// <summary>
    /// Without nameof the key would be playerPositionId, which does not exist here.
    /// </summary>
    [Row(nameof(position))] public partial GuildPosition? playerPosition { get; set; }
}

[Message(382, BaseField = 3)]
public partial class ItemDto : GeneralResponse
{
    /// <summary>
    /// BaseField is 3, so a further field of this class would have to take 4, as serverResidue does
    /// in PlayerBuyMallItemDto.
    /// </summary>
    [Field(1)] public int itemId;
    [Field(2)] public int itemCount;

    [Row] public partial GeneralItem? item { get; set; }
}

/// <summary>The server is full; this is the place in the queue.</summary>
[Message(478, BaseField = 4)]
public partial class LoginQueuePlayerDto : GeneralResponse
{
    /// <summary>
    /// The three own fields fill 1 to 3, and the inherited part follows at 4.
    /// </summary>
    [Field(1)] public string token;
    [Field(2)] public int waitCd; // time to wait
    [Field(3)] public int waitCount;
}

[Message(608)]
public partial class LogonNotify
{
    [Field(1)] public bool challengeRankReward;
}

[Message(762)]
public partial class MallItemUpdateNotify
{
    [Field(1)] public int mallItemId;
    [Field(2)] public int residueNum;
}

/// <summary>What a newcomer may still fetch for free.</summary>
[Message(607)]
public partial class NewGuyBenefitDto : GeneralResponse
{
    [Field(2)] public int remainTime;
    [Field(3)] public int remainPointTimes;
    [Field(4)] public int pointCd;
    [Field(5)] public int goldTimes;
    [Field(6)] public int goldCd;
    [Field(7)] public int maxGoldTimes;

    /// <summary>
    /// The counter goldTimes is itself the key, so a different count leads to a different row:
    /// goldTimes 2 looks up the row for 2.
    /// </summary>
    [Row(nameof(goldTimes))] public partial NewGuyBenefitGoldConfig? goldTimesConfig { get; set; }
}

/// <summary>An entry of the handbook of pets.</summary>
[Message(383)]
public partial class PetIllustrationNotify
{
    /// <summary>
    /// Unknown is 0, so a status that was not set reads as unknown and not as a pet that was met.
    /// </summary>
    public const int IllustrationStatus_Unknown = 0;
    public const int IllustrationStatus_Meet = 1;
    public const int IllustrationStatus_Own = 2;

    [Field(1)] public int id;
    [Field(2)] public int status;

    [Row(nameof(id))] public partial Pet? pet { get; set; }
}

/// <summary>An effect on the player began, changed or ended.</summary>
[Message(384)]
public partial class PlayerBuffNotify
{
    /// <summary>
    /// Adding and updating share the value 1, so a receiver must handle both a buff it does not
    /// hold yet and one it already has. Remove is 2 here, but in TitleNotify 2 means update.
    /// </summary>
    public const int PlayerBuffOpType_Unknown = 0;
    public const int PlayerBuffOpType_AddOrUpdate = 1;
    public const int PlayerBuffOpType_Remove = 2;

    /// <summary>
    /// A span that is left, not an end time, so it only makes sense together with the moment the
    /// message arrived.
    /// </summary>
    [Field(1)] public long remainTime;
    [Field(2)] public int buffId;
    [Field(3)] public int opType;
    [Field(4)] public int effect;

    /// <summary>
    /// Buffer is the table row type here, not System.Buffer, which is static and could not be the
    /// type of a property.
    /// </summary>
    [Row] public partial Buffer? buff { get; set; }
}

/// <summary>How much of a mall offer was bought, and how much is left.</summary>
[Message(666, BaseField = 3)]
public partial class PlayerBuyMallItemDto : GeneralResponse
{
    [Field(1)] public int mallItemId;
    [Field(2)] public int mallItemCount;
    /// <summary>
    /// The jump from 2 to 4 leaves 3 to the inherited part, as BaseField says.
    /// </summary>
    [Field(4)] public int serverResidue;
    [Field(5)] public long residueSaleSeconds;

    [Row] public partial MallItem? mallItem { get; set; }
}

[Message(667, BaseField = 2)]
public partial class PlayerBuyMallItemListDto : GeneralResponse
{
    /// <summary>
    /// Each entry is a GeneralResponse too, so it has an inherited part of its own besides that of
    /// the list.
    /// </summary>
    [Field(1)] public List<PlayerBuyMallItemDto> items;
}

/// <summary>The days of this month on which the player signed in.</summary>
[Message(385)]
public partial class PlayerCheckInDto : GeneralResponse
{
    [Field(2)] public bool todayCheckIn;
    [Field(4)] public List<int> checkInDays;
    /// <summary>
    /// Sent as a number of its own; nothing here ties it to the length of checkInDays.
    /// </summary>
    [Field(5)] public int accumulateCount;
    [Field(6)] public bool receiveDaily;
    [Field(7)] public bool receiveVip;
    [Field(9)] public List<int> receiveAccumulateDays;
    [Field(10)] public List<int> fallCheckInDays;
    [Field(11)] public bool receiveShare;
}

[Message(664)]
public partial class PlayerDressDto : GeneralResponse
{
    [Field(2)] public List<DressDto> dress;
}

/// <summary>Experience came in, perhaps a level too.</summary>
[Message(386)]
public partial class PlayerExpNotify
{
    [Field(1)] public long exp;
    [Field(2)] public int traceTypeId;
    [Field(3)] public int grade;
    /// <summary>
    /// Compare with grade to see whether a level was gained: oldGrade 9 and grade 10 mean one
    /// level, while equal values mean that only experience came in.
    /// </summary>
    [Field(4)] public int oldGrade;
    [Field(5)] public string playerId;

    [Row] public partial TraceType? traceType { get; set; }
}

[Message(810)]
public partial class PlayerGradeRewardDto : GeneralResponse
{
    [Field(2)] public int grade;
}

[Message(387)]
public partial class PlayerIdDto : GeneralResponse
{
    [Field(2)] public string id;
}

[Message(610)]
public partial class PlayerLogonNotify
{
    [Field(1)] public string logonPlayerId;
}

[Message(611)]
public partial class PlayerLogoutNotify
{
    [Field(1)] public string logoutPlayerId;
}

[Message(388)]
public partial class PlayerNickNameDto : GeneralResponse
{
    [Field(2)] public string nickname;
}

[Message(389, BaseField = 3)]
public partial class PlayerTalentBodyDto : GeneralResponse
{
    [Field(1)] public int id;
    [Field(2)] public int gradeId;

    [Row(nameof(id))] public partial Talent? talent { get; set; }
    /// <summary>
    /// Found through gradeId, while talent needs nameof because its key is just called id.
    /// </summary>
    [Row] public partial TalentGrade? grade { get; set; }
}

[Message(390)]
public partial class PlayerTalentDto : GeneralResponse
{
    [Field(2)] public int count; // resets so far
    [Field(3)] public List<PlayerTalentBodyDto> talents;
}

[Message(605)]
public partial class PlayerUpdateNicknameNotify
{
    /// <summary>
    /// The earlier nickname is not sent, so the player has to be found by this id.
    /// </summary>
    [Field(1)] public string playerId;
    [Field(2)] public string newNickname;
}

[Message(392)]
public partial class PropsDto
{
    [Field(1)] public int id;

    [Row(nameof(id))] public partial Props? props { get; set; }
}

/// <summary>The player who is logged in.</summary>
[Message(401)]
public partial class QVPlayerDto : GeneralResponse
{
    /// <summary>
    /// Unlike in the other groups, 0 is a real value and Unknown is 2, so a gender left unset reads
    /// as female.
    /// </summary>
    public const int Gender_Female = 0;
    public const int Gender_Male = 1;
    public const int Gender_Unknown = 2;

    /// <summary>
    /// No field of this class holds an operation. The numbers match PlayerBuffOpType_ but not
    /// TitleNotifyOpType_, where Remove is 3.
    /// </summary>
    public const int NotifyOpType_Unknown = 0;
    public const int NotifyOpType_AddOrUpdate = 1;
    public const int NotifyOpType_Remove = 2;

    /// <summary>
    /// Values for the field type.
    /// </summary>
    public const int QVPlayerType_Mysterious = 0;
    public const int QVPlayerType_Certified = 1;

    [Field(2)] public string id;
    [Field(3)] public string nickname;
    [Field(4)] public int grade;
    [Field(5)] public int sceneId;
    [Field(6)] public float x;
    [Field(7)] public float y;
    [Field(8)] public int moveSpeed;
    /// <summary>
    /// The single title that leads to the title row; the entries of titleIds have no row property.
    /// </summary>
    [Field(9)] public int titleId;
    [Field(10)] public List<int> titleIds;
    [Field(11)] public int gender; // Gender_
    [Field(12)] public List<EquipmentDto> equipmentDtos;
    /// <summary>
    /// Uses the same class as the notice sent after a gain or loss, so both describe the amounts in
    /// the same way.
    /// </summary>
    [Field(13)] public WealthNotify? wealth;
    [Field(14)] public VipDto? vip;
    [Field(15)] public LineupDto? lineupDto;
    [Field(16)] public bool night;
    [Field(17)] public string guildId;
    [Field(18)] public string guildName;
    /// <summary>
    /// The entries are notices as well, so each also carries an opType.
    /// </summary>
    [Field(19)] public List<PlayerBuffNotify> buffs;
    [Field(20)] public List<int> playerPlots; // story scenes seen
    [Field(21)] public long exp;
    [Field(22)] public PlayerMountDto? mountDto;
    [Field(23)] public int type; // 0 for a player who has not been made yet
    [Field(24)] public int heroId;
    [Field(25)] public int shotId;
    [Field(26)] public int plotId;
    [Field(27)] public int boughtPointTime;
    /// <summary>
    /// Number 28 is skipped before this field and 33 before dress; both gaps have to stay, or the
    /// later fields would be renumbered.
    /// </summary>
    [Field(29)] public int deposit;
    [Field(30)] public PlayerConfigDto? configDto;
    [Field(31)] public int serviceId;
    [Field(32)] public int uid;
    [Field(34)] public PlayerDressDto? dress;
    [Field(35)] public int charm;
    [Field(36)] public int stairId;
    [Field(37)] public PlayerGameOnHookDto? gameOnHookDto;
    [Field(38)] public int gameOverTimes;
    [Field(39)] public int newDepositTotal;
    [Field(40)] public int offlineTime;

    /// <summary>
    /// The grade is both the level shown and the key of this row, hence the nameof.
    /// </summary>
    [Row(nameof(grade))] public partial ExpGrade? expGrade { get; set; }
    [Row] public partial Hero? hero { get; set; }
    [Row] public partial Title? title { get; set; }
    [Row] public partial Stair? stair { get; set; }
}

/// <summary>A shop that changes its goods.</summary>
[Message(631, BaseField = 4)]
public partial class RandomShopDto : GeneralResponse
{
    [Field(1)] public int shopId;
    [Field(2)] public int refreshRemainTime;
    [Field(3)] public List<RandomShopItemDto> items;
}

[Message(632)]
public partial class RandomShopItemDto
{
    [Field(1)] public int shopItemId;
    /// <summary>
    /// Belongs to this shop entry and is sent, while shopItem is only looked up through shopItemId.
    /// </summary>
    [Field(2)] public int remainBuyTimes;

    [Row] public partial RandomShopItem? shopItem { get; set; }
}

[Message(393)]
public partial class ServerTimeDto
{
    /// <summary>
    /// Has to be long: counted in milliseconds, an int would overflow after less than 25 days.
    /// </summary>
    [Field(1)] public long time; // milliseconds since 1970
}

/// <summary>What others know of a player.</summary>
[Message(394)]
public partial class ShortQVPlayerDto : GeneralResponse
{
    /// <summary>
    /// The first three fields have the same numbers as in QVPlayerDto, but gender is 5 here and 11
    /// there, and charm is 6 here and 35 there, so the two messages cannot stand in for each other.
    /// </summary>
    [Field(2)] public string id;
    [Field(3)] public string nickname;
    [Field(4)] public int grade;
    [Field(5)] public int gender;
    [Field(6)] public int charm;
}

/// <summary>Somebody shows something to all.</summary>
[Message(395)]
public partial class ShowNotify
{
    /// <summary>
    /// A pet is 0 here but 2 in the ChannelShowType_ values, so the two sets must not be mixed.
    /// </summary>
    public const int ShowType_Pet = 0;

    [Field(1)] public string id;
    [Field(2)] public string name;
    [Field(3)] public int showType;
    /// <summary>
    /// The player who shows something; id and name above belong to what is shown.
    /// </summary>
    [Field(4)] public string playerId;
    [Field(5)] public string nickname;
}

[Message(748)]
public partial class SimpleBattlePropertiesDto : GeneralResponse
{
    /// <summary>
    /// Some numbers match BattlePropertiesDto and others do not: phyAttack is 6 in both, but
    /// actionSpeed is 5 here and 20 there. Current hit points are not included.
    /// </summary>
    [Field(2)] public long maxHp;
    [Field(3)] public int mp;
    [Field(4)] public int maxMp;
    [Field(5)] public int actionSpeed;
    [Field(6)] public int phyAttack;
    [Field(7)] public int phyDefense;
    [Field(8)] public int magicAttack;
    [Field(9)] public int magicDefense;
    [Field(10)] public int treatment;
}

/// <summary>A player as others see him in a scene.</summary>
[Message(396)]
public partial class SimpleQVPlayerDto : GeneralResponse
{
    [Field(2)] public string id;
    [Field(3)] public string nickname;
    [Field(4)] public int grade;
    /// <summary>
    /// The place has other numbers than in QVPlayerDto: x, y and sceneId are 5, 6 and 7 here, but
    /// 6, 7 and 5 there.
    /// </summary>
    [Field(5)] public float x;
    [Field(6)] public float y;
    [Field(7)] public int sceneId;
    [Field(8)] public int moveSpeed;
    [Field(9)] public int gender;
    [Field(10)] public int heroId;
    [Field(11)] public VipDto? vip;
    [Field(12)] public int escortId; // the load he escorts
    [Field(13)] public bool gm;
    [Field(14)] public bool game; // he is in a battle
    [Field(15)] public int shotId;
    [Field(16)] public int followPetId;
    [Field(17)] public int titleId;
    [Field(18)] public List<int> titleIds;
    [Field(19)] public bool instructor;
    [Field(20)] public PlayerMountDto? mountDto;
    [Field(21)] public PlayerDressDto? dress;
    [Field(22)] public int charm;
    [Field(23)] public string guildId;
    [Field(24)] public string guildName;
    [Field(25)] public int position;

    [Row] public partial Hero? hero { get; set; }
    /// <summary>
    /// Found through followPetId, since the key follows the property name and not the type Pet.
    /// </summary>
    [Row] public partial Pet? followPet { get; set; }
    [Row] public partial Title? title { get; set; }
    /// <summary>
    /// The key is the guild position in the field position, not the place given by x and y.
    /// </summary>
    [Row(nameof(position))] public partial GuildPosition? playerPosition { get; set; }
}

/// <summary>A notice to all players; what it tells is in the classes derived from it.</summary>
[Message(397)]
public partial class SystemNotify
{
    [Field(1)] public int type;
}

/// <summary>A notice in plain words.</summary>
[Message(503)]
public partial class TextNotify : SystemNotify
{
    /// <summary>
    /// Starts at 2 because 1 holds the inherited part, inside which type has its own number 1.
    /// </summary>
    [Field(2)] public string content;
}

[Message(398)]
public partial class TitleNotify
{
    /// <summary>
    /// Add and update are separate here, which moves Remove to 3; code written for the buff values
    /// would take an update for a removal.
    /// </summary>
    public const int TitleNotifyOpType_Unknown = 0;
    public const int TitleNotifyOpType_Add = 1;
    public const int TitleNotifyOpType_Update = 2;
    public const int TitleNotifyOpType_Remove = 3;

    /// <summary>
    /// Takes one of the TitleNotifyOpType_ values; 0, the int default, is Unknown.
    /// </summary>
    [Field(1)] public int otType;
    [Field(2)] public int titleId;
    [Field(3)] public string playerId;

    [Row] public partial Title? title { get; set; }
}

[Message(399)]
public partial class VipDto : GeneralResponse
{
    [Field(2)] public int vipId;
    /// <summary>
    /// The numbers jump from 2 to 5, and the gap must be kept for the same reason as in
    /// QVPlayerDto.
    /// </summary>
    [Field(5)] public string playerId;

    [Row] public partial Vip? vip { get; set; }
}

/// <summary>What the player owns after a gain or a loss.</summary>
[Message(400)]
public partial class WealthNotify
{
    /// <summary>
    /// The amounts are what the player has afterwards, so a receiver sets them and does not add
    /// them: with 100 silver before and 120 here, the result is 120.
    /// </summary>
    [Field(1)] public int silver;
    [Field(2)] public int gold;
    [Field(3)] public int point;
    /// <summary>
    /// Stands between the amounts but is not one; it leads to traceType. Code that goes through the
    /// amounts by number must skip 4.
    /// </summary>
    [Field(4)] public int traceTypeId;
    [Field(5)] public int copper;
    [Field(6)] public int pact;
    [Field(7)] public int letter;

    [Row] public partial TraceType? traceType { get; set; }
}
