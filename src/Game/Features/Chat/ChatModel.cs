namespace Game.Features.Chat;

/// <summary>What has been said since the login, the oldest first.</summary>
public sealed class ChatModel
{
    readonly List<ChatRecord> _players = [], _system = [];

    /// <summary>What players said and showed, and notices for everybody.</summary>
    public IReadOnlyList<ChatRecord> PlayerChats => _players;

    public IReadOnlyList<ChatRecord> SystemMessages => _system;

    public int PlayerMessageCount => _players.Count;

    public int SystemMessageCount => _system.Count;

    public void AddPlayerRecord(ChatRecord? record) => Add(_players, record);

    public void AddSystemRecord(ChatRecord? record) => Add(_system, record);

    public void RemovePlayerMessage(int num) => Remove(_players, num);

    public void RemoveSystemMessage(int num) => Remove(_system, num);

    static void Add(List<ChatRecord> list, ChatRecord? record)
    {
        if (record is not null)
            list.Add(record);
    }

    static void Remove(List<ChatRecord> list, int num) => list.RemoveRange(0, Math.Clamp(num, 0, list.Count));
}
