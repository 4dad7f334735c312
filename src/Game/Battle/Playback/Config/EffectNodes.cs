using System.Numerics;

namespace Game.Battle;

/// <summary>Something that happens in a step.</summary>
/// <param name="PlayTime">In seconds from the step's beginning.</param>
public abstract record BaseEffectNode(float PlayTime);

/// <summary>Where an effect begins or flies to.</summary>
public enum EffectPlace { Unit, Centre, OwnRow, OtherRow }

/// <summary>An effect from the pool.</summary>
/// <param name="DelayTime">How long it lasts; 0 leaves that to the effect.</param>
/// <param name="Mount">A node of the unit's model; "" is the unit itself.</param>
/// <param name="LoopCount">0 when it does not loop.</param>
/// <param name="Scale">1 is its natural size.</param>
/// <param name="Flight">Null for an effect that stays where it is.</param>
public sealed record NormalEffectNode(float PlayTime, string Name, float DelayTime, EffectPlace Target, string Mount, bool Loop, int LoopCount,
    bool Follow, float Scale, Vector3 Offset, Vector3 Angles, EffectFlight? Flight) : BaseEffectNode(PlayTime);

/// <param name="Time">In seconds.</param>
public sealed record EffectFlight(EffectPlace Target, string Mount, float Time, Vector3 Offset);

/// <summary>The targets begin to play their side.</summary>
public sealed record TakeDamageEffectNode(float PlayTime) : BaseEffectNode(PlayTime);

/// <summary>The targets feel it, or their share of it when there are several such nodes.</summary>
public sealed record ShowInjureEffectNode(float PlayTime) : BaseEffectNode(PlayTime);

/// <param name="Power">In hundredths.</param>
public sealed record ScreenShakeEffectNode(float PlayTime, float DelayTime, int Power) : BaseEffectNode(PlayTime);

public sealed record HideEffectNode(float PlayTime, float DelayTime) : BaseEffectNode(PlayTime);

/// <param name="Aspect">0 up, 1 down, 2 forward, 3 back.</param>
public sealed record BodyShiftEffectNode(float PlayTime, int Aspect, float Distance, float Time) : BaseEffectNode(PlayTime);

public sealed record CameraEffectNode(float PlayTime, string Name, bool Follow) : BaseEffectNode(PlayTime);

/// <summary>Pictures that a fast unit leaves behind.</summary>
/// <param name="DelayTime">For how long it leaves them.</param>
/// <param name="GapFrame">Seconds between two.</param>
/// <param name="TrailingDelayTime">How long each can be seen.</param>
public sealed record GhostEffectNode(float PlayTime, float DelayTime, float GapFrame, float TrailingDelayTime, float Scale, string Color, float Alpha,
    string BlendMode) : BaseEffectNode(PlayTime);

public sealed record TrailEffectNode(float PlayTime, float DelayTime, string MatName, string Color, float Alpha, float TrailTime, string MountTrailStart,
    string MountTrailEnd) : BaseEffectNode(PlayTime);

/// <summary>Something that older files still hold; a step lasts until then all the same.</summary>
public sealed record SilentEffectNode(float PlayTime) : BaseEffectNode(PlayTime);
