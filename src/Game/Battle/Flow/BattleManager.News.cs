namespace Game.Battle;

/// <content>What calls for screens that a battle does not know.</content>
public sealed partial class BattleManager
{
    /// <summary>Monsters were beaten, and the pets rejoice. Whoever shows what the player has won lets the battle end then.</summary>
    public event Action<BattleEnd, Action>? SpoilsLeft;

    /// <summary>The stage is gone. Whoever shows the report brings the world back with <see cref="BattleDestroy"/>.</summary>
    public event Action<BattleEnd>? ReportDue;

    /// <summary>Another battle begins, whatever the player still sees of the last one.</summary>
    public event Action? Replaced;

    /// <summary>The player wants his pets to choose otherwise; gets the battle's id.</summary>
    public event Action<string>? TacticsWanted;

    /// <summary>He wants other pets to fight.</summary>
    public event Action? ExchangeWanted;

    /// <summary>It is too late in the round for that.</summary>
    public event Action? ExchangeOver;

    /// <summary>He wants to know how he can do more in his battles.</summary>
    public event Action? PrivilegesWanted;

    /// <summary>No more commands are taken in this round.</summary>
    public event Action? CommandsClosed;

    internal void TellSpoils(BattleEnd end, Action goOn) => SpoilsLeft?.Invoke(end, goOn);

    internal void TellReport(BattleEnd end)
    {
        NoteEnd();
        ReportDue?.Invoke(end);
    }

    internal void TellTacticsWanted(string battle) => TacticsWanted?.Invoke(battle);

    internal void TellExchangeWanted() => ExchangeWanted?.Invoke();

    internal void TellExchangeOver() => ExchangeOver?.Invoke();

    internal void TellPrivilegesWanted() => PrivilegesWanted?.Invoke();

    internal void TellCommandsClosed() => CommandsClosed?.Invoke();
}
