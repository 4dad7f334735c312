/*
 * Each Tick looks for the first place that has the hero within its radius and its mission ready,
 * asks for its story, and once one starts stays idle until Play is called.
 */
using System.Numerics;

namespace Game.World;

/// <summary>Begins a story when the hero comes to its place with a mission that is ready to be handed in.</summary>
public sealed class StoryZoneTrigger(List<StoryConfigInfo> places, SceneObject? hero)
{
    bool _isPlaying = true;

    public void Play() => _isPlaying = true;

    public void Stop() => _isPlaying = false;

    public void Tick()
    {
        if (!_isPlaying || places.Count == 0 || !hero.IsAlive())
            return;
        // A story that is refused, or has no handler, leaves the search going on, here and in the
        // next Tick.
        foreach (var place in places)
            if (Vector2.Distance(Flat(hero.Position), Flat(place.position)) < place.radius && IsDue(place)
                && WorldNeighbours.Current.PlayStory?.Invoke(place.storyId) is true)
            {
                _isPlaying = NpcView.EnableTrigger = false;
                return;
            }
    }

    static bool IsDue(StoryConfigInfo place)
    {
        foreach (var mission in WorldNeighbours.Current.Missions?.Records ?? [])
            if (mission.missionId == place.missionID && mission.status == PlayerMissionDto.PlayerMissionStatus_Submitable)
                return true;
        return false;
    }

    /// <summary>
    /// Height doesn't count: a hero at (3, 10, 4) is 5 from a place at the origin, so a radius of 5
    /// just misses him.
    /// </summary>
    static Vector2 Flat(Vector3 place) => new(place.X, place.Z);
}
