using Game.UI;

namespace Game.Features.Developers;

/// <summary>Shows developers every model that a pet or one of the people has.</summary>
public static class ProxyModelViewerModule
{
    static readonly Screen<ModelViewerController> Viewer = new("Prefabs/ModelViewer/ModelViewerContainer");

    public static void Open() => Viewer.Open();

    public static void Close() => Viewer.Hide();
}
