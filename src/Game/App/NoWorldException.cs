namespace Game.App;

enum WorldFault
{
    /// <summary>The server did not come up.</summary>
    NotStarted,
    /// <summary>The server's program is not there.</summary>
    Incomplete,
    /// <summary>Another server plays in it.</summary>
    Taken,
    /// <summary>A newer version of the game has kept it.</summary>
    Newer,
    /// <summary>Its folder can't be read or written.</summary>
    Unusable,
}

/// <summary>There is no world to play in.</summary>
sealed class NoWorldException(WorldFault fault, Exception? cause = null) : Exception($"No world to play in: {fault}", cause)
{
    public WorldFault Fault => fault;
}
