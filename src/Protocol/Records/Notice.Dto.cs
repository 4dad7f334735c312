namespace com.zevazozadu.qv.modules.notice.dto;

/// <summary>The player whom a notice is about.</summary>
[Message(494)]
public partial class PlayerInfoNotify
{
    [Field(1)] public long playerId;
    [Field(2)] public string nickName;
}

/// <summary>Equipment has reached the highest star.</summary>
[Message(495)]
public partial class SystemNoticeNotify_1 : SystemNotify
{
    [Field(2)] public EquipmentDto? equipmentDto;
    [Field(3)] public PlayerInfoNotify? playerInfo;
}

/// <summary>Equipment has gained a star.</summary>
[Message(496)]
public partial class SystemNoticeNotify_2 : SystemNotify
{
    [Field(2)] public EquipmentDto? equipmentDto;
    [Field(3)] public PlayerInfoNotify? playerInfo;
}

/// <summary>Equipment has lost all its stars.</summary>
[Message(497)]
public partial class SystemNoticeNotify_3 : SystemNotify
{
    [Field(2)] public EquipmentDto? equipmentDto;
    [Field(3)] public PlayerInfoNotify? playerInfo;
}

/// <summary>A pet was found in a scene.</summary>
[Message(498)]
public partial class SystemNoticeNotify_4 : SystemNotify
{
    [Field(2)] public int petId;
    [Field(3)] public int sceneId;
    [Field(4)] public PlayerInfoNotify? playerInfo;
}

/// <summary>Equipment was found in a dungeon.</summary>
[Message(499)]
public partial class SystemNoticeNotify_5 : SystemNotify
{
    [Field(3)] public int sceneId;
    [Field(5)] public PlayerInfoNotify? playerInfo;
    [Field(6)] public int equipmentId;
}

/// <summary>Somebody took another's place in the arena.</summary>
[Message(500)]
public partial class SystemNoticeNotify_6 : SystemNotify
{
    [Field(2)] public long passiveId;
    [Field(3)] public string passiveNickName;
    [Field(4)] public int level; // the place
    [Field(5)] public PlayerInfoNotify? playerInfo;
}

/// <summary>The first one ever passed a floor of the tower.</summary>
[Message(501)]
public partial class SystemNoticeNotify_7 : SystemNotify
{
    [Field(2)] public int level;
    [Field(3)] public PlayerInfoNotify? playerInfo;
}

/// <summary>A floor of the tower was passed.</summary>
[Message(502)]
public partial class SystemNoticeNotify_8 : SystemNotify
{
    [Field(2)] public int level;
    [Field(3)] public PlayerInfoNotify? playerInfo;
}

/// <summary>A known enemy was beaten.</summary>
[Message(542)]
public partial class SystemNoticeNotify_9 : SystemNotify
{
    [Field(2)] public int npcMasterId;
    [Field(3)] public PlayerInfoNotify? playerInfo;
}

/// <summary>A pet was drawn.</summary>
[Message(543)]
public partial class SystemNoticeNotify_10 : SystemNotify
{
    [Field(2)] public int petId;
    [Field(3)] public PlayerInfoNotify? playerInfo;
    [Field(4)] public int petDrawId;
}

/// <summary>A rare pet came out of a fusion.</summary>
[Message(589)]
public partial class SystemNoticeNotify_11 : SystemNotify
{
    [Field(3)] public int petId;
    [Field(4)] public PlayerInfoNotify? playerInfo;
}

/// <summary>A fierce monster is about.</summary>
[Message(590)]
public partial class SystemNoticeNotify_12 : SystemNotify
{
    [Field(2)] public int npcMonsterId;

    [Row] public partial NpcMonster? npcMonster { get; set; }
}

/// <summary>A boss of the fields was beaten.</summary>
[Message(591)]
public partial class SystemNoticeNotify_13 : SystemNotify
{
    [Field(2)] public int npcMonsterId;
    [Field(3)] public PlayerInfoNotify? playerInfo;

    [Row] public partial NpcMonster? npcMonster { get; set; }
}

/// <summary>A pet was drawn with an item.</summary>
[Message(619)]
public partial class SystemNoticeNotify_14 : SystemNotify
{
    [Field(2)] public int petId;
    [Field(3)] public int propId;
    [Field(4)] public PlayerInfoNotify? playerInfo;
}

/// <summary>Escorts pay more for a while.</summary>
[Message(625)]
public partial class SystemNoticeNotify_15 : SystemNotify;

/// <summary>Something rare was bought in a shop.</summary>
[Message(639)]
public partial class SystemNoticeNotify_16 : SystemNotify
{
    [Field(2)] public int itemId;
    [Field(3)] public int shopId;
    [Field(4)] public PlayerInfoNotify? playerInfo;
}

/// <summary>Something was found inside an item.</summary>
[Message(678)]
public partial class SystemNoticeNotify_17 : SystemNotify
{
    [Field(2)] public int itemId;
    [Field(3)] public int propId;
    [Field(4)] public PlayerInfoNotify? playerInfo;
}

/// <summary>Monsters invade a scene.</summary>
[Message(711)]
public partial class SystemNoticeNotify_18 : SystemNotify
{
    [Field(2)] public string sceneName;
    [Field(3)] public int sceneId;
}

/// <summary>Somebody struck an invader first.</summary>
[Message(712)]
public partial class SystemNoticeNotify_19 : SystemNotify
{
    [Field(2)] public int npcMonsterId;
    [Field(3)] public int itemId;
    [Field(4)] public PlayerInfoNotify? playerInfo;
    [Field(5)] public int itemCount;

    [Row] public partial NpcMonster? npcMonster { get; set; }
}

/// <summary>Somebody struck an invader last.</summary>
[Message(713)]
public partial class SystemNoticeNotify_20 : SystemNotify
{
    [Field(2)] public PlayerInfoNotify? playerInfo;
    [Field(3)] public int bossGrade;
    [Field(4)] public int npcMonsterId;
    [Field(5)] public int itemId;
    [Field(6)] public int itemCount;

    [Row] public partial NpcMonster? npcMonster { get; set; }
}

/// <summary>The best helper against an invader.</summary>
[Message(714)]
public partial class SystemNoticeNotify_21 : SystemNotify
{
    [Field(2)] public PlayerInfoNotify? playerInfo;
    [Field(3)] public int itemId;
    [Field(4)] public int itemCount;
}

/// <summary>The second best helper against an invader.</summary>
[Message(715)]
public partial class SystemNoticeNotify_22 : SystemNotify
{
    [Field(2)] public PlayerInfoNotify? playerInfo;
    [Field(3)] public int itemId;
    [Field(4)] public int itemCount;
}

/// <summary>The third best helper against an invader.</summary>
[Message(716)]
public partial class SystemNoticeNotify_23 : SystemNotify
{
    [Field(2)] public PlayerInfoNotify? playerInfo;
    [Field(3)] public int itemId;
    [Field(4)] public int itemCount;
}

/// <summary>Somebody set out with a precious load.</summary>
[Message(722)]
public partial class SystemNoticeNotify_24 : SystemNotify
{
    [Field(2)] public PlayerInfoNotify? playerInfo;
}

/// <summary>A pet rose to a new realm.</summary>
[Message(750)]
public partial class SystemNoticeNotify_25 : SystemNotify
{
    [Field(2)] public PlayerInfoNotify? playerInfo;
    [Field(3)] public int petId;
    [Field(4)] public int cultivationId;
}

/// <summary>A pet was summoned.</summary>
[Message(755)]
public partial class SystemNoticeNotify_26 : SystemNotify
{
    [Field(2)] public PlayerInfoNotify? playerInfo;
    [Field(3)] public int petId;
}

/// <summary>Something rare was bought in the mall.</summary>
[Message(766)]
public partial class SystemNoticeNotify_27 : SystemNotify
{
    [Field(2)] public PlayerInfoNotify? playerInfo;
    [Field(3)] public int mallId;
}

/// <summary>Equipment was refined.</summary>
[Message(806)]
public partial class SystemNoticeNotify_28 : SystemNotify
{
    [Field(2)] public EquipmentDto? equipmentDto;
    [Field(3)] public PlayerInfoNotify? playerInfo;
}

/// <summary>Somebody signed in for many days in a row.</summary>
[Message(807)]
public partial class SystemNoticeNotify_29 : SystemNotify
{
    [Field(2)] public PlayerInfoNotify? playerInfo;
    [Field(3)] public List<int> itemIds;
    [Field(4)] public int days;
}

/// <summary>Something rare was summoned.</summary>
[Message(814)]
public partial class SystemNoticeNotify_30 : SystemNotify
{
    [Field(2)] public PlayerInfoNotify? playerInfo;
    [Field(3)] public int itemId;
}

/// <summary>Gold and an item were found in the blessed land.</summary>
[Message(824)]
public partial class SystemNoticeNotify_31 : SystemNotify
{
    [Field(2)] public PlayerInfoNotify? playerInfoNotify;
    [Field(3)] public int itemId;
    [Field(4)] public int count; // the gold
}

/// <summary>Gold was found in the blessed land.</summary>
[Message(825)]
public partial class SystemNoticeNotify_32 : SystemNotify
{
    [Field(2)] public PlayerInfoNotify? playerInfoNotify;
    [Field(3)] public int amount;
}
