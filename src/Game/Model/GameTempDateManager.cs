namespace Game.Model;

/// <summary>Where the player no longer wants to be asked before he spends gold. It is forgotten when he logs out.</summary>
public sealed class GameTempDateManager : IPlayerState
{
    readonly Dictionary<string, int> _agreed = [];

    public static GameTempDateManager Instance => Lifetime.Get<GameTempDateManager>();

    /// <summary>For the next scene of a maze.</summary>
    public bool _IsUseGoldToNextMazeScene { get; set; }

    /// <summary>He pays so much for it without a question.</summary>
    public void Agree(string purpose, int price) => _agreed[purpose] = price;

    /// <summary>What is dearer than he has agreed to is asked again.</summary>
    public bool HasAgreed(string purpose, int price) => _agreed.TryGetValue(purpose, out var most) && price <= most;
}
