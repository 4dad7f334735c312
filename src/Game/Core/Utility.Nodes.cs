using System.Numerics;

namespace Game.Core;

public static partial class Utility
{
    /// <summary>Lays the mounting point of a model's shadow flat on the ground below it; others stay as they are.</summary>
    public static void ResetPetMountRotation(SceneObject go, SceneObject mountTransform)
    {
        if (mountTransform.Name != "Mount_Shadow")
            return;
        mountTransform.Position = go.ToWorld(go.ToLocal(mountTransform.Position) with { Y = 0 });
        mountTransform.LocalRotation = Quaternion.Identity;
    }

    /// <summary>Puts a spawned object below another, at its origin and on its layer.</summary>
    /// <returns>False when one of them is gone.</returns>
    public static bool AddPoolChild(SceneObject? parent, SceneObject? go)
    {
        if (!parent.IsAlive() || !go.IsAlive())
            return false;
        go.SetParent(parent, keepWorldPlace: false);
        go.LocalPosition = Vector3.Zero;
        go.LocalRotation = Quaternion.Identity;
        go.LocalScale = Vector3.One;
        go.SetLayerBelow(parent.Layer);
        return true;
    }

    /// <summary>Lays a soft shadow under a unit of the world.</summary>
    /// <param name="caster">The part of him that it follows, if he doesn't stand.</param>
    public static void SetPetShadow(SceneObject go, float girth, SceneObject? caster = null)
    {
        var shadow = (go.FindBelow("Mount_Shadow") ?? go).GetOrAdd<BlobShadow>();
        (shadow.Girth, shadow.Caster) = (girth, caster);
    }
}
