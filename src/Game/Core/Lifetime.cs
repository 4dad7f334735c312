namespace Game.Core;

/// <summary>
/// Holds what lives as long as the process: one object of each class, made when it is first asked for. The static
/// accessors of managers and models forward to it, so that every test can start with an empty one.
/// </summary>
public static class Lifetime
{
    /// <summary>Drop what has been made for the player who is logged in.</summary>
    static readonly List<Action> _playerState = [];

    static int _round = 1;
    static bool _isGameStarting;

    public static T Get<T>() where T : class, new()
    {
        if (_isGameStarting && typeof(T).IsAssignableTo(typeof(IPlayerState)))
            throw new InvalidOperationException($"{typeof(T).Name} belongs to a player, and nobody has logged in yet");
        if (Slot<T>.Round != _round)
        {
            // The round first: a constructor may ask for its own object.
            Slot<T>.Round = _round;
            Slot<T>.Value = null;
            if (typeof(T).IsAssignableTo(typeof(IPlayerState)))
                _playerState.Add(Drop<T>);
            Slot<T>.Value = new T();
        }
        return Slot<T>.Value ?? throw new InvalidOperationException($"{typeof(T).Name} needs itself to be made");
    }

    /// <summary>The object if it has been made.</summary>
    public static T? Find<T>() where T : class, new() => Slot<T>.Round == _round ? Slot<T>.Value : null;

    /// <summary>Puts an object in place, such as one that a test prepares.</summary>
    public static void Set<T>(T value) where T : class, new() => (Slot<T>.Round, Slot<T>.Value) = (_round, value);

    /// <summary>Drops the object; the next one who asks gets a new one.</summary>
    public static void Drop<T>() where T : class, new() => Slot<T>.Round = 0;

    /// <summary>Runs what begins with the game, in which no <see cref="IPlayerState"/> is to be had.</summary>
    public static void BeforePlayers(Action begin)
    {
        _isGameStarting = true;
        try
        {
            begin();
        }
        finally
        {
            _isGameStarting = false;
        }
    }

    /// <summary>The player has logged out: the next one starts with new objects of each <see cref="IPlayerState"/>.</summary>
    public static void DropPlayerState()
    {
        foreach (var drop in _playerState)
            drop();
        _playerState.Clear();
    }

    /// <summary>Drops all objects.</summary>
    public static void Clear()
    {
        _round++;
        _playerState.Clear();
    }

    static class Slot<T> where T : class, new()
    {
        public static int Round;
        public static T? Value;
    }
}

/// <summary>
/// Marks what <see cref="Lifetime"/> holds for the player who is logged in: his goods, his answers to "ask me no more", the page
/// he looked at last. It goes when he logs out, and with it whoever has subscribed to its events.
/// </summary>
public interface IPlayerState;
