using Game.UI;
using Game.World;

namespace Game.Features.Developers;

/// <summary>Gives the tool a camera of its own, which can take the place of the one through which the battle is seen.</summary>
public sealed class BattleCameraEditController : Component
{
    [FromFile] public SceneObject editCameraObj;

    /// <summary>Looks through the tool's camera, or through the battle's again.</summary>
    public void OnFreeView(bool isFree)
    {
        editCameraObj.Active = isFree;
        Look(isFree);
    }

    protected override void OnCreated()
    {
        editCameraObj.Get<Camera>()!.LayerMask = ~Layers.Mask("UILayer", "CustomOverlay");
        Node.Get<BattleCameraController>()!.setCamera(editCameraObj, new CameraConfigInfo { tiltAngle = 90, distance = 50 });
    }

    /// <summary>The tool is closed.</summary>
    protected override void OnDisabled() => Look(false);

    protected override void OnEnabled() => Look(editCameraObj.Active);

    /// <summary>From far away there is nothing but fog.</summary>
    static void Look(bool isFree)
    {
        LayerManager.getWorldCamera()?.Enabled = !isFree;
        SceneLook.Current.Fog = !isFree;
    }
}
