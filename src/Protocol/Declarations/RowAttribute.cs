namespace Protocol.Declarations;

/// <summary>The row of a static table that an id of the record names; looked up until it is found, then kept.</summary>
/// <param name="idField">The field with the id; without it, the property's name followed by Id.</param>
[AttributeUsage(AttributeTargets.Property)]
public sealed class RowAttribute(string? idField = null) : Attribute
{
    public string? IdField { get; } = idField;
}
