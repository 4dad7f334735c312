using Game.Assets;
using Game.Model;

namespace Game.App;

/// <summary>Ends an opening film, by its button or with the film itself, and goes on to the login. No scene of this client has one.</summary>
public sealed class OpenAnimationController : Component
{
    const string SceneAfterLogin = "GameScene", PlotStarPass = "PlotStarPass";

    /// <summary>Seconds that the film takes.</summary>
    const double Length = 115;

    [FromFile] public SceneObject? CloseButton;

    protected override void OnStart()
    {
        CallLater(ClickClose, Length);
        ScreenFadeInOut.FadeIn(null);
        ScreenFadeInOut.RemoveLogo();
        AudioManager.Instance.StopMusic();
        // Players see all of it once.
        if (Version.Release && Preferences.GetText(PlotStarPass) != "true" && GameRules.GetStaticConfigValue(QVStaticConfigs.TITLES_SKIP, 0) == 0)
            CloseButton?.Active = false;
    }

    void ClickClose()
    {
        CancelCalls();
        CloseButton?.Active = false;
        Preferences.Set(PlotStarPass, "true");
        ScreenFadeInOut.FadeOut(static () => ResourceLoader.LoadLevelAsync(SceneAfterLogin), I18nMessagesManager.gettext("公元前·一零四四年 夏至"));
    }
}
