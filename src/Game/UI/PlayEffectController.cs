using System.Numerics;
using Game.Assets;
using Game.Fx;
using Game.Net;

namespace Game.UI;

/// <summary>Plays effects over all screens. When the last one that somebody waits for is over, it closes itself.</summary>
public sealed class PlayEffectController : Component
{
    const string Effects = "ArtResources/Prefabs/Effect/";

    int _awaited, _session;
    SceneObject? _effect;

    [FromFile] public Sprite bgSprite;

    /// <param name="effName">Its path below the effects' folder.</param>
    /// <param name="OnEffectDestroy">Called once, when it is over or when there is no such effect.</param>
    /// <param name="hasBg">Darkens what is behind it.</param>
    public void PlayEff(string effName, Action? OnEffectDestroy, bool hasBg) => PlayEff(effName, OnEffectDestroy, 1, hasBg);

    /// <param name="effTime">Seconds, for an effect whose file says none.</param>
    /// <inheritdoc cref="PlayEff(string, Action?, bool)"/>
    public void PlayEff(string effName, Action? OnEffectDestroy, float effTime, bool hasBg) =>
        PlayEff(effName, OnEffectDestroy, effTime, null, hasBg, 1);

    /// <param name="parent">The interface's layer when none is given.</param>
    /// <inheritdoc cref="PlayEff(string, Action?, float, bool)"/>
    public void PlayEff(string effName, Action? OnEffectDestroy, float effTime, SceneObject? parent, bool hasBg, float scale)
    {
        bgSprite.Node.Active = hasBg;
        Spawn(effName, OnEffectDestroy, new EffectTime { time = effTime }, effect =>
        {
            Put(effect, parent, new Vector3(0, 0, -10));
            effect.LocalScale = new Vector3(scale);
        });
    }

    /// <summary>Lets an effect fly straight from one place of the world to another. Clicks go through meanwhile.</summary>
    /// <inheritdoc cref="PlayEff(string, Action?, bool)"/>
    public void PlayAndMoveEff(string effName, Action? OnEffectDestroy, Vector3 begin, Vector3 end)
    {
        bgSprite.Node.Active = false;
        if (Node.Get<BoxCollider>() is { } cover)
            cover.Enabled = false;
        var life = new EffectTime { time = 1 };
        Spawn(effName, OnEffectDestroy, life, effect =>
        {
            Put(effect, null, Vector3.Zero);
            effect.Position = begin;
            if (OnEffectDestroy is not null)
                effect.MoveTo(end, (effect.GetBelow<EffectTime>() ?? life).time);
        });
    }

    /// <summary>Lets an effect wander from one place of the world to another; it rests there for a moment.</summary>
    /// <param name="pCount">How often it changes its way.</param>
    /// <param name="pointDeviation">How far above or below the straight line that may be.</param>
    /// <inheritdoc cref="PlayEff(string, Action?, float, bool)"/>
    public void PlayRandomPathEff(
        string effName, Action? OnEffectDestroy, Vector3 begin, Vector3 end, float effTime, float delayTime, int pCount, float pointDeviation)
    {
        bgSprite.Node.Active = false;
        Spawn(effName, OnEffectDestroy, new EffectTime { delayTime = delayTime, time = effTime + 0.5f }, effect =>
        {
            Put(effect, null, Vector3.Zero);
            effect.Position = begin;
            if (OnEffectDestroy is null)
                return;
            var move = effect.MoveAlong(GenerateRandomPath(begin, end, pCount, pointDeviation), effTime);
            (move.Delay, move.Easing) = (delayTime, Easing.CubicInOut);
        });
    }

    /// <summary>Takes the effect that began last away. Nobody has to wait any longer for what he doesn't see.</summary>
    public void Hide()
    {
        if (!_effect.IsAlive())
            return;
        _effect.Active = false;
        _effect.GetBelow<EffectTime>()?.DestroyObject();
    }

    protected override void OnCreated() => _session = XSocket.Current.Round;

    /// <summary>A way which wavers up and down.</summary>
    /// <param name="pCount">Points between the two ends.</param>
    /// <param name="pointDeviation">How far each may lie above or below the straight line.</param>
    internal static Vector3[] GenerateRandomPath(Vector3 origin, Vector3 target, int pCount, float pointDeviation)
    {
        target.Z = origin.Z;
        var path = new Vector3[pCount + 2];
        for (var i = 0; i < path.Length; i++)
            path[i] = Vector3.Lerp(origin, target, i / (pCount + 1f));
        for (var i = 1; i <= pCount; i++)
            path[i].Y += (Random.Shared.NextSingle() * 2 - 1) * pointDeviation;
        return path;
    }

    static void Put(SceneObject effect, SceneObject? parent, Vector3 place)
    {
        // The screen that asked for it may have closed meanwhile. Where nobody sees it, its time would never begin.
        if (!parent.IsAlive() || !parent.ActiveInHierarchy)
            parent = LayerManager.getUILayer();
        effect.SetParent(parent, keepWorldPlace: false);
        effect.SetLayerBelow(parent?.Layer ?? effect.Layer);
        effect.LocalPosition = place;
        effect.LocalRotation = Quaternion.Identity;
        effect.LocalScale = Vector3.One;
    }

    /// <param name="life">For an effect whose file says nothing about it.</param>
    void Spawn(string name, Action? whenOver, EffectTime life, Action<SceneObject> place)
    {
        _awaited += whenOver is null ? 0 : 1;
        ResourcePoolManager.Instance.Spawn(Effects + name, spawned =>
        {
            if (spawned is not SceneObject effect || IsDestroyed)
            {
                ResourcePoolManager.Instance.Despawn(spawned as SceneObject);
                End(whenOver);
                return;
            }
            _effect = effect;
            place(effect);
            if (whenOver is not null)
                Await(effect, life, whenOver);
            AudioManager.Instance.PlayEffectSound(name);
        }, ResourcePoolManager.PoolType.DESTROY_NO_REFERENCE);
    }

    void Await(SceneObject effect, EffectTime life, Action whenOver)
    {
        var own = effect.GetBelow<EffectTime>();
        (own ?? (EffectTime)effect.Add(life)).OnEffectDestroy += () =>
        {
            // The pool hands the effect out again, for another time.
            if (own is null)
                effect.Destroy(life);
            End(whenOver);
        };
    }

    void End(Action? whenOver)
    {
        _awaited -= whenOver is null ? 0 : 1;
        if (_awaited == 0 && !IsDestroyed)
            ProxyPlayEffectModule.Close();
        // Whoever has logged out meanwhile waits for nothing.
        if (_session == XSocket.Current.Round)
            whenOver?.Invoke();
    }
}
