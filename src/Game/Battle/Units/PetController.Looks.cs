/*
 * Paints, hides and shows a unit's figure, and governs how it looks when it dies or is called
 * back. Painting goes through _look, so it does nothing until the model has arrived. Death leads
 * from PlayDieAnimation, or from InitDieState without clip and fade, into Fall, which asks for the
 * soul; HasFallen holds while that effect loads or lives, until DropDieEffect lets it go. Effects
 * arrive in callbacks, which check again what may have changed meanwhile.
 */
using System.Numerics;
using Game.Assets;
using Game.Fx;

namespace Game.Battle;

/// <content>How it is seen: faint, outlined, fast, fallen.</content>
public abstract partial class PetController
{
    const string Effects = "ArtResources/Prefabs/Effect/Common/Eff_game/";
    const float OnGround = 0.02f, DieHeight = 0.5f;

    UnitLook? _look;
    ShadowMotionGenerator? _shadows;
    SceneObject? _dieEffect;
    bool _isDieEffectLoading;

    /// <summary>
    /// Loading counts too, so that a second Fall before the effect arrives doesn't ask for another.
    /// </summary>
    bool HasFallen => _dieEffect.IsAlive() || _isDieEffectLoading;

    bool IsOwn => side == MonsterController.MonsterSide.Player;

    public void FadeIn() => FadeTo(1);

    public void FadeOut() => FadeTo(0);

    /// <summary>Smoke in which a unit comes into the field.</summary>
    public void PlayFadeInEffect() => SpawnEffect(Effects + "eff_game_PetChange_002", Mount("Mount_Shadow"), OnGround);

    public void PlayFadeOutEffect() => SpawnEffect(Effects + "eff_game_PetChange_001", Mount("Mount_Shadow"), OnGround);

    public void SetOutlineEffect(Colour colour, float lineWidth) => _look?.Outline(colour, lineWidth);

    /// <summary>Lets the player see through the unit to others.</summary>
    public void TransparentEffectShader(float alpha)
    {
        if (IsDead())
            return;
        _look?.SeeThrough(alpha);
        ShowStates(false);
    }

    /// <summary>The unit looks as it is.</summary>
    public void ResetorePetRenderStat()
    {
        // Restore switches the renderers on again, which would bring a dead unit that has faded
        // out back into view.
        if (IsDead())
            return;
        _look?.Restore();
        ShowStates(true);
    }

    /// <summary>It falls, unless it lies there already.</summary>
    public void PlayDieAnimation()
    {
        // Runs even for a unit that lies there already, so an override must bear being called
        // again.
        OnDied();
        // Has to be asked before Fall, which makes it true; a unit already down gets no second
        // fade or burst.
        if (HasFallen)
        {
            PlayAnimation("die");
            return;
        }
        PlayAnimation("die");
        FadeOut();
        SpawnEffect(Effects + (IsOwn ? "eff_game_Die_002" : "eff_game_Die_004"), Mount("Mount_Hit"));
        Fall();
    }

    /// <summary>A unit that was dead when it came.</summary>
    protected void InitDieState()
    {
        Fall();
        _look?.Hide();
    }

    /// <summary>Buffs end with the unit, and others hear of it.</summary>
    protected abstract void OnDied();

    /// <summary>The signs of its buffs would stand before those whom the player is to see.</summary>
    protected abstract void ShowStates(bool isShown);

    /// <summary>
    /// Two names make one trail; if either is empty, three numbered pairs are tried, such as
    /// Mount_TrailStart_02 with Mount_TrailEnd_02, and AddTrail skips those the model lacks.
    /// </summary>
    protected void AddTrailEffect(TrailEffectNode node)
    {
        if (node.MountTrailStart != "" && node.MountTrailEnd != "")
            AddTrail(node, node.MountTrailStart, node.MountTrailEnd);
        else
            for (var i = 1; i <= 3; i++)
                AddTrail(node, "Mount_TrailStart_0" + i, "Mount_TrailEnd_0" + i);
    }

    protected void PlayShadowMotion(GhostEffectNode node)
    {
        if (_shadows is not { } shadows)
            return;
        shadows.Init(petModelObject, node.TrailingDelayTime, node.Scale, node.Color, node.Alpha, node.BlendMode, node.GapFrame, node.DelayTime, Node.Angles.Y);
        shadows.Run();
    }

    protected void BodyHide(float delayTime)
    {
        SetVisible(false);
        // Death is asked about when the time is up, not now, so a unit that dies meanwhile stays
        // hidden.
        CallLater(() => SetVisible(!IsDead()), delayTime);
    }

    /// <summary>A node of the model where things belong, such as "Mount_Hit".</summary>
    public SceneObject? Mount(string name) => petModelObject?.FindBelow(name, withInactive: false);

    /// <summary>An effect that ends by itself.</summary>
    /// <param name="height">On the ground, this far above it.</param>
    protected static void SpawnEffect(string path, SceneObject? place, float? height = null, Action<SceneObject>? arrived = null)
    {
        if (place is null)
            return;
        ResourcePoolManager.Instance.Spawn(path, asset =>
        {
            if (asset is not SceneObject effect)
                return;
            AudioManager.Instance.PlayEffectSound(path);
            effect.GetOrAdd<EffectTime>();
            // The place is read on arrival, as it may have moved during loading. A height replaces
            // its world Y and isn't added: at Y 1.3, OnGround gives 0.02. If the place is gone,
            // the effect keeps its own position.
            effect.Position = place.IsAlive() ? height is { } y ? place.Position with { Y = y } : place.Position : effect.Position;
            arrived?.Invoke(effect);
        }, Pool);
    }

    void SetVisible(bool isVisible)
    {
        _look?.Show(isVisible);
        if (petCollider is { } collider)
            collider.Enabled = isVisible;
    }

    void FadeTo(float alpha) => _look?.Fade(Node, alpha);

    /// <summary>A soul hovers where the unit fell.</summary>
    void Fall()
    {
        if (!IsOwn)
            Battle.Panels.setEnemyPetDie(this);
        if (petModelObject?.GetBelow<BlobShadow>() is { } shadow)
            shadow.Enabled = false;
        // Only the effect is limited to one; the steps above repeat, so a model that has arrived
        // since loses its shadow too.
        if (HasFallen)
            return;
        _isDieEffectLoading = true;
        var path = Effects + (IsOwn ? "eff_game_Die_001" : "eff_game_Die_003");
        ResourcePoolManager.Instance.Spawn(path, asset =>
        {
            // Read before the flag is cleared: DropDieEffect clears it to call off a load, and the
            // late effect goes back to the pool. If the unit falls again meanwhile, the first
            // effect to arrive is kept and the second returned.
            var isWanted = _isDieEffectLoading && !IsDestroyed;
            _isDieEffectLoading = false;
            if (asset is not SceneObject effect)
                return;
            if (!isWanted || !Utility.AddPoolChild(Node, effect))
            {
                ResourcePoolManager.Instance.Despawn(effect);
                return;
            }
            AudioManager.Instance.PlayEffectSound(path);
            effect.LocalPosition = new Vector3(0, DieHeight, 0);
            _dieEffect = effect;
        }, ResourcePoolManager.PoolType.DONT_DESTROY);
    }

    /// <summary>Who has been called back stands up again.</summary>
    void Revive()
    {
        // PlayStateAnimation and PlayIdleAnimation call this for any living unit; one that hasn't
        // fallen must not start a fade.
        if (!HasFallen)
            return;
        DropDieEffect();
        FadeIn();
        if (petModelObject?.GetBelow<BlobShadow>() is { } shadow)
            shadow.Enabled = true;
    }

    void DropDieEffect()
    {
        _isDieEffectLoading = false;
        ResourcePoolManager.Instance.Despawn(_dieEffect);
        _dieEffect = null;
    }

    void AddTrail(TrailEffectNode node, string from, string to)
    {
        if (Mount(from) is not { } start || Mount(to) is not { } end)
            return;
        var trail = start.GetOrAdd<MeleeWeaponTrail>();
        var life = start.GetOrAdd<TrailEffectTime>();
        // The trail stays on its mount between strikes, so it is set up anew only when the
        // material's name changes.
        if (trail.TrailMaterial?.Name != node.MatName)
        {
            trail.TrailMaterial = ResourceLoader.Load<Material>("Materials/WeaponTrailMat/" + node.MatName);
            trail.Init(Node);
            life.Init(trail);
        }
        var colour = Colour.TryParse(node.Color, out var tint) ? tint : Colour.White;
        trail.UpdateInfo(start, end, node.TrailTime, colour.R, colour.G, colour.B, node.Alpha);
        trail.EmitTrail();
        life.Play(node.DelayTime);
    }
}
