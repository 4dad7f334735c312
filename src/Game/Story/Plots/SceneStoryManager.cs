using System.Globalization;
using Game.Model;
using Game.Net;
using Game.UI;
using Game.World;
using Protocol.Stories;

namespace Game.Story;

/// <summary>
/// Knows which stories the player has seen and lets the next one play when its time has come: he enters a scene, takes a
/// mission, wins a battle. Each plays once; test mode is for those that are only shown again.
/// </summary>
public sealed partial class SceneStoryManager
{
    const float FadeTime = 0.6f;

    readonly Dictionary<string, Plot> _plotTriggers = [];
    SceneStoryPlayer? _storyPlayer;
    List<int>? _plots;
    bool _testMode;

    public static SceneStoryManager Instance => Lifetime.Get<SceneStoryManager>();

    /// <summary>A story has been seen, for the first time or again.</summary>
    public event Action<int>? OnPlotFinish;

    static Plot? PlotOf(int id) => DataCache.getDtoByCls<Plot>(id);

    /// <summary>The player has logged in.</summary>
    /// <param name="plots">What he has seen. The list is his record's, so that both grow together.</param>
    public void Setup(List<int> plots)
    {
        _plots = plots;
        _storyPlayer ??= new SceneStoryPlayer();
        _plotTriggers.Clear();
        foreach (var plot in DataCache.getArrayByCls<Plot>() ?? [])
            _plotTriggers.TryAdd(GetTriggerStr(plot.triggerType, plot.triggerParam), plot);
    }

    /// <param name="type">One of Plot.PlotTriggerType_, or that somebody has gathered something.</param>
    public static string GetTriggerStr(int type, int param) => string.Create(CultureInfo.InvariantCulture, $"{type}-{param}");

    public void TriggerStory(int type, int param) => TriggerStory(GetTriggerStr(type, param));

    public void TriggerStory(string trigger)
    {
        if (_plotTriggers.TryGetValue(trigger, out var plot))
            PlayStory(plot.id, testMode: false);
    }

    /// <returns>Whether the story has begun.</returns>
    public bool PlayStory(int storyId, bool testMode)
    {
        if (!testMode && IsPlotFinish(storyId))
            return false;
        _testMode = testMode;
        if (StoryOf(storyId) is not { } info)
        {
            // What nobody can see must not hold up what follows it.
            if (!testMode)
                TellBegun(storyId);
            OnStoryFinishCallBack(storyId);
            return false;
        }
        if (!testMode && GetStoryMapId(info).ToString(CultureInfo.InvariantCulture) != WorldManager.Instance.worldModel?.GetReourceID())
            return false;
        return Play(info, testMode, replayMode: false);
    }

    /// <returns>Whether the story has begun.</returns>
    public bool Play(SceneStoryInfo info, bool testMode, bool replayMode)
    {
        if (!testMode && PlotOf(info.id) is { } plot && ActionsOf(plot) is [(Plot.PlotEndType_SubmitMission, var mission), ..]
            && MissionOf(mission) is null or { status: PlayerMissionDto.PlayerMissionStatus_Acceptable })
            return false;
        if (_storyPlayer?.Play(info, hasNextPlot: false, replayMode, OnStoryFinishCallBack) is not true)
            return false;
        if (!testMode)
            TellBegun(info.id);
        return true;
    }

    /// <summary>Goes back into the story in which the player was when he left the game.</summary>
    /// <returns>False when there was none.</returns>
    public bool CheckLastPlot()
    {
        var player = PlayerModel.Instance.GetPlayer();
        var plot = player.plotId;
        player.plotId = 0;
        return plot > 0 && PlayStory(plot, testMode: false);
    }

    public bool IsPlotFinish(int plotId) => _plots?.Contains(plotId) is true;

    /// <summary>Something else than its story has brought a plot to its end.</summary>
    public void AddFinishPlot(int plotId)
    {
        if (plotId < 1 || IsPlotFinish(plotId))
            return;
        _testMode = false;
        OnStoryFinishCallBack(plotId);
    }

    /// <summary>The map on whose land a story plays.</summary>
    public static int GetStoryMapId(SceneStoryInfo info) =>
        DataCache.getDtoByCls<SceneMap>(info.sceneId) is { sceneResId: > 0 and var land } ? land : info.sceneId;

    /// <summary>Begins the running story anew.</summary>
    public void ReplayStory() => _storyPlayer?.Replay();

    public void StopStory() => _storyPlayer?.Stop();

    /// <summary>The player logs out.</summary>
    public void ForceDestroy()
    {
        _storyPlayer?.ForceDestroy();
        EndReplay();
    }

    public bool IsPlaying => _storyPlayer?.IsPlaying is true;

    public static bool IsStoryPlaying() => UIManager.Instance.UIMode == UIManager.UI_MODES.STORY;

    /// <returns>Null, and a line in the log, when there is none that can be read.</returns>
    static SceneStoryInfo? StoryOf(int id)
    {
        var path = string.Create(CultureInfo.InvariantCulture, $"ConfigFiles/Story/{id}.story");
        return GameStoryUtility.LoadGameStory(path);
    }

    static void TellBegun(int plotId)
    {
        GameDebuger.Log("PlotDoing " + plotId);
        ServiceRequestAction.requestServer(PlotService.doing(plotId));
    }
}
