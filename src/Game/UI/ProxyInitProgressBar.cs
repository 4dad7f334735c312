namespace Game.UI;

/// <summary>A bar that fills while the hero does something, such as picking herbs.</summary>
public static class ProxyInitProgressBar
{
    static readonly Screen<NewProgressBar> Bar = new("Prefabs/Module/NewProgressBar/NewProgressBar");

    /// <param name="waitTime">Seconds until the bar is full.</param>
    public static void Open(float waitTime, string collectionContent, Action doAfterReadBar) =>
        Bar.Open(LayerManager.Layer_UI_EFFECT, givesRoom: true)?.InitSlider(waitTime, collectionContent, doAfterReadBar);

    public static void Close() => Bar.Close();
}
