using System.Globalization;
using Game.Assets;

namespace Game.World;

/// <summary>Loads the art of a map in place of the last one, and tells when its ground and when all of it is there.</summary>
public sealed class WorldMapLoader : Component
{
    AsyncOperation? _operation;
    int _load;

    /// <summary>Null before the first map.</summary>
    public static WorldMapLoader? Current => SceneObject.FindAny<WorldMapLoader>();

    /// <summary>Told twice a load: false when the ground is there, true at the end, however it ends.</summary>
    public Action<bool>? loadMapFinish { get; set; }

    /// <summary>From 0 to 1, every frame.</summary>
    public Action<float>? loadLevelProgress { get; set; }

    /// <summary>The last load ended while nobody listened.</summary>
    public bool IsReady { get; private set; }

    public void SetReady(bool ready) => IsReady = ready;

    /// <param name="sceneId">Scenes that share a land tell themselves apart by what stands there.</param>
    public void LoadMap(int mapId, int sceneId = 0)
    {
        var load = ++_load;
        var hasGround = false;
        IsReady = false;
        WorldStage.Current.RemoveLand();
        ResourceLoader.LoadLevelAsync(mapId.ToString(CultureInfo.InvariantCulture), TakeOperation, Finish, build =>
        {
            TakeGround();
            build();
        });

        void TakeOperation(AsyncOperation? operation)
        {
            if (load == _load)
                _operation = operation;
        }

        void TakeGround()
        {
            if (load != _load || hasGround)
                return;
            hasGround = true;
            TakeLand(sceneId > 0 ? sceneId : mapId);
            loadMapFinish?.Invoke(false);
        }

        void Finish()
        {
            TakeGround();
            if (load != _load)
                return;
            _operation = null;
            IsReady = loadMapFinish is null;
            loadMapFinish?.Invoke(true);
        }
    }

    protected override void OnUpdate()
    {
        if (_operation is { } operation)
            loadLevelProgress?.Invoke(operation.Progress);
    }

    static void TakeLand(int sceneId)
    {
        var land = WorldStage.Current.Land = SceneObject.Find("SceneLayer");
        // Taps and feet find the ground by its layer.
        foreach (var ground in land?.GetAllBelow<MeshCollider>() ?? [])
            ground.Node.Layer = Layers.Of("Terrain");
        var landmark = string.Create(CultureInfo.InvariantCulture, $"ArtResources/Land/{sceneId}/landmark");
        if (land is not null && ResourceLoader.IsAssetExist(landmark))
            ResourceLoader.Load<SceneObject>(landmark)?.Copy(land);
    }
}
