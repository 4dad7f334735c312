namespace Protocol.Declarations;

/// <summary>The requests of a server module: each partial method builds one, with its parameters as arguments, and names its reply.</summary>
/// <param name="segment">The module's name in the path; without it, the class name without Service, its first letter small.</param>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ServiceAttribute(string? segment = null) : Attribute
{
    public string? Segment { get; } = segment;
}
