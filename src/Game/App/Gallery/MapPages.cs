using System.Numerics;

namespace Game.App.Gallery;

/// <summary>A packaged map from where its hero stands.</summary>
abstract class MapPage(string name, string map, Vector3 place, float tilt = 35, float distance = 15) : StagePage(name)
{
    protected override void Build(SceneObject world, Camera camera)
    {
        if (Resources.Load<SceneObject>("Scenes/" + map) is { } template)
            template.Copy(world);
        LookAt(camera, place, tilt, distance);
    }
}

sealed class VillagePage() : MapPage("Map, village by the water", "1340", new Vector3(1, 0, 0));

sealed class HillPage() : MapPage("Map, tea on the hill", "1341", new Vector3(1, 0, -4), tilt: 31);

sealed class WoodPage() : MapPage("Map, pine wood", "1342", new Vector3(-2, 0, 1.5f), distance: 14);

sealed class TerritoryPage() : MapPage("Map, guild territory", "1343", new Vector3(0, 0, 1));

sealed class BattleStagePage() : MapPage("Map, battle stage", "BattleScene_11", new Vector3(0, 0.8f, 0), tilt: 17, distance: 8);

sealed class WoodStagePage() : MapPage("Map, battle stage in the wood", "BattleScene_12", new Vector3(0, 0.8f, 0), tilt: 17, distance: 8);
