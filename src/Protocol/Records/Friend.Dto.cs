namespace com.zevazozadu.qv.modules.friend.dto;

/// <summary>A friend sent flowers.</summary>
[Message(672)]
public partial class DonateFlowerNotify
{
    [Field(1)] public string friendId;
    [Field(2)] public int amount;
    [Field(3)] public string nickname;
}

/// <summary>A friend, and what he fights with.</summary>
[Message(151)]
public partial class FriendRelationDto : GeneralResponse
{
    [Field(2)] public ShortQVPlayerDto? player;
    [Field(3)] public long createTime;
    [Field(4)] public ShortLineupDto? shortLineupDto;
}

/// <summary>A friendship of the player has ended.</summary>
[Message(152)]
public partial class FriendRemoveNotify
{
    [Field(1)] public string friendId;
}

[Message(153)]
public partial class PlayerFriendDto : GeneralResponse
{
    [Field(2)] public List<FriendRelationDto> friendRelations;
}
