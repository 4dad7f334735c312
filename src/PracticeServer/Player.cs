namespace PracticeServer;

/// <summary>A player as the server keeps him, in memory and until it ends.</summary>
public sealed class Player(string token, QVPlayerDto record)
{
    readonly Dictionary<Type, object> _parts = [];

    /// <summary>What he logs in with.</summary>
    public string Token => token;

    /// <summary>What his own client is told of him. The server reads its ids, never its rows.</summary>
    public QVPlayerDto Record => record;

    public string Id => record.id;

    /// <summary>The last day that has begun for him.</summary>
    public DateOnly Day { get; internal set; }

    /// <summary>Where he is logged in now.</summary>
    public Client? Client { get; internal set; }

    /// <summary>What a module keeps of him; made when it is first asked for.</summary>
    public T Part<T>(Func<T> make) where T : class
    {
        if (!_parts.TryGetValue(typeof(T), out var part))
            _parts[typeof(T)] = part = make();
        return (T)part;
    }
}
