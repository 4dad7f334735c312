using System.Numerics;

namespace Game.App.Gallery;

/// <summary>For who makes models: a sheet of tests beside the battle stage, on which the models stand.</summary>
abstract class ModelTestPage(string name, Vector3 middle, float tilt, float distance) : FilePage(name)
{
    protected sealed override void Fill(SceneObject page)
    {
        var camera = StagePage.AddStage(page);
        var world = camera.Node.Parent!;
        StagePage.AddMap(world);
        StagePage.LookAt(camera, middle, tilt, distance);
        Fill(page, world);
    }

    protected abstract void Fill(SceneObject page, SceneObject world);
}
