using System.Numerics;
using Game.Net;

namespace Game.World;

/// <summary>Asks for a battle when the hero has walked far enough where monsters can be met.</summary>
public sealed class RandomTollgateTrigger(List<RandomTollgateInfo> places, SceneObject? hero)
{
    readonly List<RandomTollgateInfo> _here = [];
    RandomTollgateInfo? _current;
    Vector2 _last;
    float _walked;
    bool _isPlaying = true;

    /// <summary>A battle has been asked for and may begin.</summary>
    public static bool Waiting { get => Lifetime.Get<Request>().IsOut; set => Lifetime.Get<Request>().IsOut = value; }

    /// <summary>A battle begins: whoever lies in wait for the hero has to find him anew.</summary>
    public static void Forget() => (Waiting, Lifetime.Get<Request>().Battle) = (false, null);

    public void Play() => _isPlaying = true;

    public void Stop() => _isPlaying = Waiting = false;

    public void Tick()
    {
        var request = Lifetime.Get<Request>();
        if (request.Battle is { } battle)
        {
            request.Battle = null;
            WorldManager.Instance.StopHero();
            WorldManager.Instance.TellFight(battle);
            return;
        }
        if (!_isPlaying || places.Count == 0 || !hero.IsAlive())
            return;
        var point = new Vector2(hero.Position.X, hero.Position.Z);
        _here.Clear();
        foreach (var place in places)
            if (Vector2.Distance(point, new Vector2(place.x, place.y)) < place.radius)
                _here.Add(place);
        var now = _here.Count switch { 0 => null, 1 => _here[0], var count => _here[(int)MathF.Round(Random.Shared.NextSingle() * (count - 1))] };
        // Between places that overlap the way counts on.
        if (now != _current && _here.Count < 2)
            _walked = 0;
        else if (now is not null && now == _current)
            _walked += Vector2.Distance(_last, point);
        (_current, _last) = (now, point);
        if (now is not null && _walked > now.distance)
            Ask(places.IndexOf(now));
    }

    void Ask(int index)
    {
        _walked = 0;
        if (DeveloperSwitches.TestMode)
            return;
        (_isPlaying, Waiting) = (false, true);
        // The player may have opened a window meanwhile: whoever lies in wait has time until it is closed.
        ServiceRequestAction.requestServer(PveService.tollgate(index), done: static reply => Lifetime.Get<Request>().Battle = reply as GameVideo,
            refused: static _ => { }, ended: () =>
            {
                // Also when the link is lost: he walks on once it is back.
                if (Lifetime.Get<Request>().Battle is null)
                    (_isPlaying, Waiting) = (true, false);
            });
    }

    sealed class Request : IPlayerState
    {
        public bool IsOut;

        /// <summary>Somebody has met the hero, and fights him as soon as nothing else has the player's attention.</summary>
        public GameVideo? Battle;
    }
}
