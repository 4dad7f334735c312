namespace com.zevazozadu.qv.modules.scene.model;

/// <summary>A battle against monsters.</summary>
[Message(436)]
public partial class PveGameVideo : GameVideo
{
    [Field(2)] public int npcMonsterId; // whom the hero ran into

    [Row] public partial Npc? npcMonster { get; set; }
}

/// <summary>A battle between players.</summary>
[Message(559)]
public partial class PvpGameVideo : GameVideo;
