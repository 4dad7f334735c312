/*
 * Holds the fixed tables of the pet module as plain records: species, realms, levels, draws,
 * fusions and mounts. Records point to one another by int id, and a Row property gives the record
 * that such an id names. A Row property takes its key from the field called like it plus Id, so
 * race goes with raceId; where no field has that name, the key is given with nameof. Pet is the
 * hub, since draw prizes, family trees and fusions lead back to it. Message and Field numbers
 * identify records and fields, so they must stay as they are when names or the order of lines
 * change.
 */
namespace com.zevazozadu.qv.modules.pet.data;

/// <summary>What the screen says about the chance to catch a pet.</summary>
[Message(707)]
public partial class CatchPetTip
{
    [Field(1)] public int id;
    [Field(2)] public int minSuccessRate;
    [Field(3)] public string description;
}

/// <summary>A realm that a god pet can rise to.</summary>
[Message(736)]
public partial class Cultivation
{
    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public int level;
    [Field(4)] public int restoreItemCount;
    [Field(5)] public string icon;
    [Field(6)] public int maxGrade;
}

/// <summary>Pets to be won; the lists run in step.</summary>
[Message(530)]
public partial class FallPet
{
    [Field(1)] public int id;
    [Field(2)] public string description;
    /// <summary>
    /// One index reads all three lists: petId[2] goes with petCount[2] and petRate[2]. An entry
    /// added to or taken from only one of them would pair the later pets with the wrong count and
    /// rate.
    /// </summary>
    [Field(3)] public List<int> petId;
    [Field(4)] public List<int> petCount;
    [Field(5)] public List<int> petRate;
}

/// <summary>A god pet in one of its realms.</summary>
[Message(737)]
public partial class GodsConfig
{
    [Field(1)] public int id;
    /// <summary>
    /// This and cultivationId together say which pet in which realm the row is for, so the same
    /// petId can stand in several rows. Neither has a Row property here; the caller has to look
    /// them up by id.
    /// </summary>
    [Field(2)] public int petId;
    [Field(3)] public string name;
    [Field(4)] public int cultivationId;
    [Field(5)] public int upgradeSpiritualPower;
    [Field(6)] public int initSpiritualPower;
    /// <summary>
    /// From here on each of the five attributes has a lower bound, an upper bound and a growth
    /// value. Pet has fields of the same names, so make sure which of the two records a value is
    /// read from.
    /// </summary>
    [Field(7)] public int minPower;
    [Field(8)] public int maxPower;
    [Field(9)] public int powerGrowing;
    [Field(10)] public int minAgility;
    [Field(11)] public int maxAgility;
    [Field(12)] public int agilityGrowing;
    [Field(13)] public int minIntelligence;
    [Field(14)] public int maxIntelligence;
    [Field(15)] public int intelligenceGrowing;
    [Field(16)] public int minEndurance;
    [Field(17)] public int maxEndurance;
    [Field(18)] public int enduranceGrowing;
    [Field(19)] public int minSpirit;
    [Field(20)] public int maxSpirit;
    [Field(21)] public int spiritGrowing;
}

[Message(598)]
public partial class HelpDesc
{
    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public string desc;
}

/// <summary>How a pet's nature shifts its values.</summary>
[Message(815)]
public partial class Nature
{
    [Field(1)] public int id;
    [Field(2)] public int phyAttack;
    [Field(3)] public int phyDefense;
    [Field(4)] public int magicAttack;
    [Field(5)] public int magicDefense;
    [Field(6)] public int treat;
    [Field(7)] public int hp;
    [Field(8)] public int speed;
}

/// <summary>A species.</summary>
[Message(261)]
public partial class Pet
{
    /// <summary>
    /// These values count from 0, so a type that was not set can't be told from PetType_Phy.
    /// </summary>
    public const int PetType_Phy = 0;
    public const int PetType_Magic = 1;
    public const int PetType_General = 2;

    /// <summary>
    /// Here too 0 is a real value: a variety that was not set reads as VarietyType_Ghost.
    /// </summary>
    public const int VarietyType_Ghost = 0;
    public const int VarietyType_God = 1;

    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public int intimate;
    /// <summary>
    /// The numbers jump from 3 to 9 here, and 55 and 70 are passed over further down. They need not
    /// be unbroken, only unique within the record; 81 is the highest in use.
    /// </summary>
    [Field(9)] public int grade;
    [Field(10)] public string style;
    [Field(11)] public int raceId;
    [Field(12)] public int nature;
    [Field(13)] public int variety; // VarietyType_
    [Field(14)] public int scale;
    [Field(15)] public int population;
    [Field(16)] public int level;
    [Field(17)] public int moodId;
    /// <summary>
    /// Holds several ids in spite of its singular name, as trickId does. The Row properties below
    /// cover only single ids, so each entry of these lists has to be looked up by the caller.
    /// </summary>
    [Field(18)] public List<int> skillSeriesId;
    [Field(19)] public List<int> trickId;
    [Field(20)] public int degree;
    [Field(21)] public int materialValue;
    [Field(22)] public int resultValue;
    [Field(23)] public int composeMateridlId;
    [Field(24)] public int composeMaterialNum;
    [Field(25)] public int powerGrowing;
    [Field(26)] public int agilityGrowing;
    [Field(27)] public int intelligenceGrowing;
    [Field(28)] public int enduranceGrowing;
    [Field(29)] public int spiritGrowing;
    [Field(30)] public int gameAiId;
    [Field(31)] public int batter;
    [Field(32)] public int shapeType;
    [Field(33)] public List<int> equipmentIds;
    [Field(34)] public int composeDeSilver;
    [Field(35)] public int guideOrder;
    [Field(36)] public List<string> effects;
    [Field(37)] public int minPower;
    [Field(38)] public int maxPower;
    [Field(39)] public int minAgility;
    [Field(40)] public int maxAgility;
    [Field(41)] public int minIntelligence;
    [Field(42)] public int maxIntelligence;
    [Field(43)] public int minEndurance;
    [Field(44)] public int maxEndurance;
    [Field(45)] public int minSpirit;
    [Field(46)] public int maxSpirit;
    [Field(47)] public int type; // PetType_: what it fights with
    [Field(48)] public int composeRate;
    [Field(49)] public int returnFallItemId;
    [Field(50)] public string description;
    [Field(51)] public string howToGet;
    [Field(52)] public int composeIntimate;
    [Field(53)] public int followScale;
    [Field(54)] public int keepRun;
    [Field(56)] public int callOfPropId;
    [Field(57)] public int callOfPropCount;
    [Field(58)] public int unlockGrade;
    [Field(59)] public int rideAction;
    [Field(60)] public int ridePrice;
    [Field(61)] public int rideSpeed; // as a mount
    [Field(62)] public float rideScale;
    [Field(63)] public int pact;
    [Field(64)] public int sceneId;
    [Field(65)] public float x;
    [Field(66)] public float y;
    [Field(67)] public int initSpiritualPower;
    /// <summary>
    /// Both realm limits are ids of Cultivation rows, not realms themselves; initCultivation and
    /// maxCultivation below give the rows.
    /// </summary>
    [Field(68)] public int initCultivationId;
    [Field(69)] public int maxCultivationId;
    /// <summary>
    /// Paired by index: with trickId 11, 12 and trickGrade 3, 5, trick 12 goes with 5. The two
    /// lists stand far apart in the record but have to be changed together.
    /// </summary>
    [Field(71)] public List<int> trickGrade; // in step with its tricks
    [Field(72)] public string battleMp;
    [Field(73)] public int evolvePowerGrowing;
    [Field(74)] public int evolveAgilityGrowing;
    [Field(75)] public int evolveIntelligenceGrowing;
    [Field(76)] public int evolveEnduranceGrowing;
    [Field(77)] public int evolveSpiritGrowing;
    [Field(78)] public int eatExp;
    [Field(79)] public int rarity;
    [Field(80)] public string speciesIdio;
    [Field(81)] public int distance;

    /// <summary>
    /// The result can be null, as with the other Row properties, so check it before reading from
    /// it.
    /// </summary>
    [Row] public partial Race? race { get; set; }
    [Row] public partial Mood? mood { get; set; }
    [Row] public partial Cultivation? initCultivation { get; set; }
    [Row] public partial Cultivation? maxCultivation { get; set; }
}

/// <summary>A way to summon pets: 1 plain, 2 advanced, 3 ten at once.</summary>
[Message(724)]
public partial class PetCallPlatform
{
    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public int type;
    [Field(4)] public int param;
    [Field(5)] public int defaultFreeTimes;
    [Field(6)] public int maxTimes;
    [Field(7)] public int restoreInterval;
    [Field(8)] public int restorePerTimes;
    [Field(9)] public int refreshCycle;
    [Field(10)] public string memo;
    [Field(11)] public List<int> rates;
    [Field(12)] public int logicId;
    [Field(13)] public int propId;
    [Field(14)] public List<int> petIds;
    [Field(15)] public int goodsDropRates;
    [Field(16)] public List<int> goodsRates;
    [Field(17)] public List<int> goodsIds;
}

[Message(262)]
public partial class PetDegree
{
    [Field(1)] public int id;
    /// <summary>
    /// One list for each of the three sizes that PetPopulation numbers 1, 2 and 3. The size is in
    /// the field name, so the caller has to pick the field; it can't be indexed by that number.
    /// </summary>
    [Field(2)] public List<int> small;
    [Field(3)] public List<int> middle;
    [Field(4)] public List<int> big;
}

/// <summary>A level of the pet draw.</summary>
[Message(531)]
public partial class PetDraw
{
    /// <summary>
    /// Unlike the constants of Pet, these keep 0 for the unknown, so a flagType that was not set
    /// doesn't pass for a normal draw.
    /// </summary>
    public const int PetDrawFlagTypeEnum_UNKNOW = 0;
    public const int PetDrawFlagTypeEnum_NORMAL = 1;
    public const int PetDrawFlagTypeEnum_ADVANCE = 2;
    public const int PetDrawFlagTypeEnum_SUPER = 3;

    [Field(1)] public int id;
    [Field(2)] public int type;
    [Field(3)] public int param;
    [Field(5)] public string name;
    /// <summary>
    /// Links the levels into a chain by id, with nextRate as the rate of that step. There is no Row
    /// property for it, so the next PetDraw has to be looked up.
    /// </summary>
    [Field(6)] public int nextId; // the level that a draw may lead to
    [Field(7)] public int nextRate;
    [Field(12)] public int advanceRefreshConsumeType;
    [Field(13)] public int advanceRefreshConsumeParam;
    [Field(14)] public List<int> prizeRates;
    [Field(15)] public int minLevel;
    [Field(16)] public int maxLevel;
    [Field(17)] public int maxFreeTimes;
    [Field(18)] public int freeTimesCd;
    [Field(19)] public int flagType;
}

[Message(565)]
public partial class PetDrawPrize
{
    [Field(1)] public int id;
    [Field(2)] public int petId;
    /// <summary>
    /// The limit as the table sets it. How many are left at the moment comes separately, as
    /// remainCount in PetPrizeDto.
    /// </summary>
    [Field(3)] public int countLimit;
    [Field(4)] public int rate;
    [Field(5)] public int type;
    /// <summary>
    /// An int and not a bool, so it has to be compared with a number before it can serve as a
    /// condition.
    /// </summary>
    [Field(6)] public int enable;

    [Row] public partial Pet? pet { get; set; }
}

[Message(566)]
public partial class PetDrawQuantity
{
    /// <summary>
    /// The numbers start at 2 and id has 3, not 1 as in most tables here. Don't assume that field 1
    /// is the key.
    /// </summary>
    [Field(2)] public int quantity;
    [Field(3)] public int id;
}

/// <summary>A pet's parents and theirs.</summary>
[Message(578)]
public partial class PetGenealogy
{
    [Field(1)] public int id;
    /// <summary>
    /// Two parents, then four grandparents. All six are species ids that resolve to Pet rows; they
    /// don't name pets that some player owns.
    /// </summary>
    [Field(2)] public int father1Id;
    [Field(3)] public int father2Id;
    [Field(4)] public int ancestry1Id;
    [Field(5)] public int ancestry2Id;
    [Field(6)] public int ancestry3Id;
    [Field(7)] public int ancestry4Id;

    [Row] public partial Pet? father1 { get; set; }
    [Row] public partial Pet? father2 { get; set; }
    [Row] public partial Pet? ancestry1 { get; set; }
    [Row] public partial Pet? ancestry2 { get; set; }
    [Row] public partial Pet? ancestry3 { get; set; }
    [Row] public partial Pet? ancestry4 { get; set; }
}

/// <summary>What races a fusion of these gives.</summary>
[Message(263)]
public partial class PetGeneralRaceCompose
{
    [Field(1)] public int id;
    /// <summary>
    /// Several races under a singular name. They are bare ids without a Row property, so the caller
    /// looks up each Race.
    /// </summary>
    [Field(2)] public List<int> raceId;
}

/// <summary>A level of a pet.</summary>
[Message(264)]
public partial class PetGrade
{
    /// <summary>
    /// Is the level number itself: PetDto, ShortPetDto and SimplePetDto use their grade as the key
    /// to this table.
    /// </summary>
    [Field(1)] public int id;
    /// <summary>
    /// Holds long values to match the long exp of PetDto; an int would overflow above
    /// 2,147,483,647. It is a list, so an entry has to be chosen before a pet's experience can be
    /// compared with it.
    /// </summary>
    [Field(2)] public List<long> needExp;
    [Field(3)] public List<int> skillPoint;
    [Field(4)] public int petGrowBaseExp;
    [Field(5)] public List<int> openEquipmentPart;
}

/// <summary>A place where a pet gains experience for a while.</summary>
[Message(560)]
public partial class PetGrowthHole
{
    [Field(1)] public int id;
    [Field(2)] public string desc;
    [Field(3)] public int openConsumeGold;
    /// <summary>
    /// Names another PetGrowthHole, which puts the holes in an order. It is a bare id that the
    /// caller resolves.
    /// </summary>
    [Field(4)] public int preHoleId;
    [Field(5)] public int cdTime;
    [Field(6)] public int addRateMulit;
    [Field(8)] public int resetGold;
    [Field(10)] public int intimate;
}

/// <summary>A way to send a pet into a growth hole, and its price.</summary>
[Message(562)]
public partial class PetGrowthTool
{
    [Field(1)] public int id;
    [Field(2)] public string desc;
    [Field(3)] public int consumeGold;
    [Field(4)] public int rateMulit;
    [Field(5)] public bool vip;
    [Field(6)] public int intimateMulit;
    [Field(7)] public int consumeSilver;
}

[Message(738)]
public partial class PetLevel
{
    [Field(1)] public int id;
    [Field(2)] public int propsCount;
    [Field(3)] public int maxGrade;
    [Field(4)] public int exp;
    [Field(5)] public string consume;
}

/// <summary>A pet that can be ridden.</summary>
[Message(730)]
public partial class PetMount
{
    [Field(1)] public int id;
    /// <summary>
    /// Pet has the four ride fields under the same names and types. Nothing in these records keeps
    /// the two in step, so a change to one doesn't show in the other.
    /// </summary>
    [Field(2)] public int rideAction;
    [Field(3)] public int ridePrice;
    [Field(4)] public int rideSpeed;
    [Field(5)] public float rideScale;
    [Field(6)] public List<int> mainPropertyId;
    [Field(7)] public List<int> mainPropertyValue;
    [Field(8)] public List<float> factor1;
    [Field(9)] public List<float> factor2;
    [Field(10)] public List<int> formula;
}

/// <summary>From which level on a pet wears something there.</summary>
[Message(668)]
public partial class PetPartOpenGrade
{
    [Field(2)] public int openGrade;
    /// <summary>
    /// As in PetDrawQuantity, the id has number 3 and field 1 is not used.
    /// </summary>
    [Field(3)] public int id;
}

/// <summary>A size of pets: 1 small, 2 middle, 3 big.</summary>
[Message(265)]
public partial class PetPopulation
{
    [Field(1)] public int id;
    [Field(2)] public int skillLimit;
    [Field(3)] public int cmpBigRatio;
    [Field(4)] public int cmpMiddleRatio;
    [Field(5)] public int cmpSmallRatio;
    [Field(6)] public List<int> parts;
}

/// <summary>A skill that pets learn.</summary>
[Message(266)]
public partial class PetSkill : Skill;

/// <summary>Two certain pets that give a third.</summary>
[Message(267)]
public partial class PetSpecialPetCompose
{
    [Field(1)] public int id;
    [Field(2)] public int petId1;
    [Field(3)] public int petId2;
    [Field(4)] public int resultPetId;
    /// <summary>
    /// Goes with composeMaterialNum: which material the fusion takes, and how much of it. No Row
    /// property leads from here to the material.
    /// </summary>
    [Field(5)] public int composeMaterialId;
    [Field(6)] public int composeMaterialNum;

    /// <summary>
    /// The key has to be named because the number comes last in petId1; going by the property's
    /// name would look for pet1Id, which doesn't exist. resultPet needs no such help, since
    /// resultPetId fits.
    /// </summary>
    [Row(nameof(petId1))] public partial Pet? pet1 { get; set; }
    [Row(nameof(petId2))] public partial Pet? pet2 { get; set; }
    [Row] public partial Pet? resultPet { get; set; }
}

/// <summary>A certain pet that gives another with any of a race.</summary>
[Message(268)]
public partial class PetSpecialRaceCompose
{
    [Field(1)] public int id;
    /// <summary>
    /// Only this side is a fixed species. The other side is open: a pet fits when its own raceId
    /// equals the raceId below.
    /// </summary>
    [Field(2)] public int petId;
    [Field(3)] public int raceId;
    [Field(4)] public int resultPetId;
    [Field(5)] public int composeMaterialId;
    [Field(6)] public int composeMaterialNum;

    [Row] public partial Pet? pet { get; set; }
    [Row] public partial Race? race { get; set; }
    [Row] public partial Pet? resultPet { get; set; }
}
