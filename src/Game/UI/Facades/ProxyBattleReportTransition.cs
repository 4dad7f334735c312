namespace Game.UI;

/// <summary>The curtain between a battle and its report.</summary>
public static class ProxyBattleReportTransition
{
    const string NAME = "Prefabs/Module/BattleReport/BattleReportTransition";
    const int Depth = -4;

    /// <param name="callBackDestroy">Called when the curtain hides the battle; at once when it is missing.</param>
    public static void Open(Action callBackDestroy)
    {
        if (Screens.Open(NAME, Depth)?.GetBelow<IBattleReportTransition>() is { } curtain)
            curtain.Dotransition(callBackDestroy);
        else
            callBackDestroy();
    }

    public static void Close() => Screens.Close(NAME);
}

interface IBattleReportTransition
{
    void Dotransition(Action backDestroy);
}
