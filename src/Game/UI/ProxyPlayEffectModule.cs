using System.Numerics;

namespace Game.UI;

/// <summary>Plays an effect over the interface.</summary>
public static class ProxyPlayEffectModule
{
    static readonly Screen<PlayEffectController> Stage = new("Prefabs/Module/PlayEffect/PlayEffectPrefab");

    /// <param name="OnEffectDestroy">Called when it is over.</param>
    /// <param name="hasBg">Darkens what is behind it.</param>
    public static void PlayEff(string effName, Action? OnEffectDestroy = null, bool hasBg = true) => Open()?.PlayEff(effName, OnEffectDestroy, hasBg);

    /// <param name="effTime">Seconds, for an effect that does not end by itself.</param>
    /// <inheritdoc cref="PlayEff(string, Action?, bool)"/>
    public static void PlayEff(string effName, Action? OnEffectDestroy, float effTime, bool hasBg) => Open()?.PlayEff(effName, OnEffectDestroy, effTime, hasBg);

    /// <inheritdoc cref="PlayEff(string, Action?, float, bool)"/>
    public static void PlayEff(string effName, Action? OnEffectDestroy, SceneObject? parent, bool hasBg, float effTime, float scale) =>
        Open()?.PlayEff(effName, OnEffectDestroy, effTime, parent, hasBg, scale);

    /// <summary>Lets it fly in a straight line through the world's space.</summary>
    public static void PlayAndMoveEff(string effName, Action? OnEffectDestroy, Vector3 begin, Vector3 end) =>
        Open()?.PlayAndMoveEff(effName, OnEffectDestroy, begin, end);

    /// <summary>Lets it wander from one place to the other.</summary>
    public static void PlayRandomPathEff(
        string effName, Action? OnEffectDestroy, Vector3 begin, Vector3 end, float effTime, float delayTime, int pCount, float pointDeviation) =>
        Open()?.PlayRandomPathEff(effName, OnEffectDestroy, begin, end, effTime, delayTime, pCount, pointDeviation);

    public static void Hide() => Stage.Found?.Hide();

    public static void Close() => Stage.Close();

    static PlayEffectController? Open() => Stage.Open(LayerManager.Layer_UI_EFFECT);
}
