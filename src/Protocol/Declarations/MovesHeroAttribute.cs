namespace Protocol.Declarations;

/// <summary>
/// The answer tells where the hero is now, whom he rides or who follows him, and nothing else does as long as the link stands.
/// A request answered by a scene needs no such word.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class MovesHeroAttribute : Attribute;
