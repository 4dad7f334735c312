namespace Game.Features.Forging;

/// <summary>Opens the summary of many mixes.</summary>
public static class ProxyGemMixResultModule
{
    public const string NAME = "Prefabs/Module/MainView/TabView/TabIntensifyContent/GemMixResultContainer";
    const int Depth = -50;

    public static SceneObject? Open(GemAutoMixResultDto dto)
    {
        var screen = Screens.Open(NAME, Depth);
        screen?.GetBelow<GemMixResultController>()?.Open(dto);
        return screen;
    }

    public static void Close()
    {
        Screens.Close(NAME);
        UIManager.Instance.ShowJoystick();
    }
}
