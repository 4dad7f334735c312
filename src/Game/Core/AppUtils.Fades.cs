namespace Game.Core;

public static partial class AppUtils
{
    /// <inheritdoc cref="ScreenFadeInOut.FadeIn"/>
    public static void FadeIn(Action? callback, float fadeSpeed = 1) => ScreenFadeInOut.FadeIn(callback, fadeSpeed);

    /// <inheritdoc cref="ScreenFadeInOut.FadeOut"/>
    public static void FadeOut(Action? callback, string tip = "", float fadeSpeed = 1) => ScreenFadeInOut.FadeOut(callback, tip, fadeSpeed);
}
