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
}
