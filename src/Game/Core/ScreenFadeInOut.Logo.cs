namespace Game.Core;

/// <content>The logo that may be seen before a game begins. Only the gallery shows it.</content>
public sealed partial class ScreenFadeInOut
{
    const string LogoPicture = "ArtResources/Images/LoadingStart/loading_start";

    /// <summary>Seconds until it begins to show, in which it comes and again in which it goes, and between the two.</summary>
    const double LogoDelay = 1, LogoFade = 2, LogoStay = 2;

    (double Start, Action? Callback)? _logoShow;

    /// <summary>Null while there is none.</summary>
    public Texture? Logo { get; private set; }

    public float LogoAlpha { get; private set; }

    /// <summary>Shows the logo for a while.</summary>
    /// <param name="loginFinishCallBack">Called once, when it has gone; at once when there is no picture of it.</param>
    public static void ShowLogo(Action? loginFinishCallBack)
    {
        if (Resources.Load<Texture>(LogoPicture) is { } picture)
        {
            (Current.Logo, Current._logoShow) = (picture, (GameLoop.Current.Clock.RealNow + LogoDelay, loginFinishCallBack));
            return;
        }
        GameDebuger.Log($"Texture : {LogoPicture}is not Exit ");
        loginFinishCallBack?.Invoke();
    }

    /// <summary>Takes the logo away. Whoever waits for its end is called when that would have come.</summary>
    public static void RemoveLogo() => (Current.Logo, Current.LogoAlpha) = (null, 0);

    void StepLogo(double now)
    {
        if (_logoShow is not (var start, var callback))
            return;
        var left = start + LogoFade + LogoStay + LogoFade - now;
        if (Logo is not null)
            LogoAlpha = (float)Math.Clamp(Math.Min(now - start, left) / LogoFade, 0, 1);
        if (left > 0)
            return;
        _logoShow = null;
        RemoveLogo();
        Guard.Run(nameof(ScreenFadeInOut), callback);
    }
}
