/*
 * Shows three transitions that cover the whole screen: the closed sheet, the logo and a story on
 * black. The sheet and the logo are run by static calls to ScreenFadeInOut that are given no
 * parent, so a small component under the page ends them from its OnDestroyed. The story is a
 * prefab placed under the page itself.
 */
using Game.Assets;
using Game.UI;

namespace Game.App.Gallery;

/// <summary>The sheet between two scenes, closed.</summary>
sealed class FadePage : IGalleryPage
{
    public string Name => "Fade";

    public void Build(SceneObject parent)
    {
        // Added for its OnDestroyed alone, which opens the sheet when the page goes.
        parent.Add<Opener>();
        ScreenFadeInOut.FadeOut(null, I18nMessagesManager.gettext("进入战斗"), 0.3f);
    }

    sealed class Opener : Component
    {
        protected override void OnDestroyed() => ScreenFadeInOut.FadeInAtOnce();
    }
}

/// <summary>The logo, which comes and goes over and over.</summary>
sealed class LogoPage : IGalleryPage
{
    public string Name => "Fade, the logo";

    public bool FillsScreen => true;

    public int FramesUnseen => 4 * GameLoop.FramesPerSecond;

    public void Build(SceneObject parent) => parent.Add<Replay>();

    sealed class Replay : Component
    {
        protected override void OnStart() => ScreenFadeInOut.ShowLogo(GoOn);

        protected override void OnDestroyed() => ScreenFadeInOut.RemoveLogo();

        /// <summary>Later: without its picture the logo is over at once.</summary>
        void GoOn()
        {
            // The logo can end after the page has gone, and then nothing may be scheduled. While
            // the page lives, OnStart hands GoOn over again, which closes the loop.
            if (this.IsAlive())
                CallLater(OnStart, 1);
        }
    }
}

/// <summary>A story on black, while its lines rise.</summary>
sealed class ProloguePage : IGalleryPage
{
    public string Name => "Fade, a story";

    public bool FillsScreen => true;

    public void Build(SceneObject parent)
    {
        var screen = parent.AddChild(ResourcePoolManager.Instance.SpawnUIPrefab("Prefabs/CharacterLoadBeforeChoseRole/CharacterLoadBeforeChoseRole")!);
        screen.LocalPosition = new System.Numerics.Vector3(0, 0, -5);
        screen.Get<CharacterLoadBeforeChoseRole>()!.SetData(
            "上古之时，山川有灵，草木能言。\n人与妖灵同饮一江水，同望一轮月。\n\n后来天裂西北，洪水九年不退，妖灵失了归处，人也失了旧友。\n\n有少年以墨为契、以心为印，请一只小狐替他看守渡口。\n这便是第一枚契印。\n\n千年之后，印在你的掌心醒了过来。",
            null, 1, 20);
    }
}
