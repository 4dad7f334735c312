namespace com.zevazozadu.qv.modules.treasure.dto;

/// <summary>A treasure map was opened and shows a place.</summary>
[Message(442)]
public partial class PlayerTreasureDto
{
    [Field(1)] public string packItemUniqueId; // the map, a number as text
    [Field(2)] public int treasureId;
}

[Message(541)]
public partial class PlayerTreasuresDto : GeneralResponse
{
    [Field(2)] public List<PlayerTreasureDto> playerTreasures;
}

[Message(538)]
public partial class TreasureResultDto : GeneralResponse
{
    [Field(2)] public int type; // a "Treasure.Event_…"
}
