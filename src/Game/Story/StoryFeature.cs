using Game.App;

namespace Game.Story;

/// <summary>The stories that play in the world.</summary>
sealed class StoryFeature : IFeature
{
    const int VillagePlot = 1601015, SignBoardPlot = 1101121;

    static SceneStoryManager Stories => SceneStoryManager.Instance;

    public void GameStarts()
    {
        var world = WorldNeighbours.Current;
        world.IsPlotFinished = static plot => Stories.IsPlotFinish(plot);
        world.PlayStory = static plot => Stories.PlayStory(plot, testMode: false);
        world.ResumeStory = static () => Stories.CheckLastPlot();
        world.TriggerStory = Trigger;
        world.MissionAfterStory = static mission => Stories.GetStoryAcceptMission(mission);
        world.LeaveStory = SceneStoryManager.CheckExitStoryMode;
        Neighbours.Current.FinishPlot = static plot => Stories.AddFinishPlot(plot);
        var app = AppNeighbours.Current;
        app.PlayStory = static (plot, whenTold) => Lifetime.Get<OpeningStory>().Play(plot, whenTold);
        Stories.OnPlotFinish += static plot => WorldManager.Instance.GetNpcView()?.OnPlotFinish(plot);
        Stories.OnPlotFinish += ShowBoards;
        Stories.OnPlotFinish += static _ => HudNews.Current.TellOfStory();
    }

    public void PlayerEnters() => Stories.Setup(PlayerModel.Instance.GetPlayer().playerPlots);

    public void PlayerLeaves()
    {
        Lifetime.Get<OpeningStory>().Stop();
        Stories.ForceDestroy();
    }

    static void Trigger(int type, int param)
    {
        Stories.TriggerStory(type, param);
        // The opening leaves the screen to the first story of the world. There may be none.
        if (type == Plot.PlotTriggerType_FirstEnter && SceneStoryManager.IsStoryPlaying() && !Stories.IsPlaying)
            UIManager.Instance.ExitStoryMode();
    }

    /// <summary>A beginner has seen enough to be left to himself.</summary>
    static void ShowBoards(int plot)
    {
        if (plot == VillagePlot)
            AppNeighbours.Current.OpenSignBoard?.Invoke();
        else if (plot == SignBoardPlot)
            ProxyOperatingActivitiesModule.SignInShowing = false;
    }
}
