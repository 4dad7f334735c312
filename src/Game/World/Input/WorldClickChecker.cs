using System.Numerics;
using Game.Model;
using Game.UI;

namespace Game.World;

/// <summary>Lets the people of the scene notice the hero, and tells the server once a second where he is.</summary>
public sealed class WorldClickChecker : Component
{
    const float TIME_TO_SYNC = 1;

    NpcView? _npcView;
    SceneObject? _hero;
    Vector3? _told;
    float _timeCounter;

    public void Take(NpcView? npcView, SceneObject? hero)
    {
        _npcView = npcView;
        _hero = hero;
        _told = null;
        _timeCounter = 0;
        UIManager.Instance.GetVirtualJoystick()?.GetOrAdd<WorldJoystick>();
    }

    protected override void OnUpdate()
    {
        if (!_hero.IsAlive())
            return;
        _npcView?.Tick();
        if (GamePauseController.Instance.IsPause() || UIManager.UILOCK || !_hero.IsAlive())
        {
            _timeCounter = 0;
            return;
        }
        _timeCounter += Clock.Delta;
        if (_timeCounter < TIME_TO_SYNC)
            return;
        _timeCounter = TIME_TO_SYNC - _timeCounter;
        Report();
    }

    /// <summary>A screen covers the world, and what the player does there may depend on where his hero stands.</summary>
    protected override void OnDisabled() => Report();

    void Report()
    {
        if (!_hero.IsAlive())
            return;
        var place = _hero.Position;
        if (place != _told && WorldManager.Instance.VerifyWalk(place.X, place.Z, WorldView.CurrentCameraId))
            _told = place;
    }
}
