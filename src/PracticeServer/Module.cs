namespace PracticeServer;

/// <summary>
/// Answers the requests of one service. The server finds its modules by themselves: PetModule answers what PetService asks,
/// one public method an action, named like it and with its parameters after the player who asks (or the client, for
/// what needs no login). It returns the reply that the service declares, or nothing for a plain success, and throws a
/// <see cref="Refusal"/> to say no.
/// </summary>
public abstract class Module
{
    public GameServer Server { get; internal set; }

    protected Tables Tables => Server.Tables;

    protected DateOnly Today => Server.Today;

    /// <summary>The actions by name; a module that answers all alike names them itself.</summary>
    protected internal virtual IEnumerable<(string Name, ModuleAction Action)> Actions() => ModuleActions.Of(this);

    /// <summary>All modules are there, and the tables.</summary>
    protected internal virtual void Start() { }

    /// <summary>
    /// A player has come back out of the database: what belonged together is joined again, and what the tables don't know any
    /// more is left out.
    /// </summary>
    protected internal virtual void Restored(Player player) { }

    /// <summary>The whole world has come back: players who could not be read are missing, and nobody counts on them any more.</summary>
    protected internal virtual void Restored() { }

    /// <summary>A day has begun for a player, be he online or not: what is counted by the day starts anew.</summary>
    /// <param name="last">The last day that began for him; the very first one when he is new.</param>
    protected internal virtual void NewDay(Player player, DateOnly last) { }

    /// <summary>A player's client is gone.</summary>
    protected internal virtual void Left(Player player) { }
}
