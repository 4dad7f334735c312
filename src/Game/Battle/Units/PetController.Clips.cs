using Game.Assets;
using Game.UI;

namespace Game.Battle;

/// <content>What the figure does where it stands.</content>
public abstract partial class PetController
{
    /// <summary>With less health than this a unit can hardly stand.</summary>
    const double Exhausted = 0.2;

    /// <summary>Told once a step of a skill has ended: "move", "moveback" or "normal".</summary>
    public Action<string>? actionEnd { get; set; }

    protected abstract double Health { get; }

    /// <param name="played">Gets the clip's length in seconds, 0 when there is none.</param>
    /// <param name="voice">How the unit is heard this time, if otherwise than usual.</param>
    public void PlayAnimation(string name, Action<float>? played = null, Func<AudioOption, AudioOption>? voice = null)
    {
        if (Animation is not { } animation || name == "")
        {
            played?.Invoke(0);
            return;
        }
        if (name == "die" && animation.Current == name)
        {
            played?.Invoke(animation.LengthOf(name));
            return;
        }
        AppUtils.PlayAnimation(animation, name, animClipCallBack: (_, length) => played?.Invoke(length), model: name is "idle" or "pant" or "run" ? Wrap.Loop : Wrap.Once);
        AudioManager.Instance.PlayAnimationSound(_petStyle, name, voice);
    }

    /// <summary>Has a clip ready that the next round is likely to need.</summary>
    public void PreloadBattleAnimationClip(string actionName, Action<bool> finish)
    {
        if (Animation is { } animation)
            AppUtils.LoadAnimation(animation, actionName, finish);
        else
            finish(false);
    }

    /// <summary>As the unit feels: at ease, exhausted, or back from the dead.</summary>
    public void PlayStateAnimation()
    {
        if (IsDead())
            return;
        Revive();
        PlayAnimation(Health < Exhausted ? "pant" : "idle");
    }

    /// <summary>Its part in an action is over.</summary>
    public void Rest()
    {
        if (IsDead())
            PlayDieAnimation();
        else
            PlayStateAnimation();
    }

    public void PlayIdleAnimation()
    {
        if (!IsDead())
            Revive();
        PlayAnimation("idle");
    }

    /// <summary>Rejoices, and comes to rest again.</summary>
    public void PlayWinAnimation(Func<AudioOption, AudioOption>? voice = null) =>
        PlayAnimation("win", length => CallLater(PlayIdleAnimation, length), voice);

    /// <summary>The pet has understood its command, and only draws breath: it cries when it attacks.</summary>
    public void StoneEffect() => PlayWinAnimation(static voice => voice with { volume = 0.5f, stayTime = 0.25f, fadeOutTime = 0.1f });

    public void CancelEffect()
    {
        CancelCalls(nameof(PlayIdleAnimation));
        if (!IsDead())
            PlayIdleAnimation();
    }

    /// <summary>A step of a skill.</summary>
    /// <param name="duration">In seconds; 0 for as long as the clip is.</param>
    public void PlayNormalActionNode(string name, float duration)
    {
        CancelCalls(nameof(EndStep));
        CancelCalls(nameof(PlayIdleAnimation));
        PlayAnimation(name, length =>
        {
            if (duration > 0 && length < duration && name != "die")
                CallLater(PlayIdleAnimation, length);
            CallLater(EndStep, duration > 0 ? duration : length);
        });
    }

    void EndStep()
    {
        if (actionEnd is { } ended)
            ended("normal");
        else
            PlayStateAnimation();
    }
}
