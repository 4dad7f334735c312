using Game.Assets;
using Game.Battle;
using Game.Fx;
using Game.UI;
using Game.World;
using Protocol.Stories;

namespace Game.Story;

/// <summary>
/// Plays one story on the land that is shown. It takes the world and the interface away from the player, lets happen what
/// the story holds for each second, and gives everything back.
/// </summary>
public sealed partial class SceneStoryPlayer
{
    /// <summary>Three months lie between it and what follows. It is among no sample rows.</summary>
    const int ChapterPlot = 1601012;

    /// <summary>What turns black so near to the end stays so.</summary>
    const int LastSeconds = 3;

    const float FadeTime = 0.6f, ChapterTime = 2;

    /// <summary>As dark as this the screen need not be covered first: another story has just ended.</summary>
    const float Dark = 0.5f;

    readonly RepeatTimer _timer = TimerManager.GetTimer(nameof(SceneStoryPlayer));
    Action<int>? _finishFunc;
    CameraConfigInfo? _origCameraConfigInfo;
    SceneStoryInfo? _sceneStoryInfo;
    Plot? _plot;
    IDisposable? _lock;
    int _currentTime = -1;

    /// <summary>Grows with each beginning and end, so that a fade knows whether it still matters.</summary>
    int _round;
    bool _isPlaying, _hasNextPlot, _replayMode;

    public SceneStoryPlayer() => _timer.Setup(1, Tick);

    /// <summary>From an accepted beginning on until it is time to cover the end.</summary>
    public bool IsPlaying => _isPlaying;

    static CameraController? Camera => LayerManager.getWorldCamera()?.Node.Get<CameraController>();

    /// <param name="hasNextPlot">The screen stays black at the end, for what comes next.</param>
    /// <param name="replayMode">The player may begin the story anew.</param>
    /// <param name="finishFunc">Gets the plot when everything is as it was.</param>
    /// <returns>False when it can't begin now; then nothing has changed.</returns>
    public bool Play(SceneStoryInfo? info, bool hasNextPlot, bool replayMode, Action<int>? finishFunc)
    {
        if (Obstacle(info) is { } obstacle)
        {
            GameDebuger.Log(obstacle);
            return false;
        }
        FreeScreen();
        _sceneStoryInfo = info;
        _isPlaying = true;
        _hasNextPlot = hasNextPlot;
        _replayMode = replayMode;
        (_currentTime, _finishFunc) = (-1, finishFunc);
        _previewNpcList.Clear();
        LayerManager.getCamPrivot()?.Get<CameraMove>()?.UpdateNow();
        _origCameraConfigInfo = Camera?.camInfo;
        UIManager.Instance.UIMode = UIManager.UI_MODES.STORY;
        GameDebuger.Log("SceneStoryPlayer PlayPlotId=" + info!.id);
        var round = ++_round;
        // On a new map its picture is the cover.
        if (SceneChangeEffect.CallWhenOver(() => Begin(round)))
            return true;
        if (info.id == Known.Plot.Village || ScreenFadeInOut.Current.Alpha > Dark)
            Begin(round);
        else
            ScreenFadeInOut.FadeOut(() => Begin(round), "", FadeTime);
        return true;
    }

    /// <summary>Ends the story: it has come to its end, or the player has seen enough.</summary>
    public void Stop()
    {
        if (!_isPlaying)
            return;
        CloseLines();
        _previewNpcList.ForEach(static npc => npc.FallSilent());
        StoryBlackScreen.blackScreen?.Pause();
        PreviewStop();
        var round = ++_round;
        if (_plot!.id == ChapterPlot)
        {
            // The words would stand behind it.
            StoryBlackScreen.blackScreen?.GoAfter(ChapterTime);
            ScreenFadeInOut.FadeOut(() => End(round), I18nMessagesManager.gettext("公元前·一零四四年 秋分\n【三个月后】"), ChapterTime, finishDelayTime: ChapterTime);
        }
        else
            ScreenFadeInOut.FadeOut(() => End(round), "", FadeTime);
    }

    public void Replay()
    {
        if (!_isPlaying)
            return;
        CloseScreens();
        ClearNpcs();
        ClearEffects();
        _currentTime = -1;
        _timer.Play();
    }

    /// <summary>Takes everything away at once and calls nobody back: the player logs out.</summary>
    public void ForceDestroy()
    {
        _round++;
        CloseScreens();
        PreviewStop();
        Clear();
        _lock?.Dispose();
    }

    /// <summary>The land is about to go, and how it was looked at means nothing on the next one.</summary>
    public void ForgetView() => _origCameraConfigInfo = null;

    public void PreviewStop()
    {
        if (!_isPlaying)
            return;
        _isPlaying = false;
        _timer.Stop();
        _sceneStoryInfo = null;
    }

    /// <summary>The story waits for the player.</summary>
    public void StopTime()
    {
        if (!_timer.isPlaying)
            return;
        _timer.Stop();
        StoryBlackScreen.blackScreen?.Pause();
    }

    /// <summary>It goes on with the next second.</summary>
    public void PlayTime()
    {
        if (!_isPlaying || _timer.isPlaying)
            return;
        _timer.Play();
        StoryBlackScreen.blackScreen?.Play();
    }

    string? Obstacle(SceneStoryInfo? info) =>
        !_timer.IsAlive() ? " the timer is null !!! "
        : _isPlaying ? " the storyplayer is playing !!! "
        : info is null ? " the SceneStoryInfo is null !!! "
        : UIManager.UILOCK ? " UIManager.UILOCK == true: " + UIManager.Instance.Lock
        : RandomTollgateTrigger.Waiting ? " RandomTollgateTrigger.Waiting == true"
        : (_plot = DataCache.getDtoByCls<Plot>(info.id)) is null ? $"Plot is null,id = {info.id}"
        : null;

    void FreeScreen()
    {
        _lock = UIManager.Instance.Lock.Take(nameof(SceneStoryPlayer));
        UIManager.Instance.CloseOtherModule();
        WorldManager.Instance.GiveUpWay();
        WorldManager.Instance.StopHero();
    }

    /// <summary>Nothing can be seen: the scene is set.</summary>
    void Begin(int round)
    {
        if (round != _round)
            return;
        ScreenFadeInOut.FadeIn(null, FadeTime);
        UIManager.Instance.EnterStoryMode();
        WeatherController.Instance?.IgnoreWeather(_sceneStoryInfo!.isOverPassWeather);
        if (!Version.Release || _plot!.ignoreable)
            StoryExit.Show(_replayMode);
        EffectManager.Instance.Setup(LayerManager.getStoryLayer());
        _timer.Play();
        if (_sceneStoryInfo!.movieMode)
            MovieModeScreen.Show();
    }

    void Tick()
    {
        _currentTime++;
        if (_sceneStoryInfo is not { } story)
            return;
        for (int i = 0, count = story.insts.Count; i < count; i++)
        {
            var inst = story.insts[i];
            if (inst.startTime != _currentTime)
                continue;
            Guard.Run(nameof(SceneStoryPlayer), () => InstPlayerFactory.CreateInstPlayer(inst)?.Play(this, inst));
        }
        if (_currentTime >= story.totalTime)
            Stop();
    }

    /// <summary>The screen is black again.</summary>
    void End(int round)
    {
        if (round != _round)
            return;
        _lock?.Dispose();
        Clear();
        StoryBlackScreen.DestroyIt();
        if (_origCameraConfigInfo is { } view)
            Camera?.Show(view);
        if (_plot!.id != Known.Plot.OpeningEnd && !_hasNextPlot)
        {
            ScreenFadeInOut.FadeIn(null, FadeTime);
            UIManager.Instance.ExitStoryMode();
        }
        _finishFunc?.Invoke(_plot.id);
        if (!SceneStoryManager.IsStoryPlaying())
            BattleManager.Instance.PlayWaiting();
    }

    static void CloseScreens()
    {
        CloseLines();
        StoryBlackScreen.DestroyIt();
    }

    /// <summary>What the player may still be reading, and what would go on by itself.</summary>
    static void CloseLines()
    {
        StoryNPCDialogue.DestroyIt();
        StoryTipWindow.DestroyIt();
        CameraShake.Instance.Stop();
        AudioManager.Instance.StopAllLoopSound();
    }

    void Clear()
    {
        ClearNpcs();
        ClearEffects();
        LayerManager.getStoryLayer()?.DestroyChildren();
        MovieModeScreen.DestroyIt();
        StoryExit.Hide();
    }
}
