using System.Numerics;
using Game.Model;
using Game.UI;

namespace Game.World;

/// <summary>Lets the hero hunt by himself: he walks from one place of the map to the next where monsters can be met.</summary>
public sealed class PlayerAutoFighting : Component
{
    int _areaIndex;

    static List<RandomTollgateInfo>? Places => WorldManager.Instance.worldModel?.randomTollgateInfo;

    protected override void OnCreated()
    {
        PlayerModel.Instance.OnPlayerAutoHangUp += OnPlayerAutoHangUp;
        PlayerModel.Instance.OnPlayerPauseAutoHangUp += Pause;
    }

    protected override void OnDestroyed()
    {
        PlayerModel.Instance.OnPlayerAutoHangUp -= OnPlayerAutoHangUp;
        PlayerModel.Instance.OnPlayerPauseAutoHangUp -= Pause;
    }

    void OnPlayerAutoHangUp(bool isAutoHangUp)
    {
        if (isAutoHangUp && Places is [_, ..])
        {
            if (!IsCallPending(nameof(Run)))
                CallLater(Run, 0, 1);
            return;
        }
        Pause();
        _areaIndex = 0;
    }

    /// <summary>When he goes on, it is with the next place.</summary>
    void Pause()
    {
        if (!IsCallPending(nameof(Run)))
            return;
        CancelCalls();
        WorldManager.Instance.GiveUpWay();
        Node.Get<PlayerView>()?.StopAndIdle();
    }

    void Run()
    {
        if (UIManager.Instance.UIMode != UIManager.UI_MODES.WORLD || Node.Get<PlayerView>() is not { } hero || !hero.IsStop() || Places is not [_, ..] places)
            return;
        var place = places[_areaIndex++ % places.Count];
        var (x, z) = (place.x + place.radius * Random.Shared.NextSingle(), place.y + place.radius * Random.Shared.NextSingle());
        hero.WalkToPoint(SceneGround.GetSceneStandPosition(new Vector3(x, 0, z)));
    }
}
