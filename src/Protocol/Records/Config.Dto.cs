namespace com.zevazozadu.qv.modules.config.dto;

/// <summary>The player may not chat for a while.</summary>
[Message(765)]
public partial class DisableTalkNotify
{
    [Field(1)] public int seconds;
}

/// <summary>The player's switches, and what he is banned from.</summary>
[Message(597)]
public partial class PlayerConfigDto : GeneralResponse
{
    [Field(2)] public bool challengeInviteEnable;
    [Field(3)] public bool followPetVisible;
    [Field(4)] public bool pvpInviteEnable;
    [Field(5)] public bool surrenderMonster;
    [Field(6)] public int banAccountRemainSeconds;
    [Field(7)] public int disableTalkRemainSeconds;
}
