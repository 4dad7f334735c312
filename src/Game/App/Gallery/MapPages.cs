/*
 * Makes a page for each .glb file in the Scenes folder when Pages is read; the file name without
 * its ending is both title and load path, and a map that does not load leaves an empty world.
 */
using System.Numerics;
using Game.World;

namespace Game.App.Gallery;

/// <summary>Every packaged map.</summary>
sealed class MapPages : IGalleryChapter
{
    public IEnumerable<IGalleryPage> Pages =>
        Directory.EnumerateFiles(Path.Combine(Folders.Content, "Resources", "Scenes"), "*.glb").Select(static file => new MapPage(Path.GetFileNameWithoutExtension(file)));
}

/// <summary>A map from its middle; the keys W, A, S and D lead on.</summary>
sealed class MapPage(string map) : StagePage("Map " + map)
{
    protected override void Build(SceneObject world, Camera camera)
    {
        if (Resources.Load<SceneObject>("Scenes/" + map) is { } template)
            template.Copy(world);
        // The name picks the view: BattleScene_11 is seen low from 8 away, 1340 with LookAt's own
        // tilt of 35 from 15 away.
        if (map.StartsWith("BattleScene_", StringComparison.Ordinal))
            LookAt(camera, new Vector3(0, 0.8f, 0), tilt: 17, distance: 8);
        else
            LookAt(camera, Vector3.Zero);
        camera.Node.Add(new CameraMove { allowInput = true });
    }
}
