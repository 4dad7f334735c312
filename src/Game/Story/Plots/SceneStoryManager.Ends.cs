using Game.Battle;
using Game.Net;
using Game.World;

namespace Game.Story;

/// <content>What a story leads to.</content>
public sealed partial class SceneStoryManager
{
    /// <summary>The mission that a story which has been seen puts behind another one; 0 for none.</summary>
    public int GetStoryAcceptMission(int missionId)
    {
        foreach (var id in _plots ?? [])
            if (PlotOf(id) is { } plot && ActionsOf(plot).Count == 2 && GetPlotParam(plot, Plot.PlotEndType_SubmitMission) == missionId)
                return GetPlotParam(plot, Plot.PlotEndType_AcceptMission);
        return 0;
    }

    /// <summary>What the plot's end does of a kind is done with this; 0 when it does no such thing.</summary>
    public static int GetPlotParam(Plot plot, int type) => plot.type.IndexOf(type) is >= 0 and var place ? plot.param.ElementAtOrDefault(place) : 0;

    static PlayerMissionDto? MissionOf(int id) => MissionManager.Instance.model.GetPlayerMissionDto(id);

    static List<(int Kind, int Param)> ActionsOf(Plot plot) => [.. plot.type.Zip(plot.param).Where(static action => action.Second != 0)];

    void OnStoryFinishCallBack(int plotId)
    {
        if (_testMode)
        {
            OnPlotFinish?.Invoke(plotId);
            return;
        }
        _plots?.Add(plotId);
        ServiceRequestAction.requestServer(PlotService.record(plotId));
        GameDebuger.Log("PlotRecord " + plotId);
        if (OnPlotFinish is { } listeners)
        {
            UmengAnalyticsHelper.onEvent(I18nMessagesManager.gettext("游戏剧情_") + plotId);
            listeners(plotId);
        }
        if (PlotOf(plotId) is not { } plot)
        {
            Log.Error("Plot is null,id = " + plotId);
            return;
        }
        switch (ActionsOf(plot))
        {
            case [_, _]: DoStoryPlotEnd(plot); break;
            case [var (kind, param)]: DoStoryFinishAction(kind, param); break;
        }
        if (string.IsNullOrEmpty(plot.plotScene))
            return;
        // It stays dark until the next land's picture is there, or the one that is left would show up again.
        ScreenFadeInOut.FadeOut(null, fadeSpeed: FadeTime);
        ServiceRequestAction.requestServer(SceneService.plot(plotId), done: static scene => WorldManager.Instance.EnterWithSceneDto(scene, -1),
            ended: static () =>
            {
                if (!SceneChangeEffect.IsShown)
                    ScreenFadeInOut.FadeIn(null, FadeTime);
            });
    }

    static void DoStoryFinishAction(int kind, int param)
    {
        switch (kind)
        {
            case Plot.PlotEndType_SubmitMission when MissionOf(param) is { } mission:
                MissionManager.Instance.SubmitMission(mission);
                break;
            case Plot.PlotEndType_AcceptMission when MissionOf(param) is { } mission:
                MissionManager.Instance.AcceptMission(mission);
                break;
            case Plot.PlotEndType_AcceptMission:
                MissionManager.Instance.AcceptMission(param);
                break;
            case Plot.PlotEndType_Battle:
                ServiceRequestAction.requestServer(PlotService.ready(param), I18nMessagesManager.gettext("进入战斗"),
                    static battle => BattleManager.Instance.PlayBattle(battle), refused: TipManager.ShowError);
                break;
        }
    }

    /// <summary>One mission ends and the next begins, in one step of the server's.</summary>
    static void DoStoryPlotEnd(Plot plot) => ServiceRequestAction.requestServer(PlotService.end(plot.id), I18nMessagesManager.gettext("提交任务"), outcome =>
    {
        if (MissionOf(GetPlotParam(plot, Plot.PlotEndType_SubmitMission)) is { } mission)
            MissionManager.Instance.SubmitMissionSuccessed(mission, outcome.submitMissionReward, outcome.acceptMission);
    }, refused: TipManager.ShowError);
}
