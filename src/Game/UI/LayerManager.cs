using System.Numerics;
using Game.Assets;

namespace Game.UI;

/// <summary>
/// The layer of the running scene on which all screens stand, and how near to the viewer each kind of them does: the
/// lower, the nearer.
/// </summary>
public static class LayerManager
{
    public const int Layer_Module = -10;
    public const int Layer_Chat = -15;
    public const int Layer_SubModule = -23;
    public const int Layer_ThreeModule = -25;
    public const int Layer_UI_EFFECT = -30;
    public const int Layer_FourModule = -40;
    public const int Layer_Dialogue = -50;
    public const int Layer_GuideAnchor = -60;
    public const int Layer_MissonTips = -68;
    public const int Layer_SceneChangeEffect = -69;
    public const int Layer_FadeInOut = -70;
    public const int Layer_PetGet = -74;
    public const int Layer_HUD = -80;
    public const int Layer_StoryBlackScreen = -87;
    public const int Layer_StoryTipWindow = -88;
    public const int Layer_MovieModeScreen = -89;
    public const int Layer_ResquestLoadingTip = -90;
    public const int Layer_Window = -100;
    public const int Layer_StoryExitButton = -110;

    /// <summary>The node that carries the interface's camera and is the parent of all screens.</summary>
    public static SceneObject? getUILayer() => SceneObject.Find("UILayer/Camera");

    public static Camera? getUICamera() => getUILayer()?.Get<Camera>();

    /// <summary>Puts a new copy of a packaged screen on the interface's layer.</summary>
    /// <returns>Null, and a line in the log, when there is no such screen.</returns>
    public static SceneObject? AddScreen(string path, int depth)
    {
        if (getUILayer() is not { } layer)
        {
            Log.Warning($"No interface layer for {path}");
            return null;
        }
        if (ResourcePoolManager.Instance.SpawnUIPrefab(path) is not { } template)
            return null;
        var screen = layer.AddChild(template);
        screen.LocalPosition = new Vector3(0, 0, depth);
        return screen;
    }
}
