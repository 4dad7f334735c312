namespace Game.UI;

/// <summary>A bar that fills while the hero does something, such as picking herbs.</summary>
public static class ProxyInitProgressBar
{
    const string NAME = "Prefabs/Module/NewProgressBar/NewProgressBar";

    /// <param name="waitTime">Seconds until the bar is full.</param>
    public static void Open(float waitTime, string collectionContent, Action doAfterReadBar) =>
        Screens.Open(NAME, LayerManager.Layer_UI_EFFECT)?.GetBelow<INewProgressBar>()?.InitSlider(waitTime, collectionContent, doAfterReadBar);

    public static void Close() => Screens.Close(NAME);
}

interface INewProgressBar
{
    void InitSlider(float waitTime, string collectionContent, Action doAfterReader);
}
