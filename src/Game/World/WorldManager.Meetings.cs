namespace Game.World;

/// <summary>A scene that this client can't show before it has loaded more.</summary>
/// <param name="IsForced">The player has nowhere else to be.</param>
public sealed record MissingLand(string Scene, Action Enter, Action GiveUp, bool IsForced);

/// <content>Whom and what the hero meets.</content>
public sealed partial class WorldManager
{
    /// <summary>Somebody in the scene fights the hero. Gets the battle, or null when the server has sent none.</summary>
    public event Action<GameVideo?>? FightBegan;

    /// <summary>The player has tapped the figure of another one.</summary>
    public event Action<SimpleQVPlayerDto>? PlayerTapped;

    /// <summary>He wants to rob another player of what that one escorts.</summary>
    public event Action<SimpleQVPlayerDto>? RobberyWanted;

    /// <summary>He has met a monster with a full bag, and wants to clear it out first.</summary>
    public event Action? BagWanted;

    /// <summary>The way on leads through a download.</summary>
    public event Action<MissingLand>? LandMissing;

    internal void TellBagWanted() => BagWanted?.Invoke();

    internal void TellRobberyWanted(SimpleQVPlayerDto player) => RobberyWanted?.Invoke(player);

    internal void TellFight(GameVideo? battle) => FightBegan?.Invoke(battle);

    internal void TellPlayerTapped(SimpleQVPlayerDto player) => PlayerTapped?.Invoke(player);
}
