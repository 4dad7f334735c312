using System.Numerics;
using Game.UI;
using Game.World;

namespace Game.Battle;

/// <summary>Something on the interface that rises over a point of the stage, and then is gone.</summary>
public abstract class RisingWidget : Component
{
    /// <summary>What rises; the node itself stays over the point.</summary>
    [FromFile] public SceneObject Body;

    protected void Rise(SceneObject target, float from, float to, float seconds)
    {
        if (LayerManager.getWorldCamera() is not { } scene || LayerManager.getUICamera() is not { } overlay)
        {
            Node.Destroy();
            return;
        }
        Node.Add<Follower>().Follow(target, scene, overlay);
        Body.LocalPosition = Body.LocalPosition with { Y = from };
        PositionTween.Begin(Body, seconds, new Vector3(0, to, Body.LocalPosition.Z)).WhenFinished = Node.Destroy;
    }
}
