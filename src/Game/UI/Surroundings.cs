namespace Game.UI;

/// <summary>What the interface asks of the areas behind it, each of which hooks in when it starts.</summary>
public sealed class Surroundings
{
    public static Surroundings Current => Lifetime.Get<Surroundings>();

    // World.

    /// <summary>The figures of the scene move and meet each other, or stand still.</summary>
    public Action<bool>? RunWorld;

    public Action? PlaySceneMusic;

    /// <summary>The weather of the scene shows again.</summary>
    public Action? ShowWeather;

    /// <summary>Whether people in the scene speak in bubbles.</summary>
    public Action<bool>? ShowBubbles;

    public Action? CloseNpcDialogue;

    /// <summary>Lets the hero walk after somebody and tells when he has got there.</summary>
    public Action<SceneObject, SimpleQVPlayerDto, Action>? Follow;

    /// <summary>Lays the colour of a map's time of day over the scene; null takes it away.</summary>
    public Action<RenderSettingInfo?>? TintScene;

    /// <summary>What floats over the heads of the people in the scene: whether they have a mission, who they are, what they say.</summary>
    public Func<IEnumerable<SceneObject>>? MissionMarks, NpcNames, NpcBubbles;

    /// <summary>Somebody is left to be fought in the dungeon's layer. Asked there only.</summary>
    public Func<bool>? HasMonsters;

    // Story and tutorial.

    /// <summary>A new player is still in the opening story.</summary>
    public Func<bool>? IsInOpening;

    // Battle.

    public Func<GameVideo?>? CurrentBattle;

    public Action<GameVideo?>? PlayBattle;

    /// <summary>Takes the battle's scene away and goes back to the world.</summary>
    public Action<Outcome>? LeaveBattle;

    // Activities.

    /// <summary>The world's boss can be fought now.</summary>
    public Func<bool>? IsBossActive;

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
