namespace Game.Features.Chat;

/// <summary>What has been said since the login, the oldest first.</summary>
public sealed class ChatModel
{
    /// <summary>So many whispers outlast what everybody hears, which may be a lot on a busy evening.</summary>
    const int LastingWhispers = 20;

    readonly List<ChatRecord> _players = [], _system = [];

    /// <summary>What players said and showed, and notices for everybody.</summary>
    public IReadOnlyList<ChatRecord> PlayerChats => _players;

    public IReadOnlyList<ChatRecord> SystemMessages => _system;

    public int PlayerMessageCount => _players.Count;

    public int SystemMessageCount => _system.Count;

    public void AddPlayerRecord(ChatRecord? record) => Add(_players, record);

    public void AddSystemRecord(ChatRecord? record) => Add(_system, record);

    /// <summary>The oldest go first, and the latest whispers last.</summary>
    public void RemovePlayerMessage(int num)
    {
        var whispers = _players.Where(static record => record.ChannelTalk?.channelType == ChannelTalk.ChannelType_PrivalChannel).TakeLast(LastingWhispers).ToHashSet();
        var gone = _players.OrderBy(whispers.Contains).Take(num).ToHashSet();
        _players.RemoveAll(gone.Contains);
    }

    public void RemoveSystemMessage(int num) => _system.RemoveRange(0, Math.Clamp(num, 0, _system.Count));

    /// <summary>A player has another name, also in what is kept.</summary>
    public void Rename(string playerId, string name)
    {
        foreach (var record in _players.Concat(_system))
            record.Rename(playerId, name);
    }

    static void Add(List<ChatRecord> list, ChatRecord? record)
    {
        if (record is not null)
            list.Add(record);
    }
}
