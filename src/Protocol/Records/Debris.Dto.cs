/*
 * Lists rivals and a player's own pieces, both as strings, whereas DebrisItem.debrisId holds ints.
 */
namespace com.zevazozadu.qv.modules.debris.dto;

/// <summary>Players to take pieces from.</summary>
[Message(146)]
public partial class DebrisPvpPlayersDto : GeneralResponse
{
    [Field(2)] public List<string> players;
}

[Message(147)]
public partial class PlayerDebrisDto : GeneralResponse
{
    [Field(2)] public int lastPvpTimes;
    [Field(3)] public List<string> debris;
}
