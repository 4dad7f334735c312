namespace Game.Battle;

/// <summary>How a skill looks when a certain kind of pet uses it.</summary>
/// <param name="AttackNodes">What the one who uses it does, step by step.</param>
/// <param name="InjureNodes">What those do whom it hits.</param>
public sealed record SkillConfigInfo(int Id, List<BaseActionNode> AttackNodes, List<BaseActionNode> InjureNodes);
