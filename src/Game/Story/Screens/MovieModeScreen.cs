namespace Game.Story;

/// <summary>The bars above and below a story that is told like a film.</summary>
static class MovieModeScreen
{
    public const string NAME = "Prefabs/window/MovieModeScreen";

    public static void Show() => Screens.Open(NAME, LayerManager.Layer_MovieModeScreen);

    public static void DestroyIt() => Screens.Close(NAME);
}
