namespace Game.UI;

/// <summary>What the interface asks of the areas behind it, each of which hooks in when it starts.</summary>
public sealed class Surroundings
{
    public static Surroundings Current => Lifetime.Get<Surroundings>();

    /// <summary>Somebody is left to be fought in the dungeon's layer. Asked there only.</summary>
    public Func<bool>? HasMonsters;

    // Story and tutorial.

    // Battle.

    public Func<GameVideo?>? CurrentBattle;

    public Action<GameVideo?>? PlayBattle;

    /// <summary>Takes the battle's scene away and goes back to the world.</summary>
    public Action<Outcome>? LeaveBattle;

    // Activities.

    /// <summary>Asks for the lobby where players of all servers meet.</summary>
    public Action<Action<CrossLobby?>>? LoadCrossLobby;

    /// <summary>The floor of the tower after one that has been won.</summary>
    public Func<TowerDto, TowerDto?>? NextFloor;

    /// <summary>Calls back when the records of the journal are there.</summary>
    public Action<Action>? LoadJournal;

    // Shops and what the publisher offers; all of it may be missing.

    public Action<Action<ActivityLogicTypeVOList?>>? RequestActivitylabels;

    public Action<Action<NoticeVOList?>>? RequestNotices;
}
