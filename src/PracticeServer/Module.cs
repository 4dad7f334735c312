namespace PracticeServer;

/// <summary>
/// Answers the requests of one service. The server finds its modules by themselves: PetModule answers what PetService asks,
/// one public method an action, named like it and with its parameters after the player who asks (or the client, for
/// what needs no login). It returns the reply, or nothing for a plain success, and throws a <see cref="Refusal"/> to say no.
/// </summary>
public abstract class Module
{
    public GameServer Server { get; internal set; }

    protected Tables Tables => Server.Tables;

    /// <summary>Much can be done only so often a day.</summary>
    protected DateOnly Today => DateOnly.FromDateTime(Server.Time.GetLocalNow().Date);

    /// <summary>The actions by name; a module that answers all alike names them itself.</summary>
    protected internal virtual IEnumerable<(string Name, ModuleAction Action)> Actions() => ModuleActions.Of(this);

    /// <summary>All modules are there, and the tables.</summary>
    protected internal virtual void Start() { }

    /// <summary>A player's client is gone.</summary>
    protected internal virtual void Left(Player player) { }
}
