using Game.UI;

namespace Game.Story;

/// <summary>The bars above and below a story that is told like a film.</summary>
static class MovieModeScreen
{
    static readonly Screen<Anchor> Bars = new("Prefabs/window/MovieModeScreen");

    public static void Show() => Bars.Open(LayerManager.Layer_MovieModeScreen);

    public static void DestroyIt() => Bars.Close();
}
