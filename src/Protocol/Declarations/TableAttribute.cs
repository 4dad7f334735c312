namespace Protocol.Declarations;

/// <summary>The request answers with the rows of a static table.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class TableAttribute<TRow> : Attribute;
