namespace com.zevazozadu.qv.modules.guild.data;

/// <summary>What a guild's place in the guild battle earns.</summary>
[Message(789)]
public partial class GuildBattleRankBonus
{
    [Field(1)] public int id;
    [Field(2)] public List<int> itemConfigIds;
}

/// <summary>A place in the guild battle that is worth holding.</summary>
[Message(769)]
public partial class GuildBattleResourceConfig
{
    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public int max;
    [Field(4)] public int interval;
    [Field(5)] public int slot;
    [Field(6)] public int profit;
    [Field(7)] public int contribution;
    [Field(8)] public int exp;
    [Field(9)] public int defenseContribution;
    [Field(10)] public int defenseExp;
}

/// <summary>A level of the guild's holy tree.</summary>
[Message(653)]
public partial class GuildHolyTree
{
    [Field(1)] public int id;
    [Field(2)] public int assets;
    [Field(3)] public int maturity;
    [Field(4)] public int fruitCount;
    [Field(5)] public int storageFruitCount;
}

/// <summary>A way to water the holy tree: 1 with gold, 2 with silver.</summary>
[Message(654)]
public partial class GuildHolyTreeGrowth
{
    [Field(1)] public int id;
    [Field(2)] public int treeMaturity;
    [Field(3)] public int playerExpFactor1;
    [Field(4)] public int playerExpFactor2;
    [Field(5)] public int petExpFactor1;
    [Field(6)] public int petExpFactor2;
    [Field(7)] public int contribution;
    [Field(8)] public int consume;
}

/// <summary>A rank within a guild and its rights; 1 grants one.</summary>
[Message(199)]
public partial class GuildPosition
{
    public const int GuildPositionEnum_None = 0;
    public const int GuildPositionEnum_Boss = 1;
    public const int GuildPositionEnum_Elder = 2;
    public const int GuildPositionEnum_Master_Tang = 3;
    public const int GuildPositionEnum_Master_Xiang = 4;
    public const int GuildPositionEnum_Masses = 5;

    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public int isUpGrade;
    [Field(4)] public int isUpNotice;
    [Field(5)] public int isApproval;
    [Field(6)] public int isAppointPosition;
    [Field(7)] public int isInvita;
    [Field(8)] public int isExpel;
    [Field(9)] public int isTransferBoss;
    [Field(10)] public int isLeave;
    [Field(11)] public int idDismiss;
    [Field(12)] public int isEnterScene;
    [Field(13)] public int isDonate;
    [Field(14)] public int playersLimit; // how many may hold it
    [Field(15)] public int dayDonatelimit;
    [Field(16)] public int isHolyTreeUpGrade;
    [Field(17)] public int ally; // above 0: may deal with other guilds
}

/// <summary>What a guild needs for this level.</summary>
[Message(200)]
public partial class GuildUpGrade
{
    [Field(1)] public int id;
    [Field(3)] public int capacity; // members it may have
    [Field(4)] public string attachEffect;
    [Field(5)] public int consumeGuildAssets;
    [Field(6)] public string channelMsg;
}

/// <summary>Something that may happen while the holy tree grows.</summary>
[Message(655)]
public partial class HolyTreeEvent
{
    [Field(1)] public int id;
    [Field(2)] public int eventType;
    [Field(3)] public int rate;
    [Field(4)] public int channel;
    [Field(5)] public string notice;
    [Field(6)] public List<int> itemId;
    [Field(7)] public List<int> itemCount;
}
