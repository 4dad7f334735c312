using System.Numerics;
using Game.Model;
using Game.UI;

namespace Game.World;

/// <summary>Lets the hero hunt by himself: he walks from one place of the map to the next where monsters can be met.</summary>
public sealed class PlayerAutoFighting : Component
{
    const int Tries = 5;

    int _areaIndex;

    static List<RandomTollgateInfo>? Places => WorldManager.Instance.worldModel?.randomTollgateInfo;

    /// <summary>Null while he walks or fights.</summary>
    PlayerView? WaitingHero => UIManager.Instance.UIMode == UIManager.UI_MODES.WORLD && Node.Get<PlayerView>() is { } hero && hero.IsStop() ? hero : null;

    /// <summary>
    /// Sends him to a point all around the middle of the next place, and only where he can walk. Nothing in this client does: the
    /// hero hunts by <see cref="Run"/>.
    /// </summary>
    public void Runnew()
    {
        if (WaitingHero is not { } hero)
            return;
        if (Places is not [_, ..] places)
        {
            Log.Error("randomTollgateInfo 列表为空，无法生成挂机位置！");
            return;
        }
        var index = _areaIndex++ % places.Count;
        var place = places[index];
        for (var i = 1; i <= Tries; i++)
        {
            var (x, z) = (place.x + place.radius * Spread(), place.y + place.radius * Spread());
            var point = SceneGround.GetSceneStandPosition(new Vector3(x, 0, z));
            if (IsPositionOnNavMesh(point))
            {
                GameDebuger.Log($"生成有效挂机位置：{point}");
                GameDebuger.Log("挂机中·····run");
                hero.WalkToPoint(point);
                return;
            }
            Log.Warning($"第 {i} 次重试生成位置：{point} 不在导航网格上");
        }
        Log.Error($"当前区域（index：{index}）重试 {Tries} 次仍未找到有效导航点，跳过本次寻路");

        static float Spread() => 2 * Random.Shared.NextSingle() - 1;
    }

    static bool IsPositionOnNavMesh(Vector3 position) => Navigation.Nearest(position, 1, out _);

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
        if (WaitingHero is not { } hero || Places is not [_, ..] places)
            return;
        var place = places[_areaIndex++ % places.Count];
        var (x, z) = (place.x + place.radius * Random.Shared.NextSingle(), place.y + place.radius * Random.Shared.NextSingle());
        hero.WalkToPoint(SceneGround.GetSceneStandPosition(new Vector3(x, 0, z)));
    }
}
