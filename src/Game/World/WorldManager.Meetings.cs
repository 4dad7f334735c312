namespace Game.World;

/// <content>Whom the hero meets.</content>
public sealed partial class WorldManager
{
    /// <summary>Somebody in the scene fights the hero. Gets the battle, or null when the server has sent none.</summary>
    public event Action<GameVideo?>? FightBegan;

    /// <summary>The player has tapped the figure of another one.</summary>
    public event Action<SimpleQVPlayerDto>? PlayerTapped;

    internal void TellFight(GameVideo? battle) => FightBegan?.Invoke(battle);

    internal void TellPlayerTapped(SimpleQVPlayerDto player) => PlayerTapped?.Invoke(player);
}
