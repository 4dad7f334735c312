using Game.Assets;
using Game.UI;

namespace Game.Story;

/// <summary>
/// Plays somebody's clips by name. A clip that the model lacks is fetched first, and after one that ends he stands about
/// again.
/// </summary>
public sealed class AnimationManager : Component
{
    AnimationPlayer? _anim;
    (string Clip, int Loops)? _waiting;

    /// <param name="loopNum">How often a clip that ends is played.</param>
    public void PlayActoin(string actionName, int loopNum)
    {
        if (!_anim.IsAlive() && (_anim = AppUtils.AnimationOf(Node)) is null)
        {
            WaitAniamtion(actionName, loopNum);
            return;
        }
        StopWaitAnimation();
        CancelCalls();
        _anim.Awaited = actionName;
        AppUtils.LoadAnimation(_anim, actionName, isThere =>
        {
            // He may have got something else to do while the clip was on its way.
            if (IsDestroyed || _anim.Awaited != actionName)
                return;
            if (isThere)
                Play(_anim, actionName, loopNum);
            else if (actionName != AnimationType.ANIM_IDLE)
                PlayIdle();
        });
    }

    public void PlayIdle() => PlayActoin(AnimationType.ANIM_IDLE, 1);

    /// <summary>Keeps a clip until the model can move.</summary>
    public void WaitAniamtion(string actionName, int loopNum) => _waiting = (actionName, loopNum);

    public void StopWaitAnimation() => _waiting = null;

    public static string GetAnimationClipPath(SceneObject model, string action) => AppUtils.GetAnimationClipPath(model, action);

    protected override void OnStart()
    {
        if (_anim is null && _waiting is null)
            PlayIdle();
    }

    protected override void OnUpdate()
    {
        if (_waiting is var (clip, loops))
            PlayActoin(clip, loops);
    }

    /// <summary>What sounds are found by: the number of a pet's model, the name of any other.</summary>
    static string StyleOf(SceneObject model)
    {
        const string pet = "pet_";
        var name = GetAnimationClipPath(model, "").TrimEnd('/');
        return name.StartsWith(pet, StringComparison.Ordinal) ? name[pet.Length..] : name;
    }

    void Play(AnimationPlayer anim, string clip, int loopNum)
    {
        var wrap = AnimationType.WrapOf(clip);
        if (wrap == Wrap.Once)
        {
            CallLater(PlayIdle, Math.Max(loopNum, 1) * anim.LengthOf(clip));
            if (loopNum > 1)
                wrap = Wrap.Loop;
        }
        anim.SetWrap(clip, wrap);
        AudioManager.Instance.PlayAnimationSound(StyleOf(Node), clip);
        anim.CrossFade(clip);
    }
}
