namespace com.zevazozadu.qv.modules.guild;

/// <summary>A battle between guilds.</summary>
[Message(784)]
public partial class GuildBattlePvpGameVideo : PvpGameVideo;
