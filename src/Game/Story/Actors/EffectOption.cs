using System.Numerics;

namespace Game.Story;

/// <summary>Where an effect of a story stands, and how long and how large it is.</summary>
public sealed class EffectOption
{
    public enum EffectTarget { NONE, SPECIFIC_POSITION, SKELETON }

    public enum EffectType { SCENE_EFFECT = 1, BATTLE_EFFECT = 2, BATTLE_DUMMY_EFFECT = 3 }

    public EffectTarget effectTarget { get; set; } = EffectTarget.SPECIFIC_POSITION;

    public EffectType effectType { get; set; } = EffectType.SCENE_EFFECT;

    /// <summary>Seconds of one loop; 0 for the effect's own.</summary>
    public float delayTime { get; set; }

    public bool isLoop { get; set; }

    public int loopTime { get; set; }

    public Vector3 position { get; set; }

    /// <summary>The bone that carries it.</summary>
    public SceneObject? parent { get; set; }

    /// <summary>Where in the world it stands when the bone takes it over.</summary>
    public Vector3 offsetVec { get; set; }

    /// <summary>In degrees.</summary>
    public Vector3 rotationVec { get; set; }

    public float scale { get; set; } = 1;
}
