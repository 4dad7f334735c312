using Game.UI;

namespace Game.Battle;

/// <summary>The curtain between a battle and its report.</summary>
public static class ProxyBattleReportTransition
{
    const int Depth = -4;

    static readonly Screen<BattleReportTransition> Curtain = new("Prefabs/Module/BattleReport/BattleReportTransition");

    /// <param name="callBackDestroy">Called when the curtain hides the battle; at once when it is missing.</param>
    public static void Open(Action callBackDestroy)
    {
        if (Curtain.Open(Depth) is { } curtain)
            curtain.Dotransition(callBackDestroy);
        else
            callBackDestroy();
    }

    public static void Close() => Curtain.Close();
}
