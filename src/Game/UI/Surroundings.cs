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

    /// <summary>The row of the tutorial's icons has changed its room.</summary>
    public Action? PlaceGuideIcons;

    /// <summary>Whether the tutorial is about to point at a scene on the region's map. To be asked once each time the map is drawn.</summary>
    public Func<bool>? TakeMapGuide;

    /// <summary>The player has found the place that the tutorial was pointing to: a pet's equipment, or its skills.</summary>
    public Action? EndEquipmentGuide, EndSkillGuide;

    /// <summary>The player has chosen a pet to be mixed, or none; the tutorial goes on with that.</summary>
    public Action? KeepPetMixGuide;

    /// <summary>The altar has opened, or the growth holes; the tutorial goes on there.</summary>
    public Action? KeepGodAltarGuide, KeepGrowthGuide;

    /// <summary>The arena shows its opponents; the tutorial goes on there.</summary>
    public Action? KeepChallengeGuide;

    /// <summary>The player has come into a dungeon, where the hunt can run by itself.</summary>
    public Action? GuideToHunt;

    /// <summary>A growth hole is full, or none is.</summary>
    public Action<bool>? GuideToGrowthHoles;

    /// <summary>A box of the activity points can be opened, or none can.</summary>
    public Action<bool>? GuideToActivity;

    /// <summary>The player can sign in, or has done so.</summary>
    public Action<bool>? GuideToSignBoard;

    /// <summary>The player has talent points to spend, or looks at his talents.</summary>
    public Action<bool>? GuideToTalents;

    /// <summary>The pets have stopped climbing the tower by themselves, and what they won there waits; or the player has seen it.</summary>
    public Action<bool>? GuideToMopUp;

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
