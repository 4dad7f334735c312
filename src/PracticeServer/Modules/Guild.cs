namespace PracticeServer.Modules;

/// <summary>A guild as the server keeps it.</summary>
sealed class Guild(GuildDto record)
{
    public GuildDto Record => record;

    public string Id => record.guildId;

    public int TreeGrade { get; set; } = 1;

    public int TreeMaturity { get; set; }

    /// <summary>How other guilds see it.</summary>
    public SimpleGuildDto Short => new() { guildId = record.guildId, guildName = record.guildName, grade = record.grade };

    /// <summary>What all members are told when it changes.</summary>
    public GuildBaseDto Base => new()
    {
        guildId = record.guildId,
        guildName = record.guildName,
        grade = record.grade,
        rank = record.rank,
        bossId = record.bossId,
        bossNickName = record.bossNickName,
        capacity = record.capacity,
        assets = record.assets,
        notice = record.notice,
        guildSceneId = record.guildSceneId,
    };

    public GuildPlayerDto? Member(string playerId) => record.players.Find(member => member.playerId == playerId);
}
