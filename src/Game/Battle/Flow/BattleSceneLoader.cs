using Game.Assets;
using Game.World;

namespace Game.Battle;

/// <summary>Loads a battle's map, and calls back in any case.</summary>
public sealed class BattleSceneLoader : Component
{
    /// <summary>Seconds after which a battle begins without its map. The game stands still meanwhile, so they are real ones.</summary>
    const int SCENE_LOAD_TIMEOUT = 30;

    Action? _loadMapFinish;
    Routine? _timeout;
    int _load;

    public static BattleSceneLoader Instance => SceneObject.FindAny<BattleSceneLoader>()
        ?? new SceneObject("_BattleSceneLoader") { SurvivesSceneLoads = true }.Add<BattleSceneLoader>();

    /// <summary>The ground and all that stands on it, once it is loaded.</summary>
    public static SceneObject? Stage => SceneObject.Find("BattleStage");

    /// <param name="finish">Called once, with the map or without.</param>
    public void LoadScene(string sceneName, Action finish)
    {
        var load = ++_load;
        _loadMapFinish = finish;
        StopRoutine(_timeout);
        _timeout = StartRoutine(CallInTime(sceneName));
        if (WorldManager.KeepSceneMode || WorldManager.GameStartPlotMode)
            ResourceLoader.LoadLevelAdditiveAsync(sceneName, sceneLoadFinishCallBack: Finish);
        else
            ResourceLoader.LoadLevelAsync(sceneName, sceneLoadFinishCallBack: Finish);

        void Finish()
        {
            if (load == _load && _loadMapFinish is not null)
            {
                TakeStage();
                End();
            }
            else if (Stage is { Parent: null } late)
                late.Destroy(); // for a battle that has begun without it, or is over
        }
    }

    /// <summary>The battle that waited for its map is called off.</summary>
    public void Forget()
    {
        StopRoutine(_timeout);
        _loadMapFinish = null;
    }

    IEnumerator<Wait?> CallInTime(string sceneName)
    {
        yield return Wait.RealSeconds(SCENE_LOAD_TIMEOUT);
        Log.Error($"BattleSceneLoader: 场景加载超时(>{SCENE_LOAD_TIMEOUT}s)，sceneName={sceneName}，强制触发 loadMapFinish");
        End();
    }

    /// <summary>Taps find the ground by its layer, and the map goes with the battle.</summary>
    static void TakeStage()
    {
        if (Stage is not { } stage)
            return;
        foreach (var ground in stage.GetAllBelow<MeshCollider>(withInactive: false))
            ground.Node.Layer = Layers.Of("Terrain");
        if (stage.Parent is null)
            stage.SetParent(BattleManager.Instance.Layer);
        stage.Active = true;
    }

    void End()
    {
        StopRoutine(_timeout);
        var finish = _loadMapFinish;
        _loadMapFinish = null;
        finish?.Invoke();
    }
}
