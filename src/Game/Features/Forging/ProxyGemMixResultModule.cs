/*
 * Keeps one window for the outcome of gem mixing and passes each result to its controller, doing
 * nothing more when opening yields no controller.
 */
using Game.UI;

namespace Game.Features.Forging;

/// <summary>Opens the summary of many mixes.</summary>
public static class ProxyGemMixResultModule
{
    const int Depth = -50;

    static readonly Screen<GemMixResultController> Window = new("Prefabs/Module/MainView/TabView/TabIntensifyContent/GemMixResultContainer");

    public static void Open(GemAutoMixResultDto dto) => Window.Open(Depth, givesRoom: true)?.Open(dto);

    public static void Close() => Window.Close();
}
