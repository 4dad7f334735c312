/*
 * Turns events of the world, of battles and of missions into story triggers. GameStarts hooks up
 * the handlers, but the trigger table stays empty until PlayerEnters first calls Setup.
 * PlayerLeaves ends what still plays.
 */
using Game.Battle;
using Game.Model;
using Game.Net;
using Game.World;

namespace Game.Story;

/// <summary>The stories that play in the world.</summary>
sealed class StoryFeature : IFeature
{
    /// <summary>What follows a collected thing.</summary>
    const int Gathered = 6;

    static SceneStoryManager Stories => SceneStoryManager.Instance;

    public void GameStarts()
    {
        WorldManager.Instance.Arrived += static (scene, isFirst) =>
        {
            // On a first arrival the story that was broken off goes before the scene's own; the
            // enter trigger follows only if none began. Later arrivals skip the check.
            if (!isFirst || !Stories.CheckLastPlot())
                Stories.TriggerStory(Plot.PlotTriggerType_FirstEnter, scene.id);
            StoryZoneTrigger.Begin();
        };
        WorldManager.Instance.Departed += Stories.Abandon;
        WorldManager.Instance.Gathered += static place => Stories.TriggerStory(Gathered, place);
        BattleManager.Instance.OnBattleResult += static (battle, hasWon) =>
        {
            if (battle is PveGameVideo && BattleManager.TollgateOf(battle) is { } place)
                Stories.TriggerStory(hasWon ? Plot.PlotTriggerType_BattleWin : Plot.PlotTriggerType_BattleFail, place.id);
        };
        var missions = MissionManager.Instance;
        missions.Accepted += static mission => Stories.TriggerStory(Plot.PlotTriggerType_AcceptMission, mission);
        missions.Submitted += static mission => Stories.TriggerStory(Plot.PlotTriggerType_SubmitMission, mission);
        missions.HandedIn += static mission =>
        {
            // Looks for a seen plot with exactly two actions that submits this mission: if it
            // submits 5 and accepts 6, handing in 5 accepts 6. Zero means nothing follows.
            if (Stories.GetStoryAcceptMission(mission) is not 0 and var next)
                MissionManager.Instance.AcceptMission(next);
        };
        Stories.OnPlotFinish += static plot => WorldManager.Instance.GetNpcView()?.OnPlotFinish(plot);
    }

    public void PlayerEnters() => Stories.Setup(PlayerModel.Instance.GetPlayer().playerPlots);

    public void PlayerLeaves()
    {
        Lifetime.Get<OpeningStory>().Stop();
        Stories.ForceDestroy();
    }

}
