/*
 * Describes a kind of load in one row: its chance, its travel time, its rewards and what a robbery
 * moves. EscortDto.tools finds the row through the drawn toolIds.
 */
namespace com.zevazozadu.qv.modules.escort.data;

/// <summary>A kind of load to bring home.</summary>
[Message(148)]
public partial class EscortTools
{
    /// <summary>
    /// Equals the default of an int, so a toolIds never filled in reads as no load.
    /// </summary>
    public const int EscortToolsEnum_NULL = 0;
    public const int EscortToolsEnum_FORAGE = 1;
    public const int EscortToolsEnum_WOOD = 2;
    public const int EscortToolsEnum_STONE = 3;
    public const int EscortToolsEnum_CLOTH = 4;
    public const int EscortToolsEnum_PEARL = 5;

    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public string icon;
    [Field(4)] public string model;
    /// <summary>
    /// The base chance only; EscortDto.failAddRate is added on top for the player.
    /// </summary>
    [Field(5)] public int successRate;
    [Field(6)] public int failAddRate;
    [Field(7)] public int excortTime; // how long the way takes
    [Field(10)] public int rewardItemsId;
    [Field(11)] public int specialAddRate;
    [Field(12)] public int order;
    [Field(15)] public int deBuffTime;
    [Field(16)] public int buffTime;
    [Field(17)] public int sliverFactor1;
    [Field(18)] public int sliverFactor2;
    [Field(19)] public int expFactor1;
    [Field(20)] public int expFactor2;
    /// <summary>
    /// Separate from beRobSilverRate, so the robber's gain need not equal the loss of the robbed.
    /// </summary>
    [Field(21)] public int robSilverRate;
    [Field(22)] public int robExpRate;
    [Field(23)] public int beRobSilverRate; // what the robbed one loses
    [Field(24)] public int beRobExpRate;
    [Field(25)] public int copper;
    [Field(26)] public int robPoint;
    [Field(27)] public int point;
}
