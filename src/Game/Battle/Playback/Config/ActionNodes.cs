using System.Numerics;

namespace Game.Battle;

/// <summary>One step of a unit in a skill's animation, with what happens on the way.</summary>
public abstract record BaseActionNode(string Name, List<BaseEffectNode> Effects);

/// <summary>Plays a clip, to its end or for some seconds.</summary>
public sealed record NormalActionNode(string Name, List<BaseEffectNode> Effects, float DelayTime) : BaseActionNode(Name, Effects);

/// <summary>Goes to the target, or to the middle of the stage.</summary>
public sealed record MoveActionNode(string Name, List<BaseEffectNode> Effects, float Time, float Distance, bool Center, Vector3 Turn)
    : BaseActionNode(Name, Effects);

/// <summary>Goes back to the unit's own place.</summary>
public sealed record MoveBackActionNode(string Name, List<BaseEffectNode> Effects, float Time, Vector3 Turn) : BaseActionNode(Name, Effects);
