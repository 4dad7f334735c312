namespace Game.Model;

/// <summary>Where the player no longer wants to be asked before he spends gold. It is forgotten when the game ends.</summary>
public sealed class GameTempDateManager : IPlayerState
{
    public static GameTempDateManager Instance => Lifetime.Get<GameTempDateManager>();

    /// <summary>For the next scene of a maze.</summary>
    public bool _IsUseGoldToNextMazeScene { get; set; }

    /// <summary>For more strength against the world's boss.</summary>
    public bool _IsInspiredWithoutAsking { get; set; }
}
