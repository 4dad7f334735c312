namespace Game.Fx;

/// <summary>Plays a clip of its node after some time.</summary>
public sealed class PlayAnim : Component
{
    /// <summary>The first one of the node when empty.</summary>
    public string AniName = "";

    public bool ForceLoop;

    /// <summary>In seconds.</summary>
    public float StartTime = 1;

    AnimationPlayer? _player;
    bool _played;

    protected override void OnCreated()
    {
        _player = Node.Get<AnimationPlayer>();
        if (AniName == "" && _player?.ClipNames.FirstOrDefault() is { } first)
        {
            AniName = first;
            if (ForceLoop)
                _player.SetWrap(first, Wrap.Loop);
        }
        _played = AniName == "";
    }

    protected override void OnUpdate()
    {
        if (_played)
            return;
        StartTime -= Clock.Delta;
        if (StartTime > 0)
            return;
        _played = true;
        _player?.Play(AniName);
    }
}
