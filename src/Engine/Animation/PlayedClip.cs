/*
 * Keeps the time, weight and fade of one clip for one player. FadeTo sets a goal, and Advance
 * brings the weight towards it, moves the time on and sends the events it passes. Then the player
 * asks HasEnded, mixes the pose by PoseTime and Weight, and calls SetFields.
 */
namespace Engine;

/// <summary>A clip as one player runs it.</summary>
sealed class PlayedClip(string name, AnimationClip clip)
{
    float _goal, _fadeSpeed;

    public string Name => name;
    public AnimationClip Clip => clip;
    public Wrap? OwnWrap { get; set; }
    public float Time { get; set; }
    public float Weight { get; set; }
    /// <summary>
    /// Never 0, so that Time can be divided by it and the loop in RunEvents gets on.
    /// </summary>
    public float Length => Math.Max(clip.Length, 1e-3f);

    public PlayedClip Copy() => (PlayedClip)MemberwiseClone();

    /// <summary>Back to the beginning, and without a share in the pose yet.</summary>
    public void Rewind() => Time = Weight = _goal = 0;

    public void FadeTo(float weight, float seconds)
    {
        // Only a new goal changes the speed, so asking for the same fade in every frame doesn't
        // disturb it.
        if (seconds <= 0)
            Weight = weight;
        else if (_goal != weight)
            _fadeSpeed = 1 / seconds;
        _goal = weight;
    }

    public void Advance(float delta, Wrap? playerWrap, SceneObject model)
    {
        Weight = _goal > Weight ? Math.Min(_goal, Weight + delta * _fadeSpeed) : Math.Max(_goal, Weight - delta * _fadeSpeed);
        var before = Time;
        Time += delta;
        if (delta > 0 && clip.Events.Count > 0)
            RunEvents(before, Time, WrapFor(playerWrap), model);
    }

    /// <summary>Faded out, or a clip that plays once and has come to its end.</summary>
    public bool HasEnded(Wrap? playerWrap) =>
        (_goal == 0 && Weight == 0) || (WrapFor(playerWrap) == Wrap.Once && Time >= Length - 1e-4f);

    public float PoseTime(Wrap? playerWrap) =>
        WrapFor(playerWrap) == Wrap.Loop ? Time - MathF.Floor(Time / Length) * Length : Math.Min(Time, clip.Length);

    /// <summary>
    /// Weight plays no part here: when two clips set the same field, the later one in the player's
    /// list wins.
    /// </summary>
    public void SetFields(SceneObject model, Wrap? playerWrap)
    {
        for (var i = 0; i < clip.Fields.Count; i++)
        {
            var track = clip.Fields[i];
            var node = track.Node == "" ? model : model.FindChild(track.Node);
            foreach (var component in node?.Components ?? default)
                if (component.GetType().Name == track.Component)
                    AnimatedField.Set(component, track.Field, track.Curve.At(PoseTime(playerWrap)));
        }
    }

    Wrap WrapFor(Wrap? playerWrap) => OwnWrap ?? playerWrap ?? clip.Wrap;

    /// <summary>Each event between two moments once, also when a loop begins anew between them.</summary>
    void RunEvents(float from, float to, Wrap wrap, SceneObject model)
    {
        // Start of the round that the step begins in. With length 2, a step from 3.9 to 4.1 tries
        // rounds 2 and 4, and an event at 0.05 is due at 4.05.
        var round = wrap == Wrap.Loop ? MathF.Floor(from / Length) * Length : 0;
        do
        {
            for (var i = 0; i < clip.Events.Count; i++)
                if (IsDue(clip.Events[i].Time + round))
                    model.Send(clip.Events[i].Operation, clip.Events[i].Argument);
            round += Length;
        }
        while (wrap == Wrap.Loop && round <= to);

        // The step's start is left out and its end counts, so adjoining steps don't repeat an
        // event; one at 0 needs its own case.
        bool IsDue(float time) => time <= to && (time > from || (from == 0 && time == 0));
    }
}
