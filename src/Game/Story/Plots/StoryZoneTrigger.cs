using System.Numerics;
using Game.UI;
using Game.World;

namespace Game.Story;

/// <summary>Begins a story when the hero comes to its place with a mission that is ready to be handed in.</summary>
public sealed class StoryZoneTrigger : Component
{
    List<StoryConfigInfo> _places = [];

    /// <summary>For the scene that the hero has come into. It goes with the scene's figures.</summary>
    public static void Begin()
    {
        if (WorldManager.Instance.worldModel?.mapDataInfo?.storys is { Count: > 0 } places && LayerManager.getWorldLayer() is { } layer)
            layer.AddChild("StoryPlaces").Add(new StoryZoneTrigger { _places = places });
    }

    protected override void OnUpdate()
    {
        if (!NpcView.EnableTrigger || WorldManager.Instance.GetHeroView() is not { Position: var hero })
            return;
        foreach (var place in _places)
            if (Vector2.Distance(Flat(hero), Flat(place.position)) < place.radius && IsDue(place) && SceneStoryManager.Instance.PlayStory(place.storyId, testMode: false))
                return;
    }

    static bool IsDue(StoryConfigInfo place) =>
        MissionManager.Instance.model.GetPlayerMissionDto(place.missionID) is { status: PlayerMissionDto.PlayerMissionStatus_Submitable };

    static Vector2 Flat(Vector3 place) => new(place.X, place.Z);
}
