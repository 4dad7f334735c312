using Game.Assets;
using Game.Battle;
using Game.Model;
using Game.Net;
using Game.Story;
using Game.UI;
using Game.World;

namespace Game.App;

/// <content>The road of a new player: the title, his hero, a story, a battle and how the story ends.</content>
public sealed partial class AppManager
{
    /// <summary>What stands before the world on this road.</summary>
    SceneObject? _screen;

    /// <summary>The server knows no hero of this player yet, or has not said so.</summary>
    public static bool IsMakingHero => SceneObject.FindAny<AppManager>()?._screen.IsAlive() == true;

    void BeginOpening(bool hasHero)
    {
        WorldManager.GameStartPlotMode = true;
        AudioManager.Instance.StopAll();
        Node.Add(new HidesMainScreen { HidesChat = true });
        if (hasHero)
            TellStory();
        else
            StartRoutine(WelcomeNewPlayer());
    }

    IEnumerator<Wait?> WelcomeNewPlayer()
    {
        Show("Prefabs/App/plot_logo");
        yield return Wait.Seconds(1);
        ScreenFadeInOut.FadeIn(null);
        yield return Wait.Seconds(4);
        UmengAnalyticsHelper.onEvent("角色创建界面");
        if (Show("Prefabs/Module/LoginPrefab/SetRolePanel")?.Get<ChoseRole>() is { } role)
            role.OnCreateFinish = TellStory;
        AudioManager.Instance.FadeTo("music_scenes/music_country_1");
    }

    SceneObject? Show(string path)
    {
        if (_screen.IsAlive())
            _screen.Destroy();
        return _screen = LayerManager.AddScreen(path, LayerManager.Layer_Module);
    }

    void TellStory()
    {
        _screen?.Destroy();
        // Without a battle the story goes on at once.
        Play(Known.Plot.Opening, () => ServiceRequestAction.requestServer(ExampleService.ready(), I18nMessagesManager.gettext("进入战斗"),
            Fight, undo: EndStory, refused: static _ => { }));
    }

    void Fight(GameVideo battle)
    {
        if (battle.AContingent is { } own && PlayerModel.Instance.GetPlayer().hero is { } hero)
            own.style = hero.style;
        BattleManager.Instance.PlayFor(battle, () =>
        {
            UmengAnalyticsHelper.onEvent(I18nMessagesManager.gettext("片头战斗结束"));
            EndStory();
        });
    }

    void EndStory() => Play(Known.Plot.OpeningEnd, () =>
    {
        WorldManager.GameStartPlotMode = false;
        ScreenHold.End(Node);
        StartGame();
    });

    /// <summary>A story that can't be played counts as told.</summary>
    static void Play(int plot, Action whenTold)
    {
        if (!Lifetime.Get<OpeningStory>().Play(plot, End))
            End();

        void End()
        {
            // Said twice it does no harm, and so it is said until it is heard.
            new Inquiry().Ask(PlotService.record(plot), static _ => { });
            UmengAnalyticsHelper.onEvent("游戏剧情_" + plot);
            whenTold();
        }
    }
}
