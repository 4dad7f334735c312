using System.Numerics;
using Game.World;

namespace Game.App.Gallery;

/// <summary>A packaged map from where its hero stands; the keys W, A, S and D lead on.</summary>
abstract class MapPage(string name, string map, Vector3 place, float tilt = 35, float distance = 15) : StagePage(name)
{
    protected override void Build(SceneObject world, Camera camera)
    {
        if (Resources.Load<SceneObject>("Scenes/" + map) is { } template)
            template.Copy(world);
        LookAt(camera, place, tilt, distance);
        camera.Node.Add(new CameraMove { allowInput = true });
    }
}

sealed class VillagePage() : MapPage("Map, village by the water", "1340", new Vector3(1, 0, 0));

sealed class HillPage() : MapPage("Map, tea on the hill", "1341", new Vector3(1, 0, -4), tilt: 31);

sealed class WoodPage() : MapPage("Map, pine wood", "1342", new Vector3(-2, 0, 1.5f), distance: 14);

sealed class TerritoryPage() : MapPage("Map, guild territory", "1343", new Vector3(0, 0, 1));

sealed class BlossomValleyPage() : MapPage("Map, valley of blossoms", "10101", new Vector3(0, 0, -5), tilt: 33);

sealed class StoneCourtPage() : MapPage("Map, court of stones", "10102", new Vector3(0, 0, -1), tilt: 34);

sealed class LedgePage() : MapPage("Map, ledge in the mountains", "10281", new Vector3(0, 0, -3), tilt: 27);

sealed class BambooMazePage() : MapPage("Map, bamboo maze", "1710", new Vector3(-2, 0, 0));

sealed class LairPage() : MapPage("Map, lair of the world's boss", "1600", new Vector3(0, 0, -6), tilt: 33, distance: 17);

sealed class BattleStagePage() : MapPage("Map, battle stage", "BattleScene_11", new Vector3(0, 0.8f, 0), tilt: 17, distance: 8);

sealed class WoodStagePage() : MapPage("Map, battle stage in the wood", "BattleScene_12", new Vector3(0, 0.8f, 0), tilt: 17, distance: 8);
