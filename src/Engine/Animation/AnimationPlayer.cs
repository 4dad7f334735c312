namespace Engine;

/// <summary>
/// Plays clips on the nodes below its own. Playing or fading to the clip that runs already lets it go on, so walkers
/// may ask for theirs in every frame.
/// </summary>
[InFile("animation")]
public sealed class AnimationPlayer : Component, ISeenByCameras
{
    readonly Dictionary<string, PlayedClip> _clips = [];
    readonly List<PlayedClip> _running = [];
    readonly List<(PlayedClip Clip, float Fade)> _queue = [];
    Pose? _pose;
    bool _isSeen = true;

    /// <summary>The clip asked for last, also when it has ended.</summary>
    public string? Current { get; private set; }

    /// <summary>What somebody loads to play it here; null once it or another clip plays.</summary>
    public string? Awaited { get; set; }

    /// <summary>Played when the node is shown and nothing else runs.</summary>
    public string? DefaultClip { get; set; }

    /// <summary>Overrides what the clips say, save those that have a setting of their own.</summary>
    public Wrap? Wrap { get; set; }

    /// <summary>Off screen, time goes on but the pose waits until someone can see it.</summary>
    public bool AnimatesOffScreen { get; set; }

    public IEnumerable<string> ClipNames => _clips.Keys;

    /// <summary>How far the current clip is, from 0 to 1; loops count on.</summary>
    public float Progress
    {
        get => Find(Current) is { } clip ? clip.Time / clip.Length : 0;
        set
        {
            if (Find(Current) is { } clip)
                clip.Time = value * clip.Length;
        }
    }

    public bool IsPlaying => _running.Count > 0;

    public void Add(string name, AnimationClip clip) => _clips[name] = new PlayedClip(name, clip);

    public bool Has(string name) => _clips.ContainsKey(name);

    /// <summary>In seconds; 0 for a clip that is not there.</summary>
    public float LengthOf(string name) => Find(name)?.Length ?? 0;

    public void SetWrap(string name, Wrap wrap)
    {
        if (Find(name) is { } clip)
            clip.OwnWrap = wrap;
    }

    public bool IsPlayingClip(string name) => Find(name) is { } clip && _running.Contains(clip);

    /// <summary>Stops the other clips at once.</summary>
    /// <returns>False when there is no such clip.</returns>
    public bool Play(string name) => CrossFade(name, 0);

    /// <summary>Blends from what is running to another clip.</summary>
    public bool CrossFade(string name, float seconds = 0.3f)
    {
        if (Find(name) is not { } clip)
            return false;
        _queue.Clear();
        Awaited = null;
        Begin(clip, seconds);
        return true;
    }

    /// <summary>Plays a clip when the ones before it have ended.</summary>
    public bool Queue(string name, float fade = 0)
    {
        if (Find(name) is not { } clip)
            return false;
        if (_running.Count == 0)
            Begin(clip, fade);
        else
            _queue.Add((clip, fade));
        return true;
    }

    /// <summary>Leaves the model in its pose.</summary>
    public void Stop()
    {
        _running.Clear();
        _queue.Clear();
    }

    /// <summary>Takes the pose of this moment now, so that no frame shows another one.</summary>
    public void Sample()
    {
        if (_running.Count == 0)
            return;
        _pose ??= new Pose(Node);
        _pose.Clear();
        foreach (var clip in _running)
            _pose.Add(clip.Clip, clip.PoseTime(Wrap), clip.Weight);
        _pose.Apply();
        for (var i = 0; i < _running.Count; i++)
            _running[i].SetFields(Node, Wrap);
    }

    void ISeenByCameras.OnBecameVisible()
    {
        _isSeen = true;
        // Whoever has switched the player off moves the nodes himself.
        if (Enabled)
            Sample();
    }

    void ISeenByCameras.OnBecameInvisible() => _isSeen = false;

    protected internal override void OnEnabled()
    {
        GameLoop.Current.Get<AnimationSystem>().Add(this);
        if (_running.Count == 0 && DefaultClip is { } name && Play(name))
            Sample();
    }

    protected internal override void OnCopied()
    {
        _pose = null;
        foreach (var (name, clip) in _clips)
            _clips[name] = clip.Copy();
        for (var i = 0; i < _running.Count; i++)
            _running[i] = _clips[_running[i].Name];
        _queue.Clear();
    }

    internal void Advance(float delta)
    {
        for (var i = 0; i < _running.Count; i++)
            _running[i].Advance(delta, Wrap, Node);
        // The model stays in the last pose of its last clip.
        if (_running is [var only] && only.HasEnded(Wrap))
            Sample();
        for (var i = _running.Count - 1; i >= 0; i--)
            if (_running[i].HasEnded(Wrap))
                _running.RemoveAt(i);
        if (_running.Count == 0 && _queue.Count > 0)
        {
            var (next, fade) = _queue[0];
            _queue.RemoveAt(0);
            Begin(next, fade);
        }
        if (_isSeen || AnimatesOffScreen)
            Sample();
    }

    void Begin(PlayedClip clip, float seconds)
    {
        Current = clip.Name;
        var isRunning = _running.Contains(clip);
        if (!isRunning)
        {
            clip.Rewind();
            _running.Add(clip);
        }
        if (seconds <= 0)
            _running.RemoveAll(other => other != clip);
        foreach (var other in _running)
            other.FadeTo(other == clip ? 1 : 0, _running.Count == 1 ? 0 : seconds);
    }

    PlayedClip? Find(string? name) => name is null ? null : _clips.GetValueOrDefault(name);
}
