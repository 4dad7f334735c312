namespace Game.World;

/// <summary>The figures of the players in the scene.</summary>
public sealed class WorldView
{
    readonly Dictionary<string, SceneObject> _players = [];

    /// <summary>False while a dialogue hides all but the hero.</summary>
    public static bool ShowOtherPlayer
    {
        get => Lifetime.Get<Visibility>().ShowsOthers;
        set => Lifetime.Get<Visibility>().ShowsOthers = value;
    }

    public SceneObject? heroPlayer { get; set; }

    public Dictionary<string, SceneObject> GetCurrentPlayersObjDic() => _players;

    public SceneObject? GetPlayerObject(string playerId) =>
        _players.GetValueOrDefault(playerId) is { } player && player.IsAlive() ? player : null;

    sealed class Visibility
    {
        public bool ShowsOthers = true;
    }
}
