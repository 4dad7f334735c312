namespace PracticeServer.Modules;

/// <summary>A guild as the server keeps it.</summary>
sealed class Guild
{
    public required GuildDto Record;

    public int TreeGrade = 1, TreeMaturity;

    public string Id => Record.guildId;

    /// <summary>How other guilds see it.</summary>
    public SimpleGuildDto Short => new() { guildId = Record.guildId, guildName = Record.guildName, grade = Record.grade };

    /// <summary>What all members are told when it changes.</summary>
    public GuildBaseDto Base => new()
    {
        guildId = Record.guildId,
        guildName = Record.guildName,
        grade = Record.grade,
        rank = Record.rank,
        bossId = Record.bossId,
        bossNickName = Record.bossNickName,
        capacity = Record.capacity,
        assets = Record.assets,
        notice = Record.notice,
        guildSceneId = Record.guildSceneId,
    };

    public GuildPlayerDto? Member(string playerId) => Record.players.Find(member => member.playerId == playerId);
}
