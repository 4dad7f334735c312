namespace Game.App.Gallery;

/// <summary>The sheet between two scenes, closed.</summary>
sealed class FadePage : IGalleryPage
{
    public string Name => "Fade";

    public void Build(SceneObject parent)
    {
        parent.Add<Opener>();
        ScreenFadeInOut.FadeOut(null, I18nMessagesManager.gettext("进入战斗"), 0.3f);
    }

    sealed class Opener : Component
    {
        protected override void OnDestroyed() => ScreenFadeInOut.FadeInAtOnce();
    }
}
