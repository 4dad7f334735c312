using PracticeServer.Storage;

namespace PracticeServer;

/// <summary>A player as the server keeps him.</summary>
public sealed class Player
{
    /// <summary>Where his shelf has his record, without which he is nobody.</summary>
    internal const string Himself = "player";

    const string LastDay = "day";

    readonly Dictionary<Type, object> _parts = [];
    readonly Shelf _shelf;

    public Player(string token, QVPlayerDto record) => (_shelf, Record) = (new(token), record);

    /// <summary>Comes back out of the database.</summary>
    internal Player(Shelf shelf)
    {
        _shelf = shelf;
        Record = (QVPlayerDto)shelf.Unpack(Himself, typeof(QVPlayerDto));
        Day = shelf.Take(LastDay, typeof(DateOnly)) as DateOnly? ?? default;
    }

    /// <summary>What he logs in with.</summary>
    public string Token => _shelf.Owner;

    /// <summary>What his own client is told of him. The server reads its ids, never its rows.</summary>
    public QVPlayerDto Record { get; }

    public string Id => Record.id;

    /// <summary>The last day that has begun for him.</summary>
    public DateOnly Day { get; internal set; }

    /// <summary>Something of his could not be read and has begun anew, and he has yet to hear of it.</summary>
    internal bool HasLostThings
    {
        get => _shelf.HasLostThings;
        set => _shelf.HasLostThings = value;
    }

    /// <summary>Where he is logged in now.</summary>
    public Client? Client { get; internal set; }

    /// <summary>
    /// What a module keeps of him; made when it is first asked for. A plain class with ids in place of players, guilds and rows,
    /// known to the database by its name; one that is <see cref="PassingAttribute">passing</see> stays in memory.
    /// </summary>
    public T Part<T>(Func<T> make) where T : class
    {
        if (Known<T>() is not { } part)
            _parts[typeof(T)] = part = make();
        return part;
    }

    /// <summary>What a module has kept of him, if it has.</summary>
    internal T? Known<T>() where T : class
    {
        if (!_parts.TryGetValue(typeof(T), out var part) && _shelf.Take(NameOf(typeof(T)), typeof(T)) is { } kept)
            _parts.Add(typeof(T), part = kept);
        return (T?)part;
    }

    internal IEnumerable<Change> Changes(Action<Exception> faulted) => _shelf.Changes(
    [
        (Himself, Record),
        (LastDay, Day),
        .. from part in _parts where !part.Key.IsDefined(typeof(PassingAttribute), inherit: false) select (NameOf(part.Key), part.Value),
    ], faulted);

    static string NameOf(Type part) => part.DeclaringType is { } module ? $"{module.Name}.{part.Name}" : part.Name;
}
