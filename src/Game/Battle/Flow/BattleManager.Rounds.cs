namespace Game.Battle;

/// <content>How far the player is with his commands.</content>
public sealed partial class BattleManager
{
    /// <summary>He may give them for a round, by its number.</summary>
    public event Action<GameVideo, int>? CommandsWanted;

    /// <summary>He has given all for a round, and a dialog asks him whether it may begin.</summary>
    public event Action<int>? CommandsGiven;

    internal void TellCommandsWanted(GameVideo battle, int round) => CommandsWanted?.Invoke(battle, round);

    internal void TellCommandsGiven(int round) => CommandsGiven?.Invoke(round);
}
