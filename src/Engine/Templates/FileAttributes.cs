namespace Engine;

/// <summary>
/// A field that a screen file fills. A node of the file with the field's name is bound to it; anything else stands as
/// an attribute of that name, and "none" says that it stays empty on purpose.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class FromFileAttribute : Attribute;

/// <summary>The element that makes a node with this component, and the names under which files set its properties.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Property | AttributeTargets.Field)]
public sealed class InFileAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>A size that styles give for a screen 1760 units wide; files with larger units take it smaller.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class LengthAttribute : Attribute;

/// <summary>What a <see cref="Call"/> passes, against which the handlers that files name are checked.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class PassesAttribute(Type type) : Attribute
{
    public Type Type => type;
}
