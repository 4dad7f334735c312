using Game.Assets;

namespace Game.UI;

public static partial class AppUtils
{
    const string Clips = "ArtResources/Animation/Model/";
    const float CrossFadeTime = 0.2f;

    /// <summary>What plays a model's actions; null for a thing that has no bones to move.</summary>
    public static AnimationPlayer? AnimationOf(SceneObject model) =>
        model.GetBelow<AnimationPlayer>() ?? (model.GetBelow<SkinnedMeshRenderer>() is null ? null : model.Add<AnimationPlayer>());

    /// <summary>Clips are known by the model's name, without its size and what copies add, and the action.</summary>
    public static string GetAnimationClipPath(SceneObject go, string action) => $"{go.Name.Split('(', '.')[0]}/{action}";

    public static bool IsAnimationExist(AnimationPlayer? anim, string action)
    {
        if (!anim.IsAlive() || action == "")
            return false;
        if (anim.Has(action))
            return true;
        var clip = GetAnimationClipPath(anim.Node, action);
        return AnimationRefController.Instance.IsAnimationClipExist(clip) || ResourceLoader.IsAssetExist(Clips + clip, isCollectAsset: true);
    }

    /// <summary>Lets everything fly that a node has of sparks and smoke.</summary>
    public static void PlayShurikenParticle(SceneObject? go_)
    {
        foreach (var particles in go_?.GetAllBelow<ParticleSystem>(withInactive: false) ?? [])
            particles.Play();
    }

    /// <summary>Lets no more of it come; what flies already fades by itself. Nothing in this client stops any so.</summary>
    public static void StopShurikenParticle(SceneObject? go_)
    {
        foreach (var particles in go_?.GetAllBelow<ParticleSystem>(withInactive: false) ?? [])
            particles.Stop();
    }

    /// <summary>Plays an action of a model, whose clip is loaded first when nobody has used it yet.</summary>
    /// <param name="animClipCallBack">Gets the action and its length in seconds, 0 when it can't be played.</param>
    /// <param name="checkSameAnim">Leaves the action alone that was asked for last.</param>
    public static void PlayAnimation(AnimationPlayer? anim, string action, bool crossFade = false, Action<string, float>? animClipCallBack = null,
        Wrap model = Wrap.Loop, bool checkSameAnim = false)
    {
        if (!anim.IsAlive())
            return;
        anim.Awaited = action;
        if (action == "" || checkSameAnim && anim.Current == action)
        {
            animClipCallBack?.Invoke(action, 0);
            return;
        }
        LoadAnimation(anim, action, isThere =>
        {
            if (!isThere)
            {
                animClipCallBack?.Invoke(action, 0);
                return;
            }
            // The model may have got something else to do while the clip was on its way.
            if (anim.Awaited == action)
            {
                anim.SetWrap(action, model);
                if (crossFade)
                    anim.CrossFade(action, CrossFadeTime);
                else
                    anim.Play(action);
            }
            animClipCallBack?.Invoke(action, anim.LengthOf(action));
        });
    }

    /// <summary>Gives a model the clip of an action, so that it can be played at once.</summary>
    /// <param name="finish">Gets whether the model has it now.</param>
    public static void LoadAnimation(AnimationPlayer anim, string action, Action<bool> finish)
    {
        var clip = GetAnimationClipPath(anim.Node, action);
        if (anim.Has(action) || AnimationRefController.Instance.AddAnimationClip(anim, clip))
            finish(true);
        else
            ResourceLoader.LoadAsync(Clips + clip, asset =>
            {
                if (asset?.asset is AnimationClip loaded)
                    AnimationRefController.Instance.SetAnimationClip(loaded, clip);
                finish(AnimationRefController.Instance.AddAnimationClip(anim, clip));
            });
    }
}
