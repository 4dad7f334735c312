namespace Game.UI;

/// <summary>Shows developers every model that a pet or one of the people has.</summary>
public static class ProxyModelViewerModule
{
    const string NAME = "Prefabs/ModelViewer/ModelViewerContainer";

    public static void Open() => Screens.Open(NAME);

    public static void Close() => ModuleManager.Instance.HideModule(NAME);
}
