namespace Game.App;

/// <summary>What this game calls itself.</summary>
public static class GameInfo
{
    /// <summary>A deployment may have another name.</summary>
    public static string GameName { get; set; } = "契印山河";
}
