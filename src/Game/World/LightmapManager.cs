namespace Game.World;

/// <summary>Keeps the light map of the world's scene and that of the battle's, so that going back and forth loads neither.</summary>
public sealed class LightmapManager
{
    readonly record struct Entry(string SceneId, int DayNightIndex, Texture Lightmap);

    Entry? _common, _battle;

    static LightmapManager Current => Lifetime.Get<LightmapManager>();

    /// <returns>Null when another one is kept.</returns>
    public static Texture? GetLightmapTexture(string sceneID, int dayNightIndex) =>
        Current.Slot(sceneID) is { } kept && kept.SceneId == sceneID && kept.DayNightIndex == dayNightIndex ? kept.Lightmap : null;

    public static void SetLightmapTexture(string sceneID, int dayNightIndex, Texture texture) =>
        Current.Slot(sceneID) = new Entry(sceneID, dayNightIndex, texture);

    public static void ResetForRelogin() => Lifetime.Drop<LightmapManager>();

    ref Entry? Slot(string sceneId) => ref sceneId.StartsWith("BattleScene", StringComparison.Ordinal) ? ref _battle : ref _common;
}
