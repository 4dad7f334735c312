using System.Numerics;
using Game.Features.Maps;

namespace Game.Features.Hud;

/// <summary>The scene's name in a small pane, with the ways to the maps folded away behind a button. Only the gallery shows one.</summary>
public sealed class MapInfoPaneController : Component
{
    static readonly Vector3 Turned = new(0, 0, 45);

    [FromFile] public Label MapNameLabel;

    /// <summary>Folded in the file.</summary>
    [FromFile] public SceneObject BtnPanel;

    [FromFile] public SceneObject ShowMapInfoButton;

    public void OnSceneChanged(SceneDto scene) => I18nMessagesManager.SetRuntimeLabelText(MapNameLabel, scene.name);

    public void onShowMapBtn()
    {
        BtnPanel.Active = !BtnPanel.Active;
        ShowMapInfoButton.LocalAngles = BtnPanel.Active ? Turned : Vector3.Zero;
    }

    /// <param name="button">One of the panel's, which stand in the order of the window's pages.</param>
    void OnMap(SceneObject button)
    {
        ProxyMapAndScenesModule.CurrTabType = button.SiblingIndex + 1;
        ProxyMapAndScenesModule.Open();
    }
}
