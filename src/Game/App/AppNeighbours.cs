namespace Game.App;

/// <summary>What the shell asks of other areas, each of which hooks in when it starts.</summary>
public sealed class AppNeighbours
{
    public static AppNeighbours Current => Lifetime.Get<AppNeighbours>();

    /// <summary>Enters the scene of the player's record. The screen is black then.</summary>
    public Action? EnterWorld;

    /// <summary>Plays a story scene and calls back at its end; false when there is none to play.</summary>
    public Func<int, Action, bool>? PlayStory;

    /// <summary>Plays a battle and calls back at its end.</summary>
    public Action<GameVideo, Action>? PlayBattle;

    /// <summary>The battle under way in a few numbers, for reports; "" for none.</summary>
    public Func<string>? BattleInfo;

    /// <summary>The daily sign-in board.</summary>
    public Action? OpenSignBoard;
}
