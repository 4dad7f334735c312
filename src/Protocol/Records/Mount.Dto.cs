/*
 * Plain data messages about mounts: experience, a grade change with both grades, riding by one
 * player, and the pets a player rides or has ridden.
 */
namespace com.zevazozadu.qv.modules.mount.dto;

[Message(255)]
public partial class MountExpNotify
{
    [Field(1)] public int exp;
}

/// <summary>A player mounted or dismounted.</summary>
[Message(256)]
public partial class MountNotify
{
    [Field(2)] public int opType;
    [Field(3)] public int ridingPetId;
    /// <summary>
    /// Text here, though PlayerInfoNotify holds its playerId as a long.
    /// </summary>
    [Field(4)] public string playerId;
}

[Message(257)]
public partial class MountUpgradeNotify
{
    [Field(1)] public int grade;
    [Field(2)] public int oldGrade;
}

[Message(258)]
public partial class PlayerMountDto : GeneralResponse
{
    [Field(7)] public int ridingPetId; // 0 on foot
    [Field(8)] public List<int> riddenPetIds;
}
