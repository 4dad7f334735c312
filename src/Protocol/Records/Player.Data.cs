/*
 * Defines the records of the game's configuration: items, equipment, shops, monsters, skills,
 * tricks, talents, levels and rewards. Records point to each other by id, and a Row property,
 * named like its id field without the Id, gives the record behind that id, or null. Skill, Props,
 * TalentGrade and Trick carry a logicId and a parameter object under LogicParamAdapter, and the
 * class of that object has to match the logicId. Kinds are int constants rather than enums, so the
 * compiler doesn't stop a number that no constant names.
 */
namespace com.zevazozadu.qv.modules.player.data;

[Message(725)]
public partial class Chapter
{
    /// <summary>
    /// Constants are copied into the code that uses them when it is compiled, so after a change of
    /// value, other assemblies keep the old number until they are rebuilt.
    /// </summary>
    public const int ChapterType_Unknown = 0;
    public const int ChapterType_Chapter = 1;
    public const int ChapterType_Other = 2;
    public const int ChapterType_Playback = 3;

    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public int type;
}

/// <summary>For signing in so many days.</summary>
[Message(475)]
public partial class CheckInAccumulate
{
    [Field(1)] public int id;
    /// <summary>
    /// An ItemConfig id without a Row property beside it, so the items have to be looked up by this
    /// number; Section has the same kind of id with the property.
    /// </summary>
    [Field(2)] public int itemConfigId;
    [Field(3)] public string rewardDesc;
}

/// <summary>For signing in that day.</summary>
[Message(476)]
public partial class CheckInDaily
{
    [Field(1)] public int id;
    /// <summary>
    /// The same names have other numbers in CheckInSpecial: vipRewardDesc is 2 here and 5 there,
    /// itemConfigId 3 here and 2 there. Don't carry numbers over from one class to the other.
    /// </summary>
    [Field(2)] public string vipRewardDesc;
    [Field(3)] public int itemConfigId;
    [Field(4)] public string rewardDesc;
    [Field(5)] public int vipItemConfigId;
    [Field(6)] public int shareItemConfigId;
    [Field(7)] public string shareRewardDesc;
}

[Message(477)]
public partial class CheckInSpecial
{
    [Field(1)] public int id;
    [Field(2)] public int itemConfigId;
    [Field(3)] public string rewardDesc;
    [Field(4)] public int vipItemConfigId;
    [Field(5)] public string vipRewardDesc;
}

[Message(285)]
public partial class DefaultSkillParam : SkillParam;

/// <summary>Something to wear for the hero.</summary>
[Message(659)]
public partial class Dress
{
    [Field(1)] public int id;
    [Field(2)] public int sex;
    [Field(3)] public int part;
    [Field(4)] public string model;
    [Field(5)] public string texture;
    [Field(6)] public List<int> mainPropertyId;
    [Field(7)] public List<int> mainPropertyValue;
    /// <summary>
    /// Floats here, doubles in PropertyRefresh, and in Equipment doubles for factor1 and factor3
    /// but ints for factor2. A List&lt;float&gt; doesn't convert to a List&lt;double&gt;, so shared
    /// code has to handle each type.
    /// </summary>
    [Field(8)] public List<float> factor1;
    [Field(9)] public List<float> factor2;
    [Field(10)] public List<int> formula;
}

[Message(661)]
public partial class DressProp : Props
{
    /// <summary>
    /// Number 1 stays unused here, as in the other derived classes of this namespace that have
    /// fields; their own numbering starts at 2.
    /// </summary>
    [Field(2)] public int dressId;

    /// <summary>
    /// The item and the garment are two records, and this leads from one to the other. Check for
    /// null before reading model or texture.
    /// </summary>
    [Row] public partial Dress? dress { get; set; }
}

[Message(286)]
public partial class Equipment : QVItem
{
    /// <summary>
    /// 0 is a real part, the weapon, and not an unknown value as in ShapeType below, so a 0 must
    /// not be read as "no part".
    /// </summary>
    public const int PartType_Weapon = 0;
    public const int PartType_GreenDragon = 1;
    public const int PartType_WhiteTiger = 2;
    public const int PartType_Suzaku = 3;
    public const int PartType_Basaltic = 4;
    public const int PartType_Chain = 5;
    public const int PartType_Ring = 6;
    public const int PartType_Kun = 7;
    public const int PartType_Dry = 8;

    public const int ShapeType_Unknown = 0;
    public const int ShapeType_Human = 1;
    public const int ShapeType_Mammals = 2;
    public const int ShapeType_Bird = 3;
    public const int ShapeType_Heterogeneous = 4;

    public const int StarIdAddingType_Unknown = 0;
    public const int StarIdAddingType_Ignore = 1;

    public const int RankType_Ordinary = 0;
    public const int RankType_Artifact = 1;

    /// <summary>
    /// In terms of the constants above, "1,2" names GreenDragon and WhiteTiger. Split it at the
    /// comma and parse the entries before comparing them with a PartType_ number.
    /// </summary>
    [Field(2)] public string partType; // where it can be worn, as "1,2"
    [Field(3)] public int extraCount;
    /// <summary>
    /// Membership is kept on both sides: this id leads to the Suit, and Suit.equipmentId lists the
    /// pieces. A change to one side needs the same change on the other.
    /// </summary>
    [Field(4)] public int suitId;
    [Field(6)] public List<int> mainPropertyId;
    [Field(7)] public List<int> mainPropertyEffect;
    [Field(8)] public List<int> shapeType;
    [Field(9)] public List<int> fallItemId;
    [Field(10)] public List<double> factor1;
    [Field(11)] public List<int> factor2;
    [Field(12)] public List<double> factor3;
    [Field(13)] public int minQualityHole;
    [Field(14)] public int maxQualityHole;
    [Field(15)] public int minPartHole;
    [Field(16)] public int maxPartHole;
    /// <summary>
    /// These numbers aren't those of ShapeType, where 2 means Mammals. Test for 2 before comparing
    /// with the kind of the pet, or equipment that fits any pet would be refused.
    /// </summary>
    [Field(17)] public int type; // the kind of pet that may wear it; 2 is any
    /// <summary>
    /// Goes by position along the main properties: with mainPropertyId 3, 7 and ignoreStarId 0, 1,
    /// stars raise property 3 and leave 7 as it is. An index past the end of a list throws, so
    /// check the length if the two can differ.
    /// </summary>
    [Field(18)] public List<int> ignoreStarId; // 1: stars don't raise that property
    /// <summary>
    /// Not the same as collectionRace further down: this is a list of texts, that one a single
    /// text. The same goes for petCollection and collectionPet.
    /// </summary>
    [Field(19)] public List<string> raceCollection;
    [Field(20)] public List<string> petCollection;
    [Field(21)] public List<string> skillCollection;
    [Field(22)] public List<int> increaseGrade;
    [Field(23)] public int rankType;
    [Field(24)] public int maxNimbus;
    [Field(25)] public string collectionRace;
    [Field(26)] public string collectionPet;
    [Field(27)] public int power;
    [Field(28)] public int agility;
    [Field(29)] public int intelligence;
    [Field(30)] public int endurance;
    [Field(31)] public int spirit;
    [Field(32)] public int rarity;

    [Row] public partial Suit? suit { get; set; }
}

/// <summary>What it takes to identify equipment of this quality.</summary>
[Message(504)]
public partial class EquipmentQuality
{
    /// <summary>
    /// The id is the quality itself, so Blue equipment, ItemQuality_Blue or 3, takes its cost from
    /// row 3. A new quality needs a row here too.
    /// </summary>
    [Field(1)] public int id;
    [Field(2)] public int propsId;
    [Field(3)] public int propsAmount;
    [Field(4)] public int silver;

    [Row] public partial Props? props { get; set; }
}

/// <summary>What it takes to refine equipment.</summary>
[Message(803)]
public partial class EquipmentRefine
{
    /// <summary>
    /// The four fields have the names and numbers of those in EquipmentQuality and
    /// EquipmentRefreshLock, but the three are separate types, so a row of one can't stand in for a
    /// row of another.
    /// </summary>
    [Field(1)] public int id;
    [Field(2)] public int propsId;
    [Field(3)] public int propsAmount;
    [Field(4)] public int silver;

    [Row] public partial Props? props { get; set; }
}

/// <summary>What it takes to wash equipment with so many properties locked.</summary>
[Message(505)]
public partial class EquipmentRefreshLock
{
    /// <summary>
    /// The id is the number of locked properties: washing with two of them locked takes the cost
    /// from row 2.
    /// </summary>
    [Field(1)] public int id;
    [Field(2)] public int propsId;
    [Field(3)] public int propsAmount;
    [Field(4)] public int silver;

    [Row] public partial Props? props { get; set; }
}

/// <summary>A star of equipment: what it takes, and what a failure leads to.</summary>
[Message(287)]
public partial class EquipmentStar
{
    [Field(1)] public int id;
    [Field(2)] public int propsId;
    [Field(3)] public int propsAmount;
    [Field(4)] public int successRate;
    [Field(5)] public int factor;
    /// <summary>
    /// The id of the star that equipment has after a failed attempt, so a failure is handled by
    /// moving to that row and not by subtracting one.
    /// </summary>
    [Field(6)] public int failToId;
    [Field(7)] public int itemConfigId;
    [Field(8)] public int high;
    [Field(9)] public int low;
    [Field(10)] public int fixValue;
    [Field(11)] public int silver;
    [Field(12)] public int plusHoleCount;
    [Field(13)] public int mixStarConsume;

    [Row] public partial Props? props { get; set; }
    /// <summary>
    /// Leads to a record of the same type, so the rows form a chain. Code that follows it further
    /// than one step needs an end of its own, for null and for a row that leads back to itself.
    /// </summary>
    [Row] public partial EquipmentStar? failTo { get; set; }
    [Row] public partial ItemConfig? itemConfig { get; set; }
}

/// <summary>A level of the player.</summary>
[Message(288)]
public partial class ExpGrade
{
    [Field(1)] public int id;
    /// <summary>
    /// A long, so totals have to be kept in a long as well; an int ends at 2,147,483,647.
    /// </summary>
    [Field(2)] public long needExp;
    [Field(3)] public int maxPoint;
    [Field(4)] public int talentPoint;
    [Field(5)] public int maxFriendCount;
    /// <summary>
    /// A long times a float gives a float, which holds whole numbers exactly only up to 16,777,216:
    /// 16,777,217 already loses its last one. Convert to double first when the experience can be
    /// larger.
    /// </summary>
    [Field(7)] public float challengeExpFactor;
}

/// <summary>What another draw after a battle costs.</summary>
[Message(641)]
public partial class FallDrawPrice
{
    [Field(1)] public int id;
    [Field(2)] public int type;
    [Field(3)] public int times;
    [Field(4)] public int gold;
    [Field(5)] public string memo;
}

/// <summary>Drop lists to choose from.</summary>
[Message(289)]
public partial class FallGroup
{
    [Field(1)] public int id;
    [Field(2)] public string description;
    /// <summary>
    /// These are ids of FallItem rows and not of items, so a drop takes two steps: choose a list
    /// here, then go through the items of that list.
    /// </summary>
    [Field(3)] public List<int> fallItemId;
    /// <summary>
    /// Concerns the choice between drop lists; the rates of the single items are in
    /// FallItem.itemRate.
    /// </summary>
    [Field(4)] public List<int> fallItemRate;
    [Field(5)] public bool refreshable;
    [Field(6)] public int refreshFee;
    [Field(7)] public List<int> drawPrices;
}

/// <summary>A drop list; its lists run in step.</summary>
[Message(290)]
public partial class FallItem
{
    [Field(1)] public int id;
    [Field(2)] public string description;
    /// <summary>
    /// With itemId 5, 8, itemCount 1, 20 and isRare true, false, index 1 stands for twenty of item
    /// 8, not rare. Add, remove or sort entries in all five lists at once, or items get the count
    /// and rate of others.
    /// </summary>
    [Field(3)] public List<int> itemId;
    [Field(4)] public List<int> itemCount;
    [Field(5)] public List<int> itemRate;
    [Field(6)] public List<bool> showable;
    [Field(7)] public List<bool> isRare;
}

[Message(291)]
public partial class Fashion
{
    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public string description;
    [Field(4)] public string style;
    [Field(5)] public string icon;
    [Field(6)] public int deadline;
}

/// <summary>When a feature opens to the player.</summary>
[Message(292)]
public partial class FunctionOpen
{
    [Field(1)] public int id;
    [Field(2)] public string description;
    [Field(3)] public int grade;
    [Field(5)] public string name;
    /// <summary>
    /// Has to be tested apart from grade: with close set and grade 10, a player of level 50 still
    /// finds the feature shut.
    /// </summary>
    [Field(6)] public bool close; // shut for everybody
    [Field(7)] public int plotId;

    [Row] public partial Plot? plot { get; set; }
}

[Message(293)]
public partial class Gem : QVItem
{
    /// <summary>
    /// An id without a Row property, so the next gem has to be looked up. Going up several steps
    /// means repeating that lookup with the nextId of the gem just found.
    /// </summary>
    [Field(2)] public int nextId; // what several of them merge to
    [Field(3)] public int mainPropertyId;
    [Field(4)] public int mainPropertyEffect;
    [Field(5)] public int mixRate;
    /// <summary>
    /// Spelled like VirtualItemEnum_SLIVER, while other records write silver; a search for only one
    /// spelling misses some of the uses.
    /// </summary>
    [Field(6)] public int sliver;
    [Field(7)] public int grade;
    [Field(8)] public int flag;
}

[Message(645)]
public partial class GemGradeData
{
    [Field(1)] public int id;
    [Field(3)] public int upgradeSilverConsume;
    [Field(4)] public int upgradeRate;
    /// <summary>
    /// A grade, whereas Gem.nextId is the id of an item; one can't be used in place of the other.
    /// </summary>
    [Field(5)] public int nextGrade;
}

[Message(809)]
public partial class GradeReward
{
    [Field(1)] public int id;
    /// <summary>
    /// Name and number agree with CheckInAccumulate, but the id above stands for something else
    /// there: days of signing in.
    /// </summary>
    [Field(2)] public int itemConfigId;
    [Field(3)] public string rewardDesc;
}

[Message(473)]
public partial class Help
{
    [Field(1)] public int id;
    [Field(2)] public int index;
    [Field(3)] public string title;
    /// <summary>
    /// Fields 1 to 6 agree with Journal in name, number and type, but the JournalTypesEnum_
    /// constants belong to Journal; don't read this value by them.
    /// </summary>
    [Field(4)] public int type;
    [Field(5)] public int param;
    [Field(6)] public List<string> content;
}

/// <summary>A figure that a player can be.</summary>
[Message(294)]
public partial class Hero
{
    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public int gender;
    [Field(4)] public string style;
    [Field(5)] public string description;
    [Field(6)] public int icon;
    [Field(7)] public int moveSpeed;
    [Field(8)] public List<int> petId;
    [Field(9)] public int silver;
    [Field(10)] public int sceneId;
    [Field(11)] public float x;
    [Field(12)] public float y;
    [Field(13)] public float radius;
    [Field(14)] public List<string> petDescription;
}

/// <summary>Which species hits which harder.</summary>
[Message(831)]
public partial class IdIoRestrain
{
    [Field(1)] public int id;
    [Field(2)] public string name;
    /// <summary>
    /// Harm and hit are kept apart, each with a trigger and a target side, so a species may have an
    /// advantage in one and none in the other.
    /// </summary>
    [Field(3)] public string triggerHarm;
    [Field(4)] public string harmTarget;
    [Field(5)] public string triggerHit;
    [Field(6)] public string hitTarget;
}

/// <summary>Items that are given together; the lists run in step.</summary>
[Message(295)]
public partial class ItemConfig
{
    [Field(1)] public int id;
    [Field(2)] public string description;
    /// <summary>
    /// With itemId 5, 8 and itemCount 1, 20, the player gets one of item 5 and twenty of item 8.
    /// There is no rate as in FallItem: the whole list is given.
    /// </summary>
    [Field(3)] public List<int> itemId;
    [Field(4)] public List<int> itemCount;
}

/// <summary>An item to be won in the draw.</summary>
[Message(816)]
public partial class ItemDrawPrize
{
    [Field(1)] public int id;
    [Field(2)] public int goodsId;
    [Field(3)] public int countLimit;
    [Field(4)] public int rate;
    [Field(5)] public int type;
    /// <summary>
    /// An int and not a bool like ShopItem.sell, so C# needs a comparison here; it can't be used as
    /// a condition by itself.
    /// </summary>
    [Field(6)] public int enable;

    /// <summary>
    /// Declared as GeneralItem, where MallItem and ShopItem have QVItem. Test the type before using
    /// members of QVItem such as quality.
    /// </summary>
    [Row] public partial GeneralItem? goods { get; set; }
}

/// <summary>A page of the journal.</summary>
[Message(726)]
public partial class Journal
{
    public const int JournalTypesEnum_Unknown = 0;
    public const int JournalTypesEnum_Grade = 1;
    public const int JournalTypesEnum_Mission = 2;
    public const int JournalTypesEnum_Plot = 3;
    public const int JournalTypesEnum_Talk = 4;
    public const int JournalTypesEnum_Scene = 5;

    [Field(1)] public int id;
    [Field(2)] public int index;
    [Field(3)] public string title;
    [Field(4)] public int type; // JournalTypesEnum_: what opens it
    /// <summary>
    /// Has a meaning only together with type: the same number stands for one thing under
    /// JournalTypesEnum_Grade and for another under JournalTypesEnum_Mission. Check type before
    /// comparing it.
    /// </summary>
    [Field(5)] public int param;
    [Field(6)] public List<string> content;
    /// <summary>
    /// Leads to Chapter, but neither this id nor plotId has a Row property here, though
    /// FunctionOpen has one for its plotId. Both have to be looked up.
    /// </summary>
    [Field(7)] public int chapterId;
    [Field(8)] public int plotId;
}

/// <summary>A hint of the little helper.</summary>
[Message(636)]
public partial class LittleHelper
{
    public const int LittleHelperType_Unknow = 0;
    public const int LittleHelperType_Function = 1;
    public const int LittleHelperType_Illustrations = 2;
    public const int LittleHelperType_Play = 3;
    public const int LittleHelperType_ComingSoon = 4;

    [Field(1)] public int id;
    [Field(2)] public string subject;
    [Field(3)] public int grade;
    [Field(4)] public int type;
    [Field(5)] public bool force;
    [Field(6)] public int times;
    [Field(7)] public string description;
    [Field(8)] public string tip;
}

/// <summary>The root of all parameters that depend on a kind of logic: one class for each kind, numbered like it.</summary>
[Message(296)]
public partial class LogicParamAdapter;

/// <summary>An offer of the mall, for gold.</summary>
[Message(297)]
public partial class MallItem
{
    [Field(1)] public int id;
    [Field(2)] public int itemId;
    [Field(3)] public int type;
    [Field(4)] public bool sell;
    [Field(5)] public int countLimit;
    [Field(6)] public int gold;
    /// <summary>
    /// For display only; what the player pays is gold.
    /// </summary>
    [Field(7)] public int originalGold; // the old price, struck through
    [Field(8)] public int dayOfWeek;
    /// <summary>
    /// Test for -1 before counting: a plain check that the number bought is below eachCount fails
    /// from the start, since 0 is not below -1. An int that nobody sets is 0, so an offer without
    /// this value stays hidden.
    /// </summary>
    [Field(9)] public int eachCount; // how many a player may buy; -1 is any number, 0 hides the offer
    [Field(10)] public int openServerSaleDays;
    [Field(11)] public int vipId;
    [Field(12)] public int showVipId;
    [Field(13)] public int sortNumber;

    /// <summary>
    /// Equipment, Gem and Props derive from QVItem, so one property serves them all. What belongs
    /// to one kind, such as Equipment.partType, needs a test of the type first.
    /// </summary>
    [Row] public partial QVItem? item { get; set; }
    [Row] public partial Vip? vip { get; set; }
    /// <summary>
    /// A second link to the same table: showVipId and vipId can name different levels, and either
    /// property can be null while the other isn't.
    /// </summary>
    [Row] public partial Vip? showVip { get; set; }
}

/// <summary>A fighter that belongs to nobody.</summary>
[Message(298)]
public partial class Monster
{
    public const int PopulationType_Unknown = 0;
    public const int PopulationType_Small = 1;
    public const int PopulationType_Medium = 2;
    public const int PopulationType_Big = 3;

    public const int AbnormalState_Unknown = 0;
    public const int AbnormalState_Toxin = 1;
    public const int AbnormalState_Chaos = 2;
    public const int AbnormalState_Lethargy = 3;

    /// <summary>
    /// 0 is a nature of its own, Mix, and not an unknown value as in the groups above, so don't
    /// treat a nature of 0 as one that is still to be set.
    /// </summary>
    public const int NatureType_Mix = 0;
    public const int NatureType_Positive = 1;
    public const int NatureType_Negative = 2;
    public const int NatureType_Random = 3;

    /// <summary>
    /// The number of a bench equals its value, 1 to 5, and 0 is the first seat.
    /// </summary>
    public const int SeatType_First = 0;
    public const int SeatType_Bench1 = 1;
    public const int SeatType_Bench2 = 2;
    public const int SeatType_Bench3 = 3;
    public const int SeatType_Bench4 = 4;
    public const int SeatType_Bench5 = 5;

    public const int CombatType_Unknown = 0;
    public const int CombatType_Mobs = 1;
    public const int CombatType_Elite = 2;
    public const int CombatType_Boss = 3;
    public const int CombatType_SuperBoss = 4;

    [Field(1)] public int id;
    [Field(2)] public int grade;
    [Field(3)] public string name;
    [Field(4)] public int missionTargetId;
    [Field(5)] public int gameAiId;
    [Field(6)] public int petId;
    [Field(7)] public int nature;
    [Field(9)] public int moodId;
    [Field(10)] public List<int> trickId;
    [Field(11)] public int skillPoint;
    [Field(12)] public List<int> skillSeriesId;
    [Field(13)] public int batter;
    /// <summary>
    /// Parse it before comparing it with a numeric id. int.Parse throws on a text without a number,
    /// so int.TryParse is the better choice where the text can be empty.
    /// </summary>
    [Field(16)] public string tollgateId; // an id as text
    /// <summary>
    /// This and missionFallItemId both lead to FallItem, through fallItem and missionFallItem. The
    /// two drops are separate, and either can be missing without the other.
    /// </summary>
    [Field(17)] public int fallItemId;
    [Field(18)] public int missionFallItemId;
    [Field(19)] public int missionId;
    [Field(20)] public int fallPetId;
    /// <summary>
    /// Find the entry by its round field and not by its place in the list: the first entry may well
    /// be for round 3.
    /// </summary>
    [Field(22)] public List<RoundCustomer> roundCustomer; // what it does in certain rounds
    [Field(25)] public int combatType;
    [Field(26)] public bool additionable;
    /// <summary>
    /// Not the same field as grade above: experience and silver come from the MonsterGrade row with
    /// this id, so changing grade alone doesn't change them.
    /// </summary>
    [Field(27)] public int monsterGradeId;
    [Field(28)] public int catchRate;
    /// <summary>
    /// A list, since one monster can have several seats: 0 and 2 stand for First and Bench2.
    /// </summary>
    [Field(30)] public List<int> seats;
    [Field(31)] public int fallPetRate;

    [Row] public partial MissionTarget? missionTarget { get; set; }
    [Row] public partial Pet? pet { get; set; }
    [Row] public partial Mood? mood { get; set; }
    [Row] public partial Tollgate? tollgate { get; set; }
    [Row] public partial FallItem? fallItem { get; set; }
    [Row] public partial Pet? fallPet { get; set; }
    [Row] public partial FallItem? missionFallItem { get; set; }
    [Row] public partial Mission? mission { get; set; }
    [Row] public partial MonsterGrade? monsterGrade { get; set; }
}

/// <summary>What a monster of this level is worth.</summary>
[Message(642)]
public partial class MonsterGrade
{
    [Field(1)] public int id;
    [Field(2)] public int petExp;
    /// <summary>
    /// An int, while ExpGrade.needExp is a long. Add up several rewards in a long, because a sum of
    /// ints that passes 2,147,483,647 wraps round to a negative number unless the code is checked.
    /// </summary>
    [Field(3)] public int exp;
    [Field(4)] public int silver;
}

[Message(643)]
public partial class MonsterGradeAddition
{
    [Field(1)] public int id;
}

/// <summary>How a pet feels.</summary>
[Message(299)]
public partial class Mood
{
    [Field(1)] public int id;
    [Field(2)] public string name;
}

/// <summary>What an event in battle does to magic.</summary>
[Message(300)]
public partial class MpRule
{
    [Field(1)] public int id;
    [Field(2)] public string name;
    /// <summary>
    /// An event can change magic on both sides, so this value and targetMp have to be applied to
    /// different soldiers.
    /// </summary>
    [Field(3)] public int triggerMp;
    [Field(4)] public int targetMp;
}

/// <summary>What a newcomer's free gold comes to.</summary>
[Message(606)]
public partial class NewGuyBenefitGoldConfig
{
    [Field(1)] public int id;
    [Field(2)] public int gold;
}

/// <summary>Parts to make a name from.</summary>
[Message(301)]
public partial class Nickname
{
    [Field(1)] public int id;
    /// <summary>
    /// Goes with either maleName or femaleName, so a name is made from two of the three parts.
    /// </summary>
    [Field(2)] public string firstName;
    [Field(3)] public string maleName;
    [Field(4)] public string femaleName;
}

[Message(686)]
public partial class PointReset
{
    [Field(1)] public int id;
    [Field(2)] public int point;
}

[Message(302)]
public partial class PropertyEffect
{
    [Field(1)] public int id;
    [Field(2)] public int physique;
    [Field(3)] public int power;
    [Field(4)] public int spirituality;
    [Field(5)] public int shenfa;
    /// <summary>
    /// Only hp and maxHp are longs here. Assigning them to an int needs a cast, and the cast cuts
    /// off larger values without an error by default.
    /// </summary>
    [Field(6)] public long hp;
    [Field(7)] public long maxHp;
    [Field(8)] public int phyAttack;
    [Field(9)] public int phyDefense;
    [Field(10)] public int magicAttack;
    [Field(11)] public int magicDefense;
    [Field(12)] public int hit;
    [Field(13)] public int escape;
    [Field(14)] public int crit;
    [Field(15)] public int uprising;
}

[Message(647)]
public partial class PropertyRarity
{
    [Field(1)] public int id;
    [Field(2)] public float min;
    [Field(3)] public float max;
}

[Message(303)]
public partial class PropertyRefresh
{
    [Field(1)] public int id;
    [Field(2)] public int gradeLowerLimit;
    [Field(3)] public int gradeUpperLimit;
    [Field(4)] public List<int> minEffect;
    [Field(5)] public List<int> maxEffect;
    [Field(6)] public List<int> propertyId;
    [Field(7)] public List<int> identityMaxEffect;
    [Field(8)] public int seat;
    [Field(9)] public List<double> factor1;
    [Field(10)] public List<double> factor2;
    [Field(11)] public List<int> formula;
}

/// <summary>An item to be used.</summary>
[Message(304)]
public partial class Props : QVItem
{
    public const int SubItemType_Genearl = 0;
    public const int SubItemType_Mission = 1;
    public const int SubItemType_SkillBook = 2;

    public const int TargetType_NoLimit = 0;
    public const int TargetType_Us = 1;
    public const int TargetType_Enemy = 2;

    /// <summary>
    /// The numbers are one higher than in Trick, where Alive is 0 and Dead is 1. Passing a value
    /// from one group to the other would turn Alive into Dead.
    /// </summary>
    public const int TargetSelectType_Unknown = 0;
    public const int TargetSelectType_Alive = 1;
    public const int TargetSelectType_Dead = 2;

    [Field(2)] public int logicId; // what it does; the class of its parameters goes by it
    [Field(3)] public int targetType;
    [Field(4)] public bool applyNow;
    /// <summary>
    /// Declared by the base class, so reach the details by a cast that goes by logicId. Change
    /// logicId and this object together, and check for null before using it.
    /// </summary>
    [Field(6, Polymorphic = true)] public PropsParam? propsParam;
    [Field(7)] public int targetSelectType;
    [Field(8)] public int subItemType;
    [Field(9)] public string applyTip;
    [Field(10)] public bool showable;
    [Field(11)] public int rarity;
}

/// <summary>What an item does in detail; each kind is a class of its own.</summary>
[Message(305)]
public partial class PropsParam : LogicParamAdapter
{
    /// <summary>
    /// Don't declare this name again in a derived class: in C# a second field would hide this one,
    /// and code that reads through PropsParam would still see the first.
    /// </summary>
    [Field(2)] public int probability;
}

/// <summary>An item with a quality, which shows in the colour of its name.</summary>
[Message(321)]
public partial class QVItem : RealItem
{
    public const int ItemType_Equipment = 0;
    public const int ItemType_Medicine = 1;
    public const int ItemType_Material = 2;
    public const int ItemType_Props = 3;
    public const int ItemType_Gem = 4;
    public const int ItemType_Dress = 5;

    /// <summary>
    /// One choice out of three and not flags to combine: 1 and 2 together would be 3, which no
    /// constant names.
    /// </summary>
    public const int UseScope_No = 0;
    public const int UseScope_Backpack = 1;
    public const int UseScope_Game = 2;

    /// <summary>
    /// The numbers follow the order of the colours, so quality &gt;= 4 takes in Purple, Orange and
    /// Red. A new quality in the middle would shift that, and EquipmentQuality has rows by the same
    /// numbers.
    /// </summary>
    public const int ItemQuality_No = 0;
    public const int ItemQuality_White = 1;
    public const int ItemQuality_Green = 2;
    public const int ItemQuality_Blue = 3;
    public const int ItemQuality_Purple = 4;
    public const int ItemQuality_Orange = 5;
    public const int ItemQuality_Red = 6;

    [Field(2)] public int tabType; // the backpack's tab
    [Field(3)] public int useScope;
    [Field(4)] public bool batchUseable;
    [Field(5)] public int quality;
    [Field(6)] public int levelLowerLimit;
    /// <summary>
    /// Look for 0 before comparing: a plain test that the level is at most levelUpperLimit would
    /// shut out everyone above level 0. With limits 10 and 0, level 80 is let in.
    /// </summary>
    [Field(7)] public int levelUpperLimit; // 0 is no limit
}

/// <summary>A value that equipment can raise.</summary>
[Message(322)]
public partial class QVProperty
{
    /// <summary>
    /// Separate from percent below, which is a bool of its own; a type of Rate doesn't set it, so
    /// code that needs both has to read both.
    /// </summary>
    public const int PropertyType_None = 0;
    public const int PropertyType_Rate = 1;
    public const int PropertyType_Value = 2;

    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public string description;
    [Field(4)] public int type;
    [Field(5)] public bool percent;
    [Field(6)] public long time;
}

/// <summary>The currencies. Their ids are below 100.</summary>
[Message(323)]
public partial class QVVirtualItem : VirtualItem
{
    /// <summary>
    /// Since currencies stay below 100, an id of 100 or more can't be one of these. A new currency
    /// has to keep to that range.
    /// </summary>
    public const int VirtualItemEnum_NONE = 0;
    public const int VirtualItemEnum_GOLD = 1;
    public const int VirtualItemEnum_SLIVER = 2;
    public const int VirtualItemEnum_POINT = 3;
    public const int VirtualItemEnum_EXP = 4;
    public const int VirtualItemEnum_PETEXP = 5;
    public const int VirtualItemEnum_COPPER = 6;
    public const int VirtualItemEnum_GUILD_CONTRIBUTION = 7;
    public const int VirtualItemEnum_GUILD_ASSETS = 8;
    public const int VirtualItemEnum_PACT = 9;
    public const int VirtualItemEnum_LETTER = 10;
    public const int VirtualItemEnum_SCORE = 11;
}

[Message(306)]
public partial class Race
{
    [Field(1)] public int id;
    [Field(2)] public string name;
}

/// <summary>An offer of a shop that changes its goods.</summary>
[Message(630)]
public partial class RandomShopItem : ShopItem
{
    /// <summary>
    /// Number 2 is shopId in ShopItem and rate here, as the numbering starts anew in a derived
    /// class. The inherited price, shop and item fields apply to this offer too.
    /// </summary>
    [Field(2)] public int rate;
    [Field(3)] public int maxBuyTimes;
    [Field(4)] public bool valueable;
}

/// <summary>What a monster does in a certain round; the lists run in step.</summary>
[Message(507)]
public partial class RoundCustomer
{
    [Field(1)] public int round;
    /// <summary>
    /// With rates 60, 40, skillIds 11, 12 and targetSelectId 1, 3, index 1 stands for skill 12 with
    /// rate 40 and target selection 3. Keep the three lists at the same length and in the same
    /// order.
    /// </summary>
    [Field(2)] public List<int> rates;
    [Field(3)] public List<int> skillIds;
    [Field(4)] public List<int> targetSelectId;
}

/// <summary>A part of the game that can be downloaded later, and the reward for it.</summary>
[Message(658)]
public partial class Section
{
    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public int itemConfigId;
    [Field(4)] public int grade;
    [Field(5)] public bool all;

    [Row] public partial ItemConfig? itemConfig { get; set; }
}

[Message(307)]
public partial class Shop
{
    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public string description;
    [Field(4)] public int expandCurrencyId;
    /// <summary>
    /// Test this before refreshPeriod and refreshGold: at 0 or below, the goods stay as they are,
    /// so there is nothing for those two to refresh.
    /// </summary>
    [Field(5)] public int itemCountLimit; // below 1 the goods never change
    [Field(6)] public int refreshPeriod;
    [Field(7)] public int refreshGold;
    [Field(8)] public List<int> relationShopId;
}

/// <summary>An offer of a shop, in one of the currencies.</summary>
[Message(308)]
public partial class ShopItem
{
    [Field(1)] public int id;
    [Field(2)] public int shopId;
    [Field(3)] public int itemId;
    /// <summary>
    /// The currency isn't stored by itself; it shows in which of silver, gold, copper,
    /// guildContribution and letter holds the price. A new currency needs a field here and a check
    /// wherever prices are read.
    /// </summary>
    [Field(4)] public int silver;
    [Field(5)] public int gold;
    [Field(6)] public int copper;
    [Field(7)] public int guildContribution;
    [Field(8)] public bool sell;
    [Field(9)] public int letter;
    [Field(10)] public int stairId;

    [Row] public partial Shop? shop { get; set; }
    [Row] public partial QVItem? item { get; set; }
}

/// <summary>Something that a soldier can do.</summary>
[Message(309)]
public partial class Skill
{
    /// <summary>
    /// 0 is a real type, so a skill whose type was never set counts as Initiative and not as
    /// unknown.
    /// </summary>
    public const int SkillType_Initiative = 0;
    public const int SkillType_Passive = 1;

    /// <summary>
    /// Also the values that the skillAiType lists in the SkillParam_ classes hold; renumbering
    /// these would change what those lists select.
    /// </summary>
    public const int SkillAiType_Unknown = 0;
    public const int SkillAiType_Relive = 1;
    public const int SkillAiType_SingleTreament = 2;
    public const int SkillAiType_GroupTreament = 3;
    public const int SkillAiType_Recover = 4;
    public const int SkillAiType_Control = 5;
    public const int SkillAiType_Increase = 6;
    public const int SkillAiType_Decrease = 7;
    public const int SkillAiType_SingleMartialAttack = 8;
    public const int SkillAiType_GroupMartialAttack = 9;
    public const int SkillAiType_StatusMartial = 10;
    public const int SkillAiType_SingleMagicAttack = 11;
    public const int SkillAiType_GroupMagicAttack = 12;
    public const int SkillAiType_SpecialMartialAttack = 13;
    public const int SkillAiType_SpecialMagicAttack = 14;
    public const int SkillAiType_ClearUnusual = 15;
    public const int SkillAiType_ClearNegative = 16;

    public const int SelfType_None = 0;
    public const int SelfType_Include = 1;
    public const int SelfType_Exclude = 2;

    public const int VocationType_Unknow = 0;
    public const int VocationType_Generals = 1;
    public const int VocationType_Master = 2;

    /// <summary>
    /// Trick has its own numbers for the same elements: Ice is 1 here and 4 in SpecialEffectType_,
    /// Fire 2 and 5, Thunder 3 and 6. Convert between them instead of passing the number on.
    /// </summary>
    public const int ElementPropertyType_Unknow = 0;
    public const int ElementPropertyType_Ice = 1;
    public const int ElementPropertyType_Fire = 2;
    public const int ElementPropertyType_Thunder = 3;

    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public string description;
    [Field(4)] public int type;
    [Field(5)] public int targetType;
    [Field(6)] public int targetCount;
    [Field(7)] public int mp;
    [Field(8)] public int logicId; // what it does; the class of its parameters goes by it
    [Field(9)] public int targetSelectType;
    [Field(10)] public int coolRound;
    [Field(11)] public int mood;
    [Field(12)] public int targetSelectId;
    [Field(13)] public int flowId;
    /// <summary>
    /// As a SkillParam it shows probability and targetExtarHp; the rest needs a cast to the class
    /// for logicId. Check for null first.
    /// </summary>
    [Field(15, Polymorphic = true)] public SkillParam? skillParam;
    /// <summary>
    /// Trigger and target have sets of the same shape: hp, mp, their rates, and the rate, ids,
    /// effects and rounds of buffs. A change to the handling of one side usually has a counterpart
    /// on the other.
    /// </summary>
    [Field(17)] public string triggerHp;
    [Field(18)] public string triggerMp;
    [Field(19)] public string triggerBuffRate;
    [Field(20)] public List<int> triggerBuffId;
    [Field(21)] public List<string> triggerBuffEffect;
    [Field(22)] public List<int> triggerBuffRound;
    [Field(23)] public string targetHp;
    [Field(24)] public string targetMp;
    [Field(25)] public string targetBuffRate;
    [Field(26)] public List<int> targetBuffId;
    [Field(27)] public List<string> targetBuffEffect;
    [Field(28)] public List<int> targetBuffRound;
    [Field(29)] public string triggerHpRate;
    [Field(30)] public string triggerMpRate;
    [Field(31)] public string targetHpRate;
    [Field(32)] public string targetMpRate;
    [Field(33)] public int effectType;
    /// <summary>
    /// A skill can be of several kinds, so ask whether the list contains a SkillAiType_ value
    /// instead of comparing it with one.
    /// </summary>
    [Field(34)] public List<int> skillAiType;
    [Field(35)] public string icon;
    [Field(36)] public int category;
    [Field(37)] public int effectPosition;
    [Field(38)] public int hitEffectPosition;
    [Field(39)] public int hitEffectScope;
    /// <summary>
    /// SkillParam has a field of its own for extra hp, spelled targetExtarHp. The names differ by
    /// the order of two letters, so make sure which of the two is meant.
    /// </summary>
    [Field(40)] public string targetExtraHp;
    [Field(41)] public int selfType;
    [Field(42)] public int clientSelectType;
    [Field(43)] public int hitRecoverMp;
    [Field(44)] public string clientSelectTip;
    [Field(46)] public int vocationType;
    [Field(47)] public int triggerTrickType;
    [Field(48)] public int elementType;
    [Field(49)] public string skillIdio;
}

/// <summary>What a skill does in detail; each kind is a class of its own.</summary>
[Message(310)]
public partial class SkillParam : LogicParamAdapter
{
    /// <summary>
    /// TrickParam has a constant of the same name and value, but the two aren't linked: changing
    /// one leaves the other as it is.
    /// </summary>
    public const string SPLIT = "#";

    [Field(2)] public int probability;
    [Field(3)] public string targetExtarHp;
}

/// <summary>Skills that are learned one after another.</summary>
[Message(311)]
public partial class SkillSeries
{
    [Field(1)] public int id;
    /// <summary>
    /// The order is the order of learning, so sorting this list would change which skill comes
    /// first.
    /// </summary>
    [Field(2)] public List<int> skillId;
    [Field(3)] public List<int> skillPoint;
    [Field(4)] public string name;
}

/// <summary>Equipment that is worth more together.</summary>
[Message(312)]
public partial class Suit
{
    [Field(1)] public List<int> equipmentId;
    /// <summary>
    /// The id is field 2 here and not 1 as in other records, because equipmentId has number 1. Code
    /// that takes field 1 for the id would get the list of pieces.
    /// </summary>
    [Field(2)] public int id;
    [Field(3)] public string name;
    [Field(4)] public List<int> needCount;
    [Field(5)] public List<int> propertyId;
    [Field(6)] public List<int> propertyEffect;
}

/// <summary>A tab of the backpack or the mall.</summary>
[Message(313)]
public partial class Tab
{
    [Field(1)] public int id;
    [Field(2)] public int tagId;
    [Field(3)] public string name;
    [Field(4)] public int type;
    [Field(5)] public int order;
    [Field(6)] public string key;
}

[Message(314)]
public partial class Talent
{
    public const int TalentType_Unknown = 0;
    public const int TalentType_Basic = 1;
    public const int TalentType_Attack = 2;
    public const int TalentType_Weather = 3;
    public const int TalentType_Music = 4;

    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public string description;
    [Field(4)] public string icon;
    [Field(5)] public int type;
    /// <summary>
    /// The level of the player and not of the talent; the talent's own level is TalentGrade.grade.
    /// </summary>
    [Field(6)] public int playerGarde; // the level that opens it
    [Field(7)] public int gradeId;
    [Field(8)] public int raceId;

    /// <summary>
    /// Gives a single level, the one with gradeId. Further levels are reached by way of its nextId.
    /// </summary>
    [Row] public partial TalentGrade? grade { get; set; }
}

/// <summary>A level of a talent.</summary>
[Message(315)]
public partial class TalentGrade
{
    public const int TalentGradeType_Unkonwn = 0;
    public const int TalentGradeType_Forever = 1;
    public const int TalentGradeType_GameReady = 2;
    /// <summary>
    /// A third numbering of the elements: 3, 4 and 5 are Ice, Fire and Thunder here, but 1 to 3 in
    /// Skill.ElementPropertyType_ and 4 to 6 in Trick.SpecialEffectType_.
    /// </summary>
    public const int TalentGradeType_IceCirt = 3;
    public const int TalentGradeType_FireCirt = 4;
    public const int TalentGradeType_ThunderCirt = 5;
    public const int TalentGradeType_MagicSkill = 6;
    public const int TalentGradeType_ToxinSkill = 7;
    public const int TalentGradeType_Squelch = 8;
    public const int TalentGradeType_Rebound = 9;
    public const int TalentGradeType_Dodge = 10;
    public const int TalentGradeType_Parry = 11;
    public const int TalentGradeType_PhyDamage = 12;
    public const int TalentGradeType_AnyDamage = 13;
    public const int TalentGradeType_IceHit = 14;
    public const int TalentGradeType_AddictSkill = 15;

    [Field(1)] public int id;
    /// <summary>
    /// The id of the following level, without a Row property, so it has to be looked up. Don't
    /// assume that it is id + 1.
    /// </summary>
    [Field(2)] public int nextId;
    [Field(3)] public int needPoint;
    [Field(4)] public int logicId;
    [Field(5)] public int talentId;
    [Field(6)] public int grade;
    [Field(7)] public int talentGradeType;
    [Field(8)] public int targetCount;
    [Field(9)] public int targetSelectType;
    [Field(10)] public int targetType;
    [Field(12, Polymorphic = true)] public TalentGradeParam? talentParam;
    /// <summary>
    /// The hp and mp rates are ints here but texts in Skill, while triggerBuffRate is text in both.
    /// Code shared between skills and talents has to convert.
    /// </summary>
    [Field(14)] public int triggerHpRate;
    [Field(15)] public string triggerHp;
    [Field(16)] public int triggerMpRate;
    [Field(17)] public string triggerMp;
    [Field(18)] public string triggerBuffRate;
    [Field(19)] public List<int> triggerBuffId;
    [Field(20)] public List<string> triggerBuffEffect;
    [Field(21)] public List<int> triggerBuffRound;
    [Field(22)] public int targetHpRate;
    [Field(23)] public string targetHp;
    [Field(24)] public int targetMpRate;
    [Field(25)] public string targetMp;
    [Field(26)] public string targetBuffRate;
    [Field(27)] public List<int> targetBuffId;
    [Field(28)] public List<string> targetBuffEffect;
    [Field(29)] public List<int> targetBuffRound;
    [Field(30)] public int targetSelectId;
    [Field(31)] public string description;
    [Field(32)] public int selfType;

    /// <summary>
    /// Talent.grade and this property lead to each other, so code that walks or prints records
    /// through their Row properties would go round for ever without a stop of its own.
    /// </summary>
    [Row] public partial Talent? talent { get; set; }
}

/// <summary>What a talent does in detail; each kind is a class of its own.</summary>
[Message(316)]
public partial class TalentGradeParam : LogicParamAdapter;

/// <summary>Something that a soldier does by himself when the moment comes.</summary>
[Message(317)]
public partial class Trick
{
    /// <summary>
    /// Starts with Alive at 0, so a trick without a set value looks for living targets only; All
    /// has to be asked for with 2.
    /// </summary>
    public const int TrickTargetExistenceType_Alive = 0;
    public const int TrickTargetExistenceType_Dead = 1;
    public const int TrickTargetExistenceType_All = 2;

    public const int TrickTargetSelectType_Event = 0;
    public const int TrickTargetSelectType_Self = 1;
    public const int TrickTargetSelectType_Us = 2;
    public const int TrickTargetSelectType_Enemy = 3;
    public const int TrickTargetSelectType_SkillTrigger = 4;
    public const int TrickTargetSelectType_SkillTarget = 5;
    /// <summary>
    /// 6 to 9 go by two questions: 6 and 7 leave out the skill's target, 8 and 9 the one who
    /// triggered it, and within each pair the even number is the enemy side and the odd one our
    /// own.
    /// </summary>
    public const int TrickTargetSelectType_ExceptSkillTargetEnemy = 6;
    public const int TrickTargetSelectType_ExceptSkillTargetUs = 7;
    public const int TrickTargetSelectType_ExceptSkillTriggerEnemy = 8;
    public const int TrickTargetSelectType_ExceptSkillTriggerUs = 9;
    public const int TrickTargetSelectType_All = 10;

    public const int TrickType_GameReady = 0;
    public const int TrickType_Other = 1;
    public const int TrickType_GamePerRoundBeforeBuff = 2;
    public const int TrickType_GamePerRoundBeforeBuff2 = 3;
    public const int TrickType_GamePerRoundAfterBuff = 4;
    public const int TrickType_BeforeSkillFired = 5;
    /// <summary>
    /// The fifteen moments from 6 to 20 come back for the passive side from 21 to 35 in the same
    /// order, 15 higher: Crit4Initiative is 10 and Crit4Passive is 25. Adding one in the middle
    /// would break that distance.
    /// </summary>
    public const int TrickType_BeforeHit4Initiative = 6;
    public const int TrickType_Hit4Initiative = 7;
    public const int TrickType_UnHit4Initiative = 8;
    public const int TrickType_BeforeCrit4Initiative = 9;
    public const int TrickType_Crit4Initiative = 10;
    public const int TrickType_UnCrit4Initiative = 11;
    public const int TrickType_BeforeTargetCalHp4Initiative = 12;
    public const int TrickType_BeforeTargetHp4Initiative = 13;
    public const int TrickType_AfterTargetHp4Initiative = 14;
    public const int TrickType_BeforeTriggerHp4Initiative = 15;
    public const int TrickType_AfterTriggerHp4Initiative = 16;
    public const int TrickType_BeforeTargetBuff4Initiative = 17;
    public const int TrickType_AfterTargetBuff4Initiative = 18;
    public const int TrickType_BeforeTriggerBuff4Initiative = 19;
    public const int TrickType_AfterTriggerBuff4Initiative = 20;
    public const int TrickType_BeforeHit4Passive = 21;
    public const int TrickType_Hit4Passive = 22;
    public const int TrickType_UnHit4Passive = 23;
    public const int TrickType_BeforeCrit4Passive = 24;
    public const int TrickType_Crit4Passive = 25;
    public const int TrickType_UnCrit4Passive = 26;
    public const int TrickType_BeforeTargetCalHp4Passive = 27;
    public const int TrickType_BeforeTargetHp4Passive = 28;
    public const int TrickType_AfterTargetHp4Passive = 29;
    public const int TrickType_BeforeTriggerHp4Passive = 30;
    public const int TrickType_AfterTriggerHp4Passive = 31;
    public const int TrickType_BeforeTargetBuff4Passive = 32;
    public const int TrickType_AfterTargetBuff4Passive = 33;
    public const int TrickType_BeforeTriggerBuff4Passive = 34;
    public const int TrickType_AfterTriggerBuff4Passive = 35;
    public const int TrickType_DecreaseHp = 36;
    public const int TrickType_IncreaseHp = 37;
    public const int TrickType_DecreaseMp = 38;
    public const int TrickType_IncreaseMp = 39;
    public const int TrickType_AfterDead = 40;
    public const int TrickType_AfterTargetDead = 41;
    public const int TrickType_AfterTargetDeadOther = 42;
    public const int TrickType_DecreaseHpSKill = 43;
    public const int TrickType_DecreaseHpOtherSKill = 44;
    public const int TrickType_AfterDeadSkill = 45;
    public const int TrickType_BeforeAddBuff = 46;
    public const int TrickType_AfterAddBuff = 47;
    /// <summary>
    /// Success takes 48 to 51 and failure 52 to 55 in the same order, so AddBuffSuccess2, 50, has
    /// its counterpart AddBuffFail2 at 54.
    /// </summary>
    public const int TrickType_AddBuffSuccess = 48;
    public const int TrickType_AddBuffSuccess1 = 49;
    public const int TrickType_AddBuffSuccess2 = 50;
    public const int TrickType_AddBuffSuccess3 = 51;
    public const int TrickType_AddBuffFail = 52;
    public const int TrickType_AddBuffFail1 = 53;
    public const int TrickType_AddBuffFail2 = 54;
    public const int TrickType_AddBuffFail3 = 55;
    public const int TrickType_id = 56;
    public const int TrickType_desc = 57;

    public const int SpecialEffectType_Unkonwn = 0;
    public const int SpecialEffectType_Damage = 1;
    public const int SpecialEffectType_PhyCritRate = 2;
    public const int SpecialEffectType_MagicCritRate = 3;
    public const int SpecialEffectType_Ice = 4;
    public const int SpecialEffectType_Fire = 5;
    public const int SpecialEffectType_Thunder = 6;

    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public string description;
    [Field(4)] public int logicId;
    /// <summary>
    /// Goes by logicId like the parameters of a skill: logicId 3 leads to TrickParam_3 with effect
    /// and propertyId. Check for null before the cast.
    /// </summary>
    [Field(5, Polymorphic = true)] public TrickParam? trickParam;
    /// <summary>
    /// Numbers jump from 5 to 18 here. They are given by hand and don't follow the position in the
    /// class, so a new field needs a number that no other field of Trick has. A value of 0 means
    /// GameReady, not unset.
    /// </summary>
    [Field(18)] public int trickType; // the moment
    [Field(19)] public int targetSelectType;
    [Field(29)] public string icon;
    [Field(31)] public List<int> carryId;
    [Field(32)] public List<int> skillTypeId;
    [Field(33)] public List<int> skillId;
    /// <summary>
    /// Text here, but an int in SkillParam and PropsParam, so it has to be turned into a number
    /// before it can be compared with a roll.
    /// </summary>
    [Field(34)] public string probability;
    [Field(35)] public string triggerConditionParam;
    /// <summary>
    /// TrickParam_2 has a list of the same name. That one belongs to its kind of logic, this one to
    /// the trick itself, so a change to one doesn't reach the other.
    /// </summary>
    [Field(36)] public List<int> buffId;
    [Field(37)] public int buffRound;
    [Field(38)] public List<string> buffEffect;
    [Field(39)] public List<int> propertyId;
    [Field(40)] public List<string> propertyEffect;
    [Field(41)] public int specialEffectType;
    [Field(42)] public string specialEffect;
    [Field(43)] public List<int> triggerRace;
    [Field(44)] public int triggerType;
    [Field(45)] public List<int> targetRace;
    [Field(46)] public string hpEffect;
    [Field(47)] public string mpEffect;
    [Field(48)] public List<int> triggerPetId;
    [Field(49)] public List<int> targetPetId;
    [Field(50)] public bool triggerTip;
    [Field(51)] public int targetExistenceType;
    /// <summary>
    /// Text in spite of its name, unlike the bool triggerTip, so it can't be used as a condition
    /// directly.
    /// </summary>
    [Field(52)] public string isOnly;
    [Field(53)] public string skillIdio;
    [Field(55)] public int effectPosition;
    [Field(56)] public int hitEffectPosition;
    [Field(57)] public int hitEffectScope;
    [Field(58)] public int category;
    /// <summary>
    /// Text here and an int in Skill, so the two can't share a comparison or a switch.
    /// </summary>
    [Field(59)] public string effectType;
    [Field(60)] public string playAction;
}

/// <summary>What a trick does in detail; each kind is a class of its own.</summary>
[Message(318)]
public partial class TrickParam : LogicParamAdapter
{
    /// <summary>
    /// Separate from SkillParam.SPLIT; code that handles tricks should use this one, so that a
    /// change here reaches it.
    /// </summary>
    public const string SPLIT = "#";
}

/// <summary>A VIP level and what it grants.</summary>
[Message(319)]
public partial class Vip
{
    [Field(1)] public int id;
    [Field(2)] public string name;
    /// <summary>
    /// A total and not a step: with 100 on one level and 500 on the next, a player who has paid 100
    /// needs 400 more for the second. IsHighest rests on 0 here, so the top level must keep 0, and
    /// a new Vip with nothing filled in also counts as the highest.
    /// </summary>
    [Field(5)] public int gold; // paid in all, it leads to the next level
    [Field(11)] public int appendPlayerPoint;
    [Field(12)] public int buyCopyChallengeTime;
    [Field(14)] public int buyPointTime;
    [Field(16)] public int buyAddPoint;
    [Field(17)] public int buyTowerChallengeTime;
    [Field(19)] public int challengeCd;
    /// <summary>
    /// An int, unlike ExpGrade.challengeExpFactor. Division between ints drops the remainder, so
    /// multiply first: 5 * 3 / 2 is 7, but 5 / 2 * 3 is 6.
    /// </summary>
    [Field(21)] public int pvePlayerExpRate;
    [Field(22)] public int pvePetExpRate;
    [Field(23)] public int freeTransmitTimes;
    [Field(25)] public int gameOnHookTime;
    [Field(26)] public int gameOverTime;
    [Field(27)] public string description;
    [Field(28)] public int towerChallengeTime;
    [Field(29)] public int catchPetRate;
    [Field(30)] public int gemMixRate;
    [Field(31)] public bool openVipHole;
    [Field(32)] public int pact;
    [Field(33)] public int extraRewardTaskCount;
    /// <summary>
    /// Answers by position, so check the length before using an index; one past the end throws.
    /// </summary>
    [Field(34)] public List<bool> cornucopia;
    [Field(35)] public bool openVipMall;
    [Field(36)] public bool openTowerGlod;
    [Field(37)] public bool ingoreStair;
    [Field(38)] public int refineCritRate;
    [Field(39)] public int maxStarId;
    [Field(40)] public int maxRefineCount;
    [Field(41)] public int maxWaterCount;
    [Field(42)] public int restoreWaterCount;

    /// <summary>No gold leads any further.</summary>
    public bool IsHighest => gold == 0;
}
