namespace Protocol.Declarations;

/// <summary>A record that travels. The number names it in the envelope around its bytes; 0 travels inside other messages only.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class MessageAttribute(int id = 0) : Attribute
{
    public int Id { get; } = id;

    /// <summary>The field that carries what the record inherits; 0 when the inherited fields stay behind.</summary>
    public int BaseField { get; set; } = 1;
}
