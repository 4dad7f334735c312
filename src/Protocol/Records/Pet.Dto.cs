/*
 * Carries the player's pets, line-ups, draws and growth holes, and the results and notices about
 * them. PetCageDto brings the full list of PetDto; notices then report additions, deletions, level
 * and realm changes, often with the smaller SimplePetDto, which is matched to the full one by id.
 * A particular pet is named by a string and its species by an int, so the two can't be mixed up
 * without a conversion. Records that derive from GeneralResponse number their own fields from 2,
 * unless BaseField moves the number kept for the base. Row properties lead from ids to the fixed
 * tables.
 */
namespace com.zevazozadu.qv.modules.pet.dto;

[Message(739)]
public partial class CultivationProperty : GeneralResponse
{
    [Field(2)] public int cultivationId;
    /// <summary>
    /// An int here, while PetDto and SimplePetDto hold spiritualPower as a long. Copying from them
    /// needs a cast, and a value above 2,147,483,647 would not fit.
    /// </summary>
    [Field(3)] public int spiritualPower; // on the way to the next realm
    [Field(4)] public int maxSpiritualPower;

    [Row] public partial Cultivation? cultivation { get; set; }
}

/// <summary>What came of merging gems until none were left.</summary>
[Message(646)]
public partial class GemAutoMixResultDto : GeneralResponse
{
    [Field(2)] public List<ItemDto> items;
    [Field(3)] public int successTimes;
    [Field(4)] public int failTimes;
    [Field(5)] public int silverConsume;
    [Field(6)] public string errorMsg;
}

[Message(491, BaseField = 2)]
public partial class GemMixResultDto : GeneralResponse
{
    /// <summary>
    /// Takes number 1, which the base has in the other responses; that is why BaseField = 2 is set
    /// above. Without it the two would clash.
    /// </summary>
    [Field(1)] public bool success;
}

/// <summary>The pets that go into battle.</summary>
[Message(269)]
public partial class LineupDto : GeneralResponse
{
    /// <summary>
    /// Which of the two lists a pet is in says whether it fights or waits; LineupPetDto itself has
    /// no flag for it.
    /// </summary>
    [Field(2)] public List<LineupPetDto> first;
    [Field(3)] public List<LineupPetDto> bench; // those who wait
}

[Message(270)]
public partial class LineupPetDto
{
    [Field(1)] public PetDto? petDto;
    [Field(2)] public int position;
    /// <summary>
    /// PetDto has an aiId too. Nothing here keeps the two equal, so choose deliberately which one
    /// to read or change.
    /// </summary>
    [Field(3)] public int aiId;

    [Row] public partial GameAi? ai { get; set; }
}

/// <summary>New pets.</summary>
[Message(271)]
public partial class PetAddNotify
{
    [Field(1)] public List<PetDto> pets;
    [Field(2)] public int traceTypeId;
    /// <summary>
    /// Places for pets in the line-up, matched by id to the PetDto entries; the pets themselves are
    /// not repeated here.
    /// </summary>
    [Field(3)] public List<SimpleLineupPetDto> lineupPets;

    [Row] public partial TraceType? traceType { get; set; }
}

/// <summary>All pets of the player.</summary>
[Message(272)]
public partial class PetCageDto : GeneralResponse
{
    [Field(2)] public int initCapability;
    [Field(3)] public int capability;
    [Field(4)] public int maxCapability;
    [Field(5)] public List<PetDto> pets;
    /// <summary>
    /// A string, so it is the id of one PetDto in pets and not a species. PetFollowNotify, by
    /// contrast, sends the species.
    /// </summary>
    [Field(6)] public string followPetId; // the one that walks beside him
}

/// <summary>What came of a fusion.</summary>
[Message(273)]
public partial class PetComposeResultDto : GeneralResponse
{
    [Field(2)] public bool success;
    /// <summary>
    /// Reuses the notice for new pets as a nested record, so the same handling can serve both. It
    /// can be null, so check it before reading the pets.
    /// </summary>
    [Field(3)] public PetAddNotify? addPlayerPets;
    /// <summary>
    /// Ids of particular pets, as in PetDeleteNotify. Species ids would not do, since a player may
    /// own several pets of one species.
    /// </summary>
    [Field(4)] public List<string> removePlayerPetIds;
}

[Message(740)]
public partial class PetCultivationUpgradeNotify
{
    [Field(1)] public SimplePetDto? playerPet;
    /// <summary>
    /// Only the old realm is sent here; the new one is the cultivationId of playerPet. The old one
    /// has no Row property, so its name or icon has to be looked up.
    /// </summary>
    [Field(2)] public int oldCultivationId;
}

[Message(274)]
public partial class PetDeleteNotify
{
    [Field(1)] public List<string> arrPetIds;
}

[Message(627)]
public partial class PetDrawAdvanceRefreshResultDto : GeneralResponse
{
    [Field(2)] public int petDrawId;
    [Field(3)] public PetItem? petItem;
    [Field(4)] public int freeTimesCd;
    [Field(5)] public int remainFreeTimes;

    [Row] public partial PetDraw? petDraw { get; set; }
}

/// <summary>The prizes that are left in the draw.</summary>
[Message(567)]
public partial class PetDrawDto : GeneralResponse
{
    [Field(2)] public int remainTime;
    /// <summary>
    /// The prize's rank is given by the list it is in. Each entry leads to its pet in two steps,
    /// through petDrawPrize and then its pet, and both can be null.
    /// </summary>
    [Field(3)] public List<PetPrizeDto> grandPrizes;
    [Field(4)] public List<PetPrizeDto> firstPrizes;
    [Field(5)] public List<PetPrizeDto> secondPrizes;
}

[Message(568)]
public partial class PetDrawRecordDto : GeneralResponse
{
    [Field(2)] public long id;
    /// <summary>
    /// A long, while PetFollowNotify and PetNotUpgradeNotify send the player's id as a string.
    /// Convert one of them before comparing.
    /// </summary>
    [Field(3)] public long playerId;
    [Field(4)] public string playerName;
    [Field(6)] public int petId;

    [Row] public partial Pet? pet { get; set; }
}

[Message(569)]
public partial class PetDrawRecordListDto : GeneralResponse
{
    [Field(2)] public List<PetDrawRecordDto> records;
}

[Message(570)]
public partial class PetDrawResultDto : GeneralResponse
{
    /// <summary>
    /// The id of a PetDraw level, without a Row property. PetDrawAdvanceRefreshResultDto has
    /// petDrawId in this place and does offer the row.
    /// </summary>
    [Field(2)] public int nextId;
    [Field(3)] public PetItem? petItem;
    [Field(4)] public int freeTimesCd;
    [Field(5)] public int remainFreeTimes;
}

[Message(628)]
public partial class PetDrawResultListDto : GeneralResponse
{
    [Field(2)] public List<PetDrawResultDto> results;
}

[Message(576)]
public partial class PetDrawResultNotify
{
    /// <summary>
    /// Starts at 2 although the class has no base here, so 1 is simply not used. Don't renumber it.
    /// </summary>
    [Field(2)] public PetPrizeDto? prize;
    [Field(3)] public PetDrawRecordDto? record;
}

[Message(575)]
public partial class PetDrawUpdateNotify
{
    [Field(1)] public PetDrawDto? petDrawDto;
}

/// <summary>A pet of the player.</summary>
[Message(275)]
public partial class PetDto : GeneralResponse
{
    [Field(2)] public string id; // this very pet
    [Field(3)] public int petId; // its species
    [Field(4)] public string name;
    [Field(5)] public int grade; // its level
    [Field(6)] public long exp;
    [Field(7)] public int moodId;
    /// <summary>
    /// Not the level that grade holds: grade is the one that selects the PetGrade row.
    /// </summary>
    [Field(8)] public int level;
    [Field(9)] public int degree;
    [Field(10)] public BattlePropertiesDto? bpDto;
    [Field(11)] public PetSkillDto? petSkillDto;
    [Field(12)] public List<EquipmentDto> equipmentDtos;
    [Field(13)] public int variety;
    [Field(14)] public int skillPoint;
    [Field(15)] public int raceId;
    [Field(16)] public int nature;
    [Field(17)] public int intimate;
    [Field(18)] public int power;
    [Field(19)] public int agility;
    [Field(20)] public int intelligence;
    [Field(21)] public int endurance;
    [Field(22)] public int spirit;
    [Field(23)] public int type;
    [Field(24)] public int initPower;
    [Field(25)] public int initAgility;
    [Field(26)] public int initIntelligence;
    [Field(27)] public int initEndurance;
    [Field(28)] public int initSpirit;
    [Field(29)] public int aiId;
    /// <summary>
    /// Ints, so these can't be the string ids of particular pets.
    /// </summary>
    [Field(30)] public List<int> parentPetId;
    [Field(31)] public int cultivationId;
    [Field(32)] public long spiritualPower;
    /// <summary>
    /// Goes with spiritualPower as its upper value. SimplePetDto brings a new spiritualPower but
    /// not this one.
    /// </summary>
    [Field(33)] public long spiritualPowerUpper;
    [Field(34)] public SimpleBattlePropertiesDto? simpleBattlePropertiesDto;
    [Field(35)] public int evloveItemCount;

    [Row] public partial Pet? pet { get; set; }
    [Row] public partial Race? race { get; set; }
    [Row] public partial Mood? mood { get; set; }
    /// <summary>
    /// Needs nameof because the key is called grade and not petGradeId. A grade without a row
    /// leaves nothing to read, so check for null.
    /// </summary>
    [Row(nameof(grade))] public partial PetGrade? petGrade { get; set; }
    [Row] public partial GameAi? ai { get; set; }
    [Row] public partial Cultivation? cultivation { get; set; }
}

[Message(276)]
public partial class PetExpDto
{
    [Field(1)] public string name;
    [Field(2)] public int exp;
}

/// <summary>Another pet walks beside a player.</summary>
[Message(600)]
public partial class PetFollowNotify
{
    [Field(1)] public string playerId;
    /// <summary>
    /// Gives the species only, which is enough to show the pet but not to tell which of the
    /// player's pets it is.
    /// </summary>
    [Field(2)] public int petId;

    [Row] public partial Pet? pet { get; set; }
}

/// <summary>How much a pet likes its master now.</summary>
[Message(688)]
public partial class PetIntimateNotify
{
    [Field(1)] public string playerPetId;
    [Field(2)] public int intimate;
}

[Message(532, BaseField = 3)]
public partial class PetItem : GeneralResponse
{
    /// <summary>
    /// The two own fields take 1 and 2, so the base moves to 3 by BaseField. A new field here has
    /// to start at 4.
    /// </summary>
    [Field(1)] public int petId;
    [Field(2)] public int petCount;

    [Row] public partial Pet? pet { get; set; }
}

/// <summary>A pet has met a limit and stays at its level.</summary>
[Message(826)]
public partial class PetNotUpgradeNotify
{
    [Field(1)] public string playerId;
    [Field(2)] public PetDto? petDto;
}

[Message(571)]
public partial class PetPrizeDto
{
    public const int type_1 = 1;
    public const int type_2 = 2;
    public const int type_3 = 3;
    public const int type_4 = 4;

    [Field(1)] public int petDrawPrizeId;
    /// <summary>
    /// What is left now; the limit from the table is countLimit, reached through petDrawPrize.
    /// </summary>
    [Field(2)] public int remainCount;
    [Field(3)] public int type;
    [Field(4)] public long id;

    [Row] public partial PetDrawPrize? petDrawPrize { get; set; }
}

[Message(674)]
public partial class PetQualificationDto : GeneralResponse
{
    [Field(2)] public int nature;
    [Field(3)] public int power;
    [Field(4)] public int agility;
    [Field(5)] public int intelligence;
    [Field(6)] public int endurance;
    [Field(7)] public int spirit;
}

[Message(277)]
public partial class PetSkillDto : GeneralResponse
{
    [Field(2)] public List<int> trickId;
    [Field(3)] public List<SkillSeriesDto> skillSeriesDtos;
    /// <summary>
    /// Read by the same index as trickId: the second entry belongs to the second trick. Remove or
    /// reorder entries in both lists at once.
    /// </summary>
    [Field(4)] public List<int> trickGrade; // in step with the tricks
}

[Message(278)]
public partial class PetUpgradeNotify
{
    /// <summary>
    /// The new level is playerPet.grade. It may lie more than one above: with oldGrade 9 and grade
    /// 12 the pet rose three levels, so don't just add one.
    /// </summary>
    [Field(1)] public int oldGrade;
    [Field(2)] public SimplePetDto? playerPet;
}

[Message(572)]
public partial class PlayerPetDrawDto : GeneralResponse
{
    [Field(2)] public int petDrawId;
    /// <summary>
    /// Nested records can be null, as can records below; check both before showing prizes or
    /// history.
    /// </summary>
    [Field(3)] public PetDrawDto? petDrawInfo;
    [Field(4)] public PetDrawRecordListDto? records;
    [Field(5)] public int normalRemainFreeTimes;
    [Field(6)] public int normalFreeCd;
    [Field(7)] public int advanceRemainFreeTimes;
    [Field(8)] public int advanceFreeCd;
}

[Message(731)]
public partial class PlayerPetDrawUpdateNotify
{
    /// <summary>
    /// The same four counters as in PlayerPetDrawDto, but numbered 1 to 4 instead of 5 to 8. Copy
    /// them by name and not by number.
    /// </summary>
    [Field(1)] public int normalRemainFreeTimes;
    [Field(2)] public int normalFreeCd;
    [Field(3)] public int advanceRemainFreeTimes;
    [Field(4)] public int advanceFreeCd;
}

/// <summary>A growth hole of the player.</summary>
[Message(573)]
public partial class PlayerPetGrowthDto : GeneralResponse
{
    /// <summary>
    /// The id of a PetGrowthHole. There is no Row property, so price and waiting time have to be
    /// looked up.
    /// </summary>
    [Field(2)] public int holeId;
    [Field(3)] public bool hasOpen;
    [Field(4)] public long lastCdTimes;
}

[Message(574)]
public partial class PlayerPetGrowthsDto : GeneralResponse
{
    [Field(2)] public List<PlayerPetGrowthDto> growths;
}

/// <summary>What others see of a line-up.</summary>
[Message(279)]
public partial class ShortLineupDto
{
    [Field(1)] public List<ShortLineupPetDto> first;
    [Field(2)] public List<ShortLineupPetDto> bench;
}

[Message(280)]
public partial class ShortLineupPetDto
{
    /// <summary>
    /// Only the species is given and no string id, so an entry can't be matched to a particular
    /// PetDto.
    /// </summary>
    [Field(1)] public int petId;
    [Field(2)] public int position;
    [Field(4)] public int cultivationId;

    [Row] public partial Pet? pet { get; set; }
    [Row] public partial Cultivation? cultivation { get; set; }
}

[Message(544)]
public partial class ShortPetDto
{
    /// <summary>
    /// Fields 1 to 9 are the same as in SimplePetDto, but the realm and spiritual power are left
    /// out.
    /// </summary>
    [Field(1)] public string id;
    [Field(2)] public int grade;
    [Field(3)] public long exp;
    [Field(4)] public int power;
    [Field(5)] public int agility;
    [Field(6)] public int intelligence;
    [Field(7)] public int endurance;
    [Field(8)] public int spirit;
    [Field(9)] public BattlePropertiesDto? bpDto;

    [Row(nameof(grade))] public partial PetGrade? petGrade { get; set; }
}

[Message(506)]
public partial class SimpleLineupPetDto
{
    [Field(1)] public int position;
    /// <summary>
    /// True puts the pet in the first list of LineupDto, false on the bench.
    /// </summary>
    [Field(2)] public bool first;
    [Field(3)] public string id;
    [Field(4)] public int aiId;

    [Row] public partial GameAi? ai { get; set; }
}

/// <summary>What changes when a pet grows.</summary>
[Message(281)]
public partial class SimplePetDto
{
    /// <summary>
    /// The key for finding the PetDto to update. Values that are not in this record, such as name
    /// or skills, have to be kept from the old one.
    /// </summary>
    [Field(1)] public string id;
    [Field(2)] public int grade;
    [Field(3)] public long exp;
    [Field(4)] public int power;
    [Field(5)] public int agility;
    [Field(6)] public int intelligence;
    [Field(7)] public int endurance;
    [Field(8)] public int spirit;
    [Field(9)] public BattlePropertiesDto? bpDto;
    [Field(11)] public int cultivationId;
    [Field(12)] public long spiritualPower;

    [Row(nameof(grade))] public partial PetGrade? petGrade { get; set; }
    [Row] public partial Cultivation? cultivation { get; set; }
}

[Message(282)]
public partial class SkillSeriesDto
{
    [Field(1)] public int skillSeriesId;
    [Field(2)] public int skillPoint;

    [Row] public partial SkillSeries? skillSeries { get; set; }
}

/// <summary>What a skill book taught.</summary>
[Message(283)]
public partial class StudySkillBackDto : GeneralResponse
{
    /// <summary>
    /// A string in spite of its name: it is the id of one owned pet, as PetDto.id, and not the int
    /// species that petId means elsewhere.
    /// </summary>
    [Field(2)] public string petId;
    [Field(3)] public List<int> delSkill;
    [Field(4)] public List<SkillSeriesDto> studySkills;
}
