/*
 * Reports a player's progress in the gold plans, one body per plan, under a single age of the
 * player.
 */
namespace com.zevazozadu.qv.modules.cornucopia.dto;

[Message(692)]
public partial class PlayerCornucopiaBodyDto : GeneralResponse
{
    [Field(2)] public int id;
    [Field(3)] public List<int> finishs;
    [Field(4)] public List<int> rewards;
    /// <summary>
    /// Reads 0 until a whole day has passed, then 1.
    /// </summary>
    [Field(5)] public int activityDay; // days passed, from 0
}

[Message(693)]
public partial class PlayerCornucopiaDto : GeneralResponse
{
    [Field(2)] public List<PlayerCornucopiaBodyDto> bodyDto;
    [Field(4)] public long createPLayerTimes; // milliseconds since the player was made
}
