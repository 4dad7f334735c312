namespace Protocol.Declarations;

/// <summary>A field that travels, with its number. Numbers are never given twice, nor used again.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class FieldAttribute(int number) : Attribute
{
    public int Number { get; } = number;

    /// <summary>The value keeps its own class on the way, which may derive from the declared one.</summary>
    public bool Polymorphic { get; set; }
}
