namespace Protocol.Declarations;

/// <summary>The request costs something, or can't be taken back. A player who loses his link meanwhile hears that it may have worked.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class DeedAttribute(DeedKind kind = DeedKind.Once) : Attribute
{
    public DeedKind Kind { get; } = kind;
}

public enum DeedKind
{
    /// <summary>A question, or something that may well be done twice.</summary>
    None,

    /// <summary>The same is not sent again while it is under way, so that an impatient player doesn't pay twice.</summary>
    Once,

    /// <summary>It may be sent again at any time.</summary>
    Repeatable,

    /// <summary>Others hear it.</summary>
    Speech,
}
