namespace Game.Assets;

/// <summary>
/// Shares animation clips between the models that play them. A clip is known as "model/action" and forgotten when the last
/// model that has it is destroyed.
/// </summary>
public sealed class AnimationRefController
{
    readonly Dictionary<string, (AnimationClip Clip, int Users)> _clips = [];

    public static AnimationRefController Instance => Lifetime.Get<AnimationRefController>();

    public bool IsAnimationClipExist(string clipName) => _clips.ContainsKey(clipName);

    /// <returns>False when there is such a clip already, which stays.</returns>
    public bool SetAnimationClip(AnimationClip clip, string clipName) => _clips.TryAdd(clipName, (clip, 0));

    /// <summary>Gives a model a known clip under the name of its action.</summary>
    /// <returns>Whether the model has the action now.</returns>
    public bool AddAnimationClip(AnimationPlayer? anim, string clipName)
    {
        if (!anim.IsAlive() || !_clips.TryGetValue(clipName, out var known) || clipName.Split('/') is not [_, var action, ..])
            return false;
        if (!anim.Has(action))
        {
            anim.Add(action, known.Clip);
            anim.Node.GetOrAdd<AnimationClipRefComponent>().Use(clipName);
        }
        return true;
    }

    internal void Count(string clipName, int users)
    {
        if (!_clips.TryGetValue(clipName, out var known))
            return;
        if (known.Users + users > 0)
            _clips[clipName] = (known.Clip, known.Users + users);
        else
            _clips.Remove(clipName);
    }
}

/// <summary>Remembers the shared clips of a model, and gives them back when it is destroyed. A model that waits in a pool keeps them.</summary>
sealed class AnimationClipRefComponent : Component
{
    readonly HashSet<string> _clips = [];

    public void Use(string clipName)
    {
        if (_clips.Add(clipName))
            AnimationRefController.Instance.Count(clipName, 1);
    }

    /// <summary>The copy of a model has its clips too.</summary>
    protected override void OnCopied()
    {
        foreach (var clip in _clips)
            AnimationRefController.Instance.Count(clip, 1);
    }

    protected override void OnDestroyed()
    {
        foreach (var clip in _clips)
            AnimationRefController.Instance.Count(clip, -1);
    }
}
